using System;
using System.Collections.Concurrent;

namespace Server.Http;

/// <summary>Keeps what was made lately: whoever walks or zooms to and fro asks for the same things again.</summary>
internal sealed class Recent<TKey>(int most)
    where TKey : notnull
{
    private readonly ConcurrentDictionary<TKey, byte[]> m_Made = [];

    public byte[] Get(TKey key, Func<TKey, byte[]> make)
    {
        if (m_Made.Count >= most)
        {
            m_Made.Clear();
        }

        return m_Made.GetOrAdd(key, make);
    }
}
