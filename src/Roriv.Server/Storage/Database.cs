using Microsoft.Data.Sqlite;
using Roriv.Server.Accounts;

namespace Roriv.Server.Storage;

/// <summary>The server's SQLite database, in a file or in memory.</summary>
internal sealed class Database : IDisposable
{
    public const string FileName = "practice.db";

    /// <summary>
    /// Step n takes the file from version n to n + 1. Never change one that has shipped. A release that stores more of a
    /// player adds one, if only to raise the version: an older program then refuses the file, where it would strip the records.
    /// </summary>
    private static readonly string[] Migrations =
    [
        """
        CREATE TABLE players (
            id TEXT PRIMARY KEY, public_id TEXT NOT NULL UNIQUE, phone TEXT UNIQUE, record TEXT NOT NULL);
        CREATE TABLE codes (player_id TEXT NOT NULL, hash BLOB NOT NULL, PRIMARY KEY (player_id, hash));
        PRAGMA user_version = 1;
        """,
        """
        CREATE TABLE schemas (feature TEXT PRIMARY KEY, version INTEGER NOT NULL);
        PRAGMA user_version = 2;
        """,

        // Players may have quests of kinds that earlier programs can't read.
        "PRAGMA user_version = 3;",

        // Players' desertions are counted, and earlier programs would drop the count.
        "PRAGMA user_version = 4;",
    ];

    private readonly SqliteConnection sqlite;
    private readonly HashSet<string> defined = [];

    private Database(string source) =>
        sqlite = new SqliteConnection(new SqliteConnectionStringBuilder { DataSource = source, Pooling = false }.ToString());

    /// <exception cref="StartFailure">The file isn't a database of ours. It is left as it was.</exception>
    public static Database Open(string? folder)
    {
        string source = folder == null ? ":memory:" : Path.Combine(folder, FileName);
        var database = new Database(source);
        database.OrFailToStart(() =>
        {
            if (folder != null)
                Directory.CreateDirectory(folder);
            database.Prepare();
        });
        return database;
    }

    /// <summary>Players exactly as they are stored, for those who only look at them. <see cref="Store"/> keeps it true.</summary>
    public Dictionary<string, Player> Seen { get; } = [];

    /// <summary>Gives a feature tables of its own, by running those of its steps that this file hasn't had yet.</summary>
    /// <param name="steps">The oldest first. Add steps; never change one that has shipped.</param>
    /// <exception cref="StartFailure">The file has had more steps than these.</exception>
    public void Define(string feature, params string[] steps)
    {
        if (defined.Add(feature))
            OrFailToStart(() => Migrate(feature, steps));
    }

    /// <summary>Starts the transaction that all statements belong to until it is committed or disposed.</summary>
    public SqliteTransaction Begin() => sqlite.BeginTransaction();

    /// <summary>Runs a statement. The values stand for $1, $2 and so on.</summary>
    public void Execute(string sql, params object?[] values)
    {
        using var command = Command(sql, values);
        command.ExecuteNonQuery();
    }

    /// <summary>The first column of every row of a query.</summary>
    public List<T> Query<T>(string sql, params object?[] values) => Rows(sql, row => row.GetFieldValue<T>(0), values);

    /// <summary>Every row of a query, as <paramref name="read"/> makes it.</summary>
    public List<T> Rows<T>(string sql, Func<SqliteDataReader, T> read, params object?[] values)
    {
        using var command = Command(sql, values);
        using var rows = command.ExecuteReader();
        List<T> all = [];
        while (rows.Read())
            all.Add(read(rows));
        return all;
    }

    public void Dispose() => sqlite.Dispose();

    private void OrFailToStart(Action work)
    {
        try
        {
            work();
        }
        catch (Exception error)
            when (error is SqliteException or IOException or InvalidDataException or UnauthorizedAccessException)
        {
            string source = sqlite.DataSource;
            Dispose();
            throw new StartFailure($"Cannot use the database {source}: {error.Message}", error);
        }
    }

    private void Prepare()
    {
        sqlite.Open();
        if (Query<string>("PRAGMA quick_check") is not ["ok"])
            throw new InvalidDataException("It is damaged.");

        int version = Query<int>("PRAGMA user_version")[0];
        if (version > Migrations.Length || (version <= 0 && Query<string>("SELECT name FROM sqlite_master").Count > 0))
            throw new InvalidDataException("It belongs to another program or to a newer version.");

        // A commit then outlives a killed process, without a wait for the disk at every request.
        Execute("PRAGMA journal_mode = WAL; PRAGMA synchronous = NORMAL");

        using var transaction = Begin();
        foreach (string step in Migrations.Skip(version))
            Execute(step);

        // A write at every start, so that a read-only file or a full disk is told of now, and not by the first request.
        Execute($"PRAGMA user_version = {Migrations.Length}");
        transaction.Commit();
    }

    private void Migrate(string feature, string[] steps)
    {
        using var transaction = Begin();
        int version = Query<int>("SELECT version FROM schemas WHERE feature = $1", feature).SingleOrDefault();
        if (version > steps.Length)
            throw new InvalidDataException("It belongs to a newer version.");

        foreach (string step in steps.Skip(version))
            Execute(step);
        Execute("INSERT OR REPLACE INTO schemas VALUES ($1, $2)", feature, steps.Length);
        transaction.Commit();
    }

    private SqliteCommand Command(string sql, object?[] values)
    {
        var command = sqlite.CreateCommand();
        command.CommandText = sql;
        for (int i = 0; i < values.Length; i++)
            command.Parameters.AddWithValue($"${i + 1}", values[i] ?? DBNull.Value);
        return command;
    }
}
