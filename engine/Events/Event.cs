using System;

namespace Engine;

/// <summary>Listeners without values. Who listens when it is raised is called, whatever the others do to the list.</summary>
public sealed class Event
{
    private Handlers<Action> m_Handlers;

    public void AddListener(Action handler) => m_Handlers.Add(handler);

    public void RemoveListener(Action handler) => m_Handlers.Remove(handler);

    /// <summary>Removes what code has added; authored handlers stay.</summary>
    public void RemoveAllListeners() => m_Handlers.Clear();

    public void Invoke()
    {
        foreach (Action handler in m_Handlers.Authored)
        {
            Guard.Call(handler);
        }

        foreach (Action handler in m_Handlers.Added)
        {
            Guard.Call(handler);
        }
    }

    internal void AddAuthored(Action handler) => m_Handlers.AddAuthored(handler);
}

/// <summary>Listeners that take one value.</summary>
public sealed class Event<T>
{
    private Handlers<Action<T>> m_Handlers;

    public void AddListener(Action<T> handler) => m_Handlers.Add(handler);

    public void RemoveListener(Action<T> handler) => m_Handlers.Remove(handler);

    /// <inheritdoc cref="Event.RemoveAllListeners"/>
    public void RemoveAllListeners() => m_Handlers.Clear();

    public void Invoke(T value)
    {
        foreach (Action<T> handler in m_Handlers.Authored)
        {
            Guard.Call(handler, value);
        }

        foreach (Action<T> handler in m_Handlers.Added)
        {
            Guard.Call(handler, value);
        }
    }

    internal void AddAuthored(Action<T> handler) => m_Handlers.AddAuthored(handler);
}

/// <summary>Listeners that take two values.</summary>
public sealed class Event<T1, T2>
{
    private Handlers<Action<T1, T2>> m_Handlers;

    public void AddListener(Action<T1, T2> handler) => m_Handlers.Add(handler);

    public void RemoveListener(Action<T1, T2> handler) => m_Handlers.Remove(handler);

    /// <inheritdoc cref="Event.RemoveAllListeners"/>
    public void RemoveAllListeners() => m_Handlers.Clear();

    public void Invoke(T1 first, T2 second)
    {
        foreach (Action<T1, T2> handler in m_Handlers.Authored)
        {
            Guard.Call(handler, first, second);
        }

        foreach (Action<T1, T2> handler in m_Handlers.Added)
        {
            Guard.Call(handler, first, second);
        }
    }

    internal void AddAuthored(Action<T1, T2> handler) => m_Handlers.AddAuthored(handler);
}

/// <summary>Listeners that take three values.</summary>
public sealed class Event<T1, T2, T3>
{
    private Handlers<Action<T1, T2, T3>> m_Handlers;

    public void AddListener(Action<T1, T2, T3> handler) => m_Handlers.Add(handler);

    public void RemoveListener(Action<T1, T2, T3> handler) => m_Handlers.Remove(handler);

    /// <inheritdoc cref="Event.RemoveAllListeners"/>
    public void RemoveAllListeners() => m_Handlers.Clear();

    public void Invoke(T1 first, T2 second, T3 third)
    {
        foreach (Action<T1, T2, T3> handler in m_Handlers.Authored)
        {
            Guard.Call(() => handler(first, second, third));
        }

        foreach (Action<T1, T2, T3> handler in m_Handlers.Added)
        {
            Guard.Call(() => handler(first, second, third));
        }
    }

    internal void AddAuthored(Action<T1, T2, T3> handler) => m_Handlers.AddAuthored(handler);
}
