/*
 * Checks paging in the UI: grids and rows of cells, slots that swap their contents, and two scroll
 * views that snap to pages. Helpers build each object inactive, set its private fields by name
 * with Author, and then activate it. The tests then drive input through Host or call the component
 * directly, let frames pass with Step, and compare normalized positions with page numbers.
 * MakePager wires a DragPageScrollRect to a ScrollPoint and routes its page reports into m_Pages.
 */
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using App.UI;
using Engine;
using Fwk.Graphics.UI;
using Xunit;

namespace Tests;

public sealed class PageTests : InterfaceTest
{
    /// <summary>
    /// Page numbers in the order in which pagers built by MakePager report them. xUnit creates a
    /// new instance for each test case, so the list starts empty.
    /// </summary>
    private readonly List<int> m_Pages = [];

    /// <summary>
    /// Cells are 200 units wide and high, and the space left over is shared out between them. A
    /// width of 690 with a margin of 10 leaves 670, so three cells take 600 and the two gaps 35
    /// each: centres at 110, 345 and 580. A width of 190 holds no cell, which must give an empty
    /// page and not an error.
    /// </summary>
    [Theory]
    [InlineData(600, 400, 0, new float[] { 100, 300, 500 }, new float[] { 100, 300 })]
    [InlineData(690, 200, 10, new float[] { 110, 345, 580 }, new float[] { 110 })]
    [InlineData(200, 630, 0, new float[] { 100 }, new float[] { 100, 315, 530 })]
    [InlineData(190, 630, 0, new float[] { }, new float[] { })]
    public void APageIsAGridOfAsManyCellsAsFit(float width, float height, float margin, float[] columns, float[] rows)
    {
        RectTransform page = MakeHidden("Page", width, height);
        ListPage grid = page.GameObject.AddComponent<ListPage>().Author(("m_Margin", new Vector2(margin)), ("m_Prefab", MakeCell()));
        RectTransform row = MakeHidden("Row", width, height);
        ListRow line = row.GameObject.AddComponent<ListRow>().Author(("m_Margin", margin), ("m_TemplatePrefab", MakeCell()));
        // Activation comes after both components have their margin and prefab, because the cells
        // are laid out from those fields.
        page.GameObject.SetActive(true);
        row.GameObject.SetActive(true);

        // The expected points run along the first row from left to right and then down, so this
        // checks the index order of the items as well as their places.
        Assert.Equal(rows.SelectMany(y => columns.Select(x => new Vector2(x, y))), Enumerable.Range(0, grid.listItemCount).Select(i => CenterOf(grid.GetListItem<ListItem>(i)!)));
        Assert.Equal(columns, Enumerable.Range(0, line.listItemCount).Select(i => CenterOf(line.GetListItem<ListItem>(i)!).X));
        Assert.All(Enumerable.Range(0, grid.listItemCount), i => Assert.Equal($"ListItem {i:D2}", grid.GetListItem<ListItem>(i)!.Name));
        Assert.Empty(Errors);
    }

    [Fact]
    public void ASlotShowsOneOfItsKindsAndKeepsTheOthers()
    {
        RectTransform cell = MakeHidden("Cell", 100, 100);
        List<GameObject> kinds = [GameObject.CreateTemplate("Sword", true), GameObject.CreateTemplate("Orb", true)];
        ListSlot slot = cell.GameObject.AddComponent<ListSlot>().Author(("m_SlotPrefabs", kinds));
        cell.GameObject.SetActive(true);
        // Activation alone has to show a kind. That it is the first one follows below, where
        // changing to 0 returns this same object.
        GameObject sword = slot.active!;
        Assert.Equal("Orb", slot.ChangeActiveSlot(1)!.Name);
        Assert.False(sword.IsActive);
        Assert.Same(sword, slot.ChangeActiveSlot(0));
        // Two children after three showings: a kind is created once, then switched off and on
        // again, so whatever state it holds survives a change.
        Assert.Equal((true, 2), (sword.IsActive, cell.ChildCount));
    }

