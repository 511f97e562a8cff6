namespace Roriv.Game.Session.Models;

/// <summary>What a tournament's page is opened with.</summary>
public sealed class TournamentDetailPageData
{
    public string panelName = "";
    public TournamentSlot tournamentSlot = new();
}

/// <summary>What the detail panel is shown with; it can open by collecting the points of the last match.</summary>
public sealed class TournamentDetailPanelShowData
{
    public TournamentSlot slot = new();
    public bool loadTournamentFromTab;
    public bool collectState;
}

/// <summary>Asks whether a prize is to be claimed with this phone number.</summary>
public sealed class TournamentConfirmNumberPanel
{
    public TournamentHistorySlot tournament = new();
    public string phoneNumber = "";
}

/// <summary>Offers new attempts.</summary>
public sealed class TournamentBuyHeartData
{
    public CallBacks callBacks = new();
    public TournamentSlot tournament = new();
}

/// <summary>The points that each tournament's page last showed.</summary>
public sealed class TournamentPointSaveData
{
    public List<TournamentSavePoint> tournamentsSavePoint = [];
}

public sealed class TournamentSavePoint
{
    public string tournamentId = "";
    public int point;
}

/// <summary>The attempts that the lobby's tournament button last saw.</summary>
public sealed class SavedTournamentSummaryModel
{
    public string tournamentId = "";
    public int attemp;
}
