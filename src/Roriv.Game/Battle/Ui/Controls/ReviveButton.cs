namespace Roriv.Game.Battle;

/// <summary>Starts reviving a teammate; while that goes on, it shows the progress and can call it off.</summary>
internal sealed class ReviveButton : Component
{
    /// <summary>A tap keeps the wish up this long, so that the server sees it and can answer.</summary>
    private const float PulseSeconds = 0.2f;

    private readonly Image progress = HudKit.Dial("button-ring", 168).Tinted(Palette.Pistachio.Light);
    private readonly HudButton start;
    private readonly HudButton cancel;
    private float pulseEnd;
    private bool isCalledOff;

    public ReviveButton()
    {
        var heart = Group(HudKit.Ripple(Palette.Pistachio.Light, 144, growth: 1.75f), HudKit.Piece("button-revive")).Sized(144);
        start = new(Key.E, heart, OnPress, () => MyPlayerController.isRevive = false);
        var cross = Kit.Icon("close", 48).Pin(Anchor.TopRight);
        cancel = new(Key.E, HudKit.Socket(168).Holding(HudKit.Piece("button-revive").At(0, 4), progress, cross), OnCancel);
    }

    public Node Button => start.Node;

    public void Show(bool canRevive, byte revivingId)
    {
        var isReviving = revivingId != 0;
        isCalledOff &= isReviving;
        start.Node.FadeWhen(canRevive && !isReviving, 0.15f, isReviving ? 0 : 0.15f);
        cancel.Node.SetActive(isReviving);
        if (isReviving)
            progress.FillAmount = BattleManager.Instance.GetPlayerStatus(revivingId).reviveValue;
        MyPlayerController.isRevive = isReviving ? !isCalledOff : Clock.Time < pulseEnd;
    }

    protected override Node Build() => Group(start.Named("Revive").Away(), cancel.Named("CancelRevive").Hidden());

    private void OnPress() =>
        (MyPlayerController.isRevive, pulseEnd) = (true, Clock.Time + PulseSeconds + UDPClient.Instance.pingValue / 1000f);

    private void OnCancel() => (MyPlayerController.isRevive, pulseEnd, isCalledOff) = (false, 0, true);
}
