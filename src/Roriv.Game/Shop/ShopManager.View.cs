/*
 * Builds the shop page's view when it is first opened: a scrolling bar of tab buttons at the left,
 * and the root of the tabs beside it. ShowPage must call BuildOnce before it touches the scroll,
 * the loading root or the animation, which are null until then. Buttons are made in the order of
 * shopTabs' keys, and SetButtonStates relies on that order when it pairs buttons and types by
 * position.
 */
namespace Roriv.Game.Shop;

public sealed partial class ShopManager
{
    private const float TabWidth = 290;
    private const float ActiveTabWidth = 314;

    private PageButtonUI? shopPageButtons;
    private ShopPageAnimation pageAnimation = null!;
    private ScrollView buttonScroll = null!;
    private Node loadingRoot = null!;

    /// <summary>
    /// Empty, because BuildOnce adds the content to Root later.
    /// </summary>
    protected override Node BuildView() => Group();

    private static Picture IconOf(ShopTabType type) => Kit.IconPicture(type switch
    {
        ShopTabType.Offer => "offer",
        ShopTabType.BattlePass => "battle-pass",
        ShopTabType.DailyOffer => "calendar",
        ShopTabType.Chest => "chest-big",
        ShopTabType.Gem => "gem",
        ShopTabType.Coin => "gold",
        ShopTabType.Gift => "gift",
        _ => "hero-card",
    });

    private void BuildOnce()
    {
        // The field doubles as the mark that the view exists: ShowTab and SetButtonStates, too,
        // take null for a shop not yet built.
        if (shopPageButtons is not null)
            return;

        shopPageButtons = new PageButtonUI(pageName, shopTabs.Keys.Select(TabButton));
        var buttons = shopPageButtons.buttonAnimator.ConvertAll(tab => tab.control.Node);
        pageAnimation = new ShopPageAnimation(buttons) { tabsStartPosX = -380 };

        // The bar's box reaches the screen's edge and above the first button, for the sliding and for the badges.
        var bar = Column(gap: 20, buttons).Unmirrored().Aligned(Align.Start).Padded(Kit.Margin, 20, 0, 20).With(shopPageButtons);
        buttonScroll = Kit.Scroll(bar).Fill(-Kit.Margin, -14, 0, -20);
        loadingRoot = Group(shopTabs.Values).Fill(360, 6, 0, 6);
        Root.Add(Kit.FullPage(Strings.Entry("UI", "LobbyShop"), Back,
            Group(Group(buttonScroll).Wide(336).FillHeight().Pin(Anchor.Left), loadingRoot)));
    }

    private ButtonState TabButton(ShopTabType type)
    {
        var title = Kit.Title(ShopLook.ShopText($"{type}Tab"), 32).AlignedTo(TextAlign.Start).FillWidth();
        var face = Row(gap: 16, Kit.Image(IconOf(type), 62), title).Padded(20, 0).FillWidth();
        // From here on the tab's SetTabNotification has a badge to work on; before, it returns at
        // once.
        var badge = shopTabs[type].tabNotification = new NotificationManager();
        var button = new KitButton(Palette.Iris, null, face).Sized(TabWidth, 88)
            .Holding(badge.Pin(Anchor.TopRight, -14, -14).Mirrored());
        return new ButtonState($"{type}", button,
            Look(ButtonState.Active, Palette.Turquoise, TabWidth, ActiveTabWidth),
            Look(ButtonState.DeActive, Palette.Iris, TabWidth, TabWidth));

        // Both clips start at width 290. The active one grows to 314 within 0.18 s, swinging a
        // little past it, while the other holds 290 and so just resets width and tone.
        Clip Look(string name, Tone tone, float from, float to) => new Clip(name)
            .Value(width => (button.Slab.Tone, button.Node.Width) = (tone, width), (0, from), (0.18f, to, Ease.OutBack));
    }
}
