/*
 * Covers the game with a maintenance message and a single button for going back. Setup hides the
 * help and notice windows, fills in the text and opens the tween; the press runs the caller's
 * action once, and the window destroys itself after its closing tween.
 */
using System;
using Engine;
using Fwk.Core;
using Fwk.Graphics;

namespace App.UI;

/// <summary>The server is under maintenance: the player can only go back to the title.</summary>
public sealed class MaintenanceWindow : Component
{
    [Authored] private GameObject m_Background = null!;
    [Authored] private Button m_ButtonReturn = null!;
    [Authored] private Text m_TextMessage = null!;
    [Authored] private TweenWindow m_TweenWindow = null!;
    private bool m_Decided;
    private Action? m_OnClickReturn;

    public static void Show(string message, Action? onClickReturn) =>
        Dialogs.Load<MaintenanceWindow>("Prefabs/UI/MaintenanceWindow", UIRoot.System, window => window.Setup(message, onClickReturn));

    public void OnClickReturn()
    {
        if (m_Decided)
        {
            return;
        }

        // Set before the action runs, so a second press during the action or the closing tween
        // returns early.
        m_Decided = true;
        try
        {
            m_OnClickReturn.Call();
        }
        finally
        {
            // The window closes even if the action throws; the exception still goes on to the
            // caller.
            m_TweenWindow.Close(GameObject.Destroy);
        }
    }

    private void Setup(string message, Action? onClickReturn)
    {
        HelpWindow.Hide();
        NoticeWindow.Hide();
        m_Background.SetActive(true);
        m_ButtonReturn.GameObject.SetActive(true);
        m_TextMessage.Content = TextTag.Replace(m_TextMessage, message);
        m_OnClickReturn = onClickReturn;
        SoundSetting.PlaySound(SoundSetting.Type.Popup);
        m_TweenWindow.Open();
    }
}
