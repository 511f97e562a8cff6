/*
 * Keeps the chat of two friends as one JSON record, with the last line each has seen. Callers load
 * it, change it and save it whole within a store; a change that isn't saved is lost.
 */
using System.Text.Json;
using Roriv.Server.Chats;
using Roriv.Server.Storage;

namespace Roriv.Server.Friends;

/// <summary>The conversation of two friends, as it is stored.</summary>
internal sealed class FriendChat
{
    /// <summary>
    /// Sorts the two ids, so that (a, b) and (b, a) lead to the same row. Save must sort them in
    /// the same way.
    /// </summary>
    private const string OfPair = "first = min($1, $2) AND second = max($1, $2)";

    public ChatLog Log { get; init; } = new();

    /// <summary>The last line that each has seen, by his id.</summary>
    public Dictionary<string, int> Seen { get; init; } = [];

    /// <summary>
    /// Without a row the chat is new and empty, and it isn't stored until Save.
    /// </summary>
    public static FriendChat Load(Store store, string id, string otherId) =>
        store.Database.Query<string>($"SELECT record FROM friend_chats WHERE {OfPair}", id, otherId) is [string record]
            ? JsonSerializer.Deserialize<FriendChat>(record, Json.Stored)!
            : new FriendChat();

    public static void Delete(Store store, string id, string otherId) =>
        store.Database.Execute($"DELETE FROM friend_chats WHERE {OfPair}", id, otherId);

    public void Save(Store store, string id, string otherId) => store.Database.Execute(
        "INSERT OR REPLACE INTO friend_chats VALUES (min($1, $2), max($1, $2), $3)",
        id, otherId, JsonSerializer.Serialize(this, Json.Stored));

    public int UnreadBy(string id) => Log.After(Seen.GetValueOrDefault(id)).Count(line => line.Sender != id);
}
