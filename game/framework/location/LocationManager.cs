using System.Numerics;
using Engine;

/// <summary>The way to the device that finds the player's place. Between <see cref="Destroy"/> and <see cref="Create"/> there is none: nothing runs and nothing is found.</summary>
public static class LocationManager
{
    private static IPositioning? m_Instance;

    public enum Status
    {
        Stopped = 0,
        Initializing = 1,
        Running = 2,
        Failed = 3,
    }

    public static void Create() => m_Instance ??= EngineHost.Current.Devices.Positioning;

    public static void Destroy()
    {
        m_Instance?.Stop();
        m_Instance = null;
    }

    public static void Start() => m_Instance?.Start();

    public static void Stop() => m_Instance?.Stop();

    public static Status GetStatus() => (Status)(m_Instance?.Status ?? PositioningStatus.Stopped);

    public static LocationData GetLocationData() =>
        m_Instance?.Fix is { Time: not 0 } fix ? new LocationData(fix.Place.Latitude, fix.Place.Longitude, fix.Time) : default;

    /// <summary>The earth's magnetic field, in the phone's own directions.</summary>
    public static Vector3 GetCompassRawVector() => EngineHost.Current.Devices.Motion.Magnetism;

    public static float GetCompassTrueHeading() => EngineHost.Current.Devices.Motion.Heading;

    /// <summary>A fix: degrees, and milliseconds since 1970. All are 0 where there is none.</summary>
    public readonly record struct LocationData(double latitude, double longitude, long timestamp);
}
