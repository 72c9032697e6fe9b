using System;
using System.Collections;
using App.General;
using App.UI;
using Engine;
using Fwk.Core;
using Fwk.Graphics;
using Fwk.Graphics.UI;
using Fwk.Graphics.UI.Animation;
using Fwk.Scene;

namespace App.Sequence;

/// <summary>Base of the views of screens. Its fade tweens bring it and take it away, each time with the sound of a menu.</summary>
public abstract class ScreenView : Component
{
    [Authored] private TweenAnimation[] m_FadeTweens = [];

    /// <summary>What it leaves free belongs to gestures and to the map behind it. All other views keep every touch to themselves.</summary>
    [Authored] private bool m_LetsTouchesThrough;

    /// <summary>It covers the whole screen: once it has come, the map behind it needn't be drawn.</summary>
    [Authored] private bool m_HidesMap;
    private IDisposable? m_HiddenMap;
    private bool m_Close;
    private bool m_IsSwitchedOff;
    private int m_HoldCount;

    public Action? onClickBack { get; set; }

    protected bool isClosing => m_Close;

    /// <summary>It comes without a sound.</summary>
    protected virtual bool opensSilently => false;

    private bool isFading => Array.Exists(m_FadeTweens, static tween => tween.isPlay);

    /// <summary>Switched off, no touch reaches the view.</summary>
    public bool blocksRaycastsView
    {
        get => !m_IsSwitchedOff;
        set
        {
            m_IsSwitchedOff = !value;
            ReflectRaycasts();
        }
    }

    /// <summary>Makes a screen's view from its template: `App.Sequence.Quest.View` stands in `Prefabs/Sequence/Quest/View`.</summary>
    public static IEnumerator Create<TView>(Action<TView> onCreate)
        where TView : ScreenView
    {
        string type = typeof(TView).FullName!;
        string screen = type.Split('.')[^2];
        return ViewLoader.Create<TView>($"Prefabs/Sequence/{screen}/View", UIRoot.Main, view =>
        {
            Array.ForEach(view.m_FadeTweens, static tween => tween.ReflectStart());
            if (!view.m_LetsTouchesThrough && view.GetComponent<Graphic>() is null)
            {
                view.GameObject.AddComponent<GraphicCast>();
            }

            onCreate(view);
        });
    }

    public virtual void Open()
    {
        m_Close = false;
        ReflectRaycasts();
        Fade(SoundSetting.Type.Open);
        if (m_HidesMap)
        {
            StartRoutine(HideMap());
        }
    }

    public virtual void Close()
    {
        m_Close = true;
        m_HiddenMap?.Dispose();
        ReflectRaycasts();
        Fade(SoundSetting.Type.Close);
    }

    /// <summary>It was closed, and nothing moves any more.</summary>
    public virtual bool IsClosed() => m_Close && !isFading;

    public virtual void OnClickBack() => onClickBack.Call();

    /// <summary>With all that is on it.</summary>
    public override void Destroy() => GameObject.Destroy();

    /// <summary>No touch reaches the view. Windows need that, which load beside the frames: until one has closed, none may open another or leave.</summary>
    /// <returns>Ends it, and has to be called once.</returns>
    internal Action HoldTouches()
    {
        m_HoldCount++;
        ReflectRaycasts();
        return () =>
        {
            m_HoldCount--;
            ReflectRaycasts();
        };
    }

    /// <summary>On its way out it takes no touches either: what they began would outlive it. Only where the map lies free they would reach that instead.</summary>
    private void ReflectRaycasts() => (GetComponent<CanvasGroup>() ?? GameObject.AddComponent<CanvasGroup>()).BlocksRaycasts =
        !m_IsSwitchedOff && m_HoldCount == 0 && (!m_Close || m_LetsTouchesThrough);

    private IEnumerator HideMap()
    {
        yield return Wait.Until(() => !isFading);
        if (!m_Close && MainCamera.Hide() is { } hidden)
        {
            m_HiddenMap?.Dispose();
            m_HiddenMap = Owns(hidden);
        }
    }

    private void Fade(SoundSetting.Type sound)
    {
        if (m_FadeTweens.Length > 0)
        {
            if (m_Close || !opensSilently)
            {
                SoundSetting.PlaySound(sound);
            }

            Array.ForEach(m_FadeTweens, tween => tween.Begin(m_Close));
        }
    }
}
