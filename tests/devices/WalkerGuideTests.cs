/*
 * Checks that the guide on a camera turns a point of the screen into a place on the ground, and is
 * the devices' map only while the camera is active.
 */
using System.Numerics;
using App.Field;
using Engine;
using Fwk.Math;
using Xunit;

namespace Tests;

public sealed class WalkerGuideTests : EngineTest
{
    /// <summary>
    /// From a height of 100, a tilt of 45 degrees meets the ground 100 ahead: north for heading 0,
    /// east for 90. At 90 the camera looks straight down, so the heading makes no difference.
    /// </summary>
    [Theory]
    [InlineData(45, 0, 0, 100)]
    [InlineData(45, 90, 100, 0)]
    [InlineData(90, 170, 0, 0)]
    public void TheMiddleOfTheScreenIsAPlaceOnTheGround(float tilt, float heading, float east, float north)
    {
        MapLocationObserver map = new GameObject("Map").AddComponent<MapLocationObserver>();
        GameObject camera = new("Camera");
        camera.Transform.Position = new Vector3(0, 100, 0);
        camera.Transform.Rotation = Rotations.Euler(tilt, heading, 0);
        camera.AddComponent<Camera>();
        WalkerGuide guide = camera.AddComponent<WalkerGuide>();
        Assert.Same(guide, Host.Devices.Map);
        Assert.Equal(heading, guide.Heading, 0.01f);

        GeoPlace place = guide.FindPlace(Host.Screen.Size / 2)!.Value;
        Vector3 shown = Convert.CalculateWorldPosition(map.centerLocation, new Vector2d(place.Latitude, place.Longitude));
        Assert.Equal(new Vector3(east, 0, north), shown, (a, b) => Vector3.Distance(a, b) < 0.1f);
        // Looking 30 degrees upwards, the view never meets the ground, so there is no place.
        camera.Transform.Rotation = Rotations.Euler(-30, 0, 0);
        Assert.Null(guide.FindPlace(Host.Screen.Size / 2));

        camera.SetActive(false);
        Assert.Null(Host.Devices.Map);
    }
}
