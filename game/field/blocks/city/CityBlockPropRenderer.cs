using System;
using System.Numerics;
using Engine;

namespace App.Field.Maps;

/// <summary>All that stands on a city block, with its shadow. From above it is a print on the ground.</summary>
public sealed class CityBlockPropRenderer : Component
{
    /// <summary>From farther off, haze hides what stands there.</summary>
    public const float kReach = 400;

    private static readonly int s_PropLayer = Layers.Find("Prop");

    [Authored] private MeshRenderer m_MeshRenderer = null!;
    [Authored] private Underlay m_Shadow = null!;

    private Mesh? m_Mesh;
    private RemoteViewType m_RemoteViewType;

    public bool isVisible => m_MeshRenderer.Enabled;

    /// <param name="mesh">One of the things, shared by all blocks.</param>
    /// <param name="places">Where they stand, from the tile's middle.</param>
    /// <param name="remoteViewType">How it looks while blocks are opened from afar.</param>
    public void Initialize(Mesh mesh, ReadOnlySpan<Matrix4x4> places, RemoteViewType remoteViewType)
    {
        m_Mesh = mesh;
        m_MeshRenderer.SetPlaces(places);
        SetScale(Vector3.Zero);
        SetMaterial(remoteViewType);
    }

    /// <param name="isShown">It is there.</param>
    /// <param name="isPrint">It is seen from above.</param>
    public void Show(bool isShown, bool isPrint)
    {
        GameObject.Layer = isPrint ? 0 : s_PropLayer;
        m_MeshRenderer.Mesh = isPrint && m_Mesh is not null ? BlockResourceManager.instance?.GetPropPrint(m_Mesh) : m_Mesh;
        m_MeshRenderer.Reach = isPrint ? 0 : kReach;
        m_MeshRenderer.Enabled = isShown;
        m_Shadow.Enabled = isShown && !isPrint;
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

    protected override void OnCreate() => Show(false, false);
}
