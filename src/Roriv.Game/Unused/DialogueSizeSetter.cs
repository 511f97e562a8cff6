namespace Roriv.Game.Unused;

public enum SizeAdaptAxis { Height, Width, Both }

/// <summary>Lets a bubble's text take the room that it needs along an axis.</summary>
public sealed class DialogueSizeSetter(Label text, SizeAdaptAxis axisToAdapt) : Component
{
    public void SetTextSize()
    {
        var axes = axisToAdapt switch { SizeAdaptAxis.Height => Axes.Y, SizeAdaptAxis.Width => Axes.X, _ => Axes.Both };
        text.Node.AutoSize |= axes;
        text.Node.SizeDelta *= new Vector2(axes.HasFlag(Axes.X) ? 0 : 1, axes.HasFlag(Axes.Y) ? 0 : 1);
        text.Node.SettleLayout();
    }

    protected override void OnEnabled() => SetTextSize();
}
