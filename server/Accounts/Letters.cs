using System.Collections.Generic;

namespace Server.Accounts;

/// <summary>A letter of the account service.</summary>
internal sealed record Letter(string Mail, string Code);

/// <summary>No mail leaves this machine: letters stay in memory and are read on a page. Whoever uses them holds the database's gate.</summary>
internal sealed class Letters
{
    private const int Most = 20;

    private readonly LinkedList<Letter> m_Letters = [];

    /// <summary>The newest first.</summary>
    public IEnumerable<Letter> All => m_Letters;

    public void Send(Letter letter)
    {
        m_Letters.AddFirst(letter);
        if (m_Letters.Count > Most)
        {
            m_Letters.RemoveLast();
        }
    }
}
