/*
 * Runs one routine for each press. Pressing starts Repeat, which fires first after the delay and
 * then at an interval that the curve shortens; lifting stops it. The flag m_IsRepeatFire links the
 * two: if the routine has not fired by then, the press was a tap and lifting fires the event
 * instead.
 */
using System.Collections;
using Engine;

namespace Fwk.Graphics.UI;

/// <summary>A button that fires once when tapped, and again and again, ever faster, while it is held.</summary>
public sealed class RepeatTrigger : Component, IPointerDownHandler, IPointerUpHandler
{
    [Authored] private float m_Delay = 0.5f;
    [Authored] private float m_Interval = 0.1f;
    [Authored] private float m_CurveSpeed;
    [Authored] private float m_IntervalSpeed;
    [Authored] private Curve m_IntervalCurve = null!;
    [Authored] private Event<GameObject> m_OnRepeatEvent = new();

    private bool m_IsRepeatFire;
    private Routine? m_Touch;

    public Event<GameObject> onRepeatEvent => m_OnRepeatEvent;

    public void OnPointerDown(PointerEventData data)
    {
        if (data.Button == PointerButton.Left)
        {
            m_IsRepeatFire = false;
            // A press that comes before the last one was lifted must not leave two routines
            // firing.
            m_Touch?.Stop();
            m_Touch = StartRoutine(Repeat());
        }
    }

    public void OnPointerUp(PointerEventData data)
    {
        if (data.Button != PointerButton.Left)
        {
            return;
        }

        m_Touch?.Stop();
        m_Touch = null;
        if (!m_IsRepeatFire)
        {
            m_OnRepeatEvent.Invoke(GameObject);
        }
    }

    /// <summary>Ends by itself when the object is hidden or switched off, or it would go on without a finger.</summary>
    private IEnumerator Repeat()
    {
        float curveRate = 0;
        float interval = m_Interval;
        float wait = m_Delay;
        double lastTime = Time.RealElapsed;
        while (IsRunning)
        {
            if (Time.RealElapsed - lastTime >= wait)
            {
                // Only the first wait is the delay. From here on it is the interval worked out in
                // the frame before, and it stays fixed until the next firing.
                wait = interval;
                lastTime = Time.RealElapsed;
                m_IsRepeatFire = true;
                m_OnRepeatEvent.Invoke(GameObject);
            }

            // Grows from the first frame of the press, during the delay too: at a curve speed of
            // 0.5 the curve's end is reached after 2 seconds.
            curveRate = float.Clamp(curveRate + (m_CurveSpeed * Time.Delta), 0, 1);
            // With 0.1, a curve value of 1 and an interval speed of 0.04 this gives 0.06. At zero
            // or below it fires every frame.
            interval = m_Interval - (m_IntervalCurve.Evaluate(curveRate) * m_IntervalSpeed);
            yield return null;
        }
    }
}
