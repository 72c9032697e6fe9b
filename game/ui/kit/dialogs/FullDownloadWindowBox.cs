/*
 * Leads the player through the full download as a state machine whose states (a question,
 * progress, interruption, success, failure) share one set of texts and buttons. Show loads the
 * window or takes up the present one and enters Init, which goes on to the initial state in
 * m_Callbacks. From there the owner calls SetState and feeds the bar, while a press only runs the
 * callback that fits the current state. States that answer the back key push a handler on entry
 * and remove it on exit. End plays the closing tweens and then deactivates the window.
 */
using System;
using Engine;
using Fwk.Core;
using Fwk.Graphics;
using Fwk.Graphics.UI.Animation;
using Fwk.Scene;

namespace App.UI;

/// <summary>The dialog of the full download. Its buttons only tell the screen that showed it, which moves it from state to state.</summary>
public sealed class FullDownloadWindowBox : SingletonBehaviour<FullDownloadWindowBox>
{
    [Authored] private Text m_TitleText = null!;
    [Authored] private Text m_MessageText = null!;
    [Authored] private Button m_YesButton = null!;
    [Authored] private Button m_NoButton = null!;
    [Authored] private Button m_CloseButton = null!;
    [Authored] private Button m_InterruptionButton = null!;
    [Authored] private TweenAnimation m_Tweener = null!;
    [Authored] private TweenAnimation[] m_TweenerArray = [];
    [Authored] private DownloadProgress m_DonwloadProgress = null!;

    /// <summary>Shows from the first step of the download on, also while it is interrupted.</summary>
    [Authored] private GameObject m_Begun = null!;

    private readonly StateMachine<State> m_StateMachine = new();
    private WindowTweens m_Tweens = null!;
    /// <summary>
    /// Set once, when the window has loaded, and read again at each reopening. EnterInit and the
    /// click handlers need it.
    /// </summary>
    private Callbacks m_Callbacks = null!;

    /// <summary>
    /// Init is only passed through: its entry activates the window and moves on to the initial
    /// state.
    /// </summary>
    public enum State
    {
        Init = 0,
        ShowAbout = 1,
        DLProgress = 2,
        Interruption = 3,
        CompleteFullDownload = 4,
        FailDownload = 5,
        End = 6,
    }

    /// <summary>Opens the window, or opens the present one again as the one who made it wanted.</summary>
    public static void Show(
        Action? onClickAboutYes,
        Action? onClickAboutNo,
        Action? onClickInterruption,
        Action? onClickRestartYes,
        Action? onClickRestartNo,
        Action? onClickClose,
        State initialState)
    {
        if (instance is { } present)
        {
            // The callbacks and the initial state given to this call are dropped here; those kept
            // in m_Callbacks stay in force.
            present.SetState(State.Init);
            return;
        }

        Callbacks callbacks = new(onClickAboutYes, onClickAboutNo, onClickInterruption, onClickRestartYes, onClickRestartNo, onClickClose, initialState);
        Dialogs.LoadHoldingBackKey<FullDownloadWindowBox>("Prefabs/UI/FullDownloadWindowBox", UIRoot.System, window =>
        {
            // Of two that were asked for at once, the first one lives.
            if (window == instance)
            {
                // Has to come before SetState, because entering Init reads initialState from it.
                window.m_Callbacks = callbacks;
                window.SetState(State.Init);
            }
        });
    }

    public static void DestroyInstance() => instance?.GameObject.Destroy();

    public void SetState(State nextState) => m_StateMachine.SetState(nextState);

    /// <summary>
    /// Sets the range and puts the bar at the value without a glide. Call it before
    /// UpdateDownloadProgress, which leaves the range as it is.
    /// </summary>
    public void SetDownloadProgress(int currentValue, int maxValue) => m_DonwloadProgress.Setup(currentValue, maxValue);

    /// <summary>
    /// Changes the figure at once and lets the bar follow by 0.104 of the remaining way in a frame.
    /// After a setup with 30 of 200, an update to 80 moves the bar to 35.2 in the first frame; it
    /// snaps to 80 once it is less than 0.2 away.
    /// </summary>
    public void UpdateDownloadProgress(int currentValue) => m_DonwloadProgress.UpdateValue(currentValue);

    public void OnClickYes() => Answer(m_Callbacks.onClickAboutYes, m_Callbacks.onClickRestartYes);

    public void OnClickNo() => Answer(m_Callbacks.onClickAboutNo, m_Callbacks.onClickRestartNo);

    /// <summary>
    /// Counts only after success, the one state that shows the close button. The window doesn't
    /// close by itself here; the callback's owner has to set End.
    /// </summary>
    public void OnClickClose()
    {
        if (m_StateMachine.currentState == State.CompleteFullDownload)
        {
            m_Callbacks.onClickClose.Call();
        }
    }

    /// <summary>
    /// Serves both the interruption button and the back key during progress. In any other state it
    /// does nothing.
    /// </summary>
    public void OnClickInterruption()
    {
        if (m_StateMachine.currentState == State.DLProgress)
        {
            m_Callbacks.onClickInterruption.Call();
        }
    }

