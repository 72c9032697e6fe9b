/*
 * Plays the chest list through its buttons against a local server, and compares the game's Model
 * and Work with what the player should then hold. The constructor starts the game on the map; most
 * tests then call Enter, which gives chests, stones and keys and opens the list, and use Tap, Drag
 * and Choose as the player's hand. PassTime moves the server's clock and the game's together,
 * while Ask and Empty talk to the server past the list. There are four places at the start, so six
 * chests mean four in hand and two on ice. Every test ends by checking that Errors is empty.
 */
using System;
using System.Linq;
using System.Numerics;
using App.General;
using App.Network.Entity.TreasureSlotShop;
using App.Network.Service.My;
using App.Sequence.TreasureBox;
using App.UI;
using App.Work;
using Engine;
using Fwk.Scene;
using Tests.Servers;
using Xunit;
using Filter = App.Sequence.TreasureBox.SortFilter.Filter;
using Model = App.Sequence.TreasureBox.Model;

namespace Tests;

/// <summary>Plays with the player's chests: nothing is paid twice, and there is always a way on.</summary>
public sealed class ChestListTests : ServedGameTest
{
    /// <summary>It turns into a key as soon as somebody has it.</summary>
    private const int Key = 390000005;

    /// <summary>So long that nearly all are ready, and nothing on ice is lost.</summary>
    private static readonly TimeSpan s_Day = TimeSpan.FromHours(23);

    /// <summary>
    /// xUnit makes a new instance for each test case, so each one begins with its own game and its
    /// own standing clock.
    /// </summary>
    public ChestListTests()
        : base(Hoard.MakeServer(new SetClock()))
    {
        StartGame("English");
        StepToFreeMap();
    }

    private static GameWork Work => GameWork.instance!;

    /// <summary>
    /// Looked up at each use, so it follows a change of screen; a test must wait for the list
    /// before it reads from it.
    /// </summary>
    private static Model Model => SequenceManager.instance!.GameObject.GetComponentInChildren<Model>()!;

    /// <summary>The chests of the present list.</summary>
    private static string[] OnIce => [.. Enumerable.Range(0, Model.currentSlotCount).Select(i => Model.GetTreasureBoxIconContent(i).treasureBoxSlotWork!.boxWork!.uniqId)];

    /// <summary>
    /// The pattern doesn't match null, so this is false where no Model is found, and a wait for its
    /// end also finishes after a change to another screen.
    /// </summary>
    private static bool IsBusy => Model is { connecting: true };

    /// <summary>
    /// Five chests leave one on ice and four in hand. Stones, then the key, then time open one
    /// each, so the count in hand goes 4, 3, 2, 1.
    /// </summary>
    [Fact]
    public void ChestsOpenByStonesByKeyAndInTime()
    {
        Enter(5, 1000, 1);

        // It begins on the ice.
        Assert.Equal((Filter.Locked, 1), (Model.filter, Model.currentSlotCount));
        Tap("TabUnlocked");
        // Read before the tap and at a steady moment, so that the price paid is still the one
        // found here.
        int price = SteadyPrice();
        Tap("ListItem 00");
        Choose(1);
        LeaveOpening();
        Assert.Equal(1000 - price, Work.walkStone);
        Assert.Equal((Filter.Unlocked, 3), (Model.filter, Model.currentTresureBoxCount));

        Tap("ListItem 01");
        Choose(0);
        LeaveOpening();
        // The key is used up, and the stones stay at what the first chest left.
        Assert.Equal((0, 1000 - price, 2), (Work.treasureBoxKey, Work.walkStone, Model.currentTresureBoxCount));

        // Once its time is over nobody asks.
        PassTime(s_Day);
        Tap(FindReady());
        LeaveOpening();
        Assert.Equal((1000 - price, 1), (Work.walkStone, Model.currentTresureBoxCount));
        Tap("BackButton");
        StepUntil(() => Screen == "Home");
        // One chest is still in hand, and it may need longer than the 23 hours, so the badge may
        // show 0 or 1.
        Assert.InRange(Work.badgeTreasureBoxCount, 0, 1);
        Assert.Empty(Errors);
    }

