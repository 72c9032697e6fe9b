/*
 * Narrows the touchable area by a test in the rectangle's own space, whose origin is the pivot.
 */
using System.Numerics;
using Engine;

namespace Fwk.Graphics.UI;

/// <summary>Lets an object be touched only in a circle or an ellipse about its pivot.</summary>
public sealed class CanvasRaycastShape : Component, IRaycastFilter
{
    [Authored] private Shape m_Shape;
    [Authored] private Vector2 m_Radius;

    private RectTransform m_RectTransform = null!;

    public enum Shape
    {
        /// <summary>The whole rectangle.</summary>
        None,
        Circle,
        Ellipse,
    }

    public bool IsRaycastLocationValid(Vector2 screenPoint, Camera? camera)
    {
        if (m_Shape is not (Shape.Circle or Shape.Ellipse))
        {
            return true;
        }

        // A circle takes X for both axes and ignores Y.
        Vector2 radius = m_Shape == Shape.Circle ? new Vector2(m_Radius.X) : m_Radius;
        // Dividing by the radii makes the edge a unit circle: with radii 50 and 20, the point (30,
        // 16) gives 0.36 + 0.64 = 1 and still counts.
        return CanvasPlane.TryScreenToLocal(m_RectTransform, screenPoint, camera, out Vector2 local) && (local / radius).LengthSquared() <= 1;
    }

    protected override void OnCreate()
    {
        m_RectTransform = (RectTransform)Transform;
        // One radius of zero replaces both by half the size the rectangle has now.
        if (m_Radius.X == 0 || m_Radius.Y == 0)
        {
            m_Radius = m_RectTransform.Rect.Size / 2;
        }
    }
}
