/*
 * Covers the treasure box icon with its times and animations, and the two windows that offer to
 * open, extend or thaw a box. The constructor sets the clock to a fixed time, from which MakeSlot
 * counts back to give a slot its age. The callbacks, also those of the choices from MakeChoices,
 * write into Told, so the tests can check the order of the answers and that just the first one
 * counts.
 */
using System.Linq;
using System.Numerics;
using App.General;
using App.UI;
using App.Work;
using Engine;
using Fwk.Graphics;
using Xunit;
using ServerType = App.Network.Entity.TreasureBoxSlot.Type;

namespace Tests;

/// <summary>The windows that offer ways to get at a treasure box.</summary>
public sealed class TreasureBoxTests : DialogTest
{
    private static readonly Keys s_NoKeys = new(false);

    public TreasureBoxTests()
    {
        MasterTables.Load(Host);
        TimeManager.instance!.SetUnixTimeMillisecond(1_800_000_000_000);
    }

    private static int Now => TimeManager.instance!.GetUnixTime();

    /// <summary>
    /// 90000 seconds are a day and an hour, of which the day alone is shown. 3599 keeps minutes and
    /// seconds, 120 drops its zero seconds, and a time already past reads as zero.
    /// </summary>
    [Theory]
    [InlineData(90000, "1日")]
    [InlineData(7200, "2時間")]
    [InlineData(3599, "59分59秒")]
    [InlineData(120, "2分")]
    [InlineData(59, "59秒")]
    [InlineData(-5, "0秒")]
    public void TimesAreShort(int seconds, string expected) => Assert.Equal(expected, TreasureBoxIcon.Time.ToDHMS(seconds));

    [Fact]
    public void DevelopersReadWhichBoxItIs()
    {
        Text time = new GameObject("Time").AddComponent<Text>();
        TreasureBoxSlotWork slot = MakeSlot(ServerType.Initial, 0);
        time.Content = "1日";
        // The ids are added as lines below the text already there, which is why the text is set
        // anew before the second call. The line of the box comes only when the box is passed.
        TreasureBoxIcon.SetUniqId(time, slot);
        Assert.Equal("1日\nS:slot", time.Content);
        time.Content = "1日";
        TreasureBoxIcon.SetUniqId(time, slot, slot.boxWork);
        Assert.Equal("1日\nS:slot\nB:box", time.Content);
    }

    [Fact]
    public void WhereABoxVanishesTheNextMovesUp()
    {
        GameObject template = Host.Content.Load<GameObject>("Prefabs/UI/Icons/TreasureBoxIcon")!;
        TreasureBoxIcon[] icons = [.. ((float[])[-200, 50]).Select(x =>
        {
            TreasureBoxIcon icon = GameObject.Instantiate(template, UIRoot.instance!.FindRoot(UIRoot.Foreground)!.Transform).GetComponent<TreasureBoxIcon>()!;
            icon.rectTransform.AnchoredPosition = new Vector2(x, 30);
            return icon;
        })];
        Step(2);
        icons[0].StartExtinctionAnimation(Tell("gone"));
        icons[1].StartMoveLeftAnimation(icons[0].rectTransform);
        Step(40);
        Assert.Equal(["gone"], Told);
        // The first icon has shrunk to nothing, and the second has moved from 50 to the -200 of
        // the first.
        Assert.Equal((0, new Vector2(-200, 30)), (icons[0].rectTransform.LocalScale.X, icons[1].rectTransform.AnchoredPosition));

        foreach (TreasureBoxIcon icon in icons)
        {
            icon.Reset();
        }

        // Reset undoes both animations: the scale is 1 again and the second icon is back at 50,
        // where it was placed.
        Assert.Equal([(1, -200), (1, 50)], icons.Select(icon => (icon.rectTransform.LocalScale.X, icon.rectTransform.AnchoredPosition.X)));
    }