    /// <summary>
    /// Choice 0 pays with the key and choice 1 with stones. The window is opened while the chest
    /// still needs time, and that time runs out before the choice is made, so the chest must open
    /// with the key and the 1000 stones untouched.
    /// </summary>
    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void NothingIsTakenForAChestThatHasBecomeReadyMeanwhile(int choice)
    {
        Enter(4, 1000, 1);
        Tap("TabUnlocked");
        // FindReady looks 23 hours ahead, so the chest it picks is one that the PassTime below
        // makes ready.
        Tap(FindReady(s_Day));
        StepUntil(() => GameObject.Find("CloseButton") is not null);
        PassTime(s_Day);
        Choose(choice);
        StepUntil(() => DialogTest.OpenDialogs.Any(dialog => dialog.GetComponent<MessageBox>() is not null));
        Host.PlayFor(0.5f);
        Host.Hit(Engine.Key.Escape);
        LeaveOpening();
        Assert.Equal((1, 1000, 3), (Work.treasureBoxKey, Work.walkStone, Model.currentTresureBoxCount));
        Assert.Empty(Errors);
    }

    /// <summary>The game may think that more time has passed than the server does.</summary>
    [Fact]
    public void NothingOpensBeforeItsTimeForLessThanItCosts()
    {
        Enter(4, 1000, 0);
        Tap("TabUnlocked");
        string chest = FindReady(s_Day);

        // It costs less than it did a moment ago, and then nothing.
        foreach (double share in (double[])[0.6, 1.1])
        {
            // The last two characters of the name are the index: "ListItem 02" gives 2.
            TreasureBoxWork box = Model.GetTreasureBoxIconContent(int.Parse(chest[^2..])).treasureBoxSlotWork!.boxWork!;
            // Moves the start back in the game's own data, not at the server. With an interval of
            // 10800 seconds, 0.6 takes off 6480 and leaves 4320, while 1.1 takes off 11880, more
            // than the whole.
            box.timeStarted -= (int)(box.intervalTime * share);
            Host.Tap(chest);
            // The game opens a chest whose time is over without offering a choice, so the second
            // round has no window to choose in.
            if (share < 1)
            {
                Choose(1);
            }

            Host.PlayFor(0.5f);
            StepUntil(() => !IsBusy);
            Host.PlayFor(0.5f);
            if (GameObject.Find("TreasureBoxWindow") is not null)
            {
                // An answer of the server's has set the clock right before the touch counted.
                Host.Hit(Engine.Key.Escape);
                Host.PlayFor(0.5f);
            }

            // Neither attempt got through: the screen, the stones and the four chests are as
            // before.
            Assert.Equal(("TreasureBox", 1000, 4), (Screen, Work.walkStone, Model.currentTresureBoxCount));
        }

        // What somebody else has opened is gone.
        PassTime(s_Day);
        // Opens one at the server while the list here still shows four.
        Empty(1);
        Tap(chest);
        StepUntil(() => StartPlayer.IsWanted("CloseButton"));
        Host.Tap("CloseButton");
        Host.PlayFor(0.5f);
        Tap("TabLocked");
        // currentTresureBoxCount gives the chests in hand on either tab, unlike currentSlotCount,
        // which counts the entries of the tab shown.
        Assert.Equal((Filter.Locked, 3), (Model.filter, Model.currentTresureBoxCount));
        Assert.Empty(Errors);
    }

    [Fact]
    public void TooFewStonesLeadToTheShopAndBack()
    {
        Enter(4, 0, 0);
        Tap("TabUnlocked");
        // No must lead back to the list, or the second round couldn't touch the same chest again;
        // Yes then goes on to the shop.
        foreach (string answer in (string[])["NoButton", "YesButton"])
        {
            Tap("ListItem 00");
            Choose(1);
            StepUntil(() => GameObject.Find(answer) is not null);
            Host.PlayFor(0.5f);
            Host.Tap(answer);
            Host.PlayFor(0.5f);
        }

        WaitFor<SequenceBase>("PurchaseShop");
        Host.Hit(Engine.Key.Escape);
        WaitForList();
        Tap("TabLocked");
        Assert.Equal(Filter.Locked, Model.filter);
        Assert.Empty(Errors);
    }