    /// <summary>
    /// A page is 400 units. Slowly, -150 is 0.375 of a page and falls back to 2, while -350 is
    /// 0.875 and goes on to 3. Within 3 frames -120 is enough to turn, although it is just 0.3 of a
    /// page. The flick from page 4 stays there because no page follows, and a slow -800 passes two
    /// pages.
    /// </summary>
    [Theory]
    [InlineData(-250, 3, 2, 3)]
    [InlineData(250, 3, 2, 1)]
    [InlineData(-250, 3, 4, 4)]
    [InlineData(-150, 20, 2, 2)]
    [InlineData(-350, 20, 2, 3)]
    [InlineData(-120, 3, 2, 3)]
    [InlineData(-800, 30, 2, 4)]
    public void AFlickTurnsOnePageAndASlowDragGoesToTheNearest(float way, int frames, int from, int to)
    {
        foreach (bool horizontal in (bool[])[true, false])
        {
            DragPageScrollRect pager = MakePager(horizontal, out _);
            pager.RefreshPage(from, 5);
            Step();
            // Five pages have four steps between them, so page 2 stands at 2 / 4 = 0.5.
            Assert.Equal(from / 4f, PositionOf(pager, horizontal), 1e-4f);

            // Fingers go left, or up, to see what comes later.
            Host.Press(pager.Name);
            Host.Drag(horizontal ? way : 0, horizontal ? 0 : -way, frames);
            Host.Release();
            Step(60);
            Assert.Equal(to, pager.currentPageNumber);
            Assert.Equal(to / 4f, PositionOf(pager, horizontal), 1e-4f);
            // Both views are made at the same place, so the first one goes before the second is
            // pressed.
            pager.GameObject.Destroy();
        }
    }

    [Fact]
    public void PagesComeRoundWhereTheyHaveNoEnd()
    {
        DragPageScrollRect pager = MakePager(true, out ScrollPoint point);
        pager.RefreshPage(3, 4);
        pager.MovePage(1);
        // A single 3 in all: the refresh to the last page and the move that finds no page after it
        // must not report it twice.
        Assert.Equal([3], m_Pages);
        pager.infinity = true;
        pager.MovePage(1);
        // The report carries the running number 4 and not the page 0 that it stands for. Listeners
        // need NormalizePageNumber to get an index.
        Assert.Equal([3, 4], m_Pages);
        Step(60);
        // Four pages have three steps, so running page 4 lies at 4 / 3, past the usual end of 1.
        // The scroll point comes round to 0 instead.
        Assert.Equal(4f / 3, pager.horizontalNormalizedPosition, 1e-4f);
        Assert.Equal(0, point.value);
        // The remainder is brought into 0 to 3 for negative numbers too: -1 gives 3, -4 gives 0
        // and -3 gives 1.
        Assert.Equal([3, 0, 0, 3, 1], ((int[])[-1, -4, 4, 7, -3]).Select(pager.NormalizePageNumber));
        pager.RefreshPage(0, 0);
        // With no pages there is nothing to divide by, and the answer has to be 0.
        Assert.Equal(0, pager.NormalizePageNumber(7));
    }

    [Fact]
    public void WheelPointAndPageMoveTogether()
    {
        DragPageScrollRect pager = MakePager(true, out ScrollPoint point);
        pager.RefreshPage(0, 5);
        Step();
        Host.Input.Wheel(Touching.GetPlace(pager.GameObject), -1);
        Step(60);
        Assert.Equal((1, 0.25f, 0.25f), (pager.currentPageNumber, pager.horizontalNormalizedPosition, point.value));

        // Held, the handle stays the player's; let go, it stands at the page.
        Host.Press("Handle");
        Host.Drag(160, 0, 8);
        // The drag leaves the point off the exact place of page 3 while the pager already picks
        // that page. The next 60 frames show that the turning view does not pull the held handle
        // along.
        Assert.NotEqual(0.75f, point.value);
        Step(60);
        Assert.NotEqual(0.75f, point.value);
        Assert.Equal((3, 0.75f), (pager.currentPageNumber, pager.horizontalNormalizedPosition));
        Host.Release();
        Assert.Equal(0.75f, point.value);
        // Starts a turn from page 3 to 2 that one frame leaves unfinished. Anything left of it
        // would draw the view away from 1 during the 60 frames after the jump.
        pager.MovePage(-1);

        // A jump wins over a page that is still turning.
        Step();
        pager.RefreshPage(4, 5);
        Step(60);
        Assert.Equal((1f, 1f), (pager.horizontalNormalizedPosition, point.value));
    }

