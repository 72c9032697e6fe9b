using System.Linq;
using App.Field.Effects;
using App.Field.Objects;
using App.General;
using App.Sequence.Battle;
using App.UI;
using App.Work;
using Engine;
using Fwk.Graphics;
using Server;
using Xunit;

namespace Tests;

/// <summary>What the player is asked in a fight, and what his answers lead to.</summary>
public sealed class FightWaysTests : FightTest
{
    private const int Price = 5;

    private static bool hasCircle => CharacterObjectManager.instance!.Get(GameWork.instance!.playerWork!.uniqId)!.GameObject.GetComponentInChildren<EffectPlayer>() is not null;

    [Fact]
    public void WalkStonesBringAPlayerBackAsLongAsHeHasEnough()
    {
        BeginFight(() => GetStones(Price));
        long stones = GameWork.instance!.walkStone;
        for (; stones >= Price; stones -= Price)
        {
            Lose();
            Answer("YesButton");
            StepUntil(static () => Model.playerUnit.isAlive);
            Assert.Equal(stones - Price, GameWork.instance.walkStone);
        }

        // The shop has more, but he has had enough.
        Lose();
        Answer("NoButton");
        WaitForMap();
        Assert.True(GameWork.instance.playerWork!.currentHp > 0);
        Assert.Empty(Errors);
    }

    /// <summary>The back key would let the window be answered again while the servers take their time.</summary>
    [Fact]
    public void WhoeverPressesEverythingWhileHeGetsUpPaysOnce()
    {
        BeginFight(() => GetStones(2 * Price));
        long stones = GameWork.instance!.walkStone;
        Lose();
        Server.Trouble.Break("/continue", Breakdown.NoAnswer);
        Answer("YesButton");
        StepUntil(static () => GameObject.Find("NetworkErrorWindow") is not null);
        Host.Hit(Key.Escape);
        UIRoot.instance!.FindRoot(UIRoot.Main)!.GetComponentInChildren<View>()!.OnClickContinueYes();
        StepUntil(static () => Model.playerUnit.isAlive);
        Wait(30);
        bool isTold = false;
        GameWorkUpdater.GetWalkStone(() => isTold = true);
        StepUntil(() => isTold);
        Assert.Equal(stones - Price, GameWork.instance.walkStone);
    }

    /// <summary>The server hears of it at the second try, and doesn't send the monster again.</summary>
    [Fact]
    public void AMonsterThatRunsAwayIsGone()
    {
        BeginFight();
        string monster = Model.monsterWork.uniqId;
        Server.Trouble.Break("/escapeMonster", Breakdown.LostAnswer);
        Model.monsterWork.onEscape!(0, 0);
        FightUntil(static () => Stage.result == Result.MonsterEscape);
        WaitForMap();
        Assert.Null(GameWork.instance!.GetMonsterWork(monster));
    }

    /// <summary>It is taken up there: the server hasn't heard how it ended. Nothing of the first one is left.</summary>
    [Theory]
    [InlineData("/escapePlayer")]
    [InlineData("/continue")]
    public void AnErrorLeadsToTheTitleAndFromThereBackIntoTheFight(string request)
    {
        BeginFight(() => GetStones(Price));
        Server.Trouble.Break(request, Breakdown.Crash);
        if (request == "/continue")
        {
            Lose();
            Answer("YesButton");
        }
        else
        {
            RunAway();
        }

        StepUntil(() => !StartPlayer.Touch(Host) && Screen == "Title");
        Assert.Null(GameObject.Find("PauseMenu"));
        StepUntil(() => !StartPlayer.Touch(Host) && Screen == "Battle");
        WaitForFight();
        RunAway();
        WaitForMap();
    }

