/*
 * Plays random touches on a pager and checks that it comes to rest properly. Each case wires a
 * ScrollRect, a WrapContent with the pages, a scroll point and a drag-and-drop view to one
 * DragPageScrollRect, then runs 200 rounds in which fingers press, move or lift, or in which
 * pages, wheel or input change. At the end both fingers are lifted and the pager gets time to
 * settle. All choices come from m_Random, so a seed replays the same moves; adding or reordering
 * calls to it changes every case.
 */
using System;
using System.Linq;
using System.Numerics;
using App.UI;
using Engine;
using Fwk.Graphics.UI;
using Xunit;

namespace Tests;

/// <summary>Plays two hands on pages of icons: they turn them, drag icons out and hold the scroll point, all at once.</summary>
public sealed class PageStormTests : InterfaceTest
{
    /// <summary>
    /// The test's own record of which pointers are down and where; the index is the pointer number
    /// given to Host.Input. It must agree with the input, or a finger would be pressed twice or
    /// released while up.
    /// </summary>
    private readonly Finger[] m_Fingers = [new(), new()];
    private Random m_Random = new(0);

    /// <summary>
    /// The seed also picks the setup: even ones scroll horizontally, multiples of 3 come round.
    /// Sixty seeds cover every mix, 10 or 20 times each.
    /// </summary>
    public static TheoryData<int> Seeds => [.. Enumerable.Range(1, 60)];

    [Theory]
    [MemberData(nameof(Seeds))]
    public void WhenAllFingersAreLiftedAPageStandsInTheView(int seed)
    {
        m_Random = new Random(seed);
        bool horizontal = seed % 2 == 0;
        bool infinity = seed % 3 == 0;
        DragAndDropView icons = MakeIcons();
        ScrollPoint point = MakePoint(infinity);
        RectTransform view = MakeImage("View", 400, 400);
        DragPageScrollRect pager = MakePager(view, icons, point, horizontal, infinity, out WrapContent list);
        SetCount(5);
        Step(2);
        for (int i = 0; i < 200; i++)
        {
            // Cases 0 to 3 come up once in 60 rounds each, about three times per run; in the other
            // rounds a finger acts.
            switch (m_Random.Next(60))
            {
                case 0:
                    SetCount(m_Random.Next(1, 9));
                    break;
                case 1:
                    pager.MovePage(m_Random.Next(2) == 0 ? 1 : -1);
                    break;
                case 2:
                    Host.Input.CancelAll();
                    // The input has dropped its touches, so the record must follow, or the next
                    // move or lift would concern a touch that no longer exists.
                    Array.ForEach(m_Fingers, static finger => finger.IsDown = false);
                    break;
                case 3:
                    Host.Input.Wheel(Touching.GetPlace(view.GameObject), m_Random.Next(2) == 0 ? 1 : -1);
                    break;
                default:
                    // The target counts only if the finger is up and presses now; a finger already
                    // down goes on from its place.
                    Play(m_Random.Next(5) == 0 ? 1 : 0, m_Random.Next(6) == 0 ? point.handleRect! : view);
                    break;
            }

            Step(m_Random.Next(1, 5));
        }

        Lift(0);
        Lift(1);
        // Gives a page that was let go between two places time to slide home.
        Step(150);
        Assert.False(icons.dragging);
        Assert.Empty(Errors);

        // Where pages come round, the end of the track is its beginning.
        float wanted = pager.CalculateScrollPointRatio();
        Assert.Equal(infinity && wanted == 1 ? 0 : wanted, point.value, 1e-3f);
        int axis = horizontal ? 0 : 1;
        RectTransform content = (RectTransform)list.Transform;
        // Both positions are measured from upper left corners, so their sum is the page's distance
        // from the view's corner along the scrolling axis. One active page must be within 2 units
        // of it.
        Assert.Contains(list.itemList!, page => page.GameObject.IsActive && MathF.Abs((page.AnchoredPosition + content.AnchoredPosition)[axis]) < 2);

        void SetCount(int count)
        {
            // Keeps the page number valid when the count shrinks: page 6 of 8 becomes 2 when 3
            // remain.
            pager.RefreshPage(Math.Clamp(pager.currentPageNumber, 0, count - 1), count);
            list.Resize(count);
        }
    }

    private void Play(int number, RectTransform target)
    {
        // A finger that is up always presses; one that is down lifts in a third of its turns and
        // drags otherwise.
        Finger finger = m_Fingers[number];
        if (!finger.IsDown)
        {
            finger.IsDown = true;
            finger.Place = Touching.GetPlace(target.GameObject) + new Vector2(m_Random.Next(-60, 60), 0);
            Host.Input.Press(number, finger.Place);
        }
        else if (m_Random.Next(3) == 0)
        {
            Lift(number);
        }
        else
        {
            // Mostly along the pages or across them.
            Vector2 way = new(m_Random.Next(-200, 200), m_Random.Next(-200, 200));
            // In two of three drags one random axis shrinks to a tenth: (150, 120) may become
            // (150, 12), a clear direction. The rest stay slanted, where the pager has to choose.
            way[m_Random.Next(2)] *= m_Random.Next(3) == 0 ? 1 : 0.1f;
            for (int i = 0; i < 3; i++)
            {
                // Place is updated in the same expression, so a later Lift releases where the drag
                // ended. The step after each third makes it a movement over several frames.
                Host.Input.Move(number, finger.Place += way / 3);
                Step();
            }
        }
    }

