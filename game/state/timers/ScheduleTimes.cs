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
