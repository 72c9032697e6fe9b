using System.Collections.Generic;

namespace Server.Players;

/// <summary>What quests count, from the first day on and since this morning.</summary>
public sealed class DeedBook
{
    public Dictionary<string, long> Ever { get; init; } = [];

    public Dictionary<string, long> Today { get; init; } = [];

    /// <summary>The day that <see cref="Today"/> is about.</summary>
    public int Day { get; set; }
}
