namespace Roriv.Game.Session.Models;

/// <summary>A past match.</summary>
public sealed class BattleLogModel
{
    public GameMode Mode;
    public DateTime StartDate;
    public DateTime EndDate;
    public List<TeamModel> Teams = [];
}

/// <summary>A side of a past match.</summary>
public sealed class TeamModel
{
    public int teamId;
    public List<PlayerInBattleModel> players = [];
}

/// <summary>How one player did in a past match.</summary>
public sealed class PlayerInBattleModel
{
    public string PlayerId = "";
    public MetaDataModel PlayerMetaData = new();
    public int GamePoint;
    public bool MVP;
    public int HeroId;
    public int Place;
    public int Trophy;
    public bool Disconnected;
    public string TournamentId = "";
}

/// <summary>The outcome in the title of a battle log.</summary>
public enum TeammatePlace
{
    Draw,
    Victory,
    Defeat,
}

/// <summary>The same for a Hunt.</summary>
public enum RankPlace { Rank0, Rank1, Rank2, Rank3, Rank4, Rank5, Rank6, Rank7, Rank8, Rank9, Rank10 }

/// <summary>A past reward and what it cost.</summary>
public sealed class RewardsLogModel
{
    public BaseRewardModel Reward = new();
    public Place Place;
    public PurchasePrice Price = new();
    public DateTime Time;
}

/// <summary>How a reward log shows the price.</summary>
public enum PriceType
{
    Gold,
    Gem,
    RewardToken,
    Free = 10,
    Gift,
    ShopBundle,
    GiftCode = 14,
    GiftBundle,
}
