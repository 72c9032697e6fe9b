using System.Collections.Generic;
using Engine;
using Fwk.Core;

namespace App.Field.Models;

/// <summary>Hands out the models of one kind by the ids of what they show. Those given back wait for the next one with the same body.</summary>
/// <typeparam name="T1">The manager itself.</typeparam>
/// <typeparam name="T2">What it hands out.</typeparam>
public abstract class BaseModelManager<T1, T2> : SingletonBehaviour<T1>, IPool
    where T1 : BaseModelManager<T1, T2>
    where T2 : BaseModelView
{
    private const int InitialCapacity = 64;

    [Authored] private T2 m_View = null!;

    private readonly Dictionary<string, T2> m_ActiveUniqIdViewDictionary = new(InitialCapacity);
    private readonly Dictionary<int, List<T2>> m_DeactiveModelIdViewListDictionary = new(InitialCapacity);

    /// <summary>What its objects are called.</summary>
    public abstract string GetDebugName();

    /// <summary>The one in use under the id, or none.</summary>
    public T2? Get(string uniqId) => m_ActiveUniqIdViewDictionary.GetValueOrDefault(uniqId);

    /// <summary>Lets it wait until its body is needed again; false when none is in use under the id.</summary>
    public virtual bool Release(string uniqId)
    {
        if (!m_ActiveUniqIdViewDictionary.Remove(uniqId, out T2? view))
        {
            return false;
        }

        if (!view.IsDestroyed)
        {
            view.Rest();
            FindWaiting(view.modelId).Add(view);
        }

        return true;
    }

    public void Release(IReadOnlyList<string> uniqIdList)
    {
        foreach (string uniqId in uniqIdList)
        {
            Release(uniqId);
        }
    }

    /// <summary>Destroys those that wait.</summary>
    public void DestroyUnused()
    {
        foreach (List<T2> views in m_DeactiveModelIdViewListDictionary.Values)
        {
            views.ForEach(static view => Utilities.Destroy(view.GameObject));
        }

        m_DeactiveModelIdViewListDictionary.Clear();
    }

    public void DestroyAll()
    {
        DestroyUnused();
        foreach (T2 view in m_ActiveUniqIdViewDictionary.Values)
        {
            Utilities.Destroy(view.GameObject);
        }

        m_ActiveUniqIdViewDictionary.Clear();
    }

    /// <summary>A waiting one that looks just like this, or a new one; none when the id is in use.</summary>
    protected T2? Create(string uniqId, string name, ModelLook look)
    {
        if (m_ActiveUniqIdViewDictionary.ContainsKey(uniqId))
        {
            return null;
        }

        List<T2> waiting = FindWaiting(look.modelId);
        waiting.RemoveAll(static view => view.IsDestroyed);
        int index = waiting.FindIndex(view => view.look == look);
        T2 view;
        if (index >= 0)
        {
            view = waiting[index];
            waiting.RemoveAt(index);
            view.Activate();
            view.Change(uniqId, name);
        }
        else
        {
            view = GameObject.Instantiate(m_View);
            view.Setup(uniqId, name, look);
        }

        view.DebugObjectName($"{GetDebugName()}:{uniqId}");
        m_ActiveUniqIdViewDictionary.Add(uniqId, view);
        return view;
    }

    protected override void OnDestroySingleton()
    {
        m_ActiveUniqIdViewDictionary.Clear();
        m_DeactiveModelIdViewListDictionary.Clear();
    }

    private List<T2> FindWaiting(int modelId)
    {
        if (!m_DeactiveModelIdViewListDictionary.TryGetValue(modelId, out List<T2>? views))
        {
            m_DeactiveModelIdViewListDictionary.Add(modelId, views = []);
        }

        return views;
    }
}
