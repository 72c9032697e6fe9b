/*
 * Drives a simulated touch input through the interface and checks which components hear which
 * pointer events, and in what order. The recorder components nested below append strings such as
 * "Cell.Down" to the shared list s_Calls, which the tests compare after frames have run. Input
 * given straight to Host.Input waits until the next Step, while helpers such as Host.Press and
 * Host.Drag run their frames themselves. A test that wants only the later events clears the list
 * in between.
 */
using System;
using System.Collections.Generic;
using System.Numerics;
using Engine;
using Xunit;

namespace Tests;

public sealed class PointerTests : InterfaceTest
{
    /// <summary>
    /// Static so that the recorders can write to it without being handed a reference. xUnit runs
    /// the tests of one class one after another, so they don't mix their entries.
    /// </summary>
    private static readonly List<string> s_Calls = [];

    public PointerTests()
    {
        // xUnit makes a new instance for each test, so this drops what the previous one left in
        // the static list.
        s_Calls.Clear();
    }

    [Fact]
    public void ATapOfOneFrameArrivesAsDownThenUpThenClick()
    {
        MakeImage("Icon", 100, 100, MakeImage("Cell", 200, 200).With<Recorder>());
        Vector2 place = Touching.GetPlace(Host.FindShown("Icon"));

        // Both calls come before the first Step, as when a finger touches and leaves within one
        // frame. The press takes the first frame and the release has to wait for the second, or
        // the tap would be lost.
        Host.Input.Press(0, place);
        Host.Input.Release(0, place);
        Step();
        Assert.Equal(["Cell.Enter", "Cell.Down"], s_Calls);
        Assert.Equal(FingerPhase.Started, Host.Input.Fingers[0].Phase);
        Assert.True(Host.Input.IsOverInterface(0));

        Step();
        Assert.Equal(["Cell.Up", "Cell.Click", "Cell.Exit"], s_Calls[2..]);
        Assert.Equal(FingerPhase.Ended, Host.Input.Fingers[0].Phase);

        // An ended finger stays in the list for the frame that reports its end and is gone one
        // frame later.
        Step();
        Assert.Empty(Host.Input.Fingers);
    }

    [Fact]
    public void EachEventGoesToTheNearestThatHandlesIt()
    {
        RectTransform list = MakeImage("List", 800, 800).With<DragRecorder>();
        RectTransform row = MakeImage("Row", 400, 400, list).With<Recorder>();
        MakeImage("Icon", 100, 100, row);

        // Icon has no handler, so each event climbs from it on its own: enter and down stop at
        // Row, the potential drag goes on to List. A move of 5 is still too short to begin a drag.
        Host.Press("Icon");
        Host.Drag(5, 0, 1);
        Assert.Equal(["Row.Enter", "Row.Down", "List.Potential"], s_Calls);

        // The list takes the press over, so the row hears of no click.
        s_Calls.Clear();
        Host.Drag(40, 0, 1);
        Host.Release();
        // List.End names Icon and not Row, because PointerEnter holds the object that was hit and
        // not the one that handled the event.
        Assert.Equal(["Row.Up", "List.Begin", "Drag", "List.End over Icon", "Row.Exit"], s_Calls);
    }

    [Fact]
    public void OtherObjectsAreEnteredAndDroppedOnWhileSomethingIsDragged()
    {
        MakeImage("Item", 100, 100, null, -200).With<DragRecorder>().With<Recorder>();
        MakeImage("Slot", 100, 100, null, 200).With<Recorder>().With<DropRecorder>();

        Host.Press("Item");
        s_Calls.Clear();
        Host.DragTo("Slot");
        // What is under the finger is brought up to date before the drag begins, so Exit and Enter
        // come ahead of Begin.
        Assert.Equal(["Item.Exit", "Slot.Enter", "Item.Begin", "Drag"], s_Calls);

        s_Calls.Clear();
        Host.Release();
        // The drop is told before the end of the drag, and no click follows.
        Assert.Equal(["Item.Up", "Slot.Drop of Item", "Item.End over Slot", "Slot.Exit"], s_Calls);
    }

    [Fact]
    public void AFailingHandlerIsLoggedAndTheOthersGoOn()
    {
        RectTransform button = MakeImage("Button", 100, 100).With<Recorder>();
        // The recorder throws while the Button on the same object waits for the same click, which
        // must still reach it.
        button.GetComponent<Recorder>()!.Clicked = () => throw new InvalidOperationException("broken");
        button.With<Button>();
        int clicks = 0;
        button.GetComponent<Button>()!.OnClick.AddListener(() => clicks++);

        Host.Tap("Button");
        Assert.Equal(1, clicks);
        Assert.Contains("Canvas/Button (Recorder.IPointerClickHandler)", Assert.Single(Errors), StringComparison.Ordinal);
    }

