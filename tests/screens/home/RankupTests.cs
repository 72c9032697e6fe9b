using System.Linq;
using App.General;
using App.Work;
using Engine;
using Fwk.Scene;
using Xunit;

namespace Tests;

/// <summary>A rank is celebrated once, also when the player has looked at something else since.</summary>
public sealed class RankupTests : ServedGameTest
{
    [Fact]
    public void OnlyTheNewRankIsCelebrated()
    {
        StartGame();
        StepToFreeMap();

        // No neighborhood is whole: that would be celebrated first.
        OpenedBlocks.Open(OpenedBlocks.Neighborhoods.Take(5).SelectMany(lots => lots[1..]));
        bool isDone = false;
        GameWorkUpdater.GetPlayer(() => isDone = true, null);
        StepUntil(() => isDone);
        GameWork work = GameWork.instance!;
        PlayerWork player = work.playerWork!;
        Assert.True(player.rank > 1);

        // As the map leaves it after the last celebration.
        work.ClearRankupInformation();
        SequenceManager.instance!.RequestChange("AugmentedRealityMode", true);
        StepUntil(() => GameObject.Find("Shutter") is not null);
        Step(30);
        Host.Hit(Key.Escape);
        StepToMap();
        StepUntil(() => GameObject.Find("Compass") is not null);

        work.SetRankupInformation(player.rank, player.rank + 1, player.rankExp, player.rankExp, 0, true);
        StepUntil(() => GameObject.Find("RankQuestRewardWindow") is not null);
        Assert.Equal($"{player.rank + 1}", Host.FindShown("Title/Rank").GetComponent<Text>()!.Content);
        Assert.Empty(Errors);
    }
}
