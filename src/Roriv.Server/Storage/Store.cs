using System.Text.Json;
using Microsoft.Data.Sqlite;
using Roriv.Server.Accounts;

namespace Roriv.Server.Storage;

/// <summary>One transaction. Change the players it gives you: a commit stores them, and nothing else does.</summary>
/// <param name="catchUp">Applies what the passing of time did to a player since he was stored.</param>
internal sealed class Store(Database database, Action<Store, Player> catchUp) : IDisposable
{
    /// <summary>So many take about 25 MB.</summary>
    private const int MostSeen = 1000;

    private readonly SqliteTransaction transaction = database.Begin();
    private readonly Dictionary<string, (Player Player, string? Stored)> loaded = [];
    private readonly HashSet<string> lookedAt = [];
    private readonly List<Action> afterCommit = [];

    public Database Database => database;

    public List<string> PlayerIds => database.Query<string>("SELECT id FROM players ORDER BY rowid");

    public Player Get(string id) => Find(id) ?? throw new KeyNotFoundException($"There is no player {id}.");

    public Player? Find(string id)
    {
        if (loaded.TryGetValue(id, out var known))
            return known.Player;
        if (database.Query<string>("SELECT record FROM players WHERE id = $1", id) is not [string record])
            return null;

        return Track(JsonSerializer.Deserialize<Player>(record, Json.Stored)!, record);
    }

    /// <summary>
    /// A player only to look at. As a rule he is known from an earlier transaction, so a change to him would not be stored.
    /// </summary>
    public Player? Look(string id)
    {
        if (!loaded.ContainsKey(id) && database.Seen.TryGetValue(id, out var seen))
            return seen;

        lookedAt.Add(id);
        return Find(id);
    }

    public Player? FindByPublicId(string publicId) => FindBy("SELECT id FROM players WHERE public_id = $1", publicId);

    public Player? FindByPhone(string number) => FindBy("SELECT id FROM players WHERE phone = $1", number);

    public void Add(Player player) => Track(player, stored: null);

    /// <summary>For what must not happen unless the changes are stored: a push, or a change of what lives in memory.</summary>
    public void AfterCommit(Action action) => afterCommit.Add(action);

    /// <param name="first">Runs when all is stored, before what waited for that.</param>
    public void Commit(Action? first = null)
    {
        foreach (var (player, stored) in loaded.Values)
        {
            string record = JsonSerializer.Serialize(player, Json.Stored);
            if (record == stored)
            {
                if (lookedAt.Contains(player.Id))
                    Remember(player);
                continue;
            }

            database.Seen.Remove(player.Id);
            database.Execute(
                "INSERT INTO players VALUES ($1, $2, $3, $4) ON CONFLICT (id) DO UPDATE SET phone = $3, record = $4",
                player.Id, player.PublicId, player.Phone, record);
        }

        transaction.Commit();
        first?.Invoke();
        afterCommit.ForEach(action => action());
    }

    public void Dispose() => transaction.Dispose();

    private void Remember(Player player)
    {
        if (database.Seen.Count >= MostSeen)
            database.Seen.Clear();
        database.Seen[player.Id] = player;
    }

    private Player? FindBy(string query, string value) => database.Query<string>(query, value) is [string id] ? Find(id) : null;

    private Player Track(Player player, string? stored)
    {
        loaded.Add(player.Id, (player, stored));
        catchUp(this, player);
        return player;
    }
}
