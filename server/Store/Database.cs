using System;
using System.Collections.Generic;
using System.IO;
using Microsoft.Data.Sqlite;

namespace Server.Store;

/// <summary>The one file with all accounts and players. Whoever uses it holds <see cref="Gate"/>.</summary>
public sealed class Database : IDisposable
{
    private readonly SqliteConnection m_Connection;

    /// <summary>Statements by their text: reading them anew would take longer than running them.</summary>
    private readonly Dictionary<string, SqliteCommand> m_Commands = [];

    private long m_Version;

    /// <param name="folder">Without one all is in memory.</param>
    public Database(string? folder)
    {
        string source = ":memory:";
        if (folder is not null)
        {
            Directory.CreateDirectory(folder);
            source = Path.Combine(folder, "players.db");
            MakePrivate(source);
        }

        m_Connection = new SqliteConnection(new SqliteConnectionStringBuilder { DataSource = source, Pooling = false }.ToString());
        try
        {
            m_Connection.Open();
            MakeTables();
        }
        catch (SqliteException fault)
        {
            Dispose();
            throw new IOException($"{source}: {fault.Message}", fault);
        }
    }

    /// <summary>Another program with the same file, such as a second game, has written to it: what was kept of it in memory is old.</summary>
    public event Action? ChangedElsewhere;

    /// <summary>One request at a time.</summary>
    public object Gate { get; } = new();

    public Transaction Begin()
    {
        Transaction transaction = new(this);
        long version = Ask<long>("PRAGMA data_version");
        if (version != m_Version)
        {
            m_Version = version;
            ChangedElsewhere?.Invoke();
        }

        return transaction;
    }

    /// <summary>Runs statements; their values are named $0, $1 and so on.</summary>
    public int Run(string statements, params ReadOnlySpan<object?> values)
    {
        SqliteCommand command = Prepare(statements, values);
        return command.ExecuteNonQuery();
    }

    /// <summary>The first value of the first row; nothing without a row.</summary>
    public T? Ask<T>(string question, params ReadOnlySpan<object?> values)
    {
        SqliteCommand command = Prepare(question, values);
        return command.ExecuteScalar() is T value ? value : default;
    }

    /// <summary>The first two columns of all rows.</summary>
    public Dictionary<string, string> List(string question, params ReadOnlySpan<object?> values)
    {
        SqliteCommand command = Prepare(question, values);
        using SqliteDataReader reader = command.ExecuteReader();
        Dictionary<string, string> rows = [];
        while (reader.Read())
        {
            rows.Add(reader.GetString(0), reader.GetString(1));
        }

        return rows;
    }

    public void Dispose()
    {
        foreach (SqliteCommand command in m_Commands.Values)
        {
            command.Dispose();
        }

        m_Connection.Dispose();
    }

    /// <summary>The file has addresses and the hashes of passwords. The ones that the library adds take its mode.</summary>
    private static void MakePrivate(string path)
    {
        if (!OperatingSystem.IsWindows())
        {
            FileStreamOptions options = new() { Mode = FileMode.OpenOrCreate, Access = FileAccess.Write, UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite };
            new FileStream(path, options).Dispose();
        }
    }

    /// <summary>What was answered survives a kill: a commit is in the system's hands before the answer goes out.</summary>
    private void MakeTables() => Run("""
        PRAGMA journal_mode = WAL;
        PRAGMA synchronous = NORMAL;
        PRAGMA foreign_keys = ON;
        CREATE TABLE IF NOT EXISTS accounts (id INTEGER PRIMARY KEY, mail TEXT UNIQUE COLLATE NOCASE, password TEXT);
        CREATE TABLE IF NOT EXISTS sessions (hash BLOB PRIMARY KEY, account INTEGER NOT NULL REFERENCES accounts) WITHOUT ROWID;
        CREATE TABLE IF NOT EXISTS passports (hash BLOB PRIMARY KEY, account INTEGER NOT NULL REFERENCES accounts) WITHOUT ROWID;
        CREATE TABLE IF NOT EXISTS players (account INTEGER PRIMARY KEY REFERENCES accounts, state TEXT NOT NULL);
        CREATE TABLE IF NOT EXISTS blocks (
            account INTEGER NOT NULL REFERENCES players, id TEXT NOT NULL, state TEXT NOT NULL, PRIMARY KEY (account, id)) WITHOUT ROWID;
        CREATE TABLE IF NOT EXISTS answers (request TEXT PRIMARY KEY, time INTEGER NOT NULL, answer TEXT NOT NULL);
        CREATE INDEX IF NOT EXISTS answer_times ON answers (time);
        CREATE TABLE IF NOT EXISTS receipts (receipt TEXT PRIMARY KEY) WITHOUT ROWID;
        CREATE TABLE IF NOT EXISTS posts (id INTEGER PRIMARY KEY AUTOINCREMENT, text TEXT NOT NULL);
        CREATE TABLE IF NOT EXISTS photos (post INTEGER NOT NULL REFERENCES posts, number INTEGER NOT NULL, jpeg BLOB NOT NULL, PRIMARY KEY (post, number));
        """);

    private SqliteCommand Prepare(string text, ReadOnlySpan<object?> values)
    {
        if (!m_Commands.TryGetValue(text, out SqliteCommand? command))
        {
            m_Commands[text] = command = m_Connection.CreateCommand();
            command.CommandText = text;
        }

        command.Parameters.Clear();
        for (int i = 0; i < values.Length; i++)
        {
            command.Parameters.AddWithValue("$" + i, values[i] ?? DBNull.Value);
        }

        return command;
    }
}
