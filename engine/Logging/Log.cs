using System;
using System.Collections.Generic;
using System.Reflection;

namespace Engine;

public enum LogLevel
{
    Info,
    Warning,
    Error,
}

/// <summary>One line of the log; the trace is there for failures only.</summary>
public readonly record struct LogEntry(LogLevel Level, string Message, string? Trace);

/// <summary>The one hub through which everything is logged.</summary>
public static class Log
{
    private static readonly Dictionary<(int Object, string Callback, Type Kind, MethodBase? Place), int> s_Failures = [];

    /// <summary>Raised for every entry, on the thread that logs.</summary>
    public static event Action<LogEntry>? Written;

    public static void Info(string message) => Write(LogLevel.Info, message);

    public static void Warning(string message) => Write(LogLevel.Warning, message);

    public static void Error(string message) => Write(LogLevel.Error, message);

    /// <summary>Logs a contained exception with the path of its object: the first of a kind in full, repeats at each power of ten.</summary>
    public static void Failure(EngineObject? context, string callback, Exception exception)
    {
        string place = context switch
        {
            Component { GameObject: { } target } component => $"{target.Path} ({component.GetType().Name}.{callback})",
            GameObject target => $"{target.Path} ({callback})",
            null => callback,
            _ => $"{context} ({callback})",
        };

        int count;
        lock (s_Failures)
        {
            var key = (context?.GetHashCode() ?? 0, callback, exception.GetType(), exception.TargetSite);
            count = s_Failures.GetValueOrDefault(key) + 1;
            s_Failures[key] = count;
        }

        if (count == 1)
        {
            Write(LogLevel.Error, $"{place}: {exception.GetType().Name}: {exception.Message}", exception.StackTrace);
        }
        else if (IsPowerOfTen(count))
        {
            Write(LogLevel.Error, $"{place}: {exception.GetType().Name}, {count} times by now");
        }
    }

    /// <summary>Forgets which failures were logged already, as a new host does.</summary>
    internal static void Reset()
    {
        lock (s_Failures)
        {
            s_Failures.Clear();
        }
    }

    private static void Write(LogLevel level, string message, string? trace = null)
    {
        LogEntry entry = new(level, message, trace);
        foreach (Action<LogEntry> hearer in Delegate.EnumerateInvocationList(Written))
        {
            try
            {
                hearer(entry);
            }
            catch (Exception)
            {
                // Such as a terminal that was closed meanwhile: there is nobody left to tell, and whoever logs goes on.
            }
        }
    }

    private static bool IsPowerOfTen(int count)
    {
        while (count % 10 == 0)
        {
            count /= 10;
        }

        return count == 1;
    }
}
