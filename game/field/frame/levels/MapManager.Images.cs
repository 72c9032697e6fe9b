using System;
using App.Field.Cache;
using App.Work;
using Engine;
using Fwk.Core;
using Fwk.Math;

namespace App.Field;

/// <content>Which images of the ground are there: three layers, each four times as fine as the one below. Coarse ones show until the fine ones have come.</content>
public sealed partial class MapManager
{
    /// <summary>From this level on the map is seen from near, and four tiles of each layer will do.</summary>
    private const int kiNarrowWideBoundary = 18;

    private const int kNTileSideNarrow = 2;
    private const int kNTileSideWide = 4;
    private const int Layers = 3;

    /// <summary>The coarsest layer when the map is seen from near.</summary>
    private const int NarrowZoom = 13;

    /// <summary>Seconds between the outer tiles of a layer.</summary>
    private const float Delay = 0.2f;

    /// <summary>From the middle outwards.</summary>
    private static readonly Point[] kv2iLoadOrder =
    [
        new(1, 1), new(2, 1), new(1, 2), new(2, 2), new(1, 0), new(2, 0), new(1, 3), new(2, 3),
        new(0, 1), new(0, 2), new(3, 1), new(3, 2), new(0, 0), new(3, 0), new(0, 3), new(3, 3),
    ];

    [Authored] private Transform m_TransformLoaderRoot = null!;

    private readonly MapQuad[,,] m_MapQuadArray3Narrow = new MapQuad[kNTileSideNarrow, kNTileSideNarrow, Layers];
    private readonly MapQuad[,,] m_MapQuadArray3Wide = new MapQuad[kNTileSideWide, kNTileSideWide, Layers];
    private readonly PlayerGround m_PlayerGround;
    private Range m_Range;

    public MapManager() => m_PlayerGround = new PlayerGround(this);

    /// <summary>How the tiles of the ground lie.</summary>
    private enum Range
    {
        NONE = 0,
        NARROW = 1,
        WIDE = 2,
    }

    /// <summary>Has the ground around the player ready, until it is asked for again, wherever the camera goes meanwhile.</summary>
    public void KeepPlayerGround()
    {
        if (GPSManager.instance is not { } place || place.location == Vector2d.zero)
        {
            return;
        }

        Span<TileCoord> tiles = stackalloc TileCoord[kNTileSideNarrow * kNTileSideNarrow * Layers];
        for (int i = 0; i < tiles.Length; i++)
        {
            CoordInfo center = CoordInfo.Of(place.location, NarrowZoom + (2 * (i % Layers)));
            Point tile = center.GetFirstOfNearest() + new Point(i / Layers % kNTileSideNarrow, i / Layers / kNTileSideNarrow);
            tiles[i] = center.GetNeighbour(tile.x, tile.y);
        }

        m_PlayerGround.Keep(m_IsInDomesticArea, tiles, CityBlockZoom);
    }

    /// <summary>Each tile has its place, so that the tiles of a window never meet, and those that stay when it moves stay where they are.</summary>
    private static MapQuad GetSlot(MapQuad[,,] slots, TileCoord tile)
    {
        int side = slots.GetLength(0);
        return slots[tile.x % side, tile.y % side, tile.z / 2 % Layers];
    }

    /// <summary>True when that has taken an image away.</summary>
    private static bool Teardown(MapQuad slot)
    {
        bool isHeld = slot.tileCoord != TileCoord.None;
        slot.tileCoord = TileCoord.None;
        return isHeld && slot.loader.TeardownTileBlock();
    }

    private void InitializeMapQuads()
    {
        InitializeMapQuads(m_MapQuadArray3Narrow, nameof(Range.NARROW));
        InitializeMapQuads(m_MapQuadArray3Wide, nameof(Range.WIDE));
    }

    private void InitializeMapQuads(MapQuad[,,] slots, string name)
    {
        int side = slots.GetLength(0);
        for (int i = 0; i < slots.Length; i++)
        {
            MapLoader loader = CreateIfNotExist(out _, $"{name}-{i}");
            loader.Transform.SetParent(m_TransformLoaderRoot, false);
            slots[i % side, i / side % side, i / side / side] = new MapQuad(loader);
        }
    }

    private void SetupRasterTiles(Vector2d location, bool bResetFlag)
    {
        bool isNarrow = m_CurrentDisplayMapLevel >= kiNarrowWideBoundary;
        Range range = isNarrow ? Range.NARROW : Range.WIDE;
        MapQuad[,,] slots = isNarrow ? m_MapQuadArray3Narrow : m_MapQuadArray3Wide;
        bool isReleased = false;
        if (m_Range != range)
        {
            m_Range = range;
            if (!isNarrow && UserData.instance.playerId.Length > 0)
            {
                KeepPlayerGround();
            }

            foreach (MapQuad slot in isNarrow ? m_MapQuadArray3Wide : m_MapQuadArray3Narrow)
            {
                isReleased |= Teardown(slot);
            }
        }

        int coarsest = isNarrow ? NarrowZoom : (m_CurrentDisplayMapLevel & ~1) - 3;
        int finest = coarsest + (2 * (Layers - 1));
        foreach (MapQuad slot in slots)
        {
            // The country seen whole has fewer layers: what is left of finer ones would stay.
            isReleased |= slot.tileCoord.z > finest && Teardown(slot);
            slot.loader.UpdateTileBlock(0xFFFF);
        }

        for (int zoom = coarsest; zoom <= finest; zoom += 2)
        {
            isReleased |= zoom >= 2 && SetupLayer(slots, CoordInfo.Of(location, zoom), bResetFlag);
        }

        if (isReleased)
        {
            // Not before: another place may have asked for the same image.
            TileTextureCacheManager.instance?.Shrink();
        }
    }

    /// <summary>True when that has taken an image away.</summary>
    private bool SetupLayer(MapQuad[,,] slots, CoordInfo center, bool bResetFlag)
    {
        bool isNarrow = slots == m_MapQuadArray3Narrow;
        bool isReleased = false;
        Point first = center.GetFirstOfNearest();
        for (int i = 0; i < slots.Length / Layers; i++)
        {
            Point place = isNarrow ? new Point(i % kNTileSideNarrow, i / kNTileSideNarrow) : kv2iLoadOrder[i] - new Point(1, 1);
            TileCoord tile = center.GetNeighbour(first.x + place.x, first.y + place.y);
            MapQuad slot = GetSlot(slots, tile);
            if (slot.tileCoord != tile || bResetFlag)
            {
                isReleased |= Teardown(slot);
                slot.tileCoord = tile;
                slot.loader.SetupTileBlock(m_IsInDomesticArea, tile, isNarrow ? 0 : (i - 4) * Delay);
            }
        }

        return isReleased;
    }

    /// <summary>Holds one tile of the ground at a time.</summary>
    private sealed class MapQuad(MapLoader loader)
    {
        public TileCoord tileCoord { get; set; } = TileCoord.None;

        public MapLoader loader { get; } = loader;
    }
}
