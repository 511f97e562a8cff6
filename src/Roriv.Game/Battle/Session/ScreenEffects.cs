namespace Roriv.Game.Battle;

/// <summary>What the whole screen does when the player's own hero is hit or down.</summary>
public sealed class ScreenEffects : Component
{
    private const float GreyWhenDown = 0.8f;

    private readonly RedEdges screenHit = new() { Alpha = 0 };
    private Tween? greying;

    public bool IsGrey { get; private set; }

    /// <summary>The edges of the screen flare up red.</summary>
    public void Hit()
    {
        Tween.KillAll(screenHit);
        screenHit.Node.SetActive(true);
        screenHit.Alpha = 1;
        screenHit.FadeTo(0, 0.45f).OnComplete(() => screenHit.Node.SetActive(false));
    }

    /// <summary>Drains the colour from the field; the HUD keeps its own.</summary>
    public void SetGrey(bool grey)
    {
        if (grey == IsGrey)
            return;
        IsGrey = grey;
        var (map, frame) = (BattleManager.Instance.mapParent, BattleManager.Instance.EnvironmentWall);
        greying?.Kill();

        // In a few steps, as each shade needs a colour filter of its own.
        greying = Tween.Value(map.Grey, grey ? GreyWhenDown : 0, 0.5f, share => map.Grey = frame.Grey = MathF.Round(share, 1))
            .For(this);
    }

    protected override Node Build() => new Canvas(SortingLayer.UI, order: -10).Holding(screenHit.Fill().Hidden());

    /// <summary>Four strips: one picture over the whole screen would cost as much to draw as the field under it.</summary>
    private sealed class RedEdges : Graphic
    {
        private const float Depth = 90;

        protected override void Draw(Painter painter)
        {
            var (box, red) = (Node.Rect, Palette.Pomegranate.Base.WithAlpha(0.55f * Alpha));
            var (inwards, outwards) = (new Gradient(red, red.WithAlpha(0)), new Gradient(red.WithAlpha(0), red));
            painter.FillBox(new(box.Left, box.Top - Depth, box.Width, Depth), 0, inwards);
            painter.FillBox(new(box.Left, box.Bottom, box.Width, Depth), 0, outwards);
            painter.FillBox(new(box.Left, box.Bottom, Depth, box.Height), 0, inwards with { IsHorizontal = true });
            painter.FillBox(new(box.Right - Depth, box.Bottom, Depth, box.Height), 0, outwards with { IsHorizontal = true });
        }
    }
}
