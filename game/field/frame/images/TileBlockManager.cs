using System.Collections.Generic;
using System.Numerics;
using App.Field.Cache;
using App.General;
using Engine;

namespace App.Field.Maps;

/// <summary>Lays the images of the ground under the map. Whoever shows the same tile shares it.</summary>
public sealed class TileBlockManager : BlockManager<TileBlockManager, TileBlockRenderer>
{
    private readonly Dictionary<string, Work> m_WorkDictionary = new(32);
    private readonly Vector3[] m_Vertices = CreateVertices();
    private Color m_EnvironmentColor = Color.White;

    /// <inheritdoc cref="Destroy(ref List{string}?)"/>
    public static bool DestroyIfInstanceExists(ref List<string>? idList) => instance?.Destroy(ref idList) ?? false;

    /// <param name="idList">Gets the tile's id; made when the caller has none.</param>
    /// <param name="renderer">Gets what shows the tile.</param>
    /// <param name="texture">None for an answer that was no picture. One that isn't needed, since the tile shows already, stays with the caller.</param>
    /// <param name="tileCoordAndZoomLevel">The tile.</param>
    public void Create(ref List<string>? idList, ref TileBlockRenderer? renderer, Texture? texture, TileCoord tileCoordAndZoomLevel)
    {
        if (texture is null)
        {
            return;
        }

        string id = MapManager.CalcTileID(tileCoordAndZoomLevel);
        (idList ??= []).Add(id);
        if (m_WorkDictionary.TryGetValue(id, out Work? work))
        {
            work.referenceCounter++;
        }
        else
        {
            work = new Work(CreateIfNotExist(out bool uninitialized, id));
            if (uninitialized)
            {
                work.renderer.InitializeOne(m_Vertices);
                work.renderer.Transform.SetParent(Transform, false);
            }

            work.renderer.InitializeBlock(texture, tileCoordAndZoomLevel);
            m_WorkDictionary.Add(id, work);
        }

        renderer = work.renderer;
    }

    /// <summary>Gives back all that the list names, and empties it. True when that has taken an image away.</summary>
    public bool Destroy(ref List<string>? idList)
    {
        bool isReleased = false;
        foreach (string id in idList ?? [])
        {
            if (m_WorkDictionary.TryGetValue(id, out Work? work))
            {
                TileTextureCacheManager.instance?.SetUnuse(id);
                if (--work.referenceCounter < 1)
                {
                    m_WorkDictionary.Remove(id);
                    Release(work.renderer, id);
                    isReleased = true;
                }
            }
        }

        idList?.Clear();
        return isReleased;
    }

    /// <summary>The light of the time of day; see the material for its alpha.</summary>
    public void SetEnvironmentColor(Color color) => m_EnvironmentColor = color;

    public void OnResetPosition(Vector3 worldShift) => PlaceAll();

    public override int GetDeactiveBlockCapacity() => 8;

    public override string GetName() => "TileBlock";

    protected override void OnStart() => MapLocationObserver.AddListenerOfReset(OnResetPosition);

    protected override void OnLateUpdate()
    {
        PlaceAll();
        foreach (Work work in m_WorkDictionary.Values)
        {
            work.renderer.UpdateRenderer(m_EnvironmentColor);
        }
    }

    protected override void OnDestroySingleton()
    {
        MapLocationObserver.RemoveListenerOfReset(OnResetPosition);
        foreach (Work work in m_WorkDictionary.Values)
        {
            work.renderer.texture?.Destroy();
        }

        m_WorkDictionary.Clear();
        base.OnDestroySingleton();
    }

    /// <summary>The corners of a square's cells: from -1 to 1, row by row from the south-west.</summary>
    private static Vector3[] CreateVertices()
    {
        const int Side = TileBlockRenderer.kiDivMesh + 1;
        Vector3[] vertices = new Vector3[Side * Side];
        for (int i = 0; i < vertices.Length; i++)
        {
            vertices[i] = new Vector3((i % Side * 0.5f) - 1, 0, (i / Side * 0.5f) - 1);
        }

        return vertices;
    }

    /// <summary>An image that the cache has dropped already ends with its last square.</summary>
    private void Release(TileBlockRenderer renderer, string id)
    {
        Release(id);
        if (renderer.texture is { } texture && TileTextureCacheManager.instance?.Find(id) != texture)
        {
            texture.Destroy();
        }
    }

    private void PlaceAll()
    {
        if (MapManager.instance is not { } map)
        {
            return;
        }

        bool isScaled = MainCamera.instance is { } main && main.IsMode(MainCamera.Mode.Percent);
        Vector3 shift = isScaled && CameraController.instance is { } camera ? camera.rootRelativePosition * map.zoomBaseScale_Total : Vector3.Zero;
        foreach (Work work in m_WorkDictionary.Values)
        {
            Rect rect = map.CalculateTileRectAtGameSpace_TileScaling(work.renderer.tileCoordAndZoomLevel);
            work.renderer.SetPositionAndScale(new Vector3(rect.Center.X, 0, rect.Center.Y) - shift, new Vector3(rect.Width / 2, 0, rect.Height / 2));
        }
    }

    private sealed class Work(TileBlockRenderer renderer)
    {
        public TileBlockRenderer renderer { get; } = renderer;

        /// <summary>How many loaders show it.</summary>
        public int referenceCounter { get; set; } = 1;
    }
}
