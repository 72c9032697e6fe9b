/*
 * Moves the simulated walker by keys, clicks, recorded tracks and jumps, and checks what the
 * location service makes of it. StartWalk has to come first in the tests that read Manager, Fixes
 * or Starts, since it starts the service and attaches the listeners. Time runs in steps, 30 to the
 * second. Walking covers 1000 metres in 750 seconds and running 300 in 60, and the waiting times
 * in the tests follow from these speeds.
 */
using System;
using System.IO;
using System.Numerics;
using Engine;
using Fwk.Core;
using Fwk.Math;
using Xunit;

namespace Tests;

public sealed class WalkerTests : LocationTest
{
    [Fact]
    public void TheFirstWalkBeginsWhereTheCountryHasRoomForNewPlayers()
    {
        (double latitude, double longitude) = Server.World.Tile.ToLocation(Server.World.Country.Start);
        Assert.True(Host.Devices.Walker.Place.WayTo(new GeoPlace(latitude, longitude)).Length() < 1);
    }

    [Fact]
    public void AKilometreOnFootArrivesWithinAMetreWithAFixASecond()
    {
        Vector2d start = StartWalk();
        Host.Input.KeyDown(Key.Up);
        Step(750 * 30);
        Host.Input.KeyUp(Key.Up);
        // Two more seconds, so that the last fix reaches the manager after the walker has stopped.
        Step(60);

        Assert.InRange(Fixes.Count, 749, 752);
        Assert.All(Fixes, fix => Assert.Equal(1, fix.Seconds));
        Assert.Equal(1000, MapMath.CalculateDistanceHubeny(start, Manager.location), 1.0);
        // x is the latitude and y the longitude: without a map, Up leads due north and leaves y as
        // it was.
        Assert.Equal(start.y, Manager.location.y, 1e-9);
    }

    /// <summary>
    /// With the map facing east, D leads to the right of that, which is south: the latitude falls
    /// and the longitude stays. A minute of running gives 300 metres.
    /// </summary>
    [Fact]
    public void KeysLeadRelativeToTheMapAndShiftRuns()
    {
        Vector2d start = StartWalk();
        Map map = new() { Heading = 90 };
        Host.Devices.Map = map;
        Host.Input.KeyDown(Key.Shift);
        Host.Input.KeyDown(Key.D);
        Step(5);

        // The view turns with the walker: he keeps his way.
        map.Heading = 180;
        Step((60 * 30) - 5);
        Host.Input.KeyUp(Key.D);
        Step(60);
        Assert.Equal(300, MapMath.CalculateDistanceHubeny(start, Manager.location), 1.0);
        Assert.True(Manager.location.x < start.x);
        Assert.Equal(start.y, Manager.location.y, 1e-6);

        // Straight ahead is different: he follows the view, and turns north when the map does.
        Host.Input.KeyDown(Key.W);
        Step(5);
        map.Heading = 0;
        Step(30);
        Assert.Equal(0, Host.Devices.Walker.Heading);
    }

    /// <summary>
    /// The goal is 50 metres away, as 30 and 40 are the sides of a right angle. Walking takes 37.5
    /// seconds and running 10, so 40 and 11 are just enough.
    /// </summary>
    [Theory]
    [InlineData(false, 40)]
    [InlineData(true, 11)]
    public void AClickWithControlHeldShowsTheWayAndNobodyElseHearsOfIt(bool isInHurry, int seconds)
    {
        StartWalk();
        GeoPlace goal = Host.Devices.Walker.Place.Moved(new Vector2(30, -40));
        Host.Devices.Map = new Map { Shown = goal };
        Host.Input.Press(0, new Vector2(100, 100));
        Host.Input.Release(0, new Vector2(100, 100));
        Step(3);
        Host.Input.KeyDown(Key.Control);
        if (isInHurry)
        {
            Host.Input.KeyDown(Key.Shift);
        }

        Host.Input.Press(0, new Vector2(100, 100));
        Step(2);
        // The button is still down here, so a press that had reached the game would show as a
        // touching finger.
        Assert.DoesNotContain(Host.Input.Fingers, finger => finger.IsTouching);
        // Shift is let go soon after the click, yet 11 seconds suffice only for a runner: the
        // hurry is settled by the click and lasts to the goal.
        Host.Input.KeyUp(Key.Shift);
        Step(30 * seconds);
        Assert.Equal(goal, Host.Devices.Walker.Place);
    }

