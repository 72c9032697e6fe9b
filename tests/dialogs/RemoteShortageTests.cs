/*
 * Tests the dialog that reports a shortage, of which one at most is open. A newer Show replaces
 * the number and the answer of an earlier one, and Hide takes the dialog away without an answer.
 * Show here uses the required number as the told text, so Told reveals whose callback ran.
 */
using App.UI;
using Engine;
using Xunit;

namespace Tests;

public sealed class RemoteShortageTests : DialogTest
{
    [Fact]
    public void OneDialogShowsTheLatestShortage()
    {
        Show(1);
        WaitFor("RemoteRequireWalkStoneDialog");
        Show(2);
        WaitFor("CloseButton");
        Assert.Single(OpenDialogs);
        Assert.Equal("2", Required);
        Host.Hit(Key.Escape);
        WaitUntilClosed();
        // Only the second callback answers; the first went when its number was replaced.
        Assert.Equal(["2"], Told);
        AssertBackKeyIsFree();
    }

    [Fact]
    public void WhatIsHiddenHasNoAnswer()
    {
        // The first one is still on its way.
        Show(1);
        RemoteRequireWalkStoneDialog.Hide();
        Show(2);
        WaitFor("CloseButton");
        Assert.Single(OpenDialogs);
        Assert.Equal("2", Required);

        // The next one may come while it closes.
        RemoteRequireWalkStoneDialog.Hide();
        Show(3);
        WaitFor("CloseButton");
        Assert.Equal("3", Required);
        RemoteRequireWalkStoneDialog.Hide();
        WaitUntilClosed();
        // Three were shown and three hidden or replaced, so none of their callbacks may run.
        Assert.Empty(Told);
        Assert.Empty(Errors);
        AssertBackKeyIsFree();
    }

    private string Required => Host.FindShown("Need/Number").GetComponent<Text>()!.Content;

    private void Show(int required) =>
        RemoteRequireWalkStoneDialog.Show(0, 9, 0, required, RemoteRequireWalkStoneDialog.Mode.Remote, true, null, Tell($"{required}"));
}