    [Fact]
    public void OpeningAllOpensWhatIsStillThere()
    {
        Enter(4, 0, 0);

        // With nothing on ice it begins with those in hand.
        Assert.Equal((Filter.Unlocked, 4), (Model.filter, Model.currentSlotCount));
        PassTime(s_Day);
        StepUntil(() => GameObject.Find("GetAllButton") is not null);
        // Takes the ready chests away at the server, so the button is still shown but nothing is
        // left for it to open.
        Empty(4);
        Tap("GetAllButton");
        Assert.Equal("TreasureBox", Screen);
        Assert.Null(GameObject.Find("GetAllButton"));

        // The tabs live.
        Tap("TabLocked");
        Tap("TabUnlocked");
        Assert.Equal(Filter.Unlocked, Model.filter);
        Assert.Empty(Errors);
    }

    [Fact]
    public void AChestWithoutAPlaceGetsTheOneThatIsBoughtForIt()
    {
        Enter(6, 60, 0);
        // The four places are full, so letting go here brings up a window instead of moving the
        // chest.
        Drag("ListItem 01");
        StepUntil(() => GameObject.Find("MainButton") is not null);
        Host.PlayFor(0.5f);
        Host.Tap("MainButton");
        WaitFor<SequenceBase>("PurchaseShop");
        // Buys the place straight from the server, without the shop's own buttons. Back on the
        // list the dragged chest has moved into it, which makes five in hand.
        Ask(done => new MyTreasureBoxSlots().ExpandPost(new Product { id = 452000001 }, _ => done(), null));
        Host.Hit(Engine.Key.Escape);
        WaitForList();
        Assert.Equal((Filter.Unlocked, 5, 5), (Model.filter, Model.currentTresureBoxCount, Model.currentSlotCount));

        // The next place is for a chest that the player chooses.
        PassTime(s_Day);
        Tap(FindReady());
        LeaveOpening();
        // Down from five to four: the chest that still lies on ice doesn't move up by itself.
        Assert.Equal(4, Model.currentTresureBoxCount);
        Assert.Empty(Errors);
    }

    [Fact]
    public void AChestOnIceIsDraggedToAFreePlaceOnce()
    {
        // After 23 hours two of the four in hand are opened, which leaves two places for the two
        // chests on ice.
        Enter(6, 0, 0, () =>
        {
            PassTime(s_Day);
            Empty(2);
        });
        Drag("ListItem 00");

        // It is on its way, and neither key nor button nor tab disturbs it.
        Host.Hit(Engine.Key.Escape);
        Host.Tap("BackButton");
        Host.Tap("TabUnlocked");
        // One chest fewer on ice shows that the drag went through once. Had Escape or one of the
        // taps counted, the screen or the tab would differ.
        StepUntil(() => Model.currentSlotCount == 1 && !IsBusy);
        Assert.Equal(("TreasureBox", Filter.Locked, 3), (Screen, Model.filter, Model.currentTresureBoxCount));
        // The counts are already up to date while the picture of the chest is still flying.
        Assert.NotNull(GameObject.Find("Flights")!.GetComponentInChildren<TreasureBoxTranslate>());
        Host.PlayFor(1.5f);

        // The window does the same.
        Tap("ListItem 00");
        StepUntil(() => GameObject.Find("MainButton") is not null);
        Host.PlayFor(0.5f);
        Host.Tap("MainButton");
        StepUntil(() => Model.currentSlotCount == 0 && !IsBusy);
        Host.PlayFor(0.5f);
        Assert.NotNull(GameObject.Find("EmptyMessage"));
        Tap("TabUnlocked");
        Assert.Equal((Filter.Unlocked, 4), (Model.filter, Model.currentTresureBoxCount));
        Assert.Empty(Errors);
    }

