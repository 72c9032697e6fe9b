using System;
using System.Numerics;
using App.General;
using Engine;

namespace App.Field.Maps;

/// <summary>Base of what draws a part of a land in one colour. It is made hidden, and used again and again with other meshes.</summary>
public abstract class CommonBlockRenderer : Component
{
    [Authored] private MeshRenderer m_MeshRenderer = null!;

    /// <summary>Draws its side.</summary>
    [Authored] private Underlay m_Lip = null!;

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

    /// <param name="value">Whether it shows.</param>
    /// <param name="hasLip">Whether its side does, too.</param>
    public void SetVisible(bool value, bool hasLip = true)
    {
        m_MeshRenderer.Enabled = value;
        m_Lip.Enabled = hasLip;
    }

    /// <param name="color">Its own.</param>
    /// <param name="lipColor">The land's, whose side it has.</param>
    protected void SetColors(Color color, Color lipColor)
    {
        m_MeshRenderer.SetColor(ShaderPropertyId.colorId, color);
        m_Lip.SetColor(ShaderPropertyId.colorId, lipColor);
    }

    protected override void OnCreate() => m_MeshRenderer.Enabled = false;

    protected override void OnDestroy() => m_Mesh.Destroy();
}
