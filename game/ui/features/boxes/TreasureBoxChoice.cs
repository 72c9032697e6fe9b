/*
 * Shows one way to open a box, with its text, its cost and the icon of what it spends, and hands
 * the whole Content back when pressed. It doesn't run Content.onClick itself, which lets
 * TreasureBoxDialog put that action through its own Decide.
 */
using System;
using System.Globalization;
using Engine;
using Fwk.Core;

namespace App.UI;

/// <summary>A way to open a box now, and what it costs.</summary>
public sealed class TreasureBoxChoice : Component
{
    [Authored] private Text m_Message = null!;
    [Authored] private Text m_SpendingCount = null!;
    [Authored] private Selectable m_DecideButton = null!;
    [Authored] private GameObject m_ObjectWalkStone = null!;
    [Authored] private GameObject m_ObjectKey = null!;

    private Action<Content>? m_OnClicked;
    private Content? m_Content;

    public enum SpendType
    {
        Key,
        WalkStone,
    }

    public void Setup(Content content, Action<Content> onClicked)
    {
        (m_Content, m_OnClicked) = (content, onClicked);
        m_Message.Content = TextTag.Replace(m_Message, content.message);
        // The invariant culture keeps the number free of regional settings, and no group
        // separators are added: 1200 shows as 1200.
        m_SpendingCount.Content = content.spendCount.ToString(CultureInfo.InvariantCulture);
        m_ObjectKey.SetActive(content.type == SpendType.Key);
        m_ObjectWalkStone.SetActive(content.type == SpendType.WalkStone);
    }

    public void OnClick()
    {
        // Before Setup there is no content, and a press does nothing.
        if (m_Content is not null)
        {
            m_OnClicked.Call(m_Content);
        }
    }

    public void SetDecideButtonInteractbale(bool interactable) => m_DecideButton.Interactable = interactable;

    /// <param name="message">What it does.</param>
    /// <param name="spendCount">How much of it.</param>
    /// <param name="type">What it takes.</param>
    /// <param name="onClick">Does it.</param>
    public sealed record Content(string message, int spendCount, SpendType type, Action? onClick);
}
