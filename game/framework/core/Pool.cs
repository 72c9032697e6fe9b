using System.Collections;
using System.Collections.Generic;
using Engine;

namespace Fwk.Core;

/// <summary>Keeps copies of one template for reuse: a switched-off copy counts as free.</summary>
public sealed class Pool : Component
{
    private const string HolderName = "ObjectPool";

    private static GameObject? s_PoolAttachedObject;

    [Authored] private GameObject? m_Template;
    [Authored] private int m_MaxCount = 10;
    [Authored] private int m_PrepareCount;
    [Authored] private int m_Interval = 180;
    private readonly List<GameObject> m_PooledObjectList = [];
    private Routine? m_Trimming;

    /// <summary>Seconds between two trims of the free copies; 0 trims never.</summary>
    public int interval
    {
        get => m_Interval;
        set
        {
            if (m_Interval != value)
            {
                m_Interval = value;
                StartTrimming();
            }
        }
    }

    /// <summary>The one pool of a template; all pools stand on one object of the scene.</summary>
    public static Pool GetObjectPool(GameObject template)
    {
        if (s_PoolAttachedObject.IsNull())
        {
            s_PoolAttachedObject = GameObject.Find(HolderName) ?? new GameObject(HolderName);
        }

        foreach (Component component in s_PoolAttachedObject.Components)
        {
            if (component is Pool pool && pool.m_Template == template && !pool.IsDestroyed)
            {
                return pool;
            }
        }

        Pool made = s_PoolAttachedObject.AddComponent<Pool>();
        made.m_Template = template;
        return made;
    }

    public GameObject? GetInstance() => GetInstance(Transform);

    /// <summary>A free copy where it is, or a new one under the parent; none when all that the pool may make are in use.</summary>
    public GameObject? GetInstance(Transform parent)
    {
        m_PooledObjectList.RemoveAll(static copy => copy.IsNull());
        if (m_PooledObjectList.Find(static copy => !copy.ActiveSelf) is { } free)
        {
            free.SetActive(true);
            return free;
        }

        if (m_Template.IsNull() || m_PooledObjectList.Count >= m_MaxCount)
        {
            return null;
        }

        GameObject made = GameObject.Instantiate(m_Template, parent);
        made.SetActive(true);
        m_PooledObjectList.Add(made);
        return made;
    }

    /// <summary>Destroys free copies, oldest first, until no more than <paramref name="max"/> are left of all.</summary>
    public void RemoveObject(int max)
    {
        int surplus = m_PooledObjectList.Count - max;
        m_PooledObjectList.RemoveAll(copy =>
        {
            if (surplus <= 0 || copy.ActiveSelf)
            {
                return false;
            }

            surplus--;
            copy.Destroy();
            return true;
        });
    }

    protected override void OnEnable() => StartTrimming();

    protected override void OnDisable() => StopRoutine(m_Trimming);

    protected override void OnDestroy()
    {
        foreach (GameObject copy in m_PooledObjectList)
        {
            copy.Destroy();
        }

        m_PooledObjectList.Clear();
    }

    private void StartTrimming()
    {
        StopRoutine(m_Trimming);
        m_Trimming = m_Interval > 0 && IsRunning ? StartRoutine(Trim()) : null;
    }

    private IEnumerator Trim()
    {
        while (true)
        {
            RemoveObject(m_PrepareCount);
            yield return Wait.Seconds(m_Interval);
        }
    }
}
