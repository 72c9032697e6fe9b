/*
 * Checks where groups put their children and how size fitters follow them, mostly by building a
 * small tree, stepping once and reading the places back. A change to a child marks nothing visible
 * at once: the new sizes are read after Step, or after LayoutNow where a test asks for the layout
 * directly. Places are compared as text from Place, counted from the parent's upper left corner
 * with y growing downwards.
 */
using System;
using System.Linq;
using System.Numerics;
using Engine;
using Xunit;

namespace Tests;

public sealed class LayoutTests : InterfaceTest
{
    /// <summary>
    /// In the centered case three children of 100 with two spaces of 10 take 320 of the 460 between
    /// the paddings. Half of the remaining 140 plus the left padding of 10 gives 80; vertically
    /// (340 - 50) / 2 + 20 gives 165. The grid places by its cells of 200 by 100, not by child
    /// size, and a third cell does not fit in 460, so C starts a new line at 20 + 100 + 10.
    /// </summary>
    [Theory]
    [InlineData(GroupDirection.Horizontal, Alignment.TopLeft, "10 20, 120 20, 230 20")]
    [InlineData(GroupDirection.Horizontal, Alignment.Center, "80 165, 190 165, 300 165")]
    [InlineData(GroupDirection.Vertical, Alignment.TopLeft, "10 20, 10 80, 10 140")]
    [InlineData(GroupDirection.Vertical, Alignment.BottomRight, "370 190, 370 250, 370 310")]
    [InlineData(GroupDirection.Grid, Alignment.TopLeft, "10 20, 220 20, 10 130")]
    public void ChildrenStandInTheirOrder(GroupDirection direction, Alignment align, string places)
    {
        RectTransform row = Make("Row", 500, 400).With<Group>();
        // The padding is left, top, right, bottom.
        row.GetComponent<Group>()!.Author(
            ("m_Direction", direction), ("m_Align", align), ("m_Space", new Vector2(10)), ("m_Padding", new Vector4(10, 20, 30, 40)), ("m_Cell", new Vector2(200, 100)));
        string[] names = ["A", "B", "C"];
        foreach (string name in names)
        {
            Make(name, 100, 50, row);
        }

        Step();

        Assert.Equal(places, string.Join(", ", names.Select(name => Place(row.Find(name)!))));
    }

    [Fact]
    public void AGroupFollowsWhatItsChildrenDo()
    {
        RectTransform column = Make("Column", 500, 100).With<SizeFitter>().With<Group>();
        Group group = column.GetComponent<Group>()!;
        group.Direction = GroupDirection.Vertical;
        RectTransform first = Make("First", 100, 50, column);
        RectTransform second = Make("Second", 100, 70, column);
        column.LayoutNow();
        Assert.Equal(120, column.Rect.Height);

        second.SizeDelta = new Vector2(100, 170);
        column.LayoutNow();
        Assert.Equal(220, column.Rect.Height);

        // A hidden child leaves no gap: Second moves up to 0 and alone makes the height of 170.
        first.GameObject.SetActive(false);
        Step();
        Assert.Equal(170, column.Rect.Height);
        Assert.Equal("200 0", Place(second));

        first.GameObject.SetActive(true);
        first.SetAsLastSibling();
        Step();
        Assert.Equal("200 170", Place(first));

        first.GameObject.Destroy();
        group.Padding = new Vector4(0, 5, 0, 5);
        Step();
        // With First destroyed, 170 remains, plus 5 above and 5 below.
        Assert.Equal(180, column.Rect.Height);
    }

    [Fact]
    public void GroupsInsideGroupsSettleInOneStep()
    {
        RectTransform page = Make("Page", 600, 10).With<SizeFitter>().With<Group>();
        page.GetComponent<Group>()!.Direction = GroupDirection.Vertical;
        // The page sets the height of its children, which is how the row grows from 10 to the 90
        // its icon needs; with the footer's 40 that makes 130.
        page.GetComponent<Group>()!.ControlsHeight = true;
        RectTransform row = Make("Row", 600, 10, page).With<Group>();
        Make("Footer", 600, 40, page);
        RectTransform icon = Make("Icon", 80, 90, row);
        Step();
        Assert.Equal(130, page.Rect.Height);

        // The change lies two levels down, yet row, page and footer must all be right after a
        // single step, so the inner group has to be measured before the outer one.
        icon.SizeDelta = new Vector2(80, 190);
        Step();
        Assert.Equal(190, row.Rect.Height);
        Assert.Equal(230, page.Rect.Height);
        Assert.Equal("0 190", Place(page.Find("Footer")!));
    }

    [Fact]
    public void AGroupIsAsHighAsWhatFitsItselfInIt()
    {
        RectTransform page = Make("Page", 600, 10).With<SizeFitter>().With<Group>();
        page.GetComponent<Group>()!.Direction = GroupDirection.Vertical;
        RectTransform part = Make("Part", 600, 10, page).With<SizeFitter>().With<Group>();
        Text text = Make("Text", 600, 10, part).With<SizeFitter>().GameObject.AddComponent<Text>();
        text.Content = "one\ntwo\nthree";
        Step();
        Assert.Equal(text.PreferredSize.Y, page.Rect.Height);
        // Guards the comparison above, which would also hold if both heights were zero.
        Assert.True(page.Rect.Height > 100);
    }

    [Fact]
    public void AQuietInterfaceIsNotLaidOutAgain()
    {
        RectTransform row = Make("Row", 500, 400).With<Group>().With<SizeFitter>();
        Make("Icon", 80, 90, row);
        // Lets the first layout and its allocations pass before the measurement starts.
        Step(3);

        // Moving it changes no size: what a scroll view does every frame costs no layout.
        bool isStale = false;
        // The handler is created before the byte count is read, so its own allocation stays out of
        // the result.
        row.RectChanged += () => isStale = true;
        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < 10; i++)
        {
            row.AnchoredPosition += Vector2.One;
            Host.Step();
        }

        // The tolerance is zero, so even one small object allocated on this thread during a step
        // fails the test.
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
        Assert.False(isStale);
    }

    /// <summary>The distances of its upper left corner from its parent's.</summary>
    private static string Place(Transform child)
    {
        RectTransform rect = (RectTransform)child;
        Rect around = ((RectTransform)rect.Parent!).Rect;
        // Adding the rect's edge to the local position takes the pivot out of the result. For a
        // child of 100 by 50 at (-190, 155) in a parent of 500 by 400, both with centered pivots,
        // x is -190 - 50 + 250 = 10 and y is 200 - 155 - 25 = 20. The invariant format keeps the
        // text the same in every culture.
        return FormattableString.Invariant($"{rect.LocalPosition.X + rect.Rect.X - around.X} {around.YMax - rect.LocalPosition.Y - rect.Rect.YMax}");
    }
}
