/*
 * Shows cards for the day's first slots under a heading with a countdown. BuildView creates the
 * timer and the grid, so ShowTab must run the base's version before it starts the timer. When the
 * time runs out, SetFinishTimer reloads the shop.
 */
using Roriv.Game.Shop.Items;
using Roriv.Game.Tutorials;

namespace Roriv.Game.Shop.Tabs;

/// <summary>The first six of the day's slots. The others are the free packs of the resource tabs.</summary>
public sealed class ShopDailyOfferTabController : TabControllerBase
{
    private const int dailyOfferCount = 6;

    private Node content = null!;
    private TimerManager titleTimer = null!;

    public override void ShowTab()
    {
        base.ShowTab();
        titleTimer.Show(Catalogue.DailyOfferPacks.ExpireTime, TimerType.Auto, SetFinishTimer);
        TutorialManager.Instance.ShowNextStep(ShopManager.tutorial_ShopFreeReward, data: shopTabItems);
    }

    /// <summary>
    /// The first slot alone decides; an empty list gives None.
    /// </summary>
    public override NotificationValueType GetTabNotificaion() =>
        FreeIf(HasCatalogue && Catalogue.DailyOfferPacks.DailySlots is [{ Claimed: false }, ..]);

    /// <summary>
    /// Numbers are given before the filter: if the second slot can't be shown, the cards are
    /// numbered 1, 3, 4 and so on, and no seventh slot moves up.
    /// </summary>
    protected override void Init() => Restock(content, Catalogue.DailyOfferPacks.DailySlots.Take(dailyOfferCount).Index()
        .Where(entry => DailyShopItem.CanShow(entry.Item.Reward))
        .Select(entry => new DailyShopItem(entry.Item, entry.Index + 1)));

    protected override Node BuildView() => Column(gap: 4,
        Row(gap: 20,
            Kit.Heading(ShopLook.ShopText("DailyHeading")),
            ShopLook.Countdown(ShopLook.ShopText("NewOffersIn"), titleTimer = new(Kit.Title("", 26)), height: 46))
            .FillWidth().Tall(52),
        Group(Shelf(content = Grid(columns: 3, ShopLook.Gap))).Fill());
}
