using System;
using System.Collections.Generic;

namespace Server.Http;

/// <summary>Keeps what was asked for lately: whoever walks or zooms to and fro asks for the same things again.</summary>
internal sealed class Recent<TKey>(int most)
    where TKey : notnull
{
    private readonly Dictionary<TKey, LinkedListNode<(TKey Key, Lazy<byte[]> Made)>> m_Nodes = [];

    /// <summary>The last one asked for stands first.</summary>
    private readonly LinkedList<(TKey Key, Lazy<byte[]> Made)> m_Order = new();

    /// <summary>Makes it once, however many ask at the same time.</summary>
    public byte[] Get(TKey key, Func<TKey, byte[]> make)
    {
        LinkedListNode<(TKey Key, Lazy<byte[]> Made)>? node;
        lock (m_Nodes)
        {
            if (m_Nodes.TryGetValue(key, out node))
            {
                m_Order.Remove(node);
            }
            else
            {
                node = new((key, new Lazy<byte[]>(() => make(key))));
                m_Nodes.Add(key, node);
            }

            m_Order.AddFirst(node);
            if (m_Nodes.Count > most)
            {
                m_Nodes.Remove(m_Order.Last!.Value.Key);
                m_Order.RemoveLast();
            }
        }

        return node.Value.Made.Value;
    }
}
