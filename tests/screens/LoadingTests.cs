using System.Collections.Generic;
using System.Linq;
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

            return Screen == "Home";
        });

        int total = counts[^1].Total;
        Assert.Equal([0, total], counts.Select(count => count.Total).Distinct());
        Assert.True(total > 170, $"{total} tables, bundles and archives");
        Assert.Equal(total, counts[^1].Loaded);
        Assert.Equal(counts.Where(count => count.Total > 0).Select(count => count.Loaded).Order(), counts.Where(count => count.Total > 0).Select(count => count.Loaded));
        Assert.Equal($"{total}/{total}", shown[^1]);
        string player = UserData.instance.playerId;
        Assert.NotEmpty(player);

        Restart();
        Start();
        StepUntil(() => Screen == "Home");
        Assert.Equal(player, UserData.instance.playerId);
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
