using System;

namespace Engine;

/// <summary>Drops superseded answers: of several loads for one place, only the one asked for last is handed on.</summary>
public sealed class Latest
{
    private int m_Number;

    /// <summary>Wraps the handler of a new load; answers of earlier ones are dropped from now on.</summary>
    public Action<T> Take<T>(Action<T> handler)
    {
        int number = ++m_Number;
        return answer =>
        {
            if (number == m_Number)
            {
                handler(answer);
            }
        };
    }

    /// <summary>Drops the answer that is still awaited, if any.</summary>
    public void Cancel() => m_Number++;
}
