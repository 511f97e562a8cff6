namespace Roriv.Game.Battle.Session;

/// <summary>What the whole screen does when the player's own hero is hit or down.</summary>
public sealed class ScreenEffects : Component
{
    private const float GreyWhenDown = 0.8f;

    private readonly Image screenHit = new(Picture.Load("battle/fx/vignette")) { Fit = ImageFit.Stretch, Alpha = 0 };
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
}
