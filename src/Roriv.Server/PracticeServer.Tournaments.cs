using Roriv.Server.Battles;
using Roriv.Server.Tournaments;

namespace Roriv.Server;

/// <summary>How a player stands in a round that he has joined.</summary>
public sealed record RoundStanding(int Hearts, int Score);

public sealed partial class PracticeServer
{
    /// <summary>The id of a series' running round.</summary>
    public string RoundOf(string series) => features.Cups.All.Single(cup => cup.Id == series).RoundAt(Now).Id;

    /// <summary>Null unless he has joined.</summary>
    public RoundStanding? ReadRound(string roundId, string playerId) => Transact(store =>
        features.Cups.Find(roundId, Now) is { } round && store.EntryIn(round, playerId) is { } entry
            ? new RoundStanding(entry.HeartsAt(Now), entry.Score)
            : null);

    /// <summary>
    /// Enters him for nothing unless he has joined, and settles one battle that was never fought for each place.
    /// </summary>
    public void PlayRound(string roundId, string playerId, params int[] places) =>
        SettleInRound(roundId, playerId, places, deserted: false);

    /// <summary>The same for battles that he walked away from, which change nothing but his entry and his record.</summary>
    public void DesertRound(string roundId, string playerId, int battles) =>
        SettleInRound(roundId, playerId, Enumerable.Repeat(1, battles), deserted: true);

    private void SettleInRound(string roundId, string playerId, IEnumerable<int> places, bool deserted)
    {
        var round = features.Cups.Find(roundId, Now) ?? throw new ArgumentException($"There is no round {roundId}.");
        Transact(store =>
        {
            store.Save(store.EntryIn(round, playerId) ?? new Entry(roundId, playerId));
            return true;
        });

        var seat = new Seat("", Team: 0, Read(playerId).SelectedHero) { Key = new SeatKey(playerId, "") };
        var setup = new BattleSetup(round.Series.Mode, [seat]) { Context = features.TournamentBattles.For(round) };
        foreach (int place in places)
            Settle(new BattleOutcome(setup, [new SeatOutcome(1, seat, place, 0, 0, 0, 0, 0, 0, deserted)], 0, TimeSpan.Zero));
    }
}
