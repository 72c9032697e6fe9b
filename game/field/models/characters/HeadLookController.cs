/*
 * Turns the bones from head up to neck towards a world point, by angles that are eased from frame
 * to frame. Setup must find both bones first; it stores the rest directions in the space of the
 * neck's parent, and Update does its reckoning there. Update measures the angles to the target,
 * has Bend cut them down, eases towards the result and spreads the turn evenly over the chain.
 * Reset drops the eased angles, so the next Update starts from straight ahead.
 */
using System;
using System.Numerics;
using Engine;

namespace App.Field.Models;

/// <summary>Bends neck and head towards a point, on top of what the body does. Angles are in degrees.</summary>
public sealed class HeadLookController
{
    private const float UpSmooth = 5;

    private static readonly Vector3 HeadLookVector = Vector3.UnitZ;
    private static readonly Vector3 HeadUpVector = Vector3.UnitY;

    [Authored] private float m_BendingMultiplier = 0.7f;
    [Authored] private float m_Effect = 1;
    [Authored] private float m_MaxAngleDifference = 30;
    [Authored] private float m_MaxBendingAngle = 80;
    [Authored] private float m_Responsiveness = 4;
    [Authored] private float m_ThresholdAngleDifference = 30;

    private Transform? m_FirstTransform;
    private Transform? m_LastTransform;
    private float m_AngleH;
    private float m_AngleV;
    private int m_ChainLength = 1;
    private Vector3 m_ReferenceLookDirection;
    private Vector3 m_ReferenceUpDirection;
    private Vector3 m_UpDirection;
    private bool m_Enabled;

    /// <summary>A point of the world; until there is one, nothing bends.</summary>
    public Vector3? target { private get; set; }

    /// <summary>Stays off until both ends of the chain are known.</summary>
    public bool enabled { set => m_Enabled = m_FirstTransform is null || m_LastTransform is null ? m_Enabled : value; }

    /// <summary>How far one direction is turned from another about an axis.</summary>
    public static float AngleAroundAxis(Vector3 dirA, Vector3 dirB, Vector3 axis)
    {
        // Only the parts square to the axis count. The sign follows the cross product: from Z to X
        // about Y gives 90, from X to Z gives -90.
        dirA -= Project(dirA, axis);
        dirB -= Project(dirB, axis);
        return Angle(dirA, dirB) * (Vector3.Dot(axis, Vector3.Cross(dirA, dirB)) < 0 ? -1 : 1);
    }

    /// <param name="rootTransform">Looks where the body does.</param>
    /// <param name="firstTransform">The neck.</param>
    /// <param name="lastTransform">The head.</param>
    public void Setup(Transform rootTransform, Transform? firstTransform, Transform? lastTransform)
    {
        if (firstTransform?.Parent is null || lastTransform is null)
        {
            return;
        }

        m_Enabled = true;
        m_FirstTransform = firstTransform;
        m_LastTransform = lastTransform;
        // Takes the root's axes into the space of the neck's parent, so the rest directions stay
        // valid however the body turns later.
        Quaternion fromParent = Quaternion.Inverse(firstTransform.Parent.Rotation) * rootTransform.Rotation;
        m_ReferenceLookDirection = Vector3.Transform(HeadLookVector, fromParent);
        m_UpDirection = m_ReferenceUpDirection = Vector3.Transform(HeadUpVector, fromParent);
        m_ChainLength = 1;
        // Counts both ends: a head directly under the neck gives 2, one bone between them gives 3.
        for (Transform at = lastTransform; at != firstTransform && at.Parent is { } parent; at = parent)
        {
            m_ChainLength++;
        }
    }

    /// <summary>Looks straight ahead again, from one moment to the next.</summary>
    public void Reset() => (m_AngleH, m_AngleV) = (0, 0);

