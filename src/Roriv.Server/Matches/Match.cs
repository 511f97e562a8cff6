using Roriv.Server.Battles;
using Roriv.Server.Requests;

namespace Roriv.Server.Matches;

/// <summary>A battle that match-making has started, with what its players need to be told of it.</summary>
/// <param name="entrants">In the order of their participant ids.</param>
internal sealed class Match(Battle battle, List<Entrant> entrants)
{
    private readonly HashSet<string> invited = [];
    private readonly Dictionary<string, SeatKey> viewers = [];

    public Battle Battle => battle;

    public GameMode Mode => battle.Setup.Mode;
    public IEnumerable<string> PlayerIds => entrants.Select(entrant => entrant.PlayerId);

    /// <summary>Neither a try nor a scripted tutorial: its players belong to it until it ends.</summary>
    public bool IsCompetitive => !ModeRules.Of(Mode).IsPractice;

    public Seat SeatOf(string playerId) => entrants[IndexOf(playerId)].Seat;

    /// <summary>The way to a player's own seat: "ok" the first time, "already" after that.</summary>
    public object Invite(string playerId, object server) =>
        Describe(Answer.Status(already: !invited.Add(playerId)), playerId, SeatOf(playerId).Key!, server);

    /// <summary>The way in for someone who looks over a player's shoulder.</summary>
    public object InviteViewer(string viewerId, string playerId, object server)
    {
        bool already = viewers.TryGetValue(viewerId, out var key);
        if (key == null)
        {
            viewers[viewerId] = key = Entrant.NewKey(viewerId);
            battle.AddViewer(key);
        }

        return Describe(Answer.Status(already), playerId, key, server);
    }

    public string? PartyOf(string playerId) => entrants[IndexOf(playerId)].PartyId;

    private bool IsTeammate(Entrant other, string playerId) =>
        other.PartyId != null && other.PartyId == PartyOf(playerId) && other.PlayerId != playerId;

    private int IndexOf(string playerId) => entrants.FindIndex(entrant => entrant.PlayerId == playerId);

    private object Describe(string status, string playerId, SeatKey key, object server) => new
    {
        Status = status,
        PlayersCount = entrants.Count,
        PlayerRequired = entrants.Count,
        HasTeam = PartyOf(playerId) != null,
        Teammates = entrants.Where(other => IsTeammate(other, playerId)).Select(other => other.AsTeammate),
        CanCancel = false,
        Mode,
        Server = server,
        Game = new { key.GameId, Mode },
        MyPid = IndexOf(playerId) + 1,
        battle.Theme,
        Teams = entrants.Index().GroupBy(entry => entry.Item.Seat.Team).ToDictionary(
            team => team.Key, team => team.Select(entry => Describe(entry.Item, pid: entry.Index + 1))),
    };

    private static object Describe(Entrant entrant, int pid) => new
    {
        Pid = pid,
        entrant.PlayerId,
        MetaData = entrant.Card,
        entrant.Seat.HeroId,
        entrant.Seat.SkinId,
        entrant.Seat.HeroLevel,
        entrant.Seat.ItemLevels,
        Trophy = entrant.Seat.Trophies,
        IsAI = entrant.Seat.IsBot,
    };
}
