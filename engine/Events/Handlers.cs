using System;

namespace Engine;

/// <summary>The handlers of an event in arrays that are never changed, only replaced: a running call keeps its own.</summary>
internal struct Handlers<TDelegate>
    where TDelegate : Delegate
{
    private BoundCall[]? m_Authored;
    private TDelegate[]? m_Added;

    public BoundCall[] Authored
    {
        readonly get => m_Authored ?? [];
        set => m_Authored = value;
    }

    public readonly TDelegate[] Added => m_Added ?? [];

    public void Add(TDelegate handler) => m_Added = [.. Added, handler];

    public void Remove(TDelegate handler)
    {
        int index = Array.LastIndexOf(Added, handler);
        if (index >= 0)
        {
            m_Added = [.. Added[..index], .. Added[(index + 1)..]];
        }
    }

    public void Clear() => m_Added = null;
}