    [Fact]
    public void RecycledPagesFillTheViewInEveryFrame()
    {
        DragPageScrollRect pager = MakePager(true, out _);
        RectTransform content = (RectTransform)pager.Transform.GetChild(0);
        // The list sets the length of the content itself, so the 2000 units from MakeView are
        // taken away first.
        content.SizeDelta = Vector2.Zero;
        ((RectTransform)pager.Transform).Pivot = new Vector2(0, 1);
        GameObject page = GameObject.CreateTemplate("Page", true);
        RectTransform rect = (RectTransform)page.Transform;
        rect.AnchorMin = rect.AnchorMax = rect.Pivot = new Vector2(0, 1);
        // As large as the view, so one item is exactly one page and the content offset divided by
        // 400 is the page position.
        rect.SizeDelta = new Vector2(400);
        content.GameObject.SetActive(false);
        WrapContent list = content.GameObject.AddComponent<WrapContent>().Author(("m_Template", rect), ("m_Viewport", pager.Transform));
        content.GameObject.SetActive(true);

        // The list only takes its length on in its first frame.
        pager.RefreshPage(3, 5);
        // Page 3 was asked for while the content had no length. The pager must still stand there
        // once the list has grown.
        list.Resize(5);
        Step();
        AssertFilled(3);
        pager.MovePage(-1);
        for (int i = 0; i < 60; i++)
        {
            Step();
            AssertFilled(null);
        }

        AssertFilled(2);
        pager.RefreshPage(0, 5);
        Step();
        AssertFilled(0);

        // Checks that no gap shows. Places are left edges measured from the view, and the first is
        // the rightmost one at or before the view's edge. With the content at -500, the item at
        // 400 stands at -100, so another must stand at 300 to fill the rest. Without a page
        // number, the offset is compared with the position the pager claims.
        void AssertFilled(int? shown)
        {
            List<float> places = [.. list.itemList!.Where(item => item.GameObject.IsActive).Select(item => item.AnchoredPosition.X + content.AnchoredPosition.X)];
            float first = places.Where(place => place < 1).Max();
            Assert.InRange(first, -399, 1);
            Assert.True(first > -1 || places.Exists(place => float.Abs(place - first - 400) < 1), $"Nothing follows the page at {first}.");
            Assert.Equal(shown ?? pager.horizontalNormalizedPosition * 4, -content.AnchoredPosition.X / 400, 1e-3f);
        }
    }

    /// <summary>
    /// Three pages of 200 units stand at 0, 0.5 and 1. A slow -104 is past half a page and turns,
    /// -96 is not and returns. At 10 units a frame -20 is a flick, at 1 unit a frame -2 is none.
    /// </summary>
    [Theory]
    [InlineData(-104, 20, 0.5f)]
    [InlineData(-96, 20, 0)]
    [InlineData(-20, 2, 0.5f)]
    [InlineData(-2, 2, 0)]
    public void ASimplePageViewSnapsToo(float way, int frames, float expected)
    {
        RectTransform view = MakeView("Pages", 200, 600, 0);
        view.GameObject.SetActive(false);
        PageScrollRect pages = view.GameObject.AddComponent<PageScrollRect>().Author(("m_Content", view.GetChild(0)), ("m_Horizontal", true));
        view.GameObject.SetActive(true);
        Step();

        // Past the drag threshold first, so that what follows moves the content by just as much.
        PointerEventData data = new() { Position = Touching.GetPlace(view.GameObject) };
        pages.OnBeginDrag(data);
        Vector2 start = data.Position;
        for (int i = 1; i <= frames; i++)
        {
            // Pointer positions are in pixels and a pixel is two canvas units, hence half the way.
            // A frame passes after each move, so the speed is the way divided by the frames.
            data.Position = start + new Vector2(way / 2 * i / frames, 0);
            pages.OnDrag(data);
            Step();
        }

        pages.OnEndDrag(data);
        Step(60);
        Assert.Equal(expected, pages.HorizontalNormalizedPosition, 1e-3f);
        Assert.Equal((int)(expected * 2), pages.CurrentHorizontalPageIndex());
        // Page 3 lies past the last index, 2. Asking for it must not spoil the request that
        // follows.
        pages.SetMoveHorizontalPage(3);
        pages.SetMoveHorizontalPage(2);
        Step(60);
        Assert.Equal(1, pages.HorizontalNormalizedPosition, 1e-3f);
    }

