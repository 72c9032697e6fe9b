using System;
using System.Collections.Generic;
using System.Diagnostics;
using System.Linq;
using Google.Protobuf;
using Server.World;

namespace Bench;

/// <summary>What a tile of blocks costs against planning the same towns, and a picture against a tile.</summary>
internal static class MapTiles
{
    private const int Side = 6;

    public static IEnumerable<Figure> Measure()
    {
        Country country = new();
        BlockTiles blocks = new(country, new Names(country), new Harbours(country));
        GroundImages images = new(country);
        Tile middle = Tile.At(Country.Start, 15);
        Tile[] tiles = [.. Enumerable.Range(0, Side * Side).Select(i => new Tile(15, middle.X - (Side / 2) + (i % Side), middle.Y - (Side / 2) + (i / Side)))];
        double Plan() => Time(tiles, tile => country.Sections.Near(tile.Box).Sum(section => new Town(country, section).Blocks.Count));
        double Make() => Time(tiles, tile => blocks.Make(tile, japanese: true)?.ToByteArray().Length ?? 0);
        double Draw() => Time(tiles, tile => images.Draw(tile).Length);
        Plan();
        Make();
        Draw();
        double making = Make();
        yield return new Figure("Map: a tile of blocks against its towns' plans", making / Plan(), 4);
        yield return new Figure("Map: a picture against a tile of blocks", Draw() / making, 12);
    }

    private static double Time(Tile[] tiles, Func<Tile, int> make) => tiles.Select(tile =>
    {
        long start = Stopwatch.GetTimestamp();
        make(tile);
        return Stopwatch.GetElapsedTime(start).TotalMilliseconds;
    }).Order().ElementAt(tiles.Length / 2);
}
