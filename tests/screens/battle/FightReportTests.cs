/*
 * Runs whole fights against the local server and disturbs them: requests break or are refused, the
 * player is fetched anew in between, or the monster disappears. Most tests call BeginFight, some
 * with FillPocket or GiveRevivalItem as preparation on the map. They then bring about an end with
 * LoseFight, Escape or a last blow, answer what is asked, and wait for the map. Two places are
 * compared throughout: GameWork, which the server's answers refresh, and Model, which holds what
 * the fight goes on with.
 */
using System;
using System.Linq;
using App.Field;
using App.Field.Maps;
using App.General;
using App.Network.Entity.Player;
using App.Network.Service.My;
using App.Sequence.Battle;
using App.UI;
using App.Work;
using Engine;
using Fwk.Scene;
using Server;
using Server.Rules;
using Xunit;
using Pocket = App.UI.Pocket;

namespace Tests;

/// <summary>However a fight ends and whatever becomes of its report, the server hears of it once, and the player gets back to the map.</summary>
public sealed class FightReportTests : FightTest
{
    private const int Potion = 310000001;
    private const int RevivalItem = 390000001;

    /// <summary>The first try doesn't arrive, the answer to the second one gets lost.</summary>
    [Theory]
    [InlineData("win")]
    [InlineData("lose")]
    [InlineData("escapePlayer")]
    [InlineData("continue")]
    public void AReportThatGetsLostIsSentAgain(string end)
    {
        // He gets the item in all four cases, so in "lose" he stays down because of his answer and
        // not for want of an item.
        BeginFight(GiveRevivalItem);
        Server.Trouble.Break($"/{end}", Breakdown.NoAnswer);
        Server.Trouble.Break($"/{end}", Breakdown.LostAnswer);
        string block = Model.monsterWork.cityBlockUniqId;
        int gold = GameWork.instance!.gold;
        switch (end)
        {
            case "win":
                Model.monsterUnit.SetDamage(Model.monsterUnit.currentHp - 1);
                FightUntil(static () => Stage.result == Result.Win);
                break;
            case "escapePlayer":
                Escape();
                break;
            default:
                LoseFight();
                Answer(end == "lose" ? "NoButton" : "YesButton");
                break;
        }

        if (end == "continue")
        {
            StepUntil(() => !StartPlayer.Touch(Host) && Model.playerUnit.isAlive);
            // Full health and an empty bag show that the request, though sent repeatedly, revived
            // him for the one item he had.
            Assert.Equal((Model.playerUnit.maxHp, 0), (Model.playerUnit.currentHp, GameWork.instance.revivalItemWork!.bagCount));
            Escape();
        }

        WaitForMap();
        // Only a win brings gold and frees the block; after the other ends the monster must still
        // be there.
        Assert.Equal(end == "win", GameWork.instance.gold > gold);
        Assert.Equal(end == "win", CityBlockManager.instance!.GetMonsterUniqId(block).Length == 0);
        bool? isOpen = null;
        // The null stands for an answer that hasn't come yet. False means that there is no fight
        // left to resume, so the report has arrived.
        new MyBattles().Resume(fight => isOpen = fight is not null);
        StepUntil(() => isOpen is not null);
        Assert.False(isOpen);
    }

    [Fact]
    public void AMonsterThatHasGoneIsTakenOffTheMap()
    {
        StartGame("English");
        StepToFreeMap();
        MonsterWork monster = OpenBlocksUntilSomebodyIsThere();
        Server.Trouble.Refuse("/my/battles", Code.EncounterGone);
        // ChooseFight returns as soon as the screen is no longer Home. EnterFight would go on to
        // wait for a fight, which the refusal keeps from starting.
        ChooseFight(monster);
        WaitForMap();
        Assert.Null(GameWork.instance!.GetMonsterWork(monster.uniqId));
        Assert.Empty(Errors);
    }

    /// <summary>The map asks now and then how the player is, and may hear it only here.</summary>
    [Fact]
    public void WhatIsUsedCountsWhenALateAnswerHasTakenItsPlace()
    {
        BeginFight(FillPocket);
        // The server still counts three potions when it answers here; the one used afterwards must
        // leave two in what the fight reads.
        Wait(static onDone => GameWorkUpdater.GetPlayer(onDone, null));
        Model.playerUnit.SetDamage(10);
        Host.Tap("Pocket/Button");
        Step(20);
        Pocket pocket = GameObject.Find("Pocket")!.GetComponentInParent<Pocket>()!;
        // Tried at each step until it returns true, as the item may not be accepted at once.
        StepUntil(() => pocket.onUseItem!(pocket.GameObject.GetComponentsInChildren<PocketIcon>()[0].itemWork!));
        Assert.Equal(2, Model.playerWork.pocketWorkArray[0]!.pocketCount);
    }

