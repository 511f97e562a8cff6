using Roriv.Server.Battles;
using Roriv.Server.Community;
using Roriv.Server.Hosting;
using Roriv.Server.Requests;
using Roriv.Server.Storage;

namespace Roriv.Server.Matches;

/// <summary>A player who waits for a match, or a whole party under its own id.</summary>
/// <param name="StartedAt">A timestamp, since the computer's clock may be set back meanwhile.</param>
internal sealed record Search(string PlayerId, GameMode Mode, long StartedAt)
{
    public Occasion? Occasion { get; init; }
    public required Connection Connection { get; set; }
    public long LastAskedAt { get; set; }
    public List<Entrant>? Party { get; init; }

    public int Size => Party?.Count ?? 1;
    public IEnumerable<string> People => Party?.Select(entrant => entrant.PlayerId) ?? [PlayerId];
}

/// <summary>What would otherwise be left to chance in a match.</summary>
/// <param name="Team">The first person's team. In team modes, team 1 sees the map mirrored.</param>
/// <param name="BotHeroes">Given to the bots in turn, beginning with an opponent.</param>
public sealed record Staging(string? Map = null, int Team = 0, int[]? BotHeroes = null);

/// <summary>Gathers the people who search for the same mode, fills their match with bots and starts its battle.</summary>
internal sealed class MatchMaker(
    BattleHost battles, BotEntrants bots, People everyone, Presences presences, ServerSettings settings, TimeProvider time,
    Action<string> log)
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
    public List<Search> Search(Request request, GameMode mode, bool isNew, List<Entrant>? party = null, Occasion? occasion = null)
    {
        var (player, now) = (request.Player, time.GetTimestamp());
        searches.RemoveAll(other => !other.Connection.IsOpen || !IsAsking(other));

        string id = party?[0].PartyId ?? player.Id;
        var search = searches.Find(other => other.PlayerId == id);
        if (search == null || search.Occasion != occasion || (isNew && search.Mode != mode))
        {
            search = new Search(id, mode, now) { Connection = request.Connection, Party = party, Occasion = occasion };

            // Nobody waits both alone and with his party, or he would get two seats.
            searches.RemoveAll(other => other.People.Intersect(search.People).Any());
            searches.Add(search);
            log($"{player.PublicId} searches for {mode}");
        }

        (search.Connection, search.LastAskedAt) = (request.Connection, now);
        var waiting = searches.FindAll(other => other.Mode == search.Mode && other.Occasion == occasion);
        if (waiting.Sum(other => other.Size) < ModeRules.Of(search.Mode).Players
            && time.GetElapsedTime(waiting[0].StartedAt) < settings.SearchTime)
            return waiting;

        Start(request.Store, search.Mode, ThoseWhoFit(request.Store, search, waiting), occasion: occasion);
        return [];
    }

    public void Cancel(string playerId) => searches.RemoveAll(search => search.PlayerId == playerId);

    public bool IsSearching(string playerId) => searches.Exists(search => search.PlayerId == playerId && IsAsking(search));

    public Match Start(Store store, GameMode mode, List<Entrant> people, Staging? staging = null, Occasion? occasion = null)
    {
        var rules = ModeRules.Of(mode);
        var everybody = people.Concat(bots.Like(store, people, rules.Players - people.Count, staging?.BotHeroes));
        var entrants = Sides.Deal(rules, everybody, staging?.Team ?? 0) ?? throw new ArgumentException($"Too many for {mode}.");
        var seats = entrants.ConvertAll(entrant => entrant.Seat);
        var setup = new BattleSetup(mode, seats) { Map = staging?.Map, Context = occasion };
        var match = new Match(battles.Start(setup), entrants);
        presences.Follow(match.Battle, entrants.Select(entrant => entrant.PlayerId));

        foreach (var (playerId, _) in latestMatches.Where(pair => !IsRunning(pair.Value)))
            latestMatches.Remove(playerId);
        foreach (var person in people)
        {
            Cancel(person.PartyId ?? person.PlayerId);
            latestMatches[person.PlayerId] = match;
            log($"{person.Card.PublicId} joins a {mode} battle");
        }

        Started?.Invoke(store, match);
        return match;
    }

    /// <summary>
    /// The asker, and in the order of their coming all for whom there is room. The rest wait for the next match.
    /// </summary>
    private List<Entrant> ThoseWhoFit(Store store, Search asker, List<Search> waiting)
    {
        List<Entrant> Seat(IEnumerable<Search> chosen) => [.. waiting.Intersect(chosen)
            .SelectMany(search => search.Party ?? [Entrant.Of(everyone.Get(store, search.PlayerId))])];

        List<Search> taken = [asker];
        foreach (var other in waiting.Where(other => other != asker))
        {
            if (Sides.Deal(ModeRules.Of(asker.Mode), Seat([.. taken, other])) != null)
                taken.Add(other);
        }

        return Seat(taken);
    }

    private bool IsAsking(Search search) => time.GetElapsedTime(search.LastAskedAt) <= Patience;

    private bool IsRunning(Match match) => battles.Running.Contains(match.Battle);
}
