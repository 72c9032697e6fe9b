using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using App.Field.Effects;
using App.Field.Objects;
using Engine;
using Fwk.Math;
using Kxblock;

namespace App.Field.Maps;

/// <summary>
/// Owns the city blocks of the map: makes them out of the tiles that the map hands in, keeps their states with the server as the player walks over them,
/// opens them, brings their harvests in or closes them again, and answers questions about them.
/// </summary>
public sealed partial class CityBlockManager : BlockManager<CityBlockManager, CityBlockBuilder>
{
    private const int Capacity = 2048;

    /// <summary>How many states the server tells at once.</summary>
    private const int NumberOfBlocksRequestedAtOneTime = 128;

    private readonly Dictionary<string, Work> m_WorkDictionary = new(Capacity);
    private readonly BlockSchedule m_HarvestSchedule;
    private readonly BlockSchedule m_VisitResetSchedule;

    /// <summary>Blocks that aren't loaded, but lie next to one that is.</summary>
    private readonly ListWork<string> m_StateGetListWork;

    /// <summary>Blocks that were just loaded.</summary>
    private readonly ListWork<string> m_StateUpdateListWork;

    private Action<CityBlockManager, string, Vector3>? m_OnPointerClick;
    private Action<CityBlockManager, string, Vector3>? m_OnPointerLongClick;
    private Action<string, bool>? m_OnFailureRemote;
    private Action<string, bool>? m_OnFailureReset;
    private readonly TileParents m_Tiles = new();

    /// <summary>Inactive: holds the pieces that wait.</summary>
    private Transform m_DeactivateParent = null!;
    private readonly BlockLattices m_Lattices = new();

    public CityBlockManager()
    {
        m_RemoteReach = new(Find, uniqId => m_StateGetListWork!.Add(uniqId), uniqId => m_SelectedUniqIdsRefresh.Add(uniqId));
        m_HarvestSchedule = new(OnHarvestable);
        m_VisitResetSchedule = new((uniqId, _) => OnVisitReset(uniqId));
        m_StateGetListWork = new(NumberOfBlocksRequestedAtOneTime, static (ids, _) => CityBlockUpdater.GetStates(ids, OnStateGet, null));
        m_StateUpdateListWork = new(NumberOfBlocksRequestedAtOneTime, static (ids, last) =>
            CityBlockUpdater.GetStates(ids, OnStateChanged, last ? EncounterMonsterOfCityBlocksForcibly : null));
    }

    /// <summary>How many blocks are loaded.</summary>
    public int workCount => m_WorkDictionary.Count;

    /// <summary>The listener gets the block and the point that was touched.</summary>
    public static void AddListenerOfPointerClick(Action<CityBlockManager, string, Vector3> call) => instance?.m_OnPointerClick += call;

    public static void RemoveListenerOfPointerClick(Action<CityBlockManager, string, Vector3> call) => instance?.m_OnPointerClick -= call;

    /// <inheritdoc cref="AddListenerOfPointerClick"/>
    public static void AddListenerOfPointerLongClick(Action<CityBlockManager, string, Vector3> call) => instance?.m_OnPointerLongClick += call;

    public static void RemoveListenerOfPointerLongClick(Action<CityBlockManager, string, Vector3> call) => instance?.m_OnPointerLongClick -= call;

    /// <summary>The player can't pay. The listener gets the block, and whether it is walk stones that are missing.</summary>
    public static void AddListenerOfFailureRemote(Action<string, bool> call) => instance?.m_OnFailureRemote += call;

    public static void RemoveListenerOfFailureRemote(Action<string, bool> call) => instance?.m_OnFailureRemote -= call;

    /// <inheritdoc cref="AddListenerOfFailureRemote"/>
    public static void AddListenerOfFailureReset(Action<string, bool> call) => instance?.m_OnFailureReset += call;

    public static void RemoveListenerOfFailureReset(Action<string, bool> call) => instance?.m_OnFailureReset -= call;

    /// <summary>Releases what was made for a tile, and empties the list.</summary>
    public static void DestroyIfInstanceExists(ref List<string>? idList, TileCoord tileCoord) => instance?.Destroy(ref idList, tileCoord);

    /// <summary>Forgets where in a tile its blocks lie. A tile below zoom 0 stands for all.</summary>
    public static void RemoveLatticeIfInstanceExists(TileCoord tileCoord) => instance?.RemoveLattice(tileCoord);

    public override int GetDeactiveBlockCapacity() => 256;

    public override string GetName() => "CityBlock";

