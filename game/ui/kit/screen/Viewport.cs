using System.Numerics;
using Engine;

namespace Fwk.Graphics.UI;

/// <summary>Fits what the camera on its object shows into a rectangle of the interface, such as a model into its window.</summary>
public sealed class Viewport : Component
{
    [Authored] private Canvas? m_Canvas;
    [Authored] private RectTransform? m_TopLeft;
    [Authored] private RectTransform? m_BottomRight;

    /// <summary>The camera's orthographic size if it filled the whole height.</summary>
    [Authored] private float m_FullSize = 1;

    /// <summary>Fits anew in every frame, for trying places out.</summary>
    [Authored] private bool m_Debug;

    private Camera m_Camera = null!;

    public void Setup(Canvas canvas, RectTransform topLeft, RectTransform bottomRight)
    {
        m_Canvas = canvas;
        m_TopLeft = topLeft;
        m_BottomRight = bottomRight;
        Setup();
    }

    public void Setup()
    {
        Vector2 screen = EngineHost.Current.Screen.Size;
        Vector2 topLeft = CanvasPlane.WorldToScreen(m_TopLeft!.Position, m_Canvas!.Camera) / screen;
        Vector2 bottomRight = CanvasPlane.WorldToScreen(m_BottomRight!.Position, m_Canvas.Camera) / screen;
        m_Camera.Area = new Rect(topLeft.X, bottomRight.Y, bottomRight.X - topLeft.X, topLeft.Y - bottomRight.Y);
        m_Camera.OrthographicSize = m_FullSize * m_Camera.Area.Height;
    }

    protected override void OnCreate() => m_Camera = GetComponent<Camera>()!;

    protected override void OnStart() => m_Canvas ??= GameObject.GetComponentInParent<Canvas>();

    protected override void OnLateUpdate()
    {
        if (m_Debug && !m_Canvas.IsNull() && !m_TopLeft.IsNull() && !m_BottomRight.IsNull())
        {
            Setup();
        }
    }
}
