namespace Roriv.Game.Shop.PiggyBank;

public sealed partial class PiggyBankPopUpController
{
    private const float BarWidth = 600;

    private readonly Rig piggySkeleton = new(Props.Piggy);
    private readonly Node content = Column(gap: 22);

    protected override Node BuildView() => Kit.PopUp(Words("LobbyTitle"), onClose: Back,
        Row(gap: 30,
            Group(Sparkle.Halo(Palette.Of(Rarity.Mythic), 560), piggySkeleton.Sized(400)).Sized(420, 460)
                .With(new Button(OnPiggyClick)).Named("Piggy"),
            content.Wide(BarWidth + 100)));

    private static Phrase Words(string key) => Strings.Entry("PiggyBank", key);

    /// <summary>A gem with a number, standing on the bar at that many gems.</summary>
    private static Node MileStone(int gems, Phrase caption, bool isLit) => Column(gap: 0,
            Kit.Caption(caption, 22),
            Kit.Pill(48, Amount.Of(CurrencyType.Gem, gems, height: 38))
                .With(new Box(Color.Clear, Box.Round) { Edge = Palette.Saffron, EdgeWidth = 4, Enabled = isLit }),
            new Box(isLit ? Palette.Saffron : Palette.Lilac, radius: 2).Sized(5, 16))
        .Pin(Anchor.Top, BarWidth * (Bank.max > 0 ? (float)gems / Bank.max - 0.5f : 0), -96).Named(isLit ? "LitMark" : "Mark");

    private void Fill()
    {
        var (bank, isFull) = (Bank, Bank.currentValue >= Bank.max);
        var scoreSlider = new ProgressBar(canBuy ? Palette.Pistachio : Palette.Of(Rarity.Epic), height: 52) { Mirrors = false };
        scoreSlider.Wide(BarWidth).Holding(
            MileStone(bank.min, Words("Ready"), canBuy && !isFull), MileStone(bank.max, Words("Full"), isFull));
        scoreSlider.Show(bank.currentValue, bank.max);

        var timer = new TimerManager(Kit.Title("", 28));
        var buy = Kit.Button(Palette.Saffron, OnBuyButtonClick, height: 96,
            Kit.Title(Words("Break"), 38), Amount.Of(bank.price.Currency, bank.price.Cost ?? 0, height: 64));
        buy.LooksLocked = !canBuy;

        content.DestroyChildren();
        content.Holding(
            Kit.Paragraph(canBuy ? Words("CanBuy").With("{count}", bank.currentValue)
                : bank.locked ? Words("Resting")
                : Words("Filling").With("{count}", bank.min), 30).FillWidth(),
            Space(76),
            scoreSlider,
            canBuy ? ShopLook.Countdown(Words("EndsIn"), timer) : Space(8),
            buy.Wide(440).Named("Buy"));
        if (canBuy)
            timer.Show(bank.expireTime, TimerType.Auto, () => CallLater(OnExpired, 0));
    }
}
