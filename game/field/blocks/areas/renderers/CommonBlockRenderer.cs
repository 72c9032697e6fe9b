using System;
using System.Numerics;
using App.General;
using Engine;

namespace App.Field.Maps;

/// <summary>Base of what draws a part of a land in one colour. It is made hidden, and used again and again with other meshes.</summary>
public abstract class CommonBlockRenderer : Component
{
    [Authored] private MeshRenderer m_MeshRenderer = null!;

    private readonly Mesh m_Mesh = new();

    /// <summary>A camera has drawn it in the last frame.</summary>
    public bool isVisible => m_MeshRenderer.IsVisible;

    public bool isEnabled => m_MeshRenderer.Enabled;

    protected MeshRenderer meshRenderer => m_MeshRenderer;

    public void Initialize(ReadOnlySpan<Vector3> vertices, ReadOnlySpan<int> triangles) => Initialize(vertices, default, triangles);

    /// <param name="vertices">From the tile's middle.</param>
    /// <param name="uv">One for each, or none at all.</param>
    /// <param name="triangles">Three corners each.</param>
    public void Initialize(ReadOnlySpan<Vector3> vertices, ReadOnlySpan<Vector2> uv, ReadOnlySpan<int> triangles)
    {
        m_Mesh.SetVertices(vertices);
        if (uv.Length > 0)
        {
            m_Mesh.SetUvs(uv);
        }

        m_Mesh.SetTriangles(triangles);
        m_MeshRenderer.Mesh = m_Mesh;
    }

    public void SetVisible(bool value) => m_MeshRenderer.Enabled = value;

    protected void SetColor(Color color) => m_MeshRenderer.SetColor(ShaderPropertyId.colorId, color);

    protected override void OnCreate() => m_MeshRenderer.Enabled = false;

    protected override void OnDestroy() => m_Mesh.Destroy();
}
