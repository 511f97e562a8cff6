/*
 * Copies another node's size when the chosen moment comes and the delay has passed; later changes
 * of that node go unnoticed until `SizeSetter` runs again.
 */
namespace Roriv.Game.Unused;

public enum SizingMoment { OnCreated, OnEnabled, OnFirstFrame }

/// <summary>Gives its node the size of another one, plus a margin.</summary>
public sealed class SetSizeBasedOnAnotherObject(Node desiredObject) : Component
{
    public SizingMoment whenShouldSizeSet = SizingMoment.OnEnabled;

    /// <summary>Seconds to wait first.</summary>
    public float dellayTime;
    public bool setHeight = true;
    public bool setWidth = true;
    /// <summary>
    /// Added once per axis, not per side: with an X of 20, a width of 100 gives 120.
    /// </summary>
    public Vector2 space;

    public void SizeSetter()
    {
        // Must come before the reads below, which would otherwise take sizes from before the
        // pending layout.
        desiredObject.SettleLayout();
        if (setWidth)
            Node.Width = desiredObject.Width + space.X;
        if (setHeight)
            Node.Height = desiredObject.Height + space.Y;
    }

    protected override void OnCreated() => SizeIf(SizingMoment.OnCreated);

    protected override void OnEnabled() => SizeIf(SizingMoment.OnEnabled);

    protected override void OnFirstFrame() => SizeIf(SizingMoment.OnFirstFrame);

    private void SizeIf(SizingMoment moment)
    {
        if (whenShouldSizeSet == moment)
            After(dellayTime, SizeSetter);
    }
}
