/*
 * Shows one Test and passes clicks on, redrawing its state only when Controller.Run has set
 * isChanged.
 */
using System;
using Engine;

namespace App.Sequence.Development.ApiTest;

/// <summary>Starts a test, and says how often it has come to its end.</summary>
public sealed class Row : Component
{
    [Authored] private Text m_TextName = null!;
    [Authored] private Text m_TextState = null!;
    private Test m_Test = null!;
    private Action<Test> m_OnClick = null!;

    public void Setup(Test test, Action<Test> onClick)
    {
        m_Test = test;
        m_OnClick = onClick;
        m_TextName.Content = test.name;
        Show();
    }

    public void OnClickBegin() => m_OnClick(m_Test);

    protected override void OnUpdate()
    {
        if (m_Test is { isChanged: true })
        {
            Show();
        }
    }

    private void Show()
    {
        m_Test.isChanged = false;
        // Running comes before finished, since a test can be begun again: with two ends and a
        // third run under way it shows "…", afterwards "OK 3".
        m_TextState.Content = m_Test.running > 0 ? "…" : m_Test.finished > 0 ? $"OK {m_Test.finished}" : "";
    }
}
