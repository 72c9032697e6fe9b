using System.Numerics;
using Engine;

namespace Fwk.Graphics.UI.Animation;

/// <summary>Moves an object to a place, or by a way from where it stands.</summary>
public sealed class TweenTransition : TweenAnimation
{
    [Authored] private Transform? m_Target;
    [Authored] private Vector3 m_Start;
    [Authored] private Vector3 m_End;
    [Authored] private bool m_Absolute;
    [Authored] private bool m_AffectedMove;
    [Authored] private bool m_ResetOnBegin;

    private Vector3 m_AbsoluteEnd;

    public override GameObject? target { get => transform.GameObject; set => m_Target = value?.Transform; }

    public Vector3 start { set => m_Start = value; }

    public Vector3 end { set => m_End = value; }

    public Vector3 absoluteEnd { set => m_AbsoluteEnd = value; }

    private Transform transform => m_Target ??= Transform;

    /// <summary>Where the target stands.</summary>
    public Vector3 position
    {
        get => transform is RectTransform rect ? rect.AnchoredPosition3D : transform.LocalPosition;
        set
        {
            if (transform is RectTransform rect)
            {
                rect.AnchoredPosition = new Vector2(value.X, value.Y);
            }
            else
            {
                transform.LocalPosition = value;
            }
        }
    }

    public override void RecordStart() => m_Start = position;

    public override void RecordEnd() => m_End = m_Absolute ? position : position - m_Start;

    public override void ReflectStart() => position = m_Start;

    public override void ReflectEnd() => position = m_Absolute ? m_End : m_Start + m_End;

    protected override void OnInitialize()
    {
        if (m_Absolute)
        {
            m_AbsoluteEnd = m_End;
        }
        else
        {
            m_Start = position;
            m_AbsoluteEnd = m_Start + m_End;
        }
    }

    protected override void OnBeginInitialize()
    {
        if (m_ResetOnBegin)
        {
            OnInitialize();
        }
    }

    protected override void OnUpdate(float rate) =>
        position = m_AffectedMove
            ? position + Vector3.Lerp(Vector3.Zero, m_End, Clamp(rate))
            : Vector3.Lerp(m_Start, m_AbsoluteEnd, Clamp(rate));
}
