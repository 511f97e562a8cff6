namespace Roriv.Game.Session.Models;

/// <summary>What a purchase confirmation is opened with: the price, and what to do when the player agrees.</summary>
public abstract class PurchasePopUpModel
{
    public CurrencyType currency;
    public int value;
    public Action? callback;
    public DateTime? offerEnd;
}

/// <summary>Asks before a chest is bought.</summary>
public sealed class BoxPopUpModel : PurchasePopUpModel
{
    public ChestType chestType;
}

/// <summary>Asks before a mystery box is bought.</summary>
public sealed class MysteryBoxPopUpModel : PurchasePopUpModel;

/// <summary>Asks before a hero's power points are bought.</summary>
public sealed class HeroPowerPointPopUpModel : PurchasePopUpModel
{
    public int heroId;
    public int count;
}

/// <summary>Asks before an item's power points are bought.</summary>
public sealed class ItemPowerPointPopUpModel : PurchasePopUpModel
{
    public int heroId;
    public string itemId = "";
    public int count;
}

/// <summary>Asks before a random hero is bought.</summary>
public sealed class RandomHeroPopUpModel : PurchasePopUpModel
{
    public int heroRarity;
}

/// <summary>Asks before token doublers are bought.</summary>
public sealed class TokenDoublerPopUpModel : PurchasePopUpModel
{
    public int count;
}

/// <summary>Offers power points for a hero or, when the key is not empty, for one of its items.</summary>
public sealed class BuyCardPopUpData
{
    public int heroId = -1;
    public string itemKey = "";
}

/// <summary>Offers a skin, alone or in the bundle that sells it.</summary>
public sealed class SkinPopUpData
{
    public int heroId;
    public int skinId;
    public CurrencyType currency;
    public float price;
    public BundlePacks? bundlePacks;
    public Action? buySkinAction;
    public Action? currencyRequiredAction;
}

/// <summary>Shows a personal offer.</summary>
public sealed class OfferPopUpData
{
    public BundlePacks bundlePack = new();
    public OfferBundleLocalData offerData = new();
}

/// <summary>Offers to pay the missing gold in gems.</summary>
public sealed class UseGemModel
{
    public int gemValue;
    public CallBacks? callback;
}
