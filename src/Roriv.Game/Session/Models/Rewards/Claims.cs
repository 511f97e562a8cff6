namespace Roriv.Game.Session.Models;

/// <summary>Whether an item of a road can be claimed.</summary>
public enum TrophyState
{
    None,
    Lock,
    Open,
    Received,
    Receivable,
}

/// <summary>The line of a battle-pass tier.</summary>
public enum BasePriceType
{
    Free,
    Premium,
    Reward,
    PremiumPlus,
}

/// <summary>The battle pass that a tier belongs to.</summary>
public enum BaseSeasonType
{
    None,
    Current,
    Previous,
}

/// <summary>Goes to the reward page with the rewards: where they came from, and what confirming the claim takes.</summary>
public class BaseClaimModel
{
    public Place placeType;
    public int selectedHeroId = -1;
    public TrophyState stateType;
}

/// <summary>The claim of a battle-pass tier.</summary>
public sealed class BattlePassClaimModel : BaseClaimModel
{
    public int tier;
    public BaseSeasonType seasonType;
    public BasePriceType priceType;
    public bool isPrevious;
    public SubscriptionType rewardLine;
    public string lastTier = "";
    public SubscriptionType subsciptionType;
}

/// <summary>The claim of a milestone of the trophy road.</summary>
public sealed class TrophyRoadClaimModel : BaseClaimModel
{
    public int trophyMilestone;
}

/// <summary>The claim of one item of an inbox bundle.</summary>
public sealed class BundleRewardClaimModel : BaseClaimModel
{
    public string bundleId = "";
    public int itemIndex;

    /// <summary>Claims choosable cards for that hero and item key.</summary>
    public Action<int, string>? onChosen;
}

/// <summary>The claim of a power-point card of the shop; the callback gets the chosen hero and item key.</summary>
public sealed class ShopCardCalimModel : BaseClaimModel
{
    public Action<int, string>? callBack;
}
