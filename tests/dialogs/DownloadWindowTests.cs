/*
 * Tests the full download window: the buttons and answers of its states, its progress bar, and its
 * reuse after closing. Show opens it in ShowAbout with callbacks that each add their own text to
 * Told, and the tests then drive it with SetState. State.End closes the window but keeps it, so a
 * later state can open it again; DestroyInstance is what removes it.
 */
using System.Linq;
using App.UI;
using Engine;
using Xunit;
using State = App.UI.FullDownloadWindowBox.State;

namespace Tests;

public sealed class DownloadWindowTests : DialogTest
{
    /// <summary>
    /// The order matters: the buttons found are listed in this order and compared with the lists in
    /// the test's cases, which follow it.
    /// </summary>
    private static readonly string[] s_Buttons = ["YesButton", "NoButton", "InterruptionButton", "CloseButton"];

    /// <summary>In each state: the buttons that show, what a press of them tells, and what the back key tells.</summary>
    [Theory]
    [InlineData(State.ShowAbout, "YesButton NoButton", "about yes, about no", "about no")]
    [InlineData(State.DLProgress, "InterruptionButton", "interruption", "interruption")]
    [InlineData(State.Interruption, "YesButton NoButton", "restart yes, restart no", "restart no")]
    [InlineData(State.FailDownload, "YesButton NoButton", "restart yes, restart no", "restart no")]
    [InlineData(State.CompleteFullDownload, "CloseButton", "close", null)]
    public void EachStateHasItsButtonsAndAnswers(State state, string buttons, string answers, string? backKey)
    {
        FullDownloadWindowBox window = Show();
        window.SetState(state);
        Step(2);
        // A button that the state hides isn't found by its name, so only the visible ones remain.
        string[] shown = [.. s_Buttons.Where(name => GameObject.Find(name) is not null)];
        Assert.Equal(buttons.Split(' '), shown);
        foreach (string button in shown)
        {
            Host.Tap(button);
        }

        // Buttons that don't show answer nothing.
        window.OnClickYes();
        window.OnClickNo();
        window.OnClickInterruption();
        window.OnClickClose();
        // A visible button is used twice, by the tap and by the direct call, so its text may be
        // told twice. Distinct keeps the first of each, in order.
        Assert.Equal(answers, string.Join(", ", Told.Distinct()));

        // Drops the buttons' answers so that only the back key's is left to check.
        Told.Clear();
        Host.Hit(Key.Escape);
        // SingleOrDefault gives null when nothing was told, which is what the CompleteFullDownload
        // case expects, and throws when the key was answered more than once.
        Assert.Equal(backKey, Told.SingleOrDefault());
        window.SetState(State.End);
        WaitUntilClosed();
        AssertBackKeyIsFree();
    }

    [Fact]
    public void WhatIsBuiltStaysInSightWhileTheDownloadIsInterrupted()
    {
        FullDownloadWindowBox window = Show();
        // Absent at the start, so finding it below proves that the later states brought it up.
        Assert.Null(GameObject.Find("Begun"));

        window.SetState(State.DLProgress);
        window.SetState(State.Interruption);
        Assert.NotNull(GameObject.Find("Begun"));
    }

    [Fact]
    public void TheWindowIsKeptAndOpensAgainAsBefore()
    {
        FullDownloadWindowBox window = Show();
        window.SetState(State.End);
        // Few enough steps that the window is still closing when it is asked for again.
        Step(3);

        // While it closes, and when it has closed, and closed once more.
        FullDownloadWindowBox.Show(null, null, null, null, null, Tell("other"), State.CompleteFullDownload);
        Step(60);
        // The same object, so the window was opened again and not built a second time.
        Assert.Same(window.GameObject, Assert.Single(OpenDialogs));
        window.SetState(State.End);
        WaitUntilClosed();
        // Ending a window that has already closed must change nothing, least of all the hold on
        // the back key.
        window.SetState(State.End);
        AssertBackKeyIsFree();

        window.SetState(State.Init);
        Step(30);
        Host.Tap("NoButton");
        // The Show in between passed null for this callback, yet the first one still answers: a
        // Show on an existing window leaves its callbacks as they were.
        Assert.Equal(["about no"], Told);

        window.SetState(State.End);
        // Destroys the window in the middle of its closing, when it could leave the back key held.
        Step(2);
        FullDownloadWindowBox.DestroyInstance();
        Step();
        Assert.Null(FullDownloadWindowBox.instance);
        AssertBackKeyIsFree();
    }

    [Fact]
    public void TheBarGlidesAfterTheFigures()
    {
        FullDownloadWindowBox window = Show();
        window.SetState(State.DLProgress);
        window.SetDownloadProgress(50, 200);
        Slider bar = Host.FindShown("Slider").GetComponent<Slider>()!;
        Step(3);
        Assert.Equal(50, bar.Value);
        Assert.Equal("50/200", string.Concat(Host.FindShown("Figures").GetComponentsInChildren<Text>().Select(text => text.Content)));

        window.UpdateDownloadProgress(100);
        Step();
        // One step takes the bar from 50 to about 55.2, roughly a tenth of the way to 100, while
        // the number below already reads 100.
        Assert.Equal(55.2f, bar.Value, 0.01f);
        Assert.Equal("100", Host.FindShown("NumberText").GetComponent<Text>()!.Content);
        Step(100);
        Assert.Equal(100, bar.Value);
    }

    /// <summary>
    /// Returns the window after its opening has had 30 steps to finish, so that the tests can tap
    /// at once.
    /// </summary>
    private FullDownloadWindowBox Show()
    {
        // Of two that are asked for at once, one comes.
        for (int i = 0; i < 2; i++)
        {
            FullDownloadWindowBox.Show(
                Tell("about yes"), Tell("about no"), Tell("interruption"), Tell("restart yes"), Tell("restart no"), Tell("close"), State.ShowAbout);
        }

        WaitFor("FullDownloadWindowBox");
        Step(30);
        Assert.Single(OpenDialogs);
        return FullDownloadWindowBox.instance!;
    }
}
