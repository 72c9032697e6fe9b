using System;
using Engine;
using Fwk.Core;
using Fwk.Graphics.UI.Animation;
using Fwk.Scene;

namespace App.UI;

/// <summary>Base of the dialogs that open with tweens, take one answer, and are gone when the same tweens have run backwards.</summary>
public abstract class Dialog : Component
{
    private const float DelayOfSound = 0.3f;

    [Authored] private TweenAnimation m_Tweener = null!;
    [Authored] private TweenAnimation[] m_TweenerArray = [];
    private WindowTweens m_Tweens = null!;

    /// <summary>It has its answer, and closes.</summary>
    protected bool isDecided { get; private set; }

    /// <summary>The back key does nothing while the tweens play.</summary>
    protected virtual bool holdsBackKey => true;

    /// <summary>The tween whose end is the end of opening and of closing.</summary>
    protected TweenAnimation tweener => m_Tweener;

    /// <summary>For the sound that follows the one of the opening.</summary>
    public void PlayDelaySound(SoundSetting.Type soundType) =>
        StartRoutine(this.CallAfterWaitForSeconds(DelayOfSound, SoundSetting.PlaySound, soundType));

    protected override void OnCreate()
    {
        m_Tweens = new WindowTweens(this, m_Tweener, m_TweenerArray);
        m_Tweens.ReflectStart();
        Deactivate();
    }

    protected override void OnDisable()
    {
        if (!GameObject.IsActive)
        {
            m_Tweens.Dispose();
        }
    }

    protected override void OnDestroy() => BackKey.instance?.Remove(GameObject);

    /// <summary>The dialog is open: time to show the buttons.</summary>
    protected virtual void Activate()
    {
    }

    /// <summary>The dialog isn't open yet, or not any more.</summary>
    protected virtual void Deactivate()
    {
    }

    /// <summary>The dialog has closed and will be destroyed.</summary>
    protected virtual void OnClosed()
    {
    }

    protected void Open()
    {
        m_Tweens.Begin(false);
        m_Tweens.CallAtEnd(
            () =>
            {
                if (!isDecided)
                {
                    Activate();
                }
            },
            holdsBackKey);
    }

    /// <summary>Takes the first answer only, and closes whether its action fails or not.</summary>
    protected void TryAction(Action? action)
    {
        if (isDecided)
        {
            return;
        }

        isDecided = true;
        BackKey.instance?.Remove(GameObject);
        try
        {
            action.Call();
        }
        finally
        {
            Close();
        }
    }

    private void Close()
    {
        m_Tweens.Begin(true);
        Deactivate();
        m_Tweens.CallAtEnd(
            () =>
            {
                try
                {
                    OnClosed();
                }
                finally
                {
                    GameObject.Destroy();
                }
            },
            holdsBackKey);
    }
}
