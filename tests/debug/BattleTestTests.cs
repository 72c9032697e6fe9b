/*
 * Plays the developers' battle screen from choosing a monster to the fight and back. Each test
 * starts the game, opens BattleTest, sets the fight up with taps and reads the models of the two
 * screens to see what came of it. One test checks that such a fight leaves the player's own state
 * alone, the other that a fight survives a visit to the shop.
 */
using System.Linq;
using App.Data;
using App.Sequence.Battle;
using App.Sequence.Development.BattleTest;
using App.Work;
using Engine;
using Fwk.Graphics;
using Fwk.Scene;
using Xunit;
using Battle = App.Sequence.Battle;
using Model = App.Sequence.Development.BattleTest.Model;

namespace Tests;

public sealed class BattleTestTests : ToolsTest
{
    [Fact]
    public void AnyMonsterIsFoughtAndNobodyElseHearsOfIt()
    {
        StartGame();
        Open("BattleTest");
        Model model = Get<Model>();
        Assert.Equal(15, model.monsterList.Count);
        model.SetSortFilter("20001", MonsterSortFilter.Sort.BattleLv, MonsterSortFilter.Filter.CategoryZako);
        Assert.All(model.monsterList, static monster => Assert.Contains("20001", $"{monster.id}"));
        // The sort is stable, so equal levels keep their places and only a list that already rises
        // by level matches. The descending order below is stricter: there, ties have to rise by
        // id.
        Assert.Equal(model.monsterList.OrderBy(static monster => monster.battleLv), model.monsterList);
        Assert.Equal(
            model.monsterList.OrderByDescending(static monster => monster.battleLv).ThenBy(static monster => monster.id),
            MonsterSortFilter.ExecuteSort(model.monsterList, MonsterSortFilter.Sort.BattleLv, MonsterSortFilter.SortOrder.Descending));
        int first = model.monsterList[0].id;
        int other = model.GetNextGroupMonster(first, true)!.id;
        // The id without its last three digits is the group: 20001234 / 1000 is 20001. The next
        // group has to be found although the filter shows only this one.
        Assert.NotEqual(first / 1000, other / 1000);
        // Clears the filter so that the buttons below walk the full list.
        model.SetSortFilter("", MonsterSortFilter.Sort.Id, MonsterSortFilter.Filter.None);

        first = model.targetMonster!.id;
        Host.Tap("NextTargetButton");
        Assert.Equal(model.GetNextGroupMonster(first, true), model.targetMonster);
        Host.Tap("PrevTargetButton");
        // Going on and back again leads to the same group, though not necessarily to the same
        // monster.
        Assert.Equal(first / 1000, model.targetMonster!.id / 1000);

        int hp = GameWork.instance!.playerWork!.currentHp;
        Host.Tap("PlayerImmortal/Toggle");
        Host.Tap("MonsterImmortal/Toggle");
        Host.Tap("DecideButton");
        WaitForFight();
        Battle.Model battle = Get<Battle.Model>();
        // Far more than either side can bear: with both switches on, a hit has to stop at 1
        // instead of ending the fight.
        battle.monsterUnit.SetDamage(1_000_000);
        battle.playerUnit.SetDamage(1_000_000);
        Assert.Equal((1, 1), (battle.monsterUnit.currentHp, battle.playerUnit.currentHp));

        OpenMenu();
        Host.Tap("PrevButton");
        Host.Tap("デバッグビュー");
        Step(3);
        Assert.Equal("1", Host.FindShown("BattleView/01").GetComponentInChildren<DebugViewListItem>()!.Transform.Find("Text1")!.GameObject.GetComponent<Text>()!.Content);
        SequenceManager.instance!.RequestChange("Home", false);
        WaitForMap();
        // The player came down to 1 in the fight, but the health kept in GameWork must be what it
        // was before.
        Assert.Equal(hp, GameWork.instance!.playerWork!.currentHp);
        Assert.Null(GameObject.Find("BattleView"));
        Assert.Empty(Errors);

        // Changes the loaded table itself, so it comes after everything that counts or walks the
        // list. The row is added last, yet the screen has to open on it.
        Database.instance!.monsterDataDictionary!.Add(-99999999, new MonsterData { id = -99999999 });
        Open("BattleTest");
        Assert.Equal(-99999999, Get<Model>().targetMonster!.id);
    }

    [Fact]
    public void AFightThatWasLeftForTheShopGoesOn()
    {
        StartGame();
        Open("BattleTest");
        Host.Tap("MonsterImmortal/Toggle");
        Host.Tap("DecideButton");
        WaitForFight();
        Battle.MonsterUnit monster = Get<Battle.Model>().monsterUnit;
        monster.SetDamage(1);
        int hp = monster.currentHp;
        SequenceManager.instance!.RequestChange("PurchaseShop", true);
        StepUntil(() => Screen == "PurchaseShop" && Fade.instance is { isPlaying: false });
        Assert.True(SequenceManager.instance.Back());
        WaitForFight();
        // Looked up anew, so that the resumed fight is measured and not the object held from
        // before the shop.
        monster = Get<Battle.Model>().monsterUnit;
        Assert.Equal((hp, true), (monster.currentHp, monster.isImmortal));
        Assert.Empty(Errors);
    }

    /// <summary>
    /// The screen's name alone is too early: the model has to be ready and the button to suspend
    /// has to exist before a test may act.
    /// </summary>
    private void WaitForFight() => StepUntil(static () => Screen == "Battle" && Get<Battle.Model>() is { ready: true } && GameObject.Find("ButtonSuspend") is not null);
}
