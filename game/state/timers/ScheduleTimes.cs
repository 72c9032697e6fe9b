namespace App.Work;

/// <summary>How many seconds before the end of an abnormal state its alarm rings.</summary>
public static class AbnormalScheduleTime
{
    public const int MinutesA = 0;
}

/// <summary>How many seconds before the end of a field efficacy its alarms ring.</summary>
public static class EfficacyScheduleTime
{
    public const int MinutesA = 0;
    public const int MinutesB = 60;
    public const int MinutesC = 900;
    public const int MinutesD = 1800;
}

/// <summary>How many seconds before the end of a treasure box's time or slot its alarms ring.</summary>
public abstract class TreasureBoxScheduleTime
{
    public const int MinutesA = 0;
    public const int MinutesB = 900;
    public const int MinutesC = 1800;
    public const int MinutesD = 3600;
    public const int MinutesE = 86400;
}

/// <summary>The alarms of a box that will be lost.</summary>
public sealed class TreasureBoxLostScheduleTime : TreasureBoxScheduleTime
{
    public const string Name = "TreasureBox-Lost";
}

/// <summary>The alarms of a box that can be opened.</summary>
public sealed class TreasureBoxOpenScheduleTime : TreasureBoxScheduleTime
{
    public const string Name = "TreasureBox-Open";
}

/// <summary>The alarms of an empty slot that will be lost.</summary>
public sealed class TreasureBoxSlotLostScheduleTime : TreasureBoxScheduleTime
{
    public const string Name = "TreasureBoxSlot-Lost";
}
