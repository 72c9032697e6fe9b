using System;
using System.Collections;
using App.General;
using Engine;
using Fwk.Core;
using Fwk.Graphics;
using Fwk.Scene;

namespace App.UI;

/// <summary>Base of the windows that show a web page. Of each class one is current: a new one closes it, and so can anybody.</summary>
public abstract class WebWindow<T> : Dialog
    where T : WebWindow<T>
{
    private static T? m_Instance;

    [Authored] private GameObject m_CloseButton = null!;
    [Authored] private WebView m_WebView = null!;
    private string m_Url = "";
    private WebViewController? m_WebViewController;
    private Routine? m_Setup;
    private Action? m_OnClickClose;
    private Action? m_OnClosed;

    /// <summary>Presses the close button of the current window, if there is one.</summary>
    public static void Hide()
    {
        if (m_Instance is { } current)
        {
            Guard.Call(current.OnClickClose, current);
        }
    }

    public void OnClickClose() => TryAction(m_OnClickClose);

    protected static void Load(string path, Action<T> setup) => Dialogs.LoadHoldingBackKey<T>(path, UIRoot.System, window =>
    {
        Hide();
        m_Instance = window;
        setup(window);
    });

    protected override void OnDestroy()
    {
        base.OnDestroy();
        m_WebViewController?.Release();
        if (m_Instance == this)
        {
            m_Instance = null;
        }
    }

    protected void Setup(string url, Action? onClickClose, Action? onClosed)
    {
        m_Url = url;
        m_OnClickClose = onClickClose;
        m_OnClosed = onClosed;
        BackKey.instance?.Push(GameObject, _ => OnClickClose());
        if (SequenceManager.instance is not { debugNoCommunication: true })
        {
            SoundSetting.PlaySound(SoundSetting.Type.Popup);
            Open();
        }
    }

    protected override void Activate()
    {
        m_Setup = StartRoutine(SetupWebView());
        m_CloseButton.SetActive(true);
    }

    protected override void Deactivate()
    {
        StopRoutine(m_Setup);
        m_WebViewController?.Close();
        m_CloseButton.SetActive(false);
    }

    protected override void OnClosed() => m_OnClosed.Call();

    /// <summary>A page lies over everything, so it comes when nothing moves any more.</summary>
    private IEnumerator SetupWebView()
    {
        yield return null;
        m_WebViewController = new WebViewController(m_WebView);
        m_WebViewController.Open(m_Url);
    }
}
