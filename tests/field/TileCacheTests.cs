/*
 * Checks which entries two tile caches keep and which they let go. Both get their entries through
 * Cache under a coordinate; the tiles are read back with Find, while for the images the test looks
 * at which textures are destroyed. An image also carries a use, taken with Cache and given back
 * with SetUnuse.
 */
using System.Linq;
using App.Field;
using App.Field.Cache;
using Engine;
using Kxblock;
using Xunit;

namespace Tests;

/// <summary>The last tiles are kept, and those in use whatever their number.</summary>
public sealed class TileCacheTests : EngineTest
{
    private readonly CityBlockCacheManager m_Tiles;
    private readonly TileTextureCacheManager m_Images;

    public TileCacheTests()
    {
        m_Tiles = new GameObject("Tiles").AddComponent<CityBlockCacheManager>();
        m_Images = new GameObject("Images").AddComponent<TileTextureCacheManager>();
    }

    [Fact]
    public void TheNinthTileDrivesOutTheFirst()
    {
        TileData[] tiles = [.. Enumerable.Range(0, 9).Select(_ => new TileData())];
        for (int i = 0; i < tiles.Length; i++)
        {
            m_Tiles.Cache(At(i), tiles[i]);
        }

        // Eight tiles fit, so storing number nine drops tile 0 while 1 to 8 remain.
        Assert.Null(m_Tiles.Find(At(0)));
        Assert.Same(tiles[1], m_Tiles.Find("15-1-0"));
        Assert.Same(tiles[8], m_Tiles.Find(At(8)));
        m_Tiles.ReleaseAll();
        Assert.Null(m_Tiles.Find(At(8)));
    }

    [Fact]
    public void AnEmptyTileReadsAsAbsentUntilItIsFilled()
    {
        m_Tiles.Cache(At(0), null);
        Assert.Null(m_Tiles.Find(At(0)));
        TileData tile = new();
        m_Tiles.Cache(At(0), tile);
        // Once a tile is filled, a later one for the same place is ignored.
        m_Tiles.Cache(At(0), new TileData());
        Assert.Same(tile, m_Tiles.Find(At(0)));
    }

    [Fact]
    public void ImagesInUseStayAndOthersAreDestroyedWhenTheyLeave()
    {
        Texture[] images = [.. Enumerable.Range(0, 11).Select(_ => new Texture(1, 1))];
        for (int i = 0; i < 9; i++)
        {
            m_Images.Cache(At(i), images[i], true);
        }

        Assert.All(images, image => Assert.False(image.IsDestroyed));

        // Two users of the first; one goes.
        m_Images.Cache(At(0), images[0], true);
        m_Images.SetUnuse("15-0-0");
        m_Images.SetUnuse("15-1-0");
        // The new entry makes the cache clear out: image 1 has no user left and goes, while image
        // 0 still has one of its two.
        m_Images.Cache(At(9), images[9], true);
        Assert.Equal([1], Enumerable.Range(0, 11).Where(i => images[i].IsDestroyed));

        m_Images.SetUnuse("15-0-0");
        m_Images.ReleaseAll();
        // Images 2 to 9 are still in use and outlast even ReleaseAll; image 10 was never cached.
        Assert.Equal([0, 1], Enumerable.Range(0, 11).Where(i => images[i].IsDestroyed));
    }

    private static TileCoord At(int x) => new(x, 0, 15);
}
