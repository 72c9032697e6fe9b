using System;

namespace Tests;

/// <summary>How long a test waits for what must happen: three minutes, or up to eight on a busy machine that gives it less than one of processor time.</summary>
internal sealed class Patience
{
    private readonly DateTime m_Begin = DateTime.UtcNow;
    private readonly TimeSpan m_Work = Environment.CpuUsage.TotalTime + TimeSpan.FromMinutes(1);

    public bool IsOver => DateTime.UtcNow > m_Begin.AddMinutes(Environment.CpuUsage.TotalTime > m_Work ? 3 : 8);
}
