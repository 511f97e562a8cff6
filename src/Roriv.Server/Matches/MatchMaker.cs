using Roriv.Server.Battles;
using Roriv.Server.Community;
using Roriv.Server.Hosting;
using Roriv.Server.Requests;
using Roriv.Server.Storage;

namespace Roriv.Server.Matches;

/// <summary>A player who waits for a match.</summary>
internal sealed record Search(string PlayerId, GameMode Mode, DateTimeOffset Since)
{
    public required Connection Connection { get; set; }
    public DateTimeOffset LastAskedAt { get; set; }
}

/// <summary>What would otherwise be left to chance in a match.</summary>
/// <param name="Team">The first person's team. In team modes, team 1 sees the map mirrored.</param>
/// <param name="BotHeroes">Given to the bots in turn, beginning with an opponent.</param>
public sealed record Staging(string? Map = null, int Team = 0, int[]? BotHeroes = null);

/// <summary>Gathers the people who search for the same mode, fills their match with bots and starts its battle.</summary>
internal sealed class MatchMaker(
    BattleHost battles, BotEntrants bots, People everyone, Presences presences, ServerSettings settings, Action<string> log)
{
    /// <summary>A searching client asks every second. One that is silent for this long has gone.</summary>
    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(5);

    private readonly List<Search> searches = [];
    private readonly Dictionary<string, Match> latestMatches = [];

    public event Action<Store, Match>? Started;

    /// <summary>The player's latest match, while its battle runs and he may still take his seat.</summary>
    public Match? MatchOf(string playerId) =>
        latestMatches.TryGetValue(playerId, out var match) && IsRunning(match) && battles.RunningBattleOf(playerId) != null
            ? match
            : null;

    /// <summary>Starts or continues a search. It keeps the mode it began with, also when the rotation moves on.</summary>
    /// <returns>All who wait for that mode; nobody when the match has been made.</returns>
    public List<Search> Search(Request request, GameMode mode, bool isNew)
    {
        var (player, now) = (request.Player, request.Now);
        searches.RemoveAll(other => !other.Connection.IsOpen || now - other.LastAskedAt > Patience);

        var search = searches.Find(other => other.PlayerId == player.Id);
        if (search == null || (isNew && search.Mode != mode))
        {
            Cancel(player.Id);
            searches.Add(search = new Search(player.Id, mode, now) { Connection = request.Connection });
            log($"{player.PublicId} searches for {mode}");
        }

        (search.Connection, search.LastAskedAt) = (request.Connection, now);
        var waiting = searches.FindAll(other => other.Mode == search.Mode);
        if (waiting.Count < ModeRules.Of(search.Mode).Players && now - waiting[0].Since < settings.SearchTime)
            return waiting;

        Start(request.Store, search.Mode, waiting.ConvertAll(other => Entrant.Of(everyone.Get(request.Store, other.PlayerId))));
        return [];
    }

    public void Cancel(string playerId) => searches.RemoveAll(search => search.PlayerId == playerId);

    public Match Start(Store store, GameMode mode, List<Entrant> people, Staging? staging = null)
    {
        // Dealing round the teams spreads the people, and with them the bots, evenly.
        var rules = ModeRules.Of(mode);
        var entrants = people.Concat(bots.Like(store, people, rules.Players - people.Count, staging?.BotHeroes))
            .Select((entrant, i) => entrant.InTeam((i + (staging?.Team ?? 0)) % rules.Teams))
            .OrderBy(entrant => entrant.Seat.Team)
            .ToList();
        var setup = new BattleSetup(mode, entrants.ConvertAll(entrant => entrant.Seat)) { Map = staging?.Map };
        var match = new Match(battles.Start(setup), entrants);
        presences.Follow(match.Battle, entrants.Select(entrant => entrant.PlayerId));

        foreach (var (playerId, _) in latestMatches.Where(pair => !IsRunning(pair.Value)))
            latestMatches.Remove(playerId);
        foreach (var person in people)
        {
            Cancel(person.PlayerId);
            latestMatches[person.PlayerId] = match;
            log($"{person.Card.PublicId} joins a {mode} battle");
        }

        Started?.Invoke(store, match);
        return match;
    }

    private bool IsRunning(Match match) => battles.Running.Contains(match.Battle);
}