    protected override void OnCreateSingleton()
    {
        m_Tweens = new WindowTweens(this, m_Tweener, m_TweenerArray);
        m_Tweens.ReflectStart();
        m_StateMachine.Add(State.Init, EnterInit);
        // A state that pushes a back key handler on entry, directly or through Ask, needs
        // PopBackKey as its exit act, or its handler would outlast it. CompleteFullDownload and
        // End push none and so have no exit act.
        m_StateMachine.Add(State.ShowAbout, EnterShowAbout, exitAct: PopBackKey);
        m_StateMachine.Add(State.DLProgress, EnterDLProgress, exitAct: PopBackKey);
        m_StateMachine.Add(State.Interruption, () => Ask("OPTION_FULL_DOWNLOAD_INTERRUPTION", "OPTION_FULL_DOWNLOAD_RESTART"), exitAct: PopBackKey);
        m_StateMachine.Add(State.CompleteFullDownload, () => ShowMessage("SYSTEM_DIALOG_INFORMATION", "OPTION_FULL_DOWNLOAD_SUCCESS", asks: false));
        m_StateMachine.Add(State.FailDownload, () => Ask("SYSTEM_DIALOG_ATTENTION", "OPTION_FULL_DOWNLOAD_FAIL"), exitAct: PopBackKey);
        m_StateMachine.Add(State.End, Close);
    }

    protected override void OnDisable() => m_Tweens.Dispose();

    /// <summary>
    /// Removes the handler of a window that is destroyed in the middle of a state, for instance by
    /// DestroyInstance during progress.
    /// </summary>
    protected override void OnDestroySingleton() => PopBackKey();

    private static string Replace(Text text, string id) => TextTag.Replace(text, Texts.Get(id));

    private void EnterInit()
    {
        GameObject.SetActive(true);
        SetState(m_Callbacks.initialState);
    }

    private void EnterShowAbout()
    {
        // Only this state switches it off and only DLProgress switches it on. The others leave it
        // alone, which keeps it visible through an interruption or a failure that follows
        // progress.
        m_Begun.SetActive(false);
        Ask("SYSTEM_DIALOG_ABOUT_FULL_DOWNLOAD", "OPTION_FULL_DOWNLOAD_ABOUT_DL");
        Open();
    }

    private void EnterDLProgress()
    {
        m_Begun.SetActive(true);
        // Runs on each entry, so going on after an interruption plays the popup sound and the
        // opening tweens again. Interruption and FailDownload only change the contents of the open
        // window.
        Open();
        ShowObjects(message: false, answers: false, close: false, progress: true);
        m_TitleText.Content = Replace(m_TitleText, "OPTION_FULL_DOWNLOAD_CAPTION");
        PushBackKey(OnClickInterruption);
    }

    private void Ask(string titleId, string messageId)
    {
        ShowMessage(titleId, messageId, asks: true);
        // The back key stands for No: it leads to onClickAboutNo in ShowAbout, and to
        // onClickRestartNo in Interruption and FailDownload.
        PushBackKey(OnClickNo);
    }

    private void ShowMessage(string titleId, string messageId, bool asks)
    {
        ShowObjects(message: true, answers: asks, close: !asks, progress: false);
        m_TitleText.Content = Replace(m_TitleText, titleId);
        m_MessageText.Content = Replace(m_MessageText, messageId);
    }

    /// <summary>
    /// Sets all six objects on each call, so nothing is left over from the state before. A question
    /// shows the message with Yes and No, the success message has the close button instead, and
    /// progress shows the bar with the interruption button.
    /// </summary>
    private void ShowObjects(bool message, bool answers, bool close, bool progress)
    {
        m_MessageText.GameObject.SetActive(message);
        m_YesButton.GameObject.SetActive(answers);
        m_NoButton.GameObject.SetActive(answers);
        m_CloseButton.GameObject.SetActive(close);
        m_InterruptionButton.GameObject.SetActive(progress);
        m_DonwloadProgress.GameObject.SetActive(progress);
    }

    /// <summary>
    /// The window's object is the key under which PopBackKey finds the handler again. Without a
    /// BackKey instance nothing is registered.
    /// </summary>
    private void PushBackKey(Action action) => BackKey.instance?.Push(GameObject, _ => action());

    private void PopBackKey() => BackKey.instance?.Remove(GameObject);

    /// <summary>
    /// The same two buttons serve two kinds of question, so the state picks the callback: Yes runs
    /// onClickAboutYes in ShowAbout, but onClickRestartYes after an interruption or a failure. In
    /// other states a press does nothing.
    /// </summary>
    private void Answer(Action? about, Action? restart)
    {
        switch (m_StateMachine.currentState)
        {
            case State.ShowAbout:
                about.Call();
                break;
            case State.Interruption or State.FailDownload:
                restart.Call();
                break;
        }
    }

    private void Open()
    {
        SoundSetting.PlaySound(SoundSetting.Type.Popup);
        m_Tweens.Begin(false);
    }

    private void Close()
    {
        m_Tweens.Begin(true);
        // The object is deactivated only when the tweens have ended, so the closing can be seen.
        // It isn't destroyed, and EnterInit can activate it again.
        m_Tweens.CallAtEnd(() =>
        {
            // It may have been shown again meanwhile.
            if (m_StateMachine.currentState == State.End)
            {
                GameObject.SetActive(false);
            }
        });
    }

    /// <summary>What the screen that made the window wants of it.</summary>
    private sealed record Callbacks(
        Action? onClickAboutYes,
        Action? onClickAboutNo,
        Action? onClickInterruption,
        Action? onClickRestartYes,
        Action? onClickRestartNo,
        Action? onClickClose,
        State initialState);
}
