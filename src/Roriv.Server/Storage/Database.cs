using Microsoft.Data.Sqlite;

namespace Roriv.Server.Storage;

/// <summary>The server's SQLite database, in a file or in memory.</summary>
internal sealed class Database : IDisposable
{
    public const string FileName = "practice.db";

    /// <summary>Step n takes the schema from version n to n + 1. Add steps; never change one that has shipped.</summary>
    private static readonly string[] Migrations =
    [
        """
        CREATE TABLE players (
            id TEXT PRIMARY KEY, public_id TEXT NOT NULL UNIQUE, phone TEXT UNIQUE, record TEXT NOT NULL);
        CREATE TABLE codes (player_id TEXT NOT NULL, hash BLOB NOT NULL, PRIMARY KEY (player_id, hash));
        PRAGMA user_version = 1;
        """,
    ];

    private readonly SqliteConnection sqlite;

    private Database(string source) =>
        sqlite = new SqliteConnection(new SqliteConnectionStringBuilder { DataSource = source, Pooling = false }.ToString());

    /// <exception cref="StartFailure">The file isn't a database of ours. It is left as it was.</exception>
    public static Database Open(string? folder)
    {
        string source = folder == null ? ":memory:" : Path.Combine(folder, FileName);
        var database = new Database(source);
        try
        {
            if (folder != null)
                Directory.CreateDirectory(folder);
            database.Prepare();
            return database;
        }
        catch (Exception error)
            when (error is SqliteException or IOException or InvalidDataException or UnauthorizedAccessException)
        {
            database.Dispose();
            throw new StartFailure($"Cannot use the database {source}: {error.Message}", error);
        }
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
    public List<T> Query<T>(string sql, params object?[] values)
    {
        using var command = Command(sql, values);
        using var rows = command.ExecuteReader();
        List<T> column = [];
        while (rows.Read())
            column.Add(rows.GetFieldValue<T>(0));
        return column;
    }

    public void Dispose() => sqlite.Dispose();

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
