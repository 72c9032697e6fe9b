using System;
using Server.World;

namespace Server.Rules;

/// <summary>What all rules go by: the tables, the constants and the country. All threads may share it.</summary>
public sealed class Rulebook(string tablesFolder, TimeZoneInfo? zone = null)
{
    private const int Morning = 4 * 3600;
    private const int DayLength = 24 * 3600;

    public MasterTables Tables { get; } = new(tablesFolder);

    public Numbers Numbers { get; init; } = new();

    public Country Country { get; } = new();

    public Atlas Atlas => field ??= new Atlas(Country, new Names(Country));

    /// <summary>Days begin at four in the morning, before the first walk. They are counted from 1970.</summary>
    public int DayOf(int time)
    {
        TimeSpan offset = (zone ?? TimeZoneInfo.Utc).GetUtcOffset(DateTimeOffset.FromUnixTimeSeconds(time));
        return (int)((time + (long)offset.TotalSeconds - Morning) / DayLength);
    }
}
