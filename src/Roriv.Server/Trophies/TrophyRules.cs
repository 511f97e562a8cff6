using Roriv.Server.Rewards;

namespace Roriv.Server.Trophies;

/// <summary>How trophies are won and lost, and where they lead.</summary>
/// <param name="ByResult">The change after a draw, a win and a loss of a team.</param>
/// <param name="ByRank">The change for each rank when everyone fights alone.</param>
/// <param name="HeroCap">At the end of a season a hero loses the trophies above this, and is paid reward tokens for them.</param>
internal sealed record TrophyRules(
    int[] ByResult, int[] ByRank, int MvpBonus, int HeroCap, int TrophiesPerRewardToken, Arena[] Arenas, RoadStop[] Road)
{
    public int ArenaOf(int trophies) => Math.Max(0, Array.FindLastIndex(Arenas, arena => arena.Start <= trophies));

    /// <summary>
    /// Each arena ends just below the next, so the ranges can neither overlap nor leave a gap. The last has no end, but a bar
    /// needs one: the road's.
    /// </summary>
    public IEnumerable<object> Ranges() => Arenas.Zip(
        Arenas.Skip(1).Select(next => next.Start - 1).Append(Road[^1].Milestone), (arena, end) => new { arena.Start, End = end });
}

/// <summary>A stretch of the road. Losses count in part, or more than fully, by its <paramref name="LossFactor"/>.</summary>
internal sealed record Arena(int Start, double LossFactor);

/// <summary>The reward for reaching a number of trophies, by which claims are stored: a stop may be added, but never moved.</summary>
internal sealed record RoadStop(int Milestone, Reward Reward);
