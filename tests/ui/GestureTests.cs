/*
 * Checks the recognizers of map gestures, double taps and drags by feeding touches, mouse and
 * wheel into Host.Input. The constructor hangs two recognizers on one object and keeps what they
 * report: changes of drag, pinch and twist in m_Moves, double taps in a counter. Input is worked
 * through when a frame is stepped, so tests call Step before they look, often at the last entry of
 * m_Moves.
 */
using System.Collections.Generic;
using System.Numerics;
using Engine;
using Fwk.GestureRecognizers;
using Xunit;

namespace Tests;

public sealed class GestureTests : InterfaceTest
{
    private static readonly Vector2 s_Middle = new(270, 480);

    private readonly List<(Vector2 Drag, float Pinch, float Twist)> m_Moves = [];
    private int m_DoubleClicks;

    public GestureTests()
    {
        GameObject target = new("Gestures");
        target.AddComponent<MapControlRecognizer>().OnGesture.AddListener(
            gesture => m_Moves.Add((gesture.drag.delta, gesture.pinch.delta, gesture.twist.delta)));
        target.AddComponent<DoubleClickRecognizer>().OnGesture.AddListener(_ => m_DoubleClicks++);
    }

    [Fact]
    public void TwoFingersDragPinchAndTwist()
    {
        Move(new(200, 480), new(340, 480));
        Move(new(200, 480), new(340, 480));
        Assert.Empty(m_Moves);

        Move(new(180, 480), new(360, 480));
        Move(new(160, 480), new(380, 480));
        // The fingers were 180 apart and are now 220: a pinch of 40, with the middle where it was.
        Assert.Equal((Vector2.Zero, 40, 0), m_Moves[^1]);

        // Only one moves: no pinch, but the middle is dragged.
        Move(new(160, 480), new(400, 480));
        Assert.Equal((new Vector2(10, 0), 0, 0), m_Moves[^1]);

        Move(new(160, 470), new(400, 490));
        // The fingers are 240 apart and now differ by 20 in height: atan(20 / 240) is about 4.8
        // degrees.
        Assert.InRange(m_Moves[^1].Twist, 4, 6);

        int count = m_Moves.Count;
        Host.Input.Release(2, new(400, 490));
        Step();
        Move(new(100, 100), null);
        Assert.Equal(count, m_Moves.Count);
    }

    [Fact]
    public void TheMouseDragsTurnsAndPinchesToo()
    {
        Host.Input.PressRight(s_Middle);
        Step();
        for (int i = 1; i <= 5; i++)
        {
            Host.Input.MoveRight(s_Middle + new Vector2(20 * i, 0));
            Step();
        }

        Host.Input.ReleaseRight();
        Step(3);
        Assert.Equal(new Vector2(20, 0), m_Moves[^1].Drag);

        Host.Input.Wheel(s_Middle, 2);
        Step(10);
        Assert.True(m_Moves[^1].Pinch > 0);
        Assert.Empty(Host.Input.Fingers);

        Host.Input.KeyDown(Key.Control);
        Step();
        Host.Input.PressRight(s_Middle + new Vector2(200, 0));
        Step();
        Host.Input.MoveRight(s_Middle + new Vector2(200, 20));
        Step();
        Host.Input.MoveRight(s_Middle + new Vector2(200, 40));
        Step();
        // With Control held, the mouse turns about the screen's middle: from atan(20 / 200) = 5.7
        // to atan(40 / 200) = 11.3 degrees makes 5.6.
        Assert.InRange(m_Moves[^1].Twist, 5, 6);

        // Pulled outwards, too, it only turns.
        Host.Input.MoveRight(s_Middle + new Vector2(400, 120));
        Step();
        Assert.Equal(0, m_Moves[^1].Pinch, 1e-3f);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(-1)]
    public void ANotchOfTheWheelPinchesAsFarAsFingersDo(float steps)
    {
        Host.Input.Wheel(s_Middle, steps);
        Step(10);
        // Multiplied by steps, one check serves both directions: for -1 the pinch has to be
        // negative too. It must exceed a tenth of a centimetre within a single frame.
        Assert.True(m_Moves.Exists(move => move.Pinch * steps > 0.1f * Host.Screen.PixelsPerCentimeter));
    }

    [Fact]
    public void TheFingersOfTheMouseTouchNothingBesideIt()
    {
        int touched = 0;
        for (int x = -1; x <= 1; x += 2)
        {
            // The buttons stand left and right of the middle over the full height, in the way of
            // fingers spread out from the mouse.
            MakeImage("Button", 160, 1920, x: x * 200).GameObject.AddComponent<Button>().OnClick.AddListener(() => touched++);
        }

        Host.Input.Wheel(s_Middle, 1);
        Step(10);
        Host.Input.PressRight(s_Middle);
        Step();
        Host.Input.ReleaseRight();
        Step(3);
        Assert.Equal(0, touched);
        // Shows that the gestures did arrive, without which the zero above would prove nothing.
        Assert.NotEmpty(m_Moves);

        // Nor is there half a pair where only one finger counts.
        Host.Input.IsMultiTouch = false;
        Host.Input.Wheel(s_Middle, 1);
        Step(2);
        Assert.Empty(Host.Input.Fingers);
        Host.Input.PressRight(s_Middle);
        Step();
        Assert.Empty(Host.Input.Fingers);
    }

    [Theory]
    [InlineData("two quick taps", 2, 8, 0, 1)]
    [InlineData("too long between them", 2, 20, 0, 0)]
    [InlineData("too long a first press", 20, 2, 0, 0)]
    [InlineData("too far apart", 2, 8, 200, 0)]
    public void ASecondTapInTimeAndPlaceIsADoubleTap(string what, int pressed, int between, float away, int expected)
    {
        Host.Input.Press(0, s_Middle);
        Step(pressed);
        Host.Input.Release(0, s_Middle);
        Step(between);
        Host.Input.Press(0, s_Middle + new Vector2(away, 0));
        Step(2);
        // Looked at while the second finger is still down: the double tap counts with that press,
        // and the release below must add none.
        Assert.True(m_DoubleClicks == expected, what);

        Host.Input.Release(0, s_Middle);
        Step(30);
        Assert.Equal(expected, m_DoubleClicks);
    }

    [Fact]
    public void WhoHearsOfAGestureMaySwitchRecognizersOff()
    {
        GameObject rig = new("Rig");
        int drags = 0;
        for (int i = 0; i < 3; i++)
        {
            // All three recognizers would report the same drag. The first to do so switches their
            // object off, and the other two must then stay silent, hence the count of 1.
            rig.AddComponent<FingerDragRecognizer>().OnGesture.AddListener(_ =>
            {
                drags++;
                rig.SetActive(false);
            });
        }

        Place(0, s_Middle);
        Step();
        Host.Input.Move(0, s_Middle + new Vector2(100, 0));
        Step();
        Assert.Equal(1, drags);
        Host.Input.Release(0, s_Middle);
        Step(2);

        // They begin anew: the next touch doesn't go on with the old drag.
        rig.SetActive(true);
        Place(0, s_Middle);
        Step(2);
        Assert.Equal(1, drags);
    }

    private void Move(Vector2 first, Vector2? second)
    {
        Place(1, first);
        // Null leaves the second finger as it is; it doesn't lift it.
        if (second is not null)
        {
            Place(2, second.Value);
        }

        Step();
    }

    private void Place(int finger, Vector2 place)
    {
        // With both calls the same helper serves to put a finger down and to carry one along that
        // is down already.
        Host.Input.Press(finger, place);
        Host.Input.Move(finger, place);
    }
}