    /// <summary>The map has another form of everything for those who see it from above; it takes it while the player is away.</summary>
    [Fact]
    public void WhoFightsFromAboveHasHisCircleAgain()
    {
        StartGame("English");
        StepToFreeMap();
        MonsterWork monster = OpenBlocksUntilSomebodyIsThere();
        StepUntil(() => !StartPlayer.Touch(Host) && StartPlayer.IsWanted("Minus") && hasCircle);
        Host.Tap("Minus");
        Step(60);
        EnterFight(monster);
        Assert.False(hasCircle);
        RunAway();
        StepUntil(() => !StartPlayer.Touch(Host) && Screen == "Home" && hasCircle);
    }

    /// <summary>Whoever doesn't want to leave stays, whenever he is asked.</summary>
    [Fact]
    public void TheBackKeyAsksAtEveryMoment()
    {
        BeginFight();
        Model.playerUnit.isImmortal = Model.monsterUnit.isImmortal = true;
        int questions = 0;
        for (int i = 0; i < 60; i++)
        {
            PracticeFight.Strike(Host);
            Wait(i % 30);
            Host.Hit(Key.Escape);
            Wait(20);
            if (GameObject.Find("IconMessageBox") is not null)
            {
                questions++;
                Answer("NoButton");
                StepUntil(static () => GameObject.Find("IconMessageBox") is null);
            }
        }

        Assert.True(questions > 5, $"{questions} questions");
        Assert.Empty(Errors);
    }

    /// <summary>The blow was under way when the player opened the menu: the fight ends all the same, and takes along what lies over it.</summary>
    [Fact]
    public void NothingThatIsOpenKeepsThePlayerInAFightThatIsOver()
    {
        BeginFight();
        Model.monsterUnit.SetDamage(Model.monsterUnit.currentHp - 1);
        while (true)
        {
            StepUntil(() =>
            {
                PracticeFight.Strike(Host);
                return Stage.isPlaying && StartPlayer.IsWanted("ButtonSuspend");
            });
            Host.Tap("ButtonSuspend");
            Answer("ButtonHelp");
            StepUntil(static () => !Stage.isPlaying);
            if (Model.monsterUnit.isDead)
            {
                break;
            }

            // Some blows miss.
            Answer("CloseButton");
            Answer("ButtonResume");
        }

        EfficacyDetail.Show("Sleep", "", 1, 0, 0, null);
        StepUntil(static () => Screen == "Home");
        StepUntil(static () => GameObject.Find("EfficacyDetail") is null && GameObject.Find("HelpWindow") is null);
    }

    /// <summary>He could win, and run away as well.</summary>
    [Fact]
    public void WhoeverIsAskedWhetherHeRunsCastsNothing()
    {
        BeginFight();
        MagicWork magic = Model.magicWorkDictionary.Values.First();
        MagicSelector selector = UIRoot.instance!.FindRoot(UIRoot.Main)!.GetComponentInChildren<MagicSelector>()!;
        Host.Hit(Key.Escape);
        Assert.False(selector.onUseMagic!(magic, 1));
        Answer("NoButton");
        StepUntil(() => selector.onUseMagic(magic, 1));
    }

    private void GetStones(int count)
    {
        bool isRich = false;
        PurchaseUtilities.DebugPurchaseFreeStone(count, walkStone =>
        {
            GameWork.instance!.ReflectWalkStone(walkStone);
            isRich = true;
        });
        StepUntil(() => isRich);
    }

    /// <summary>Lets frames pass, at a pace at which servers can answer.</summary>
    private void Wait(int frames)
    {
        int last = Time.Frame + frames;
        StepUntil(() => Time.Frame >= last);
    }

    /// <summary>The player's next blow is his last.</summary>
    private void Lose()
    {
        Model.playerUnit.SetDamage(Model.playerUnit.currentHp);
        FightUntil(static () => Stage.result == Result.Lose);
    }

    private void RunAway()
    {
        StepUntil(() =>
        {
            Host.Hit(Key.Escape);
            Wait(30);
            return StartPlayer.IsWanted("YesButton");
        });
        Host.Tap("YesButton");
    }

    private void Answer(string button)
    {
        StepUntil(() => StartPlayer.IsWanted(button));
        Host.Tap(button);
    }
}
