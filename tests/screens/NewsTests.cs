/*
 * Starts the game twice more after a first visit to the map, and expects the notice window to hold
 * it at Startup each time.
 */
using App.UI;
using Engine;
using Xunit;

namespace Tests;

public sealed class NewsTests : ServedGameTest
{
    [Fact]
    public void EachStartWaitsUntilThePlayerHasClosedThem()
    {
        StartGame();
        StepToMap();
        for (int i = 0; i < 2; i++)
        {
            Restart();
            StartGame();
            StepUntil(() =>
            {
                bool isOpen = GameObject.Find(nameof(NoticeWindow)) is not null;
                // The "or" belongs to the pattern: an open window isn't touched on either screen.
                if (!isOpen && Screen is "Title" or "Startup")
                {
                    StartPlayer.Touch(Host);
                }

                return isOpen;
            });
            Step(90);
            Assert.Equal("Startup", Screen);
            StepToMap();
        }

        Assert.Empty(Errors);
    }
}
