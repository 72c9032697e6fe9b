/*
 * Loads a window under the system root, fills it with a message and a button label that depends on
 * the type, and closes it once the action button is pressed. One lock serves both buttons: the
 * action keeps it for good, an inquiry only until its notice reports back.
 */
using System;
using App.Network;
using Engine;
using Fwk.Core;
using Fwk.Graphics;

namespace App.UI;

/// <summary>Warns the player, or tells that the account is banned, and leads to the contact page.</summary>
public sealed class BanWindow : Component
{
    [Authored] private GameObject m_Background = null!;
    [Authored] private Text m_ButtonActionText = null!;
    [Authored] private Button m_ButtonAction = null!;
    [Authored] private Text m_TextMessage = null!;
    [Authored] private TweenWindow m_TweenWindow = null!;
    private Action? m_OnClickAction;
    private bool m_Lock;

    public enum WindowType
    {
        Warning = 0,
        Ban = 1,
    }

    public static void Show(string message, WindowType type, Action? onClickAction) =>
        Dialogs.Load<BanWindow>("Prefabs/UI/BanWindow", UIRoot.System, window => window.Setup(message, type, onClickAction));

    public void OnClickAction()
    {
        if (m_Lock)
        {
            return;
        }

        // Set before the action runs and not released, so a second click during the closing tween
        // can't run it again.
        m_Lock = true;
        try
        {
            m_OnClickAction.Call();
        }
        finally
        {
            // In the finally block, so the window closes and is destroyed even when the action
            // throws.
            m_TweenWindow.Close(GameObject.Destroy);
        }
    }

    /// <summary>Both buttons wait until the contact page is closed.</summary>
    public void OnClickInquiry()
    {
        if (!m_Lock)
        {
            m_Lock = true;
            NoticeWindow.Show("SYSTEM_DIALOG_INQUIRY", NetworkConfig.GetContactEndpoint(), () => m_Lock = false, null);
        }
    }

    private static string GetActionButtonText(WindowType type) => type switch
    {
        WindowType.Ban => Texts.Get("SYSTEM_BUTTON_RETURN_TITLE"),
        WindowType.Warning => Texts.Get("SYSTEM_BUTTON_AGREE"),
        _ => "",
    };

    private void Setup(string message, WindowType type, Action? onClickAction)
    {
        // Help and notice windows are hidden before this one opens.
        HelpWindow.Hide();
        NoticeWindow.Hide();
        m_Background.SetActive(true);
        m_ButtonActionText.Content = GetActionButtonText(type);
        m_ButtonAction.GameObject.SetActive(true);
        m_TextMessage.Content = TextTag.Replace(m_TextMessage, message);
        m_OnClickAction = onClickAction;
        SoundSetting.PlaySound(SoundSetting.Type.Popup);
        m_TweenWindow.Open();
    }
}
