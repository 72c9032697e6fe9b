using System;
using Engine;
using Fwk.Core;

namespace App.Development;

/// <summary>One of the texts in the open list of a <see cref="Dropdown"/>.</summary>
public sealed class DropdownRow : Component
{
    [Authored] private Text m_TextName = null!;
    [Authored] private GameObject m_Mark = null!;

    private Action? m_OnClick;

    public void Setup(string name, bool isChosen, Action onClick)
    {
        m_TextName.Content = name;
        m_Mark.SetActive(isChosen);
        m_OnClick = onClick;
    }

    public void OnClickRow() => m_OnClick.Call();
}
