using Engine;

namespace Fwk.Core;

/// <summary>Base of every resident manager: the first live component of its class is reached through <see cref="instance"/>, a later one removes its own object.</summary>
public abstract class SingletonBehaviour<T> : Component
    where T : SingletonBehaviour<T>
{
    private static T? s_Instance;

    /// <summary>The live instance or nothing; never makes one.</summary>
    public static T? instance => s_Instance.IsNull() ? null : s_Instance;

    protected sealed override void OnCreate()
    {
        if (s_Instance.IsNull() && this is T self)
        {
            s_Instance = self;
            OnCreateSingleton();
        }
        else
        {
            GameObject.Destroy();
        }
    }

    protected sealed override void OnDestroy()
    {
        if (s_Instance != this)
        {
            return;
        }

        try
        {
            OnDestroySingleton();
        }
        finally
        {
            s_Instance = null;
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
