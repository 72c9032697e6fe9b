using System;
using Fwk.Core;
using Fwk.Graphics.UI.Animation;

namespace App.UI;

/// <summary>Opens a pop-up's tween, keeps it up for a while and closes it again; its owner updates it every frame.</summary>
/// <param name="tweener">Opens and closes the pop-up.</param>
/// <param name="onOpened">Runs when it is open.</param>
/// <param name="onClosed">Runs when it is closed.</param>
/// <param name="isKept">Whether something else shows the same thing now, which then stays as it is.</param>
public sealed class TimeEvent(TweenAnimation tweener, Action? onOpened, Action? onClosed, Func<bool>? isKept = null)
{
    private const float OpenTime = 0.2f;
    private const float WaitTime = 3.2f;
    private const float CloseTime = 3.4f;

    private State m_State = State.Open;
    private float m_ElapsedTime;

    public enum State
    {
        Open = 0,
        Wait = 1,
        Close = 2,
    }

    /// <summary>True once, when it is over.</summary>
    public bool Update(float deltaTime)
    {
        if (m_State == State.Open)
        {
            if (!isKept.Call(false))
            {
                tweener.Begin(false);
            }

            m_State = State.Wait;
            return false;
        }

        float before = m_ElapsedTime;
        m_ElapsedTime += deltaTime;
        if (m_State == State.Close)
        {
            if (m_ElapsedTime < CloseTime)
            {
                return false;
            }

            onClosed.Call();
            return true;
        }

        if (before < OpenTime && m_ElapsedTime >= OpenTime)
        {
            onOpened.Call();
        }

        if (m_ElapsedTime >= WaitTime)
        {
            if (tweener.GameObject.IsActive && !isKept.Call(false))
            {
                tweener.Begin(true);
            }

            m_State = State.Close;
        }

        return false;
    }

    /// <summary>New content stays up for another full time.</summary>
    public void ResetTime() => m_ElapsedTime = 0;
}
