using System;
using Microsoft.Data.Sqlite;

namespace Server.Store;

/// <summary>Changes of the file that count together or not at all: without a commit they are undone.</summary>
public sealed class Transaction : IDisposable
{
    private readonly Database m_Database;
    private bool m_IsOver;

    internal Transaction(Database database)
    {
        m_Database = database;

        // Nobody else may write between what is read and what is written.
        database.Run("BEGIN IMMEDIATE");
    }

    public void Commit()
    {
        m_Database.Run("COMMIT");
        m_IsOver = true;
    }

    public void Dispose()
    {
        if (!m_IsOver)
        {
            try
            {
                m_Database.Run("ROLLBACK");
            }
            catch (SqliteException)
            {
                // A full disk, for one, has undone it already, and is the failure to tell of.
            }
        }
    }
}
