/*
 * Follows the download between the logo and the title through three kinds of start: a whole one,
 * one broken off halfway, and many closed at random moments. Each test enters by Start, which
 * leaves the logo and returns once the loading screen has faded in. Restart ends a run, and what
 * the next Start finds shows what was kept.
 */
using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using System.Threading;
using App.General;
using App.Work;
using Engine;
using Fwk.Graphics;
using Xunit;

namespace Tests;

public sealed class LoadingTests : ServedGameTest
{
    [Fact]
    public void TheFirstStartMakesAPlayerAndTheSecondFindsItAgain()
    {
        Start();
        List<(int Loaded, int Total)> counts = [];
        List<string> shown = [];
        StepUntil(() =>
        {
            Downloader downloader = Downloader.instance!;
            counts.Add((downloader.loadedCount, downloader.totalCount));
            if (GameObject.Find("TextLoading")?.GetComponent<Text>() is { } text)
            {
                shown.Add(text.Content);
            }

            return Screen == "Title";
        });

        int total = counts[^1].Total;
        // Distinct keeps the order of first appearance, so the total goes from 0 to its final
        // value in one step and doesn't grow while loading.
        Assert.Equal([0, total], counts.Select(count => count.Total).Distinct());
        Assert.True(total > 170, $"{total} tables, bundles and archives");
        Assert.Equal(total, counts[^1].Loaded);
        // Equal to its own sorted copy: the loaded count never falls once the total is known.
        Assert.Equal(counts.Where(count => count.Total > 0).Select(count => count.Loaded).Order(), counts.Where(count => count.Total > 0).Select(count => count.Loaded));
        Assert.Equal($"{total}/{total}", shown[^1]);
        StepToMap();
        string player = UserData.instance.playerId;
        Assert.NotEmpty(player);
        Assert.False(Host.Screen.NeverSleeps);
        // Changed before the restart, so that NeverSleeps below proves the setting was kept along
        // with the player.
        UserData.instance.autoSleep = false;

        Restart();
        Start();
        StepToMap();
        Assert.Equal(player, UserData.instance.playerId);
        Assert.True(Host.Screen.NeverSleeps);
        Assert.Empty(Errors);
    }

    /// <summary>A finished download is kept, a half one begins anew, a damaged one comes again.</summary>
    [Fact]
    public void ADownloadThatWasBrokenOffGoesOnAtTheNextStart()
    {
        Start();
        // Doubling avoids the rounding of a division: of 171 files, 85 aren't yet more than half,
        // 86 are.
        StepUntil(() => Downloader.instance is { totalCount: > 0 } downloader && downloader.loadedCount * 2 > downloader.totalCount);
        Restart();

        string[] kept = Directory.GetFiles(Path.Combine(Host.Options.CacheFolder, "Bundles"), "*.zip");
        Assert.NotEmpty(kept);
        File.WriteAllText(kept[0], "damaged");
        // The times are read after the damage is done, so a changed time can only come from the
        // second start, which must rewrite the damaged file and leave the others alone.
        Dictionary<string, DateTime> times = kept.ToDictionary(static file => file, File.GetLastWriteTimeUtc);
        Start();
        StepUntil(() => Screen == "Title");
        Assert.Equal([kept[0]], kept.Where(file => File.GetLastWriteTimeUtc(file) != times[file]));
        Assert.True(new FileInfo(kept[0]).Length > 100);
        Assert.Empty(Errors);
    }

    [Fact]
    public void TheGameCanBeClosedAndMinimisedAtAnyMoment()
    {
        // The fixed seed gives the same rounds in each run.
        Random random = new(3);
        for (int round = 0; round < 25; round++)
        {
            Start();
            // From 0 to 89 frames, so a round may also end right after Start. The short sleeps
            // below vary how much other threads get done between frames.
            int frames = random.Next(90);
            for (int frame = 0; frame < frames; frame++)
            {
                bool isMinimised = random.Next(8) == 0;
                Host.SetPaused(isMinimised);
                Step();
                Thread.Sleep(random.Next(3));
            }

            Restart();
        }

        Start();
        StepUntil(() => Screen == "Title");
        Assert.Empty(Errors);
    }

    private void Start()
    {
        StartGame();
        WaitFor("ButtonInquiry");
        Host.Tap("Page");
        StepUntil(() => Screen == "Loading" && Fade.instance is { isPlaying: false });
    }
}
