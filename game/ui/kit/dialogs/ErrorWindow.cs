using System;
using Engine;
using Fwk.Graphics;
using Fwk.Graphics.UI;

namespace App.UI;

/// <summary>A plain window for diagnostics. It shows texts as they are and is there and gone at once.</summary>
public sealed class ErrorWindow : Component
{
    [Authored] private Text m_TextMessage = null!;
    [Authored] private Text m_TextTitle = null!;
    [Authored] private Text m_TextInfo = null!;
    [Authored] private Button m_ButtonOK = null!;
    [Authored] private Button m_ButtonYes = null!;
    [Authored] private Button m_ButtonNo = null!;
    [Authored] private GraphicCast m_GraphicCast = null!;
    private Action? m_OnClickOK;
    private Action? m_OnClickYes;
    private Action? m_OnClickNo;

    /// <param name="message">What happened.</param>
    /// <param name="title">Stands in the band above.</param>
    /// <param name="info">A small line for those who can use it.</param>
    /// <param name="onClickOK">Runs before the window goes.</param>
    /// <param name="block">Keeps touches from what lies behind.</param>
    public static void Show(string message, string title, string info = "", Action? onClickOK = null, bool block = true) =>
        Load(window => window.Setup(message, title, info, false, onClickOK, null, null, block));

    /// <summary>Asks with Yes and No.</summary>
    /// <inheritdoc cref="Show(string, string, string, Action?, bool)"/>
    public static void Show(string message, string title, string info, Action? onClickYes, Action? onClickNo, bool block = true) =>
        Load(window => window.Setup(message, title, info, true, null, onClickYes, onClickNo, block));

    public static void ClearAll() => Dialogs.ClearAll<ErrorWindow>();

    public void OnClickOK() => Dialogs.Finish(this, m_OnClickOK);

    public void OnClickYes() => Dialogs.Finish(this, m_OnClickYes);

    public void OnClickNo() => Dialogs.Finish(this, m_OnClickNo);

    private static void Load(Action<ErrorWindow> onLoad) => Dialogs.Load("Prefabs/UI/ErrorWindow", UIRoot.System, onLoad);

    private void Setup(
        string message, string title, string info, bool selectionMode, Action? onClickOK, Action? onClickYes, Action? onClickNo, bool block)
    {
        m_TextMessage.Content = message;
        m_TextTitle.Content = title;
        m_TextInfo.Content = info;
        m_ButtonOK.GameObject.SetActive(!selectionMode);
        m_ButtonYes.GameObject.SetActive(selectionMode);
        m_ButtonNo.GameObject.SetActive(selectionMode);
        m_OnClickOK = onClickOK;
        m_OnClickYes = onClickYes;
        m_OnClickNo = onClickNo;
        m_GraphicCast.GameObject.SetActive(block);
    }
}