    [Fact]
    public void AFailingFilterOrSizeIsLoggedAndCountsAsNone()
    {
        MakeImage("Cell", 200, 100).With<Recorder>().With<Failing>();
        RectTransform box = Make("Box", 50, 50).With<Failing>().With<SizeFitter>();
        Step();
        Host.Tap("Cell");

        Assert.Contains("Cell.Click", s_Calls);
        Assert.Equal(50, box.Rect.Height);
        // Two entries in all, over every frame that Step and Tap have run.
        Assert.Equal(2, Errors.Count);
    }

    [Fact]
    public void WithoutMultiTouchOnlyTheFirstFingerCounts()
    {
        MakeImage("Left", 100, 100, null, -200).With<Recorder>();
        MakeImage("Right", 100, 100, null, 200).With<Recorder>();
        Vector2 right = Touching.GetPlace(Host.FindShown("Right"));
        Host.Input.IsMultiTouch = false;

        Host.Press("Left");
        Host.Input.Press(1, right);
        Host.Input.Move(1, right + Vector2.One);
        Step();
        Assert.Single(Host.Input.Fingers);
        Assert.DoesNotContain("Right.Enter", s_Calls);

        // Finger 1 has to lift and touch down anew once multi-touch is back, and then it counts as
        // the second finger.
        Host.Input.IsMultiTouch = true;
        Host.Input.Release(1, right);
        Host.Input.Press(1, right);
        Step();
        Assert.Equal(2, Host.Input.Fingers.Count);
        Assert.Contains("Right.Down", s_Calls);
    }

    [Fact]
    public void AHeldFingerOverTheInterfaceCostsNoMemory()
    {
        MakeImage("List", 800, 800).With<DragRecorder>().With<Button>();
        Host.Press("List");
        Host.Drag(100, 100, 10);
        s_Calls.Clear();
        // Each measured frame may add an entry, so the room is made beforehand; growing the list
        // would count as memory used. The drag above is already under way, which keeps its
        // one-time costs out too.
        s_Calls.Capacity = 100;

        Vector2 place = Host.Input.Fingers[0].Position;
        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < 20; i++)
        {
            Host.Input.Move(0, place + new Vector2(i, 0));
            Host.Step();
        }

        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }

    private sealed class Recorder : Component, IPointerDownHandler, IPointerUpHandler, IPointerClickHandler, IPointerEnterHandler, IPointerExitHandler
    {
        public Action? Clicked { get; set; }

        public void OnPointerDown(PointerEventData data) => s_Calls.Add($"{Name}.Down");

        public void OnPointerUp(PointerEventData data) => s_Calls.Add($"{Name}.Up");

        public void OnPointerClick(PointerEventData data)
        {
            // Recorded before Clicked runs, so the entry is there even if that throws.
            s_Calls.Add($"{Name}.Click");
            Clicked?.Invoke();
        }

        public void OnPointerEnter(PointerEventData data) => s_Calls.Add($"{Name}.Enter");

        public void OnPointerExit(PointerEventData data) => s_Calls.Add($"{Name}.Exit");
    }

    private sealed class Failing : Component, IRaycastFilter, ILayoutElement
    {
        public Vector2 PreferredSize => throw new InvalidOperationException("size");

        public bool IsRaycastLocationValid(Vector2 screenPoint, Camera? camera) => throw new InvalidOperationException("filter");
    }

    private sealed class DragRecorder : Component, IInitializePotentialDragHandler, IBeginDragHandler, IDragHandler, IEndDragHandler
    {
        public void OnInitializePotentialDrag(PointerEventData data) => s_Calls.Add($"{Name}.Potential");

        public void OnBeginDrag(PointerEventData data) => s_Calls.Add($"{Name}.Begin");

        /// <summary>
        /// A constant string, unlike the others, since building one with the name would allocate in
        /// each frame of the memory test.
        /// </summary>
        public void OnDrag(PointerEventData data) => s_Calls.Add("Drag");

        public void OnEndDrag(PointerEventData data) => s_Calls.Add($"{Name}.End over {data.PointerEnter?.Name}");
    }

    private sealed class DropRecorder : Component, IDropHandler
    {
        public void OnDrop(PointerEventData data) => s_Calls.Add($"{Name}.Drop of {data.PointerDrag?.Name}");
    }
}
