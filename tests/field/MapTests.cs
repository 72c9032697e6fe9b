/*
 * Walks the player over the map while a fake server answers normally, late or with errors, and
 * checks which tiles end up shown and requested. Expected works out the tiles around a place and
 * Shown reads the active ones, both as sorted ids, so whole sets can be compared. Tests change
 * MapServer.Respond during play, and HoldAnswers does so with a gate that keeps answers back.
 * Waiting goes by condition, with fixed frame counts where something must have time to happen or
 * to stay away.
 */
using System;
using System.Linq;
using System.Numerics;
using System.Threading;
using App.Field;
using App.Field.Maps;
using Engine;
using Fwk.Math;
using Xunit;
using Convert = App.Field.Convert;

namespace Tests;

/// <summary>The map comes around the player, from servers that answer as they like.</summary>
public sealed class MapTests : MapTest
{
    private static string[] Shown => [.. TileBlockManager.instance!.activeUniqIdBlockDictionary.Keys.Order()];

    /// <summary>
    /// Four tiles at each of three zooms make the 12 that the tests wait for.
    /// </summary>
    private static string[] Expected(Vector2d place) =>
        [.. new[] { 13, 15, 17 }.SelectMany(zoom => Around(place, zoom)).Select(MapManager.CalcTileID).Order()];

    [Fact]
    public void FromNearByFourTilesOfEachKindLieAroundThePlayer()
    {
        StepUntil(() => Shown.Length == 12);
        Host.Rest();
        Assert.Equal(Expected(s_Town), Shown);
        // Blocks are requested at zooms 13 and 15 but not 17, places at 15 alone. Asked sorts by
        // zoom, column and row, which is also the order Around returns.
        Assert.Equal([.. Around(s_Town, 13), .. Around(s_Town, 15)], Asked("/geo/blocks/"));
        Assert.Equal(Around(s_Town, 15), Asked("/geo/places/"));
    }

    [Fact]
    public void WhoWalksOnGetsWhatIsNewAndLosesWhatIsBehindHim()
    {
        StepUntil(() => Shown.Length == 12);
        // The step is about one tile wide at zoom 17. It moves the four tiles on by one column at
        // zooms 15 and 17 but not at 13, so 4 + 2 + 2 = 8 of the 12 stay.
        Vector2d there = s_Town + new Vector2d(0, 0.0028);
        Texture[] before = [.. TileBlockManager.instance!.activeUniqIdBlockDictionary.Values.Select(tile => tile.texture!)];
        Host.Devices.Walker.Follow([new GeoPlace(there.x, there.y)]);
        StepUntil(() => Shown.SequenceEqual(Expected(there)));

        // Equal to its own distinct list, the log holds no image twice: tiles that stay are not
        // fetched again.
        Assert.Equal(Asked("/maps/").Distinct(), Asked("/maps/"));
        Texture[] after = [.. TileBlockManager.instance.activeUniqIdBlockDictionary.Values.Select(tile => tile.texture!)];
        // Letting go of the tiles behind must not destroy a texture that is still shown.
        Assert.All(after, texture => Assert.False(texture.IsDestroyed));
        Assert.InRange(before.Intersect(after).Count(), 6, 11);
    }

    [Fact]
    public void WhoComesBackFromAfarFindsTheGroundAroundThePlayer()
    {
        StepUntil(() => Shown.Length == 12);
        TileCoord[] ground = [.. new[] { 13, 15, 17 }.SelectMany(zoom => Around(s_Town, zoom))];
        int near = Camera.zoomLevelIndex;
        foreach (int index in new[] { Camera.minZoomLevelIndex, near })
        {
            Camera.SetZoomLevelIndex(index);
            // Without these frames the wait below could end at once, on a camera that has not set
            // off yet.
            Step(10);
            StepUntil(() => Camera.isViewpointStopped);
        }

        StepUntil(() => Shown.SequenceEqual(Expected(s_Town)));
        // The near tiles appear once in the whole log, so the way out and back does not request
        // them again.
        Assert.Equal(ground, Asked("/maps/").Where(ground.Contains));
    }

    [Fact]
    public void LateAnswersForTilesThatNobodyWantsAnyMoreAreDropped()
    {
        using ManualResetEventSlim isOpen = HoldAnswers();
        Vector2d there = s_Town + new Vector2d(0.01, 0.05);
        Host.Devices.Walker.Follow([new GeoPlace(there.x, there.y)]);
        // The player moves on while the gate is shut, so requests made before he arrives are
        // answered when their tiles are no longer wanted.
        Step(150);
        isOpen.Set();
        StepUntil(() => Shown.SequenceEqual(Expected(there)));
        // The right tiles are already shown; a late answer that was wrongly accepted would turn up
        // in these frames.
        Step(60);
        Assert.Equal(Expected(there), Shown);
    }

