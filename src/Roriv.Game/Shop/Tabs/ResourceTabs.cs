/*
 * Fills the tabs for chests, gems and coins from the catalogue. The base's ShowTab first calls
 * BuildView, which sets the content grid, and then Init, which restocks that grid with what Cards
 * returns. Each Cards starts from AfterDailyPack, and the chest and coin tabs then mix in further
 * packs with Insert. A new catalogue also rebuilds a tab that is on screen, since FollowsCatalogue
 * is true.
 */
using Roriv.Game.Shop.Items;

namespace Roriv.Game.Shop.Tabs;

/// <summary>A tab of packs that are always for sale, led by the day's free one of its kind.</summary>
/// <param name="dailyBoxOfferIndex">Where that one is among the daily slots.</param>
public abstract class ResourceTabController(int dailyBoxOfferIndex, RewardsType kind) : TabControllerBase
{
    protected Node content = null!;

    /// <summary>The lobby, too, notices midnight, and may fetch the new day's packs first.</summary>
    protected override bool FollowsCatalogue => true;

    /// <summary>
    /// Null when the list of slots is too short or the slot's reward is of another kind; the tab
    /// then has neither a free badge nor a leading card.
    /// </summary>
    private DailySlot? DailyPack =>
        Catalogue.DailyOfferPacks.DailySlots.ElementAtOrDefault(dailyBoxOfferIndex) is { } slot && slot.Reward?.Type == kind
            ? slot
            : null;

    public override NotificationValueType GetTabNotificaion() => FreeIf(DailyPack is { Claimed: false });

    protected override void Init() => Restock(content, Cards());

    protected abstract IEnumerable<BaseShopItem> Cards();

    /// <summary>The day's pack and then these, each with its position.</summary>
    protected List<BaseShopItem> AfterDailyPack(IEnumerable<ResourceSlot> packs, Func<ResourceSlot, int, BaseShopItem> card)
    {
        // The daily slot is recast as a ResourceSlot to pass through the same filter and card
        // function as the others. It takes position 0, so the first regular pack gets 1; without a
        // daily pack that one gets 0.
        if (DailyPack is { } daily)
            packs = packs.Prepend(new() { Id = daily.Id, Category = daily.Category, Price = daily.Price, Reward = daily.Reward });
        return [.. packs.Where(pack => pack.Reward?.Type == kind).Select(card)];
    }

    /// <summary>Puts further packs among the cards, at every so many places from the first on.</summary>
    protected static void Insert(List<BaseShopItem> cards, IEnumerable<BaseShopItem> others, int first, int step)
    {
        // Positions count the cards inserted before. With first 2 and step 3, x and y go into A B
        // C D E F at 2 and 5, giving A B x C D y E F. A place beyond the end becomes the end.
        foreach (var (i, card) in others.Index())
            cards.Insert(Math.Min(first + i * step, cards.Count), card);
    }

    protected Node HeadedGrid(Phrase heading)
    {
        // Init needs content, and the button in the heading needs the shelf to scroll, so both are
        // made before the column.
        var shelf = Shelf(content = Grid(columns: 3, ShopLook.Gap));
        return Column(gap: 4, Kit.Heading(heading).Tall(52).Holding(new MoreButton(shelf)), Group(shelf).Fill());
    }
}

public sealed class ShopChestTabController() : ResourceTabController(dailyBoxOfferIndex: 8, RewardsType.Chest)
{
    protected override Node BuildView() => Group(Shelf(content = Grid(columns: 4, ShopLook.Gap)));

    protected override IEnumerable<BaseShopItem> Cards()
    {
        var cards = AfterDailyPack(Catalogue.BoxPacks, (pack, _) => new ResourceBoxShopItem(pack));
        var boxes = Catalogue.MysterBoxPacks.Where(pack => pack.Reward is MysteryBoxRewardModel);
        // With step 1 the mystery boxes stand together, from the fourth place on.
        Insert(cards, boxes.Select(pack => new ResourceBoxShopItem(pack)), first: 3, step: 1);
        return cards;
    }
}

public sealed class ShopGemTabController() : ResourceTabController(dailyBoxOfferIndex: 7, RewardsType.Gem)
{
    protected override Node BuildView() => HeadedGrid(ShopLook.ShopText("GemHeading"));

    protected override IEnumerable<BaseShopItem> Cards() =>
        AfterDailyPack(Catalogue.GemPacks, (pack, index) => new ResourceGemShopItem(pack, index));
}

public sealed class ShopCoinTabController() : ResourceTabController(dailyBoxOfferIndex: 6, RewardsType.Gold)
{
    protected override Node BuildView() => HeadedGrid(ShopLook.ShopText("CoinHeading"));

    protected override IEnumerable<BaseShopItem> Cards()
    {
        var cards = AfterDailyPack(Catalogue.CoinPacks, (pack, index) => new ResourceCoinShopItem(pack, index));
        var tokens = Catalogue.RewardTokenPacks.Where(pack => pack.Reward is RewardTokenRewardModel);
        // Indices 2, 5, 8 are the last column of the three-column grid, as long as there are cards
        // enough to reach them.
        Insert(cards, tokens.Select(pack => new ResourceRewardTokenShopItem(pack)), first: 2, step: 3);
        return cards.Concat(Catalogue.PassTokenDoublerPacks
            .Where(pack => pack.Reward is PassTokenDoublerRewardModel).Select(pack => new ResourceTokenDoublerShopItem(pack)));
    }
}
