namespace Roriv.Game.Battle;

/// <summary>Starts reviving a teammate; while that goes on, it shows the progress and can call it off.</summary>
internal sealed class ReviveButton : Component
{
    /// <summary>Whoever hammers the key in his hurry doesn't want to stop.</summary>
    private const float CalmSeconds = 0.5f;

    /// <summary>A tap still counts this long after a last step, which would call it off.</summary>
    private const float TapSeconds = 0.2f;

    private readonly Image progress = HudKit.Dial("button-ring", 168).Tinted(Palette.Pistachio.Light);
    private readonly HudButton start;
    private readonly HudButton cancel;
    private float tappedUntil;
    private float calmAt;

    public ReviveButton()
    {
        var heart = Group(HudKit.Ripple(Palette.Pistachio.Light, 144, growth: 1.75f), HudKit.Piece("button-revive")).Sized(144);
        start = new(Key.E, heart, OnPress);
        var cross = Kit.Icon("close", 48).Pin(Anchor.TopRight);
        cancel = new(Key.E, HudKit.Socket(168).Holding(HudKit.Piece("button-revive").At(0, 4), progress, cross), OnCancel);
    }

    public Node Button => start.Node;

    /// <summary>
    /// The wish is the player's alone. What the server reports is older than it, and would bring back one that he has given up.
    /// </summary>
    public void Show(bool canRevive, byte revivingId)
    {
        var isReviving = revivingId != 0;
        start.Node.FadeWhen(canRevive && !isReviving, 0.15f, isReviving ? 0 : 0.15f);
        cancel.Node.SetActive(isReviving);
        if (isReviving)
            progress.FillAmount = BattleManager.Instance.GetPlayerStatus(revivingId).reviveValue;
        MyPlayerController.isRevive = (canRevive || isReviving) && (MyPlayerController.isRevive || Clock.Time < tappedUntil);
    }

    protected override Node Build() => Group(start.Named("Revive").Away(), cancel.Named("CancelRevive").Hidden());

    private void OnPress() =>
        (MyPlayerController.isRevive, tappedUntil, calmAt) = (true, Clock.Time + TapSeconds, Clock.Time + CalmSeconds);

    private void OnCancel()
    {
        var isCalm = Clock.Time >= calmAt;
        calmAt = Clock.Time + CalmSeconds;
        if (isCalm)
            (MyPlayerController.isRevive, tappedUntil) = (false, 0);
    }
}
