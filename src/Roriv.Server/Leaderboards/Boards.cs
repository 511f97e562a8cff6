using Roriv.Server.Battles;
using Roriv.Server.Catalogues;
using Roriv.Server.Community;
using Roriv.Server.Matches;
using Roriv.Server.Storage;

namespace Roriv.Server.Leaderboards;

/// <summary>Who stands where, now and when the last period ended. No player is loaded for it.</summary>
internal sealed class Boards
{
    private const string Trophies = "json_extract(record, '$.Trophies')";

    private readonly Residents residents;

    public Boards(Database database, Residents residents)
    {
        this.residents = residents;
        database.Define("leaderboards",
            "CREATE TABLE weekly_scores (player_id TEXT PRIMARY KEY, wins INTEGER, draws INTEGER, losses INTEGER)",
            "CREATE TABLE board_periods (board TEXT PRIMARY KEY, ends_at INTEGER NOT NULL)",
            "CREATE TABLE board_results (board TEXT, id TEXT, rank INTEGER, score INTEGER, name TEXT, PRIMARY KEY (board, id))",
            $"CREATE INDEX players_by_trophies ON players ({Trophies} DESC, id)");
    }

    /// <summary>The clans list themselves here.</summary>
    public Func<Store, List<BoardClan>> Clans { get; set; } = _ => [];

    public static Cycle PeriodOf(Board board, DateTimeOffset now) => board == Board.Weekly ? Cycle.Week(now) : Cycle.Season(now);

    public static void CountBattle(Store store, BattleOutcome outcome)
    {
        foreach (var seat in outcome.Seats.Where(seat => seat.Seat.Key != null))
        {
            int place = outcome.PlaceOf(seat);
            bool won = Settlement.IsVictory(outcome, place);
            bool drew = place == 0;
            store.Database.Execute(
                """
                INSERT INTO weekly_scores VALUES ($1, $2, $3, $4)
                ON CONFLICT (player_id) DO UPDATE SET wins = wins + $2, draws = draws + $3, losses = losses + $4
                """,
                seat.Seat.Key!.PlayerId, won, drew, !won && !drew);
        }
    }

    /// <summary>The whole board as it is stored, the best first.</summary>
    /// <param name="clans">All clans, from a caller who has them already.</param>
    public List<Standing> Current(Store store, Board board, DateTimeOffset now, List<BoardClan>? clans = null) =>
        Standing.Ranked(board switch
        {
            Board.Trophy => [.. PlayersByTrophies(store), .. ResidentsOn(board, now)],
            Board.Weekly => [.. PlayersOfTheWeek(store), .. ResidentsOn(board, now)],
            _ => ByTrophies(clans ?? Clans(store), Current(store, Board.Trophy, now)),
        });

    /// <summary>The board as it was last closed. Before the server's first closing, the residents had it to themselves.</summary>
    public List<Standing> Last(Store store, Board board, DateTimeOffset now, List<BoardClan>? clans = null)
    {
        var results = store.Database.Rows(
            "SELECT id, score, rank, name FROM board_results WHERE board = $1 ORDER BY rank",
            row => new Standing(row.GetString(0), row.GetInt32(1)) { Rank = row.GetInt32(2), Name = row.GetString(3) },
            $"{board}");
        if (results.Count > 0)
            return results;

        var alone = ResidentsOn(board, Cycle.Week(now).EndsAt - Cycle.WeekLength - TimeSpan.FromTicks(1));
        return Standing.Ranked(board == Board.Clan ? ByTrophies(clans ?? Clans(store), alone) : alone);
    }

    private static Standing OfWeek(string id, WeekRecord week) => new(id, week.Score) { Week = week };

    private static List<Standing> PlayersByTrophies(Store store) => store.Database.Rows(
        $"SELECT id, {Trophies} FROM players ORDER BY {Trophies} DESC, id",
        row => new Standing(row.GetString(0), row.IsDBNull(1) ? 0 : row.GetInt32(1)));

    private static List<Standing> PlayersOfTheWeek(Store store) => store.Database.Rows(
        "SELECT player_id, wins, draws, losses FROM weekly_scores ORDER BY wins DESC, losses, rowid",
        row => OfWeek(row.GetString(0), new(row.GetInt32(1), row.GetInt32(2), row.GetInt32(3))));

    private static IEnumerable<Standing> ByTrophies(List<BoardClan> clans, IEnumerable<Standing> players)
    {
        var trophies = players.ToDictionary(entry => entry.Id, entry => entry.Score);
        return clans.Select(clan => new Standing(clan.Id, clan.MemberIds.Sum(trophies.GetValueOrDefault)) { Name = clan.Name });
    }

    private IEnumerable<Standing> ResidentsOn(Board board, DateTimeOffset time) => board == Board.Weekly
        ? residents.All.Select(resident => OfWeek(resident.Id, resident.WeekAt(time))).Where(entry => entry.Week != default)
        : residents.All.Select(resident => new Standing(resident.Id, resident.Account.Trophies));
}
