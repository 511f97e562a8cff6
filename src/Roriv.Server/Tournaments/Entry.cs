using System.Text.Json;
using Roriv.Server.Storage;
using static Roriv.Rules.Modes.TournamentRules;

namespace Roriv.Server.Tournaments;

/// <summary>A player's part in one round, from his joining on.</summary>
internal sealed record Entry(string RoundId, string PlayerId)
{
    private static readonly TimeSpan HeartTime = TimeSpan.FromMinutes(5);

    /// <summary>When all his hearts will be back. How many he has follows from it.</summary>
    public DateTimeOffset FullAt { get; init; }

    public int Score { get; init; }

    /// <summary>When he reached his score, for the earlier wins a tie. Null until he has fought.</summary>
    public DateTimeOffset? ScoredAt { get; init; }

    /// <summary>The bundle that his claim put into the inbox.</summary>
    public string? BundleId { get; init; }

    /// <summary>It has dropped out of his history, and is kept only for the ranking that others may still see.</summary>
    public bool IsForgotten { get; init; }

    public int HeartsAt(DateTimeOffset now) =>
        FullHearts - (int)Math.Clamp(Math.Ceiling((FullAt - now) / HeartTime), 0, FullHearts);

    public TimeSpan UntilNextHeart(DateTimeOffset now) =>
        FullAt <= now ? HeartTime : FullAt - now - (HeartTime * (FullHearts - 1 - HeartsAt(now)));

    public Entry AfterBattle(int points, DateTimeOffset now) =>
        this with { Score = Score + points, ScoredAt = points > 0 ? now : ScoredAt ?? now };

    public Entry LessOneHeart(DateTimeOffset now) =>
        HeartsAt(now) == 0 ? this : this with { FullAt = (FullAt > now ? FullAt : now) + HeartTime };
}

/// <summary>The table of all entries.</summary>
internal static class Entries
{
    public static void Define(Database database) => database.Define("tournaments",
        """
        CREATE TABLE tournament_entries (
            round_id TEXT NOT NULL, player_id TEXT NOT NULL, record TEXT NOT NULL, PRIMARY KEY (round_id, player_id));
        CREATE INDEX tournament_entries_by_player ON tournament_entries (player_id);
        """);

    extension(Store store)
    {
        public Entry? EntryIn(Round round, string playerId) => Read(store,
            "SELECT record FROM tournament_entries WHERE round_id = $1 AND player_id = $2", round.Id, playerId).SingleOrDefault();

        public List<Entry> EntriesIn(Round round) =>
            Read(store, "SELECT record FROM tournament_entries WHERE round_id = $1 ORDER BY player_id", round.Id);

        public List<Entry> EntriesOf(string playerId) =>
            Read(store, "SELECT record FROM tournament_entries WHERE player_id = $1", playerId);

        public void Save(Entry entry) => store.Database.Execute("INSERT OR REPLACE INTO tournament_entries VALUES ($1, $2, $3)",
            entry.RoundId, entry.PlayerId, JsonSerializer.Serialize(entry, Json.Stored));

        public void DeleteEntriesIn(Round round) =>
            store.Database.Execute("DELETE FROM tournament_entries WHERE round_id = $1", round.Id);
    }

    private static List<Entry> Read(Store store, string query, params object?[] values) =>
        store.Database.Query<string>(query, values).ConvertAll(record => JsonSerializer.Deserialize<Entry>(record, Json.Stored)!);
}
