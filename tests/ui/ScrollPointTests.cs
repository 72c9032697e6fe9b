/*
 * Checks the values, the dragging and the stepping of a ScrollPoint. Build makes a track with a
 * handle, sets the given fields while the track is inactive, and collects reported values in
 * m_Told. Tests then set the value directly or press and drag through Host, and clear m_Told where
 * earlier reports would get in the way.
 */
using System.Collections.Generic;
using App.UI;
using Engine;
using Xunit;

namespace Tests;

/// <summary>A handle of 40 units in a track of 400.</summary>
public sealed class ScrollPointTests : InterfaceTest
{
    private readonly List<float> m_Told = [];

    /// <summary>
    /// Without clamping the whole part is dropped: 1 becomes 0 and -0.25 becomes 0.75. Five steps
    /// lie 0.25 apart, and a value half way between two goes to the even one: 0.375 is step 1.5 and
    /// gives 2, 0.125 is step 0.5 and gives 0.
    /// </summary>
    [Theory]
    [InlineData(true, 0, 1.25f, 1)]
    [InlineData(true, 0, -1, 0)]
    [InlineData(false, 0, 1, 0)]
    [InlineData(false, 0, 1.25f, 0.25f)]
    [InlineData(false, 0, -0.25f, 0.75f)]
    [InlineData(true, 5, 0.375f, 0.5f)]
    [InlineData(true, 5, 0.125f, 0)]
    public void ValuesStayAtTheEndsOrComeRoundAndKeepToTheSteps(bool clamp, int steps, float input, float expected)
    {
        ScrollPoint point = Build(("m_Clamp", clamp), ("m_NumberOfSteps", steps));
        point.value = input;
        Assert.Equal(expected, point.value);
        // The value starts at 0, so ending at 0 is no change and is not told.
        Assert.Equal(expected == 0 ? 0 : 1, m_Told.Count);
        point.Set(0.6f, false);
        point.numberOfSteps = 0;
        m_Told.Clear();
        point.value = point.value;
        Assert.Empty(m_Told);
    }

    [Theory]
    [InlineData(ScrollPoint.Direction.LeftToRight, 80, 0, 0.75f)]
    [InlineData(ScrollPoint.Direction.RightToLeft, 80, 0, 0.25f)]
    [InlineData(ScrollPoint.Direction.BottomToTop, 0, 80, 0.75f)]
    [InlineData(ScrollPoint.Direction.TopToBottom, 0, 80, 0.25f)]
    public void TheHandleIsDraggedAndHangsAtItsPoint(ScrollPoint.Direction direction, float x, float y, float expected)
    {
        ScrollPoint point = Build(("m_Direction", direction), ("m_Value", 0.5f));
        point.size = 0.2f;
        Host.Press("Handle");

        // The middle of the track is 200 of the 320 units that the value runs along.
        Host.Drag(x, y, 1);
        // The pointer goes from 200 to 280, and 280 / 320 is 0.875, counted from the other end in
        // the reversed directions. The place of the pointer counts, not 0.5 plus the way dragged.
        Assert.Equal(direction is ScrollPoint.Direction.LeftToRight or ScrollPoint.Direction.BottomToTop ? 0.875f : 0.125f, point.value, 1e-4f);
        point.value = expected;
        float at = direction is ScrollPoint.Direction.LeftToRight or ScrollPoint.Direction.BottomToTop ? expected : 1 - expected;
        // The handle's anchor runs along the whole track, unlike the pointer's 320 units. Its
        // length stays 40 although a size of 0.2 would be 80.
        Assert.Equal(at, x > 0 ? point.handleRect!.AnchorMin.X : point.handleRect!.AnchorMax.Y, 1e-4f);
        Assert.Equal(40, x > 0 ? point.handleRect.Rect.Width : point.handleRect.Rect.Height);
        Host.Release();
        Assert.False(point.isPointerDown);
    }

    [Fact]
    public void AHoldBesideTheHandleStepsUntilItHasPassed()
    {
        ScrollPoint point = Build(("m_Value", 0.1f));
        Host.Input.Press(0, Touching.GetPlace(point.GameObject));
        Step(10);
        // The press is in the middle of the track. Steps of 0.2 lead from 0.1 to 0.5, where the
        // handle is under the pointer, and the remaining frames add nothing.
        Assert.Equal([0.3f, 0.5f], m_Told);

        // At the end there is nothing left to tell.
        Host.Release();
        m_Told.Clear();
        point.Set(1, false);
        // Puts the handle left of the pressed middle, so that the hold asks for a higher value
        // than 1.
        point.handleRect!.AnchoredPosition -= new System.Numerics.Vector2(300, 0);
        Host.Input.Press(0, Touching.GetPlace(point.GameObject));
        Step(3);
        Assert.Empty(m_Told);
    }

    private ScrollPoint Build(params (string, object?)[] values)
    {
        RectTransform track = MakeImage("Track", 400, 400);
        track.GameObject.SetActive(false);
        ScrollPoint point = track.GameObject.AddComponent<ScrollPoint>().Author([("m_HandleRect", MakeImage("Handle", 40, 40, track)), .. values]);
        // Listening begins before activation, so the reports checked above also show that an
        // authored value is not told at the start.
        point.onValueChanged.AddListener(m_Told.Add);
        track.GameObject.SetActive(true);
        return point;
    }
}
