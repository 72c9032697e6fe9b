/*
 * Runs a login form in a web view, then looks for the account and asks for confirmation before
 * keeping it. OnNext opens the processing window, and LogIn starts the form once that is open.
 * From then on OnUpdate polls the manager and Follow enters the next state or Error. Only OnFinish
 * in the Finish state keeps the account and reports success; the error windows are left by
 * cancelling.
 */
using System;
using App.UI;
using App.ZanuAccount;
using Engine;
using Fwk.Core;
using Status = App.ZanuAccount.ZanuAccountManager.Status;

namespace App.General;

/// <summary>Lets the player log in to an account of another device, which then takes this one's place.</summary>
public sealed class TakingOverAccount : AccountDialog
{
    private const float DelayOfSound = 0.3f;

    [Authored] private WebView m_WebView = null!;
    [Authored] private TweenWindow m_InformationWindow = null!;
    [Authored] private TweenWindow m_ProcessingWindow = null!;
    [Authored] private TweenWindow m_ConfirmationWindow = null!;
    [Authored] private TweenWindow m_FailureWindow = null!;
    [Authored] private TweenWindow m_ErrorWindow = null!;
    private State m_CurrentState;

    private enum State
    {
        Initialize = 0,

        /// <summary>The player logs in.</summary>
        Processing = 1,

        /// <summary>The account is being looked for.</summary>
        WaitingComplete = 2,

        /// <summary>It is there, and the player may still say no.</summary>
        Finish = 3,
        Error = 4,
    }

    /// <param name="onSuccess">The account was taken over; the game must start anew.</param>
    /// <param name="onFailure">The player has cancelled.</param>
    public static void Execute(Action? onSuccess, Action? onFailure) =>
        Load<TakingOverAccount>("Prefabs/UI/TakingOverAccount", onSuccess, onFailure);

    public void OnNext()
    {
        if (m_CurrentState == State.Initialize)
        {
            // The state stays Initialize until LogIn runs, so OnUpdate polls nothing while the
            // window opens.
            Show(m_ProcessingWindow, LogIn);
        }
        else if (m_CurrentState == State.Error)
        {
            // The state remains Error, so the player can go back and forth between the error
            // window and this one.
            Show(m_FailureWindow);
        }
    }

    /// <summary>The player has read what a failure means for his data.</summary>
    public void OnCloseFailureWindow() => Show(m_ErrorWindow);

    public override void OnFinish()
    {
        // Without a found account a finish is ignored, and the dialog stays open.
        if (m_CurrentState == State.Finish)
        {
            // Must come before the base call, which runs the success callback at once; that
            // callback can count on the account being kept.
            ZanuAccountManager.KeepFoundAccount();
            base.OnFinish();
        }
    }

    protected override void Begin()
    {
        Enter(State.Initialize);
        StartRoutine(this.CallAfterWaitForSeconds(DelayOfSound, SoundSetting.PlaySound, SoundSetting.Type.Info));
    }

    protected override void OnUpdate()
    {
        switch (m_CurrentState)
        {
            case State.Processing:
                Follow(ZanuAccountManager.LoginFormStatus(), State.WaitingComplete);
                break;
            case State.WaitingComplete:
                Follow(ZanuAccountManager.LoginFormCompleteStatus(), State.Finish);
                break;
        }
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        // Also covers a cancel while the form is showing. After WaitingComplete the call comes a
        // second time.
        ZanuAccountManager.DestroyWebView();
    }

    private void LogIn()
    {
        ZanuAccountManager.CreateWebView(m_WebView);
        ZanuAccountManager.LoginForm();
        // Set last, so that the form has been started before OnUpdate asks for its status.
        m_CurrentState = State.Processing;
    }

    private void Follow(Status status, State next)
    {
        // While processing nothing changes. Any other status changes the state, so each result is
        // followed once.
        if (status != Status.Processing)
        {
            Enter(status == Status.Success ? next : State.Error);
        }
    }

    private void Enter(State state)
    {
        m_CurrentState = state;
        switch (state)
        {
            case State.Initialize:
                Show(m_InformationWindow);
                break;
            case State.WaitingComplete:
                // The form has done its part; the processing window stays until the search ends in
                // Finish or Error.
                ZanuAccountManager.DestroyWebView();
                ZanuAccountManager.LoginFormComplete();
                break;
            case State.Finish:
                Show(m_ConfirmationWindow);
                break;
            case State.Error:
                Show(m_ErrorWindow);
                break;
        }
    }
}
