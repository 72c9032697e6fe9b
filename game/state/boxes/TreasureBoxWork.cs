using App.Data;
using App.General;

namespace App.Work;

/// <summary>A treasure box that the player has won; it can be opened once its time has passed.</summary>
public sealed class TreasureBoxWork
{
    public readonly string uniqId;
    public readonly int treasureBoxId;
    public readonly int treasureBoxTypeId;
    public readonly int intervalTime;
    public readonly int prefabId;
    public readonly int assetId;
    public readonly int monsterTextNameId;
    public readonly string? monsterIconName;
    public readonly string blockName;
    public readonly int typeTextId;

    /// <summary>What the master data lack of the box and its monster stays 0 and empty.</summary>
    public TreasureBoxWork(string uniqId, int treasureBoxId, int timeStarted, int intervalTime, int monsterId, string blockName)
    {
        this.uniqId = uniqId;
        this.treasureBoxId = treasureBoxId;
        this.timeStarted = timeStarted;
        this.intervalTime = intervalTime;
        this.blockName = blockName;
        if (FindType(treasureBoxId) is { } type)
        {
            treasureBoxTypeId = type.id;
            prefabId = type.prefabId;
            assetId = type.elementId;
            typeTextId = type.nameTextId;
        }

        if (monsterId != 0 && Database.instance?.GetMonsterData(monsterId) is { } monster)
        {
            monsterIconName = WorkText.Picture("MonIcon", monster.prefabId);
            monsterTextNameId = monster.nameTextId;
        }
    }

    /// <summary>The grades of boxes.</summary>
    public enum Type
    {
        Cardboard,
        Wood,
        Silver,
        Gold,
        Tamatebako,
    }

    /// <summary>By the server's clock; 0 while the time does not run yet.</summary>
    public int timeStarted { get; set; }

    public bool enableOpen => (long)timeStarted + intervalTime <= (TimeManager.instance?.GetUnixTime() ?? 0);

    /// <summary>The master record of a box's type, if the master data have both.</summary>
    internal static TreasureBoxType? FindType(int treasureBoxId) => Database.instance is { } database && database.GetTreasureBox(treasureBoxId) is { } box
        ? database.GetTreasureBoxType(box.treasureBoxType)
        : null;
}
