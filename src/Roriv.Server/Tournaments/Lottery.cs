using Roriv.Server.Community;
using Roriv.Server.Storage;

namespace Roriv.Server.Tournaments;

/// <summary>Draws a published round's physical prizes when their winners are first asked for, and keeps the result.</summary>
internal sealed class Lottery(Random random)
{
    public static void Define(Database database) => database.Define("tournament-draws",
        """
        CREATE TABLE tournament_draws (
            round_id TEXT NOT NULL, start_place INTEGER NOT NULL, player_id TEXT NOT NULL, PRIMARY KEY (round_id, start_place))
        """);

    /// <summary>A round that nobody joined is drawn too, while it is shown as its series' latest.</summary>
    public static void ForgetDrawsWithoutEntries(Store store, IEnumerable<Round> except)
    {
        const string unentered = "SELECT round_id FROM tournament_draws EXCEPT SELECT round_id FROM tournament_entries";
        foreach (string id in store.Database.Query<string>(unentered).Except(except.Select(round => round.Id)))
            store.Database.Execute("DELETE FROM tournament_draws WHERE round_id = $1", id);
    }

    /// <summary>Players go before residents. Null for a band that nobody reached.</summary>
    public Placing? WinnerOf(Store store, Round round, Ranking ranking, PhysicalPrize prize)
    {
        const string drawn = "SELECT player_id FROM tournament_draws WHERE round_id = $1 AND start_place = $2";
        if (store.Database.Query<string>(drawn, round.Id, prize.StartPlace) is [var winnerId])
            return ranking.Of(winnerId);

        var band = ranking.Placings.FindAll(placing => prize.Holds(placing.Rank));
        if (band.Count == 0)
            return null;

        var players = band.FindAll(placing => !Resident.IsId(placing.PlayerId));
        var winner = random.Pick(players.Count > 0 ? players : band);
        store.Database.Execute("INSERT INTO tournament_draws VALUES ($1, $2, $3)", round.Id, prize.StartPlace, winner.PlayerId);
        return winner;
    }
}
