using System.Collections.Generic;
using Engine;
using Fwk.Core;

namespace App.Field;

/// <summary>Hands out the map's things of one kind by their ids. Those that are given back wait for their own id, or for another.</summary>
/// <typeparam name="T1">The manager itself.</typeparam>
/// <typeparam name="T2">What it hands out.</typeparam>
public abstract class BlockManager<T1, T2> : SingletonBehaviour<T1>, IPool
    where T1 : BlockManager<T1, T2>
    where T2 : Component, IBlock
{
    private const int InitialCapacity = 32;

    [Authored] private T2 m_Block = null!;

    private readonly Dictionary<string, T2> m_ActiveUniqIdBlockDictionary = new(InitialCapacity);
    private readonly OrderedDictionary<string, T2> m_DeactiveUniqIdBlockDictionary = new(InitialCapacity);

    /// <summary>Those in use.</summary>
    public Dictionary<string, T2> activeUniqIdBlockDictionary => m_ActiveUniqIdBlockDictionary;

    /// <summary>Those that wait, under the ids that they had; the oldest first.</summary>
    public OrderedDictionary<string, T2> deactiveUniqIdBlockDictionary => m_DeactiveUniqIdBlockDictionary;

    /// <summary>Destroys the component's whole object and empties the variable.</summary>
    public static void SafeDestroy(ref T2? block)
    {
        Utilities.SafeDestroy(ref block);
        block = null;
    }

    /// <param name="uninitialized">It is new for this id: whoever asks sets it up.</param>
    /// <param name="uniqId">The id.</param>
    public T2 CreateIfNotExist(out bool uninitialized, string uniqId)
    {
        uninitialized = false;
        if (m_ActiveUniqIdBlockDictionary.TryGetValue(uniqId, out T2? block))
        {
            return block;
        }

        if (m_DeactiveUniqIdBlockDictionary.Remove(uniqId, out block))
        {
            block.Activate();
        }
        else
        {
            uninitialized = true;
            block = TakeOldest() ?? GameObject.Instantiate(m_Block);
            block.Name = $"{GetName()}:{uniqId}";
        }

        m_ActiveUniqIdBlockDictionary.Add(uniqId, block);
        return block;
    }

    /// <summary>The one in use under the id, or none.</summary>
    public T2? Get(string uniqId) => m_ActiveUniqIdBlockDictionary.GetValueOrDefault(uniqId);

    /// <summary>Lets it wait until it is needed again; false when none is in use under the id.</summary>
    public virtual bool Release(string uniqId)
    {
        if (!m_ActiveUniqIdBlockDictionary.Remove(uniqId, out T2? block))
        {
            return false;
        }

        // One that changed its id may have left this one to another, which waits under it.
        if (m_DeactiveUniqIdBlockDictionary.Remove(uniqId, out T2? older))
        {
            SafeDestroy(ref older);
        }

        if (m_DeactiveUniqIdBlockDictionary.Count > 0 && m_DeactiveUniqIdBlockDictionary.Count >= GetDeactiveBlockCapacity())
        {
            T2? oldest = m_DeactiveUniqIdBlockDictionary.GetAt(0).Value;
            m_DeactiveUniqIdBlockDictionary.RemoveAt(0);
            SafeDestroy(ref oldest);
        }

        block.Deactivate();
        m_DeactiveUniqIdBlockDictionary.Add(uniqId, block);
        return true;
    }

    public void DestroyAll()
    {
        DestroyUnused();
        foreach (T2 active in m_ActiveUniqIdBlockDictionary.Values)
        {
            T2? block = active;
            SafeDestroy(ref block);
        }

        m_ActiveUniqIdBlockDictionary.Clear();
    }

    /// <summary>Destroys those that wait.</summary>
    public void DestroyUnused()
    {
        foreach (T2 waiting in m_DeactiveUniqIdBlockDictionary.Values)
        {
            T2? block = waiting;
            SafeDestroy(ref block);
        }

        m_DeactiveUniqIdBlockDictionary.Clear();
    }

    /// <summary>Puts one in use under another id, unless that is taken.</summary>
    public void ChangeUniqId(string currentUniqId, string newUniqId)
    {
        if (m_ActiveUniqIdBlockDictionary.TryGetValue(currentUniqId, out T2? block) && m_ActiveUniqIdBlockDictionary.TryAdd(newUniqId, block))
        {
            m_ActiveUniqIdBlockDictionary.Remove(currentUniqId);
        }
    }

    /// <summary>How many may wait.</summary>
    public abstract int GetDeactiveBlockCapacity();

    /// <summary>What the objects' names begin with.</summary>
    public abstract string GetName();

    protected override void OnDestroySingleton()
    {
        m_ActiveUniqIdBlockDictionary.Clear();
        m_DeactiveUniqIdBlockDictionary.Clear();
    }

    private T2? TakeOldest()
    {
        if (m_DeactiveUniqIdBlockDictionary.Count == 0)
        {
            return null;
        }

        T2 block = m_DeactiveUniqIdBlockDictionary.GetAt(0).Value;
        m_DeactiveUniqIdBlockDictionary.RemoveAt(0);
        block.Activate();
        return block;
    }
}
