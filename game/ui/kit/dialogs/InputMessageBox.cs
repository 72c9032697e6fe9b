using System;
using Engine;
using Fwk.Core;
using Fwk.Graphics;
using Fwk.Graphics.UI;

namespace App.UI;

/// <summary>Asks for a line of text.</summary>
public sealed class InputMessageBox : Component
{
    [Authored] private InputField m_InputMessage = null!;
    [Authored] private Text m_TextTitle = null!;
    [Authored] private GraphicCast m_GraphicCast = null!;
    private Action<string>? m_OnClickYes;
    private Action? m_OnClickNo;

    /// <param name="message">The text offered for editing.</param>
    /// <param name="title">Shown as it is.</param>
    /// <param name="onClickYes">Gets the text as it stands at the press.</param>
    /// <param name="onClickNo">Runs when the player would rather not.</param>
    /// <param name="block">Keeps touches from what lies behind.</param>
    public static void Show(string message, string title, Action<string>? onClickYes, Action? onClickNo, bool block = true) =>
        Dialogs.Load<InputMessageBox>(
            "Prefabs/UI/InputMessageBox", UIRoot.System, box => box.Setup(message, title, onClickYes, onClickNo, block));

    public static void ClearAll() => Dialogs.ClearAll<InputMessageBox>();

    public void OnClickYes() => Dialogs.Finish(this, () => m_OnClickYes.Call(m_InputMessage.Value));

    public void OnClickNo() => Dialogs.Finish(this, m_OnClickNo);

    private void Setup(string message, string title, Action<string>? onClickYes, Action? onClickNo, bool block)
    {
        m_InputMessage.Value = message;
        m_TextTitle.Content = title;
        m_OnClickYes = onClickYes;
        m_OnClickNo = onClickNo;
        m_GraphicCast.GameObject.SetActive(block);
        EngineHost.Current.Input.Select(m_InputMessage.GameObject);
    }
}
