using System;
using System.Collections.Generic;
using System.Numerics;
using App.UI;
using Engine;
using Fwk.Graphics;
using Fwk.Graphics.UI;
using Xunit;
using Result = App.UI.DragAndDropView.DroppedResult;

namespace Tests;

/// <summary>An icon at the left of the screen, dragged by its touch receiver.</summary>
public sealed class DragAndDropTests : InterfaceTest
{
    private readonly GameObject m_Icon;
    private readonly DragAndDropView m_View;
    private readonly Owner m_Owner;

    public DragAndDropTests()
    {
        RectTransform layer = Make("Layer", 0, 0);
        m_Icon = MakeImage("Icon", 100, 100, null, -300, 200).GameObject;
        GameObject template = GameObject.CreateTemplate("Proxy", true);
        template.AddComponent<Proxy>();
        GameObject screen = Make("Screen", 0, 0).GameObject;
        // The object stays off until the view's fields are set, so that it doesn't wake without
        // its layer and templates. The owner isn't handed over: sharing this GameObject is what
        // ties it to the view.
        screen.SetActive(false);
        m_Owner = screen.AddComponent<Owner>();
        m_View = screen.AddComponent<DragAndDropView>().Author(("m_RectTransformDraggingLayer", layer), ("m_PrefabArray", (GameObject[])[template]));
        screen.SetActive(true);
        TouchReceiver receiver = m_Icon.AddComponent<TouchReceiver>();
        receiver.onBeginDrag.AddListener(m_View.OnBeginDragIcon);
        receiver.onDrag.AddListener(m_View.OnDragIcon);
        receiver.onEndDrag.AddListener(m_View.OnEndDragIcon);
        Step();
    }

    private List<string> Heard => m_Owner.Heard;

    [Theory]
    [InlineData(Result.Success, "ask take drag drop succeed leave", false)]
    [InlineData(Result.Failure, "ask take drag drop fail leave", true)]
    [InlineData(Result.None, "ask take drag drop leave", true)]
    public void TheOwnerJudgesADropOnce(Result result, string expected, bool returns)
    {
        m_Owner.Result = result;
        Host.Press("Icon");
        Host.Drag(200, 0, 2);
        Vector3 place = m_View.draggableObject!.Position;
        Assert.Equal(new Vector3(-100, 200, 0), place);
        Assert.True(m_View.dragging);
        Host.Release();
        Assert.Equal(returns, m_View.dragging);

        // On its way back it can't be caught, nor can another be taken.
        if (returns)
        {
            Assert.InRange(m_View.draggableObject.Position.X, -300, -101);
            Host.Press("Icon");
            Host.Drag(100, 0, 2);
            Host.Release();
        }

        Step(60);
        Assert.Equal(expected, string.Join(' ', Heard));
        Assert.Equal((false, false), (m_View.dragging, m_View.draggableObject!.GameObject.IsActive));
        Assert.Empty(Errors);
    }

    [Fact]
    public void ASecondFingerNeitherMovesNorDropsTheIcon()
    {
        Host.Press("Icon");
        Host.Drag(200, 0, 2);
        Vector3 place = m_View.draggableObject!.Position;
        // The second finger goes down on the icon itself, so it reaches the same receiver as the
        // one that drags.
        Vector2 second = Touching.GetPlace(m_Icon);
        Host.Input.Press(1, second);
        Step();
        Host.Input.Move(1, second + new Vector2(0, 40));
        Step();
        Host.Input.Move(1, second + new Vector2(0, 80));
        Step();
        Assert.Equal(place, m_View.draggableObject.Position);
        Host.Input.Release(1, second);
        Step(2);
        Assert.True(m_View.isUnderWay);

        Host.Drag(10, 0, 2);
        Assert.Equal(place + new Vector3(10, 0, 0), m_View.draggableObject.Position);
        Host.Release();
        Assert.False(m_View.isUnderWay);
    }

    /// <summary>Also when that is placed by one of its corners.</summary>
    [Fact]
    public void AStandInLiesOnTheMiddleOfItsIcon()
    {
        ((RectTransform)m_Icon.Transform).Pivot = Vector2.UnitY;
        // With the pivot at the upper left, (-300, 200) is that corner; half of 100 to the right
        // and down gives the middle, (-250, 150).
        m_View.CreateDragIcon(m_Icon, 0);
        Assert.Equal(new Vector3(-250, 150, 0), m_View.draggableObject!.Position);
    }

