using System;
using Engine;

namespace Tests;

/// <summary>Goes with the frames of a game, and after it with those of the next one.</summary>
internal sealed class FrameClock : TimeProvider
{
    private DateTimeOffset m_Begin = new(2026, 4, 1, 9, 0, 0, TimeSpan.Zero);
    private EngineHost? m_Host;

    public override TimeZoneInfo LocalTimeZone => TimeZoneInfo.Utc;

    public void GoWith(EngineHost host)
    {
        m_Begin = GetUtcNow().AddSeconds(-host.Clock.RealElapsed);
        m_Host = host;
    }

    public override DateTimeOffset GetUtcNow() => m_Begin.AddSeconds(m_Host?.Clock.RealElapsed ?? 0);
}
