using System.Text.Json;
using Roriv.Server.Accounts;
using Roriv.Server.Battles;
using Roriv.Server.Live;
using Roriv.Server.Logs;
using Roriv.Server.Matches;
using Roriv.Server.Requests;
using Roriv.Server.Storage;

namespace Roriv.Server.Tournaments;

/// <summary>Lets those who have a heart search in their round, and turns their places into points and lost hearts.</summary>
internal sealed class TournamentBattles(Cups cups, TimedWork work)
{
    /// <summary>By player and series. Its address depends on how he reaches the server, which only a request tells.</summary>
    private readonly Dictionary<(string, string), string> pointIcons = [];

    /// <summary>The seats of running battles whose heart has been taken already.</summary>
    private readonly HashSet<SeatKey?> forfeited = [];

    public Occasion? Admit(Request request)
    {
        if (cups.Playing(request) is not var (round, entry) || entry.HeartsAt(request.Now) == 0)
            return null;

        pointIcons[(entry.PlayerId, round.Series.Id)] = cups.PointIcon(request.Connection, round);
        return For(round);
    }

    public Occasion For(Round round) => new RoundBattle(this, round);

    /// <summary>Whoever is sent off loses his heart at once, or he could search again on it while the battle goes on.</summary>
    public void Follow(Battle battle)
    {
        if (battle.Setup.Context is not RoundBattle { Round: var round })
            return;

        battle.Kicked += seat => work.Now((store, now) =>
        {
            if (store.EntryIn(round, seat.PlayerId) is { } entry && forfeited.Add(seat))
                store.Save(entry.LessOneHeart(now));
        });
    }

    /// <summary>A battle begun in time counts, for no battle is as long as the wait for the results.</summary>
    private TournamentProgress? Count(Store store, Round round, string playerId, SettledSeat seat, DateTimeOffset now)
    {
        if (store.EntryIn(round, playerId) is not { } entry || round.PhaseAt(now) == Phase.Published)
            return null;

        int points = TournamentPointData.GetTournamentPoint(round.Series.Mode, seat.Place, seat.Outcome.Deserted);
        if (!forfeited.Remove(seat.Outcome.Seat.Key) && seat.Place != 1)
            entry = entry.LessOneHeart(now);
        store.Save(entry = entry.AfterBattle(points, now));
        return new TournamentProgress(
            (byte)points, (byte)entry.HeartsAt(now), pointIcons.GetValueOrDefault((playerId, round.Series.Id), ""), round.Id,
            Answer.Seconds(round.EndsAt - now), JsonSerializer.Serialize(round.Series.Name, Json.Wire));
    }

    private sealed record RoundBattle(TournamentBattles Battles, Round Round) : Occasion(Round.Series.Mode)
    {
        public override string TournamentId => Round.Id;

        public override bool GivesTrophiesAndChest => false;

        public override PlayerRewards Award(
            Store store, Player player, SettledSeat seat, PlayerRewards earned, DateTimeOffset now) =>
            earned with { Tournament = Battles.Count(store, Round, player.Id, seat, now) };
    }
}
