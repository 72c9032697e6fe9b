/*
 * Exercises the running game state as a store: values go in through its setters and come back
 * through its getters. The base class gives each test a freshly initialized State over small
 * tables, where monster 1 and item 50 have rows and 404 has none. Several tests keep a returned
 * information object and read it again after later calls, so they rely on the state updating that
 * same object. The last two build works directly, without the state.
 */
using System;
using System.Linq;
using App.Network.Entity.CriterionBox;
using App.Network.Entity.Item;
using App.Work;
using Fwk.Math;
using Xunit;

namespace Tests;

public sealed class ContainerTests : GameStateTest
{
    [Fact]
    public void ANewStateHasNothingOfTheOldOne()
    {
        State.ReflectPlayer(new App.Network.Entity.Player.Player { gold = 5, rankExp = "5" });
        State.AddMonsterWork("m", 1, MonsterSearchCategory.Unique);
        State.AddPlaceFunctionWork(3, 4);
        State.AddBlockPaintPercent(3, "b", 40);
        State.SetBattleInformation("b", "t", new Vector2d(1, 2), true, true);
        State.SetLvupInformation(1, 2, true);
        State.battleId = "battle";
        State.GetUpdateRequest().walkStone = false;
        State.ReflectSkins(null);

        State.FinalizeWork();
        Step();
        // Gold and battleId must survive FinalizeWork; the reset comes with the InitializeWork
        // below.
        Assert.Equal((5, "battle"), (State.gold, State.battleId));
        State.InitializeWork();

        Assert.Equal((0, string.Empty, 0f), (State.gold, State.battleId, State.playerCircleRadius));
        Assert.Null(State.playerWork);
        Assert.Null(State.GetMonsterWork("m"));
        Assert.Null(State.GetPlaceFunctionWork(3));
        Assert.Equal(0, State.GetBlockPaintPercent(3, "b"));
        Assert.Equal((string.Empty, Vector2d.zero, false), (State.GetBattleInformation().ticket, State.GetBattleInformation().location, State.GetBattleInformation().isBoss));
        Assert.Equal((0, false), (State.GetRankupInformation().oldRank, State.GetLvupInformation().isLvup));
        // Three is the number of Skin rows in the base tables, so the dictionary is filled from
        // master data whatever ReflectSkins was given.
        Assert.Equal(3, State.skinWorkDictionary.Count);
        // Reads the public fields by reflection, so a flag added to UpdateRequest is checked too.
        // walkStone, set to false above, has to be true again.
        Assert.All(typeof(GameWork.UpdateRequest).GetFields().Select(flag => flag.GetValue(State.GetUpdateRequest())), flag => Assert.Equal(true, flag));
        Assert.Empty(Errors);
    }

    /// <summary>A block is opened while the notice of another waits.</summary>
    [Fact]
    public void ALaterAnswerKeepsTheLevelAndRankThatWereNotShownYet()
    {
        // A notice not yet shown spans both answers: 10 to 20 and then 20 to 25 gives 10 to 25,
        // and isLvup stays true although the second call passes false. Rank merges in the same
        // way.
        State.SetLvupInformation(10, 20, true);
        State.SetLvupInformation(20, 25, false);
        State.SetRankupInformation(1, 2, 30, 300, 0, true);
        State.SetRankupInformation(2, 2, 300, 340, 5, false);
        GameWork.LvupInformation level = State.GetLvupInformation();
        GameWork.RankupInformation rank = State.GetRankupInformation();
        Assert.Equal((10, 25, true), (level.oldLvExp, level.newLvExp, level.isLvup));
        Assert.Equal((1, 2, 30, 340, 5, true), (rank.oldRank, rank.newRank, rank.oldRankExp, rank.newRankExp, rank.pendingRankExp, rank.isRankup));

        // After the clear, the next call starts a new span at 25. The variable level was taken
        // before it, so the check also needs the state to reuse its object.
        State.ClearLvupInformation();
        State.SetLvupInformation(25, 30, false);
        Assert.Equal((25, false), (level.oldLvExp, level.isLvup));
    }

    [Fact]
    public void AMonsterIsAddedOnceAndOnlyIfItIsKnown()
    {
        // Id 1 has a MonsterData row. Adding the same key again returns null and not the existing
        // work, and neither refused call below may leave an entry behind.
        MonsterWork monster = State.AddMonsterWork("m", 1, MonsterSearchCategory.Guardian)!;

        Assert.Null(State.AddMonsterWork("m", 1, MonsterSearchCategory.None));
        Assert.Null(State.AddMonsterWork("unknown", 404, MonsterSearchCategory.None));
        Assert.Same(monster, Assert.Single(State.monsterWorkDictionary).Value);
        Assert.False(State.RemoveMonsterWork("unknown"));
        Assert.True(State.RemoveMonsterWork("m"));
    }

    [Fact]
    public void BlocksAndPlacesKeepTheirProgress()
    {
        // The later percentage replaces the earlier one, so the result is 40 and not 60.
        State.AddBlockPaintPercent(3, "b", 20);
        State.AddBlockPaintPercent(3, "b", 40);
        Assert.Equal((40, 0, 0), (State.GetBlockPaintPercent(3, "b"), State.GetBlockPaintPercent(4, "b"), State.GetBlockPaintPercent(3, "c")));

        // Adding a known place returns the work already held, and isUpdate stays false while exp
        // is unchanged. Then 11 raises exp and sets isUpdate, and the lower 5 is ignored.
        PlaceFunctionWork place = State.AddPlaceFunctionWork(3, 10);
        Assert.Same(place, State.AddPlaceFunctionWork(3, 10));
        Assert.Equal((10, false), (place.exp, place.isUpdate));
        State.AddPlaceFunctionWork(3, 11);
        State.AddPlaceFunctionWork(3, 5);
        Assert.Equal((11, true), (place.exp, place.isUpdate));
    }

