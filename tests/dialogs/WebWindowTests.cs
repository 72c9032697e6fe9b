/*
 * Opens notice and help windows through their static Show methods and follows them until they
 * close. Tell hands in callbacks that leave a word in Told, so the tests can check which callback
 * ran and in what order: the pressed one comes before the closed one. The cases cover a normal
 * visit, a second window replacing the first, a callback that throws and a run without
 * communication.
 */
using System;
using System.Linq;
using App.General;
using App.UI;
using Engine;
using Fwk.Scene;
using Xunit;

namespace Tests;

public sealed class WebWindowTests : DialogTest
{
    [Fact]
    public void ThePageComesAfterTheWindowHasOpenedAndGoesWhenItCloses()
    {
        NoticeWindow.Show("SYSTEM_DIALOG_TOS", "https://example.com/terms", Tell("pressed"), Tell("closed"));
        WaitFor("NoticeWindow");
        WebView page = Host.FindShown("WebView").GetComponent<WebView>()!;
        // While the window is still opening, the page has no address and the back key does
        // nothing. Had one of these hits counted, Told would hold more than the single "pressed"
        // checked below.
        for (int i = 0; i < 60 && GameObject.Find("CloseButton") is null; i++)
        {
            Assert.Null(page.url);
            Host.Hit(Key.Escape);
        }

        Assert.Null(page.url);
        // The address arrives one step after the close button is found, not together with it.
        Step();
        Assert.Equal("https://example.com/terms", page.url);
        Assert.Equal("利用規約", Host.FindShown("Title").GetComponent<Text>()!.Content);

        Host.Hit(Key.Escape);
        Assert.Equal(["pressed"], Told);
        Assert.Null(page.url);
        WaitUntilClosed();
        Assert.Equal(["pressed", "closed"], Told);
        AssertBackKeyIsFree();
    }

    [Fact]
    public void ANewPageClosesTheOneBefore()
    {
        NoticeWindow.Hide();
        NoticeWindow.Show(null, "1", Tell("1 pressed"), Tell("1 closed"));
        WaitFor("CloseButton");
        NoticeWindow.Show(null, "2", Tell("2 pressed"), Tell("2 closed"));
        Step(40);

        // Nobody pressed anything on the first page, yet being replaced runs both of its
        // callbacks, in the usual order.
        Assert.Equal(["1 pressed", "1 closed"], Told);
        Assert.Equal("2", OpenDialogs.Single().GetComponentInChildren<WebView>()!.url);
        Assert.Equal("お知らせ", Host.FindShown("Title").GetComponent<Text>()!.Content);
        Host.Tap("CloseButton");
        WaitUntilClosed();
        Assert.Equal("2 closed", Told[^1]);
    }

    [Fact]
    public void APageWhoseActionFailsGivesWayAllTheSame()
    {
        HelpWindow.Show(HelpWindow.HelpType.Battle, () => throw new InvalidOperationException("broken"), Tell("closed"));
        WaitFor("CloseButton");
        HelpWindow.Show(HelpWindow.HelpType.Quest, Tell("pressed"), null);
        Step(40);
        // The first window's action threw and so left no word, but its closed callback still ran
        // and the second window still came. The exception ends up as the one entry in Errors.
        Assert.Equal(["closed"], Told);
        Host.Tap("CloseButton");
        WaitUntilClosed();
        Assert.Equal("pressed", Told[^1]);
        Assert.Single(Errors);
    }

    [Fact]
    public void WithoutCommunicationTheWindowStaysUnseenAndTheBackKeyEndsIt()
    {
        SequenceManager.instance!.debugNoCommunication = true;
        HelpWindow.Show(HelpWindow.HelpType.ItemShop, Tell("pressed"), Tell("closed"));
        WaitFor("HelpWindow");
        Step(40);
        // The window object exists but its close button never came within 40 steps, so the back
        // key is the way out, and it runs both callbacks.
        Assert.Null(GameObject.Find("CloseButton"));
        Host.Hit(Key.Escape);
        WaitUntilClosed();
        Assert.Equal(["pressed", "closed"], Told);
    }
}
