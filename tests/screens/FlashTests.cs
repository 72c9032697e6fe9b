/*
 * Walks from the map into the photo mode, back, into a practice fight and out again, and captures
 * the window after each step. Every Watch adds to the same list of pictures, so the frames where
 * one step passes into the next are compared too. The test fails when a picture differs from both
 * its neighbours while these resemble each other.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using Engine;
using Engine.Native;
using Fwk.Scene;
using Xunit;

namespace Tests;

/// <summary>Draws every frame while screens change: none shows for a moment what nobody shall see.</summary>
public sealed class FlashTests : ScreenLookTest
{
    private const int Cone = 200017001;

    private readonly List<float[]> m_Pictures = [];

    [Fact]
    public void NothingFlashesUpBetweenTheMapAndWhatTakesItsCamera() => Open("Home", "English", false, () =>
    {
        Resize(270, 480);
        SequenceManager.instance!.RequestChange("AugmentedRealityMode", true);
        Watch(static () => GameObject.Find("Shutter") is not null);
        Host.Hit(Key.Escape);
        Watch(static () => StartPlayer.IsWanted("MenuClosed"));

        PracticeFight.Begin(Cone);
        Watch(static () => PracticeFight.isReady);
        Host.Hit(Key.Escape);
        Watch(static () => StartPlayer.IsWanted("YesButton"));
        Host.Tap("YesButton");
        Watch(static () => StartPlayer.IsWanted("MenuClosed"));
    });

    private void Watch(Func<bool> condition)
    {
        // Counted down only in frames where the condition holds: the eleventh such frame ends the
        // watch, so what comes just after a change is seen too.
        int rest = 10;
        StepUntil(() =>
        {
            m_Pictures.Add(Shrink(Window.Capture()));
            if (m_Pictures.Count > 2)
            {
                // A cut shows the next scene from then on; a flash is gone at once.
                (float[] before, float[] now, float[] after) = (m_Pictures[^3], m_Pictures[^2], m_Pictures[^1]);
                // For brightness 0, 1, 0 the sum is 1 + 1 - 0 = 2, a flash; for a cut 0, 1, 1 it
                // is 1 + 0 - 1 = 0, and an even fade gives 0 as well.
                Assert.True(Differ(before, now) + Differ(now, after) - Differ(before, after) < 0.12f, $"Frame {m_Pictures.Count - 1} is unlike those around it.");
            }

            return condition() && --rest < 0;
        });
    }

    private static float Differ(float[] a, float[] b) => a.Zip(b, static (x, y) => MathF.Abs(x - y)).Average();

    /// <summary>
    /// One point in twelve each way is enough: 270 by 480 becomes 22 by 40 points, or 2640 numbers.
    /// </summary>
    private static float[] Shrink(Picture picture) =>
    [
        .. from y in Enumerable.Range(0, picture.Height / 12)
           from x in Enumerable.Range(0, picture.Width / 12)
           let color = picture[x * 12, y * 12]
           from part in (float[])[color.R, color.G, color.B]
           select part,
    ];
}
