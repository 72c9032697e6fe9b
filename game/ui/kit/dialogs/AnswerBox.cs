using System;
using Engine;
using Fwk.Core;
using Fwk.Scene;

namespace App.UI;

/// <summary>Base of the boxes that tell something, with one button, or ask something, with Yes and No.</summary>
public abstract class AnswerBox : Dialog
{
    [Authored] private GameObject m_YesButton = null!;
    [Authored] private GameObject m_NoButton = null!;
    [Authored] private GameObject m_Background = null!;
    [Authored] private Text m_TextMessage = null!;
    [Authored] private Text m_TextTitle = null!;
    private bool m_SelectionMode;
    private Action?[] m_Actions = [];
    private Action<Answer>? m_OnClosed;
    private Answer m_FinishType;

    /// <summary>Numbered as the finish types of the boxes are.</summary>
    protected enum Answer
    {
        Ok = 0,
        Yes = 1,
        No = 2,
    }

    /// <summary>The button of a box that doesn't ask.</summary>
    protected abstract GameObject okButton { get; }

    protected GameObject yesButton => m_YesButton;

    protected GameObject noButton => m_NoButton;

    public void OnClickYes() => Decide(Answer.Yes);

    public void OnClickNo() => Decide(Answer.No);

    /// <summary>Fills the box and lets the back key answer No, or press the one button.</summary>
    /// <param name="message">May have text tags, as the title.</param>
    /// <param name="title">Stands in the band above.</param>
    /// <param name="selectionMode">Asks with Yes and No.</param>
    /// <param name="actions">What the one button, Yes and No do.</param>
    /// <param name="onClosed">Told how the box ended, when it has closed.</param>
    /// <param name="block">Keeps touches from what lies behind.</param>
    protected void Setup(string message, string title, bool selectionMode, Action?[] actions, Action<Answer>? onClosed, bool block)
    {
        m_SelectionMode = selectionMode;
        m_Background.SetActive(block);
        m_TextMessage.Content = TextTag.Replace(m_TextMessage, message);
        m_TextTitle.Content = TextTag.Replace(m_TextTitle, title);
        m_Actions = actions;
        m_OnClosed = onClosed;
        BackKey.instance?.Push(GameObject, _ => Decide(selectionMode ? Answer.No : Answer.Ok));
    }

    protected void Decide(Answer answer) => TryAction(() =>
    {
        m_FinishType = answer;
        m_Actions[(int)answer].Call();
    });

    protected override void Activate()
    {
        okButton.SetActive(!m_SelectionMode);
        m_YesButton.SetActive(m_SelectionMode);
        m_NoButton.SetActive(m_SelectionMode);
    }

    protected override void Deactivate()
    {
        okButton.SetActive(false);
        m_YesButton.SetActive(false);
        m_NoButton.SetActive(false);
    }

    protected override void OnClosed() => m_OnClosed.Call(m_FinishType);
}
