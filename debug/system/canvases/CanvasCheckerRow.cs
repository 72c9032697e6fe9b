using System;
using Engine;

namespace App.General;

/// <summary>A canvas to choose, or something that is drawn on one.</summary>
public sealed class CanvasCheckerRow : Component
{
    [Authored] private Text m_TextName = null!;
    private Action? m_OnClick;

    public void Setup(string text, Action? onClick)
    {
        m_TextName.Content = text;
        m_OnClick = onClick;
    }

    public void OnClickChoose() => m_OnClick?.Invoke();
}