    private void Lift(int number)
    {
        if (m_Fingers[number].IsDown)
        {
            m_Fingers[number].IsDown = false;
            Host.Input.Release(number, m_Fingers[number].Place);
            Step();
        }
    }

    private ScrollPoint MakePoint(bool infinity)
    {
        RectTransform track = MakeImage("Track", 400, 40, null, 0, -400);
        RectTransform handle = MakeImage("Handle", 40, 40, track);
        return track.GameObject.AddAuthored<ScrollPoint>(("m_HandleRect", handle), ("m_Clamp", !infinity));
    }

    private DragAndDropView MakeIcons()
    {
        GameObject template = GameObject.CreateTemplate("StandIn", true);
        template.AddComponent<StandIn>();
        GameObject screen = Make("Screen", 0, 0).GameObject;
        screen.AddComponent<Owner>();
        return screen.AddAuthored<DragAndDropView>(("m_RectTransformDraggingLayer", Make("Layer", 0, 0)), ("m_PrefabArray", (GameObject[])[template]));
    }

    private DragPageScrollRect MakePager(RectTransform view, DragAndDropView icons, ScrollPoint point, bool horizontal, bool infinity, out WrapContent list)
    {
        RectTransform content = Make("Content", 400, 400, view);
        // The check at the end of the test relies on these corners, and on those of the page
        // below.
        view.Pivot = content.AnchorMin = content.AnchorMax = content.Pivot = new Vector2(0, 1);
        // Pages that come round have no end to spring back from, so the movement is unrestricted.
        ScrollRect scroll = view.GameObject.AddAuthored<ScrollRect>(
            ("m_Content", content), ("m_Horizontal", horizontal), ("m_Vertical", !horizontal), ("m_Movement", infinity ? ScrollMovement.Unrestricted : ScrollMovement.Elastic));
        DragPageScrollRect pager = view.GameObject.AddAuthored<DragPageScrollRect>(
            ("m_ScrollRect", scroll), ("m_ScrollPoint", point), ("m_DragAndDropView", icons), ("m_Infinity", infinity));

        GameObject page = GameObject.CreateTemplate("Page", true);
        page.AddComponent<Image>();
        page.AddComponent<TouchReceiver>();
        RectTransform rect = (RectTransform)page.Transform;
        rect.AnchorMin = rect.AnchorMax = rect.Pivot = new Vector2(0, 1);
        rect.SizeDelta = new Vector2(400);
        list = content.GameObject.AddAuthored<WrapContent>(
            ("m_Template", rect), ("m_Viewport", view), ("m_AutoActivateItem", !infinity), ("m_Direction", horizontal ? WrapContent.Direction.Horizontal : WrapContent.Direction.Vertical));
        // Pages are made by the list, so their touches can be tied to the pager only in this
        // callback. It is added before the first SetCount and Step, and the pager must exist by
        // then.
        list.onInitializeItemList.AddListener(pages => pages.ForEach(page =>
        {
            TouchReceiver touches = page.GetComponent<TouchReceiver>()!;
            touches.onBeginDrag.AddListener(pager.OnBeginDrag);
            touches.onDrag.AddListener(pager.OnDrag);
            touches.onEndDrag.AddListener(pager.OnEndDrag);
        }));
        return pager;
    }

    private sealed class Finger
    {
        public bool IsDown { get; set; }

        public Vector2 Place { get; set; }
    }

    /// <summary>
    /// Agrees to every drag, so that icons really leave the pages. Index 0 is the one template in
    /// m_PrefabArray, and None is the answer to every drop.
    /// </summary>
    private sealed class Owner : Component, DragAndDropView.IDroppedObject
    {
        public bool BeginDragging(out int index, GameObject go, PointerEventData eventData)
        {
            index = 0;
            return true;
        }

        public void Dragging(GameObject go, PointerEventData eventData)
        {
        }

        public DragAndDropView.DroppedResult EndDragging(GameObject dragging, GameObject go, PointerEventData eventData) => DragAndDropView.DroppedResult.None;
    }

    /// <summary>
    /// Has nothing to set up or release; it only gives the dragged copy the component type it
    /// needs.
    /// </summary>
    private sealed class StandIn : DraggableObject
    {
        public override void InitializeObject(GameObject go)
        {
        }

        public override void FinalizeObject()
        {
        }
    }
}
