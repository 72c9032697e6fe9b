/*
 * Checks that zooming, dragging and the loading of the ground fit together at all heights. The
 * constructor waits for the first tiles, since See measures on them. Most tests go to a step with
 * GoTo, move the view with Drag or the walker and then change the step. Follow watches a place
 * frame by frame meanwhile, while Looked asks the map itself which place lies in the middle of the
 * screen. Other tests compare the tiles that the game has asked for with those that the view
 * needs.
 */
using System;
using System.Linq;
using System.Numerics;
using App.Field;
using App.Field.Icons;
using App.Field.Maps;
using App.Field.Objects;
using App.General;
using Engine;
using Fwk.Math;
using Xunit;
using Convert = App.Field.Convert;

namespace Tests;

/// <summary>From far off the map is drawn smaller instead of the camera going higher: nobody may see where that begins.</summary>
public sealed class ZoomTests : MapTest
{
    /// <summary>
    /// Steps of the camera's zoom: the smaller the number, the farther off the view.
    /// </summary>
    private const int Street = 10;
    private const int Blocks = 8;
    private const int Sections = 7;
    private const int Country = 3;

    private static Vector2 Middle => EngineHost.Current.Screen.Size / 2;

    private static Vector2d Looked
    {
        get
        {
            // There must be ground under the middle of the screen; with none, Value throws.
            GeoPlace place = EngineHost.Current.Devices.Map!.FindPlace(Middle)!.Value;
            return new Vector2d(place.Latitude, place.Longitude);
        }
    }

    public ZoomTests()
    {
        StepUntil(() => TileBlockManager.instance!.activeUniqIdBlockDictionary.Count == 12);
    }

    [Theory]
    [InlineData(Sections, Blocks)]
    [InlineData(Blocks, Sections)]
    public void WhatIsInViewStaysThere(int from, int to)
    {
        GoTo(from);
        // The drag takes the view off the player, so a camera that springs back to him would show
        // up in Follow. The range at the end proves that the drag had an effect.
        Drag(new Vector2(60, 200));
        Vector2d place = Looked;

        // As while another screen is open.
        Camera.SetEnabled(false, false);
        Step(5);
        Camera.SetEnabled(true, true);
        Camera.SetZoomLevelIndex(to);
        Follow(place, 100, 12);
        // Guards against a change of step that was ignored: then the place would stay still for
        // the wrong reason.
        Assert.NotEqual(from, Camera.zoomLevelIndex);
        Assert.InRange(MapMath.CalculateDistanceHubeny(s_Town, place), 50, 1000);
    }

    [Fact]
    public void TheMapFollowsThePlayerFromWhateverHeight()
    {
        CharacterObjectController player = CharacterObjectManager.instance!.activeUniqIdBlockDictionary.Values.Single();
        GoTo(Sections);
        Host.Devices.Walker.Jump(new Vector2(600, 300));
        // The jump is about 670 long, so a length above 500 is reached on the way; the frames
        // after it let the map catch up.
        StepUntil(() => player.position.Length() > 500);
        Step(120);
        Vector2d place = Convert.WorldPositionToLocation(MapLocationObserver.instance!.centerLocation, player.position);
        // Here the view has not been dragged, so the player himself must be near the middle.
        Assert.InRange((See(place) - Middle).Length(), 0, 40);
        Camera.SetZoomLevelIndex(Blocks);
        Follow(place, 100, 12);
    }

    [Fact]
    public void AViewThatWasBroughtBackToTheCountryStaysThere()
    {
        GoTo(Country);
        for (int i = 0; i < 20; i++)
        {
            // The finger goes right, so the view goes west, 4000 pixels in all, until the limit
            // holds it.
            Drag(new Vector2(200, 0));
        }

        Step(60);
        Vector2d place = Looked;
        // The view rests at the western limit, and zooming in from there must not throw it
        // elsewhere.
        Assert.InRange(place.y, 111, 114);
        Camera.SetZoomLevelIndex(Street);
        Step(200);
        Assert.InRange(MapMath.CalculateDistanceHubeny(place, Looked), 0, 60_000);
    }

    [Fact]
    public void LabelsOfTheMapAreNotInTheWayOfFingersThatMoveIt()
    {
        int clicks = 0;
        GoTo(Sections);
        // The label stands 0.003 degrees, some 330 metres, north of the town; its callback counts
        // the taps.
        PaintPercentManager.instance!.Get("a", "はるまち", 5, s_Town + new Vector2d(0.003, 0), true, false, _ => clicks++, PaintPercentManager.Category.Sections);
        Step(5);
        Vector2 label = Touching.GetPlace(Host.FindShown("ImageName"));
        Host.Tap("ImageName");
        Assert.Equal(1, clicks);

        // A second tap at once would make the drag a turn.
        Step(60);
        // The drag starts on the label: the map has to move and the count of clicks has to stay.
        Drag(new Vector2(0, -200), label);
        Assert.InRange(MapMath.CalculateDistanceHubeny(s_Town, Looked), 50, 1000);
        Assert.Equal(1, clicks);

        // The wheel is turned over the label as well, which mustn't keep it from the map.
        Host.Input.Wheel(Touching.GetPlace(Host.FindShown("ImageName")), -2);
        Step(60);
        Assert.InRange(Map.zoomLevel, 13, 14.4f);
    }

