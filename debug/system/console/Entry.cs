using Engine;

namespace Fwk.DebugSystem.UIConsole;

/// <summary>What the console keeps of an entry of the log.</summary>
public sealed class Entry(string condition, string stackTrace, Manager.LogTypeFlag type)
{
    private const int MaxLength = 15000;

    public string condition { get; } = CheckLength(condition);

    public string stackTrace { get; } = CheckLength(stackTrace);

    public Manager.LogTypeFlag type { get; } = type;

    /// <summary>A failure with a trace was an exception; nothing here is ever asserted.</summary>
    internal static Entry Of(LogEntry entry) => new(entry.Message, entry.Trace ?? "", entry switch
    {
        { Level: LogLevel.Error, Trace: not null } => Manager.LogTypeFlag.Exception,
        { Level: LogLevel.Error } => Manager.LogTypeFlag.Error,
        { Level: LogLevel.Warning } => Manager.LogTypeFlag.Warning,
        _ => Manager.LogTypeFlag.Log,
    });

    private static string CheckLength(string text) => text.Length < MaxLength ? text : text[..MaxLength];
}
