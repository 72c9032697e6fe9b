using Engine;

namespace App.Field.Maps;

/// <summary>What all blocks are made of.</summary>
public sealed class BlockResourceSetting : Component
{
    /// <summary>Each with all kinds of ground: as usual, the same while blocks are opened from afar, out of reach, and the same then.</summary>
    [Authored] private Texture[] m_GroundTextures = [];

    /// <summary>As usual, and out of reach.</summary>
    [Authored] private Material[] m_PropMaterials = [];

    /// <summary>Named "shape_" and their id; further looks of the same have "_2" and so on behind it.</summary>
    [Authored] private Mesh[] m_PropMeshes = [];

    /// <summary>Named by the component that draws.</summary>
    [Authored] private GameObject[] m_RendererPrefabs = [];

    public Texture[] groundTextures => m_GroundTextures;

    public Material[] propMaterials => m_PropMaterials;

    public Mesh[] propMeshes => m_PropMeshes;

    public GameObject[] rendererPrefabs => m_RendererPrefabs;
}
