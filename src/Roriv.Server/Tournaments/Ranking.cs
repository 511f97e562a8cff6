using Roriv.Server.Community;
using Roriv.Server.Rewards;
using Roriv.Server.Storage;

namespace Roriv.Server.Tournaments;

/// <summary>Somebody's place in a round. Who hasn't fought has rank 0.</summary>
internal readonly record struct Placing(string PlayerId, int Score, int Rank = 0);

/// <summary>A round's players and rivals at one moment, the best first. It no longer changes once it is published.</summary>
internal sealed class Ranking
{
    /// <summary>The share of their final scores with which the rivals begin, so that no round opens empty.</summary>
    private const double HeadStart = 0.15;

    private readonly Round round;

    public Ranking(Round round, Store store, Residents residents, DateTimeOffset now)
    {
        this.round = round;
        var players = store.EntriesIn(round).Where(entry => entry.ScoredAt != null).OrderBy(entry => entry.ScoredAt)
            .Select(entry => new Placing(entry.PlayerId, entry.Score));

        // The order is stable, so players win ties.
        Placings = [.. players.Concat(Rivals(residents, now)).OrderByDescending(placing => placing.Score)
            .Select((placing, i) => placing with { Rank = i + 1 })];
    }

    public List<Placing> Placings { get; }

    public int TotalScores => Placings.Sum(placing => placing.Score);

    public Placing Of(string playerId) => Placings.FirstOrDefault(placing => placing.PlayerId == playerId, new(playerId, 0));

    public Reward[] RewardsOf(string playerId) =>
        round.Series.Rewards.FirstOrDefault(band => band.Holds(Of(playerId).Rank))?.Rewards ?? [];

    private IEnumerable<Placing> Rivals(Residents residents, DateTimeOffset now)
    {
        if (now < round.StartsAt)
            yield break;

        var (series, dice) = (round.Series, round.Dice());
        double progress = Math.Min(1, (now - round.StartsAt) / series.Length);

        // Team battles are worth a win or nothing.
        int step = ModeRules.Of(series.Mode).IsFreeForAll ? 1 : TournamentPointData.GetTournamentPoint(series.Mode, 1, false);
        foreach (var (i, resident) in dice.Shuffled(residents.All).Take(series.Rivals).Index())
        {
            double final = step + ((series.BestRival - step) * Math.Pow(1 - ((double)i / series.Rivals), 3));

            // Some start fast and some finish fast, so that they overtake each other.
            double share = 1 - ((1 - HeadStart) * (1 - Math.Pow(progress, 0.7 + (0.8 * dice.NextDouble()))));
            if ((int)(final * share / step) * step is > 0 and var score)
                yield return new Placing(resident.Id, score);
        }
    }
}
