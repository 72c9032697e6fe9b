using System.Numerics;
using Engine;

namespace App.Field.Maps;

/// <summary>All that stands on a city block, as one mesh with one shadow.</summary>
public sealed class CityBlockPropRenderer : Component
{
    [Authored] private MeshRenderer m_MeshRenderer = null!;
    [Authored] private Underlay m_Shadow = null!;

    private RemoteViewType m_RemoteViewType;

    public bool isVisible
    {
        get => m_MeshRenderer.Enabled;
        set => m_MeshRenderer.Enabled = m_Shadow.Enabled = value;
    }

    /// <param name="mesh">Becomes its own.</param>
    /// <param name="remoteViewType">How it looks while blocks are opened from afar.</param>
    public void Initialize(Mesh mesh, RemoteViewType remoteViewType)
    {
        m_MeshRenderer.Mesh?.Destroy();
        m_MeshRenderer.Mesh = mesh;
        SetScale(Vector3.Zero);
        SetMaterial(remoteViewType);
        isVisible = true;
    }

    public void SetMaterial(RemoteViewType remoteViewType)
    {
        if (m_RemoteViewType != remoteViewType)
        {
            m_RemoteViewType = remoteViewType;
            m_MeshRenderer.Material = BlockResourceManager.instance?.GetPropMaterial(remoteViewType);
        }
    }

    public void SetScale(Vector3 scale) => Transform.LocalScale = scale;

    protected override void OnCreate() => isVisible = false;

    protected override void OnDestroy() => m_MeshRenderer.Mesh?.Destroy();
}
