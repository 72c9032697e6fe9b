/*
 * Plays a full-screen trick as a chain of states, moved on by frame updates, taps and the ends of
 * the animation and the fades. StartGorumoEffect leaves Init for SnapScreen; once the picture
 * arrives the guest shows and idles, then a fade covers the screen, holds and clears again, and
 * the object destroys itself. The three callbacks given at the start are called on leaving
 * SnapScreen, on entering FadeInIdle and on entering End. OnCreate has to run before
 * StartGorumoEffect, since it registers the states.
 */
using System;
using Engine;
using Fwk.Core;
using Fwk.Graphics;
using Fwk.Graphics.UI;
using Fwk.Graphics.UI.Animation;

namespace App.Sequence.TreasureBoxOpening.Gorumo;

/// <summary>A guest tears the screen open, plays his trick and hides it in smoke. What lies behind may change meanwhile.</summary>
public sealed class GorumoProduction : Component, IPointerClickHandler
{
    /// <summary>
    /// Size of the picture, whatever the screen's own; both snap images share the one texture.
    /// </summary>
    private const int RESIZED_WIDTH = 256;
    private const int RESIZED_HEIGHT = 512;

    [Authored] private TweenAlpha m_FadeImageTween = null!;
    [Authored] private float m_TavrikoIdleDuration = 3;
    [Authored] private float m_FadeInIdleDuration = 3;

    /// <summary>Takes the taps.</summary>
    [Authored] private GraphicCast m_GraphicRayCaster = null!;

    /// <summary>Switched off in the template.</summary>
    [Authored] private Animator m_Animator = null!;
    [Authored] private GameObject m_KelpRoot = null!;
    [Authored] private GameObject m_BurstBillEffectPrefab = null!;
    [Authored] private Image m_FadeImage = null!;
    [Authored] private RawImage m_LeftSnapRawImage = null!;
    [Authored] private RawImage m_RightSnapRawImage = null!;

    private readonly StateMachine<State> m_StateMachine = new();
    private GameObject? m_BurstBillEffectInstance;
    private Texture? m_Snap;
    private Action? m_OnComplete;
    private Action? m_OnFadeInIdle;
    private Action? m_OnCompleteSnap;
    /// <summary>
    /// Seconds spent in the current idle state. TavrikoIdle and FadeInIdle share it, so each sets
    /// it to 0 on entry.
    /// </summary>
    private float m_CurrentTime;
    private bool m_ImmediateEnd;

    private enum State
    {
        Init,
        SnapScreen,
        Tavriko,
        TavrikoIdle,
        FadeInBegin,
        FadeInIdle,
        FadeInEnd,
        FadeOutBegin,
        FadeOutEnd,
        End,
    }

    /// <summary>Hands over a new one, which waits for its start.</summary>
    public static void Load(Action<GorumoProduction> onLoad) =>
        UI.Dialogs.Load("Prefabs/Sequence/TreasureBoxOpening/Gorumo/GorumoProduction", UIRoot.Foreground, onLoad);

    /// <param name="onCompleteSnap">A picture of the screen covers it.</param>
    /// <param name="onFadeInIdle">Nothing of the screen shows for a while.</param>
    /// <param name="onComplete">The screen shows again; the production is gone with the next frame.</param>
    public void StartGorumoEffect(Action? onCompleteSnap, Action? onFadeInIdle, Action? onComplete)
    {
        (m_OnCompleteSnap, m_OnFadeInIdle, m_OnComplete) = (onCompleteSnap, onFadeInIdle, onComplete);
        m_StateMachine.SetState(State.SnapScreen);
    }

    /// <summary>Goes on to the smoke.</summary>
    public void ImmediateEnd()
    {
        if (m_ImmediateEnd)
        {
            return;
        }

        // Stays false for a tap in another state, such as SnapScreen, so that an early tap doesn't
        // use up the one that counts.
        m_ImmediateEnd = m_StateMachine.currentState is State.Tavriko or State.TavrikoIdle or State.FadeInIdle;
        if (m_StateMachine.currentState is State.Tavriko or State.TavrikoIdle)
        {
            m_StateMachine.SetState(State.FadeInBegin);
        }
    }

    public void OnPointerClick(PointerEventData data)
    {
        if (data.Button == PointerButton.Left)
        {
            ImmediateEnd();
        }
    }

    /// <summary>
    /// Serves both runs of the tween: after the forward one the screen is covered and the hold
    /// begins, after the reverse one the production ends.
    /// </summary>
    public void OnEndFade() => m_StateMachine.SetState(m_FadeImageTween.isReverse ? State.FadeOutEnd : State.FadeInIdle);

