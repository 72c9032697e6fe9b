using System.Collections.Generic;
using Engine;
using Fwk.Core;

namespace Fwk.Graphics.UI.Animation.Tweening;

/// <summary>Advances every tweener each frame and drops those that have ended. It is made by the first one.</summary>
public sealed class TweenerManager : SingletonBehaviour<TweenerManager>
{
    private readonly List<Tweener> m_Tweeners = [];
    private readonly List<Tweener> m_YetStartTweeners = [];

    public static void RegisterTweener(Tweener tweener)
    {
        CreateInstance();
        instance!.AddTweener(tweener);
    }

    public static void CreateInstance()
    {
        if (instance is null)
        {
            new GameObject("TweenManager").AddComponent<TweenerManager>();
        }
    }

    /// <summary>All tweeners end where they stand, without a word.</summary>
    public static void DestroyInstance() => instance?.GameObject.Destroy();

    public void AddTweener(Tweener tweener)
    {
        m_Tweeners.Add(tweener);
        m_YetStartTweeners.Add(tweener);
    }

    protected override void OnUpdate()
    {
        foreach (Tweener tweener in m_YetStartTweeners)
        {
            tweener.Start();
        }

        m_YetStartTweeners.Clear();

        // From the end: what is added meanwhile waits for the next frame.
        for (int i = m_Tweeners.Count - 1; i >= 0; i--)
        {
            m_Tweeners[i].Update();
            if (m_Tweeners[i].isEnd)
            {
                m_Tweeners.RemoveAt(i);
            }
        }
    }

    protected override void OnDestroySingleton() => m_Tweeners.Clear();
}
