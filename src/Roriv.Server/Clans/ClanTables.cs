/*
 * Turns clans into rows of two tables and back. Full reads go through Load, which fetches the
 * members with the clan but hands it only a function for its life, so that column is queried when
 * the clan calls the function. Save writes the whole clan anew, members included. ClanTagOf goes
 * around all this with a single join.
 */
using System.Text.Json;
using Roriv.Server.Profiles;
using Roriv.Server.Storage;

namespace Roriv.Server.Clans;

/// <summary>Where clans are stored. The members have a table of their own, whose key keeps everyone to one clan.</summary>
internal static class ClanTables
{
    /// <summary>
    /// NOCASE makes ids that differ only in capitals one clan, but clan_id compares exactly, so
    /// members have to be looked up by the id as the clans table spells it.
    /// </summary>
    public static void Define(Database database) => database.Define("clans",
        "CREATE TABLE clans (id TEXT PRIMARY KEY COLLATE NOCASE, settings TEXT NOT NULL, life TEXT NOT NULL)",
        "CREATE TABLE clan_members (id TEXT PRIMARY KEY, clan_id TEXT NOT NULL, role INTEGER NOT NULL, since INTEGER NOT NULL)",
        "CREATE INDEX members_by_clan ON clan_members (clan_id)");

    extension(Store store)
    {
        /// <summary>Reads all members at once: a query for each clan would take most of the time.</summary>
        public List<Clan> AllClans()
        {
            var members = Members(store).ToLookup(entry => entry.ClanId, entry => entry.Member);
            // The upsert in Save keeps a clan's rowid, so this is the order in which the clans
            // were first saved.
            return Load(store, id => members[id], "ORDER BY rowid");
        }

        public Clan? FindClan(string id) => LoadOne(store, "WHERE id = $1", id);

        // The inner id is the member's, the outer one the clan's. For somebody without a clan the
        // subquery is NULL, which equals no id, so the result is null.
        public Clan? ClanOf(string memberId) =>
            LoadOne(store, "WHERE id = (SELECT clan_id FROM clan_members WHERE id = $1)", memberId);

        /// <summary>Reads neither the chat nor the other members, for it is asked for every card.</summary>
        public ClanTag? ClanTagOf(string memberId) => store.Database.Rows(
            """
            SELECT clans.id, json_extract(settings, '$.Name'), json_extract(settings, '$.IconId')
            FROM clan_members JOIN clans ON clans.id = clan_id WHERE clan_members.id = $1
            """,
            row => new ClanTag(row.GetString(0), row.GetString(1), row.GetInt32(2)),
            memberId).FirstOrDefault();

        /// <summary>A clan without members is deleted.</summary>
        public void Save(Clan clan)
        {
            // Removing every row first makes those who have left disappear. The plain INSERT below
            // fails if a member still has a row under another clan.
            store.Database.Execute("DELETE FROM clan_members WHERE clan_id = $1", clan.Id);
            if (clan.Members.Count == 0)
            {
                store.Database.Execute("DELETE FROM clans WHERE id = $1", clan.Id);
                return;
            }

            store.Database.Execute(
                "INSERT INTO clans VALUES ($1, $2, $3) ON CONFLICT (id) DO UPDATE SET settings = $2, life = $3",
                clan.Id, JsonSerializer.Serialize(clan.Settings, Json.Stored), JsonSerializer.Serialize(clan.Life, Json.Stored));
            // The order of insertion counts: times are cut to whole seconds and Members breaks
            // ties by rowid, so people who joined in the same second keep their order from the
            // list.
            foreach (var (id, role, since) in clan.Members)
            {
                store.Database.Execute(
                    "INSERT INTO clan_members VALUES ($1, $2, $3, $4)", id, clan.Id, role, since.ToUnixTimeSeconds());
            }
        }
    }

    private static Clan? LoadOne(Store store, string clause, string value) =>
        Load(store, id => Members(store, "WHERE clan_id = $1", id).Select(entry => entry.Member), clause, value).FirstOrDefault();

    private static List<Clan> Load(
        Store store, Func<string, IEnumerable<ClanMember>> membersOf, string clause, params object?[] values) =>
        store.Database.Rows(
            $"SELECT id, settings FROM clans {clause}", row => Read(store, row.GetString(0), row.GetString(1), membersOf), values);

    private static Clan Read(Store store, string id, string settings, Func<string, IEnumerable<ClanMember>> membersOf) =>
        new(id, [.. membersOf(id)], () => LifeOf(store, id)) { Settings = Parse<ClanSettings>(settings) };

    /// <summary>
    /// Takes the first row unchecked, so the clan must still be stored when its life is asked for.
    /// </summary>
    private static ClanLife LifeOf(Store store, string clanId) =>
        Parse<ClanLife>(store.Database.Query<string>("SELECT life FROM clans WHERE id = $1", clanId)[0]);

    private static List<(string ClanId, ClanMember Member)> Members(Store store, string clause = "", params object?[] values) =>
        store.Database.Rows(
            $"SELECT clan_id, id, role, since FROM clan_members {clause} ORDER BY since, rowid",
            row => (row.GetString(0),
                new ClanMember(row.GetString(1), row.GetInt32(2), DateTimeOffset.FromUnixTimeSeconds(row.GetInt64(3)))),
            values);

    private static T Parse<T>(string json) => JsonSerializer.Deserialize<T>(json, Json.Stored)!;
}
