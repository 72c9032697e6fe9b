using Server.World;

namespace Server.Rules;

/// <summary>What all rules go by: the tables, the constants and the country. All threads may share it.</summary>
public sealed class Rulebook(string tablesFolder)
{
    public MasterTables Tables { get; } = new(tablesFolder);

    public Numbers Numbers { get; } = new();

    public Country Country { get; } = new();
}