    /// <param name="idList">Gets the ids of the tile's blocks; made when the caller has none.</param>
    /// <param name="response">None for an empty tile.</param>
    /// <param name="tileCoord">The tile.</param>
    public void Create(ref List<string>? idList, TileData? response, TileCoord tileCoord)
    {
        if (response is null || MapManager.instance is not { } map)
        {
            return;
        }

        idList ??= new List<string>(response.Blocks.Count);
        Rect tileRect = map.CalculateTileRectAtGameSpace(tileCoord);
        Transform parent = m_Tiles.Get(Transform, tileCoord, out bool isNew);
        if (isNew)
        {
            parent.Position = ToGround(tileRect.Center);
        }

        m_Lattices.Add(tileCoord, tileRect);
        foreach (TileBlock tileBlock in response.Blocks)
        {
            idList.Add(tileBlock.BlockId);
            CityBlock block = Hold(tileBlock);
            CityBlockBuilder? model = null;
            foreach (CityBlockBuilder existing in block.builderDictionary.Values)
            {
                model = existing;
                break;
            }

            CityBlockBuilder builder = CreateIfNotExist(out bool uninitialized, GetKey(tileBlock.BlockId, tileCoord));
            block.AddBuilder(tileCoord, builder);
            builder.Transform.SetParent(parent, false);
            bool isBuilt = !uninitialized && builder.ready;
            if (!isBuilt)
            {
                builder.Initialize(tileBlock, tileRect, tileCoord, built => Show(block, built));
            }

            // At once: when this piece is built the other one may be gone, or serve another block.
            model?.InitializeCopy(builder);
            if (isBuilt)
            {
                Show(block, builder);
            }
        }
    }

    /// <inheritdoc cref="DestroyIfInstanceExists"/>
    public void Destroy(ref List<string>? idList, TileCoord targetTileCoord)
    {
        if (idList is null)
        {
            return;
        }

        foreach (string id in idList)
        {
            if (!m_WorkDictionary.TryGetValue(id, out Work? work))
            {
                continue;
            }

            if (--work.referenceCounter <= 0)
            {
                Remove(work.block);
            }
            else if (work.block.RemoveBuilder(targetTileCoord) is { } builder)
            {
                work.block.RemoveCollider(builder);
                Release(id, targetTileCoord, builder);
            }
        }

        idList.Clear();
        m_Tiles.DestroyEmpty();
    }

    /// <summary>The origin has moved.</summary>
    public void OnResetPosition(Vector3 worldShift)
    {
        foreach ((TileCoord tileCoord, Transform tile) in m_Tiles)
        {
            tile.Position = ToGround(MapManager.instance!.CalculateTileRectAtGameSpace(tileCoord).Center);
        }

        foreach (CityBlockBuilder builder in activeUniqIdBlockDictionary.Values)
        {
            builder.OnResetPosition();
        }

        foreach (Work work in m_WorkDictionary.Values)
        {
            work.block.ForcePositionUpdate();
            work.block.clickedPosition += IsTapped(work.block) ? worldShift : default;
        }

        MonsterEncounter.instance?.ForcePositionUpdate(this);
    }

    public void RemoveLattice(TileCoord tileCoord)
    {
        if (tileCoord.z < 0)
        {
            m_Lattices.Clear();
        }
        else
        {
            m_Lattices.Remove(tileCoord);
        }
    }

    /// <inheritdoc cref="BlockLattices.Recalculate"/>
    public void RecalculateLatticeRect() => m_Lattices.Recalculate();

    /// <inheritdoc cref="BlockLattices.Find"/>
    public List<Lattice> GetLatticeCheckList(Rect rectCheck) => m_Lattices.Find(rectCheck);

    public void OnActivationPlace(string uniqId, PlaceWork placeWork, bool withEffect)
    {
        if (Find(uniqId) is { } block)
        {
            ActivatePlace(block, placeWork, withEffect);
        }
    }

    public void OnDeactivationPlace(string uniqId) => PlaceObjectManager.instance?.Release(uniqId);

    protected override void OnCreateSingleton()
    {
        m_DeactivateParent = new GameObject("Unused", Transform).Transform;
        m_DeactivateParent.GameObject.SetActive(false);
    }

    protected override void OnStart()
    {
        MapLocationObserver.AddListenerOfReset(OnResetPosition);
        EffectManager.LoadEffect(RangeFantasizeEffectName, null);
    }

    protected override void OnDestroySingleton()
    {
        MapLocationObserver.RemoveListenerOfReset(OnResetPosition);
        m_WorkDictionary.Clear();
        base.OnDestroySingleton();
    }

