using Engine;

namespace Fwk.Core;

/// <summary>Base of every resident manager: the first live component of its class is reached through <see cref="instance"/>, a later one removes its own object.</summary>
public abstract class SingletonBehaviour<T> : Component
    where T : SingletonBehaviour<T>
{
    private static T? s_Instance;
    private bool m_IsCreated;

    /// <summary>The live instance or nothing; never makes one.</summary>
    public static T? instance => s_Instance.IsNull() ? null : s_Instance;

    protected sealed override void OnCreate()
    {
        if (s_Instance.IsNull() && this is T self)
        {
            s_Instance = self;
            m_IsCreated = true;
            OnCreateSingleton();
        }
        else
        {
            GameObject.Destroy();
        }
    }

    protected sealed override void OnDestroy()
    {
        if (!m_IsCreated)
        {
            return;
        }

        try
        {
            OnDestroySingleton();
        }
        finally
        {
            // Another may have taken its place since it was asked to go.
            if (s_Instance == this)
            {
                s_Instance = null;
            }
        }
    }

    protected virtual void OnCreateSingleton()
    {
    }

    /// <summary>While it runs, <see cref="instance"/> still gives this component.</summary>
    protected virtual void OnDestroySingleton()
    {
    }
}