    /// <summary>The fight stands still while the player is in the shop; what he has used stays used.</summary>
    [Fact]
    public void WhoeverComesBackFromTheShopLiesWhereHeFell()
    {
        BeginFight(FillPocket);
        // The damage, the used potion and the spent magic points give this fight values that a
        // newly begun one wouldn't have.
        Model.monsterUnit.SetDamage(2);
        Model.playerWork.pocketWorkArray[0]!.UseItemInPocket();
        Model.playerUnit.SetAttackTypeByMagic(Model.magicWorkDictionary.Values.First(), 5);
        Model.playerUnit.ConsumeMp();
        // Blows go on until he has lost and may cost the monster more, so its health is read only
        // after this.
        LoseFight();
        (int hp, int mp) = (Model.monsterUnit.currentHp, Model.playerUnit.currentMp);
        // He leaves the first visit with nothing and the second with the revival item. Both times
        // he must find the fight as he left it; only the answer after the loop gets him up.
        for (int visits = 1; visits <= 2; visits++)
        {
            Answer("YesButton");
            StepUntil(static () => Screen == "PurchaseShop");
            Step(30);
            if (visits == 2)
            {
                GiveRevivalItem();
            }

            // The servers tell of the player anew there, and know nothing of the fight.
            Wait(static onDone => GameWorkUpdater.GetPlayer(onDone, null));
            // GameWork has the server's three potions again, although one is used. Back in the
            // fight, Model must show two.
            Assert.Equal(3, GameWork.instance!.playerWork!.pocketWorkArray[0]!.pocketCount);
            StepUntil(() =>
            {
                // A page that still moves doesn't hear it.
                Host.Hit(Key.Escape);
                Step(30);
                return Screen != "PurchaseShop";
            });
            WaitForFight();
            // The health of 0 matters as much as the rest: coming back must not revive him by
            // itself.
            Assert.Equal((hp, 0, mp, 2), (Model.monsterUnit.currentHp, Model.playerUnit.currentHp, Model.playerUnit.currentMp, Model.playerWork.pocketWorkArray[0]!.pocketCount));
        }

        Answer("YesButton");
        StepUntil(static () => Model.playerUnit.isAlive);
        Escape();
        WaitForMap();
        // Three were given and one was used, so the use has outlived the fight.
        Assert.Equal(2, GameWork.instance!.playerWork!.pocketWorkArray[0]!.pocketCount);
        Assert.Empty(Errors);
    }

    /// <summary>It left the map while the player was in the shop; or nobody was there from the start.</summary>
    [Fact]
    public void WhoeverFindsNobodyToFightGetsBackToTheMap()
    {
        BeginFight();
        string monster = Model.monsterWork.uniqId;
        LoseFight();
        Answer("YesButton");
        StepUntil(static () => Screen == "PurchaseShop");
        Step(30);
        // The battle screen that follows the shop now has no monster to show, and must lead on to
        // the map.
        MonsterEncounter.instance!.RemoveMonsterWorkByMonsterUniqId(monster, false, false);
        StepUntil(() =>
        {
            Host.Hit(Key.Escape);
            Step(60);
            return Screen == "Battle";
        });
        WaitForMap();
        Assert.True(GameWork.instance!.playerWork!.currentHp > 0);

        // No monster has this id, so the same dead end is reached straight from the map, without a
        // shop before it.
        GameWork.instance.SetBattleInformation("", "somebody", default, false, false);
        SequenceManager.instance!.RequestChange("Battle", true);
        StepUntil(static () => Screen == "Battle");
        WaitForMap();
        Assert.Empty(Errors);
    }

    /// <summary>
    /// Slots count from 1 and the array from 0: what goes into slot 1 here is pocketWorkArray[0] in
    /// the tests.
    /// </summary>
    private void FillPocket()
    {
        Gift.Give(Potion, 3, StepUntil);
        Wait(static onDone => new MyPlayerPockets().Put([new PlayerPocketUpdating { slot = 1, id = Potion, count = 3 }], onDone));
        GameWork.instance!.SetUpdateRequestOfPlayer();
    }

    private void GiveRevivalItem()
    {
        Gift.Give(RevivalItem, 1, StepUntil);
        Wait(static onDone => GameWorkUpdater.GetRevivalItem(onDone));
    }

    /// <summary>
    /// Turns a request that reports its end through a callback into a plain step: frames go on
    /// until the callback has run.
    /// </summary>
    private void Wait(Action<Action> ask)
    {
        bool isDone = false;
        ask(() => isDone = true);
        StepUntil(() => isDone);
    }

    /// <summary>
    /// Taking all his health is only the beginning: FightUntil keeps acting until the stage itself
    /// says Lose, and the tests answer the question about revival after that.
    /// </summary>
    private void LoseFight()
    {
        Model.playerUnit.SetDamage(Model.playerUnit.currentHp);
        FightUntil(static () => Stage.result == Result.Lose);
    }

    /// <summary>
    /// Looks for the question before each press of the key, so that one already open isn't met by
    /// another press.
    /// </summary>
    private void Escape()
    {
        StepUntil(() =>
        {
            Step(5);
            if (!StartPlayer.IsWanted("YesButton"))
            {
                Host.Hit(Key.Escape);
                Step(20);
            }

            return StartPlayer.IsWanted("YesButton");
        });
        Host.Tap("YesButton");
    }

    /// <summary>
    /// The window may come some frames later, so the button is tapped only once it is wanted.
    /// </summary>
    private void Answer(string button)
    {
        StepUntil(() =>
        {
            Step(5);
            return StartPlayer.IsWanted(button);
        });
        Host.Tap(button);
    }
}
