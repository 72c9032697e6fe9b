using System;
using System.Numerics;
using Engine;

namespace App.Field.Maps;

/// <summary>The street lamps along a city block, which shine by night. Where nothing stands on the blocks, as seen from above, each is a dot of light.</summary>
public sealed class CityBlockLampRenderer : Component
{
    [Authored] private MeshRenderer m_Posts = null!;
    [Authored] private Underlay m_Shadow = null!;
    [Authored] private MeshRenderer m_Lights = null!;
    [Authored] private Mesh m_Pool = null!;
    [Authored] private Mesh m_Dot = null!;

    /// <param name="places">Where they stand, from the tile's middle.</param>
    public void Initialize(ReadOnlySpan<Matrix4x4> places)
    {
        m_Posts.SetPlaces(places);
        m_Lights.SetPlaces(places);
    }

    /// <param name="isNight">They shine.</param>
    /// <param name="isNear">They are seen from the street.</param>
    /// <param name="hasRoom">No other screen needs the room.</param>
    public void Show(bool isNight, bool isNear, bool hasRoom)
    {
        m_Posts.Enabled = m_Shadow.Enabled = isNear && hasRoom;
        m_Lights.Mesh = isNear ? m_Pool : m_Dot;
        m_Lights.Reach = isNear ? CityBlockPropRenderer.kReach : 0;
        m_Lights.Enabled = isNight && hasRoom;
    }
}
