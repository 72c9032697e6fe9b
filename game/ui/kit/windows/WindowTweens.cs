using System;
using System.Collections;
using System.Collections.Generic;
using System.Linq;
using Engine;
using Fwk.Graphics.UI.Animation;
using Fwk.Scene;

namespace App.UI;

/// <summary>The tweens that open and close a window together. Who waits for their end can have the back key held until then.</summary>
internal sealed class WindowTweens : IDisposable
{
    private readonly Component m_Window;
    private readonly TweenAnimation? m_Main;
    private readonly TweenAnimation[] m_Tweens;
    private readonly List<IDisposable> m_Holds = [];
    private int m_RunCount;

    /// <param name="window">The back key is free again when it goes before its tweens have ended.</param>
    /// <param name="main">Its end is the end of a run. The first of all, unless one is chosen.</param>
    /// <param name="all">May have gaps, and may leave out the main one.</param>
    public WindowTweens(Component window, TweenAnimation? main, IEnumerable<TweenAnimation?> all)
    {
        TweenAnimation[] tweens = [.. all.OfType<TweenAnimation>()];
        m_Window = window;
        m_Main = main ?? tweens.FirstOrDefault();
        m_Tweens = m_Main is null || tweens.Contains(m_Main) ? tweens : [.. tweens, m_Main];
        window.Owns(this);
    }

    public void ReflectStart()
    {
        foreach (TweenAnimation tween in m_Tweens)
        {
            tween.ReflectStart();
        }
    }

    public void Begin(bool isReverse)
    {
        m_RunCount++;
        foreach (TweenAnimation tween in m_Tweens)
        {
            tween.Begin(isReverse);
        }
    }

    /// <summary>Calls once when the running main tween has ended; at once when there is none.</summary>
    public void CallAtEnd(Action action, bool holdsBackKey = true)
    {
        if (m_Main is null)
        {
            action();
            return;
        }

        // A tween on a hidden object may wait for ever.
        IDisposable? hold = holdsBackKey && m_Main.isPlay ? BackKey.Hold() : null;
        if (hold is not null)
        {
            m_Holds.Add(hold);
        }

        m_Main.onFinish.AddListener(OnFinish);

        void OnFinish()
        {
            m_Main.onFinish.RemoveListener(OnFinish);
            if (hold is not null)
            {
                hold.Dispose();
                m_Holds.Remove(hold);
            }

            int runCount = m_RunCount;
            try
            {
                action();
            }
            finally
            {
                if (runCount != m_RunCount)
                {
                    m_Window.StartRoutine(Resume(m_Main));
                }
            }
        }
    }

    /// <summary>Gives back the key while the window is hidden and its tweens stand still.</summary>
    public void Dispose()
    {
        m_Holds.ForEach(static hold => hold.Dispose());
        m_Holds.Clear();
    }

    /// <summary>A tween that is begun again by its own end stops all the same, and has to be woken.</summary>
    private static IEnumerator Resume(TweenAnimation tween)
    {
        yield return null;
        tween.Resume();
    }
}
