using System;
using Engine;
using Fwk.Core;
using Fwk.Scene;

namespace App.UI;

/// <summary>Base of the windows that a screen makes once and opens as often as it likes. Each time it takes one answer, then it hides.</summary>
public abstract class KeptWindow : Component
{
    [Authored] private TweenWindow m_TweenWindow = null!;
    private bool m_IsOpen;
    private int m_OpenCount;

    /// <param name="onBack">What the back key does.</param>
    protected void Open(Action onBack)
    {
        GameObject.SetActive(true);
        m_IsOpen = true;
        m_OpenCount++;
        BackKey.instance?.Push(GameObject, _ => onBack());
        m_TweenWindow.Open();
    }

    /// <summary>Runs the action of the first answer only, and closes whether it fails or not. Opened anew meanwhile, it stays.</summary>
    protected void Decide(Action? action)
    {
        if (!m_IsOpen)
        {
            return;
        }

        m_IsOpen = false;
        BackKey.instance?.Remove(GameObject);
        int openCount = m_OpenCount;
        Guard.Call(() => action.Call(), this);
        if (!IsDestroyed && openCount == m_OpenCount)
        {
            m_TweenWindow.Close(() =>
            {
                if (openCount == m_OpenCount)
                {
                    OnClosed();
                }
            });
        }
    }

    protected virtual void OnClosed() => GameObject.SetActive(false);

    protected override void OnDestroy() => BackKey.instance?.Remove(GameObject);
}
