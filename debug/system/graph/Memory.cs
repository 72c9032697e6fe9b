using System;
using System.Diagnostics;
using System.Globalization;
using Engine;

namespace Fwk.DebugSystem.FPSGraph;

/// <summary>How much memory the game's own objects take of their heap, and the process of the most that it ever had.</summary>
public sealed class Memory : Component
{
    /// <summary>Seconds between two looks, which themselves take memory.</summary>
    private const float Interval = 0.5f;

    [Authored] private Text m_TextManaged = null!;
    [Authored] private Text m_TextTotal = null!;
    private float m_TimeLeft;

    public static string Format(char name, long used, long size) =>
        string.Create(CultureInfo.InvariantCulture, $"{name}:{used / 1024:d6}/{size / 1024:d6} KB({used * 100f / long.Max(size, 1):f1}%)");

    public void SetDisplay(bool value) => GameObject.SetActive(value);

    protected override void OnUpdate()
    {
        m_TimeLeft -= Time.UnscaledDelta;
        if (m_TimeLeft > 0)
        {
            return;
        }

        m_TimeLeft = Interval;
        using Process process = Process.GetCurrentProcess();
        m_TextManaged.Content = Format('M', GC.GetTotalMemory(false), GC.GetGCMemoryInfo().TotalCommittedBytes);
        m_TextTotal.Content = Format('T', process.WorkingSet64, process.PeakWorkingSet64);
    }
}
