namespace Roriv.Game.Session.Models;

/// <summary>
/// Everything that the shop offers. Outside this namespace write <c>Models.Shop</c>: a folder has the same name.
/// </summary>
public sealed class Shop
{
    public DailyOfferPacks DailyOfferPacks = new();
    public List<GemPacks> GemPacks = [];
    public List<ResourcePacks> CoinPacks = [];
    public List<ResourcePacks> RewardTokenPacks = [];
    public List<ResourcePacks> BoxPacks = [];
    public List<ResourcePacks> PassTokenDoublerPacks = [];
    public List<BundlePacks> BundlePacks = [];
    public List<CardPack> ChoosablePowerPointPacks = [];
    public List<CardPack> ChoosableItemPowerPointCommonPacks = [];
    public List<CardPack> ChoosableItemPowerPointEpicPacks = [];
    public List<CardPack> ChoosableItemPowerPointRarePacks = [];
    public List<ResourcePacks> MysterBoxPacks = [];
    public bool AlreadyPurchasedGemPack;

    public DailySlot? FindDaily(string category, string id) =>
        DailyOfferPacks.DailySlots.Find(slot => slot.Id == id && slot.Category == category);
}

/// <summary>Today's offers.</summary>
public sealed class DailyOfferPacks
{
    public DateTime ExpireTime;
    public List<DailySlot> DailySlots = [];
}

/// <summary>Something for sale. A purchase names it by its id and category.</summary>
public class Slot
{
    public string Id = "";
    public string Category = "";
    public PurchasePrice Price = new();
}

/// <summary>One of today's offers.</summary>
public sealed class DailySlot : Slot
{
    public BaseRewardModel? Reward;
    public bool IsEmpty;
    public bool Claimed;
}

/// <summary>A pack that is always for sale, with its discount in percent.</summary>
public class ResourceSlot : Slot
{
    public int Discount;
    public BaseRewardModel? Reward;
}

/// <summary>A pack of gems.</summary>
public sealed class GemPacks : ResourceSlot;

/// <summary>A pack of gold, tokens, doublers or boxes.</summary>
public sealed class ResourcePacks : ResourceSlot;

/// <summary>A pack of power points.</summary>
public sealed class CardPack : ResourceSlot;

/// <summary>What is bought, how it is paid and, for a choosable pack, who gets it.</summary>
public sealed record BuyData(
    string itemId,
    string category,
    PurchasePrice price,
    MarketplaceType marketplaceType = MarketplaceType.InGame,
    string token = "",
    int heroId = -1,
    string heroItemId = "");
