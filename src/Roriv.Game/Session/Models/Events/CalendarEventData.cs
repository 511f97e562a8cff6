namespace Roriv.Game.Session.Models;

/// <summary>A seasonal event with its own mode, resources, keys, boxes and shop.</summary>
public sealed class CalendarEventData
{
    public const int NoSeason = -1;

    public int SeasonId = NoSeason;
    public DateTime EndDate;
    public GameMode GameMode;
    public LocalizeName Name = new();
    public KeyPackData SmallKeyPack = new();
    public KeyPackData BigKeyPack = new();
    public int KeyCount;
    public int ResourceA;
    public int ResourceB;
    public DateTime NextKeyAvailableTime;
    public DateTime NextSlotAvailableTime;
    public int FreeSlots;
    public int Boxes;
    public int UsedSlots;
    public List<CalendarEventShopItemModel> ShopItems = [];
    public List<string> PurchasedItems = [];
    public int KeyPackBigPurchaseCount;
    public int KeyPackSmallPurchaseCount;
    public string ButtonImageUrl = "";
}

/// <summary>A pack of keys: "Big" or "Small".</summary>
public sealed class KeyPackData
{
    public string packId = "";
    public PurchasePrice Price = new();
    public int Count;
}

/// <summary>The answer to buying keys. Even a refusal may tell how many the player holds.</summary>
public sealed class KeyPackPurchaseData
{
    public string PackId = "";
    public int? KeyCount;
    public int BigPackPurchaseCount;
    public int SmallPackPurchaseCount;
}

/// <summary>An item of the event's shop, with one or two prices. One that was bought has no reward.</summary>
public sealed class CalendarEventShopItemModel
{
    public string uniqueId = "";
    public bool isSinglePurchase;
    public PurchasePrice price1 = new();
    public PurchasePrice? price2;
    public BaseRewardModel? reward;
}

/// <summary>The item that a button of the event's shop sells.</summary>
public sealed record CalendarEventPurchaseButtonData(string ButtonId, string ItemId);