    [Theory]
    [InlineData(DragAndDropView.DestroyMode.Deactivate, true)]
    [InlineData(DragAndDropView.DestroyMode.Destroy, false)]
    public void AStandInIsKeptOrMadeAnew(DragAndDropView.DestroyMode mode, bool isKept)
    {
        m_View.Author(("m_DestroyMode", mode));
        m_View.CreateDragIcon(m_Icon, 0);
        m_View.CreateDragIcon(m_Icon, 0);
        Transform first = m_View.draggableObject!;
        Assert.Equal(m_Icon.Transform.Position, first.Position);

        // Ended on its way back, it must not fly on when it is next used.
        first.LocalPosition += new Vector3(500, 0, 0);
        m_View.OnEndDragIcon(m_Icon, new PointerEventData());
        Step();
        m_View.Cancel();
        Assert.False(m_View.dragging);
        Step();
        m_View.CreateDragIcon(m_Icon, 0);
        // Leaves ample time for a flight back: if the cancelled one went on, it would end the new
        // drag and dragging would be false.
        Step(60);
        Assert.Equal(isKept, m_View.draggableObject == first);
        Assert.True(m_View.dragging);

        Transform last = m_View.draggableObject!;
        m_View.GameObject.Destroy();
        Step();
        Assert.True(last.IsNull());
        Assert.Empty(Errors);
    }

    [Fact]
    public void WithoutALayerTheViewMakesItsOwnOverTheScreen()
    {
        GameObject root = Make(UIRoot.Foreground, 0, 0).GameObject;
        GameObject roots = new("Roots");
        roots.SetActive(false);
        roots.AddComponent<UIRoot>().Author(("m_Roots", (GameObject[])[root]));
        roots.SetActive(true);
        GameObject screen = new("Other");
        screen.AddComponent<DragAndDropView>();
        Step();
        // The layer hangs under the foreground root, outside the tree of the screen, so destroying
        // the screen doesn't take it along by itself; the view has to remove it.
        Assert.Equal("DragAndDropView DraggingLayer", root.Transform.GetChild(0).Name);
        screen.Destroy();
        Step();
        Assert.Equal(0, root.Transform.ChildCount);
    }

    [Fact]
    public void WhatIsRefusedOrFailsLeavesNothingInTheAir()
    {
        m_Owner.Refuses = true;
        Host.Press("Icon");
        Host.Drag(200, 0, 2);
        Assert.Equal((false, null), (m_View.dragging, m_View.draggableObject));
        Host.Release();

        m_Owner.Refuses = false;
        // A negative result makes EndDragging throw; the drag must end all the same, with one
        // error reported.
        m_Owner.Result = (Result)(-1);
        Host.Press("Icon");
        Host.Drag(200, 0, 2);
        Host.Release();
        Step(60);
        Assert.False(m_View.dragging);
        Assert.Single(Errors);
    }

    private sealed class Owner : Component, DragAndDropView.IDroppedObject
    {
        public List<string> Heard { get; } = [];

        public bool Refuses { get; set; }

        public Result Result { get; set; }

        public bool BeginDragging(out int index, GameObject go, PointerEventData eventData)
        {
            // The view's array holds a single template, so 0 is the only index that fits.
            index = 0;
            Heard.Add("ask");
            return !Refuses;
        }

        public void Dragging(GameObject go, PointerEventData eventData) => Heard.Add("drag");

        public Result EndDragging(GameObject dragging, GameObject go, PointerEventData eventData)
        {
            Heard.Add("drop");
            return Result >= 0 ? Result : throw new InvalidOperationException("The screen is broken.");
        }
    }

    private sealed class Proxy : DraggableObject
    {
        /// <summary>
        /// Looks the owner up at each call, as a proxy made from the template holds no reference to
        /// it. Once the screen is gone, the word goes into a new list that nobody keeps.
        /// </summary>
        private static List<string> Heard => GameObject.Find("Screen")?.GetComponent<Owner>()?.Heard ?? [];

        public override void InitializeObject(GameObject go) => Heard.Add("take");

        public override void FinalizeObject() => Heard.Add("leave");

        public override void Succeed(Action onFinish)
        {
            Heard.Add("succeed");
            base.Succeed(onFinish);
        }

        public override void Fail(Action onFinish)
        {
            Heard.Add("fail");
            base.Fail(onFinish);
        }
    }
}
