using System;
using System.Collections.Generic;
using System.Globalization;
using System.Linq;
using Engine;
using Fwk.Core;
using Fwk.Resource;

namespace App.Field.Maps;

/// <summary>Has what all blocks are made of, as soon as it is loaded.</summary>
public sealed class BlockResourceManager : SingletonBehaviour<BlockResourceManager>
{
    private const string FilePath = "Prefabs/Objects/BlockResourceSetting";

    /// <summary>Enough for what lies on top of something to stay there.</summary>
    private const float PrintHeight = 0.12f;

    [Authored] private Event<BlockResourceManager> m_OnLoadComplete = new();

    private Texture[] m_GroundTextures = [];
    private Material[] m_PropMaterials = [];
    private ILookup<int, Mesh> m_PropMeshDictionary = Array.Empty<Mesh>().ToLookup(static _ => 0);
    private Dictionary<Mesh, Mesh> m_PropPrintDictionary = [];
    private Dictionary<string, GameObject> m_RendererPrefabDictionary = [];

    /// <summary>There is no map before it is true.</summary>
    public bool ready { get; private set; }

    /// <param name="id">From 1 on; see <see cref="BlockResourceSetting"/>.</param>
    public Texture? GetGroundTexture(int id) => m_GroundTextures.ElementAtOrDefault(id - 1);

    public Material? GetPropMaterial(RemoteViewType type) => m_PropMaterials.ElementAtOrDefault((int)type - 1);

    /// <param name="id">What it is.</param>
    /// <param name="look">Which of its looks, from 0 on; beyond the last they begin anew.</param>
    public Mesh? GetPropMesh(int id, uint look = 0)
    {
        Mesh[] meshes = [.. m_PropMeshDictionary[id]];
        return meshes.Length > 0 ? meshes[look % meshes.Length] : null;
    }

    /// <summary>What is on the ground in place of a prop when it's seen from above.</summary>
    public Mesh? GetPropPrint(Mesh prop) => m_PropPrintDictionary.GetValueOrDefault(prop);

    public GameObject? GetRendererPrefab(string name) => m_RendererPrefabDictionary.GetValueOrDefault(name);

    protected override void OnCreateSingleton() => Resource.Load<GameObject>(FilePath, OnLoaded);

    protected override void OnDestroySingleton()
    {
        foreach (Mesh print in m_PropPrintDictionary.Values)
        {
            print.Destroy();
        }
    }

    private void OnLoaded(GameObject? loaded)
    {
        if (IsDestroyed || loaded?.GetComponent<BlockResourceSetting>() is not { } setting)
        {
            return;
        }

        m_GroundTextures = setting.groundTextures;
        m_PropMaterials = setting.propMaterials;
        m_PropMeshDictionary = setting.propMeshes.ToLookup(static mesh => int.Parse(mesh.Name.Split('_')[1], CultureInfo.InvariantCulture));
        m_PropPrintDictionary = setting.propMeshes.ToDictionary(static mesh => mesh, static mesh => mesh.Flatten(PrintHeight));
        m_RendererPrefabDictionary = setting.rendererPrefabs.ToDictionary(prefab => prefab.Name, StringComparer.Ordinal);
        ready = true;
        m_OnLoadComplete.Invoke(this);
    }
}
