namespace Roriv.Game.Progression.Roads;

/// <summary>A view onto a road, which runs from the left in every language and can travel to a place on it.</summary>
public sealed class RoadScroll(Node content) : ScrollView(content, Axes.X)
{
    private Tween? travel;
    private bool givesWay;

    /// <summary>Moves there in whole units, in place of any earlier travel.</summary>
    /// <param name="yieldsToPlayer">A drag or the wheel ends it, without its completion action.</param>
    public Tween TravelTo(float offset, float seconds, bool yieldsToPlayer = true)
    {
        StopTravel();
        givesWay = yieldsToPlayer;
        return travel = Tween.Value(Offset, offset, seconds, value => Offset = MathF.Round(value)).For(this);
    }

    public void StopTravel()
    {
        StopMovement();
        travel?.Kill();
    }

    /// <summary>The edge towards which something lies, if it is further from the middle than that share of the width.</summary>
    public TargetSide? SideOf(Node target, float share)
    {
        // Not by the offset that would bring it to the middle: near the road's ends that one is cut short.
        var distance = Node.ToLocal(target.WorldRect.Center).X - Node.Rect.Center.X;
        return MathF.Abs(distance) <= Node.Width * share ? null : distance < 0 ? TargetSide.Left : TargetSide.Right;
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        StopTravel();
    }

    protected override void OnDragStart(Pointer pointer)
    {
        GiveWay();
        base.OnDragStart(pointer);
    }

    protected override bool OnWheel(Vector2 notches)
    {
        GiveWay();
        return base.OnWheel(notches);
    }

    private void GiveWay()
    {
        if (givesWay)
            travel?.Kill();
    }
}
