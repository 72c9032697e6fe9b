using System.Linq;
using App.Data;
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
        StepUntil(() => GameFunction.instance!.GetAddTypeList().Count == 0 && GameObject.Find("FunctionOpen") is null && StartPlayer.IsWanted("MenuClosed"));
        Step(60);

        // As a touched block leaves it. The player sees his new rank in the menu before it is celebrated.
        (int rank, long rankExp) = (player.rank, player.rankExp);
        player.SetRankExp(Database.instance!.GetPlayerRank(rank + 1)!.rankExp, 0);
        work.SetRankupInformation(rank, player.rank, rankExp, player.rankExp, 0, true);
        Host.Tap("MenuClosed");
        Assert.NotNull(GameObject.Find("MenuOpened"));
        StepUntil(() => GameObject.Find("RankQuestRewardWindow") is not null);
        Assert.Equal($"{rank + 1}", Host.FindShown("Title/Rank").GetComponent<Text>()!.Content);
        Assert.Empty(Errors);
    }
}
