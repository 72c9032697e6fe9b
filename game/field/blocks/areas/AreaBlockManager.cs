using System;
using System.Collections.Generic;
using System.Numerics;
using App.Network.Entity.BlockPercent;
using App.Network.Service.My;
using App.Work;
using Engine;
using Kxblock;

namespace App.Field.Maps;

/// <summary>
/// Base of those who show the lands of one kind: they build the tiles that the map hands in, lay them where the map is drawn now, however small, and ask
/// the server how much of each land is open.
/// </summary>
/// <typeparam name="TManager">The manager itself.</typeparam>
/// <typeparam name="TBlock">Its lands.</typeparam>
/// <typeparam name="TBuilder">Their pieces, one in each tile.</typeparam>
public abstract class AreaBlockManager<TManager, TBlock, TBuilder> : BlockManager<TManager, TBuilder>
    where TManager : AreaBlockManager<TManager, TBlock, TBuilder>
    where TBlock : AreaBlock, new()
    where TBuilder : AreaBlockBuilder
{
    private const int Capacity = 256;

    /// <summary>The server takes no more in a request.</summary>
    private const int PercentsAtOnce = 128;

    [Authored] private MapColorSetting m_MapColorSetting = null!;

    private readonly Dictionary<string, Work> m_WorkDictionary = new(Capacity);

    private readonly TileParents m_Tiles = new();

    /// <summary>Lands whose percents aren't known yet.</summary>
    private readonly ListWork<string> m_BlockPercentsWork;
    private Transform m_DeactivateParent = null!;
    private Action<TManager, string, Vector3>? m_OnPointerClick;
    private bool m_GroundVisible;
    private bool m_EdgeVisible;

    /// <summary>How large and from where the map was drawn when the tiles were last placed.</summary>
    private (float Scale, Vector3 Root) m_View;

    /// <summary>The percents that the lands show.</summary>
    private int m_PercentVersion = -1;

    protected AreaBlockManager() => m_BlockPercentsWork = new(PercentsAtOnce, PutBlockPercents);

    /// <summary>Under which the game's state keeps the percents: 2 sections, 3 municipalities, 4 prefectures, 5 countries.</summary>
    protected abstract int percentLevel { get; }

    protected AreaBlockUpdateParameters updateParameters { get; private set; } = null!;

    /// <summary>Whether percents are worth asking for.</summary>
    protected virtual bool needsPercents => m_GroundVisible;

    protected Dictionary<string, Work>.ValueCollection works => m_WorkDictionary.Values;

    /// <summary>Releases what was made for a tile, and empties the list.</summary>
    public static void DestroyIfInstanceExists(ref List<string>? idList, TileCoord tileCoord) => instance?.Destroy(ref idList, tileCoord);

    /// <summary>The listener gets the land's id and where it lies.</summary>
    public static void AddListenerOfPointerClick(Action<TManager, string, Vector3> call) => instance?.m_OnPointerClick += call;

    public static void RemoveListenerOfPointerClick(Action<TManager, string, Vector3> call) => instance?.m_OnPointerClick -= call;

    /// <param name="idList">Gets the ids of the tile's lands; made when the caller has none.</param>
    /// <param name="response">None for an empty tile.</param>
    /// <param name="tileCoord">The tile.</param>
    public void Create(ref List<string>? idList, TileData? response, TileCoord tileCoord)
    {
        if (response is null || MapManager.instance is not { } map)
        {
            return;
        }

        idList ??= new List<string>(response.Blocks.Count);
        Transform parent = m_Tiles.Get(Transform, tileCoord, out bool isNew);
        if (isNew)
        {
            Place(map, tileCoord, parent);
        }

        Rect tileRect = map.CalculateTileRectAtGameSpace(tileCoord);
        foreach (TileBlock tileBlock in response.Blocks)
        {
            idList.Add(tileBlock.BlockId);
            TBlock block = Hold(tileBlock);
            TBuilder builder = CreateIfNotExist(out bool created, GetKey(tileBlock.BlockId, tileCoord));
            block.AddBuilder(tileCoord, builder);
            builder.Transform.SetParent(parent, false);
            if (created || !builder.ready)
            {
                builder.Initialize(tileBlock, tileRect, built => Show(block, built));
            }
            else
            {
                Show(block, builder);
            }
        }
    }

    /// <inheritdoc cref="DestroyIfInstanceExists"/>
    public void Destroy(ref List<string>? idList, TileCoord targetTileCoord)
    {
        foreach (string id in idList ?? [])
        {
            if (!m_WorkDictionary.TryGetValue(id, out Work? work))
            {
                continue;
            }

            if (--work.referenceCounter > 0)
            {
                if (work.block.RemoveBuilder(targetTileCoord) is { } builder)
                {
                    Release(id, targetTileCoord, builder);
                }

                continue;
            }

            foreach ((TileCoord tileCoord, AreaBlockBuilder builder) in work.block.builderDictionary)
            {
                Release(id, tileCoord, builder);
            }

            work.block.FinalizeBlock();
            m_WorkDictionary.Remove(id);
        }

        idList?.Clear();
        m_Tiles.DestroyEmpty();
    }

    public void OnResetPosition(Vector3 worldShift)
    {
        PlaceAll();
        foreach (Work work in m_WorkDictionary.Values)
        {
            work.block.OnResetPosition(worldShift);
        }
    }

    protected override void OnCreateSingleton()
    {
        base.OnCreateSingleton();
        updateParameters = CreateParameters(m_MapColorSetting);
        m_DeactivateParent = new GameObject("Unused", Transform).Transform;
        m_DeactivateParent.GameObject.SetActive(false);
    }

    protected override void OnStart() => MapLocationObserver.AddListenerOfReset(OnResetPosition);

    protected override void OnLateUpdate()
    {
        if (needsPercents)
        {
            m_BlockPercentsWork.Process();
        }

        if (MapManager.instance is { } map && GetView(map) != m_View)
        {
            PlaceAll();
        }

        // Labels come and go with the view, but only where grounds show.
        int percentVersion = GameWork.instance?.blockPaintPercentVersion ?? 0;
        if (m_GroundVisible || m_PercentVersion != percentVersion)
        {
            m_PercentVersion = m_GroundVisible ? -1 : percentVersion;
            foreach (Work work in m_WorkDictionary.Values)
            {
                work.block.UpdateRenderer(updateParameters);
            }
        }
    }

    protected override void OnDestroySingleton()
    {
        MapLocationObserver.RemoveListenerOfReset(OnResetPosition);
        m_WorkDictionary.Clear();
        base.OnDestroySingleton();
    }

    protected void SetVisibleOfGroundAndEdge(bool groundVisible, bool edgeVisible)
    {
        if (m_GroundVisible == groundVisible && m_EdgeVisible == edgeVisible)
        {
            return;
        }

        m_GroundVisible = groundVisible;
        m_EdgeVisible = edgeVisible;
        foreach (TBuilder builder in activeUniqIdBlockDictionary.Values)
        {
            builder.SetVisibleOfGroundAndEdge(groundVisible, edgeVisible);
        }
    }

    protected virtual AreaBlockUpdateParameters CreateParameters(MapColorSetting setting) => new() { mapColorSetting = setting };

    protected virtual void OnBlockCreated(TBlock block)
    {
    }

    protected virtual void OnPercent(string uniqId, int percent) => GameWork.instance?.AddBlockPaintPercent(percentLevel, uniqId, percent);

    private static string GetKey(string uniqId, TileCoord tileCoord) => $"{uniqId}{tileCoord}";

    private static (float Scale, Vector3 Root) GetView(MapManager map) =>
        (map.zoomBaseScale_Total, CameraController.instance?.rootRelativePosition ?? default);

    private static void Place(MapManager map, TileCoord tileCoord, Transform tile)
    {
        // Heights keep their size: flattened, what lies on a land would flicker.
        (float scale, Vector3 root) = GetView(map);
        Vector2 center = map.CalculateTileRectAtGameSpace_BoundaryScaling(tileCoord, scale).Center;
        tile.LocalPosition = new Vector3(center.X, 0, center.Y) - (root * scale);
        tile.LocalScale = new Vector3(scale, 1, scale);
    }

    /// <summary>The land of that id, for one more tile.</summary>
    private TBlock Hold(TileBlock tileBlock)
    {
        string id = tileBlock.BlockId;
        if (m_WorkDictionary.TryGetValue(id, out Work? work))
        {
            work.referenceCounter++;
            return work.block;
        }

        TBlock block = new() { onPointerClick = (uniqId, position) => m_OnPointerClick?.Invoke((TManager)this, uniqId, position) };
        block.InitializeBlock(id, tileBlock);
        OnBlockCreated(block);
        m_WorkDictionary.Add(id, new Work(block));
        m_BlockPercentsWork.Add(id);
        return block;
    }

    private void Show(TBlock block, AreaBlockBuilder builder)
    {
        builder.SetVisibleOfGroundAndEdge(m_GroundVisible, m_EdgeVisible);
        block.AddCollider(builder);
        m_PercentVersion = -1;
    }

    private void Release(string uniqId, TileCoord tileCoord, AreaBlockBuilder builder)
    {
        builder.Transform.SetParent(m_DeactivateParent, false);
        Release(GetKey(uniqId, tileCoord));
    }

    private void PlaceAll()
    {
        if (MapManager.instance is not { } map)
        {
            return;
        }

        m_View = GetView(map);
        foreach ((TileCoord tileCoord, Transform tile) in m_Tiles)
        {
            Place(map, tileCoord, tile);
        }
    }

    private void PutBlockPercents(List<string> ids, bool last) => new MyBlockPercents().Put(new() { blockIds = [.. ids] }, OnSuccess);

    private void OnSuccess(BlockPercentsAndBlockBonus response)
    {
        foreach (BlockPercent block in response.blockPercents)
        {
            OnPercent(block.blockId, block.percent);
        }

        if (response.blockBonus is { } bonus)
        {
            GameWork.instance?.SetBlockBonusInformation(bonus.blockId, bonus.blockName, bonus.bonusVmp, bonus.bonusGold, bonus.bonusLvExp);
        }
    }

    protected sealed class Work(TBlock block)
    {
        public TBlock block { get; } = block;

        /// <summary>How many tiles have some of it.</summary>
        public int referenceCounter { get; set; } = 1;
    }
}
