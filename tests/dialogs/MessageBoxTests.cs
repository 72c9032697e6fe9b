/*
 * Tests the message box and the question with a picture: who answers, in what order, and what is
 * left behind. A box takes an action for each button and a last callback that gets the type of the
 * answer; both write to Told, so its order shows which came first. The tests also cover input
 * during opening, an action that throws, early destruction and the optional parameters.
 */
using System;
using System.Linq;
using System.Numerics;
using App.UI;
using Engine;
using Xunit;

namespace Tests;

public sealed class MessageBoxTests : DialogTest
{
    [Theory]
    [InlineData(false, "CloseButton", "close, Close")]
    [InlineData(false, null, "close, Close")]
    [InlineData(true, "YesButton", "yes, Yes")]
    [InlineData(true, "NoButton", "no, No")]
    [InlineData(true, null, "no, No")]
    public void AButtonOrTheBackKeyAnswers(bool asks, string? button, string expected)
    {
        if (asks)
        {
            MessageBox.ShowYesNo("Really?", "Question", Tell("yes"), Tell("no"), type => Told.Add(type.ToString()));
        }
        else
        {
            MessageBox.Show("Look!", "News", Tell("close"), type => Told.Add(type.ToString()));
        }

        WaitFor(asks ? "YesButton" : "CloseButton");
        Answer(button);
        // So far only the button's action has told; the callback with the type follows while the
        // box closes, which is why the full text is compared after the wait.
        Assert.Single(Told);

        WaitUntilClosed();
        Assert.Equal(expected, string.Join(", ", Told));
        AssertBackKeyIsFree();
        Assert.Empty(Errors);
    }

    [Theory]
    [InlineData("YesButton", "yes, Yes")]
    [InlineData("NoButton", "no, No")]
    [InlineData(null, "no, No")]
    public void TheQuestionWithAPictureTakesTheSameAnswers(string? button, string expected)
    {
        IconMessageBox.Show("Run?", "Fight", Tell("yes"), Tell("no"), type => Told.Add(type.ToString()));
        WaitFor("YesButton");
        Answer(button);
        WaitUntilClosed();

        Assert.Equal(expected, string.Join(", ", Told));
        AssertBackKeyIsFree();
    }

    [Fact]
    public void NothingAnswersWhileTheBoxLoadsAndOpens()
    {
        MessageBox.ShowYesNo("Really?", "Question", Tell("yes"), Tell("no"));
        // Presses the back key on each pass until the button exists. There is no Step in the loop,
        // so it depends on Host.Hit to move the game on.
        while (!OpenDialogs.Any() || GameObject.Find("YesButton") is null)
        {
            Host.Hit(Key.Escape);
        }

        Assert.Empty(Told);
        Host.Hit(Key.Escape);
        // The same key that did nothing during loading now answers, and counts as no.
        Assert.Equal(["no"], Told);
    }

    [Fact]
    public void AFailingActionStillClosesTheBox()
    {
        // The exception must end up in Errors and not stop the closing, so the last callback still
        // tells its type.
        MessageBox.Show("Look!", "News", () => throw new InvalidOperationException("broken"), type => Told.Add(type.ToString()));
        WaitFor("CloseButton");
        Host.Tap("CloseButton");
        WaitUntilClosed();

        Assert.Equal(["Close"], Told);
        Assert.Contains(Errors, error => error.Contains("broken", StringComparison.Ordinal));
        AssertBackKeyIsFree();
    }

    [Fact]
    public void ABoxThatIsDestroyedWhileItOpensHoldsNothing()
    {
        MessageBox.Show("Look!", "News", Tell("close"), type => Told.Add(type.ToString()));
        // Destroyed as soon as it is found, before it can finish opening. The steps after it give
        // a stray callback time to show.
        WaitFor("MessageBox").Destroy();
        Step(30);

        Assert.Empty(Told);
        AssertBackKeyIsFree();
    }

    [Fact]
    public void ParametersRelabelTurnAndOpenTheWay()
    {
        ShowPage();
        MessageBox.Parameter parameter = MessageBox.PERMISSION_PARAMTER;
        // Without blocking there is no Background object, and touches beside the panel reach the
        // page behind, as checked at the end.
        parameter.block = false;
        parameter.angle = 180;
        parameter.onBeginOpen = _ => Told.Add("opens");
        MessageBox.ShowYesNo("May I?", "Question", null, null, parameter: parameter);
        WaitFor("YesButton");
        Step();

        Assert.Equal(["opens"], Told);
        Assert.Equal("設定をひらく", GetLabel("YesButton"));
        Assert.Equal("やめる", GetLabel("NoButton"));
        Assert.Null(GameObject.Find("Background"));
        Assert.Equal(180, Rotations.ToEuler(Host.FindShown("Panel").Transform.LocalRotation).Z, 0.01f);
        // Setting the callback on the local parameter must not change the shared preset, or later
        // permission questions would tell this test's callback.
        Assert.Null(MessageBox.PERMISSION_PARAMTER.onBeginOpen);

        // The screen behind it can still be used.
        Assert.Equal("Page", HitTest.Find(new Vector2(9))?.GameObject.Name);
    }

    private static string GetLabel(string button) => GameObject.Find(button)!.GetComponentInChildren<Text>()!.Content;

    /// <summary>
    /// Null stands for the back key, so that one theory covers buttons and key alike.
    /// </summary>
    private void Answer(string? button)
    {
        if (button is null)
        {
            Host.Hit(Key.Escape);
        }
        else
        {
            Host.Tap(button);
        }
    }
}
