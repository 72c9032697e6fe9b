using System.Numerics;
using App.General;
using Engine;
using Fwk.Math;

namespace App.Field.Maps;

/// <summary>The sign of a place: one of the four pictures of its material.</summary>
public sealed class PoiIconRenderer : Component, IBlock, IPoiRenderer
{
    [Authored] private MeshRenderer m_MeshRenderer = null!;

    private readonly Mesh m_Mesh = new();
    private Attitude m_Attitude;

    /// <summary>How a sign is held.</summary>
    public enum Attitude
    {
        /// <summary>Upright, facing the camera.</summary>
        CameraDirection,

        /// <summary>Flat on the ground, north up.</summary>
        GroundFixed,

        /// <summary>Flat on the ground, turning with the camera.</summary>
        GroundRotation,
    }

    public Vector2d location { get; private set; }

    public void Activate() => GameObject.SetActive(true);

    public void Deactivate() => GameObject.SetActive(false);

    /// <inheritdoc cref="PoiIconManager.Create"/>
    public void Initialize(int iconIndex, float scale, Attitude attitude, Vector2d location)
    {
        this.location = location;
        m_Attitude = attitude;
        Transform.LocalRotation = Quaternion.Identity;
        MakeMesh(iconIndex, scale);
    }

    /// <param name="alpha">How much of it shows.</param>
    /// <param name="rotation">The camera's.</param>
    /// <param name="heading">The same on the ground.</param>
    public void UpdateRenderer(float alpha, Quaternion rotation, Quaternion heading)
    {
        m_MeshRenderer.Enabled = alpha > 0;
        if (alpha > 0)
        {
            m_MeshRenderer.SetFloat(ShaderPropertyId.alphaId, alpha);
            if (m_Attitude != Attitude.GroundFixed)
            {
                Transform.Rotation = m_Attitude == Attitude.CameraDirection ? rotation : heading;
            }
        }
    }

    protected override void OnDestroy() => m_Mesh.Destroy();

    private void MakeMesh(int iconIndex, float scale)
    {
        Vector3 up = m_Attitude == Attitude.CameraDirection ? Vector3.UnitY : Vector3.UnitZ;
        Vector2 corner = new Vector2(iconIndex % 2, 1 - (iconIndex / 2)) / 2;
        m_Mesh.SetVertices([(up - Vector3.UnitX) * scale, (up + Vector3.UnitX) * scale, (-up - Vector3.UnitX) * scale, (Vector3.UnitX - up) * scale]);
        m_Mesh.SetUvs([corner + new Vector2(0, 0.5f), corner + new Vector2(0.5f), corner, corner + new Vector2(0.5f, 0)]);
        m_Mesh.SetTriangles([0, 1, 2, 2, 1, 3]);
        m_MeshRenderer.Mesh = m_Mesh;
    }
}
