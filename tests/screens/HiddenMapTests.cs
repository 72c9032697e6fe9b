using App.General;
using Fwk.Graphics;
using Fwk.Scene;
using Xunit;

namespace Tests;

/// <summary>Behind a screen that covers it the map isn't drawn, and it is there again whichever way leads back.</summary>
public sealed class HiddenMapTests : ServedGameTest
{
    private static bool isDrawn => MainCamera.instance!.cacheCamera.IsRunning;

    [Fact]
    public void TheMapRestsBehindPagesAndComesBack()
    {
        StartGame();
        StepToFreeMap();
        foreach (string page in (string[])["Quest", "ItemBox", "TreasureBox", "PurchaseShop", "ItemDrip", "OptionSetting"])
        {
            GoTo(page);
            StepUntil(static () => !isDrawn);
            GoTo("Home");
            Assert.True(isDrawn, $"Back from {page}");
        }

        // From page to page, and away before the next one has come.
        GoTo("Quest");
        GoTo("MenuShop");
        SequenceManager.instance!.RequestChange("PresentBox", true);
        Step(5);
        GoTo("Home");
        Step(60);
        Assert.True(isDrawn);

        GoTo("Quest");
        StepUntil(static () => !isDrawn);
        AppManager.instance!.HotReset();
        StepToMap();
        Assert.True(isDrawn);
        Assert.Empty(Errors);
    }

    private void GoTo(string screen)
    {
        SequenceManager.instance!.RequestChange(screen, true);
        StepUntil(() => Screen == screen && Fade.instance is { isPlaying: false });
    }
}