    [Fact]
    public void WhoseFreePlaceIsTakenMeanwhileIsOfferedAnother()
    {
        // One of the four places is emptied, and two chests lie on ice.
        Enter(6, 0, 0, () =>
        {
            PassTime(s_Day);
            Empty(1);
        });
        string other = Model.GetTreasureBoxIconContent(1).treasureBoxSlotWork!.boxWork!.uniqId;
        // Puts the second chest into that place at the server, past the list. The first one then
        // finds no place when it is dragged, and the window comes up.
        Ask(done => new MyTreasureBoxes().Move(other, _ => done(), null));
        Drag("ListItem 00");
        StepUntil(() => StartPlayer.IsWanted("MainButton"));
        Host.PlayFor(0.5f);
        Host.Tap("CloseButton");
        Host.PlayFor(0.5f);
        Tap("TabUnlocked");
        Assert.Equal((Filter.Unlocked, 4), (Model.filter, Model.currentTresureBoxCount));
        Assert.Empty(Errors);
    }

    /// <summary>The others move up meanwhile.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void TheChestThatWasDraggedThawsWhenAnotherMeltsAway(bool isInHand)
    {
        // The first on ice is older than the others.
        Enter(5, 0, 0, () =>
        {
            // The fifth chest has lain on ice for 23 hours when five new ones join it, which makes
            // six. The two opened afterwards leave two places free.
            PassTime(s_Day);
            Hoard.Gather(5, 5);
            Empty(2);
        });
        string[] chests = OnIce;
        Assert.Equal(6, chests.Length);
        Hold("ListItem 02");
        if (isInHand)
        {
            // With the 23 hours this makes 24.5, enough for the first chest to melt but not for
            // the others. The chest in hand was the third entry and is now the second.
            PassTime(TimeSpan.FromHours(1.5));
            StepUntil(() => Model.currentSlotCount == 5 && !IsBusy);
            Host.PlayFor(0.2f);
            Host.Release();
        }
        else
        {
            // Here the chest is let go first, so the other one melts right after the release.
            Host.Release();
            Step();
            PassTime(TimeSpan.FromHours(1.5));
        }

        StepUntil(() => Model.currentSlotCount == 4 && !IsBusy);
        Host.PlayFor(1);
        // Missing are chests[0], which melted, and chests[2], which was dragged. Going by the
        // entry's number after the list had moved up would have taken chests[3] instead.
        Assert.Equal([chests[1], .. chests[3..]], OnIce);
        // No icon may keep a changed size from the drag.
        Assert.All(
            GameObject.Find("Pages")!.GetComponentsInChildren<TreasureBoxIcon>().Where(icon => icon.isVailidContent),
            icon => Assert.Equal(Vector3.One, icon.Transform.LocalScale));

        // Who leaves with a chest in his hand leaves it on ice.
        Hold("ListItem 00");
        Host.Hit(Engine.Key.Escape);
        Step();
        Host.Release();
        StepUntil(() => Screen == "Home");
        int left = 0;
        // The count comes from the server, since the list's Model belongs to the screen that was
        // just left.
        Ask(done => new MyTreasureBoxSlots().GetPaging(
            MyTreasureBoxSlots.Filter.Discovered,
            MyTreasureBoxSlots.Sort.SlotCreatedAsc,
            (slots, _, _) =>
            {
                left = slots.Length;
                done();
            },
            20,
            0));
        Assert.Equal(4, left);
        Assert.Empty(Errors);
    }

    [Fact]
    public void AChestThatMeltsAwayIsTakenOffTheList()
    {
        Enter(6, 60, 1);
        Tap("ListItem 00");
        StepUntil(() => GameObject.Find("CloseButton") is not null);
        Host.PlayFor(0.5f);
        // That is 46 hours, so both chests on ice melt while the window of one is open. The window
        // stays, but its MainButton can't be used any more.
        PassTime(s_Day * 2);
        StepUntil(() => Model.currentSlotCount == 0 && !Host.FindShown("MainButton").GetComponent<Selectable>()!.IsInteractable);

        // Both went at once: the list isn't loaded again for the other one.
        for (int i = 0; i < 40; i++)
        {
            // 40 steps of 0.05 make two seconds in which no request may be under way.
            Host.Step(0.05f);
            Assert.False(IsBusy);
        }

        Host.Tap("CloseButton");
        Host.PlayFor(0.5f);
        Tap("TabUnlocked");
        // The melted chests have cost neither the key nor any of the 60 stones.
        Assert.Equal((Filter.Unlocked, 1, 60L), (Model.filter, Work.treasureBoxKey, Work.walkStone));
        Assert.Empty(Errors);
    }

