/*
 * Opens two screens that show only their name and goes back from them, once by the button and once
 * by the back key.
 */
using Engine;
using Fwk.Scene;
using Xunit;

namespace Tests;

public sealed class UnfinishedTests : GameTest
{
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AScreenWithoutATemplateNamesItselfAndLeadsBack(bool byKey)
    {
        StartGame();
        WaitFor("ButtonInquiry");
        Open("PackedFileTest", false);
        // Only this screen is stacked, on top of the first. One step back therefore finds the
        // first again, and the next finds an empty stack and ends at Home.
        Open("Notice", true);

        GoBack(byKey);
        Assert.Equal("PackedFileTest", SequenceManager.instance!.sequenceName);

        // Nothing is stacked any more.
        GoBack(byKey);
        Assert.Equal("Home", SequenceManager.instance.sequenceName);
        Assert.Empty(Errors);
    }

    private void Open(string screen, bool stack)
    {
        SequenceManager.instance!.RequestChange(screen, stack);
        Step(60);
        Assert.Equal(screen, Host.FindShown("TextName").GetComponent<Text>()!.Content);
    }

    private void GoBack(bool byKey)
    {
        if (byKey)
        {
            Host.Hit(Key.Escape);
        }
        else
        {
            Host.Tap("ButtonBack");
        }

        Step(60);
    }
}
