namespace Engine;

/// <summary>Finds the player's place. It is asked once a frame and never calls by itself.</summary>
public interface IPositioning
{
    PositioningStatus Status { get; }

    /// <summary>The newest fix; its time is 0 while there is none.</summary>
    Fix Fix { get; }

    void Start();

    /// <summary>Also while it doesn't run.</summary>
    void Stop();
}

public enum PositioningStatus
{
    Stopped,
    Initializing,
    Running,
    Failed,
}

/// <summary>Where the player was at a time, in milliseconds since 1970.</summary>
public readonly record struct Fix(long Time, GeoPlace Place);
