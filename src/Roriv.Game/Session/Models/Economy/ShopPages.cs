namespace Roriv.Game.Session.Models;

/// <summary>A tab of the shop.</summary>
public enum ShopTabType
{
    Offer,
    BattlePass,
    DailyOffer,
    Chest,
    Gem,
    Coin,
    Gift,
    CardOffer,
}

/// <summary>What the shop is opened with. The target is the name of a <see cref="ShopTabType"/>.</summary>
public sealed class OpenShopData
{
    public bool fixOnTargetState;
    public string fixOnTargetType = "";
    public bool fixOnFirstState;
}

/// <summary>Where a bundle's card is shown.</summary>
public enum BundleRewardItemFrom
{
    Shop,
    PopUp,
    Tournament,
}