    [Fact]
    public void ManyChestsComePageByPage()
    {
        Enter(126, 20, 0);
        // 126 chests less the four in hand are 122 on ice, so this is 121.
        int last = Model.currentSlotCount - 1;
        // The count is known at once, but the entries are loaded later, so the last one has no
        // content yet.
        Assert.False(Model.GetTreasureBoxIconContent(last).isValid);
        // Going back from the first page leads round to the last.
        Tap("Pager/Back");
        StepUntil(() => Model.GetTreasureBoxIconContent(last).isValid);
        Host.PlayFor(1);
        // There are twelve to a page: 121 / 12 is 10 in whole numbers, and one more makes "11/11".
        Assert.Equal($"{(last / 12) + 1}/{(last / 12) + 1}", Host.FindShown("Pager/Page").GetComponent<Text>()!.Content);
        TreasureBoxIcon chest = Assert.Single(
            GameObject.Find("Pages")!.GetComponentsInChildren<TreasureBoxIcon>(), icon => icon.content == Model.GetTreasureBoxIconContent(last) && icon.isVisible);

        // One thaws where it lies, and counts among those in hand. Only a window of its own can offer that.
        TreasureBoxSlotWork slot = Model.GetTreasureBoxIconContent(last).treasureBoxSlotWork!;
        int price = Model.GetRequiredWalkStoneToThaw();
        Controller controller = SequenceManager.instance!.GameObject.GetComponentInChildren<Controller>()!;
        // With no window open this call must not ask the server for anything. After the touch
        // below has opened one, the same call is obeyed and paid for.
        controller.OnClickThawSlot(slot);
        Assert.False(IsBusy);
        Host.Input.Press(0, Touching.GetPlace(chest.GameObject));
        Step();
        Host.Release();
        StepUntil(() => GameObject.Find("CloseButton") is not null);
        Host.PlayFor(0.5f);
        controller.OnClickThawSlot(slot);
        StepUntil(() => !IsBusy);
        Host.Tap("CloseButton");
        Host.PlayFor(0.5f);
        // One of the 122 is gone, so the count now equals last, 121. The thawed chest joins the
        // four in hand as a fifth.
        Assert.Equal((20 - price, last, 5), (Work.walkStone, Model.currentSlotCount, Model.currentTresureBoxCount));
        Assert.True(Model.GetRequiredWalkStoneToThaw() > price);
        Assert.Empty(Errors);
    }

    /// <summary>Also those after the first, which is the only one that the map watches.</summary>
    [Fact]
    public void TheMapCountsWhatCanBeOpened()
    {
        Hoard.Gather(4);
        // The chests were gathered while the map was already open, so the game has to ask for the
        // slots before it can watch their time.
        Ask(GameWorkUpdater.GetTreasureBoxSlot);
        PassTime(s_Day);
        // More than 1 is needed, since the first chest alone would already make 1.
        StepUntil(static () => Work.badgeTreasureBoxCount > 1);
        Assert.Empty(Errors);
    }

    /// <summary>No other chest's time runs: only the list knows of it.</summary>
    [Fact]
    public void TheMapCountsAChestThatWasBroughtFromTheIce()
    {
        Enter(5, 0, 0, () =>
        {
            // Once these 23 hours are over and the places are emptied, the chest from the ice is
            // the one whose time the map has to follow.
            PassTime(s_Day);
            Empty(4);
        });
        // Read before the drag, after which entry 0 is gone from the list.
        int interval = Model.GetTreasureBoxIconContent(0).treasureBoxSlotWork!.boxWork!.intervalTime;
        Drag("ListItem 00");
        StepUntil(() => Model.currentSlotCount == 0 && !IsBusy);
        Host.PlayFor(1.5f);
        ReturnToMap();
        Assert.Equal(0, Work.badgeTreasureBoxCount);
        // One second past the end of the interval, which began when the chest got its place.
        PassTime(TimeSpan.FromSeconds(interval + 1));
        StepUntil(static () => Work.badgeTreasureBoxCount == 1);
        Assert.Empty(Errors);
    }

