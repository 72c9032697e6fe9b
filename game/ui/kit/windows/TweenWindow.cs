using System;
using Engine;
using Fwk.Core;
using Fwk.Graphics.UI.Animation;

namespace App.UI;

/// <summary>A panel that opens and closes with its tweens, as often as its owner likes.</summary>
public sealed class TweenWindow : Component
{
    [Authored] private bool m_IsReflectStartWhenAwake = true;
    [Authored] private TweenAnimation? m_MainTweener;
    [Authored] private TweenAnimation?[] m_TweenerArray = [];
    [Authored] private GameObject?[] m_DeactiveObjectsWhilePlaying = [];
    [Authored] private Event m_OnBeginOpen = new();
    [Authored] private Event m_OnBeginClose = new();
    [Authored] private Event m_OnOpened = new();
    [Authored] private Event m_OnClosed = new();
    private WindowTweens? m_Tweens;

    public void Open() => Open(null);

    public void Open(Action? onFinish) => Play(false, m_OnBeginOpen, m_OnOpened, onFinish);

    public void Close() => Close(null);

    public void Close(Action? onFinish) => Play(true, m_OnBeginClose, m_OnClosed, onFinish);

    protected override void OnCreate()
    {
        if (!m_IsReflectStartWhenAwake)
        {
            return;
        }

        foreach (TweenAnimation? tween in m_TweenerArray)
        {
            if (tween is not null)
            {
                tween.isReflectValueWithStart = false;
                tween.ReflectStart();
            }
        }
    }

    protected override void OnDisable() => m_Tweens?.Dispose();

    private void Play(bool isReverse, Event onBegin, Event onEnd, Action? onFinish)
    {
        // It may be opened before it was ever shown.
        m_Tweens ??= new WindowTweens(this, m_MainTweener, m_TweenerArray);
        onBegin.Invoke();
        m_Tweens.Begin(isReverse);
        SetupActivationObjects(true);
        m_Tweens.CallAtEnd(() =>
        {
            SetupActivationObjects(false);
            onEnd.Invoke();
            onFinish.Call();
        });
    }

    private void SetupActivationObjects(bool isPlaying)
    {
        foreach (GameObject? target in m_DeactiveObjectsWhilePlaying)
        {
            target?.SetActive(!isPlaying);
        }
    }
}
