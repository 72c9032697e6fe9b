using System;
using System.Numerics;
using Engine;

namespace App.Field.Maps;

/// <summary>All that stands on a city block, with its shadow.</summary>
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

    /// <param name="mesh">One of the things, shared by all blocks.</param>
    /// <param name="places">Where they stand, from the tile's middle.</param>
    /// <param name="remoteViewType">How it looks while blocks are opened from afar.</param>
    public void Initialize(Mesh mesh, ReadOnlySpan<Matrix4x4> places, RemoteViewType remoteViewType)
    {
        m_MeshRenderer.Mesh = mesh;
        m_MeshRenderer.SetPlaces(places);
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
}