    /// <summary>
    /// A null button stands for the back key, which cancels like the close button.
    /// </summary>
    [Theory]
    [InlineData("Stone", "opened by stones")]
    [InlineData("MainButton", "extended")]
    [InlineData("CloseButton", "cancelled")]
    [InlineData(null, "cancelled")]
    public void TheFirstAnswerCounts(string? button, string expected)
    {
        TreasureBoxWindow.Show("?", MakeSlot(ServerType.Frozen, 0), s_NoKeys, false, Tell("extended"), Tell("cancelled"), Tell("open"), Tell("close"), MakeChoices());
        WaitFor("CloseButton");
        Step(5);

        // There is none.
        Choose(0);
        Assert.Equal(["open"], Told);
        switch (button)
        {
            case null:
                Host.Hit(Key.Escape);
                break;
            case "Stone":
                Choose(1);
                break;
            default:
                Host.Tap(button);
                break;
        }

        // The window is still there while it closes. A cancel at this point must add nothing to
        // Told.
        GameObject.Find("Panel")!.GetComponentInParent<TreasureBoxWindow>()!.OnClickCancel();
        WaitUntilClosed();
        Assert.Equal(["open", expected, "close"], Told);
        AssertBackKeyIsFree();
    }

    [Fact]
    public void OfALostBoxOnlyItsWindowIsLeft()
    {
        int life = TreasureBoxSlotWork.GetFrozenSlotLimitSec();
        // The slot is two seconds short of its limit. Keys are at hand here, so a missing key
        // can't be the reason when the first choice tells nothing later.
        TreasureBoxFreeThawWindow.Show(MakeSlot(ServerType.Frozen, life - 2), new Keys(true), true, Tell("thaw"), Tell("cancelled"), Tell("open"), Tell("closed"), MakeChoices());
        WaitFor("CloseButton");
        Step(5);
        Assert.Contains("秒", GameObject.Find("Message")!.GetComponent<Text>()!.Content);
        Assert.True(Host.FindShown("MainButton").GetComponent<Selectable>()!.IsInteractable);
        Assert.Equal(["open"], Told);
        // Two more seconds bring the slot to its limit while the window is open, and it has to
        // notice this by itself.
        TimeManager.instance!.SetUnixTimeMillisecond(TimeManager.instance.GetUnixTimeMillisecond() + 2000);
        Step(2);
        Assert.Equal(LocalizeManager.instance!.GetClientText("TREASURE_CHEST_OPEN_NOW_LOST"), GameObject.Find("Message")!.GetComponent<Text>()!.Content);
        // The main button and both choices have lost their effect; closing is the one answer left,
        // told as a cancel.
        Host.Tap("MainButton");
        Choose(0);
        Choose(1);
        Host.Tap("CloseButton");
        WaitUntilClosed();
        Assert.Equal(["open", "cancelled", "closed"], Told);
    }

    /// <summary>
    /// age is in seconds before Now. The ids "slot" and "box" are what the test for developers
    /// reads back.
    /// </summary>
    private static TreasureBoxSlotWork MakeSlot(ServerType type, int age) => new("slot", type, Now - age, new TreasureBoxWork("box", 602000002, 0, 600, 0, ""));

    /// <summary>
    /// Index 0 is the key and 1 the stones, in the order of MakeChoices. The press lasts a frame
    /// before the release, and exactly one dialog must be open.
    /// </summary>
    private void Choose(int index)
    {
        GameObject choice = OpenDialogs.Single().GetComponentsInChildren<TreasureBoxChoice>()[index].GameObject;
        Host.Input.Press(0, Touching.GetPlace(choice));
        Step();
        Host.Release();
    }

    private TreasureBoxChoice.Content[] MakeChoices() =>
    [
        new("key", 1, TreasureBoxChoice.SpendType.Key, Tell("opened by key")),
        new("stones", 3, TreasureBoxChoice.SpendType.WalkStone, Tell("opened by stones")),
    ];

    /// <summary>
    /// Implements the resolvers of both windows, so that one class can answer for either.
    /// </summary>
    private sealed class Keys(bool isExistKeys) : TreasureBoxWindow.IKeyResolver, TreasureBoxFreeThawWindow.IKeyResolver
    {
        public bool isExistKeys { get; } = isExistKeys;
    }
}
