/*
 * Polls the location status on each update, turns it into one line of text through GetLine, and
 * rebuilds the label from a capped list whenever there is a line.
 */
using System;
using System.Collections.Generic;
using System.Globalization;
using System.Text;
using Engine;

namespace App.Sequence.Development.GpsTest;

/// <summary>A log of one line a frame, the newest on top.</summary>
public sealed class View : ScreenView
{
    private const int MaxLines = 200;

    [Authored] private Text m_Text = null!;

    private readonly List<string> m_LogList = new(MaxLines);
    private readonly StringBuilder m_Label = new();

    protected override void OnUpdate()
    {
        // On null nothing is logged, and the label keeps its last text.
        if (GetLine() is { } line)
        {
            // The list runs from oldest to newest, so index 0 makes room: with 200 lines held, the
            // next one pushes out the first and the count stays at MaxLines.
            if (m_LogList.Count == MaxLines)
            {
                m_LogList.RemoveAt(0);
            }

            m_LogList.Add(line);
            m_Label.Clear();
            // Walks backwards, which puts the newest line first without reordering the list.
            for (int i = m_LogList.Count - 1; i >= 0; i--)
            {
                m_Label.Append(m_LogList[i]).Append('\n');
            }

            m_Text.Content = m_Label.ToString();
        }
    }

    /// <summary>None while positioning runs without a fix.</summary>
    private static string? GetLine() => LocationManager.GetStatus() switch
    {
        LocationManager.Status.Initializing => GetTime() + "Initializing ...",
        LocationManager.Status.Running => LocationManager.GetLocationData() is { timestamp: not 0 } fix
            ? string.Create(CultureInfo.InvariantCulture, $"{fix.timestamp},{fix.latitude},{fix.longitude}")
            : null,
        LocationManager.Status.Failed => GetTime() + "Error ...",
        _ => GetTime() + "Wait ...",
    };

    private static string GetTime() => DateTime.Now.ToString("yyyyMMdd(HHmmss)", CultureInfo.InvariantCulture);
}