    [Fact]
    public void ARecordedTrackIsWalkedToItsEnd()
    {
        StartWalk();

        // In an address this name would stand for another.
        string file = Path.Combine(DataFolder, "walk%31.gpx");
        Directory.CreateDirectory(DataFolder);
        File.WriteAllText(file, """
            <gpx xmlns="http://www.topografix.com/GPX/1/1"><trk><trkseg>
              <trkpt lat="35.60" lon="139.70"><ele>12</ele></trkpt><trkpt lat="35.60" lon="139.701"/><trkpt lat="35.601" lon="139.701"/>
            </trkseg></trk></gpx>
            """);
        Host.Devices.Walker.Follow(Track.Read(file));
        Step(2);
        // After two steps he already stands at the first point's latitude: the track is not walked
        // to from afar.
        Assert.Equal(35.60, Host.Devices.Walker.Place.Latitude, 1e-9);
        // The track is about 91 metres east and 111 north, some 202 in all, which takes about 151
        // seconds on foot.
        Step(30 * 153);
        Assert.Equal(new GeoPlace(35.601, 139.701), Host.Devices.Walker.Place);
        Assert.True(Fixes.Count > 140);

        // A file without a single point is refused when it is read.
        File.WriteAllText(file, "<gpx/>");
        Assert.Throws<InvalidDataException>(() => Track.Read(file));
    }

    [Fact]
    public void TheNextGameBeginsWhereTheWalkerWasLeft()
    {
        StartWalk();
        Host.Input.KeyDown(Key.Left);
        Step(300);
        Vector2d left = Manager.location;
        // The service and its listeners end with the old game, so the walk is started anew before
        // the places are compared.
        Restart();
        StartWalk();
        Assert.Equal(left, Manager.location);
    }

    [Fact]
    public void ALostSignalComesBackAndAJumpTakesNoTime()
    {
        StartWalk();
        Host.Devices.Walker.IsLost = true;
        // After 25 seconds without a signal the service reports a failed start, and once the
        // signal is back a successful one.
        Step(30 * 25);
        Assert.Equal([true, false], Starts);
        Host.Devices.Walker.IsLost = false;
        Step(60);
        Assert.Equal([true, false, true], Starts);

        Host.Devices.Walker.Jump(new Vector2(0, 1500));
        Step(60);
        // The jump gives the only fix of this test: standing still adds none, and the place where
        // the service started is not told as one.
        Assert.Equal(0, Assert.Single(Fixes).Seconds);
    }

    [Fact]
    public void ThePhonePointsWhereTheWalkerGoesAndKeysTiltIt()
    {
        StartWalk();
        int turns = 0;
        Quaternion view = default;
        GPSManager.AddListenerOfUpdateGyroInformation((_, rotation) => (turns, view) = (turns + 1, rotation));
        Host.Input.KeyDown(Key.Right);
        Step(3);
        Host.Input.KeyUp(Key.Right);
        Step(2);
        Assert.Equal(90, Host.Devices.Motion.Heading, 0.01f);

        turns = 0;
        Host.Input.KeyDown(Key.R);
        Step(10);
        Host.Input.KeyUp(Key.R);
        // The gyro is told once in each step, hence ten times in ten steps.
        Assert.Equal(10, turns);
        // Only X and Y are compared; the turn around Z, which the key may change, is left out.
        Assert.Equal(new Vector3(0, 90, 0), Rotations.ToEuler(view) with { Z = 0 }, Near);

        // One short press is enough: within a second gravity pulls along X, as in a phone lying on
        // its side.
        Host.Hit(Key.C);
        Step(30);
        Assert.Equal(1, Host.Devices.Motion.Gravity.X, 0.01f);
    }

    /// <summary>
    /// X is compared around the circle, so 359.95 and 0 are near each other; Y is compared as it
    /// stands, and Z not at all.
    /// </summary>
    private static bool Near(Vector3 a, Vector3 b) => Math.Abs(MathF.IEEERemainder(a.X - b.X, 360)) < 0.1f && Math.Abs(a.Y - b.Y) < 0.1f;

    /// <summary>Where the walk begins.</summary>
    private Vector2d StartWalk()
    {
        StartService();
        Step(3);
        return Manager.location;
    }

    /// <summary>
    /// Answers the same place for any point of the screen, so a test chooses the goal of a click
    /// without a camera.
    /// </summary>
    private sealed class Map : IMapView
    {
        public float Heading { get; set; }

        public GeoPlace? Shown { get; init; }

        public GeoPlace? FindPlace(Vector2 screen) => Shown;
    }
}
