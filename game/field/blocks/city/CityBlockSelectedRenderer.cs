/*
 * Draws the highlight of one block from a mesh that it builds itself. Initialize fills the mesh
 * and leaves it hidden, SetParameters switches it on or off with a colour, and UpdateRenderer
 * passes on the shared blink strength while it is on.
 */
using System.Numerics;
using App.General;
using Engine;

namespace App.Field.Maps;

/// <summary>Shines over a chosen city block.</summary>
public sealed class CityBlockSelectedRenderer : Component
{
    [Authored] private MeshRenderer m_MeshRenderer = null!;

    /// <summary>
    /// Owned here, so OnDestroy has to destroy it.
    /// </summary>
    private readonly Mesh m_Mesh = new();

    public void Initialize(Vector3[] vertices, int[] triangles)
    {
        m_Mesh.SetVertices(vertices);
        m_Mesh.SetTriangles(triangles);
        m_MeshRenderer.Mesh = m_Mesh;
        m_MeshRenderer.Enabled = false;
        // The material holds a copy of the position, which must be sent again after each move.
        OnResetPosition();
    }

    /// <summary>The map's origin has moved: its strips stay where they are.</summary>
    public void OnResetPosition() => m_MeshRenderer.SetVector("_Tile", new Vector4(Transform.Position, 0));

    public void SetParameters(bool on, Color color)
    {
        m_MeshRenderer.Enabled = on;
        m_MeshRenderer.SetColor(ShaderPropertyId.colorId, color);
    }

    public void SetEnvironment(Texture? texture) => m_MeshRenderer.SetTexture(ShaderPropertyId.mainTexId, texture);

    /// <summary>True while it shines.</summary>
    public bool UpdateRenderer(CityBlockUpdateParameters updateParameters)
    {
        // While hidden, the alpha keeps its last value.
        if (m_MeshRenderer.Enabled)
        {
            m_MeshRenderer.SetFloat(ShaderPropertyId.alphaId, updateParameters.blinkParameter);
        }

        return m_MeshRenderer.Enabled;
    }

    protected override void OnCreate() => m_MeshRenderer.Enabled = false;

    protected override void OnDestroy() => m_Mesh.Destroy();
}
