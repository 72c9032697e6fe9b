/*
 * Compares the map around the player before and after sixty random moves of the camera. See turns
 * all that the managers hold into sorted lines of text, with places in latitude and longitude, so
 * two states can be compared line by line. Between the moves the game gets few frames or many, so
 * that loading is often cut short. At the end the view goes back to the player, and the test steps
 * until the lines are the same as at first.
 */
using System;
using System.Collections.Generic;
using System.Globalization;
using System.Linq;
using System.Numerics;
using App.Field;
using App.Field.Icons;
using App.Field.Maps;
using App.Field.Objects;
using Engine;
using Fwk.Math;
using Xunit;
using Convert = App.Field.Convert;

namespace Tests;

/// <summary>The view roams over the country, from any height, while the map is still coming, and returns to the player.</summary>
public sealed class WanderingTests : ServedGameTest
{
    private static CameraController Camera => CameraController.instance!;

    [Fact]
    public void WhoComesBackFindsTheTownAsItWas()
    {
        StartGame();
        StepToFreeMap();
        // At most thirty lots from three neighbourhoods, without the first lot of each.
        OpenedBlocks.Open(OpenedBlocks.Neighborhoods.Take(3).SelectMany(static lots => lots.Skip(1)).Take(30));
        Camera.SetRootAmount(new Vector3(9000, 0, 9000), true);
        Step(60);
        LookAtPlayer();
        Host.Rest();
        string[] before = See();
        // Without an open block the comparison would say nothing about opened ones.
        Assert.Contains(before, static line => line.StartsWith("open", StringComparison.Ordinal));

        // The fixed seed repeats the same journey on each run.
        Random random = new(1);
        for (int i = 0; i < 60; i++)
        {
            switch (random.Next(3))
            {
                case 0:
                    // The upper end is exclusive: steps 2 to 12.
                    Camera.SetZoomLevelIndex(random.Next(2, 13));
                    break;
                case 1:
                    // The exponent runs from 1 to 5, so short ways come as often as long ones.
                    // With 3 the factor is 1000, and the view moves by up to 500 along each axis.
                    float way = MathF.Pow(10, 1 + (random.NextSingle() * 4));
                    Vector3 place = Camera.root.Position + Camera.rootRelativePosition;
                    Camera.SetRootAmount(place + (way * new Vector3(random.NextSingle() - 0.5f, 0, random.NextSingle() - 0.5f)), true);
                    break;
                default:
                    LookAtPlayer();
                    break;
            }

            // One time in four the map gets 60 frames, otherwise 1 to 11, so the next move often
            // comes while things are still loading.
            Step(random.Next(4) == 0 ? 60 : random.Next(1, 12));
        }

        LookAtPlayer();
        Camera.SetZoomLevelIndex(10);
        StepUntil(() =>
        {
            // Each check first gives the map twenty more frames.
            Step(20);
            return before.SequenceEqual(See());
        });
        Assert.Empty(Errors);
    }

    private static void LookAtPlayer()
    {
        CharacterObjectController player = CharacterObjectManager.instance!.activeUniqIdBlockDictionary.Values.Single();
        Camera.LookAt(player.Transform, player.GetViewTransform(), player.overhead, true);
    }

    /// <summary>All that the map has now, with its place in the country.</summary>
    private static string[] See()
    {
        List<string> open = [];
        CityBlockManager blocks = CityBlockManager.instance!;
        blocks.GetLoadedBlockIds(open);
        // The managers' dictionaries promise no order, so the lines are sorted by ordinal value;
        // otherwise equal maps could differ.
        return
        [
            .. open.Where(blocks.IsFantasized).Select(static id => $"open {id}")
                .Concat(Find(blocks.activeUniqIdBlockDictionary))
                .Concat(Find(SectionBlockManager.instance!.activeUniqIdBlockDictionary))
                .Concat(Find(MunicipalityBlockManager.instance!.activeUniqIdBlockDictionary))
                .Concat(Find(TileBlockManager.instance!.activeUniqIdBlockDictionary))
                .Concat(Find(PoiNameManager.instance!.activeUniqIdBlockDictionary))
                .Concat(Find(PoiIconManager.instance!.activeUniqIdBlockDictionary))
                .Concat(Find(PlaceObjectManager.instance!.activeUniqIdBlockDictionary.Where(static place => IsInTown(place.Value))))
                .Concat(Find(PaintPercentManager.instance!.activeUniqIdBlockDictionary))
                .Order(StringComparer.Ordinal),
        ];
    }

    /// <summary>What stands beyond the tiles that are there shows only after the view has been there, too.</summary>
    private static bool IsInTown(Component thing)
    {
        // The thing's place is turned into the tile of zoom 15 that holds it, and that tile has to
        // be present.
        Point tile = Convert.PixelCoord2TileCoord(Convert.Location2PixelCoord(Locate(thing), 15));
        return TileBlockManager.instance!.Get(MapManager.CalcTileID(tile.x, tile.y, 15)) is not null;
    }

    /// <summary>
    /// World positions change when the origin moves, so they are read against the present centre;
    /// only the result can be compared over time.
    /// </summary>
    private static Vector2d Locate(Component thing) => Convert.WorldPositionToLocation(MapLocationObserver.instance!.centerLocation, thing.Transform.Position);

    private static IEnumerable<string> Find<T>(IEnumerable<KeyValuePair<string, T>> things)
        where T : Component => things.Select(static thing =>
    {
        Vector2d place = Locate(thing.Value);
        // Four decimals of a degree are about eleven metres of latitude, which hides small
        // differences of rounding.
        return string.Create(CultureInfo.InvariantCulture, $"{thing.Value.Name} {thing.Key} {place.x:F4} {place.y:F4}");
    });
}