    /// <summary>Whether blocks alone have brought it or a new rank, too.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(15)]
    public void ANewLevelIsToldFromTheOldOneOn(int rankReward)
    {
        // The old experience is that of the player held before the answer, so it is 80 whether the
        // rank reward is 0 or 15.
        State.ReflectPlayer(new App.Network.Entity.Player.Player { lvExp = 80 });
        App.Field.Maps.TapResults.SetPlayer(new App.Network.Entity.BlockState.StateChangingsResponse
        {
            playerUpdates = new() { lvExp = 110, rankExp = "0", pendingRankExp = "0" },
            rankUpRange = [new() { lvExp = rankReward }],
            lvUp = true,
        });
        Assert.Equal((80, 110, true), (State.GetLvupInformation().oldLvExp, State.GetLvupInformation().newLvExp, State.GetLvupInformation().isLvup));
    }

    [Fact]
    public void ExperienceOfANewLevelHasThePlayerFetched()
    {
        State.SetPlayerLvExp(1, false);
        State.ReflectPlayer(new App.Network.Entity.Player.Player());
        State.GetUpdateRequest().player = false;

        State.SetPlayerLvExp(99, false);
        Assert.Equal((99, false), (State.playerWork!.lvExp, State.GetUpdateRequest().player));
        // The call with true leaves lvExp at 99 and raises the player request instead of storing
        // 100.
        State.SetPlayerLvExp(100, true);
        Assert.Equal((99, true), (State.playerWork.lvExp, State.GetUpdateRequest().player));
    }

    [Fact]
    public void BoxesOfBlocksWaitInLine()
    {
        GameWork.CriterionBoxInformation boxes = State.GetCriterionBoxInformation();
        State.GetUpdateRequest().player = false;
        State.AddCriterionBoxReward(new Reward { id = 1 });
        // Item 404 has no row but keeps index 0, which is why the potion is read at index 1 below.
        State.AddCriterionBoxReward(new Reward { id = 2, freeWalkStoneCount = 9, items = [new CriterionBoxItem { id = 404 }, new CriterionBoxItem { id = PlayerTables.Potion, count = 3, presentBox = true }] });
        Assert.False(State.GetUpdateRequest().player);

        // Item 50 is usable in battle by its row. Its box raises the player request, which the
        // first two boxes left down.
        State.AddCriterionBoxReward(new Reward { id = 3, items = [new CriterionBoxItem { id = BattleItem }] });
        Assert.True(State.GetUpdateRequest().player);

        Assert.Equal((3, 1, null), (boxes.GetRewardCount(), boxes.GetReward()!.id, boxes.GetReward()!.items));
        boxes.RemoveReward();
        Assert.Equal((2, 9, 3, true), (boxes.GetReward()!.id, boxes.GetReward()!.freeWalkStoneCount, boxes.GetReward()!.items![1].count, boxes.GetReward()!.items![1].isPresentBox));
        boxes.RemoveReward();
        boxes.RemoveReward();
        // The fourth removal for three boxes meets an empty line and must pass without an
        // exception.
        boxes.RemoveReward();
        Assert.Null(boxes.GetReward());
    }

    [Fact]
    public void ABonusWaitsUntilItIsCleared()
    {
        State.SetBlockBonusInformation("b", "公園", 1, 2, 3);
        Assert.True(State.GetBlockBonusInformation().isNotReceived);
        State.ClearBlockBonusInformation();
        Assert.Equal((string.Empty, 0, false), (State.GetBlockBonusInformation().blockName, State.GetBlockBonusInformation().bonusGold, State.GetBlockBonusInformation().isNotReceived));
    }

    /// <summary>
    /// The name is the last part between bars that isn't empty: a trailing bar is skipped, a name
    /// without bars is taken whole, and bars alone give an empty name.
    /// </summary>
    [Theory]
    [InlineData("東京都|大田区|", "大田区")]
    [InlineData("大田区", "大田区")]
    [InlineData("||", "")]
    [InlineData("", "")]
    public void ABonusIsNamedByTheSmallestBlock(string names, string expected) =>
        Assert.Equal(expected, new NotReceivedBlockBonusWork(names, "b", 1, 2, 3).blockName);

    [Fact]
    public void PastBonusesCarryThePlayersDay()
    {
        string? zone = Environment.GetEnvironmentVariable("TZ");
        // 08:30 at +09:00 is 23:30 UTC on 29 February, so 1 March comes out only if the work
        // formats the time in the local zone.
        DateTimeOffset morning = new(2024, 3, 1, 8, 30, 0, TimeSpan.FromHours(9));
        try
        {
            SetZone("Asia/Tokyo");
            Assert.Equal("2024/03/01", new RegularBonusHistoryWork(1, 2, 3, (int)morning.ToUnixTimeSeconds()).date);
        }
        finally
        {
            // Runs even when the assertion fails, since the variable holds for the whole process
            // and would shift dates in other tests.
            SetZone(zone);
        }
    }

    private static void SetZone(string? zone)
    {
        Environment.SetEnvironmentVariable("TZ", zone);
        // .NET caches the local zone, so without this call the changed variable could go
        // unnoticed.
        TimeZoneInfo.ClearCachedData();
    }
}
