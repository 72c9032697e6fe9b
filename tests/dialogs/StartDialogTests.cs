/*
 * Tests the speed alert, the game instruction and the sort list, mostly for calls that come while
 * a window still loads, opens or closes. The alert and the list report through Told, while the
 * instruction has no answer and is judged by whether it shows. The sort list tests share Open,
 * which builds a list of six toggles with two in use.
 */
using System.Linq;
using App.UI;
using Engine;
using Fwk.Core;
using Fwk.Graphics;
using Xunit;

namespace Tests;

public sealed class StartDialogTests : DialogTest
{
    [Fact]
    public void OneSpeedAlertIsUpAndTheBackKeyReachesItFirst()
    {
        Assert.True(SpeedAlertWindow.Show(Tell("first")));
        // Refused while the first is up, so "second" is not told later either.
        Assert.False(SpeedAlertWindow.Show(Tell("second")));
        WaitFor("SpeedAlertWindow");
        MessageBox.Show("Look!", "News", Tell("message"));
        Step(4);

        // Both are opening.
        Host.Hit(Key.Escape);
        // The alert answers although the message box was opened after it.
        Assert.Equal(["first"], Told);
        // Room for the next alert is there as soon as the first has answered, even before it has
        // finished closing.
        Assert.True(SpeedAlertWindow.Show(Tell("third")));
        Step(60);
        Host.Hit(Key.Escape);
        Step(30);
        Host.Hit(Key.Escape);
        Assert.Equal(["first", "third", "message"], Told);
        WaitUntilClosed();
        AssertBackKeyIsFree();
    }

    [Fact]
    public void ASpeedAlertThatIsDestroyedMakesRoomForTheNext()
    {
        SpeedAlertWindow.Show(Tell("first"));
        WaitFor("SpeedAlertWindow").Destroy();
        Step();
        AssertBackKeyIsFree();
        Assert.True(SpeedAlertWindow.Show(Tell("second")));
        WaitFor("OkButton");
        Host.Tap("OkButton");
        WaitUntilClosed();
        Assert.Equal(["second"], Told);
    }

    [Fact]
    public void TheInstructionShowsWhoeverHidesItMeanwhile()
    {
        // Hidden before it has loaded, then shown again, twice.
        GameInstruction.Show();
        GameInstruction.Hide();
        GameInstruction.Show();
        GameInstruction.Show();
        WaitFor("GameInstruction");
        Step(30);
        // The instruction lets touches through, and with no page behind it the hit test finds
        // nothing.
        Assert.Null(HitTest.Find(Touching.GetPlace(Assert.Single(OpenDialogs))));

        GameInstruction.Hide();
        GameInstruction.Hide();
        WaitUntilClosed();
        GameInstruction.Show();
        // Hidden again before it could load, so it must not turn up in the steps that follow.
        GameInstruction.Hide();
        Step(30);
        Assert.Empty(OpenDialogs);
        Assert.Empty(Errors);
    }

    [Fact]
    public void ASortListTellsEachChangeAndTheChoice()
    {
        SortFilter filter = Open();
        // Set before the callback is attached, so this first choice isn't told.
        filter.SetOn(4);
        filter.onValueChanged = (index, isOn) => Told.Add($"{index} {isOn}");
        filter.onClickClose = index => Told.Add($"chosen {index}");
        Step(30);
        // Entry names count from one and indexes from zero: Entry2 is index 1, which Open labelled
        // with the pain key.
        Assert.Equal("痛み", Host.FindShown("Entry2").GetComponentInChildren<Text>()!.Content);
        Assert.Null(GameObject.Find("Entry3"));

        Host.Tap("Entry2");

        // The same once more may lead on, too.
        Host.Tap("Entry2");
        Host.Tap("CloseButton");
        WaitUntilClosed();
        // The order between switching 4 off and 1 on isn't fixed. False sorts before true, so "4
        // False" moves to the front, and the stable sort keeps the rest as told.
        Assert.Equal(["4 False", "1 True", "1 True", "chosen 1"], Told.OrderBy(told => told != "4 False"));
        AssertBackKeyIsFree();
    }

    [Fact]
    public void ASortListWithoutAChoiceTellsTheFirstAlsoWhileItOpens()
    {
        SortFilter filter = Open();
        filter.onClickClose = index => Told.Add($"chosen {index}");
        Step(2);
        Host.Hit(Key.Escape);
        Host.Hit(Key.Escape);
        WaitUntilClosed();
        // With no toggle on, the choice falls back to index 0, and the second press adds nothing.
        Assert.Equal(["chosen 0"], Told);
    }

    private SortFilter Open()
    {
        SortFilter filter = Utilities.InstantiateUI<SortFilter>(Host.Content.Load<GameObject>("Prefabs/UI/SortFilter6"), UIRoot.Foreground)!;
        Assert.Equal(6, filter.numToggles);
        for (int i = 0; i < filter.numToggles; i++)
        {
            filter.DeactivateButton(i);
        }

        filter.Open();
        filter.ActivateButton(1, "SYSTEM_SORT_ABNO_PAIN");
        filter.ActivateButton(4, "SYSTEM_SORT_GET");
        // Index 12 is beyond the six toggles; the call must pass without an exception.
        filter.ActivateButton(12, "SYSTEM_SORT_GET");
        return filter;
    }
}
