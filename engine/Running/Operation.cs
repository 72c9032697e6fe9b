using System;

namespace Engine;

/// <summary>Something that goes on beside the frames, such as a load or a request. A routine can yield it. Whoever makes one completes it, on the main thread.</summary>
public class Operation
{
    private Action? m_Completed;

    public bool IsDone { get; private set; }

    /// <summary>From 0 to 1.</summary>
    public virtual float Progress { get; set; }

    /// <summary>Why it failed, or null.</summary>
    public string? Error { get; private set; }

    /// <summary>Calls when it is done; at once when it is done already.</summary>
    public void OnCompleted(Action handler)
    {
        if (IsDone)
        {
            handler();
        }
        else
        {
            m_Completed += handler;
        }
    }

    /// <summary>Ends it, once; everyone who waits hears of it.</summary>
    /// <param name="error">Why it failed, if so.</param>
    public void Complete(string? error = null)
    {
        if (IsDone)
        {
            return;
        }

        IsDone = true;
        Progress = 1;
        Error = error;
        foreach (Delegate handler in m_Completed?.GetInvocationList() ?? [])
        {
            Guard.Call((Action)handler);
        }

        m_Completed = null;
    }
}

/// <summary>An operation with a result, which is missing when it failed.</summary>
public sealed class Operation<T> : Operation
    where T : class
{
    public T? Result { get; private set; }

    public void Complete(T? result, string? error = null)
    {
        if (!IsDone)
        {
            Result = result;
            Complete(error);
        }
    }
}
