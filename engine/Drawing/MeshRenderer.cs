using System.Numerics;

namespace Engine;

/// <summary>Shows a mesh with a material where its object stands.</summary>
public sealed class MeshRenderer : Renderer
{
    [Authored] private Mesh? m_Mesh;

    public Mesh? Mesh
    {
        get => m_Mesh;
        set
        {
            m_Mesh = value;
            ShownMesh = value;
        }
    }

    protected override void OnEnable()
    {
        ShownMesh = m_Mesh;
        base.OnEnable();
    }

    private protected override Vector4 FindSphere()
    {
        if (Mesh.IsNull())
        {
            return default;
        }

        Matrix4x4 world = Transform.WorldMatrix;
        (Vector3 center, float radius) = Mesh.Bounds;
        return new Vector4(Vector3.Transform(center, world), radius * LargestScale(world));
    }
}
