namespace Roriv.Game.Shop;

/// <summary>
/// A price as a button: red while the player can't pay it, "Free" for nothing, and with an offer's claim and the price before.
/// It is as wide as its content until it is given a width.
/// </summary>
public sealed class ItemPriceLabel(float height = 84) : Component
{
    private KitButton button = null!;
    private Amount? shown;
    private PurchasePrice price = new();

    /// <summary>What stands on the button in place of a price that something else unlocks.</summary>
    public enum PriceLabelMode { Normal, BattlePass, CalendarEvent, Inbox }

    /// <summary>False leaves the claim's badge to a card that has a ribbon of its own.</summary>
    public bool ShowExtraValues { get; init; } = true;

    /// <summary>The colour of a button that costs something.</summary>
    public Tone Tone { get; init; } = Palette.Turquoise;

    public ItemPriceLabel Init(PurchasePrice purchasePrice, Action? onClick) => Init(purchasePrice, null, onClick);

    public ItemPriceLabel Init(
        PurchasePrice purchasePrice, List<Worthiness>? worthiness, Action? onClick, PriceLabelMode mode = PriceLabelMode.Normal)
    {
        (price, shown) = (purchasePrice, null);
        var claim = mode == PriceLabelMode.Normal ? worthiness?.Claim() : null;
        button = new KitButton(price.IsFree && mode == PriceLabelMode.Normal ? Palette.Saffron : Tone, onClick,
            Row(gap: height * 0.16f, claim is null ? null : PriceBefore(claim), Face(mode)).Padded(height * 0.3f, 0));
        button.Tall(height).WideBetween(height * 2.4f, height * 6).Named("Price");
        if ((Node.AutoSize & Axes.X) == 0 || Node.AnchorMin.X != Node.AnchorMax.X)
            button.FillWidth();
        if (claim is not null && ShowExtraValues)
            button.Holding(Badge(claim).Pin(Anchor.TopRight, -14, -24).Mirrored());

        Node.DestroyChildren();
        Node.Add(button);
        ShowWhetherAffordable();
        return this;
    }

    /// <summary>"Off" for a percentage, "Value" for a factor.</summary>
    public static Phrase CaptionOf(string claim) =>
        claim.Contains('%') ? Strings.Entry("UI", "Off") : claim.Contains('X') ? Strings.Entry("UI", "Value") : "";

    protected override Node Build() => Row(gap: 0);

    protected override void OnFrame() => ShowWhetherAffordable();

    private static Node Badge(string claim) => ShopLook.Tag(Kit.Title(claim, 22), Kit.Title(CaptionOf(claim), 20)).Named("Claim");

    /// <summary>Red can't be read on a bright button, so that goes dark with it.</summary>
    private void ShowWhetherAffordable()
    {
        if (shown is not null)
            (shown.Label.Color, button.Slab.Tone) =
                price.IsAffordable ? (Palette.Cream, Tone) : (Palette.Pomegranate.Light, Palette.Shade);
    }

    private IElement Face(PriceLabelMode mode) => mode switch
    {
        PriceLabelMode.BattlePass =>
            new Amount(Kit.IconPicture("battle-pass"), Strings.Entry("Heroes", "InPass"), height * 0.56f),
        PriceLabelMode.CalendarEvent => EventFace(),
        PriceLabelMode.Inbox => new Amount(Kit.IconPicture("inbox"), Strings.Entry("Themes", "InInbox"), height * 0.56f),
        _ when price.IsFree => Kit.Title(Strings.Entry("UI", "Free"), height * 0.46f),
        _ => shown = new Amount(Amount.IconOf(price.Currency), $"{price.Cost}", height * 0.68f),
    };

    private Node EventFace()
    {
        var picture = new ImageDownloader(Kit.Icon("calendar", height * 0.62f));
        var face = Row(gap: 10, picture, Kit.Title(Strings.Entry("Heroes", "InEvent"), height * 0.36f));
        if (Data.Instance.CalendarEventData.EventData is { } running)
            picture.Download(running.ButtonImageUrl);
        return face;
    }

    private CalculatePriceBasedOnOff? PriceBefore(string claim)
    {
        var before = new CalculatePriceBasedOnOff(Math.Max(20, height * 0.32f));
        before.SetOffTextValue(price.Cost ?? 0, claim);
        return before.lastPriceText.Text == "" ? null : before.Named("PriceBefore");
    }
}
