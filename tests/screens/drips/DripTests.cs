using App.Network.Service.My;
using App.UI;
using App.Work;
using Engine;
using Server;
using Server.Rules;
using Xunit;

namespace Tests;

/// <summary>The drip machine as the local server has it, played by touch from the map's menu on.</summary>
public sealed class DripTests() : MenuScreenTest(new LocalServerOptions { IsForDevelopers = true })
{
    /// <summary>It costs three pieces and 120 gold; a new player has 300.</summary>
    private const int MorningDew = 310000005;
    private const int MorningDewDrip = 410000002;
    private const int WakingBell = 390000001;

    /// <summary>It always comes along.</summary>
    private const int Lord = 200021001;

    private static GameWork Work => GameWork.instance!;

    /// <summary>Whatever breaks off, and whatever the player touches: he stays until he has seen what came out, and pays once.</summary>
    [Fact]
    public void ADripIsPaidForOnceAndItsProductSeen()
    {
        Gift.Give(MorningDew, 7, StepUntil);
        Enter("ItemDrip", "MenuClosed", "Drip/Ground", "DripRow/ItemDrip");
        Assert.Equal("7", Read("ListItem 00/TextCurrentCount"));
        Assert.NotNull(GameObject.Find("IsNewImage"));

        // Who leaves with a drip in his hand keeps it.
        HoldOverMachine("ListItem 00");
        Host.Hit(Key.Escape);
        Step(2);
        Host.Release();
        StepUntil(() => Waiting.IsOpen("Home"));
        Enter("ItemDrip", "DripRow/ItemDrip");
        Assert.Equal((300, "7"), (Work.gold, Read("ListItem 00/TextCurrentCount")));
        Assert.Null(GameObject.Find("IsNewImage"));

        Server.Trouble.Break("/drip", Breakdown.LostAnswer);
        DragOntoMachine("ListItem 00");
        Host.Hit(Key.Escape);
        Touch("NetworkErrorWindow/CloseButton");
        WatchMachine();
        Assert.Equal((180, "180"), (Work.gold, Read("Gold/Number")));
        Touch("AgainButton");
        WatchMachine();
        Assert.Null(GameObject.Find("AgainButton"));
        Touch("TakeButton");
        Step(30);
        Assert.Equal((60, "1"), (Work.gold, Read("ListItem 00/TextCurrentCount")));

        // Nothing is left for another one.
        DragOntoMachine("ListItem 00");
        StepUntil(() => GameObject.Find("AutoCloseMessageBox") is not null);
        Assert.Equal(Texts.Get("ITEM_DRIP_SHORTAGE_ITEM_GOLD"), Read("AutoCloseMessageBox/TextMessage"));
        StepUntil(() => GameObject.Find("AutoCloseMessageBox") is null);

        // The next battle knows of a bell, wherever it came from.
        Assert.Null(Work.revivalItemWork);
        Gift.Give(WakingBell, 1, StepUntil);
        LeaveByButtonAndKey("Home", "DripRow/ItemDrip");
        Assert.Equal(1, Work.revivalItemWork?.count);
    }

    /// <summary>The player finds his list as it is now.</summary>
    [Fact]
    public void ARefusedDripBringsTheListBack()
    {
        Gift.Give(MorningDew, 7, StepUntil);
        Enter("ItemDrip", "MenuClosed", "Drip/Ground", "DripRow/ItemDrip");
        bool isDone = false;
        new MyItemDrips().DripPost(MorningDewDrip, _ => isDone = true, null);
        StepUntil(() => isDone);
        Server.Trouble.Refuse("/drip", Code.NotFound);
        DragOntoMachine("ListItem 00");
        StepUntil(() => Read("ListItem 00/TextCurrentCount") == "4");
        Step(30);
        Assert.Equal((1, 300), (Host.FindShown("Content").GetComponent<CanvasGroup>()!.Alpha, Work.gold));
        Assert.Null(GameObject.Find("TimelineSkipper"));
        LeaveByButtonAndKey("Home", "DripRow/ItemDrip");
    }

    [Fact]
    public void AMonsterBecomesAFriendBeforeTheNextDripBegins()
    {
        Gift.GiveDrops(Lord, 100, StepUntil);
        Enter("MonsterDrip", "MenuClosed", "Drip/Ground", "DripRow/MonsterDrip");
        DragOntoMachine("ListItem 00");
        WatchMachine();
        Touch("AgainButton");
        MeetFriend();
        WatchMachine();
        Assert.Null(GameObject.Find("AgainButton"));
        Touch("TakeButton");
        MeetFriend();
        StepUntil(() => GameObject.Find("TimelineSkipper") is null);
        Step(30);
        Assert.NotNull(GameObject.Find("EmptyMessage"));
        LeaveByButtonAndKey("Home", "DripRow/MonsterDrip");
    }

    private void DragOntoMachine(string cell)
    {
        HoldOverMachine(cell);
        Host.Release();
    }

    private void HoldOverMachine(string cell)
    {
        Host.Press(cell);
        Host.Drag(0, 200);
        Host.DragTo("DragTargetForDrip");
    }

    /// <summary>The back key does nothing there, a touch shows the product at once.</summary>
    private void WatchMachine()
    {
        StepUntil(() => GameObject.Find("TimelineSkipper") is not null);
        Step(10);
        Host.Hit(Key.Escape);
        Host.Tap("TimelineSkipper");
        StepUntil(() => GameObject.Find("TakeButton") is not null);
        Host.Hit(Key.Escape);
        Step(10);
    }

    private void MeetFriend()
    {
        StepUntil(() => GameObject.Find("FriendWindow") is not null);
        Host.Hit(Key.Escape);
        Step(10);
        Host.Press("TimelineSkipper");
        Host.Release();
        StepUntil(() => GameObject.Find("FriendWindow") is null);
    }

    private string Read(string text) => Host.FindShown(text).GetComponent<Text>()!.Content;
}
