/*
 * Runs a delegate inside a try block, so that an exception ends that call alone and not, say, the
 * loop in Event.Invoke around it. The overloads differ in the values they pass on and in what they
 * return. Failures meet in Fail, which logs them and counts them on the component whose code it
 * was. If the caller names no context, FindOwner searches for one through the delegate's target.
 */
using System;
using System.Reflection;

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
            // Called for the log and the count alone; its false is dropped, as the caller gets the
            // fallback.
            Fail(function, context, exception);
            return fallback;
        }
    }

    private static bool Fail(Delegate action, EngineObject? context, Exception exception)
    {
        // Searched only after a failure, so calls that succeed pay nothing for reflection. The 8
        // limits how many closures inside one another are opened.
        context ??= FindOwner(action, 8);
        if (context is Component component)
        {
            component.FailureCount++;
        }

        Log.Failure(context, action.Method.Name, exception);
        return false;
    }

    /// <summary>Whose code a callback is: its object, or the one that its closure was made in, also through callbacks that only hand on.</summary>
    private static EngineObject? FindOwner(object? target, int depth)
    {
        switch (target)
        {
            case EngineObject owner:
                return owner;
            case Delegate callback:
                // Depth stays the same, as only opening a closure uses it up.
                return FindOwner(callback.Target, depth);
            case null:
                return null;
        }

        // Only closures, whose class names start with '<', are opened; another object that is no
        // EngineObject ends the search. The depth also stops a closure whose callback leads back
        // to itself.
        if (depth == 0 || !target.GetType().Name.StartsWith('<'))
        {
            return null;
        }

        // "this" and outer closures have such names, too.
        EngineObject? found = null;
        foreach (FieldInfo field in target.GetType().GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic))
        {
            // Captured objects in fields with ordinary names are passed over: a lambda that merely
            // uses an object doesn't belong to it.
            if (field.Name.StartsWith('<') || field.Name.StartsWith("CS$", StringComparison.Ordinal) || field.FieldType.IsAssignableTo(typeof(Delegate)))
            {
                // The first owner found stays. For a handler wrapped by Latest.Take, the Latest
                // itself gives null, and the field with the handler leads on to its object.
                found ??= FindOwner(field.GetValue(target), depth - 1);
            }
        }

        return found;
    }
}
