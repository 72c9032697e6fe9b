/*
 * Checks the manager that leads from one screen to the next. Requests are queued and run one at a
 * time as the tests step the frames: the old screen closes and is destroyed, then the new one is
 * created, waits for its server work and opens. TestScreen writes its calls to a shared list,
 * which most tests compare; its Waits, FailsIn and Closing make it stall, fail or act at a chosen
 * point.
 */
using System;
using System.Collections.Generic;
using Engine;
using Xunit;

namespace Tests;

public sealed class SequenceManagerTests : SequenceTest
{
    [Fact]
    public void RequestsRunAsWholeTransitionsInTheirOrder()
    {
        Manager.RequestChange("First", new Dictionary<string, object?> { ["note"] = "hello" }, false);
        Manager.RequestChange("Second", false);
        // The same screen asked for twice is not merged: it closes and is built a second time.
        Manager.RequestChange("Second", false);
        Step(40);

        Assert.Equal(
            [
                "First.Bootstrap(hello)", "First.Open", "First.Close", "First.Destroy",
                "Second.Bootstrap()", "Second.Open", "Second.Close", "Second.Destroy",
                "Second.Bootstrap()", "Second.Open",
            ],
            TestScreen.Calls);
        Assert.Equal("Second", Manager.sequenceName);
        Assert.Single(Manager.GameObject.GetComponentsInChildren<TestScreen>());
        Assert.Empty(Errors);
    }

    [Fact]
    public void TheBackKeyReturnsToAStackedScreenWithWhatItLeft()
    {
        Show("First");
        // The flag concerns the screen being left: First is put on the stack here. Second is left
        // without it, so the way back from Third skips Second.
        Show("Second", stack: true);
        Show("Third");
        TestScreen.Calls.Clear();

        Assert.True(BackKey.PopByBackKey());
        Step(20);

        Assert.Equal(["Third.Close", "Third.Destroy", "First.Bootstrap(kept, back)", "First.Open"], TestScreen.Calls);
        // The stack is empty again after one return, so there is nowhere to go.
        Assert.False(Manager.Back());
    }

    [Fact]
    public void AClosingScreenTakesItsWindowsOffTheBackKey()
    {
        GameObject window = new("Window");
        Show("First");
        BackKey.Push(window, null);
        // Runs while First closes and removes the window in time; otherwise its entry would
        // outlive the screen and answer the back key below.
        TestScreen.Closing = () => BackKey.Pop(window);

        Show("Second");
        Assert.False(BackKey.PopByBackKey());
    }

    [Fact]
    public void AScreenOpensWhenItsServerWorkHasEnded()
    {
        Action<object?>? succeed = null;
        Action? fail = null;
        // The return value says whether there is server work to wait for. First is answered later
        // by the test, Third inside the call itself, and Second has none.
        Manager.AddGetConnectionInformationEvent((name, _, onSuccess, onFailure) =>
        {
            (succeed, fail) = (onSuccess, onFailure);
            if (name == "Third")
            {
                onSuccess("at once");
            }

            return name != "Second";
        });

        Show("First");
        Assert.DoesNotContain("First.Open", TestScreen.Calls);
        Assert.False(IsBackKeyFree);
        succeed!("answer");
        Step(5);
        Assert.Equal(["First.Bootstrap()", "First.ConnectFinish(answer, True)", "First.Open"], TestScreen.Calls);
        Assert.True(IsBackKeyFree);

        Show("Second");
        Show("Third");
        Show("First");
        // The variables hold the callbacks of the latest request, which is First's second visit. A
        // failed answer still opens the screen, only with False.
        fail!();
        Step(5);
        // The first visit to First wrote five entries, so Second starts at index 5. No
        // ConnectFinish stands between its two calls.
        Assert.Equal(["Second.Bootstrap()", "Second.Open"], TestScreen.Calls.GetRange(5, 2));
        Assert.Contains("Third.ConnectFinish(at once, True)", TestScreen.Calls);
        Assert.Equal(["First.ConnectFinish(, False)", "First.Open"], TestScreen.Calls[^2..]);
    }

