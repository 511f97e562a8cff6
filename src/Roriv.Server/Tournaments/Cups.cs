using Roriv.Server.Catalogues;
using Roriv.Server.Community;
using Roriv.Server.Hosting;
using Roriv.Server.Requests;

namespace Roriv.Server.Tournaments;

/// <summary>The series that are held, and the ways from a request to their rounds.</summary>
internal sealed class Cups(Series[] series, ServerSettings settings, Residents residents, Addresses addresses)
{
    public Series[] All => settings.Happenings.HasFlag(Happenings.Tournaments) ? series : [];

    public Round? Find(string id, DateTimeOffset now) => Round.Find(All, id, now);

    /// <summary>The round under the request's "TournamentId".</summary>
    public Round? Named(Request request) => Find(request.Payload.Text("TournamentId"), request.Now);

    /// <summary>That round and the asker's entry, while it runs and if he has joined.</summary>
    public (Round Round, Entry Entry)? Playing(Request request) =>
        Named(request) is { } round && round.PhaseAt(request.Now) == Phase.Running
        && request.Store.EntryIn(round, request.Player.Id) is { } entry
            ? (round, entry)
            : null;

    /// <summary>The announced and the running rounds, and those that have only just ended.</summary>
    public IEnumerable<Round> Listed(DateTimeOffset now) =>
        from cup in All
        from offset in cup.AnnouncesNext ? [-1, 0, 1] : new[] { -1, 0 }
        let round = cup.RoundAt(now).Moved(offset)
        where round.PhaseAt(now) <= Phase.Ended
        select round;

    public Ranking RankingOf(Round round, Request request) => new(round, request.Store, residents, request.Now);

    public string Picture(Connection client, string name) => addresses.Picture(client, $"tournaments/{name}.svg");

    public string PointIcon(Connection client, Round round) => Picture(client, $"{round.Series.Id}-point");
}
