using System.Collections.Generic;
using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>Base of what draws strokes: ribbons through points of the world, turned to the camera that sees them.</summary>
[ExecutionOrder(int.MaxValue)]
public abstract class RibbonRenderer : Renderer
{
    /// <summary>The corners between two points, from both sides: in a sharp turn the ribbon lies over itself.</summary>
    private static readonly int[] s_Piece = [0, 1, 2, 1, 3, 2, 0, 2, 1, 1, 2, 3];

    [Authored] private float m_Width = 1;
    [Authored] private Color m_Color = Color.White;

    private readonly List<Vector3> m_Corners = [];
    private readonly List<Color> m_Colors = [];
    private readonly List<int> m_Triangles = [];
    private Vector3 m_Side;

    /// <summary>In units of the world.</summary>
    public float Width { get => m_Width; set => m_Width = value; }

    public Color Color
    {
        get => m_Color;
        set
        {
            m_Color = value;
            SetColor("_Color", value);
        }
    }

    internal override Matrix4x4 Place => Matrix4x4.Identity;

    protected override void OnEnable()
    {
        ShownMesh ??= new Mesh { IsDynamic = true };
        SetColor("_Color", m_Color);
        base.OnEnable();
    }

    protected override void OnDestroy() => ShownMesh?.Destroy();

    private protected sealed override Vector4 FindSphere() => ShownMesh.IsNull() ? default : new Vector4(ShownMesh.Bounds.Center, ShownMesh.Bounds.Radius);

    /// <summary>Adds a point to the ribbons that show next.</summary>
    /// <param name="camera">Whom it is turned to.</param>
    /// <param name="place">Of its middle.</param>
    /// <param name="way">From the point before to the one after it.</param>
    /// <param name="width">Of the ribbon here.</param>
    /// <param name="color">On top of the ribbon's own.</param>
    /// <param name="isFirst">A new ribbon begins.</param>
    private protected void AddPoint(Camera camera, Vector3 place, Vector3 way, float width, Color color, bool isFirst)
    {
        if (!isFirst)
        {
            int first = m_Corners.Count - 2;
            foreach (int corner in s_Piece)
            {
                m_Triangles.Add(first + corner);
            }
        }

        Vector3 across = Vector3.Cross(way, camera.Orthographic ? camera.Transform.Forward : place - camera.Transform.Position);
        m_Side = across.LengthSquared() > 1e-12f ? Vector3.Normalize(across) : isFirst ? Vector3.Zero : m_Side;
        m_Corners.Add(place - (m_Side * width / 2));
        m_Corners.Add(place + (m_Side * width / 2));
        m_Colors.Add(color);
        m_Colors.Add(color);
    }

    /// <summary>Shows what was added since the last time, and nothing else.</summary>
    private protected void ShowPoints()
    {
        ShownMesh!.SetVertices(CollectionsMarshal.AsSpan(m_Corners));
        ShownMesh.SetColors(CollectionsMarshal.AsSpan(m_Colors));
        ShownMesh.SetTriangles(CollectionsMarshal.AsSpan(m_Triangles));
        m_Corners.Clear();
        m_Colors.Clear();
        m_Triangles.Clear();
    }
}
