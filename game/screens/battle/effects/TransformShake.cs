/*
 * Displaces a target by random offsets that fade as Jolts lowers their strength, then restores its
 * resting position. Shake saves that position and enables the component; OnUpdate disables it when
 * the time is up or the target is gone. Enabled therefore also tells whether a shake is running
 * and m_BackupPosition is in use.
 */
using System.Numerics;
using Engine;

namespace App.Sequence.Battle.Effects;

/// <summary>Shakes something from side to side and up and down, and puts it back.</summary>
public sealed class TransformShake : Component
{
    [Authored] private float m_PositionIntenseX;
    [Authored] private float m_PositionIntenseY;
    [Authored] private float m_TimeSeconds;
    [Authored] private float m_TimeInterval;

    private readonly Jolts m_Jolts = new();
    private Transform? m_Target;
    private Vector3 m_BackupPosition;
    private float m_Direction = 1;

    public Transform? target { set => m_Target = value; }

    public void Shake()
    {
        if (m_Target.IsNull())
        {
            return;
        }

        // A repeated call only restarts the jolts: saving again in mid-shake would make a
        // displaced position the resting one.
        if (!Enabled)
        {
            m_BackupPosition = m_Target.LocalPosition;
            Enabled = true;
        }

        m_Jolts.Begin(m_TimeSeconds, m_TimeInterval);
    }

    protected override void OnCreate() => Enabled = false;

    protected override void OnUpdate()
    {
        if (m_Target.IsNull())
        {
            Enabled = false;
        }
        else if (!m_Jolts.Update(Time.Delta, m_TimeSeconds, m_TimeInterval, out float? strength))
        {
            m_Target.LocalPosition = m_BackupPosition;
            Enabled = false;
        }
        else if (strength is { } most)
        {
            RandomSource random = EngineHost.Current.Random;
            // Measured from the resting position, so jolts don't add up. With strength 0.25 and an
            // X intensity of 8, X moves by 0 to 2, and the sign changes with each jolt.
            m_Target.LocalPosition = m_BackupPosition
                + (m_Direction * new Vector3(random.Range(0, most) * m_PositionIntenseX, random.Range(0, most) * m_PositionIntenseY, 0));
            m_Direction = -m_Direction;
        }
    }

    protected override void OnDestroy() => m_Target = null;
}
