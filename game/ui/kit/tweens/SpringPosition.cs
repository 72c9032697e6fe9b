using System;
using System.Numerics;
using Engine;
using Fwk.Math;

namespace Fwk.Graphics.Animation;

/// <summary>Lets an object spring to a place: fast at first, slower near it, then it snaps in and reports.</summary>
public sealed class SpringPosition : Component
{
    [Authored] private Vector3 m_Target;
    [Authored] private float m_Strength = 10;
    [Authored] private bool m_WorldSpace;
    [Authored] private Event m_OnFinish = new();

    /// <summary>Squared distance at which it has arrived; 0 until the first step of a move.</summary>
    private float m_Threshold;

    public Vector3 target { get => m_Target; set => m_Target = value; }

    public float strength { get => m_Strength; set => m_Strength = value; }

    public bool worldSpace { get => m_WorldSpace; set => m_WorldSpace = value; }

    /// <summary>Takes the place of all earlier listeners.</summary>
    public Action onFinish
    {
        set
        {
            m_OnFinish.RemoveAllListeners();
            m_OnFinish.AddListener(value);
        }
    }

    private Vector3 position
    {
        get => m_WorldSpace ? Transform.Position : Transform is RectTransform rect ? rect.AnchoredPosition3D : Transform.LocalPosition;
        set
        {
            if (m_WorldSpace)
            {
                Transform.Position = value;
            }
            else if (Transform is RectTransform rect)
            {
                rect.AnchoredPosition3D = value;
            }
            else
            {
                Transform.LocalPosition = value;
            }
        }
    }

    /// <summary>Starts a move; what isn't given stays as it was.</summary>
    public static SpringPosition Begin(GameObject go, Vector3 target, float? strength = null, bool? worldSpace = null, Action? onFinish = null)
    {
        SpringPosition spring = Get(go);
        spring.m_Target = target;
        spring.m_Strength = strength ?? spring.m_Strength;
        spring.m_WorldSpace = worldSpace ?? spring.m_WorldSpace;
        if (onFinish is not null)
        {
            spring.onFinish = onFinish;
        }

        spring.Enabled = true;
        return spring;
    }

    public static SpringPosition Get(GameObject go) => go.GetComponent<SpringPosition>() ?? go.AddComponent<SpringPosition>();

    /// <summary>One step from a position.</summary>
    public Vector3 UpdatePosition(Vector3 current, float deltaTime)
    {
        if (m_Threshold == 0)
        {
            m_Threshold = MathF.Max(0.001f, Vector3.DistanceSquared(current, m_Target) * 0.001f);
        }

        Vector3 next = Interpolate.SpringLerp(current, m_Target, m_Strength, deltaTime);
        if (Vector3.DistanceSquared(next, m_Target) > m_Threshold)
        {
            return next;
        }

        next = m_Target;
        m_OnFinish.Invoke();
        Enabled = false;
        return next;
    }

    protected override void OnEnable() => m_Threshold = 0;

    protected override void OnUpdate() => position = UpdatePosition(position, Time.Delta);
}
