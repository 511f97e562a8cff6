using Roriv.Server.Requests;

namespace Roriv.Server.Tournaments;

/// <summary>Which finished rounds a player is shown, and the removal of those that nobody is shown any more.</summary>
internal sealed class History(Cups cups)
{
    private const int OwnRoundsKept = 10;

    public static bool IsUnclaimed(Round round, Entry? entry, DateTimeOffset now) =>
        round.PhaseAt(now) == Phase.Published && entry is { ScoredAt: not null, BundleId: null };

    public IEnumerable<Round> Unclaimed(Request request) =>
        OwnRounds(request).Where(own => IsUnclaimed(own.Round, own.Entry, request.Now)).Select(own => own.Round);

    /// <summary>The rounds whose prizes wait for him, his last ten, and each series' latest.</summary>
    public List<Round> Of(Request request) =>
        [.. Unclaimed(request).Union(OwnRounds(request).Take(OwnRoundsKept).Select(own => own.Round)).Union(Latest(request.Now))];

    /// <summary>A round goes as a whole, with the last player who saw it: each entry counts for the others' places.</summary>
    public void Prune(Request request, List<Round> shown)
    {
        var store = request.Store;
        foreach (var (round, entry) in OwnRounds(request).Where(own => !shown.Contains(own.Round)))
        {
            store.Save(entry with { IsForgotten = true });
            if (store.EntriesIn(round).TrueForAll(other => other.IsForgotten))
                store.DeleteEntriesIn(round);
        }

        Lottery.ForgetDrawsWithoutEntries(store, except: Latest(request.Now));
    }

    private IEnumerable<Round> Latest(DateTimeOffset now) =>
        cups.All.Select(series => series.RoundAt(now - Round.ListedAfterEnd).Moved(-1));

    /// <summary>The newest first.</summary>
    private IEnumerable<(Round Round, Entry Entry)> OwnRounds(Request request) =>
        from entry in request.Store.EntriesOf(request.Player.Id)
        let round = cups.Find(entry.RoundId, request.Now)
        where !entry.IsForgotten && round?.PhaseAt(request.Now) > Phase.Ended
        orderby round!.EndsAt descending, round.Id
        select (round, entry);
}
