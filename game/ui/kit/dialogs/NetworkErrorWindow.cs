/*
 * Shows a failed request's message, with or without an error code, above a button labelled by
 * WindowType. The Show variants all end in Setup, which hides the help and notice windows, fills
 * in the texts, keeps the action and only then opens the window. The type changes nothing but the
 * label: a retry or a return to the title has to be done by the caller's onClickClose.
 */
using System;
using Engine;
using Fwk.Graphics;

namespace App.UI;

/// <summary>Tells of a failed request; its one button says what a press does. The back key doesn't reach it.</summary>
public sealed class NetworkErrorWindow : Dialog
{
    [Authored] private GameObject m_CloseButton = null!;
    [Authored] private GameObject m_RootMessageWithCode = null!;
    [Authored] private Text m_TextMessage = null!;
    [Authored] private Text m_TextErrorCode = null!;
    [Authored] private Text m_TextMessageWithoutCode = null!;
    [Authored] private Text m_TextButton = null!;
    private Action? m_OnClickClose;

    /// <summary>What a press of the button does.</summary>
    public enum WindowType
    {
        Warning = 0,
        Retry = 1,
        ReturnTitle = 2,
        OK = 3,
    }

    protected override bool holdsBackKey => false;

    /// <param name="message">The game's default for errors when it is empty.</param>
    /// <param name="errorCode">Left out when it is empty.</param>
    /// <param name="windowType">Chooses the button's label.</param>
    /// <param name="onClickClose">Runs at the press, before the window closes.</param>
    public static void Show(string? message, string? errorCode, WindowType windowType, Action? onClickClose) =>
        Dialogs.Load<NetworkErrorWindow>(
            "Prefabs/UI/NetworkErrorWindow", UIRoot.System, window => window.Setup(message, errorCode, windowType, onClickClose));

    /// <summary>
    /// The null message makes Setup take the default error text.
    /// </summary>
    public static void Show(string? errorCode, WindowType windowType, Action? onClickClose) => Show(null, errorCode, windowType, onClickClose);

    public static void ShowWithoutCode(string? message, WindowType windowType, Action? onClickClose) => Show(message, null, windowType, onClickClose);

    public static void ClearAll() => Dialogs.ClearAll<NetworkErrorWindow>();

    /// <summary>
    /// Hands the action to TryAction of the base class instead of calling it directly.
    /// </summary>
    public void OnClickClose() => TryAction(m_OnClickClose);

    protected override void Activate() => m_CloseButton.SetActive(true);

    protected override void Deactivate() => m_CloseButton.SetActive(false);

    /// <summary>
    /// OK and any value without an arm of its own get the plain OK label.
    /// </summary>
    private static string GetButtonTextId(WindowType type) => type switch
    {
        WindowType.Warning => "SYSTEM_BUTTON_AGREE",
        WindowType.Retry => "SYSTEM_BUTTON_RETRY",
        WindowType.ReturnTitle => "SYSTEM_BUTTON_RETURN_TITLE",
        _ => "SYSTEM_BUTTON_OK",
    };

    private void Setup(string? message, string? errorCode, WindowType windowType, Action? onClickClose)
    {
        HelpWindow.Hide();
        NoticeWindow.Hide();
        LocalizeManager texts = LocalizeManager.instance!;
        // Null and empty count alike. With no message and the code "42", the window shows the
        // default error text, and the code line is the localized prefix followed by 42.
        SetupText(
            string.IsNullOrEmpty(message) ? texts.GetClientText("SYSTEM_DIALOG_DEFAULT_ERROR") : message,
            string.IsNullOrEmpty(errorCode) ? null : texts.GetClientText("SYSTEM_DIALOG_ERROR_CODE") + errorCode);
        m_TextButton.Content = texts.GetClientText(GetButtonTextId(windowType));
        m_OnClickClose = onClickClose;
        Open();
    }

    /// <summary>
    /// A null code, not an empty one, chooses the layout without a code, which is why Setup turns
    /// an empty code into null. Both message texts are filled, so whichever layout is active has
    /// the message.
    /// </summary>
    private void SetupText(string message, string? code)
    {
        m_RootMessageWithCode.SetActive(code is not null);
        m_TextMessageWithoutCode.GameObject.SetActive(code is null);
        m_TextMessage.Content = message;
        m_TextMessageWithoutCode.Content = message;
        m_TextErrorCode.Content = code ?? "";
    }
}
