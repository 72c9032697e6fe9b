using System.Collections;
using Engine;

namespace Fwk.Graphics.UI;

/// <summary>Base of what tells a long tap from a short one by how long the finger rests.</summary>
public abstract class PressReceiver : Component, IPointerDownHandler, IPointerUpHandler
{
    [Authored] private float m_LongTapDuration = 0.5f;
    [Authored] private Event<GameObject> m_OnBeginLongTap = new();
    [Authored] private Event<GameObject> m_OnEndLongTap = new();

    private protected State m_State;

    private double m_LastTapTime;
    private Routine? m_Waiting;

    public enum State
    {
        None,

        /// <summary>Pressed, and neither a long tap nor a drag yet.</summary>
        Check,

        /// <summary>A long tap is going on.</summary>
        Enabled,
    }

    public Event<GameObject> onBeginLongTap => m_OnBeginLongTap;

    public Event<GameObject> onEndLongTap => m_OnEndLongTap;

    public void OnPointerDown(PointerEventData data)
    {
        if (data.Button != PointerButton.Left)
        {
            return;
        }

        m_State = State.Check;
        m_LastTapTime = Time.RealElapsed;
        m_Waiting?.Stop();
        m_Waiting = StartRoutine(WaitForLongTap());
    }

    public void OnPointerUp(PointerEventData data)
    {
        if (data.Button != PointerButton.Left)
        {
            return;
        }

        State state = m_State;
        m_State = State.None;
        if (state == State.Enabled)
        {
            m_OnEndLongTap.Invoke(GameObject);
        }
        else if (state == State.Check && data.MayClick)
        {
            OnShortTap();
        }
    }

    private protected virtual void OnShortTap()
    {
    }

    /// <summary>Ends by itself when the object is hidden: who lifts the finger then is not heard.</summary>
    private IEnumerator WaitForLongTap()
    {
        while (m_State == State.Check && IsRunning)
        {
            if (Time.RealElapsed - m_LastTapTime > m_LongTapDuration)
            {
                m_State = State.Enabled;
                m_OnBeginLongTap.Invoke(GameObject);
                break;
            }

            yield return null;
        }
    }
}
