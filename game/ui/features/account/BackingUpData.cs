/*
 * Walks through information, address, PIN and confirmation windows, with m_CurrentState naming the
 * present step. OnNext either moves on or sends a request to ZanuAccountManager and calls Wait.
 * OnUpdate then polls the status each frame, and enters the next step on success or gives touches
 * back on failure. The last step is left through the base class's OnFinish or OnCancel.
 */
using System;
using App.UI;
using App.ZanuAccount;
using Engine;
using Status = App.ZanuAccount.ZanuAccountManager.Status;

namespace App.General;

/// <summary>Lets the player register a mail address, by which another device can take the account over.</summary>
public sealed class BackingUpData : AccountDialog
{
    /// <summary>
    /// Static, because Dispose may come while the dialog is still loading and there is no instance
    /// to tell.
    /// </summary>
    private static bool m_IsDisposed;

    [Authored] private TweenWindow m_InformationWindow = null!;
    [Authored] private TweenWindow m_EnterEmailWindow = null!;
    [Authored] private TweenWindow m_EnterPinWindow = null!;
    [Authored] private TweenWindow m_ConfirmationWindow = null!;
    [Authored] private InputField m_InputEmailAddress = null!;
    [Authored] private InputField m_InputPassword = null!;
    [Authored] private InputField m_InputPincoad = null!;
    private State m_CurrentState;
    /// <summary>
    /// True from sending a request until its result is handled; without it OnUpdate would act on a
    /// status nobody waits for.
    /// </summary>
    private bool m_IsWaiting;

    private enum State
    {
        Initialize = 0,
        EnterEmail = 1,
        EnterPin = 2,
        Finish = 3,
    }

    /// <param name="onSuccess">The address is registered.</param>
    /// <param name="onFailure">The player has cancelled.</param>
    public static void Execute(Action? onSuccess, Action? onFailure)
    {
        // Cleared for each new run, or Begin would destroy the dialog after an earlier Dispose.
        m_IsDisposed = false;
        Load<BackingUpData>("Prefabs/UI/BackingUpData", onSuccess, onFailure);
    }

    /// <summary>Ends it, wherever it is, and tells nobody.</summary>
    public static void Dispose()
    {
        m_IsDisposed = true;
        Dialogs.ClearAll<BackingUpData>();
    }

    public void OnNext()
    {
        switch (m_CurrentState)
        {
            case State.Initialize:
                Enter(State.EnterEmail);
                break;
            case State.EnterEmail:
                ZanuAccountManager.RegisterEmailAddressAndPasswordStart(m_InputEmailAddress.Value, m_InputPassword.Value);
                Wait();
                break;
            case State.EnterPin:
                ZanuAccountManager.RegisterEmailAddressAndPasswordComplete(m_InputPincoad.Value);
                Wait();
                break;
        }
    }

    protected override void Begin()
    {
        // It may have been ended before its template was there.
        if (m_IsDisposed)
        {
            // Setup has already taken the back key; OnDestroy gives it back. Neither callback
            // runs.
            GameObject.Destroy();
            return;
        }

        Enter(State.Initialize);
    }

    protected override void OnUpdate()
    {
        Status status = ZanuAccountManager.RegisterEmailAddressAndPasswordStatus();
        if (!m_IsWaiting || status == Status.Processing)
        {
            return;
        }

        // Cleared first, so that one result moves the dialog by one step only.
        m_IsWaiting = false;
        if (status == Status.Success)
        {
            // After EnterEmail comes EnterPin, and after EnterPin comes Finish. On failure the
            // state stays, so OnNext sends the same step again with the corrected input.
            Enter(m_CurrentState == State.EnterEmail ? State.EnterPin : State.Finish);
        }
        else
        {
            // The player has been told what is wrong, and can correct it.
            enableTouch = true;
        }
    }

    private void Wait()
    {
        m_IsWaiting = true;
        // Keeps OnNext from being pressed twice for one request; Show or a failure turns touches
        // on again.
        enableTouch = false;
    }

    private void Enter(State state)
    {
        m_CurrentState = state;
        Show(state switch
        {
            State.EnterEmail => m_EnterEmailWindow,
            State.EnterPin => m_EnterPinWindow,
            State.Finish => m_ConfirmationWindow,
            _ => m_InformationWindow,
        });
    }
}
