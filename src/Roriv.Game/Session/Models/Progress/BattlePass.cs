namespace Roriv.Game.Session.Models;

/// <summary>The line of the battle pass that a player holds.</summary>
public enum SubscriptionType
{
    Free,
    Premium,
    PremiumPlus,
}

/// <summary>The running and the previous season, with the player's progress in each.</summary>
public sealed class BattlePass
{
    public BattlePassRewards Current = new();
    public BattlePassRewards Previous = new();
    public BattlePassRoads CurrentBattlePass = new();
    public BattlePassRoads PreviousBattlePass = new();
    public DateTime EndTime;
    public BattlePassConfig BattlePassConfig = new();
    public int DeluxeToken;
    public DailyQuests DailyQuests = new();
    public PassTokenFiller PassTokenFiller = new();
    public int TotalPassTokenDoubler;

    /// <summary>False when the answer carried no progress, and <see cref="Current"/> is an empty record.</summary>
    public bool HasProgress;

    /// <summary>False when the answer left the road out: the receiver then keeps the one it holds.</summary>
    public bool HasRoad;
}

/// <summary>The player's progress in one season.</summary>
public sealed class BattlePassRewards
{
    public int Id;
    public int Token;
    public SubscriptionType SubscriptionType;
    public int CurrentTier;
    public List<BattlePassRewardsAvailable> FreeRewards = [];
    public List<BattlePassRewardsAvailable> PremiumRewards = [];
    public List<BattlePassRewardsAvailable> PremiumPlusRewards = [];
    public List<BaseRewardModel> LastTierRewards = [];
}

/// <summary>A tier that was reached on one line.</summary>
public sealed class BattlePassRewardsAvailable
{
    public int Tier;
    public bool Claimed;
}

/// <summary>The daily quest slots, and when they are renewed.</summary>
public sealed class DailyQuests
{
    public int PassToken;
    public int Count;
    public DateTime TimeSpan;
}

/// <summary>The reserve of pass tokens that battles pay from, and when it is refilled.</summary>
public sealed class PassTokenFiller
{
    public int Max;
    public int Fill;
    public int Available;
    public DateTime TimeSpan;
}

/// <summary>The prices of the passes, none where the server named none, and the gems for skipping a tier.</summary>
public sealed class BattlePassConfig
{
    public PurchasePrice? Normal;
    public PurchasePrice? Deluxe;
    public PurchasePrice? Upgrade;
    public int SkipTier;
}
