/*
 * Builds one season's page as a backdrop behind a horizontal scroll of three tabs: the skin, the
 * cosmetics and the goods. Build creates the tabs and the scroll, so Initialize and the scroll
 * methods have to come after it. Each card made by Item carries its own CalendarEventItem, which
 * finds the price and handles the purchase; this class only places the labels and supplies
 * pictures and names.
 */
using Roriv.Game.Shop;
using static Roriv.Game.Events.Festive;

namespace Roriv.Game.Events.Calendar.Seasons;

/// <summary>One season's content: its backdrop, and a wide scroll of the skin, the cosmetics and the goods.</summary>
public sealed class CalendarEventPageController(EventSeason season) : Component
{
    private const float Height = 900, Gap = 16;
    private static readonly Vector2 Card = new(262, 326);

    private readonly Image backdrop = new() { Fit = ImageFit.Cover };
    private CalendarEventTab[] tabs = [];

    /// <summary>
    /// Null until Build has run, in spite of its type.
    /// </summary>
    public ScrollView scroll { get; private set; } = null!;

    /// <summary>The drawing on the asset host that goes behind it.</summary>
    public AssetReference BackdropFile { get; } = new($"events/{season.Name}.svg");

    public Phrase GetInfo() => EventText($"Info_{season.Name}");

    /// <summary>
    /// Before Build the tab list is empty, so only the backdrop would be set and no tab would fade
    /// in.
    /// </summary>
    public void Initialize(Picture? scenery)
    {
        backdrop.Picture = scenery;
        foreach (var tab in tabs)
            tab.Initialize();
    }

    public void ResetScroll() => scroll.NormalizedPosition = 1;

    public void ScrollToTarget(float pos)
    {
        // Stops an earlier glide, which is found through the For(this) below, and then any
        // movement left from the user's drag. Either could otherwise compete with the new tween
        // for the position.
        Tween.KillAll(this);
        scroll.StopMovement();
        ResetScroll();
        // Glides from 1 to the target in half a second; with pos 0.4 the position runs from 1 down
        // to 0.4.
        Tween.Value(1, pos, 0.5f, position => scroll.NormalizedPosition = position).Eased(Ease.OutCubic).For(this);
    }

    protected override Node Build()
    {
        // The array's order is the order in the row. The tabs are kept so that Initialize can
        // reach them later.
        tabs = [new CalendarEventSkinTab(season), new(Cosmetics()), new(Wares())];
        scroll = new ScrollView(Row(gap: 28, tabs).Unmirrored().Aligned(Align.Start).Padded(24, 0, Kit.Margin, 0), Axes.X);
        return Group(
            backdrop.Fill(),
            Group(scroll.Named("EventScroll").Fill(CalenderEventsManager.PanelEdge, 0, 0, 0))
                .Tall(Height).FillWidth().Pin(Anchor.Bottom)).Fill();
    }

    /// <summary>
    /// The theme card is 2 * 262 + 16 = 540 wide, exactly the width of the avatar and banner cards
    /// below it with their gap.
    /// </summary>
    private Node Cosmetics() => Column(gap: Gap,
        Item("theme", Palette.Iris, ThemePreview(), Strings.Entry("Reward", "Theme"), isLook: true).Wide(Card.X * 2 + Gap),
        Row(gap: Gap,
            Item("avatar", Palette.Of(Rarity.Mythic), Kit.Image(Art.Avatar(season.AvatarId), 144),
                Strings.Entry("Reward", "Avatar"), isLook: true),
            Item("banner", Palette.Saffron, Banner(), Strings.Entry("Reward", "Banner"), isLook: true))).Padded(0, 34, 0, 0);

    private Node ThemePreview() => Group(
        new Image(Picture.Load("menu/lobby-garden")).Sized(520, 293),
        new Image(Picture.Load($"themes/{season.Name}/dressing")).Sized(520, 293)).At(0, -4);

    private Node Banner() => Group(
        Group(new Image(Art.Banner(season.BannerId)).Fill()).Fill(2).Clipped(14),
        new Box(Color.Clear, 14) { Edge = Palette.Night, EdgeWidth = 4 }.Fill()).Sized(224, 60).Turned(10);

    private Node Wares()
    {
        // The amounts 1000 and 80 only choose which heap is drawn. The number in the title comes
        // from the item's reward.
        var heaps = VisualDataMenu.Instance.ShopData.shopPackIcons;
        return Grid(2, Gap,
            Item("chest", Palette.Sky, Kit.Icon("chest-big", 170), Strings.Entry("Reward", "BigBox")),
            Counted("gold", Palette.Pomegranate, heaps.GetIcon(ShopPackType.Coin, 1000)),
            Counted("gems", Palette.Turquoise, heaps.GetIcon(ShopPackType.Gem, 80)),
            Counted("cards", Palette.Pistachio, Kit.IconPicture("hero-card"))).Padded(0, 34, 0, 0);
    }

    private Node Counted(string button, Tone tone, Picture? picture) =>
        Item(button, tone, Kit.Image(picture, 160), EventText($"Count_{button}"), hasValue: true);

    /// <summary>
    /// The button name has to be one of those listed in EventSeason, or the item finds no shop
    /// entry and shows no price. With hasValue the title starts blank and is filled through
    /// ShowValue once UpdatePrices finds a reward; without one it stays blank.
    /// </summary>
    private Node Item(string button, Tone tone, IElement picture, Phrase name, bool isLook = false, bool hasValue = false)
    {
        var title = Kit.Title(hasValue ? "" : name, 28);
        var item = new CalendarEventItem(season.ButtonId(button), priceHeight: 64)
        {
            ShowValue = hasValue ? amount => title.Phrase = name.With("{count}", amount) : null,
        };
        return Column(gap: 6,
                Showcase(tone, picture).Tall(184).FillWidth(),
                title.Tall(42).FillWidth(),
                item.priceLabel.Wide(Card.X - 36),
                item.purchasedLabel.Wide(Card.X - 36))
            .Padded(12).Justified(Align.Start).Sized(Card.X, Card.Y).With(Ground(isLook ? Palette.Saffron : Palette.Edge))
            .With(item).Named($"Good {button}");
    }
}