    private static Vector3 ToGround(Vector2 place) => new(place.X, 0, place.Y);

    private static string GetKey(string uniqId, TileCoord tileCoord) => $"{uniqId}{tileCoord}";

    /// <summary>One that is open grows with the free room around it, as soon as its block is built.</summary>
    private static void ActivatePlace(CityBlock block, PlaceWork placeWork, bool withEffect)
    {
        if (placeWork.blockPlaceData is not { } data)
        {
            return;
        }

        Vector3 position = Convert.CalculateWorldPosition(MapLocationObserver.instance?.centerLocation ?? default, placeWork.location);
        float scale = block.isPlaceActive ? MathF.Max(block.GetMinDistanceWithFlag(position) / (data.colliderRadius + 1), 1) : 1;
        PlaceObjectManager.instance?.Activate(placeWork.uniqId, placeWork.name, data, block.isPlaceActive, position, new Vector3(scale), withEffect);
    }

    private CityBlock? Find(string uniqId) => m_WorkDictionary.GetValueOrDefault(uniqId)?.block;

    /// <summary>The block of that id, for one more tile.</summary>
    private CityBlock Hold(TileBlock tileBlock)
    {
        string id = tileBlock.BlockId;
        if (m_WorkDictionary.TryGetValue(id, out Work? work))
        {
            work.referenceCounter++;
            return work.block;
        }

        CityBlock block = new()
        {
            battleDateTime = DateTime.UnixEpoch,
            onPointerClick = (uniqId, position) => m_OnPointerClick?.Invoke(this, uniqId, position),
            onPointerLongClick = (uniqId, position) => m_OnPointerLongClick?.Invoke(this, uniqId, position),
        };
        block.InitializeBlock(id, tileBlock);
        block.SetMonsterEncounter(true);
        block.SetRemoteModeParameters(m_RemoteMode);
        m_WorkDictionary.Add(id, new Work(block));
        m_StateUpdateListWork.Add(id);
        Vector2d[] links = [.. tileBlock.Links.Select(static link => link.RepresentativePoint).OfType<Coord>().Select(static end => new Vector2d(end.Lat, end.Lng))];
        if (links.Length > 0)
        {
            PortLinkLineManager.instance?.StoreLinkage(id, block.location, links);
        }

        return block;
    }

    /// <summary>A piece is built: it takes on how its block looks now.</summary>
    private void Show(CityBlock block, CityBlockBuilder builder)
    {
        block.InitializeCopy(builder, m_RemoteViwe);
        builder.OnResetPosition();
        builder.SetEnvironmentParameters(m_EnvironmentGroundColor, m_SelectedTexture);
        builder.SetRemoteModeParameters(m_RemoteMode);
        builder.SetVisibleOfZoomLevel(m_PropVisible);
        block.AddCollider(builder);
        block.UpdateColliderEnabled();
        m_Lattices.Enter(builder.tileCoordAndZoom, block, builder.aabb);
        if (block.isPlaceActive)
        {
            CityBlockPlaceManager.instance?.UpdateCityBlock(block.uniqId);
        }
    }

    private void Remove(CityBlock block)
    {
        CityBlockPlaceManager.instance?.RemoveCityBlock(block.uniqId);
        MonsterEncounter.instance?.RemoveMonsterWorkByCityBlockUniqId(this, block.uniqId);
        CriterionBoxManager.instance?.ForgetCityBlock(block.uniqId);
        foreach ((TileCoord tileCoord, CityBlockBuilder builder) in block.builderDictionary)
        {
            Release(block.uniqId, tileCoord, builder);
        }

        block.FinalizeBlock();
        m_WorkDictionary.Remove(block.uniqId);
        m_HarvestSchedule.Remove(block.uniqId);
        m_VisitResetSchedule.Remove(block.uniqId);
    }

    private void Release(string uniqId, TileCoord tileCoord, CityBlockBuilder builder)
    {
        // Whoever has hidden the block can't find the piece any more, and another block may get it.
        builder.SetVisibleOfBattle(true);
        builder.Transform.SetParent(m_DeactivateParent, false);
        Release(GetKey(uniqId, tileCoord));
    }

    private sealed class Work(CityBlock block)
    {
        public CityBlock block { get; } = block;

        /// <summary>How many tiles have some of it.</summary>
        public int referenceCounter { get; set; } = 1;
    }

    /// <summary>A cell of the grid, with the blocks that have some of it.</summary>
    public sealed class Lattice
    {
        public Rect rect { get; set; }

        public List<CityBlock> blockList { get; } = [];
    }
}
