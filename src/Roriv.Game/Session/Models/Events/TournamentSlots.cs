/*
 * Holds tournaments as plain mutable data, with one list for the running or coming ones, one for
 * the finished, and a base class for the fields that both kinds share. Lists, names and ranks
 * start as empty objects, so a fresh instance can be walked without null checks. Nothing here
 * validates or computes, so whoever fills the fields must keep them consistent.
 */
namespace Roriv.Game.Session.Models;

/// <summary>The running and the finished tournaments.</summary>
public sealed class TournamentsSlot
{
    public bool receiveData;
    public List<TournamentSlot> tournamentSlots = [];
    public List<TournamentHistorySlot> tournamentHistorySlots = [];
}

/// <summary>A tournament.</summary>
public class BaseTournamentSlot
{
    public string tournamentId = "";
    public TournamentTopRank myRank = new();
    public List<TournamentTopRank> top3 = [];
    public bool joined;
    public LocalizeName name = new();
    public string slotBackgroundURL = "";
    public string rewardsImageURL = "";
    public string pointIconURL = "";
    public DateTime endDate;
    /// <summary>
    /// A slot that is given no mode counts as Hunt.
    /// </summary>
    public GameMode mode = GameMode.Hunt;
    public string liveUrl = "";
    public int totalScores;
    public List<TournamentLotteryRewardModel> tournamentLotteryRewards = [];
    public List<TournamentRewardModel> tournamentRewards = [];
}

/// <summary>A tournament that is running or coming.</summary>
public sealed class TournamentSlot : BaseTournamentSlot
{
    public int attempt;
    public DateTime startDate;
    public PurchasePrice entranceFee = new();
    /// <summary>
    /// Null until a price is set, unlike entranceFee, which starts as a price of "0" in gold, so
    /// test it before reading its currency or value.
    /// </summary>
    public PurchasePrice? chargingFee;
    public DateTime nextRechargeTime;
    public bool signupRequired;
    public string signupURL = "";
}

/// <summary>A finished tournament.</summary>
public sealed class TournamentHistorySlot : BaseTournamentSlot
{
    public bool hasUnclaimedRewards;
    public bool published;
    /// <summary>
    /// Match these to the inherited tournamentLotteryRewards by their index field, not by their
    /// position in the list.
    /// </summary>
    public List<TournamentHistoryLotteryRewardModel> tournamentHistoryLotteryRewards = [];
    public TournamentHistoryRewardModel tournamentMyRewards = new();
}

/// <summary>A player's place in a tournament.</summary>
public sealed class TournamentTopRank
{
    public MetaDataModel playerMetaData = new();
    public int score;
    public int rank;
    public bool isMe;
    public string playerId = "";
}

/// <summary>How a tournament is entered.</summary>
public enum TournamentSlotType
{
    FreePrice,
    ResourcePrice,
    SkuPrice,
    ComingSoon,
    Lottery,
    PlayChance,
    PlayRecovery,
    SignUpPrice,
}
