using System;

namespace Engine;

/// <summary>Calls foreign code so that its failure is logged and the caller goes on.</summary>
public static class Guard
{
    /// <summary>False when the call failed.</summary>
    public static bool Call(Action action, EngineObject? context = null)
    {
        try
        {
            action();
            return true;
        }
        catch (Exception exception)
        {
            return Fail(action, context, exception);
        }
    }

    public static bool Call<T>(Action<T> action, T value, EngineObject? context = null)
    {
        try
        {
            action(value);
            return true;
        }
        catch (Exception exception)
        {
            return Fail(action, context, exception);
        }
    }

    public static bool Call<T1, T2>(Action<T1, T2> action, T1 first, T2 second, EngineObject? context = null)
    {
        try
        {
            action(first, second);
            return true;
        }
        catch (Exception exception)
        {
            return Fail(action, context, exception);
        }
    }

    public static bool Call<T1, T2, T3>(Action<T1, T2, T3> action, T1 first, T2 second, T3 third, EngineObject? context = null)
    {
        try
        {
            action(first, second, third);
            return true;
        }
        catch (Exception exception)
        {
            return Fail(action, context, exception);
        }
    }

    /// <summary>The fallback when the call failed.</summary>
    public static T Call<T>(Func<T> function, T fallback, EngineObject? context = null)
    {
        try
        {
            return function();
        }
        catch (Exception exception)
        {
            Fail(function, context, exception);
            return fallback;
        }
    }

    private static bool Fail(Delegate action, EngineObject? context, Exception exception)
    {
        if (context is Component component)
        {
            component.FailureCount++;
        }

        Log.Failure(context ?? action.Target as EngineObject, action.Method.Name, exception);
        return false;
    }
}
