using System;
using System.Collections;
using System.Numerics;
using App.General;
using Engine;
using Fwk.Core;
using Fwk.Graphics.UI;
using Fwk.Graphics.UI.Animation;

namespace App.Sequence.Battle.Effects;

/// <summary>A number or a word that springs up for a moment. It takes its place when the main camera has taken its own.</summary>
[ExecutionOrder(MainCamera.kExecutionOrder + 1)]
public sealed class PopupLabel : Component
{
    /// <summary>Seconds until it can be used again.</summary>
    [Authored] private float m_Time = 1;

    /// <summary>None for a label that shows no number.</summary>
    [Authored] private NumbersImage? m_NumbersImageLabel;
    [Authored] private TweenTransition m_TweenTransitionUp = null!;
    [Authored] private TweenTransition m_TweenTransitionDown = null!;

    private Canvas? m_Canvas;
    private Vector3 m_Position;
    private bool m_Coordinate;

    /// <param name="value">The number to show.</param>
    /// <param name="position">Where.</param>
    /// <param name="coordinate">That is a place of the field; it stays over it while the camera moves.</param>
    /// <param name="up">Whether it rises or sinks.</param>
    /// <param name="onFinish">Takes it back.</param>
    public void Setup(int value, Vector3 position, bool coordinate, bool up, Action<PopupLabel>? onFinish)
    {
        m_NumbersImageLabel?.value = value;
        (m_Position, m_Coordinate) = (position, coordinate);
        if (coordinate)
        {
            Transform.LocalPosition = Vector3.Zero;
        }
        else
        {
            Transform.Position = position;
        }

        (up ? m_TweenTransitionUp : m_TweenTransitionDown).Begin(false);
        StartRoutine(Finish(onFinish));
    }

    protected override void OnLateUpdate()
    {
        m_Canvas ??= GameObject.GetComponentInParent<Canvas>();
        if (m_Coordinate && m_Canvas is { } canvas && MainCamera.instance is { } mainCamera
            && CanvasPlane.TryScreenToWorld(canvas.Transform, CanvasPlane.WorldToScreen(m_Position, mainCamera.cacheCamera), canvas.Camera, out Vector3 world))
        {
            Transform.Position = world;
        }
    }

    private IEnumerator Finish(Action<PopupLabel>? onFinish)
    {
        yield return Wait.Seconds(m_Time);
        onFinish.Call(this);
    }
}
