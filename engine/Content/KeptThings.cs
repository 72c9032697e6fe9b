using System;
using System.Collections.Generic;
using System.Threading;

namespace Engine;

/// <summary>What was made from content, by kind and path. Never locked for longer than a look: frames don't wait for the load beside them.</summary>
internal sealed class KeptThings
{
    private readonly Lock m_Lock = new();
    private readonly Dictionary<(Type Type, string Path), object> m_Things = [];
    private readonly HashSet<(Type Type, string Path)> m_Named = [];

    public static (Type Type, string Path) KeyOf(Type type, string path) => (type, path.ToUpperInvariant());

    public object? Find((Type Type, string Path) key)
    {
        lock (m_Lock)
        {
            return m_Things.GetValueOrDefault(key) is { } thing && thing is not EngineObject { IsDestroyed: true } ? thing : null;
        }
    }

    public void Keep((Type Type, string Path) key, object thing)
    {
        lock (m_Lock)
        {
            m_Things[key] = thing;
        }
    }

    public void Forget((Type Type, string Path) key)
    {
        lock (m_Lock)
        {
            m_Things.Remove(key);
        }
    }

    public void Forget(Predicate<string> isChanged)
    {
        lock (m_Lock)
        {
            foreach ((Type Type, string Path) key in m_Things.Keys)
            {
                // Removing is allowed while the keys are gone through.
                if (isChanged(key.Path))
                {
                    m_Things.Remove(key);
                }
            }
        }
    }

    /// <summary>From here on other content goes on using it.</summary>
    public void Name((Type Type, string Path) key)
    {
        lock (m_Lock)
        {
            m_Named.Add(key);
        }
    }

    /// <summary>False when other content names it, or it wasn't there.</summary>
    public bool ForgetUnlessNamed((Type Type, string Path) key)
    {
        lock (m_Lock)
        {
            return !m_Named.Contains(key) && m_Things.Remove(key);
        }
    }
}
