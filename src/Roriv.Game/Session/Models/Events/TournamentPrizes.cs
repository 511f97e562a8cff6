namespace Roriv.Game.Session.Models;

/// <summary>The prizes for a range of ranks, both ends included.</summary>
public sealed class TournamentRewardModel
{
    public int startPlace;
    public int endPlace;
    public List<BaseRewardModel> rewards = [];
}

/// <summary>The prizes that the player won.</summary>
public sealed class TournamentHistoryRewardModel
{
    public List<BaseRewardModel> rewards = [];
}

/// <summary>A prize that is drawn among a range of ranks.</summary>
public sealed class TournamentLotteryRewardModel
{
    public int index;
    public int startPlace;
    public int endPlace;
    public LocalizeName rewardName = new();
    public string rewardIconURL = "";
}

/// <summary>The winner of the drawn prize with the same index.</summary>
public sealed class TournamentHistoryLotteryRewardModel
{
    public int index;
    public string playerName = "";
    public string playerId = "";
    public int playerRank;
    public int playerScore;
}

/// <summary>How a prize is shown.</summary>
public enum TournamentRewardType
{
    PhysicalReward,
    ChestReward,
    ResourceReward,
}

/// <summary>A prize to show.</summary>
public class TournamentResourceRewardBase
{
    public TournamentRewardType rewardType;
    public int count;
}

/// <summary>Chests as a prize.</summary>
public sealed class TournamentResourceChest : TournamentResourceRewardBase
{
    public ChestType chestType;
}

/// <summary>A prize of the real world.</summary>
public sealed class TournamentResourcePhysical : TournamentResourceRewardBase
{
    public string physicalRewardIconUrl = "";
    public string physicalRewardName = "";
}

/// <summary>A currency as a prize.</summary>
public sealed class TournamentResourceCurrencyReward : TournamentResourceRewardBase
{
    public RewardsType currencyType;
}
