/*
 * Checks the country's map data: tiles that fit together, triangles that fill their blocks, ids
 * that the atlas finds again, equal results from many threads, pictures for tiles and shops near
 * the start. The tests share one country and one BlockTiles, built once for the class. Make turns
 * a tile into its blocks, and Cuts picks from them the corners that lie on one edge.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Threading.Tasks;
using Google.Protobuf;
using Kxblock;
using Server.World;
using Xunit;

namespace Tests.Servers;

/// <summary>What must hold of the country wherever one looks.</summary>
public sealed class WorldTests
{
    private static readonly Country s_Country = Life.Rules.Country;
    private static readonly BlockTiles s_Blocks = new(s_Country, new Names(s_Country), new Harbours(s_Country));

    /// <summary>Around the start, along the coast and in a far wood.</summary>
    private static readonly Spot[] s_Spots = [Country.Start, Country.Home + new Spot(2_500, 3_300), Country.Home + new Spot(-62_000, -12_000)];

    [Theory]
    [InlineData(15)]
    [InlineData(13)]
    [InlineData(10)]
    [InlineData(8)]
    public void NeighbouringTilesCutTheirLandsAtTheSamePlaces(int zoom)
    {
        // Counts the cuts seen, so that the test cannot pass merely because no land reached an
        // edge.
        int cuts = 0;
        foreach (Spot spot in s_Spots)
        {
            Tile tile = Tile.At(spot, zoom);
            // Flag 2 is taken from this tile and flag 1 from the one at X + 1, so both sets
            // describe the same shared edge, by block and height.
            HashSet<(string, float)> here = Cuts(tile, corner => corner.FlagX == 2, corner => corner.Y);
            HashSet<(string, float)> there = Cuts(tile with { X = tile.X + 1 }, corner => corner.FlagX == 1, corner => corner.Y);
            cuts += here.Count;

            // Pieces thinner than a hair are left out on one side.
            here.SymmetricExceptWith(there);
            // Only cuts found on one side are left here. Those of one block may lie up to 0.2
            // apart: leftovers at 100.0 and 100.1 pass, at 100 and 101 they fail.
            Assert.DoesNotContain(here.GroupBy(cut => cut.Item1), same => same.Max(cut => cut.Item2) - same.Min(cut => cut.Item2) > 0.2);
        }

        Assert.NotEqual(0, cuts);
    }

    [Fact]
    public void TrianglesCoverEveryBlock()
    {
        foreach (TilePolygon polygon in s_Spots.SelectMany(spot => Make(Tile.At(spot, 15)).Blocks).SelectMany(block => block.Polygons))
        {
            Spot[] ring = [.. polygon.Vertices.Select(corner => new Spot(corner.X, -corner.Y))];
            // Three indices make one triangle, so six give two. A gap pulls the sum below the
            // ring's area and an overlap pushes it above; one part in ten thousand is allowed for
            // rounding.
            double covered = Enumerable.Range(0, polygon.Indices.Count / 3).Sum(i => Shape.Area([.. polygon.Indices.Skip(i * 3).Take(3).Select(corner => ring[corner])]));
            // The ring must be closed, its last corner repeating the first.
            Assert.Equal(ring[0], ring[^1]);
            Assert.InRange(covered / Shape.Area(ring), 0.9999, 1.0001);
        }
    }

    [Fact]
    public void EveryBlockOfATileIsFoundAgainAndKnowsItsNeighbours()
    {
        TileBlock[] blocks = [.. Make(Tile.At(Country.Start, 15)).Blocks];
        // ToDictionary throws on a repeated key, so this also makes sure that no block stands
        // twice in a tile.
        Dictionary<string, TileBlock> known = blocks.ToDictionary(block => block.BlockId);
        foreach (TileBlock block in blocks)
        {
            Lot lot = Life.Rules.Atlas.Find(block.BlockId)!;
            Assert.Equal(block.BlockId, lot.Id);
            Assert.Equal([block.Lv2ParentBlockId, block.Lv3ParentBlockId, block.Lv4ParentBlockId, block.Lv5ParentBlockId], Life.Rules.Atlas.IdsAround(lot.Id));
            // A block's neighbours and links together must be just what the atlas counts as beside
            // it. Both are sorted, as their order is not what is tested.
            Assert.Equal(block.Neighbors.Concat(block.Links.Select(link => link.BlockId)).Order(), Life.Rules.Atlas.Beside(lot).Order());
            // Neighbours in the next tile are not in this dictionary and are passed over.
            Assert.All(block.Neighbors.Where(known.ContainsKey), neighbour => Assert.Contains(block.BlockId, known[neighbour].Neighbors));
        }

        // Ids that name no lot have to give null and not throw.
        Assert.All(["", "1", "1606383107499", "9999999999999", "26063831074", "p1606383107409"], forged => Assert.Null(Life.Rules.Atlas.Find(forged)));
    }

    [Fact]
    public void ManyThreadsMakeTheSameTile()
    {
        Tile tile = Tile.At(Country.Start, 15);
        // Made alone first, as the measure for the rest. Each thread then writes to its own place
        // in the array, so only s_Blocks is shared.
        ByteString alone = Make(tile).ToByteString();
        ByteString[] together = new ByteString[8];
        Parallel.For(0, together.Length, i => together[i] = Make(tile).ToByteString());
        Assert.All(together, made => Assert.Equal(alone, made));
    }

    /// <summary>
    /// Looks at the first four bytes alone: that a PNG is drawn, not what it shows.
    /// </summary>
    [Theory]
    [InlineData(3, 0, 0)]
    [InlineData(17, 0, 0)]
    [InlineData(9, 455, 201)]
    public void ThereIsAPictureOfEveryPlace(int zoom, int x, int y) => Assert.Equal([0x89, (byte)'P', (byte)'N', (byte)'G'], new GroundImages(s_Country).Draw(new Tile(zoom, x, y))[..4]);

    [Fact]
    public void WhoBeginsFindsTheFirstShopsNearby()
    {
        // The box reaches 200 each way, beyond the 150 allowed below, so the nearest shop within
        // the limit cannot be missed. A kind with no shop at all fails at the lookup.
        Dictionary<PlaceKind, double> nearest = s_Country.Sections.Near(new Box(Country.Start, Country.Start).Grown(200)).SelectMany(Life.Rules.Atlas.LotsOf)
            .Where(lot => lot.Shop is not null).GroupBy(lot => lot.Shop!.Value).ToDictionary(shops => shops.Key, shops => shops.Min(lot => lot.DistanceTo(Country.Start)));
        Assert.InRange(nearest[PlaceKind.ItemShop], 0, 50);
        Assert.InRange(nearest[PlaceKind.WeaponShop], 0, 150);
        Assert.InRange(nearest[PlaceKind.ShieldShop], 0, 150);
    }

    /// <summary>
    /// A tile for which nothing is made becomes an empty one, so callers simply find no blocks.
    /// </summary>
    private static TileData Make(Tile tile) => s_Blocks.Make(tile, japanese: true) ?? new TileData();

    /// <summary>
    /// Being a set, it counts a corner once even if a closed ring or two polygons of one block
    /// repeat it.
    /// </summary>
    private static HashSet<(string Id, float At)> Cuts(Tile tile, Func<PointAndFlag, bool> on, Func<PointAndFlag, float> at) =>
        [.. Make(tile).Blocks.SelectMany(block => block.Polygons.SelectMany(polygon => polygon.Vertices).Where(on).Select(corner => (block.BlockId, at(corner))))];
}