    private static float PositionOf(DragPageScrollRect pager, bool horizontal) =>
        horizontal ? pager.horizontalNormalizedPosition : 1 - pager.verticalNormalizedPosition;

    /// <summary>
    /// Gives the centre of a cell as distances from the left and upper edge of its parent. Local Y
    /// grows upwards, so it is taken from YMax. In a parent whose rect starts at X -300, a centre
    /// at -200 becomes 100.
    /// </summary>
    private static Vector2 CenterOf(Component cell)
    {
        RectTransform rect = (RectTransform)cell.Transform;
        RectTransform around = (RectTransform)rect.Parent!;
        Vector2 center = new Vector2(rect.LocalPosition.X, rect.LocalPosition.Y) + rect.Rect.Center;
        return new Vector2(center.X - around.Rect.X, around.Rect.YMax - center.Y);
    }

    private static RectTransform MakeCell()
    {
        GameObject cell = GameObject.CreateTemplate("Cell", true);
        ((RectTransform)cell.Transform).SizeDelta = new Vector2(200);
        cell.AddComponent<ListItem>();
        return (RectTransform)cell.Transform;
    }

    private RectTransform MakeHidden(string name, float width, float height)
    {
        RectTransform rect = Make(name, width, height);
        rect.GameObject.SetActive(false);
        return rect;
    }

    /// <summary>A square view with a content that may be longer in one direction.</summary>
    private RectTransform MakeView(string name, float size, float width, float height)
    {
        RectTransform view = MakeImage(name, size, size);
        RectTransform content = Make("Content", float.Max(width, size), float.Max(height, size), view);
        content.AnchorMin = content.AnchorMax = content.Pivot = new Vector2(0, 1);
        return view;
    }

    /// <summary>Five pages of 400 units, and a scroll point below them.</summary>
    private DragPageScrollRect MakePager(bool horizontal, out ScrollPoint point)
    {
        // The track comes first because the pager is given its point as a field.
        RectTransform track = MakeImage("Track", 400, 40, null, 0, -400);
        track.GameObject.SetActive(false);
        point = track.GameObject.AddComponent<ScrollPoint>().Author(("m_HandleRect", MakeImage("Handle", 40, 40, track)));
        track.GameObject.SetActive(true);

        RectTransform view = MakeView(horizontal ? "Across" : "Down", 400, horizontal ? 2000 : 0, horizontal ? 0 : 2000);
        view.GameObject.SetActive(false);
        // Unrestricted movement lets the content pass its ends, which endless paging needs.
        ScrollRect scroll = view.GameObject.AddComponent<ScrollRect>().Author(
            ("m_Content", view.GetChild(0)), ("m_Horizontal", horizontal), ("m_Vertical", !horizontal), ("m_Movement", ScrollMovement.Unrestricted));
        DragPageScrollRect pager = view.GameObject.AddComponent<DragPageScrollRect>().Author(("m_ScrollRect", scroll), ("m_ScrollPoint", point));
        // Added before activation, so a page reported while the pager starts would be recorded
        // too.
        pager.onPageChanged.AddListener(m_Pages.Add);
        view.GameObject.SetActive(true);
        return pager;
    }
}
