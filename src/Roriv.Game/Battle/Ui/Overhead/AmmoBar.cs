namespace Roriv.Game.Battle;

/// <summary>The player's magazine: whole shots bright, the one being loaded dim.</summary>
internal sealed class AmmoBar : Component
{
    private const int MostDividedSlots = 19;

    private readonly Image whole = HudKit.Piece("ammo-fill");
    private readonly Image loading = HudKit.Piece("ammo-charging");
    private readonly Node noBullet = new Box(Palette.Pomegranate, Box.Round).Fill().Faded(0);
    private readonly Node separators = Group();
    private int slots;
    private float shown = -1;

    public void SetSlots(int count)
    {
        Node.SetActive(count > 0);
        if (count == slots)
            return;
        (slots, shown) = (count, -1);
        separators.DestroyChildren();
        for (var i = 1; i < slots && slots <= MostDividedSlots; i++)
            separators.Add(HudKit.Piece("ammo-separator")).At(whole.Node.Width * ((float)i / slots - 0.5f), 0);
    }

    /// <summary>False when that is no news.</summary>
    public bool Show(float ammunition)
    {
        if (ammunition == shown)
            return false;
        shown = ammunition;
        whole.FillAmount = HudKit.Share(MathF.Floor(ammunition), slots);
        return true;
    }

    public void FlashEmpty() => noBullet.FadeTo(0.5f, 0.2f).Then(noBullet.FadeTo(0, 0.2f));

    protected override Node Build() => HudKit.Piece("ammo-back").Holding(loading, whole, separators, noBullet);

    protected override void OnFrame() =>
        loading.FillAmount = Maths.Lerp(loading.FillAmount, HudKit.Share(shown, slots), Maths.Damping(14, Clock.DeltaTime));
}
