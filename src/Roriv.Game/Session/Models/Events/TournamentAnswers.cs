namespace Roriv.Game.Session.Models;

/// <summary>What the lobby's tournament button knows.</summary>
public sealed class TournamentSummary
{
    public bool receiveData;
    public List<TournamentSummaryModel> tournamentSummary = [];
}

/// <summary>A tournament in brief.</summary>
public sealed class TournamentSummaryModel
{
    public string tournamentId = "";
    public int attempt;
    public bool hasReward;
    public bool joined;
    public bool isComingSoon;
    public bool hasLottery;
    public DateTime StartDate;
}

/// <summary>A tournament's story, bundles and best hundred.</summary>
public sealed class TournamentDetail
{
    public string tournamentId = "";
    public LocalizeName story = new();
    public int totalScores;
    public List<string> bundleIds = [];
    public List<TournamentTopRank> topRanks = [];
}

/// <summary>A tournament's detail with the player's own standing.</summary>
public sealed class TournamentDetailModel
{
    public TournamentDetail tournamentDetail = new();
    public int attempt;
    public TournamentTopRank myRank = new();
    public PurchasePrice? chargingFee;
    public DateTime nextRechargeTime;
}

/// <summary>The answer to joining, with the new totals.</summary>
public class JoinTournamentModel
{
    public string status = "";
    public int gem;
    public int gold;
    public int rewardToken;
    public int? cash;
    public string tournamentId = "";
}

/// <summary>The answer to buying attempts, with the price of the next ones.</summary>
public sealed class RechargeTournamentAttemptsModel : JoinTournamentModel
{
    public int attempt;
    public PurchasePrice? chargingFee;
}

/// <summary>The tournament that a battle log names.</summary>
public sealed class TournamentInfoModel
{
    public LocalizeName name = new();
    public string pointIconURL = "";
    public string tournamentId = "";
}
