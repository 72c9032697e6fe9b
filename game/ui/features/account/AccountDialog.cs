/*
 * Carries a dialog from loading to destruction while a derived class decides which window comes
 * next. Load leads to Setup, which keeps the callbacks, takes the back key, opens the background
 * window and calls Begin. From there Show swaps windows, with touches blocked in between. OnCancel
 * and OnFinish both lead to End, which reports the result and closes everything.
 */
using System;
using App.UI;
using Engine;
using Fwk.Core;
using Fwk.Graphics;
using Fwk.Scene;

namespace App.General;

/// <summary>Base of the dialogs that lead the player through several windows, of which one is shown at a time.</summary>
public abstract class AccountDialog : Component
{
    /// <summary>What lies behind all windows.</summary>
    [Authored] private TweenWindow m_Window = null!;

    /// <summary>Lies over all windows, and takes all touches.</summary>
    [Authored] private GameObject m_Blocker = null!;

    private TweenWindow? m_CurrentWindow;
    private Action? m_OnSuccess;
    private Action? m_OnFailure;
    private bool m_IsEnding;

    protected bool enableTouch
    {
        get => !m_Blocker.ActiveSelf;
        set => m_Blocker.SetActive(!value);
    }

    public void OnCancel() => End(m_OnFailure);

    public virtual void OnFinish() => End(m_OnSuccess);

    protected static void Load<T>(string path, Action? onSuccess, Action? onFailure)
        where T : AccountDialog => Dialogs.LoadHoldingBackKey<T>(path, UIRoot.System, dialog => dialog.Setup(onSuccess, onFailure));

    /// <summary>Shows the first window.</summary>
    protected abstract void Begin();

    /// <summary>Shows a window in place of the one before. Touches count again when it is open.</summary>
    protected void Show(TweenWindow window, Action? onOpen = null)
    {
        // Stays off through closing and opening, so that no button is hit in between.
        enableTouch = false;
        TweenWindow? previous = m_CurrentWindow;
        m_CurrentWindow = window;
        Close(previous, () =>
        {
            // A later Show or End may come while the previous window closes. If B is asked for
            // while A still waits, A is dropped here and only B opens.
            if (window == m_CurrentWindow && !m_IsEnding)
            {
                SoundSetting.PlaySound(SoundSetting.Type.Popup);
                Open(window, () =>
                {
                    enableTouch = true;
                    onOpen.Call();
                });
            }
        });
    }

    /// <summary>
    /// Needed for a dialog that is destroyed without passing through End.
    /// </summary>
    protected override void OnDestroy() => BackKey.instance?.Remove(GameObject);

    private static void Open(TweenWindow window, Action? onFinish)
    {
        window.GameObject.SetActive(true);
        window.Open(onFinish);
    }

    private static void Close(TweenWindow? window, Action onFinish)
    {
        // Calls back at once for a missing or hidden window, so the chains in Show and End go on.
        if (window is not { GameObject.ActiveSelf: true })
        {
            onFinish();
            return;
        }

        window.Close(() =>
        {
            window.GameObject.SetActive(false);
            onFinish();
        });
    }

    private void Setup(Action? onSuccess, Action? onFailure)
    {
        m_OnSuccess = onSuccess;
        m_OnFailure = onFailure;
        BackKey.instance?.Push(GameObject, _ => OnCancel());
        Open(m_Window, null);
        Begin();
    }

    private void End(Action? callback)
    {
        // Only the first cancel or finish counts, so just one callback runs.
        if (m_IsEnding)
        {
            return;
        }

        m_IsEnding = true;
        enableTouch = false;
        BackKey.instance?.Remove(GameObject);
        Guard.Call(() => callback.Call(), this);
        // The inner window closes first, then the background, and only then is the object
        // destroyed.
        Close(m_CurrentWindow, () => Close(m_Window, GameObject.Destroy));
    }
}
