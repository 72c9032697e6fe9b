namespace Engine;

/// <summary>A stretch of a track. Clips of other kinds derive from it.</summary>
public class TimelineClip
{
    [Authored] private string m_Name = "";
    [Authored] private double m_At;
    [Authored] private double m_Length;

    public string Name => m_Name;

    /// <summary>In seconds from the start of the timeline.</summary>
    public double Start => m_At;

    /// <summary>The first moment after it; without a written length it lasts to the end of the timeline.</summary>
    public double End { get; private set; }

    public TimelineTrack Track { get; private set; } = null!;

    /// <summary>OnEnter is due or has run, OnLeave isn't.</summary>
    internal bool IsEntered { get; set; }

    /// <summary>Playing or a jump has come to it.</summary>
    protected internal virtual void OnEnter()
    {
    }

    /// <summary>Playing has passed its end, a jump has gone elsewhere, or the director was stopped. When that is destroyed nobody hears.</summary>
    protected internal virtual void OnLeave()
    {
    }

    internal bool Contains(double time) => time >= Start && time < End;

    internal void Begin(TimelineTrack track, double timelineLength)
    {
        Track = track;
        End = m_Length > 0 ? m_At + m_Length : timelineLength;
    }
}
