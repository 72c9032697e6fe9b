/*
 * Drives the camera through zoom steps and the finger over the screen, and checks what the map
 * requests and what the ground reports. The zoom test reads the fake server's growing request log
 * and compares the part added at each step. The tap test projects the reported point back to the
 * screen.
 */
using System;
using System.Globalization;
using System.Linq;
using System.Numerics;
using App.Field;
using App.General;
using Xunit;

namespace Tests;

/// <summary>What the map brings from each height, and how a finger finds the ground.</summary>
public sealed class MapLevelTests : MapTest
{
    /// <summary>Of all blocks that were asked for, in that order.</summary>
    private int[] Zooms => [.. MapServer.Requests
        .Where(asked => asked.Url.StartsWith("/geo/blocks/", StringComparison.Ordinal))
        .Select(asked => int.Parse(asked.Url.Split('/')[3], CultureInfo.InvariantCulture))];

    [Fact]
    public void BlocksComeLevelByLevelAsTheCameraRisesAndLabelsStartSmallOnEach()
    {
        // The camera rests at each level: on its way through, a slow answer keeps the next tiles from being asked for.
        int known = 0;
        // Each entry holds the zoom step, the level it comes to rest at, the label scale and the
        // block zooms newly asked for there. An empty text means that nothing new is requested.
        foreach ((int step, float level, float labels, string zooms) in new[]
        {
            (10, 18.51f, 1, "13 15"), (8, 16.09f, 1, "15"), (7, 14.54f, 0.727f, "10"), (6, 12.01f, 1.008f, ""), (5, 8.51f, 0.711f, "6 8"), (3, 5.03f, 0.512f, ""),
            (5, 8.51f, 0.711f, "8"), (6, 12.01f, 1.008f, "10"), (10, 18.51f, 1, "13 15"),
        })
        {
            Camera.SetZoomLevelIndex(step);
            StepUntil(() => float.Abs(Map.zoomLevel - level) < 0.01f);
            // The number of blocks depends on their zoom: "6 8" stands for 16 + 6 = 22 requests,
            // "13 15" for 4 + 4 = 8.
            int count = zooms.Split(' ', StringSplitOptions.RemoveEmptyEntries).Sum(zoom => zoom switch { "6" => 16, "8" => 6, "10" => 9, _ => 4 });
            StepUntil(() => Asked("/geo/blocks/").Length >= known + count);
            // The extra frames give unexpected requests time to appear; one of another zoom would
            // then spoil the comparison below.
            Step(30);
            Assert.Equal(labels, Map.zoomBaseScale_ForUI, 0.02f);
            Assert.Equal(zooms, string.Join(' ', Zooms[known..].Distinct().Order()));
            known += count;
        }
    }

    [Fact]
    public void ATapTellsThePointOnTheGroundAndADragDoesNot()
    {
        Vector3? tapped = null;
        WorldGround.AddListener(point => tapped = point);
        Vector2 finger = Host.Screen.Size * new Vector2(0.4f, 0.3f);
        Press(finger, finger);
        Vector3 seen = MainCamera.instance!.cacheCamera.WorldToScreen(tapped!.Value);
        // The ground is the plane at height 0, so the point must lie on it and project back to
        // within a pixel of the finger.
        Assert.Equal(0, tapped.Value.Y, 0.01f);
        Assert.Equal(finger.X, seen.X, 1f);
        Assert.Equal(finger.Y, seen.Y, 1f);

        tapped = null;
        // The same press with 40 pixels of movement counts as a drag, so the listener must stay
        // silent.
        Press(finger, finger + new Vector2(40, 0));
        Assert.Null(tapped);
        // A screen point 30 heights up meets no ground, and the answer is then a position that is
        // not finite.
        Assert.False(float.IsFinite(WorldGround.GetWorldPosition(Host.Screen.Size * new Vector2(0.5f, 30)).X));
    }

    private void Press(Vector2 from, Vector2 to)
    {
        // Frames pass between press, move and release, so that the game sees them as separate
        // events.
        Host.Input.Press(0, from);
        Step(2);
        Host.Input.Move(0, to);
        Step(2);
        Host.Input.Release(0, to);
        Step(2);
    }
}