    [Fact]
    public void TheCoverClosesAndOpensBetweenScreensOfDifferentGroups()
    {
        // Only the way from First to Second is covered, so the first screen opens without a fade.
        Manager.AddIsFadeEvent((previous, next) => (previous, next) == ("First", "Second"));
        Show("First");
        Assert.False(Fade.isPlaying);

        Manager.RequestChange("Second", false);
        Step(4);
        Assert.True(Fade.isPlaying);
        Assert.False(IsBackKeyFree);
        // The old screen must stay until the cover has closed, or the player would see it vanish.
        Assert.DoesNotContain("First.Destroy", TestScreen.Calls);

        Step(30);
        Assert.False(Fade.isPlaying);
        Assert.True(IsBackKeyFree);
        Assert.Equal("Second.Open", TestScreen.Calls[^1]);
    }

    [Fact]
    public void AResetEndsTheWaitsOfTheRunningTransitionAndDropsTheOthers()
    {
        Action<object?>? late = null;
        Manager.AddGetConnectionInformationEvent((_, _, onSuccess, _) =>
        {
            // Keeps only the first callback, the one given for First. Third's own is never called,
            // so Third stays waiting for its answer.
            late ??= onSuccess;
            return true;
        });
        TestScreen.Waits = "First.IsInitialized";
        Show("First");
        Manager.RequestChange("Second", false);

        Manager.ClearRequest();
        Manager.RequestChange("Third", false);
        Step(20);
        // Bootstrap came before the reset and is skipped. First is told that its connection failed
        // and is destroyed without opening or closing, and the queued Second does not appear at
        // all.
        Assert.Equal(["First.ConnectFinish(, False)", "First.Destroy", "Third.Bootstrap()"], TestScreen.Calls[1..]);

        late!("from before the reset");
        Step(5);
        // If the old answer were taken for the present request, Third would open here.
        Assert.DoesNotContain("Third.Open", TestScreen.Calls);
    }

    [Fact]
    public void AfterAResetNobodyWaitsForTheScreenOfBefore()
    {
        // First never reports that it is finalized. The reset lifts that wait, while the second
        // half shows that it holds without one: Second closes and Third does not start.
        TestScreen.Waits = "First.IsFinalized";
        Show("First");
        Manager.ClearRequest();
        Show("Second");
        Assert.Equal("Second.Open", TestScreen.Calls[^1]);

        TestScreen.Waits = "Second.IsFinalized";
        Show("Third");
        Assert.Equal("Second.Close", TestScreen.Calls[^1]);
    }

    [Theory]
    [InlineData("OnCreate")]
    [InlineData("OnStart")]
    [InlineData("Prepare")]
    [InlineData("Bootstrap")]
    [InlineData("ConnectFinish")]
    [InlineData("IsInitialized")]
    [InlineData("Open")]
    [InlineData("Close")]
    [InlineData("CloseSteps")]
    [InlineData("IsFinalized")]
    [InlineData("Backup")]
    [InlineData("Destroy")]
    public void AFailingScreenKeepsNeitherTheTransitionNorTheBackKey(string call)
    {
        // Answering at once lets First reach ConnectFinish and all later calls, so a failure can
        // be placed in each of them.
        Manager.AddGetConnectionInformationEvent((_, _, onSuccess, _) =>
        {
            onSuccess(null);
            return true;
        });
        TestScreen.FailsIn = $"First.{call}";

        Show("First");
        Assert.True(IsBackKeyFree);
        // Stacking makes First back itself up, which the Backup case needs.
        Show("Second", stack: true);

        Assert.True(IsBackKeyFree);
        Assert.Equal("Second.Open", TestScreen.Calls[^1]);
        // First is gone even when its own closing or Destroy failed, and the failure is reported
        // exactly once.
        Assert.Single(Manager.GameObject.GetComponentsInChildren<TestScreen>());
        Assert.Single(Errors);
    }

    [Fact]
    public void FailingHooksAndMissingScreensEndTheirStepOnly()
    {
        // The hooks fail in every transition, and Nowhere adds a change that finds no screen.
        // Second can only open if each failure ends its own step and the queue goes on.
        Manager.AddPreCreateEvent(_ => throw new InvalidOperationException("create"));
        Manager.AddPreDestroyEvent(_ => throw new InvalidOperationException("destroy"));
        Manager.AddChangeSceneEvent(_ => throw new InvalidOperationException("scene"));
        Manager.AddIsFadeEvent((_, _) => throw new InvalidOperationException("fade"));
        Manager.AddGetConnectionInformationEvent((_, _, _, _) => throw new InvalidOperationException("connect"));

        Show("First");
        Show("Nowhere");
        Show("Second");

        Assert.Equal("Second.Open", TestScreen.Calls[^1]);
        Assert.True(IsBackKeyFree);
    }
}
