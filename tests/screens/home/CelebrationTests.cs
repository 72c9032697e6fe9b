using App.Work;
using Engine;
using Xunit;

namespace Tests;

/// <summary>Who presses the back key while the map celebrates something doesn't mean to leave the game.</summary>
public sealed class CelebrationTests : MapTest
{
    [Fact]
    public void TheBackKeyAsksOnlyBeforeTheFreeMap()
    {
        PlayerWork player = GameWork.instance!.playerWork!;
        GameWork.instance.SetRankupInformation(player.rank, player.rank + 1, player.rankExp, player.rankExp, 0, true);
        StepUntil(() => GameObject.Find("RankupProduction") is not null);
        Host.Hit(Key.Escape);
        Step(10);
        Assert.Null(GameObject.Find("MessageBox"));

        // The window with the reward has the key to itself.
        StepUntil(() => GameObject.Find("CloseButton") is not null);
        Host.Hit(Key.Escape);
        StepUntil(() => GameObject.Find("RankQuestRewardWindow") is null && GameObject.Find("ForegroundAllMenu") is null);
        Host.Hit(Key.Escape);
        StepUntil(() => GameObject.Find("MessageBox") is not null);
        Assert.Empty(Errors);
    }
}
