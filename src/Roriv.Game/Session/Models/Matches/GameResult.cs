using System.Text.Json;

namespace Roriv.Game.Session.Models;

/// <summary>How a battle ended, as the result pages need it.</summary>
public struct GameResult()
{
    /// <summary>The best player.</summary>
    public byte mvpPid;

    /// <summary>In the server's order.</summary>
    public List<(byte teamid, GameResultPlayers[] players)> Teams = [];

    public List<ResultPlayers> resultPlayers = [];
    public GameMode mode;

    /// <param name="myPid">Only this participant's quests are kept.</param>
    public static GameResult From(ResultFrame frame, byte myPid) => new()
    {
        mvpPid = frame.mvpPid,
        Teams = frame.teams.ConvertAll(team =>
            (team.teamid, team.players.Select(one => GameResultPlayers.From(one, team.teamid, one.pid == myPid)).ToArray())),
        resultPlayers = frame.resultPlayers,
        mode = frame.mode,
    };
}

/// <summary>A participant's place and what it earned him.</summary>
public struct GameResultPlayers()
{
    public byte teamid;
    public byte PId;
    public List<QuestDataModel> quests = [];

    /// <summary>In team modes 0 is a draw, 1 a win and 2 a loss; in Hunt it is the rank.</summary>
    public byte place;

    public uint arenaNew;
    public uint arenaPrevious;
    public uint trophyPrevious;

    /// <summary>Includes <see cref="mvpTrophy"/>.</summary>
    public uint trophyNew;

    public uint passTokenGame;
    public uint mvpTrophy;
    public uint highestArenaPrevious;
    public ChestType chestType = ChestType.None;
    public bool hasCalendarEventBox;
    public TournamentResultData tournamentResultData = new();

    internal static GameResultPlayers From(PlayerResult result, byte teamid, bool withQuests) => new()
    {
        teamid = teamid,
        PId = result.pid,
        quests = withQuests ? [.. result.rewards.Quests.Select(QuestOf)] : [],
        place = result.place,
        arenaNew = result.rewards.ArenaNew,
        arenaPrevious = result.rewards.ArenaPrevious,
        trophyPrevious = result.rewards.TrophyPrevious,
        trophyNew = result.rewards.TrophyNew,
        passTokenGame = result.rewards.PassTokens,
        mvpTrophy = result.rewards.MvpTrophy,
        highestArenaPrevious = result.rewards.HighestArenaPrevious,
        chestType = (ChestType)result.rewards.Chest,
        hasCalendarEventBox = result.rewards.HasCalendarEventBox,
        tournamentResultData = result.rewards.Tournament is { } progress
            ? TournamentResultData.From(progress)
            : new TournamentResultData { remainingTime = Clock.Now },
    };

    private static QuestDataModel QuestOf(QuestProgress quest) => new()
    {
        Goal = quest.Goal,
        GoalType = (QuestGoalType)quest.GoalType,
        HeroId = quest.HeroId,
        Mode = quest.Mode,
        Value = quest.Value,
        PassToken = quest.PassToken,
        PreviousValue = quest.PreviousValue,
    };
}

/// <summary>What a battle earned in a tournament, if it belonged to one.</summary>
public sealed class TournamentResultData
{
    public bool tournamentState;
    public string tournamentId = "";
    public int tournamentPoint;
    public int attempt;
    public string tournamentPointIconUrl = "";

    /// <summary>When the tournament ends.</summary>
    public DateTime remainingTime;

    public LocalizeName tournamentName = new();

    internal static TournamentResultData From(TournamentProgress progress) => new()
    {
        tournamentState = true,
        tournamentId = progress.Id,
        tournamentPoint = progress.Points,
        attempt = progress.Attempt,
        tournamentPointIconUrl = progress.PointIconUrl,
        remainingTime = Clock.Now.AddSeconds(progress.SecondsLeft),
        tournamentName = NameOf(progress.NameJson),
    };

    /// <summary>A name that cannot be read must not cost the player his result.</summary>
    private static LocalizeName NameOf(string json)
    {
        try
        {
            return new Json(JsonElement.Parse(json), Clock.Now).Localized();
        }
        catch (JsonException)
        {
            return new LocalizeName();
        }
    }
}
