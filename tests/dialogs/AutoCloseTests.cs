/*
 * Shows message boxes that close by themselves and boxes that take a typed line, and checks when
 * they go and what they report. Tell and the lambdas write each callback to Told, whose content
 * and length show which callbacks ran. Boxes need some steps to appear and to leave, so the tests
 * wait for them by name before they tap or compare.
 */
using System;
using App.UI;
using Engine;
using Xunit;

namespace Tests;

public sealed class AutoCloseTests : DialogTest
{
    [Fact]
    public void ANoticeGoesAfterItsTimeOrAtATap()
    {
        AutoCloseMessageBox.Show("Copied", 2, Tell("closed"));
        WaitFor("AutoCloseMessageBox");
        for (float time = 0; time < 2; time += 0.1f)
        {
            Host.Step(0.1f);
            Assert.Empty(Told);
        }

        // The rest of the waiting and the closing fit into these 1.2 seconds.
        Host.Step(0.4f);
        Host.Step(0.4f);
        Host.Step(0.4f);
        Assert.Equal(["closed"], Told);

        // With 100 seconds to go, only the tap can be what closes it.
        AutoCloseMessageBox.Show("Copied", 100, Tell("closed"));
        WaitFor("AutoCloseMessageBox");
        Host.Tap("Panel");
        WaitUntilClosed();
        Assert.Equal(2, Told.Count);
    }

    [Fact]
    public void AStatusLineStaysUntilThereIsNothingMoreToTell()
    {
        int count = 0;
        // The callback is asked for a new line whenever the time is up: it gives 1, 2 and 3, and
        // the null at the fourth call closes the box.
        AutoCloseMessageBox.Show("0", 0.1f, Tell("closed"), () => ++count < 4 ? $"{count}" : null, block: false);
        WaitFor("AutoCloseMessageBox");
        while (count < 3)
        {
            Step();
        }

        Assert.Equal("3", Host.FindShown("Panel/TextMessage").GetComponent<Text>()!.Content);
        // A box that does not block has no background to catch taps.
        Assert.Null(GameObject.Find("Background"));
        WaitUntilClosed();
        Assert.Equal(["closed"], Told);
        Assert.Equal(4, count);
    }

    [Fact]
    public void AFailingStatusLineCloses()
    {
        // An exception from the callback is logged once and ends the box like a null would, so the
        // closing callback still runs.
        AutoCloseMessageBox.ShowSmall("0", 0.1f, Tell("closed"), () => throw new InvalidOperationException("broken"));
        WaitFor("AutoCloseMessageBoxS");
        WaitUntilClosed();
        Assert.Equal(["closed"], Told);
        Assert.Single(Errors);
    }

    [Fact]
    public void ATypedLineIsHandedOverAsItStands()
    {
        InputMessageBox.Show("あお", "Name", name => Told.Add(name), Tell("no"));
        WaitFor("InputMessage");
        Host.Tap("InputMessage");
        Host.Input.Type("い");
        Step();

        // The field takes the key: the box stays, and the text is as before.
        Host.Hit(Key.Escape);
        Host.Tap("InputMessage");
        // Escape has dropped the first い. Had it stayed, the result would be あおいい!
        Host.Input.Type("い!");
        Step();
        Host.Tap("YesButton");
        Assert.Equal(["あおい!"], Told);
        Assert.Empty(OpenDialogs);

        InputMessageBox.Show("", "Name", name => Told.Add(name), Tell("no"));
        WaitFor("YesButton");
        Host.Tap("NoButton");
        Assert.Equal("no", Told[^1]);

        // Two requests in a row: ClearAll must remove the one shown and the one behind it, and
        // call neither callback, so Told keeps its two lines.
        InputMessageBox.Show("", "Name", name => Told.Add(name), Tell("no"));
        InputMessageBox.Show("", "Name", name => Told.Add(name), Tell("no"));
        WaitFor("YesButton");
        InputMessageBox.ClearAll();
        Step();
        Assert.Empty(OpenDialogs);
        Assert.Equal(2, Told.Count);
    }
}
