using System;
using App.General;
using App.Sequence.Battle;
using App.UI;
using App.Work;
using Engine;
using Fwk.Graphics;
using Fwk.Scene;
using Server;
using Server.Rules;
using Xunit;

namespace Tests;

/// <summary>All ways in and out of a fight, also those on which something goes wrong.</summary>
public sealed class FightWaysTests : FightTest
{
    private const int kRevivalItem = 390000001;

    /// <summary>First the item pays, then walk stones, and when they are gone the shop has more.</summary>
    [Fact]
    public void WhoeverIsDownCanGetUpAgain()
    {
        StartGame("English");
        StepToFreeMap();
        Gift.Give(kRevivalItem, 1, StepUntil);
        bool isRich = false;
        PurchaseUtilities.DebugPurchaseFreeStone(7, walkStone =>
        {
            GameWork.instance!.ReflectWalkStone(walkStone);
            GameWorkUpdater.GetRevivalItem(() => isRich = true);
        });
        StepUntil(() => isRich);
        EnterFight(OpenBlocksUntilSomebodyIsThere());
        long stones = GameWork.instance!.walkStone;
        Assert.True(stones is >= 5 and < 10, $"{stones} walk stones");

        LoseAnd("ContinueWindow/YesButton");
        Assert.Equal((0, stones), (GameWork.instance.revivalItemWork!.bagCount, GameWork.instance.walkStone));
        LoseAnd("ContinueWindow/YesButton");
        Assert.Equal(stones - 5, GameWork.instance.walkStone);
        int hp = Model.monsterUnit.currentHp;

        // The shop doesn't sell to whoever looks in only, and what he has left goes on.
        LoseAnd("MessageBox/YesButton", () => Screen == "PurchaseShop");
        WaitUntilOpen("PurchaseShop");
        Host.Hit(Key.Escape);
        StepUntil(() => Screen == "Battle");
        Tap("MessageBox/NoButton", () => Screen == "Home");
        Assert.True(hp > 0 && GameWork.instance.playerWork!.currentHp > 0);
        WaitForMap();
        AssertBackKeyIsFree();
        Assert.Empty(Errors);
    }

    /// <summary>A report that nobody hears is sent again, and the fight ends as it did.</summary>
    [Fact]
    public void NoReportIsLostAndNoStartIsForced()
    {
        StartGame("English");
        StepToFreeMap();
        MonsterWork monster = OpenBlocksUntilSomebodyIsThere();
        EnterFight(monster);
        Server.Trouble.Break("/escapePlayer", Breakdown.LostAnswer);
        Host.Tap("ButtonSuspend");
        Tap("ButtonEscape", static () => GameObject.Find("IconMessageBox") is not null);
        Tap("IconMessageBox/YesButton", static () => GameObject.Find("NetworkErrorWindow") is not null);
        Tap("NetworkErrorWindow/CloseButton", () => Screen == "Home");
        WaitForMap();

        EnterFight(monster);
        Server.Trouble.Break("/lose", Breakdown.NoAnswer);
        LoseAnd("MessageBox/NoButton", static () => GameObject.Find("NetworkErrorWindow") is not null);
        Tap("NetworkErrorWindow/CloseButton", () => Screen == "Home");
        WaitForMap();

        EnterFight(monster);
        Server.Trouble.Break("/win", Breakdown.LostAnswer);
        Model.monsterUnit.SetDamage(Model.monsterUnit.currentHp - 1);
        FightUntil(static () => GameObject.Find("NetworkErrorWindow") is not null);
        Tap("NetworkErrorWindow/CloseButton", () => Screen == "Home");
        WaitForMap();
        AssertBackKeyIsFree();
        Assert.Null(GameWork.instance!.GetMonsterWork(monster.uniqId));
        Assert.Empty(Errors);
    }

    /// <summary>Whoever doesn't want to leave stays, whenever he is asked.</summary>
    [Fact]
    public void TheBackKeyAsksAtEveryMoment()
    {
        BeginFight();
        int questions = 0;
        for (int i = 0; i < 60 && Screen == "Battle"; i++)
        {
            Strike();
            Step(i % 30);
            Host.Hit(Key.Escape);
            Step(20);
            if (GameObject.Find("IconMessageBox") is not null)
            {
                questions++;
                Tap("IconMessageBox/NoButton", static () => GameObject.Find("IconMessageBox") is null);
            }
        }

        Assert.True(questions > 5, $"{questions} questions");
        Assert.Empty(Errors);
    }

    private void WaitUntilOpen(string screen) => StepUntil(() =>
    {
        Step(10);
        return Screen == screen && Fade.instance is { isPlaying: false };
    });

    /// <summary>Steps until the button can be touched, touches it, and waits for what comes of it.</summary>
    private void Tap(string button, Func<bool> condition)
    {
        StepUntil(() => StartPlayer.IsWanted(button));
        Host.Tap(button);
        StepUntil(condition);
    }

    /// <summary>The player's next blow is his last.</summary>
    private void LoseAnd(string button, Func<bool>? condition = null)
    {
        Model.playerUnit.SetDamage(Model.playerUnit.currentHp);
        FightUntil(static () => Stage.result == Result.Lose);
        Tap(button, condition ?? (static () => Model.playerUnit.isAlive));
    }

    private void AssertBackKeyIsFree()
    {
        // The map's own entry is all there is.
        Assert.Equal(0, BackKey.instance!.CalculateContentIndex(false));
        int presses = 0;
        BackKey.instance.Push(new GameObject("Listener"), _ => presses++);
        Host.Hit(Key.Escape);
        Assert.Equal(1, presses);
    }
}
