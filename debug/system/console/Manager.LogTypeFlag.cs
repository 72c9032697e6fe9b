using System;

namespace Fwk.DebugSystem.UIConsole;

public sealed partial class Manager
{
    /// <summary>The kinds of entries, as the switches choose them.</summary>
    [Flags]
    public enum LogTypeFlag
    {
        Error = 1,
        Assert = 2,
        Warning = 4,
        Log = 8,
        Exception = 16,
        All = 31,
    }
}
