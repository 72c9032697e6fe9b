using System;
using System.Globalization;

namespace Tests;

/// <summary>How long a test waits for what must happen: three minutes, or up to eight on a busy machine that gives it less than one of processor time. PATIENCE=0.2 waits a fifth of that, for whoever is still writing a screen.</summary>
internal sealed class Patience
{
    private static readonly double s_Share = double.TryParse(Environment.GetEnvironmentVariable("PATIENCE"), CultureInfo.InvariantCulture, out double share) ? share : 1;

    private readonly DateTime m_Begin = DateTime.UtcNow;
    private readonly TimeSpan m_Work = Environment.CpuUsage.TotalTime + TimeSpan.FromMinutes(s_Share);

    public bool IsOver => DateTime.UtcNow > m_Begin.AddMinutes(s_Share * (Environment.CpuUsage.TotalTime > m_Work ? 3 : 8));
}
