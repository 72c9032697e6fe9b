/*
 * Loads and unloads city blocks as map tiles come and go. Create takes a count on the block
 * through Hold and gives it a piece for the tile; Show then dresses that piece, at once or when
 * its mesh is built. Destroy walks the same id list backwards in effect: it lowers the counts,
 * hands back the tile's pieces, and drops a block when its last tile is gone. Blocks live in
 * m_WorkDictionary, so each Create with data needs one Destroy with the same list and tile.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using App.Field.Effects;
using Engine;
using Fwk.Math;
using Kxblock;

namespace App.Field.Maps;

// Blocks come and go with the tiles that have some of them.
public sealed partial class CityBlockManager
{
    private readonly TileParents m_Tiles = new();

    /// <summary>Inactive: holds the pieces that wait.</summary>
    private Transform m_DeactivateParent = null!;

    /// <summary>Releases what was made for a tile, and empties the list.</summary>
    public static void DestroyIfInstanceExists(ref List<string>? idList, TileCoord tileCoord) => instance?.Destroy(ref idList, tileCoord);

    /// <param name="idList">Gets the ids of the tile's blocks; made when the caller has none.</param>
    /// <param name="response">None for an empty tile.</param>
    /// <param name="tileCoord">The tile.</param>
    public void Create(ref List<string>? idList, TileData? response, TileCoord tileCoord)
    {
        // The list stays as it was, perhaps null, which Destroy accepts.
        if (response is null || MapManager.instance is not { } map)
        {
            return;
        }

        idList ??= new List<string>(response.Blocks.Count);
        Rect tileRect = map.CalculateTileRectAtGameSpace(tileCoord);
        Transform parent = m_Tiles.Get(Transform, tileCoord, out bool isNew);
        // Only a new parent is placed here; OnResetPosition moves it later when the origin shifts.
        if (isNew)
        {
            parent.Position = ToGround(tileRect.Center);
        }

        // Comes before the loop because Show enters blocks under this tile, and may run inside it.
        m_Lattices.Add(tileCoord, tileRect);
        foreach (TileBlock tileBlock in response.Blocks)
        {
            idList.Add(tileBlock.BlockId);
            CityBlock block = Hold(tileBlock);
            CityBlockBuilder? model = null;
            // Takes any piece the block already has, before the new one is added, or a piece could
            // become its own model. Stays null for the block's first tile.
            foreach (CityBlockBuilder existing in block.builderDictionary.Values)
            {
                model = existing;
                break;
            }

            CityBlockBuilder builder = CreateIfNotExist(out bool uninitialized, GetKey(tileBlock.BlockId, tileCoord));
            block.AddBuilder(tileCoord, builder);
            builder.Transform.SetParent(parent, false);
            // A reused piece that is ready is shown now; otherwise Show waits for the callback.
            if (uninitialized || !builder.ready)
            {
                builder.Initialize(tileBlock, tileRect, tileCoord, built => Show(block, built, model));
            }
            else
            {
                Show(block, builder, model);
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

            // A block over two tiles starts at 2: the first Destroy leaves 1 and takes only this
            // tile's piece, the second reaches 0 and removes the whole block.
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

        // Emptied so that a second call with this list can't lower the counts again.
        idList.Clear();
        // Comes last, since releasing moves the pieces out from under their tile's parent.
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
            // A tapped point is kept in world space, so it has to move along with the origin.
            work.block.clickedPosition += IsTapped(work.block) ? worldShift : default;
        }

        MonsterEncounter.instance?.ForcePositionUpdate(this);
    }

    /// <summary>
    /// The map's Y becomes the world's Z: (3, 5) gives (3, 0, 5).
    /// </summary>
    private static Vector3 ToGround(Vector2 place) => new(place.X, 0, place.Y);

    /// <summary>
    /// Names one piece, not one block; Create and Release must build it alike, or the piece isn't
    /// found again.
    /// </summary>
    private static string GetKey(string uniqId, TileCoord tileCoord) => $"{uniqId}{tileCoord}";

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
        // Queued after the block is in the dictionary, because the answer is matched to it by id.
        m_StateUpdateListWork.Add(id);
        // OfType drops the links that have no point.
        Vector2d[] links = [.. tileBlock.Links.Select(static link => link.RepresentativePoint).OfType<Coord>().Select(static end => new Vector2d(end.Lat, end.Lng))];
        if (links.Length > 0)
        {
            PortLinkLineManager.instance?.StoreLinkage(id, block.location, links);
        }

        return block;
    }

    /// <summary>A piece is built: it takes on how its block looks now.</summary>
    private void Show(CityBlock block, CityBlockBuilder builder, CityBlockBuilder? model)
    {
        if (!model.IsNull())
        {
            model.InitializeCopy(builder);
        }

        block.InitializeCopy(builder, m_RemoteViwe);
        builder.SetEnvironmentParameters(m_EnvironmentGroundColor, m_SelectedTexture);
        builder.SetRemoteModeParameters(m_RemoteMode);
        builder.SetVisibleOfZoomLevel(m_PropVisible);
        block.AddCollider(builder);
        block.UpdateColliderEnabled();
        // Needs the built piece's bounds; from here on the search around the player can find the
        // block.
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
        // Without this a timer could still come due for a block that is no longer loaded.
        m_HarvestSchedule.Remove(block.uniqId);
        m_VisitResetSchedule.Remove(block.uniqId);
    }

    private void Release(string uniqId, TileCoord tileCoord, CityBlockBuilder builder)
    {
        // Leaves the tile's parent first, so that the parent can count as empty and the waiting
        // piece is inactive.
        builder.Transform.SetParent(m_DeactivateParent, false);
        Release(GetKey(uniqId, tileCoord));
    }
}
