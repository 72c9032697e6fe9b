/*
 * Checks how a ScrollRect moves its content by finger, wheel, scrollbar and direct setting, and
 * how it behaves at the ends. The constructor builds a view 500 high with content 1500 high, so
 * there are 1000 units to scroll. AnchoredPosition.Y counts the units scrolled from the top, and
 * the normalized position runs the other way, from 1 at the top to 0 at the bottom. Most tests
 * first make a short drag that only gets the dragging started, then a second one whose length they
 * measure.
 */
using System;
using System.Collections.Generic;
using System.Numerics;
using Engine;
using Fwk.Graphics.UI;
using Xunit;

namespace Tests;

public sealed class ScrollTests : InterfaceTest
{
    private readonly RectTransform m_List;
    private readonly RectTransform m_Content;
    private readonly ScrollRect m_Scroll;

    public ScrollTests()
    {
        m_List = MakeImage("List", 400, 500);
        m_Content = Make("Content", 400, 1500, m_List);
        // With anchors and pivot at the upper edge, Y is 0 when the content sits at its top and
        // 1000 at its lower end.
        m_Content.AnchorMin = m_Content.AnchorMax = m_Content.Pivot = new Vector2(0.5f, 1);
        m_Scroll = m_List.GameObject.AddComponent<ScrollRect>().Author(("m_Content", m_Content), ("m_Vertical", true));
        Step();
    }

    [Fact]
    public void TheContentFollowsTheFingerGlidesOnAndStops()
    {
        List<float> told = [];
        m_Scroll.OnValueChanged.AddListener(position => told.Add(position.Y));
        MakeImage("Button", 100, 100, m_Content, 0, 500).With<Button>();

        Host.Press("List/Button");
        // These 30 units only begin the drag and don't move the content, so the next line leaves
        // it at 120 and not at 150. The 60 sideways are dropped, as only vertical scrolling is on.
        Host.Drag(0, 30, 1);
        Host.Drag(60, 120, 4);
        Assert.Equal(new Vector2(0, 120), m_Content.AnchoredPosition);
        // 120 of 1000 units scrolled gives 1 - 0.12 = 0.88.
        Assert.Equal(1 - (120f / 1000), told[^1], 1e-4f);

        Host.Release();
        float atRelease = m_Content.AnchoredPosition.Y;
        Step(200);
        // It has to glide at least 50 units further and come to rest short of its end at 1000.
        Assert.InRange(m_Content.AnchoredPosition.Y, atRelease + 50, 999);
        Assert.Equal(Vector2.Zero, m_Scroll.Velocity);

        // Once the content rests, the listener must not be called any more.
        int count = told.Count;
        Step(10);
        Assert.Equal(count, told.Count);
    }

    [Fact]
    public void ASecondFingerDoesNotTakeTheContentFromTheFirst()
    {
        Host.Press("List");
        Host.Drag(0, 30, 1);
        Host.Drag(0, 60);
        Vector2 second = Touching.GetPlace(m_List.GameObject) + new Vector2(20, -80);
        Host.Input.Press(1, second);
        // The second finger moves 40 units down in four frames, while the content has to stay at
        // the 60 that the first finger gave it.
        for (int i = 1; i <= 4; i++)
        {
            Host.Input.Move(1, second + new Vector2(0, -10 * i));
            Host.Step();
        }

        Assert.Equal(60, m_Content.AnchoredPosition.Y, 0.01f);
        Host.Input.Release(1, second);
        Host.Drag(0, 20);
        // The first finger still leads after the second has left: 60 + 20 = 80.
        Assert.Equal(80, m_Content.AnchoredPosition.Y, 0.01f);
        Host.Release();
        Assert.False(m_Scroll.IsDragging);

        // The first one now drags something else, and has nothing to say here any more.
        MakeImage("Other", 400, 200, null, 0, -500).With<Slider>();
        Host.Press("Other");
        Host.Drag(30, 0);
        // Stops any glide and sets a known place, so that a change from 80 can only come from the
        // second finger.
        m_Scroll.StopMovement();
        m_Content.AnchoredPosition = new Vector2(0, 80);
        Host.Input.Press(1, second);
        Host.Step();
        // The first 30 units begin the drag and the next 30 move the content.
        Host.Input.Move(1, second + new Vector2(0, 30));
        Host.Step();
        Host.Input.Move(1, second + new Vector2(0, 60));
        Host.Step();
        Assert.True(m_Scroll.IsDragging);
        Assert.NotEqual(80, m_Content.AnchoredPosition.Y, 1f);
    }

