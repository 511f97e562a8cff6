using System.Text.Json;
using Roriv.Server.Storage;

namespace Roriv.Server.Logs;

/// <summary>Each player's latest entries of one kind, kept out of his record because that is read at every request.</summary>
/// <param name="table">A constant: it goes into the statements as it is.</param>
internal sealed class Journal<TEntry>(string table, int kept)
{
    public void Define(Database database) => database.Define(table, $"""
        CREATE TABLE {table} (number INTEGER PRIMARY KEY, player_id TEXT NOT NULL, entry TEXT NOT NULL);
        CREATE INDEX {table}_by_player ON {table} (player_id, number);
        """);

    public void Add(Store store, string playerId, TEntry entry) => store.Database.Execute(
        $"""
        INSERT INTO {table} (player_id, entry) VALUES ($1, $2);
        DELETE FROM {table} WHERE number IN
            (SELECT number FROM {table} WHERE player_id = $1 ORDER BY number DESC LIMIT -1 OFFSET $3);
        """,
        playerId, JsonSerializer.Serialize(entry, Json.Stored), kept);

    /// <summary>The oldest first.</summary>
    public IEnumerable<TEntry> Of(Store store, string playerId) =>
        store.Database.Query<string>($"SELECT entry FROM {table} WHERE player_id = $1 ORDER BY number", playerId)
            .Select(entry => JsonSerializer.Deserialize<TEntry>(entry, Json.Stored)!);
}
