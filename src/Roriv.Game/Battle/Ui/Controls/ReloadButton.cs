namespace Roriv.Game.Battle;

/// <summary>The reload button, in a ring that shows the magazine.</summary>
internal sealed class ReloadButton(Action onPress) : Component
{
    private const int MostMarks = 20;

    private readonly Image icon = HudKit.Piece("button-reload");
    private readonly Image ammunition = HudKit.Dial("button-ring", 128).Tinted(Palette.Saffron);
    private readonly Image refill = HudKit.Dial("button-ring", 128).Tinted(Palette.Cream);
    private readonly Node marks = Group();
    private HudButton button = null!;
    private int magazine;

    /// <param name="isTaught">A tutorial waits for a press, so it takes one with a full magazine too.</param>
    public void Show(in BattlePlayer status, int magazineSize, bool isTaught)
    {
        if (magazineSize != magazine)
            HudKit.Slice(marks, (magazine = magazineSize) <= MostMarks ? magazine : 0, radius: 56.5f);
        var isAlive = status.state == PlayerStatusType.Alive;
        var share = isAlive ? HudKit.Share(status.remainingAmmo, magazine) : 0;
        (ammunition.FillAmount, refill.FillAmount) = status.isReloading ? (0f, share) : (share, 0f);
        var canReload = isAlive && status.canReload && !status.isReloading;
        (icon.Node.Grey, button.IsPointless) = (canReload ? 0 : 0.8f, !canReload && !isTaught);
    }

    protected override Node Build() =>
        Group(button = new(Key.R, HudKit.Socket(128).Holding(icon.At(0, 4), ammunition, refill, marks), onPress)).Sized(128);
}
