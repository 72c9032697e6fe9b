using System;
using System.Collections.Generic;
using App.Field.Cache;
using App.Field.Networks;
using Engine;

namespace App.Field;

/// <summary>Keeps the ground's images around the player, and the blocks on them, while the map shows something else: whoever comes back finds them there.</summary>
internal sealed class PlayerGround(Component owner)
{
    private readonly Dictionary<TileCoord, Ground> m_Tiles = [];

    /// <summary>Fetches what isn't there yet, and lets go of all other tiles.</summary>
    /// <param name="isInDomesticArea">Which servers know the tiles.</param>
    /// <param name="tiles">Of all zooms.</param>
    /// <param name="zoomOfBlocks">The one whose tiles have city blocks.</param>
    public void Keep(bool isInDomesticArea, ReadOnlySpan<TileCoord> tiles, int zoomOfBlocks)
    {
        foreach ((TileCoord tile, Ground ground) in m_Tiles)
        {
            if (!tiles.Contains(tile))
            {
                Release(tile, ground);
            }
        }

        foreach (TileCoord tile in tiles)
        {
            if (m_Tiles.ContainsKey(tile))
            {
                continue;
            }

            Ground ground = new(owner);
            m_Tiles.Add(tile, ground);
            if (tile.z == zoomOfBlocks && CityBlockCacheManager.instance?.Find(tile) is null)
            {
                ground.blocks.Initialize(isInDomesticArea, tile, answer => CityBlockCacheManager.instance?.Cache(tile, answer));
            }

            if (TileTextureCacheManager.instance?.Find(tile) is { } texture)
            {
                Take(tile, ground, texture);
            }
            else
            {
                ground.image.Initialize(isInDomesticArea, tile, answer => Take(tile, ground, answer));
            }
        }
    }

    public void ReleaseAll()
    {
        foreach ((TileCoord tile, Ground ground) in m_Tiles)
        {
            Release(tile, ground);
        }
    }

    private static void Take(TileCoord tile, Ground ground, Texture? texture)
    {
        if (texture is not null && TileTextureCacheManager.instance is { } cache)
        {
            ground.isHeld = true;
            cache.Cache(tile, texture, true);
            if (cache.Find(tile) != texture)
            {
                // The map was faster.
                texture.Destroy();
            }
        }
    }

    private void Release(TileCoord tile, Ground ground)
    {
        m_Tiles.Remove(tile);
        ground.blocks.Disconnect();
        ground.image.Disconnect();
        if (ground.isHeld)
        {
            TileTextureCacheManager.instance?.SetUnuse(MapManager.CalcTileID(tile));
        }
    }

    private sealed class Ground(Component owner)
    {
        public BlockConnector blocks { get; } = new(owner);

        public TileBlockConnector image { get; } = new(owner);

        /// <summary>The cache keeps the image for it.</summary>
        public bool isHeld { get; set; }
    }
}
