/*
 * Checks how the paged drip list turns, shrinks and lets its drips be dragged. ManyDrips makes up
 * as many drips as its Count says, and Show puts a View over it on the screen. A drip's count
 * equals its place in the whole list, so Numbers can tell from the icons which page is in the
 * middle.
 */
using System;
using System.Linq;
using App.Sequence.Drips;
using App.Work;
using Engine;
using Fwk.Graphics.UI;
using Xunit;
using View = App.Sequence.MonsterDrip.View;

namespace Tests;

/// <summary>A list with so many drips that it has pages; each drip has as much energy as its number.</summary>
public sealed class DripPageTests : DialogTest
{
    private readonly ManyDrips m_Model;

    public DripPageTests()
    {
        MasterTables.Load(Host);
        m_Model = new GameObject("Model").AddComponent<ManyDrips>();
    }

    [Fact]
    public void PagesGoRoundAndAreAllFilled()
    {
        Show(130);
        // A page holds 12, so 130 drips make 11 pages and the last one has 10, from 120 to 129.
        Assert.Equal(Enumerable.Range(0, 12), Numbers());
        Touch("BtnPrevPage");
        Assert.Equal(Enumerable.Range(120, 10), Numbers());
        Touch("BtnPrevPage");
        Assert.Equal(Enumerable.Range(108, 12), Numbers());
        // Two steps lead from the tenth page over the last to the first, and eleven more go once
        // around.
        for (int i = 0; i < 13; i++)
        {
            Touch("BtnNextPage");
        }

        Assert.Equal(Enumerable.Range(0, 12), Numbers());
        Assert.Empty(Errors);
    }

    [Fact]
    public void AListThatShrinksMeanwhileIsShownAsItIs()
    {
        Show(130);
        m_Model.onReplaced = View().Refresh;
        // The view still believes in 130 drips when the button is touched. It must end on the last
        // page that now exists, with 12 to 19.
        m_Model.Count = 20;
        Touch("BtnPrevPage");
        Assert.Equal(Enumerable.Range(12, 8), Numbers());
        m_Model.Count = 5;
        m_Model.RefreshPaging(View().Refresh);
        Host.PlayFor(1);
        Assert.Equal(Enumerable.Range(0, 5), Numbers());
        // Five drips fit on one page, so there is nothing to turn to.
        Assert.Null(GameObject.Find("BtnNextPage"));
        m_Model.Count = 0;
        m_Model.RefreshPaging(View().Refresh);
        Host.PlayFor(1);
        Assert.Empty(Numbers());
        Assert.NotNull(GameObject.Find("EmptyMessage"));
    }

    /// <summary>The wheel moves the list while one of its drips is in the hand: by now its place shows another one.</summary>
    [Fact]
    public void WhatWasPickedUpGoesIntoTheMachine()
    {
        Show(130);
        DripWork? put = null;
        View().onDraggedDripItem = work => put = work;
        Touch("BtnPrevPage");
        // Number 121 is on the last page, to which the button has just gone back.
        GameObject cell = Host.FindShown("PageRow").GetComponentsInChildren<DripIcon>().Find(static icon => icon.work?.count == 121)!.GameObject;
        System.Numerics.Vector2 place = Touching.GetPlace(cell);
        Host.Input.Press(0, place);
        Step();
        Host.Drag(0, 80);
        for (int i = 0; i < 12; i++)
        {
            Host.Input.Wheel(place, 1);
            Step();
        }

        // The cell has been used again for another drip, so the drop must go by what was picked up
        // and not by what the cell shows now.
        Assert.NotEqual(121, cell.GetComponent<DripIcon>()!.work?.count);
        Host.DragTo("DragTargetForDrip");
        Host.Release();
        Assert.Equal(121, put?.count);
        Assert.Empty(Errors);
    }

    private static View View() => Fwk.Graphics.UIRoot.instance!.FindRoot(Fwk.Graphics.UIRoot.Main)!.GetComponentInChildren<View>()!;

    private void Show(int count)
    {
        m_Model.Count = count;
        m_Model.Setup();
        GameObject.Instantiate(Host.Content.Load<GameObject>("Prefabs/Sequence/MonsterDrip/View")!, Fwk.Graphics.UIRoot.instance!.FindRoot(Fwk.Graphics.UIRoot.Main)!.Transform)
            .GetComponent<View>()!.Setup(m_Model);
        Host.PlayFor(1);
    }

    private void Touch(string button)
    {
        Host.Tap(button);
        Host.PlayFor(1);
    }

    /// <summary>Of the drips on the page in the middle of the view.</summary>
    private int[] Numbers()
    {
        RectTransform view = (RectTransform)Host.FindShown("Pages").Transform;
        // Several pages lie side by side, and the one nearest to the view's centre is the one that
        // is seen.
        RectTransform page = Host.FindShown("PageRow").GetComponent<WrapContent>()!.itemList!
            .MinBy(page => Math.Abs(page.Position.X - view.Position.X))!;
        // An icon without a drip gives -1, which no expected range contains, so an empty cell
        // fails the test.
        return [.. page.GameObject.GetComponentsInChildren<DripIcon>().Select(icon => icon.work?.count ?? -1)];
    }
}

/// <summary>Stands in for a server with many drips.</summary>
internal sealed class ManyDrips : DripModel
{
    /// <summary>
    /// Read at each Load, so a test can change it while the list is on the screen.
    /// </summary>
    public int Count { get; set; }

    /// <summary>
    /// Answers before it returns. With 130 drips, offset 120 and limit 12 give the numbers 120 to
    /// 129, together with the total of 130.
    /// </summary>
    protected override void Load(int limit, int offset, Action<DripEntry[], int> onFinish) =>
        onFinish([.. Enumerable.Range(0, Count).Skip(offset).Take(limit).Select(number => new DripEntry(number, number, false))], Count);

    /// <summary>
    /// They all have the same id, so only the count tells them apart.
    /// </summary>
    protected override DripWork? Create(DripEntry entry) => MonsterDripWork.Create(420000001, entry.count, entry.isNew);

    protected override void Post(DripWork work, Action<DripResultWork> onSuccess, Action onFailure) => onFailure();
}
