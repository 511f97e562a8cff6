using Roriv.Server.Catalogues;

namespace Roriv.Server.Tournaments;

/// <summary>An ended round stays among the tournaments while its last battles come in, and then goes to the history.</summary>
internal enum Phase { Coming, Running, Ended, Unpublished, Published }

/// <summary>One tournament. All about it but its players follows from its series and the clock.</summary>
internal sealed record Round(Series Series, Cycle Cycle)
{
    public static readonly TimeSpan ListedAfterEnd = TimeSpan.FromMinutes(4);

    public string Id => $"{Series.Id}-{Cycle.Number}";
    public DateTimeOffset StartsAt => EndsAt - Series.Length;
    public DateTimeOffset EndsAt => Cycle.EndsAt;

    /// <summary>Null for any text that isn't the id of a past round, a running one or an announced one.</summary>
    public static Round? Find(IEnumerable<Series> all, string id, DateTimeOffset now)
    {
        if (id.Split('-') is not [var name, var digits] || !int.TryParse(digits, out int number)
            || all.FirstOrDefault(series => series.Id == name) is not { } series)
            return null;

        var current = series.RoundAt(now);
        if (number > current.Cycle.Number + (series.AnnouncesNext ? 1 : 0))
            return null;
        var round = current.Moved(number - current.Cycle.Number);
        return round.Id == id ? round : null;
    }

    public Round Moved(int rounds) => Series.RoundAt(StartsAt.AddTicks(Series.Length.Ticks * rounds));

    public Phase PhaseAt(DateTimeOffset now) =>
        now < StartsAt ? Phase.Coming
        : now < EndsAt ? Phase.Running
        : now < EndsAt + ListedAfterEnd ? Phase.Ended
        : now < EndsAt + TournamentRules.WaitForResults ? Phase.Unpublished
        : Phase.Published;

    /// <summary>Throws the same for the same round, in every process.</summary>
    public Random Dice() => new(Id.Aggregate(0, (hash, letter) => unchecked((hash * 7919) + letter)));
}
