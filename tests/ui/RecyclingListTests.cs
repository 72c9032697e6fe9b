/*
 * Checks that a WrapContent shows long lists with five reused items. Build makes the view, the
 * content and a template, and records each report of an item together with the entry it now stands
 * for. Scroll moves the content and lets a frame pass, since items change place in a frame and not
 * when the content is moved. Tests therefore clear m_Reported before a scroll and read it
 * afterwards.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using Engine;
using Fwk.Graphics.UI;
using Xunit;

namespace Tests;

/// <summary>A view of 400 units over rows or columns of 100.</summary>
public sealed class RecyclingListTests : InterfaceTest
{
    /// <summary>
    /// The wrap index names the reused item and stays with it, the real index is the list entry it
    /// shows.
    /// </summary>
    private readonly List<(int WrapIndex, int RealIndex)> m_Reported = [];
    private RectTransform m_Content = null!;
    private WrapContent m_List = null!;

    /// <summary>
    /// Item names are their wrap indices in two digits, so "03" reads as 3.
    /// </summary>
    private IEnumerable<int> Active => m_List.itemList!.Where(item => item.GameObject.IsActive).Select(item => int.Parse(item.Name));

    [Theory]
    [InlineData(WrapContent.Direction.Vertical)]
    [InlineData(WrapContent.Direction.Horizontal)]
    public void ItemsThatLeaveTheViewComeBackAtTheOtherEnd(WrapContent.Direction direction)
    {
        Build(direction, 8);
        int created = 0;
        m_List.onInitializeItemList.AddListener(items => created = items.Count);
        m_List.Refresh();
        m_List.Resize(10);
        Assert.Empty(m_Reported);
        // Before its first frame the list reports nothing and has no length, even after Refresh
        // and Resize. The number of a direction also serves as the index of its axis in a vector.
        Assert.Equal(0, m_Content.SizeDelta[(int)direction]);

        Step();
        Assert.Equal([(0, 0), (1, 1), (2, 2), (3, 3), (4, 4)], m_Reported);
        Assert.Equal(["00", "01", "02", "03", "04"], m_List.itemList!.Select(item => item.Name));
        // Four rows fill the view and a fifth covers the one partly scrolled in. The length is 10
        // * 100, so the later Resize replaced the 8 from Build.
        Assert.Equal((5, 100, 1000), (created, m_List.itemSize, m_Content.SizeDelta[(int)direction]));
        Assert.Equal([0, 100, 200, 300, 400], Places());

        m_Reported.Clear();
        Scroll(250);
        // At 250 the items at 0 and 100 are wholly out of view. Each moves on by 5 * 100, to
        // entries 5 and 6, and the other three stay untouched.
        Assert.Equal([(0, 5), (1, 6)], m_Reported);
        Assert.Equal([500, 600, 200, 300, 400], Places());

        // Past many entries at once, each item is told only of the one it ends at.
        m_List.Resize(10_000);
        m_Reported.Clear();
        Scroll(800_050);
        Assert.Equal([8000, 8001, 8002, 8003, 8004], m_Reported.Select(item => item.RealIndex).Order());
        Assert.Equal(5, m_Reported.Count);
        Scroll(0);
        Assert.Equal([0, 100, 200, 300, 400], Places().Order());
    }

    [Fact]
    public void ItemsBeyondTheListAreHidden()
    {
        Build(WrapContent.Direction.Vertical, 3);
        Step();
        Assert.Equal([0, 1, 2], Active);
        m_List.autoActivateItem = false;
        m_List.Refresh();
        Assert.Equal([0, 1, 2, 3, 4], Active);
        m_List.autoActivateItem = true;
        // Zero entries hide the five items, while a negative count sets no limit and shows them.
        m_List.Resize(0);
        Assert.Empty(Active);
        m_List.Resize(-1);
        Assert.Equal(5, Active.Count());

        m_List.Destroy();
        Step();
        // The template stays. The items go with the list that made them.
        Assert.Equal(1, m_Content.ChildCount);
        Assert.Empty(Errors);
    }

    [Fact]
    public void AnotherListTakesThePlaceOfTheFirst()
    {
        Build(WrapContent.Direction.Vertical, 0);
        m_Content.GetChild(0).GameObject.AddComponent<Text>();
        // Rows have to appear even though the list was switched off before Show.
        m_List.Enabled = false;
        Show("a", "b", "c", "d", "e", "f", "g");
        Step();
        Scroll(250);
        Assert.Equal("c d e f g", Shown());
        Show("x", "y", "z");
        // The content is still at 250, where the items stand for entries 2 to 6. Of three names
        // just index 2 is left, and it shows without another frame.
        Assert.Equal("z", Shown());
        Scroll(0);
        Assert.Equal("x y z", Shown());

        void Show(params string[] names) => m_List.Show<Text>(names.Length, (text, index) => text.Content = names[index]);

        // Sorted, because reused items do not lie in the order of the list.
        string Shown() => string.Join(' ', m_Content.GameObject.GetComponentsInChildren<Text>().Select(text => text.Content).Order());
    }

    [Fact]
    public void ARowThatFailsLeavesTheOthersAlone()
    {
        Build(WrapContent.Direction.Vertical, 0);
        m_Content.GetChild(0).GameObject.AddComponent<Text>();
        // Entry 1 throws and its text stays empty, as does that of the fifth item, which has no
        // entry. One error after three frames means that the failed row is not tried again in each
        // frame.
        m_List.Show<Text>(4, (text, index) => text.Content = index == 1 ? throw new InvalidOperationException("A bad entry.") : $"{index}");
        Step(3);
        Assert.Equal("0 2 3", string.Join(' ', m_List.itemList!.Select(item => item.GetComponent<Text>()!.Content).Where(text => text.Length > 0)));
        Assert.Equal(6, m_Content.ChildCount);
        Assert.Single(Errors);
    }

    [Fact]
    public void AnEndlessListCountsBelowZero()
    {
        Build(WrapContent.Direction.Horizontal, 20);
        Step();
        m_List.autoActivateItem = false;
        m_List.Resize(20, true);
        // An endless list is as long as its five items, not its 20 entries.
        Assert.Equal(500, m_Content.SizeDelta.X);
        m_Reported.Clear();
        Scroll(-150);
        // The view now begins at -150. Items 3 and 4 go back by 500, from 300 and 400 to -200 and
        // -100, which are entries -2 and -1.
        Assert.Equal([(3, -2), (4, -1)], m_Reported);
    }

    [Fact]
    public void EntriesCountFromTheTemplatesPlace()
    {
        Build(WrapContent.Direction.Vertical, 20, offset: 60);
        Step();
        m_Reported.Clear();
        m_List.Refresh();
        // Entry 0 starts at 60. The fifth item would stand at 460, below the view, so it goes to
        // -40 instead. That is entry -1, which is not in the list and stays hidden.
        Assert.Equal([0, 1, 2, 3, -1], m_Reported.Select(item => item.RealIndex));
        Assert.Equal([0, 1, 2, 3], Active);
    }

    [Fact]
    public void RowsStayClosedUpHoweverFarTheyTravel()
    {
        Build(WrapContent.Direction.Vertical, 10_000, 100.3f);
        Step();
        // Each scroll of 2700 carries the items over many rows. Were rounding errors added up from
        // move to move, the gaps would drift from 100.3. Near 990,000 a float has steps of 0.0625,
        // hence the tolerance of 0.1.
        for (int place = 0; place < 990_000; place += 2_700)
        {
            Scroll(place);
        }

        float[] places = [.. Places().Order()];
        for (int i = 1; i < places.Length; i++)
        {
            Assert.Equal(100.3f, places[i] - places[i - 1], 0.1f);
        }

        Scroll(0);
        Assert.Contains(0, Places());
    }

    private void Build(WrapContent.Direction direction, int count, float size = 100, float offset = 0)
    {
        RectTransform view = Make("View", 400, 400);
        m_Content = Make("Content", 0, 0, view);
        RectTransform template = Make("Template", size, size, m_Content);
        foreach (RectTransform rect in (ReadOnlySpan<RectTransform>)[m_Content, template])
        {
            rect.AnchorMin = rect.AnchorMax = rect.Pivot = new Vector2(0, 1);
        }

        view.Pivot = new Vector2(0, 1);
        template.AnchoredPosition = new Vector2(0, -offset);
        m_Content.GameObject.SetActive(false);
        m_List = m_Content.GameObject.AddComponent<WrapContent>().Author(
            ("m_Template", template), ("m_Viewport", view), ("m_Direction", direction), ("m_MaxNumberOfItems", count));
        // Listening starts before activation, so the first reports are caught as well.
        m_List.onInitializeItem.AddListener((item, wrapIndex, realIndex) =>
        {
            Assert.Equal(item.Name, wrapIndex.ToString("D2"));
            m_Reported.Add((wrapIndex, realIndex));
        });
        m_Content.GameObject.SetActive(true);
    }

    /// <summary>
    /// One coordinate is 0 and Y runs downwards as negative, so the difference is the distance from
    /// the start in both directions.
    /// </summary>
    private IEnumerable<float> Places() => m_List.itemList!.Select(item => item.AnchoredPosition.X - item.AnchoredPosition.Y);

    /// <summary>Shows the list from so many units after its start.</summary>
    private void Scroll(float place)
    {
        // The direction is read from the length, so a horizontal list must have had its first
        // frame. Later entries come in when the content goes left or up.
        m_Content.AnchoredPosition = m_Content.SizeDelta.X > 0 ? new Vector2(-place, 0) : new Vector2(0, place);
        Step();
    }
}
