/*
 * Checks the two requests a player can make at the logo: clearing the cache and loading
 * everything. Each is a flag on AppManager that the next download uses up, so the tests look at it
 * before and after. The constructor brings the game to the logo, where both begin.
 */
using System;
using System.IO;
using App.General;
using App.UI;
using Engine;
using Fwk.Graphics;
using Xunit;

namespace Tests;

/// <summary>What the player can ask of the next download: all of it, or all of it anew.</summary>
public sealed class DownloadModeTests : ServedGameTest
{
    public DownloadModeTests()
    {
        StartGame();
        WaitForLogo();
    }

    [Theory]
    [InlineData("YesButton", true)]
    [InlineData("NoButton", false)]
    public void ClearedDataAreFetchedAgain(string answer, bool isCleared)
    {
        // A first download fills the cache, so that there is a file whose write time can tell
        // later whether it was fetched again.
        Host.Tap("Page");
        StepUntil(() => Screen == "Title");
        string kept = Directory.GetFiles(Path.Combine(Host.Options.CacheFolder, "Bundles"), "*.zip")[0];
        DateTime time = File.GetLastWriteTimeUtc(kept);
        // Returns to the logo with the cached files still in place.
        AppManager.instance!.HotReset();
        StepUntil(() => Screen == "Logo");
        WaitForLogo();

        Host.Tap("ButtonCacheClear");
        WaitFor(answer);
        Host.Tap(answer);
        if (isCleared)
        {
            // The notice must last through one step and be gone after the second.
            Assert.NotNull(GameObject.Find("Clearing"));
            Step();
            Assert.NotNull(GameObject.Find("Clearing"));
            Step();
            Assert.Null(GameObject.Find("Clearing"));
            WaitFor("CloseButton");
            Host.Tap("CloseButton");
        }

        Step(15);
        Assert.Equal(isCleared, AppManager.instance.clearCache);
        Assert.Null(GameObject.Find("ClearingDataCache"));

        Host.Tap("Page");
        StepUntil(() => Screen == "Title");
        Assert.False(AppManager.instance.clearCache);
        // After "yes" the file has a new time; after "no" it must be the old one, untouched.
        Assert.Equal(isCleared, File.GetLastWriteTimeUtc(kept) != time);
        Assert.Empty(Errors);
    }

    [Fact]
    public void AFullDownloadHasItsOwnWindowAndCanBeInterrupted()
    {
        AppManager.instance!.loadAssetBundleAll = true;
        Host.Tap("Page");
        StepUntil(() => Downloader.instance!.totalCount > 0);
        // The flag is already used up once the download has files to count, so an interrupted one
        // must be asked for again below.
        Assert.False(AppManager.instance.loadAssetBundleAll);
        // The usual loading display is still there but fully transparent, as the full download
        // shows its own window.
        Assert.Equal(0, Host.FindShown("LoadingRootCanvasGroup").GetComponent<CanvasGroup>()!.Alpha);
        Host.Tap("InterruptionButton");
        WaitForLogo();
        Step(15);
        Assert.Empty(DialogTest.OpenDialogs);

        AppManager.instance.loadAssetBundleAll = true;
        Host.Tap("Page");
        StepUntil(() => GameObject.Find("CloseButton") is not null);
        Assert.True(Downloader.instance!.totalCount > 180, $"{Downloader.instance.totalCount} in all");
        Step(15);
        // Being finished isn't enough to go on: the game stays here until the window is closed.
        Assert.Equal("Loading", Screen);
        Host.Tap("CloseButton");
        StepUntil(() => Screen == "Title");
        Assert.Null(FullDownloadWindowBox.instance);
        Assert.Empty(Errors);
    }

    /// <summary>
    /// The button alone isn't enough: local loading and the fade must be over too before a tap
    /// follows.
    /// </summary>
    private void WaitForLogo() =>
        StepUntil(() => Downloader.instance!.IsLoadLocalEnd() && GameObject.Find("ButtonInquiry") is not null && Fade.instance is { isPlaying: false });
}