    /// <summary>Each kind of land shows until the next one takes over: there the view is widest for its tiles.</summary>
    [Theory]
    [InlineData(10, 10)]
    [InlineData(8, 8)]
    public void LandsCoverAllThatIsSeenOfThem(int level, int zoom)
    {
        GoTo(Country);
        Camera.SetZoomLevelIndex(Street);
        // Coming from far off, this stops in the first frames above the level, where the view is
        // about as wide as it gets for these tiles.
        StepUntil(() => Map.zoomLevel > level);
        Camera.SetEnabled(false, false);
        foreach (int yaw in new[] { 0, 90, 180, 270 })
        {
            Camera.pivot.LocalRotation = Rotations.Euler(72, yaw, 0);
            // With the controller switched off, the test itself puts the main camera at the
            // viewpoint for each direction.
            MainCamera.instance!.cacheTransform.Position = Camera.viewpoint.Position;
            MainCamera.instance.cacheTransform.Rotation = Camera.viewpoint.Rotation;
            foreach (Vector2 corner in new[] { Vector2.Zero, Vector2.UnitX, Vector2.UnitY, Vector2.One })
            {
                GeoPlace place = Host.Devices.Map!.FindPlace(corner * Host.Screen.Size)!.Value;
                Point tile = Convert.PixelCoord2TileCoord(Convert.Location2PixelCoord(new Vector2d(place.Latitude, place.Longitude), zoom));
                // The corners of the screen see farthest, so their tiles are the last that could
                // be missing from the requests.
                StepUntil(() => Asked("/geo/blocks/").Contains(new TileCoord(tile.x, tile.y, zoom)));
            }
        }
    }

    /// <summary>Far up a pixel is many kilometres wide: that is a way like any other, and no jump to another place.</summary>
    [Fact]
    public void TheGroundComesWhileTheMapIsDragged()
    {
        GoTo(4);
        Vector2 start = Middle - new Vector2(0, 400);
        Host.Input.Press(0, start);
        int moves = 0;
        StepUntil(() =>
        {
            // Down all of the screen, then to and fro: the finger never rests.
            moves++;
            // Sideways the finger swings between 0 and 72 pixels, downwards it gains 8 a move and
            // stops at 800 after a hundred moves.
            Host.Input.Move(0, start + new Vector2(moves % 10 * 8, Math.Min(moves * 8, 800)));
            // Beyond 150 moves the way down has ended, and no tile of zoom 7 around the middle may
            // be left unasked.
            return moves > 150 && !Around(Looked, 7).Except(Asked("/maps/")).Any();
        });
    }

    /// <summary>Where the images of the ground show a place.</summary>
    private static Vector2 See(Vector2d place)
    {
        // The tile with the smallest zoom covers the most ground.
        TileBlockRenderer tile = TileBlockManager.instance!.activeUniqIdBlockDictionary.Values.MinBy(tile => tile.tileCoordAndZoomLevel.z)!;
        TileCoord at = tile.tileCoordAndZoomLevel;
        // Pixels divided by 256 count in tiles; less the tile's middle, a place inside it lies
        // between -0.5 and 0.5. Twice that, times the scale, is the way in the world, with z
        // turned round because rows grow to the south.
        Vector2d inTile = (Convert.Location2PixelCoord(place, at.z) / 256) - new Vector2d(at.x + 0.5, at.y + 0.5);
        Vector3 way = new Vector3((float)inTile.x, 0, -(float)inTile.y) * 2 * tile.Transform.LocalScale;
        Vector3 seen = MainCamera.instance!.cacheCamera.WorldToScreen((tile.Transform.Position + way) with { Y = 0 });
        return new Vector2(seen.X, seen.Y);
    }

    private void GoTo(int step)
    {
        Camera.SetZoomLevelIndex(step);
        // The change of step takes time, and these frames let it come to rest.
        Step(120);
    }

    /// <summary>No frame may show the place farther than that from where the one before did.</summary>
    private void Follow(Vector2d place, int frames, float most)
    {
        Vector2 seen = See(place);
        for (int i = 0; i < frames; i++)
        {
            float level = Map.zoomLevel;
            Step();
            Vector2 now = See(place);
            Assert.True((now - seen).Length() < most, $"level {level} to {Map.zoomLevel}: {seen} to {now}");
            // The limit holds from frame to frame; a slow drift over many frames is allowed.
            seen = now;
        }
    }

    /// <summary>
    /// The way is centred on the screen: 200 pixels down begin 100 above the middle.
    /// </summary>
    private void Drag(Vector2 way) => Drag(way, Middle - (way / 2));

    private void Drag(Vector2 way, Vector2 start)
    {
        Host.Input.Press(0, start);
        Step();
        for (int i = 1; i <= 20; i++)
        {
            // Twenty equal moves with a frame after each: a way of 60, 200 goes 3, 10 at a time.
            Host.Input.Move(0, start + (way * i / 20));
            Step();
        }

        Host.Input.Release(0, start + way);
        Step(60);
    }
}
