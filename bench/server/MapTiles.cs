/*
 * Makes the same square of tiles in two ways, as serialized block data and as ground images, and
 * reports the ratio of the median times. Both makers work from one Country, and they alternate
 * within each run so that neither has a stretch of the machine's time to itself.
 */
using System;
using System.Collections.Generic;
using System.Diagnostics;
using System.Linq;
using Google.Protobuf;
using Server.World;

namespace Bench;

/// <summary>What a tile of blocks costs against the picture of the same ground, which the graphics library mostly draws.</summary>
internal static class MapTiles
{
    private const int Side = 5;
    private const int Runs = 9;

    public static IEnumerable<Figure> Measure()
    {
        Country country = new();
        BlockTiles blocks = new(country, new Names(country), new Harbours(country));
        GroundImages images = new(country);
        Tile middle = Tile.At(Country.Start, 15);
        // Row by row around the middle: i = 7 is column + 0, row - 1, and i = 12 is the middle
        // tile itself.
        Tile[] tiles = [.. Enumerable.Range(0, Side * Side).Select(i => new Tile(15, middle.X - (Side / 2) + (i % Side), middle.Y - (Side / 2) + (i / Side)))];
        List<double> making = [], drawing = [];
        for (int i = 0; i < Runs; i++)
        {
            // Serializing is part of the measured cost; where Make gives null there is nothing to
            // serialize.
            making.Add(Time(tiles, tile => blocks.Make(tile, japanese: true)?.ToByteArray()));
            drawing.Add(Time(tiles, images.Draw));
        }

        yield return new Figure("Map: a tile of blocks against its picture", Median(making) / Median(drawing), 0.5);
    }

    /// <summary>
    /// Gives the time for all 25 tiles together, made one after another; what they return is
    /// dropped.
    /// </summary>
    private static double Time(Tile[] tiles, Func<Tile, object?> make)
    {
        long start = Stopwatch.GetTimestamp();
        Array.ForEach(tiles, tile => make(tile));
        return Stopwatch.GetElapsedTime(start).TotalMilliseconds;
    }

    /// <summary>
    /// With nine values this is the fifth smallest. An even count would give the upper of the two
    /// middle ones, and an empty list throws.
    /// </summary>
    private static double Median(List<double> values) => values.Order().ElementAt(values.Count / 2);
}
