using System;
using System.Numerics;

namespace Engine;

/// <summary>Shows a mesh with a material where its object stands, or at many places around it.</summary>
public sealed class MeshRenderer : Renderer
{
    [Authored] private Mesh? m_Mesh;

    private Matrix4x4[] m_Places = [];
    private Vector4[] m_Copies = [];

    public Mesh? Mesh
    {
        get => m_Mesh;
        set
        {
            m_Mesh = value;
            ShownMesh = value;
        }
    }

    internal override ReadOnlySpan<Vector4> Copies => m_Copies;

    /// <summary>Shows the mesh once at each of these places, as seen from its object, all in one draw. Without any it stands where its object does.</summary>
    public void SetPlaces(ReadOnlySpan<Matrix4x4> places)
    {
        m_Places = places.ToArray();
        m_Copies = new Vector4[places.Length * 3];
        OnMoved();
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
        return m_Places.Length == 0 ? FindSphere(Mesh, world) : PlaceCopies(Mesh, world);
    }

    private static Vector4 FindSphere(Mesh mesh, in Matrix4x4 world)
    {
        (Vector3 center, float radius) = mesh.Bounds;
        return new Vector4(Vector3.Transform(center, world), radius * LargestScale(world));
    }

    /// <summary>Works out where the copies stand in the world, and gives the sphere around them all.</summary>
    private Vector4 PlaceCopies(Mesh mesh, in Matrix4x4 world)
    {
        Vector3 least = new(float.MaxValue);
        Vector3 most = new(float.MinValue);
        for (int i = 0; i < m_Places.Length; i++)
        {
            Matrix4x4 place = m_Places[i] * world;
            RendererStore.WriteRows(m_Copies.AsSpan(i * 3), place);
            Vector4 sphere = FindSphere(mesh, place);
            least = Vector3.Min(least, sphere.AsVector3() - new Vector3(sphere.W));
            most = Vector3.Max(most, sphere.AsVector3() + new Vector3(sphere.W));
        }

        return new Vector4((least + most) / 2, Vector3.Distance(least, most) / 2);
    }
}
