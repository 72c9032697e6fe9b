using System;
using System.Numerics;
using Engine;
using Fwk.Math;

namespace App.Sequence.Battle.Effects;

// How the rig moves: each part comes a share of its way nearer in every frame.
public sealed partial class SubCamera
{
    /// <summary>Shares of the way in a second.</summary>
    public sealed class TransformSetting
    {
        [Authored] public float AmountSmooth = 10;
        [Authored] public float AngleSmooth = 4;
    }

    public sealed class ShakeSetting
    {
        [Authored] public float PositionIntense = 1;

        /// <summary>Degrees.</summary>
        [Authored] public float RotationIntense = 3;
        [Authored] public float TimeSeconds = 0.4f;
        [Authored] public float TimeInterval = 0.05f;
    }

    /// <summary>A part of the rig on its way from where it is. Without an angle to turn to, it only moves.</summary>
    private sealed class Joint(Transform transform, TransformSetting setting, Vector3 idealAmount, Vector2? idealAngle)
    {
        private Vector3 m_Amount = transform.LocalPosition;
        private Vector2 m_Angle = new(transform.LocalEulerAngles.X, transform.LocalEulerAngles.Y);

        public void Update(float deltaTime)
        {
            Vector3 amount = Vector3.Lerp(m_Amount, idealAmount, Math.Clamp(setting.AmountSmooth * deltaTime, 0, 1));
            if (!amount.EqualsField(m_Amount))
            {
                transform.LocalPosition = m_Amount = amount;
            }

            if (idealAngle is not { } ideal)
            {
                return;
            }

            Vector2 current = AngleUtilities.CorrectAngle(m_Angle, ideal);
            Vector2 angle = Vector2.Lerp(current, ideal, Math.Clamp(setting.AngleSmooth * deltaTime, 0, 1));
            if ((angle - current).LengthSquared() >= 1e-10f)
            {
                m_Angle = angle;
                transform.LocalRotation = Rotations.Euler(angle.X, angle.Y, 0);
            }
        }
    }
}
