using System;
using System.Numerics;

namespace Engine;

/// <summary>Stands in for the hand that holds the phone: ahead of the walker, a little lowered, and level to look through its camera. Keys turn, tilt and roll it.</summary>
public sealed class HeldPhone : IMotionSensors
{
    private const float Speed = 90;
    private const float RollSpeed = 270;
    private const float MostTilt = 85;
    private const float Lowered = 30;

    private readonly InputSystem m_Input;
    private readonly Walker m_Walker;
    private float m_WalkerHeading;
    private float m_Heading;
    private float m_Tilt = Lowered;
    private float m_Roll;
    private float m_RollGoal;
    private float m_Tremor;
    private bool m_IsLifted;

    internal HeldPhone(InputSystem input, Walker walker)
    {
        m_Input = input;
        m_Walker = walker;
        Hold();
    }

    /// <summary>A hand is never quite still: who waits for another heading hears of every turn.</summary>
    public float Heading => m_Heading + m_Tremor;

    public Quaternion Attitude { get; private set; }

    public Vector3 Gravity { get; private set; }

    public Vector3 Magnetism { get; private set; }

    /// <param name="isLifted">Somebody looks through the camera.</param>
    internal void Run(bool isLifted)
    {
        (float heading, float tilt, float roll) before = (m_Heading, m_Tilt, m_Roll);
        if (m_IsLifted != isLifted)
        {
            m_IsLifted = isLifted;
            m_Tilt += isLifted ? -Lowered : Lowered;
        }

        if (m_Walker.Heading != m_WalkerHeading)
        {
            m_WalkerHeading = m_Walker.Heading;
            m_Heading = (m_WalkerHeading + 360) % 360;
        }

        float reach = Time.UnscaledDelta;
        m_Heading = (m_Heading + 360 + (Axis(Key.Q, Key.E) * Speed * reach)) % 360;
        m_Tilt = Math.Clamp(m_Tilt + (Axis(Key.R, Key.F) * Speed * reach), -MostTilt, MostTilt);
        m_RollGoal += m_Input.WasPressed(Key.Z) ? -90 : m_Input.WasPressed(Key.C) ? 90 : 0;
        m_Roll += Math.Clamp(m_RollGoal - m_Roll, -RollSpeed * reach, RollSpeed * reach);
        if (before != (m_Heading, m_Tilt, m_Roll))
        {
            m_Tremor = m_Tremor == 0 ? 0.001f : 0;
            Hold();
        }
    }

    /// <summary>What the sensors read, from where the phone's right, upper edge and screen point to in the world: x east, y north, z up.</summary>
    private void Hold()
    {
        (float sinHeading, float cosHeading) = MathF.SinCos(m_Heading * (MathF.PI / 180));
        (float sinTilt, float cosTilt) = MathF.SinCos(m_Tilt * (MathF.PI / 180));
        (float sinRoll, float cosRoll) = MathF.SinCos(m_Roll * (MathF.PI / 180));
        Vector3 level = new(cosHeading, -sinHeading, 0);
        Vector3 steep = new(sinHeading * sinTilt, cosHeading * sinTilt, cosTilt);
        Vector3 right = (level * cosRoll) - (steep * sinRoll);
        Vector3 upper = (steep * cosRoll) + (level * sinRoll);
        Vector3 screen = Vector3.Cross(right, upper);

        Matrix4x4 axes = new(right.X, right.Y, right.Z, 0, upper.X, upper.Y, upper.Z, 0, screen.X, screen.Y, screen.Z, 0, 0, 0, 0, 1);
        Attitude = Quaternion.CreateFromRotationMatrix(axes);
        Gravity = -new Vector3(right.Z, upper.Z, screen.Z);

        // Microteslas, as around Tokyo: the field dips into the ground.
        Vector3 field = new(0, 30, -35);
        Magnetism = new Vector3(Vector3.Dot(right, field), Vector3.Dot(upper, field), Vector3.Dot(screen, field));
    }

    private float Axis(Key less, Key more) => (m_Input.IsHeld(more) ? 1 : 0) - (m_Input.IsHeld(less) ? 1 : 0);
}
