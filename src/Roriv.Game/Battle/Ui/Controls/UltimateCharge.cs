namespace Roriv.Game.Battle;

/// <summary>The ultimate's stick: a ring that fills, and an inert stick until it is full.</summary>
internal sealed class UltimateCharge
{
    public const float Size = 176;

    private const float FadeSeconds = 0.2f;

    private readonly Image fill = HudKit.Dial("ultimate-ring", Size);
    private readonly Image sun = HudKit.Piece("ultimate-ready");
    private readonly Node charged;
    private float shown = -1;

    /// <param name="highlight">Lies behind the ring, whatever the charge.</param>
    public UltimateCharge(Node highlight)
    {
        charged = Group(HudKit.Ripple(Palette.Saffron.Light, Size, growth: 2.33f), sun.With(new Spin(-20))).Away();
        var knob = Group(charged).Sized(Size);
        var ring = Group(highlight, HudKit.Piece("ultimate-back"), fill).Sized(Size);
        Stick = new(CallBackType.Rage, ring, knob) { IsInert = true };
    }

    public FloatingJoystick Stick { get; }

    public void Show(float charge)
    {
        if (charge == shown)
            return;
        var (wasFull, isFull) = (shown >= 1, charge >= 1);
        shown = charge;
        fill.KillTweens();
        fill.FillTo(charge, 0.25f);
        Stick.IsInert = !isFull;
        charged.FadeWhen(isFull, FadeSeconds, FadeSeconds);
        if (isFull && !wasFull)
            sun.Scaled(0.8f).ScaleTo(1, 0.35f).Eased(Ease.OutBack);
    }
}
