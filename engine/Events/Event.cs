/*
 * Raises events of up to three values to two kinds of listeners: bound calls that templates set
 * through IAuthoredEvent, and delegates that code adds and removes. The four classes differ only
 * in the number of values; each keeps both kinds in one Handlers struct. Invoke runs the bound
 * calls first, then the added handlers in the order they were added. Each goes through Guard.Call,
 * so one that throws is logged and the next still runs.
 */
using System;

namespace Engine;

/// <summary>Listeners without values. Who listens when it is raised is called, whatever the others do to the list.</summary>
public sealed class Event : IAuthoredEvent
{
    /// <summary>
    /// Must not become readonly: Handlers is a struct that changes itself, and Add or Take on a
    /// readonly field would work on a copy.
    /// </summary>
    private Handlers<Action> m_Handlers;

    BoundCall[] IAuthoredEvent.Authored
    {
        get => m_Handlers.Authored;
        // Replaces the whole array; an Invoke that is already running goes on through the old one.
        set => m_Handlers.Authored = value;
    }

    public void AddListener(Action handler) => m_Handlers.Add(handler);

    /// <summary>
    /// Takes off the latest equal handler only, so one that was added twice is still called once.
    /// An unknown handler is ignored.
    /// </summary>
    public void RemoveListener(Action handler) => m_Handlers.Remove(handler);

    /// <summary>Removes what code has added; authored handlers stay.</summary>
    public void RemoveAllListeners() => m_Handlers.Clear();

    public void Invoke()
    {
        foreach (BoundCall call in m_Handlers.Authored)
        {
            // Asked right before each call, as an earlier handler of the same round may have
            // destroyed this target.
            if (!call.Target.IsDestroyed)
            {
                Guard.Call(call.AsAction(), call.Target);
            }
        }

        // With A, B and C listening, if A removes B and adds D, this round still calls A, B and C,
        // and the next one A, C and D.
        foreach (Action handler in m_Handlers.Take())
        {
            Guard.Call(handler);
        }
    }
}

/// <summary>Listeners that take one value.</summary>
public sealed class Event<T> : IAuthoredEvent
{
    private Handlers<Action<T>> m_Handlers;

    BoundCall[] IAuthoredEvent.Authored
    {
        get => m_Handlers.Authored;
        set => m_Handlers.Authored = value;
    }

    public void AddListener(Action<T> handler) => m_Handlers.Add(handler);

    public void RemoveListener(Action<T> handler) => m_Handlers.Remove(handler);

    /// <inheritdoc cref="Event.RemoveAllListeners"/>
    public void RemoveAllListeners() => m_Handlers.Clear();

    public void Invoke(T value)
    {
        foreach (BoundCall call in m_Handlers.Authored)
        {
            if (!call.Target.IsDestroyed)
            {
                // AsAction hands the value to an operation that takes one; an operation without
                // parameters, or with a constant, is wrapped so that the value is dropped.
                Guard.Call(call.AsAction<T>(), value, call.Target);
            }
        }

        foreach (Action<T> handler in m_Handlers.Take())
        {
            Guard.Call(handler, value);
        }
    }
}

/// <summary>Listeners that take two values.</summary>
public sealed class Event<T1, T2> : IAuthoredEvent
{
    private Handlers<Action<T1, T2>> m_Handlers;

    BoundCall[] IAuthoredEvent.Authored
    {
        get => m_Handlers.Authored;
        set => m_Handlers.Authored = value;
    }

    public void AddListener(Action<T1, T2> handler) => m_Handlers.Add(handler);

    public void RemoveListener(Action<T1, T2> handler) => m_Handlers.Remove(handler);

    /// <inheritdoc cref="Event.RemoveAllListeners"/>
    public void RemoveAllListeners() => m_Handlers.Clear();

    public void Invoke(T1 first, T2 second)
    {
        foreach (BoundCall call in m_Handlers.Authored)
        {
            if (!call.Target.IsDestroyed)
            {
                // Without a constant the operation must take both values or none; one with a
                // single parameter doesn't fit the delegate.
                Guard.Call(call.AsAction<T1, T2>(), first, second, call.Target);
            }
        }

        foreach (Action<T1, T2> handler in m_Handlers.Take())
        {
            Guard.Call(handler, first, second);
        }
    }
}

/// <summary>Listeners that take three values.</summary>
public sealed class Event<T1, T2, T3> : IAuthoredEvent
{
    private Handlers<Action<T1, T2, T3>> m_Handlers;

    BoundCall[] IAuthoredEvent.Authored
    {
        get => m_Handlers.Authored;
        set => m_Handlers.Authored = value;
    }

    public void AddListener(Action<T1, T2, T3> handler) => m_Handlers.Add(handler);

    public void RemoveListener(Action<T1, T2, T3> handler) => m_Handlers.Remove(handler);

    /// <inheritdoc cref="Event.RemoveAllListeners"/>
    public void RemoveAllListeners() => m_Handlers.Clear();

    public void Invoke(T1 first, T2 second, T3 third)
    {
        foreach (BoundCall call in m_Handlers.Authored)
        {
            if (!call.Target.IsDestroyed)
            {
                Guard.Call(call.AsAction<T1, T2, T3>(), first, second, third, call.Target);
            }
        }

        foreach (Action<T1, T2, T3> handler in m_Handlers.Take())
        {
            // No context is given, so Guard looks for the owner itself if the handler fails.
            Guard.Call(handler, first, second, third);
        }
    }
}
