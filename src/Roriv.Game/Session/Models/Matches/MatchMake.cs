namespace Roriv.Game.Session.Models;

/// <summary>The state of a search and, once it is found, the match.</summary>
public sealed record MatchMake
{
    public string status = "";
    public int playersCount;
    public int playerRequired;
    public bool hasTeam;
    public ThemeType theme;
    public bool canCancel;
    public bool isViewer;
    public string addr = "";
    public int port;
    public string gameId = "";
    public GameMode mode;
    public byte myPid;
    public List<Team> teams = [];
    public List<MatchMakePlayer> teammates = [];

    public bool IsFound => AnswerStatus.IsSuccess(status);

    public bool IsCanceled => status == "canceled";
}

/// <summary>A side of a match.</summary>
public sealed class Team
{
    public byte teamid;
    public List<MatchMakePlayer> players = [];
}

/// <summary>A participant of a match.</summary>
public sealed record MatchMakePlayer
{
    public byte pid;
    public MetaDataModel playerMetaData = new();
    public int heroId;
    public int trophy;
    public int skinId;
    public bool isAI;
    public string playerId = "";
    public int heroLevel;
    public Dictionary<string, int> itemLevels = [];
}

/// <summary>What the result page offers next.</summary>
public enum MatchStateInResult
{
    available,
    tournamentNeedAttempt,
    tournamentFinished,
}
