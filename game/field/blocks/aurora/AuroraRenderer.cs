using System.Numerics;
using Engine;

namespace App.Field.Maps;

/// <summary>A fringe of paper that stands on the edge of a block, high at first, and sinks into it.</summary>
public sealed class AuroraRenderer : Component
{
    /// <summary>How often its pattern comes again along the edge.</summary>
    private const float Repeat = 8;
    private const float m_StartRatio = 15;
    private const float m_EndRatio = 2;
    private const float m_TimerMax = 0.4f;

    [Authored] private MeshRenderer m_MeshRenderer = null!;

    private readonly Mesh m_Mesh = new();
    private float m_Timer;

    public bool IsVisible() => m_MeshRenderer.Enabled;

    /// <param name="vertices">Pairs: a corner of the block, and where the band around it ends.</param>
    /// <param name="triangles">Of the band.</param>
    /// <param name="relativeShift">Where it lies.</param>
    public void Initialize(Vector3[] vertices, int[] triangles, Vector3 relativeShift)
    {
        Vector3[] corners = new Vector3[vertices.Length];
        Vector2[] places = new Vector2[vertices.Length];
        for (int i = 0; i + 1 < vertices.Length; i += 2)
        {
            float along = i / 2 * Repeat / vertices.Length;
            (corners[i], corners[i + 1]) = (vertices[i] with { Y = 0 }, vertices[i] with { Y = 1 });
            (places[i], places[i + 1]) = (new Vector2(along, 0.95f), new Vector2(along, 0.05f));
        }

        m_Mesh.SetVertices(corners);
        m_Mesh.SetUvs(places);
        m_Mesh.SetTriangles(triangles);
        m_MeshRenderer.Mesh = m_Mesh;
        m_MeshRenderer.Enabled = true;
        m_Timer = m_TimerMax;
        Transform.Position = relativeShift with { Y = 0 };
    }

    public void UpdateRenderer(float deltaTime)
    {
        m_Timer -= deltaTime;
        m_MeshRenderer.Enabled = m_MeshRenderer.Enabled && m_Timer > 0;
        Transform.LocalScale = new Vector3(1, float.Lerp(m_StartRatio, m_EndRatio, float.Clamp(1 - (m_Timer / m_TimerMax), 0, 1)), 1);
    }

    protected override void OnCreate() => m_MeshRenderer.Enabled = false;

    protected override void OnDestroy() => m_Mesh.Destroy();
}
