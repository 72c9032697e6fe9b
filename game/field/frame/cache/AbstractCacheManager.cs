using System.Collections.Generic;
using Engine;
using Fwk.Core;

namespace App.Field.Cache;

/// <summary>Keeps the tiles of one kind that were loaded last. Those in use stay, whatever their number.</summary>
/// <typeparam name="T1">The cache itself.</typeparam>
/// <typeparam name="T2">What it keeps.</typeparam>
public abstract class AbstractCacheManager<T1, T2> : SingletonBehaviour<T1>
    where T1 : AbstractCacheManager<T1, T2>
    where T2 : class
{
    [Authored] private int m_CacheSize = 8;

    private readonly OrderedDictionary<string, Capsule> m_CacheDictionary = [];

    /// <summary>None also for an empty tile.</summary>
    public T2? Find(TileCoord v3iTileCoord) => Find(MapManager.CalcTileID(v3iTileCoord));

    public T2? Find(string uniqId) => m_CacheDictionary.TryGetValue(uniqId, out Capsule? found) ? found.obj : null;

    /// <param name="v3iTileCoord">The tile.</param>
    /// <param name="obj">What it holds; none for an empty one.</param>
    /// <param name="strongFlag">It is in use until <see cref="SetUnuse"/> has been called as often.</param>
    public void Cache(TileCoord v3iTileCoord, T2? obj, bool strongFlag = false)
    {
        string uniqId = MapManager.CalcTileID(v3iTileCoord);
        if (!m_CacheDictionary.TryGetValue(uniqId, out Capsule? capsule))
        {
            MakeRoom(strongFlag ? 2 : 1);
            capsule = new Capsule();
            m_CacheDictionary.Add(uniqId, capsule);
        }

        capsule.obj ??= obj;
        capsule.referenceCounter += strongFlag ? 1 : 0;
    }

    /// <summary>One user less.</summary>
    public void SetUnuse(string uniqId)
    {
        if (m_CacheDictionary.TryGetValue(uniqId, out Capsule? capsule))
        {
            capsule.referenceCounter--;
        }
    }

    /// <summary>Drops the oldest that nobody uses; false when there is none.</summary>
    public bool RemoveIfUnusedExist()
    {
        for (int i = 0; i < m_CacheDictionary.Count; i++)
        {
            if (m_CacheDictionary.GetAt(i).Value.referenceCounter < 1)
            {
                RemoveAt(i);
                return true;
            }
        }

        return false;
    }

    /// <summary>After many were in use at once: drops what is too much.</summary>
    public void Shrink()
    {
        while (m_CacheDictionary.Count > m_CacheSize && RemoveIfUnusedExist())
        {
        }
    }

    public void Release(string uniqId)
    {
        if (m_CacheDictionary.IndexOf(uniqId) is >= 0 and int index)
        {
            RemoveAt(index);
        }
    }

    public void ReleaseAll()
    {
        while (m_CacheDictionary.Count > 0)
        {
            RemoveAt(m_CacheDictionary.Count - 1);
        }
    }

    protected override void OnDestroySingleton() => ReleaseAll();

    /// <summary>Something has left the cache that nobody uses.</summary>
    protected virtual void OnDropped(T2 obj)
    {
    }

    private void MakeRoom(int most)
    {
        for (int i = 0; i < most && m_CacheDictionary.Count >= m_CacheSize; i++)
        {
            RemoveIfUnusedExist();
        }
    }

    private void RemoveAt(int index)
    {
        Capsule capsule = m_CacheDictionary.GetAt(index).Value;
        m_CacheDictionary.RemoveAt(index);
        if (capsule is { obj: { } obj, referenceCounter: < 1 })
        {
            OnDropped(obj);
        }
    }

    private sealed class Capsule
    {
        /// <summary>How many use it.</summary>
        public int referenceCounter { get; set; }

        public T2? obj { get; set; }
    }
}
