using System.Numerics;

namespace Engine;

/// <summary>Base of all that shows in a canvas. It is built anew only when something about it has changed.</summary>
public abstract class Graphic : Component, ILayoutElement
{
    [Authored] private Color m_Color = Color.White;
    [Authored] private bool m_RaycastTarget = true;

    public Color Color
    {
        get => m_Color;
        set
        {
            if (m_Color != value)
            {
                m_Color = value;
                SetVerticesDirty();
            }
        }
    }

    /// <summary>Touches stop here.</summary>
    public bool RaycastTarget { get => m_RaycastTarget; set => m_RaycastTarget = value; }

    /// <summary>The canvas it shows in; none while it hangs outside of one.</summary>
    public Canvas? Canvas => GameObject.GetComponentInParent<Canvas>(true);

    public RectTransform RectTransform => (RectTransform)Transform;

    /// <summary>The size it would like to have, in canvas units.</summary>
    public virtual Vector2 PreferredSize => Vector2.Zero;

    /// <summary>Its picture is built anew before it is next drawn.</summary>
    public void SetVerticesDirty()
    {
    }

    /// <summary>The layout around it is worked out anew in this frame's layout step.</summary>
    public void SetLayoutDirty()
    {
    }

    /// <summary>Takes the size of what it shows, where that has one.</summary>
    public virtual void SetNativeSize()
    {
    }

    /// <summary>
    /// Whether a touch at a point of the screen reaches it: it takes touches, the point is in its rectangle and in the masks around it,
    /// and neither a filter nor a canvas group keeps it away.
    /// </summary>
    public bool Contains(Vector2 screenPoint) => m_RaycastTarget && CanvasPlane.Contains(RectTransform, screenPoint, Canvas?.Camera);

    /// <summary>Builds its picture; without an override a plain rectangle in its colour.</summary>
    protected virtual void OnPopulate(VertexHelper vertices) => vertices.AddRectangle(RectTransform.Rect, m_Color);
}
