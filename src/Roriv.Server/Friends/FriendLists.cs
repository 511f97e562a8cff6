using Roriv.Server.Storage;

namespace Roriv.Server.Friends;

/// <summary>Somebody on one of a player's lists, and since when.</summary>
internal readonly record struct Bond(string Id, DateTimeOffset Since);

/// <summary>Who is whose friend and who has asked whom, among players and residents alike. It checks no rule.</summary>
internal static class FriendLists
{
    /// <summary>A friendship has a row for each of its sides, and one conversation under the smaller id.</summary>
    public static void Define(Database database) => database.Define("friends",
        """
        CREATE TABLE friends (owner TEXT NOT NULL, other TEXT NOT NULL, since INTEGER NOT NULL, PRIMARY KEY (owner, other));
        CREATE TABLE friend_requests (
            sender TEXT NOT NULL, receiver TEXT NOT NULL, since INTEGER NOT NULL, PRIMARY KEY (sender, receiver));
        CREATE INDEX friend_requests_by_receiver ON friend_requests (receiver);
        CREATE TABLE friend_chats (first TEXT NOT NULL, second TEXT NOT NULL, record TEXT NOT NULL, PRIMARY KEY (first, second));
        """);

    extension(Store store)
    {
        public List<Bond> FriendsOf(string id) =>
            Bonds(store, "SELECT other, since FROM friends WHERE owner = $1 ORDER BY rowid", id);

        /// <summary>Those whom he has asked.</summary>
        public List<Bond> RequestsOf(string id) =>
            Bonds(store, "SELECT receiver, since FROM friend_requests WHERE sender = $1 ORDER BY rowid", id);

        /// <summary>Those who have asked him.</summary>
        public List<Bond> InvitesOf(string id) =>
            Bonds(store, "SELECT sender, since FROM friend_requests WHERE receiver = $1 ORDER BY rowid", id);

        public bool AreFriends(string id, string otherId) =>
            Finds(store, "SELECT 1 FROM friends WHERE owner = $1 AND other = $2", id, otherId);

        public bool HasAsked(string sender, string receiver) =>
            Finds(store, "SELECT 1 FROM friend_requests WHERE sender = $1 AND receiver = $2", sender, receiver);

        public void AddRequest(string sender, string receiver, DateTimeOffset now) =>
            store.Database.Execute("INSERT OR IGNORE INTO friend_requests VALUES ($1, $2, $3)", sender, receiver, now.UtcTicks);

        /// <returns>False when there was none.</returns>
        public bool RemoveRequest(string sender, string receiver) =>
            Finds(store, "DELETE FROM friend_requests WHERE sender = $1 AND receiver = $2 RETURNING 1", sender, receiver);

        public void AddFriendship(string id, string otherId, DateTimeOffset now)
        {
            store.RemoveRequest(id, otherId);
            store.RemoveRequest(otherId, id);
            store.Database.Execute("INSERT OR IGNORE INTO friends VALUES ($1, $2, $3), ($2, $1, $3)", id, otherId, now.UtcTicks);
        }

        /// <summary>Their conversation goes with it.</summary>
        /// <returns>False when there was none.</returns>
        public bool RemoveFriendship(string id, string otherId)
        {
            FriendChat.Delete(store, id, otherId);
            return Finds(store,
                "DELETE FROM friends WHERE (owner, other) IN (VALUES ($1, $2), ($2, $1)) RETURNING 1", id, otherId);
        }
    }

    private static bool Finds(Store store, string query, string id, string otherId) =>
        store.Database.Query<int>(query, id, otherId).Count > 0;

    private static List<Bond> Bonds(Store store, string query, string id) =>
        store.Database.Rows(query, row => new Bond(row.GetString(0), new DateTimeOffset(row.GetInt64(1), TimeSpan.Zero)), id);
}
