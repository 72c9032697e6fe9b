using System;
using Engine;
using Fwk.Core;

namespace App.General;

/// <summary>The server's time: set by every answer of a server, and running on with the frames in between.</summary>
public sealed class TimeManager : SingletonBehaviour<TimeManager>
{
    private double m_UnixTimeMillisecond;
    private int m_FrameOfAnswer;

    /// <summary>Stands still while no frames run, until the next answer sets the time anew.</summary>
    protected override void OnUpdate()
    {
        // The answer came during the time that this frame would add: counted again, it would put the clock ahead of the server's.
        if (m_UnixTimeMillisecond > 0 && m_FrameOfAnswer != Time.Frame)
        {
            m_UnixTimeMillisecond += Time.RealDelta * 1000.0;
        }
    }

    public void SetUnixTimeMillisecond(long unixTimeMillisecond) => (m_UnixTimeMillisecond, m_FrameOfAnswer) = (unixTimeMillisecond, Time.Frame);

    /// <summary>Whole seconds; 0 while no server has told the time.</summary>
    public int GetUnixTime() => (int)Math.Clamp(m_UnixTimeMillisecond / 1000.0, int.MinValue, int.MaxValue);

    public long GetUnixTimeMillisecond() => (long)m_UnixTimeMillisecond;

    /// <summary>In the player's time zone.</summary>
    public DateTime GetDateTime() => UnixTimeToDate((long)(m_UnixTimeMillisecond / 1000.0));

    /// <summary>In the player's time zone; a time that no calendar has gives its first or last day.</summary>
    public DateTime UnixTimeToDate(long unixTime) =>
        DateTimeOffset.FromUnixTimeSeconds(Math.Clamp(
            unixTime,
            DateTimeOffset.MinValue.ToUnixTimeSeconds(),
            DateTimeOffset.MaxValue.ToUnixTimeSeconds())).LocalDateTime;

    /// <summary>A date that isn't marked as UTC counts as the player's time.</summary>
    public long DateToUnixTime(DateTime dateTime) => (dateTime.ToUniversalTime().Ticks - DateTime.UnixEpoch.Ticks) / TimeSpan.TicksPerSecond;

    public bool IsValid() => m_UnixTimeMillisecond != 0;
}
