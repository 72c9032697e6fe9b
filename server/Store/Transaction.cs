using System;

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
            m_Database.Run("ROLLBACK");
        }
    }
}
