using System;
using System.Collections;
using System.Collections.Generic;

namespace Engine;

/// <summary>A piece of behaviour on a <see cref="GameObject"/>. What a type doesn't override costs nothing.</summary>
public abstract class Component : EngineObject
{
    private bool m_Enabled = true;
    private List<IDisposable>? m_Owned;

    internal ComponentType Type { get; }
    internal FrameSlots Slots;
    internal long CreationNumber;
    internal bool IsCreated;

    /// <summary>Its routines that go on, in the order in which they were started.</summary>
    internal List<Routine>? Routines;
    internal bool IsStarted;

    /// <summary>OnEnable has run and OnDisable hasn't.</summary>
    internal bool IsSwitchedOn;

    protected Component()
    {
        Type = ComponentType.Of(GetType());
        Slots = FrameSlots.None;
    }

    public GameObject GameObject { get; internal set; } = null!;

    public Transform Transform => GameObject.Transform;

    public override string Name
    {
        get => GameObject is null ? GetType().Name : GameObject.Name;
        set => GameObject.Name = value;
    }

    /// <summary>Its own switch; whether it really runs also depends on its object: see <see cref="IsRunning"/>.</summary>
    public bool Enabled
    {
        get => m_Enabled;
        set
        {
            if (m_Enabled == value || IsDestroyed)
            {
                return;
            }

            m_Enabled = value;
            ObjectLife.Refresh(this);
        }
    }

    /// <summary>How many of its callbacks, routines and guarded calls have ended in an exception: what they were to bring about may never come.</summary>
    public int FailureCount { get; internal set; }

    /// <summary>Created, enabled and active in the scene.</summary>
    public bool IsRunning => IsCreated && m_Enabled && !IsDestroyed && GameObject.IsActive;

    /// <summary>Runs once, inside the call that makes the component; authored fields are set.</summary>
    protected virtual void OnCreate()
    {
    }

    protected virtual void OnEnable()
    {
    }

    /// <summary>Runs once, before any other frame callback of this component.</summary>
    protected virtual void OnStart()
    {
    }

    protected virtual void OnFixedUpdate()
    {
    }

    protected virtual void OnUpdate()
    {
    }

    protected virtual void OnLateUpdate()
    {
    }

    /// <summary>After the camera on the same object has drawn.</summary>
    protected virtual void OnRendered()
    {
    }

    protected virtual void OnDisable()
    {
    }

    protected virtual void OnDestroy()
    {
    }

    /// <summary>The game went to the background (true) or came back (false).</summary>
    protected virtual void OnPause(bool paused)
    {
    }

    protected virtual void OnQuit()
    {
    }

    /// <summary>Animators and timelines advance here, between the routines and the late updates.</summary>
    protected internal virtual void OnAnimate()
    {
    }

    /// <summary>Its object is in another layer.</summary>
    internal virtual void OnLayerChanged()
    {
    }

    /// <summary>Its object, or one above it, was hung elsewhere or put in another order.</summary>
    internal virtual void OnRehung()
    {
    }

    /// <summary>Starts a routine that lives as long as its object is active; its first step runs before this returns.</summary>
    public Routine StartRoutine(IEnumerator steps) => EngineHost.Current.Routines.Start(this, steps);

    public void StopRoutine(Routine? routine) => routine?.Stop();

    public void StopAllRoutines() => EngineHost.Current.Routines.StopAll(this);

    /// <summary>Disposes it with this component at the latest: locks, listeners on longer-lived events, loads.</summary>
    public T Owns<T>(T disposable)
        where T : IDisposable
    {
        if (Life == Life.Gone)
        {
            disposable.Dispose();
        }
        else
        {
            (m_Owned ??= []).Add(disposable);
        }

        return disposable;
    }

    public T? GetComponent<T>()
        where T : class => GameObject.GetComponent<T>();

    public override void Destroy() => ObjectLife.Destroy(this);

    internal void Invoke(Callback callback)
    {
        try
        {
            switch (callback)
            {
                case Callback.Create: OnCreate(); break;
                case Callback.Enable: OnEnable(); break;
                case Callback.Start: OnStart(); break;
                case Callback.FixedUpdate: OnFixedUpdate(); break;
                case Callback.Update: OnUpdate(); break;
                case Callback.Animate: OnAnimate(); break;
                case Callback.LateUpdate: OnLateUpdate(); break;
                case Callback.Rendered: OnRendered(); break;
                case Callback.Disable: OnDisable(); break;
                case Callback.Destroy: OnDestroy(); break;
                case Callback.Pause: OnPause(true); break;
                case Callback.Resume: OnPause(false); break;
                case Callback.Quit: OnQuit(); break;
            }
        }
        catch (Exception exception)
        {
            FailureCount++;
            Log.Failure(this, callback.ToString(), exception);
            if (callback == Callback.Create)
            {
                m_Enabled = false;
            }
        }
    }

    internal void DisposeOwned()
    {
        // Disposing one may bring another.
        while (m_Owned is [.., var last])
        {
            m_Owned.RemoveAt(m_Owned.Count - 1);
            Guard.Call(last.Dispose, this);
        }
    }

    /// <summary>The switch as a template or a copy sets it, before the component lives.</summary>
    internal void SetEnabledSilently(bool enabled) => m_Enabled = enabled;
}
