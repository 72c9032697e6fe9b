/*
 * Checks a tree of buttons in which pressing one opens or closes its children. The constructor
 * builds Root with the children Fire and Ice, and Spark under Fire, then steps so that their first
 * states settle. The tests play touches through Host and read either selection states or m_Clicks,
 * where each button made by Add writes its name when clicked. Opening and closing are reported
 * with a callback that a listener must call when it is done.
 */
using System;
using System.Collections.Generic;
using App.UI;
using Xunit;

namespace Tests;

public sealed class LinkButtonTests : InterfaceTest
{
    private readonly LinkButton m_Root;
    private readonly LinkButton m_Fire;
    private readonly LinkButton m_Ice;
    private readonly LinkButton m_Spark;
    private readonly List<string> m_Clicks = [];

    public LinkButtonTests()
    {
        m_Root = Add("Root", 0);
        m_Fire = Add("Fire", 300);
        m_Ice = Add("Ice", 600);
        m_Spark = Add("Spark", 900);
        m_Fire.children = [m_Spark];
        m_Root.children = [m_Fire, m_Ice];
        Step(2);
    }

    [Fact]
    public void APressOpensTheChildrenAndAnotherClosesThemDeepestFirst()
    {
        Assert.Equal([LinkButton.SelectionState.Normal, LinkButton.SelectionState.Invisible], [m_Root.currentSelectionState, m_Fire.currentSelectionState]);
        Host.Tap("Root");
        Assert.Equal([LinkButton.SelectionState.Pressed, LinkButton.SelectionState.Normal], [m_Root.currentSelectionState, m_Fire.currentSelectionState]);

        Host.Tap("Fire");
        Assert.Equal(LinkButton.SelectionState.Normal, m_Spark.currentSelectionState);

        List<string> hidden = [];
        foreach (LinkButton button in new[] { m_Fire, m_Ice, m_Spark })
        {
            // Comes on top of the listener from Add, which already calls the callback, so this one
            // only records.
            button.onOpenCloseChanged.AddListener((sender, isOpened, _) => hidden.Add($"{sender.Name} {isOpened}"));
        }

        Host.Tap("Root");
        Assert.Equal(["Spark False", "Fire False", "Ice False"], hidden);
        Assert.Equal(LinkButton.SelectionState.Invisible, m_Spark.currentSelectionState);
    }

    [Fact]
    public void ABranchThatIsOpenedWhileAllCloseClosesToo()
    {
        LinkButton hail = Add("Hail", 1200);
        m_Ice.children = [hail];
        Host.Tap("Root");
        Host.Tap("Fire");
        Action? sparkIsGone = null;
        // Drops the listener from Add that answers at once. Spark's closing now stays unfinished
        // until the test calls the stored callback, which leaves time to open Ice in between.
        m_Spark.onOpenCloseChanged.RemoveAllListeners();
        m_Spark.onOpenCloseChanged.AddListener((_, _, onFinish) => sparkIsGone = onFinish);
        Host.Tap("Root");
        Host.Tap("Ice");
        Assert.Equal(LinkButton.SelectionState.Normal, hail.currentSelectionState);
        sparkIsGone!();
        Assert.All([m_Fire, m_Ice, hail], static button => Assert.Equal(LinkButton.SelectionState.Invisible, button.currentSelectionState));
    }

    [Fact]
    public void AFingerThatSlidesClicksWhereItIsLifted()
    {
        Host.Press("Root");
        Host.DragTo("Ice");
        Host.Release();
        // Root, where the finger went down, must not report a click.
        Assert.Equal(["Ice"], m_Clicks);
    }

    [Fact]
    public void SlidingAwayAndBackClicksOnce()
    {
        Host.Tap("Root");
        // Forgets the click on Root that opened the children.
        m_Clicks.Clear();
        Host.Press("Ice");
        Host.DragTo("Fire");
        Host.DragTo("Ice");
        Host.Release();
        Assert.Equal(["Ice"], m_Clicks);
    }

    [Fact]
    public void AButtonThatWasHiddenUnderTheFingerIsNotClickedLater()
    {
        // Closes the tree from inside Ice's own click, while the touch is still being handled; the
        // next listener then guards Ice as it closes.
        m_Ice.onPointerClick.AddListener((_, _) => m_Root.Close());
        m_Ice.onOpenCloseChanged.AddListener((sender, isOpened, _) => sender.isPointerGuard = !isOpened);
        Host.Press("Root");
        Host.DragTo("Ice");
        Host.Release();
        Host.Press("Spark");
        Host.Release();
        m_Ice.isPointerGuard = false;
        m_Clicks.Clear();

        Host.Tap("Root");
        // A click still remembered for Ice would show up here beside Root.
        Assert.Equal(["Root"], m_Clicks);
    }

    private LinkButton Add(string name, float y)
    {
        // Places 300 apart leave gaps of 100 between buttons 200 high, so a touch meets just one.
        LinkButton button = MakeImage(name, 200, 200, null, 0, y - 600).GameObject.AddComponent<LinkButton>();
        button.onPointerClick.AddListener((sender, _) => m_Clicks.Add(sender.Name));
        button.onOpenCloseChanged.AddListener((_, _, done) => done());
        return button;
    }
}