    /// <summary>Once a frame, after the body has moved.</summary>
    public void Update(float deltaTime)
    {
        // A target exactly at the head has no direction, and normalizing a zero vector would give
        // NaN that stays in the eased angles.
        if (!m_Enabled || target is not { } point || m_FirstTransform!.Parent is not { } parent || point == m_LastTransform!.Position)
        {
            return;
        }

        Quaternion parentRotation = parent.Rotation;
        Vector3 look = Vector3.Transform(Vector3.Normalize(point - m_LastTransform.Position), Quaternion.Inverse(parentRotation));
        float angleH = AngleAroundAxis(m_ReferenceLookDirection, look, m_ReferenceUpDirection);
        // Measured from the level part of the look, so a target 45 degrees above gives -45: up is
        // negative.
        float angleV = AngleAroundAxis(look - Project(look, m_ReferenceUpDirection), look, Vector3.Cross(m_ReferenceUpDirection, look));
        // The share of the remaining gap closed this frame: 4 * 0.05 s gives a fifth. The clamp
        // keeps a long frame from overshooting.
        float share = Math.Clamp(m_Responsiveness * deltaTime, 0, 1);
        m_AngleH = float.Lerp(m_AngleH, Bend(angleH), share);
        m_AngleV = float.Lerp(m_AngleV, Bend(angleV), share);

        Vector3 right = Vector3.Cross(m_ReferenceUpDirection, m_ReferenceLookDirection);
        // The right-hand rotation applies first: the look is tilted about the resting right axis,
        // then swung about up. Swapped, a sideways look would tilt about the wrong axis.
        Vector3 newLook = Vector3.Transform(
            m_ReferenceLookDirection, Rotations.AngleAxis(m_AngleH, m_ReferenceUpDirection) * Rotations.AngleAxis(m_AngleV, right));
        Vector3 up = Vector3.Normalize(m_ReferenceUpDirection - Project(m_ReferenceUpDirection, newLook));
        m_UpDirection = Vector3.Normalize(Vector3.Lerp(m_UpDirection, up, Math.Clamp(Time.Delta * UpSmooth, 0, 1)));
        // Blending leaves the up direction slightly off square to the new look, so the part along
        // the look is taken out again.
        m_UpDirection = Vector3.Normalize(m_UpDirection - Project(m_UpDirection, newLook));

        Quaternion turn = parentRotation * Rotations.Look(newLook, m_UpDirection)
            * Quaternion.Inverse(parentRotation * Rotations.Look(m_ReferenceLookDirection, m_ReferenceUpDirection));
        // Each bone gets an equal part, and a parent's turn carries its children. With two bones
        // and full effect, a turn of 20 degrees moves the neck by 10 and the head by 20.
        Quaternion step = Quaternion.Slerp(Quaternion.Identity, turn, m_Effect / m_ChainLength);
        Transform? bone = m_LastTransform;
        for (int i = 0; i < m_ChainLength && bone is not null; i++, bone = bone.Parent)
        {
            bone.Rotation = step * bone.Rotation;
        }
    }

    /// <summary>
    /// A zero axis would divide by zero; it yields no projection instead.
    /// </summary>
    private static Vector3 Project(Vector3 direction, Vector3 axis) => axis == Vector3.Zero ? Vector3.Zero : axis * (Vector3.Dot(direction, axis) / axis.LengthSquared());

    private static float Angle(Vector3 a, Vector3 b)
    {
        float length = MathF.Sqrt(a.LengthSquared() * b.LengthSquared());
        // Rounding can push the cosine just past 1, where Acos gives NaN. Vectors of almost no
        // length count as not turned.
        return length < 1e-12f ? 0 : MathF.Acos(Math.Clamp(Vector3.Dot(a, b) / length, -1, 1)) * (180 / MathF.PI);
    }

    /// <summary>What lies a little aside doesn't turn the head, more turns it by a share, and what lies far aside drags it along.</summary>
    private float Bend(float angle)
    {
        // With the initial settings 20 degrees gives 0, 40 gives the larger of 7 and 10, thus 10,
        // and 120 gives 90, cut to 80.
        float beyond = MathF.Max(0, MathF.Abs(angle) - m_ThresholdAngleDifference) * MathF.Abs(m_BendingMultiplier);
        float bent = MathF.Max(beyond, MathF.Abs(angle) - m_MaxAngleDifference) * (angle < 0 ? -1 : 1) * (m_BendingMultiplier < 0 ? -1 : 1);
        return Math.Clamp(bent, -m_MaxBendingAngle, m_MaxBendingAngle);
    }
}
