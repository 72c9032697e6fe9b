using System;

namespace Engine;

/// <summary>The handlers of an event. A running call keeps those it has taken, whatever is added or removed meanwhile.</summary>
internal struct Handlers<TDelegate>
    where TDelegate : Delegate
{
    private BoundCall[]? m_Authored;
    private TDelegate[]? m_Added;
    private int m_Count;
    private bool m_IsTaken;

    public BoundCall[] Authored
    {
        readonly get => m_Authored ?? [];
        set => m_Authored = value;
    }

    /// <summary>Who listens now.</summary>
    public ReadOnlySpan<TDelegate> Take()
    {
        m_IsTaken = true;
        return m_Added.AsSpan(0, m_Count);
    }

    public void Add(TDelegate handler)
    {
        // Nobody has taken the places behind the last one.
        m_Added ??= new TDelegate[1];
        if (m_Count == m_Added.Length)
        {
            Array.Resize(ref m_Added, m_Count * 2);
            m_IsTaken = false;
        }

        m_Added[m_Count++] = handler;
    }

    public void Remove(TDelegate handler)
    {
        int index = m_Count == 0 ? -1 : Array.LastIndexOf(m_Added!, handler, m_Count - 1, m_Count);
        if (index < 0)
        {
            return;
        }

        if (m_IsTaken)
        {
            m_Added = m_Added.AsSpan(0, m_Count).ToArray();
            m_IsTaken = false;
        }

        m_Added.AsSpan(index + 1, m_Count - index - 1).CopyTo(m_Added.AsSpan(index));
        m_Added![--m_Count] = null!;
    }

    public void Clear() => (m_Added, m_Count, m_IsTaken) = (null, 0, false);
}