    /// <summary>The map has asked already, and isn't there yet to hear of it.</summary>
    [Fact]
    public void TheMapCountsWhatIsReadyWhileItOpens()
    {
        Enter(4, 0, 0);
        // The -1 is a mark: when the badge turns to 0, the count for the map has come in. Time
        // moves on right after that, so the chests become ready too late for that count.
        Work.ReflectBadgeCount(0, 0, -1);
        Host.Hit(Engine.Key.Escape);
        StepUntil(static () => Work.badgeTreasureBoxCount == 0);
        PassTime(s_Day);
        StepUntil(static () => Work.badgeTreasureBoxCount > 1);
        Assert.Empty(Errors);
    }

    /// <summary>By Home's menu, with so much in hand.</summary>
    private void Enter(int chests, int stones, int keys, Action? prepare = null)
    {
        Hoard.Gather(chests);
        Gift.GiveStones(stones, StepUntil);
        if (keys > 0)
        {
            Gift.Give(Key, keys, StepUntil);
        }

        // Runs before the list is opened, so that what it changes at the server is already in the
        // first list.
        prepare?.Invoke();
        GameFunction.instance!.InitializePlayerLevel(9);
        Work.SetUpdateRequestOfPlayer();
        Work.SetUpdateRequestOfWalkStone();
        SequenceManager.instance!.RequestChange("Home", false);
        Host.PlayFor(1);
        // TreasureBox stands first in the array, so it is tapped as soon as it is wanted;
        // MenuClosed comes second, and a step with neither just touches the screen.
        StepUntil(() =>
        {
            // Through whatever the map celebrates before.
            if (Array.Find((string[])["TreasureBox", "MenuClosed"], StartPlayer.IsWanted) is { } button)
            {
                Host.Tap(button);
            }
            else
            {
                StartPlayer.Touch(Host);
            }

            return Screen == "TreasureBox";
        });
        WaitForList();
    }

    /// <summary>Touches something, and waits for whatever that asks the server.</summary>
    private void Tap(string name)
    {
        Host.Tap(name);
        // Gives a request time to begin. Without this IsBusy could still be false, and the wait
        // below would end at once.
        Host.PlayFor(0.3f);
        StepUntil(() => !IsBusy);
        Host.PlayFor(0.3f);
    }

    private void Drag(string name)
    {
        Hold(name);
        Host.Release();
    }

    /// <summary>Over the place where it would thaw.</summary>
    private void Hold(string name)
    {
        Host.Press(name);
        // The first pull takes the chest out of the list before it is led to the place. The finger
        // stays down, so the caller has to release it.
        Host.Drag(0, -200);
        Host.DragTo("ThawingPlace");
    }

    /// <summary>One of the ways to open a chest now.</summary>
    private void Choose(int way)
    {
        StepUntil(() => GameObject.Find("CloseButton") is not null);
        Host.PlayFor(0.5f);
        // Way 0 is the key and way 1 the stones, in the dialog opened last. The choice is found by
        // type and index and touched at its place on the screen.
        Host.Input.Press(0, Touching.GetPlace(DialogTest.OpenDialogs.Last().GetComponentsInChildren<TreasureBoxChoice>()[way].GameObject));
        Step();
        Host.Release();
    }

    private void LeaveOpening()
    {
        StepUntil(() => Screen == "TreasureBoxOpening");
        // Touches once per step until the way out appears, so it doesn't matter how many windows
        // come before it.
        StepUntil(() =>
        {
            StartPlayer.Touch(Host);
            return GameObject.Find("ObjectExitButton") is not null;
        });
        Host.Tap("ObjectExitButton/BackButton");
        WaitForList();
    }

