using System.Collections.Generic;
using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>Draws a ribbon along the way that its object has just come, turned to the camera and pointed at its end.</summary>
[ExecutionOrder(int.MaxValue)]
public sealed class TrailRenderer : Renderer
{
    /// <summary>The corners between two points, from both sides: in a sharp turn the ribbon lies over itself.</summary>
    private static readonly int[] s_Piece = [0, 1, 2, 1, 3, 2, 0, 2, 1, 1, 2, 3];

    [Authored] private float m_Duration = 0.5f;
    [Authored] private float m_Width = 1;
    [Authored] private Color m_Color = Color.White;

    private readonly List<(Vector3 Place, double Time)> m_Points = [];
    private readonly List<Vector3> m_Corners = [];
    private readonly List<int> m_Triangles = [];
    private Vector3 m_Place;

    /// <summary>Seconds until its end has caught up with the object.</summary>
    public float Duration { get => m_Duration; set => m_Duration = value; }

    /// <summary>At the object, in units of the world.</summary>
    public float Width { get => m_Width; set => m_Width = value; }

    private protected override Matrix4x4 Place => Matrix4x4.Identity;

    /// <summary>Forgets the way so far, such as when the object was put elsewhere.</summary>
    public void Clear()
    {
        m_Place = Transform.Position;
        m_Points.Clear();
        ShownMesh?.Clear();
    }

    protected override void OnEnable()
    {
        Material ??= new Material(Shader.Plain);
        ShownMesh ??= new Mesh { IsDynamic = true };
        SetColor("_Color", m_Color);
        base.OnEnable();
        Clear();
    }

    protected override void OnDestroy() => ShownMesh?.Destroy();

    protected override void OnLateUpdate()
    {
        // While time stands still nothing would ever leave the trail again.
        Vector3 place = Time.Delta > 0 ? Transform.Position : m_Place;
        if (place != m_Place)
        {
            if (m_Points.Count == 0)
            {
                m_Points.Add((m_Place, Time.Elapsed - Time.Delta));
            }

            m_Points.Add((place, Time.Elapsed));
            m_Place = place;
        }
        else if (m_Points.Count == 0)
        {
            return;
        }

        int gone = 0;
        while (gone < m_Points.Count && Time.Elapsed - m_Points[gone].Time >= m_Duration)
        {
            gone++;
        }

        m_Points.RemoveRange(0, gone);
        WriteMesh();
    }

    private protected override Vector4 FindSphere() => ShownMesh.IsNull() ? default : new Vector4(ShownMesh.Bounds.Center, ShownMesh.Bounds.Radius);

    private void WriteMesh()
    {
        if (m_Points.Count < 2 || EngineHost.Current.Drawing.FindCamera(GameObject.Layer) is not { } camera)
        {
            ShownMesh!.Clear();
            return;
        }

        m_Corners.Clear();
        Vector3 side = Vector3.Zero;
        for (int i = 0; i < m_Points.Count; i++)
        {
            (Vector3 place, double time) = m_Points[i];
            Vector3 way = m_Points[int.Min(i + 1, m_Points.Count - 1)].Place - m_Points[int.Max(i - 1, 0)].Place;
            Vector3 across = Vector3.Cross(way, camera.Orthographic ? camera.Transform.Forward : place - camera.Transform.Position);
            side = across.LengthSquared() > 1e-12f ? Vector3.Normalize(across) : side;
            float half = m_Width / 2 * float.Max(0, 1 - ((float)(Time.Elapsed - time) / m_Duration));
            m_Corners.Add(place - (side * half));
            m_Corners.Add(place + (side * half));
        }

        int length = (m_Points.Count - 1) * s_Piece.Length;
        while (m_Triangles.Count < length)
        {
            int first = m_Triangles.Count / s_Piece.Length * 2;
            foreach (int corner in s_Piece)
            {
                m_Triangles.Add(first + corner);
            }
        }

        ShownMesh!.SetVertices(CollectionsMarshal.AsSpan(m_Corners));
        ShownMesh.SetTriangles(CollectionsMarshal.AsSpan(m_Triangles)[..length]);
    }
}
