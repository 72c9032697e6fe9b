using System;
using System.Numerics;

namespace Engine;

/// <summary>
/// Gives a mouse two more fingers, so that two-finger gestures run on it as on a touch screen: the right button drags both,
/// with Control held it turns them about each other, and the wheel spreads or closes them. They touch nothing of the interface.
/// </summary>
internal sealed class TwoFingerMouse(InputSystem input)
{
    private const int First = 1001;
    private const int Second = 1002;

    /// <summary>How far the fingers are apart, as a share of the play area's height.</summary>
    private const float Gap = 0.2f;

    /// <summary>Between these the wheel moves them; at an end they lift and touch anew.</summary>
    private const float NarrowGap = 0.08f;
    private const float WideGap = 0.72f;

    /// <summary>By how much a notch of the wheel moves them, over so many frames: in each far enough to count as a pinch.</summary>
    private const float NotchGap = 0.08f;
    private const int PinchFrames = 3;

    private Vector2 m_Middle;
    private Vector2 m_Half;
    private Vector2 m_WheelPlace;
    private float m_WheelSteps;
    private bool m_IsPinching;
    private bool m_IsDragging;
    private bool m_IsTurning;

    public void Press(Vector2 position, bool turns)
    {
        if (m_IsDragging || m_IsPinching || !input.IsMultiTouch)
        {
            return;
        }

        m_IsDragging = true;
        m_IsTurning = turns;
        Touch(turns ? EngineHost.Current.Screen.Size / 2 : position, Gap);
        if (turns)
        {
            Turn(position);
        }

        Send(input.Press);
    }

    /// <summary>Whether a finger is one of these two.</summary>
    public static bool Has(int finger) => finger is First or Second;

    public void Move(Vector2 position)
    {
        if (!m_IsDragging)
        {
            return;
        }

        if (m_IsTurning)
        {
            Turn(position);
        }
        else
        {
            m_Middle = position;
        }

        Send(input.Move);
    }

    public void Release()
    {
        if (m_IsDragging)
        {
            m_IsDragging = false;
            Send(input.Release);
        }
    }

    /// <summary>Turned on, the wheel goes on with the same touch.</summary>
    public void Wheel(Vector2 position, float steps)
    {
        if (!m_IsDragging && input.IsMultiTouch)
        {
            m_WheelPlace = position;
            m_WheelSteps += steps;
        }
    }

    /// <summary>Moves the fingers of a turned wheel on, and lifts them when they have arrived.</summary>
    public void Run()
    {
        if (m_WheelSteps == 0 && !m_IsPinching)
        {
            return;
        }

        float height = EngineHost.Current.Screen.Size.Y;
        if (!m_IsPinching)
        {
            m_IsPinching = true;
            Touch(m_WheelPlace, m_WheelSteps > 0 ? NarrowGap : WideGap);
            Send(input.Press);
            return;
        }

        // A fast wheel moves them faster, but never less than a slow one.
        float most = MathF.Max(1, MathF.Abs(m_WheelSteps)) / PinchFrames;
        float steps = Math.Clamp(m_WheelSteps, -most, most);
        float half = m_Half.X + (steps * NotchGap / 2 * height);
        if (steps == 0 || half < NarrowGap / 2 * height || half > WideGap / 2 * height)
        {
            m_IsPinching = false;
            Send(input.Release);
            return;
        }

        m_WheelSteps = MathF.Abs(m_WheelSteps - steps) < 0.01f ? 0 : m_WheelSteps - steps;
        m_Half.X = half;
        Send(input.Move);
    }

    private void Touch(Vector2 middle, float gap)
    {
        m_Middle = middle;
        m_Half = new Vector2(EngineHost.Current.Screen.Size.Y * gap / 2, 0);
    }

    /// <summary>Towards a place and never further apart: only the turn counts, not how far the mouse is from the middle.</summary>
    private void Turn(Vector2 position)
    {
        Vector2 way = position - m_Middle;
        if (way != Vector2.Zero)
        {
            m_Half = Vector2.Normalize(way) * m_Half.Length();
        }
    }

    private void Send(Action<int, Vector2> send)
    {
        send(First, m_Middle - m_Half);
        send(Second, m_Middle + m_Half);
    }
}