    private void ReturnToMap()
    {
        Host.Hit(Engine.Key.Escape);
        // The map counts as reached when its Controller exists and is enabled, not by the screen's
        // name.
        StepUntil(static () => SequenceManager.instance!.GameObject.GetComponentInChildren<App.Sequence.Home.Controller>() is { Enabled: true });
        Host.PlayFor(1);
    }

    private void WaitForList() => WaitFor<App.Sequence.TreasureBox.Main>("TreasureBox");

    private void WaitFor<TMain>(string screen)
        where TMain : SequenceBase
    {
        // The name may be right before the screen can be used, so its TMain must be initialized as
        // well. While there is none the comparison gives false, and the wait goes on.
        StepUntil(() => Screen == screen && SequenceManager.instance!.GameObject.GetComponentInChildren<TMain>()?.IsInitialized() == true);
        Host.PlayFor(1);
    }

    private void PassTime(TimeSpan time)
    {
        // An answer from before would set the game's clock back.
        StepUntil(static () => !Waiting.IsConnecting);
        // Both clocks are set to the same moment. With the server's alone moved, the game would go
        // on reckoning with the old time until an answer told it the new one.
        ServerClock.Now += time;
        TimeManager.instance!.SetUnixTimeMillisecond(ServerClock.Now.ToUnixTimeMilliseconds());
    }

    /// <summary>What the first chest costs, at a time when a few seconds more don't make it cheaper.</summary>
    private int SteadyPrice()
    {
        TreasureBoxSlotWork slot = Model.GetTreasureBoxIconContent(0).treasureBoxSlotWork!;
        long left = slot.boxWork!.timeStarted + slot.boxWork.intervalTime - ServerClock.Now.ToUnixTimeSeconds();
        // Leaves 60 seconds more than a multiple of 120, the middle of a two-minute span. With
        // 10750 left, (10750 + 60) % 120 is 10, and the remaining 10740 are 89 times 120 and 60.
        PassTime(TimeSpan.FromSeconds((left + 60) % 120));
        return Model.GetRequiredWalkStoneToOpen(slot);
    }

    /// <summary>A chest in hand that is ready, or will be after a time.</summary>
    private static string FindReady(TimeSpan wait = default)
    {
        // The wait moves this reckoning, not the clock. A chest started at 1000 with an interval
        // of 3600 counts as ready from 4600 on.
        int now = TimeManager.instance!.GetUnixTime() + (int)wait.TotalSeconds;
        // Looks at entries 0 to 3 of the tab shown, so the chests in hand must be listed; First
        // throws when none fits. D2 writes 2 as 02, the way the entries are named.
        return $"ListItem {Enumerable.Range(0, 4).First(i => Model.GetTreasureBoxIconContent(i).treasureBoxSlotWork!.boxWork is { } box && box.timeStarted + box.intervalTime <= now):D2}";
    }

    /// <summary>Opens chests that are ready, on another phone so to say.</summary>
    private void Empty(int count) => Ask(done => new MyTreasureBoxSlots().GetPaging(
        MyTreasureBoxSlots.Filter.Unlocked,
        MyTreasureBoxSlots.Sort.SlotCreatedAsc,
        (slots, _, _) =>
        {
            // Goes by the interval and not by the start, so the caller must have let s_Day pass
            // since the chests got their places. Those that take 82800 seconds or more are left
            // out, and there may be fewer than count.
            string[] ready = [.. slots.Select(slot => slot.treasureBox!).Where(box => box.intervalTime < s_Day.TotalSeconds).Select(box => box.id).Take(count)];
            // Counts the answers still to come. The last one calls done, so at least one chest
            // must be ready for Ask to end.
            int left = ready.Length;
            foreach (string id in ready)
            {
                new MyTreasureBoxes().OpenPost(
                    id,
                    new(),
                    _ =>
                    {
                        if (--left == 0)
                        {
                            done();
                        }
                    },
                    null);
            }
        },
        20,
        0));

    private void Ask(Action<Action> ask)
    {
        // The answer sets this flag, and StepUntil keeps the game running until then, so the test
        // goes on with the server's work done.
        bool isDone = false;
        ask(() => isDone = true);
        StepUntil(() => isDone);
    }
}