    [Fact]
    public void AFingerThatStopsTheContentClicksNothing()
    {
        List<string> clicked = [];
        MakeImage("Button", 400, 1500, m_Content).GameObject.AddComponent<Button>().OnClick.AddListener(() => clicked.Add("button"));
        TouchReceiver cell = MakeImage("Cell", 400, 100, m_Content, 0, 700).GameObject.AddComponent<TouchReceiver>();
        cell.PassDragsTo(m_Scroll);
        cell.onClick.AddListener(_ => clicked.Add("cell"));
        foreach (string name in (string[])["Button", "Cell"])
        {
            m_Content.AnchoredPosition = Vector2.Zero;
            // The content is moving when the first tap lands, so that tap only stops it. The
            // second one finds it at rest and clicks once.
            m_Scroll.Velocity = new Vector2(0, 300);
            Host.Tap(name);
            Assert.Empty(clicked);

            Host.Tap(name);
            Assert.Single(clicked);
            clicked.Clear();
        }

        Host.Press("Cell");
        // A drag that starts on the cell is passed on to the scroll view, moves the content by 60
        // and leaves the cell without a click.
        Host.Drag(0, 30, 1);
        Host.Drag(0, 60);
        Assert.Equal(60, m_Content.AnchoredPosition.Y, 0.01f);
        Host.Release();
        Assert.Empty(clicked);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void AlsoBeforeACameraTheContentFollowsTheFinger(bool isFlat)
    {
        Camera camera = new GameObject("Camera").AddComponent<Camera>();
        camera.Orthographic = isFlat;
        // The camera is shifted and turned, so the finger's way on the screen has to be carried
        // over to the plane of the list. The content must still follow by 120 units, with either
        // projection.
        camera.Transform.Position = new Vector3(300, 20, -50);
        camera.Transform.EulerAngles = new Vector3(20, 130, 0);
        Canvas.GetComponent<Canvas>()!.Camera = camera;

        Host.Press("List");
        Host.Drag(0, 30, 1);
        Host.Drag(0, 120, 4);
        Assert.Equal(120, m_Content.AnchoredPosition.Y, 0.5f);
    }

    [Theory]
    [InlineData(ScrollMovement.Elastic, 1, 200)]
    [InlineData(ScrollMovement.Clamped, 0, 0)]
    [InlineData(ScrollMovement.Unrestricted, 400, 400)]
    public void AtItsEndTheContentDoesAsToldAndComesBack(ScrollMovement movement, float least, float most)
    {
        m_Scroll.Movement = movement;
        // Without inertia, what moves the content after the release is only its return to the end.
        m_Scroll.Inertia = false;
        Host.Press("List");
        // Pulls down while the content is at its top, so Y becomes negative; the range check below
        // turns the sign. Elastic gives way by less than the finger's 400 units, Clamped not at
        // all, Unrestricted by all of them.
        Host.Drag(0, -20, 1);
        Host.Drag(0, -400, 5);
        Assert.InRange(-m_Content.AnchoredPosition.Y, least, most);

        Host.Release();
        Step(60);
        // After 60 frames the elastic content is back at 0, while the unrestricted one stays where
        // it was left.
        Assert.Equal(movement == ScrollMovement.Unrestricted ? -400 : 0, m_Content.AnchoredPosition.Y, 0.01f);
    }

    [Fact]
    public void PositionsAreSetAndReadAlsoBeyondTheEnds()
    {
        Assert.Equal(new Vector2(0, 1), m_Scroll.NormalizedPosition);
        m_Scroll.VerticalNormalizedPosition = 0;
        Assert.Equal(1000, m_Content.AnchoredPosition.Y, 0.01f);
        // A value above 1 lies beyond the top: (1 - 1.2) * 1000 puts the content at -200. It is
        // kept as set and springs back to 1 over the next frames.
        m_Scroll.VerticalNormalizedPosition = 1.2f;
        Assert.Equal(1.2f, m_Scroll.VerticalNormalizedPosition, 1e-4f);
        Step(60);
        Assert.Equal(1, m_Scroll.VerticalNormalizedPosition, 1e-4f);

        // What is smaller than the view stays at its upper end.
        m_Content.SizeDelta = new Vector2(400, 200);
        m_Content.AnchoredPosition = new Vector2(0, -100);
        Step(60);
        Assert.Equal(0, m_Content.AnchoredPosition.Y, 0.01f);
        Assert.Equal(1, m_Scroll.VerticalNormalizedPosition);

        // A list that is given its place before it has its length stays there.
        m_Scroll.VerticalNormalizedPosition = 0.5f;
        Step();
        m_Content.SizeDelta = new Vector2(400, 1500);
        // Set in the same frame as the new length, without a Step between. The position has to be
        // worked out from the 1500, where 0.5 means Y = 500, and must then hold.
        m_Scroll.VerticalNormalizedPosition = 0.5f;
        Step(60);
        Assert.Equal(0.5f, m_Scroll.VerticalNormalizedPosition, 1e-4f);
    }

    [Fact]
    public void TheWheelScrollsWhatIsUnderItAndPinchesElsewhere()
    {
        Vector2 over = Touching.GetPlace(m_List.GameObject);
        Host.Input.Wheel(over, -2);
        Step();
        // Two steps of the wheel move the content by 2 * 144 units, and no finger appears for it.
        Assert.Equal(288, m_Content.AnchoredPosition.Y, 0.01f);
        Assert.Empty(Host.Input.Fingers);

        // Far more than the way back to the top, so the content must stop at 0 at once.
        Host.Input.Wheel(over, 100);
        Step();
        Assert.Equal(0, m_Content.AnchoredPosition.Y, 0.01f);

        // No scroll view lies at this point, so the wheel is turned into two fingers that pinch.
        Host.Input.Wheel(Vector2.One, 3);
        Step(2);
        Assert.Equal(2, Host.Input.Fingers.Count);
    }

    [Fact]
    public void BarAndContentMoveEachOther()
    {
        RectTransform track = MakeImage("Bar", 24, 600, null, 400);
        RectTransform handle = MakeImage("Handle", 24, 60, track);
        // Kept inactive while the Scrollbar is added, so that it has its handle before it wakes.
        track.GameObject.SetActive(false);
        Scrollbar bar = track.GameObject.AddComponent<Scrollbar>().Author(("m_Handle", handle));
        track.GameObject.SetActive(true);
        // Switched off and on again around the change, so that the scroll view takes up the bar
        // when it is enabled.
        m_Scroll.Enabled = false;
        m_Scroll.Author(("m_Scrollbar", bar)).Enabled = true;
        Step();
        // The view shows 500 of 1500 units, a third, so the handle fills a third of the 600 high
        // track.
        Assert.Equal(200, handle.Rect.Height, 0.01f);
        Assert.Equal(1, bar.Value);

        Host.Press("Handle");
        // The handle has 600 - 200 = 400 units of way, so 200 down is half of it.
        Host.Drag(0, -200, 4);
        Host.Release();
        Assert.Equal(0.5f, m_Scroll.VerticalNormalizedPosition, 0.01f);

        m_Scroll.VerticalNormalizedPosition = 0;
        Step();
        Assert.Equal(0, bar.Value);

        m_Content.SizeDelta = new Vector2(400, 300);
        Step();
        Assert.False(bar.GameObject.IsActive, "nothing to scroll");
    }

    [Fact]
    public void ARowHandsItsDragOverAndTheContentIsSwapped()
    {
        RectTransform other = Make("Other", 400, 900, m_List);
        // From here on the drag must move the new content and leave the old one at 0.
        m_Scroll.Content = other;
        PointerEventData data = new() { Position = new Vector2(100, 100) };
        // Calls the handlers directly, as a row does that forwards its own drag. The 50 pixels of
        // the finger make 100 units of the interface here.
        m_Scroll.OnBeginDrag(data);
        data.Position += new Vector2(0, 50);
        m_Scroll.OnDrag(data);
        m_Scroll.OnEndDrag(data);
        Assert.Equal(100, other.AnchoredPosition.Y, 0.01f);
        Assert.Equal(0, m_Content.AnchoredPosition.Y);
    }

    [Fact]
    public void AScrollViewAtRestCostsNoMemory()
    {
        // A few frames to settle, so that the measured ones have no layout or first-time work
        // left.
        Step(5);
        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < 10; i++)
        {
            Host.Step();
        }

        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }
}