    public void OnEndKelpiAnimation()
    {
        // A tap may have moved on to FadeInBegin while the animation still runs, as the guest is
        // hidden only in FadeInIdle. Without this check its late end would set the machine back to
        // TavrikoIdle.
        if (m_StateMachine.currentState == State.Tavriko)
        {
            m_StateMachine.SetState(State.TavrikoIdle);
        }
    }

    /// <summary>
    /// Made without a parent, so it doesn't go with this object; OnDestroy has to destroy it.
    /// </summary>
    public void OnBurstBill() => m_BurstBillEffectInstance = GameObject.Instantiate(m_BurstBillEffectPrefab);

    protected override void OnCreate()
    {
        m_StateMachine.Add(State.Init, Reset);
        // The picture already covers the screen when the exit action runs, because OnSnapped
        // enables both images before it sets the next state.
        m_StateMachine.Add(State.SnapScreen, SnapScreen, exitAct: () => m_OnCompleteSnap.Call());
        m_StateMachine.Add(State.Tavriko, () => ShowGuest(true));
        m_StateMachine.Add(State.TavrikoIdle, () => m_CurrentTime = 0, () => WaitFor(m_TavrikoIdleDuration, State.FadeInBegin));
        m_StateMachine.Add(State.FadeInBegin, () => Fade(isReverse: false));
        m_StateMachine.Add(State.FadeInIdle, BeginFadeInIdle, () => WaitFor(m_FadeInIdleDuration, State.FadeInEnd));
        // Passes straight on, so SetState is called from within an enter action; FadeOutEnd does
        // the same.
        m_StateMachine.Add(State.FadeInEnd, () => m_StateMachine.SetState(State.FadeOutBegin));
        m_StateMachine.Add(State.FadeOutBegin, () => Fade(isReverse: true));
        m_StateMachine.Add(State.FadeOutEnd, () => m_StateMachine.SetState(State.End));
        m_StateMachine.Add(State.End, Finish);
        m_StateMachine.SetState(State.Init);
    }

    protected override void OnUpdate() => m_StateMachine.Update();

    protected override void OnDestroy()
    {
        m_OnComplete = m_OnFadeInIdle = m_OnCompleteSnap = null;
        m_Snap?.Destroy();
        m_BurstBillEffectInstance?.Destroy();
    }

    private void Reset()
    {
        m_ImmediateEnd = false;
        m_GraphicRayCaster.Enabled = false;
        m_FadeImage.GameObject.SetActive(false);
        m_LeftSnapRawImage.Enabled = m_RightSnapRawImage.Enabled = false;
        ShowGuest(false);
    }

    private void ShowGuest(bool isShown)
    {
        m_Animator.Enabled = isShown;
        m_KelpRoot.SetActive(isShown);
    }

    private void SnapScreen()
    {
        m_GraphicRayCaster.Enabled = true;
        UIRoot.instance!.Transform.Find("Camera")!.GameObject.AddComponent<ScreenCapture>().SnapOneShot(RESIZED_WIDTH, RESIZED_HEIGHT, OnSnapped);
    }

    private void OnSnapped(Texture snap)
    {
        // The capture sits on the camera's object and can outlive this one. The texture is this
        // class's to destroy, and OnDestroy has already run by then, so it has to happen here.
        if (IsDestroyed)
        {
            snap.Destroy();
            return;
        }

        m_Snap = m_LeftSnapRawImage.Texture = m_RightSnapRawImage.Texture = snap;
        m_LeftSnapRawImage.Enabled = m_RightSnapRawImage.Enabled = true;
        m_StateMachine.SetState(State.Tavriko);
    }

    private void WaitFor(float seconds, State next)
    {
        m_CurrentTime += Time.Delta;
        if (m_CurrentTime >= seconds)
        {
            m_StateMachine.SetState(next);
        }
    }

    private void Fade(bool isReverse)
    {
        // Reset left the image off, so the first fade has to switch it on.
        m_FadeImage.GameObject.SetActive(true);
        m_FadeImageTween.Begin(isReverse);
    }

    private void BeginFadeInIdle()
    {
        m_CurrentTime = 0;
        // The closed fade hides the guest's going, and the callback may then change what lies
        // behind.
        ShowGuest(false);
        m_OnFadeInIdle.Call();
    }

    private void Finish()
    {
        // Comes before Destroy, since OnDestroy drops the callback.
        m_OnComplete.Call();
        GameObject.Destroy();
    }
}