    [Fact]
    public void OnASlowLineTilesThatWereLeftBehindAreNotEvenAskedFor()
    {
        StepUntil(() => Shown.Length == 12);
        using ManualResetEventSlim isOpen = HoldAnswers();
        // A tenth of a degree is more than two tiles even at zoom 13, so the three places share no
        // tiles.
        Vector2d passed = s_Town + new Vector2d(0.1, 0);
        Vector2d there = s_Town + new Vector2d(0.2, 0);
        foreach (Vector2d place in new[] { passed, there })
        {
            Host.Devices.Walker.Follow([new GeoPlace(place.x, place.y)]);
            Step(150);
        }

        isOpen.Set();
        StepUntil(() => Shown.SequenceEqual(Expected(there)));

        // Four were on their way, and as many in the queue.
        TileCoord[] asked = [.. Asked("/maps/"), .. Asked("/geo/")];
        // This counts tiles and not requests: one asked for as image and as blocks counts once. Of
        // the 12 around the passed place at most 8 may appear.
        Assert.InRange(new[] { 13, 15, 17 }.SelectMany(zoom => Around(passed, zoom)).Count(asked.Contains), 0, 8);
    }

    [Theory]
    [InlineData("")]
    [InlineData("nonsense")]
    public void AServerThatComesBackFillsTheMap(string until)
    {
        StepUntil(() => Shown.Length == 12);
        // An empty text stands for a broken connection, the other for an answer that arrives with
        // status 200 but cannot be read.
        MapServer.Respond = _ => until.Length == 0 ? Tests.Answer.Broken : new Answer(200, until);
        Vector2d there = s_Town + new Vector2d(0.01, 0.05);
        Host.Devices.Walker.Follow([new GeoPlace(there.x, there.y)]);
        StepUntil(() => GameObject.Find("NetworkErrorWindow") is not null);
        // The failure lasts for 1800 more frames, so the map must recover from a long outage and
        // not just from one failed request.
        for (int i = 0; i < 60 * 30; i++)
        {
            Step();
        }

        // What is still on its way breaks off as well.
        MapServer.Respond = Answer;
        // The server is well again before the dialog is closed, so what is requested after the tap
        // can succeed.
        Host.Rest();
        Host.Tap("CloseButton");
        StepUntil(() => Shown.SequenceEqual(Expected(there)));
        Step(30);
        Assert.Null(GameObject.Find("NetworkErrorWindow"));
    }

    /// <summary>What stands on the map is placed by <see cref="Convert"/>, the ground by tiles: they must agree wherever the origin is.</summary>
    [Theory]
    [InlineData(0, 0)]
    [InlineData(1234.56, -789.01)]
    [InlineData(-30.07, 5000.93)]
    public void TheGroundLiesUnderWhatStandsOnItWhereverTheOriginMoves(float x, float z)
    {
        MapLocationObserver.instance!.ResetGameCenter(new Vector2(x, z));
        // The centre is read after the reset, because both ways of placing must start from the
        // moved origin.
        Vector2d center = MapLocationObserver.instance.centerLocation;
        foreach (int zoom in new[] { 10, 13, 15, 17 })
        {
            foreach (TileCoord tile in Around(center, zoom))
            {
                Vector3 corner = Convert.CalculateWorldPosition(center, Convert.TileCoord2Location(tile));
                Rect rect = Map.CalculateTileRectAtGameSpace(tile);
                Assert.Equal(corner.X, rect.X, 0.05f);
                // A tile's location is its north-west corner and Z grows to the north, so the
                // corner matches the rectangle's X and YMax.
                Assert.Equal(corner.Z, rect.YMax, 0.05f);
                // The width halves with each zoom: 32000 at 10, 4000 at 13, 1000 at 15 and 250 at
                // 17.
                Assert.Equal(500 * MathF.Pow(2, 16 - zoom), rect.Width);
            }
        }

        Vector2d back = Map.GameSpace2Location(new Vector3(100, 0, -250));
        Vector3 position = Convert.CalculateWorldPosition(center, back);
        Assert.Equal(100, position.X, 0.05f);
        Assert.Equal(-250, position.Z, 0.05f);
    }

    /// <summary>The server keeps its answers to itself until the gate is opened.</summary>
    private ManualResetEventSlim HoldAnswers()
    {
        ManualResetEventSlim isOpen = new();
        MapServer.Respond = asked =>
        {
            // Once set, the gate stays open for all later requests. The time limit keeps a test
            // that fails before opening it from blocking the server for good.
            isOpen.Wait(TimeSpan.FromMinutes(1));
            return Answer(asked);
        };
        return isOpen;
    }
}
