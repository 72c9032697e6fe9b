/*
 * Plays fights without a server and checks that, whatever is missing, asleep, silenced or in the
 * way, the turn passes on or the fight ends. Begin opens the map with OpenMap and then calls Meet,
 * which has PracticeFight start the battle; tests that change tables or the player first call
 * those two themselves. From there a test draws strokes through Strike or CanStrike, brings the
 * monster's turn on with ResetWaitingCount, and steps frames until the Stage shows what it waits
 * for. Stage.isPlaying tells whether a shot is running, and that flag decides most of the waits.
 * The state lives in the engine's singletons, so the map has to be open before a fight is asked
 * for.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using App.ActionData;
using App.Data;
using App.Field.Objects;
using App.General;
using App.Network;
using App.Sequence.Battle;
using App.UI;
using App.Work;
using Engine;
using Fwk.Graphics;
using Fwk.Network;
using Fwk.Scene;
using Xunit;
using Model = App.Sequence.Battle.Model;

namespace Tests;

/// <summary>Whatever happens in a fight, somebody can go on.</summary>
public sealed class StageTests : EngineTest
{
    /// <summary>
    /// The opponent wherever a test names no other, as the default of Begin and Meet.
    /// </summary>
    private const int Cone = 200017001;
    private const int TrafficLight = 200012001;
    private const int PotLid = 340000001;

    /// <summary>
    /// Looked up in the scene at each access, so it is valid only once Meet has seen the battle
    /// become ready.
    /// </summary>
    private static Model Model => PracticeFight.Model;

    private static Stage Stage => PracticeFight.Stage;

    /// <summary>
    /// The key has to be the ticket under which PracticeFight adds the monster. The content is null
    /// until it has loaded, so this is for use after the first wait in Meet, as in a prepare
    /// callback.
    /// </summary>
    private static ContentEntity MonsterActions => MonsterObjectManager.instance!.Get("practice")!.GetActionDataContent()!;

    private static ContentEntity PlayerActions => ResidentObject.instance!.playerActionDataContent!;

    /// <summary>From wherever the player came: what a stroke crosses is hit, and what it only passes isn't.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(80)]
    [InlineData(200)]
    public void AStrokeHitsWhatItCrosses(float heading)
    {
        Begin(heading: heading);
        Vector2 middle = FindMonster();
        for (int i = 0; i < 12; i++)
        {
            // This line runs from below or above the middle to its side: its nearest point is
            // (120, 120) away, about 170 pixels, so it goes past the monster.
            Strike(middle + new Vector2(0, 240), middle + new Vector2(240, 0));
            Host.PlayFor(0.8f);
        }

        Assert.Equal(Model.monsterUnit.maxHp, Model.monsterUnit.currentHp);

        // The monster's own turn may come first.
        StepUntil(() =>
        {
            // The answer doesn't matter here, because an accepted stroke may still miss. Only the
            // lost HP ends the wait.
            CanStrike();
            return Model.monsterUnit.currentHp < Model.monsterUnit.maxHp;
        });
    }

    /// <summary>Also when it has to stand still right between two of its actions.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(4)]
    public void TheMonsterCanBeHitAtEveryMoment(int framesOfEachStep)
    {
        Begin();
        for (int i = 0; i < 200 * framesOfEachStep; i++)
        {
            // With 1 the remainder is 0 in each frame and nothing is paused. With 4 one frame in
            // four runs and three stand still, so 800 frames still hold 200 that run, and the
            // pause falls between steps of the monster's actions.
            Stage.SetEscapePause(i % framesOfEachStep > 0);
            Host.Step(0.02f);
            Assert.True(CanBeHit());
        }
    }

    /// <summary>A stroke may end as soon as he has read it.</summary>
    [Fact]
    public void TheMonsterCanBeHitWhenThePlayerReadsWhatItsBlowHasDone()
    {
        Begin();
        Assert.True(CanStrike());
        Host.PlayFor(0.8f);
        // Makes the monster's turn due now, so the next shot to wait for is its own.
        Model.monsterUnit.ResetWaitingCount();
        StepUntil(static () => Stage.isPlaying);
        // Added while the blow is running, so that the message is due as soon as the shot ends.
        Stage.AddMessage("A long story.");
        StepUntil(static () => !Stage.isPlaying);
        Step(5);
        Assert.True(CanBeHit());
    }

    /// <summary>Scripts are content: one may lack what the fight waits for.</summary>
    [Theory]
    [InlineData("no action of the player")]
    [InlineData("no blow of the player")]
    [InlineData("no action of the monster")]
    [InlineData("no blow of the monster")]
    [InlineData("no idling")]
    [InlineData("no death")]
    public void AScriptThatLacksSomethingHoldsNobodyUp(string fault)
    {
        // The faults go in through prepare, because the scripts must have loaded before they can
        // be changed and the battle must not yet have taken them.
        Begin(prepare: () =>
        {
            switch (fault)
            {
                case "no action of the player": PlayerActions.actionEntities = []; break;
                case "no blow of the player": Array.ForEach(PlayerActions.actionEntities, static action => action.hitEventEntities = []); break;
                case "no action of the monster": Remove("ATTACK", "SKILL", "SKILL_2"); break;
                case "no blow of the monster": Array.ForEach(MonsterActions.actionEntities, static action => action.hitEventEntities = []); break;
                case "no idling": Remove("BATTLE_IDLE", "BATTLE_IDLE_2"); break;
                default: Remove("DEATH"); break;
            }
        });
        // A death can't be tested by waiting for the next turn: the monster is left with one HP,
        // is struck, and the fight must still find its way back to the map.
        if (fault == "no death")
        {
            Model.monsterUnit.SetDamage(Model.monsterUnit.maxHp - 1);
            Assert.True(CanStrike());
            StepUntil(static () => SequenceManager.instance!.sequenceName == "Home");
            return;
        }

        Assert.True(CanStrike());
        Model.monsterUnit.ResetWaitingCount();
        // Long enough for the player's shot and the monster's turn to go by. Nobody has won or
        // lost after that, and a new stroke must be accepted again.
        Host.PlayFor(5);
        Assert.Equal(Result.None, Stage.result);
        StepUntil(CanStrike);

        // Puts a shorter array in place of the old one, while the blow cases above empty the
        // events inside the actions that are there.
        static void Remove(params string[] names) => MonsterActions.actionEntities = [.. MonsterActions.actionEntities.Where(action => !names.Contains(action.name))];
    }

    /// <summary>What stands in for it can be hit as well.</summary>
    [Fact]
    public void AMonsterWithoutBodyAndActionsCanBeBeaten()
    {
        OpenMap();
        // Changed between OpenMap and Meet, since the battle reads the row when it is asked for.
        // Meet still waits for action content, so something has to be delivered even for this file
        // number.
        MonsterData data = Database.instance!.GetMonsterData(Cone)!;
        (data.prefabId, data.actionFile) = (1, 999);
        Meet();
        Model.monsterUnit.SetDamage(Model.monsterUnit.maxHp - 1);
        StepUntil(() =>
        {
            CanStrike();
            Host.PlayFor(0.2f);
            return Model.monsterUnit.isDead;
        });
        StepUntil(static () => SequenceManager.instance!.sequenceName == "Home");
    }

    [Fact]
    public void WithoutThePlayersActionsThereIsNoFight()
    {
        OpenMap();
        // OpenMap waits until this property is filled, so it can be emptied only afterwards.
        typeof(ResidentObject).GetProperty(nameof(ResidentObject.playerActionDataContent))!.SetValue(ResidentObject.instance, null);
        // Not through Meet, which would wait for a battle that is ready. Here a window with a
        // close button has to come instead, and closing it has to lead back to the map.
        PracticeFight.Begin(Cone);
        StepUntil(static () => GameObject.Find("CloseButton") is not null);
        Host.PlayFor(1);
        Host.Tap("CloseButton");
        StepUntil(static () => SequenceManager.instance!.sequenceName == "Home");
    }

    /// <summary>A spell that lands when the monster's turn has already come: the monster won't take it, so the player has it.</summary>
    [Fact]
    public void AMonsterThatFallsAsleepInItsOwnTurnLeavesItToThePlayer()
    {
        Begin();
        // Keeps the monster alive through the blows of all rounds.
        Model.monsterUnit.isImmortal = true;
        for (int i = 0; i < 8; i++)
        {
            StepUntil(CanStrike);
            // The pause grows from 0.8 to 2.2 seconds over the eight rounds, so the sleep meets
            // the monster at different moments. If the stroke isn't accepted by then, the round is
            // skipped.
            Host.PlayFor(0.8f + (0.2f * i));
            if (!CanStrike())
            {
                continue;
            }

            Model.monsterUnit.ResetWaitingCount();
            Host.PlayFor(0.6f);
            // The sleep comes 0.6 seconds after the turn was made due, and 0.4 seconds later the
            // player must be able to strike.
            FallAsleep(Model.monsterWork);
            Host.PlayFor(0.4f);
            Assert.True(CanStrike());
            Host.PlayFor(0.8f);
            // Without this the monster would sleep on into the next round.
            Model.monsterWork.abnormalWork.Clear();
        }
    }

    [Fact]
    public void WhenBothSleepTheMonsterWakes()
    {
        Begin();
        Assert.True(CanStrike());
        // The player's own shot is playing already, so isPlaying alone proves nothing. The counts
        // start at zero, and a sum above zero shows that the monster has chosen a command.
        StepUntil(() =>
        {
            Model.monsterUnit.ResetWaitingCount();
            return Stage.isPlaying && CountCommands() > 0;
        });
        // Set again in each frame, because a blow that lands during the shot wakes whom it hits.
        // So both are asleep when the shot is over.
        StepUntil(() =>
        {
            FallAsleep(Model.monsterWork);
            FallAsleep(Model.playerWork);
            return !Stage.isPlaying;
        });

        // The sleeping player can't strike, so only the monster's waking can get the fight going
        // again.
        Assert.False(CanStrike());
        StepUntil(() => !Model.monsterWork.abnormalWork.Has(AbnormalFlag.Sleep));
        StepUntil(CanStrike);
    }

    /// <summary>Whoever sleeps wakes by a blow: one who meets a monster that has none isn't left asleep.</summary>
    [Fact]
    public void NobodySleepsForEverBeforeAMonsterWithoutBlows()
    {
        Begin(prepare: static () => Array.ForEach(MonsterActions.actionEntities, static action => action.hitEventEntities = []));
        Assert.True(CanStrike());
        StepUntil(static () => !Stage.isPlaying);
        Model.monsterUnit.ResetWaitingCount();
        StepUntil(static () => Stage.isPlaying);
        // Falls asleep during the monster's shot, which has no hit event that could wake him. He
        // has to wake all the same.
        FallAsleep(Model.playerWork);
        StepUntil(static () => !Model.playerWork.abnormalWork.Has(AbnormalFlag.Sleep));
        StepUntil(CanStrike);
    }

    [Fact]
    public void WhoRunsAwayIsHitNoMore()
    {
        Begin();
        Assert.True(CanStrike());
        Host.PlayFor(0.8f);
        Model.monsterUnit.ResetWaitingCount();
        // Comparing HP works although Meet has made him immortal: he still loses HP, as the shield
        // test relies on.
        int hp = Model.playerUnit.currentHp;
        Stage.SetEscapePause(false);
        Stage.Escape();
        // The monster's turn was due before the escape, so six seconds would be enough for its
        // blow to land if it still came.
        Host.PlayFor(6);
        Assert.False(CanStrike());
        Assert.Equal((hp, Result.None), (Model.playerUnit.currentHp, Stage.result));
    }

    /// <summary>Its spells get stuck in its throat, and the player is next.</summary>
    [Fact]
    public void ASilencedMonsterLosesOnlyItsTurn()
    {
        Begin(TrafficLight);
        Model.monsterWork.abnormalWork.Set(AbnormalFlag.Silence, 0, 240000003, 240000033, 241000003, 0);
        int lost = 0;
        for (int i = 0; i < 8; i++)
        {
            StepUntil(CanStrike);
            Host.PlayFor(0.8f);
            int commands = CountCommands();
            Model.monsterUnit.ResetWaitingCount();
            // The count rises when the monster chooses a command, whether or not a shot follows.
            // Two frames later isPlaying tells the two apart: no shot means that the turn was
            // lost.
            StepUntil(() => CountCommands() > commands);
            Host.Step();
            Host.Step();
            lost += Stage.isPlaying ? 0 : 1;
            StepUntil(static () => !Stage.isPlaying);
            Model.playerUnit.Revive();
        }

        // At least one turn must be lost and at least one must go through, because silence stops
        // its spells but not its other attacks.
        Assert.InRange(lost, 1, 7);
    }

    /// <summary>Before a shot that is due the player can do nothing, so it doesn't wait for him to close his pocket.</summary>
    [Fact]
    public void AnOpenPocketHoldsNoShotThatIsDue()
    {
        Begin();
        Model.monsterUnit.isImmortal = true;
        // Looks for the moment in which no shot is running and yet a stroke isn't accepted,
        // because the monster's shot is due. If the last CanStrike succeeds, a new shot has begun
        // and the search starts over.
        StepUntil(() =>
        {
            StepUntil(CanStrike);
            Model.monsterUnit.ResetWaitingCount();
            StepUntil(static () => !Stage.isPlaying);
            return !CanStrike();
        });
        int commands = CountCommands();
        UIRoot.instance!.FindRoot(UIRoot.Main)!.GetComponentInChildren<Pocket>()!.Open();
        // The pocket stays open, so the count can rise only if the monster doesn't wait for it.
        StepUntil(() => CountCommands() > commands);
    }

    [Fact]
    public void NobodyIsHitWhileHeReads()
    {
        Begin();
        Assert.True(CanStrike());
        Host.PlayFor(0.8f);
        Stage.AddMessage("A long story.");
        Stage.AddMessage("It goes on.");

        // The monster's turn comes in the very frame in which the message opens.
        Model.monsterUnit.ResetWaitingCount();
        Host.Step(4);
        // Fifty steps of 0.05 seconds are 2.5 seconds of reading, in which the monster's turn,
        // though due, must not start. It has to follow once the messages are gone.
        for (int i = 0; i < 50; i++)
        {
            Host.Step(0.05f);
            Assert.False(Stage.isPlaying);
        }

        StepUntil(static () => Stage.isPlaying);
    }

    /// <summary>Whoever strikes sees what comes of it, also when he began before the last shot was over.</summary>
    [Fact]
    public void NoMessageOpensOverAStroke()
    {
        Begin();
        Assert.True(CanStrike());
        Stage.AddMessage("A long story.");
        // The first shot is still running, so the new stroke begins before the message has had its
        // chance to open.
        Host.PlayFor(0.3f);
        Vector2 middle = FindMonster();
        Vector2 way = new(150, 60);
        Host.Input.Press(0, middle - way);
        for (int i = 1; i <= 60; i++)
        {
            Step();
            if (i % 3 == 0)
            {
                // The factor goes from -0.9 at frame 3 over 0 at frame 30 to 1 at frame 60, so the
                // finger crosses the monster slowly and the first shot ends under it.
                Host.Input.Move(0, middle + (way * ((i / 30f) - 1)));
            }

            Assert.Null(GameObject.Find("AutoCloseMessageBox"));
        }

        Assert.False(Stage.isPlaying);
        Host.Input.Release(0, middle + way);
        Step(2);
        Assert.True(Stage.isPlaying);
        StepUntil(static () => GameObject.Find("AutoCloseMessageBox") is not null);
        Assert.False(Stage.isPlaying);
    }

    /// <summary>Nobody is told that the monster sleeps when it has long been awake.</summary>
    [Fact]
    public void WhoeverStrikesWithoutAPauseIsToldAfterHisNextShot()
    {
        Begin();
        Model.monsterUnit.isImmortal = true;
        // Twelve steps of (15, 10) lead from here to the same distance beyond the middle, so the
        // stroke goes through the monster.
        Vector2 from = FindMonster() - new Vector2(90, 60);
        int shots = 0;
        int told = 0;
        for (int i = 0; i < 3000; i++)
        {
            bool wasPlaying = Stage.isPlaying;
            Draw(i % 15);
            Step();
            if (GameObject.Find("AutoCloseMessageBox") is not null)
            {
                // The box stays for several frames, but shots is 0 after the first of them, so it
                // is counted once.
                told += shots > 0 ? 1 : 0;
                shots = 0;
            }
            else if (Stage.isPlaying && !wasPlaying)
            {
                // A message is added with the first shot after the last box. It may wait for one
                // more shot, but a third without it fails.
                Assert.InRange(++shots, 1, 2);
                if (shots == 1)
                {
                    Stage.AddMessage("It sleeps.");
                }
            }
        }

        // Guards against a run in which hardly any stroke was accepted and the check on the shots
        // had nothing to test.
        Assert.True(told >= 10, $"Told {told} times.");

        // One stroke takes fifteen frames: press at 0, moves at 1 to 11, release at 12, and two
        // frames without a touch. That makes 200 strokes in 3000 frames.
        void Draw(int step)
        {
            Vector2 place = from + (new Vector2(15, 10) * step);
            switch (step)
            {
                case 0: Host.Input.Press(0, place); break;
                case < 12: Host.Input.Move(0, place); break;
                case 12: Host.Input.Release(0, place); break;
            }
        }
    }

    /// <summary>Its box takes a moment to come: a stroke that begins just then would go on behind it.</summary>
    [Fact]
    public void NoStrokeCountsBehindAMessage()
    {
        Begin();
        Stage.AddMessage("A long story.");
        // The message has only been asked for, but it already has to keep the stroke from
        // counting.
        Assert.False(CanStrike());
        StepUntil(CanStrike);
        Assert.Null(GameObject.Find("AutoCloseMessageBox"));
    }

    /// <summary>The button is there for as long as there is something to hold off.</summary>
    [Fact]
    public void TheShieldTakesItsShareOfABlow()
    {
        OpenMap();
        // The shield has to be there before Meet, as the fight is made from the player's work.
        GameWork.instance!.ReflectPlayer(new App.Network.Entity.Player.Player { id = "1", name = "はる", hp = 60, mp = 20, shield = new App.Network.Entity.Player.Shield { id = PotLid } });

        // Each blow hits, as hard as any other.
        MonsterData data = Database.instance!.GetMonsterData(Cone)!;
        data.commandId1 = 0;
        Database.instance.GetCommand(data.normalAtkId)!.attackAccuracy = 100;
        Meet();
        int open = 0;
        int guarded = 0;
        for (int i = 0; i < 4; i++)
        {
            StepUntil(CanStrike);
            Host.PlayFor(0.8f);
            Model.monsterUnit.ResetWaitingCount();
            StepUntil(static () => GameObject.Find("GuardButton") is not null);
            // Rounds 0 and 2 are guarded, 1 and 3 are open, so both sums hold two blows.
            if (i % 2 == 0)
            {
                Host.Press("GuardButton");
            }

            StepUntil(static () => !Stage.isPlaying);
            // In guarded rounds the finger is still down here: the button must go even while it is
            // held.
            Assert.Null(GameObject.Find("GuardButton"));
            (i % 2 == 0 ? ref guarded : ref open) += Model.playerUnit.maxHp - Model.playerUnit.currentHp;
            // Fills the HP again, so that the next loss is counted from the maximum.
            Model.playerUnit.Revive();
            if (i % 2 == 0)
            {
                Host.Release();
            }
        }

        // The shield must let something through, but no more than 70 percent: if the open blows
        // took 40, the guarded ones may take 1 to 28.
        Assert.InRange(guarded, 1, open * 0.7f);
    }

    /// <summary>Whoever is five levels above it needs no weapon; laid on its side, the phone shakes it off the earth.</summary>
    [Theory]
    [InlineData(1100, false)]
    [InlineData(1500, true)]
    public void ATiltOfThePhoneKillsOnlyTheWeak(int experience, bool isWeak)
    {
        OpenMap();
        GameWork.instance!.ReflectPlayer(new App.Network.Entity.Player.Player { id = "1", name = "はる", hp = 60, mp = 20, lvExp = experience });
        Meet();
        Host.Input.KeyDown(Key.Z);
        Step();
        Host.Input.KeyUp(Key.Z);
        Host.PlayFor(0.5f);
        // Against the weak the tilt starts a shot that kills. Otherwise it does nothing at all:
        // the monster lives and no shot runs.
        Assert.Equal((isWeak, isWeak), (Model.monsterUnit.isDead, Stage.isPlaying));
        StepUntil(() => !isWeak || SequenceManager.instance!.sequenceName == "Home");
    }

    /// <summary>Its own poison lets it fall after its blow, and the player sees that.</summary>
    [Fact]
    public void TheFightIsOverWhenTheMonsterLiesOnTheGround()
    {
        Begin();
        Model.monsterUnit.SetDamage(Model.monsterUnit.maxHp - 1);
        Model.monsterWork.abnormalWork.Set(AbnormalFlag.Dot, 5, 240000001, 240000031, 241000001, 0);
        // Drawn in the corner of the screen, far from the monster. A hit would kill it with its
        // one HP before its poison can.
        Strike(Vector2.One, new Vector2(90, 1));
        Host.PlayFor(0.8f);
        Model.monsterUnit.ResetWaitingCount();
        StepUntil(() => Model.monsterUnit.isDead);
        Host.PlayFor(2);
        // Two seconds after the death the shot still runs and there is no result. The win must
        // come within the next second.
        Assert.Equal((true, Result.None), (Stage.isPlaying, Stage.result));
        Host.PlayFor(1);
        Assert.Equal((false, Result.Win), (Stage.isPlaying, Stage.result));
    }

    /// <summary>
    /// Grows by the commands that the monster chooses, so a rise marks its turn even when no shot
    /// comes of it.
    /// </summary>
    private static int CountCommands() => Model.monsterUnit.commandUsedCountArray.Sum();

    private static void FallAsleep(ActorWork actor) => actor.abnormalWork.Set(AbnormalFlag.Sleep, 0, 240000002, 240000032, 241000002, 0);

    /// <summary>
    /// Only looks for input colliders around the monster's place. Unlike CanStrike it draws
    /// nothing, so it can be asked in each frame without using up a turn.
    /// </summary>
    private bool CanBeHit()
    {
        List<Collider> met = [];
        Host.Colliders.FindInBox(Stage.monsterStandPosition, new Vector3(60), Quaternion.Identity, Layers.MaskOf("BattleInputCollision"), met);
        return met.Count > 0;
    }

    /// <summary>
    /// Taken anew for each use, because the place on the screen depends on where the camera is at
    /// that moment.
    /// </summary>
    private static Vector2 FindMonster()
    {
        Vector3 place = MainCamera.instance!.cacheCamera.WorldToScreen(Stage.GetVirtualNodeTransform(Stage.VirtualNodeNameOfMiddle)!.Position);
        return new Vector2(place.X, place.Y);
    }

    private void OpenMap()
    {
        HomeScreen.Open(Host);
        // The connection is cut first, and then the windows that would lie over the map are
        // removed.
        ConnectionManager.instance!.active = false;
        ConnectionManager.instance.Abort();
        NetworkWindow.Destroy();
        Dialogs.CloseAll();
        EffectWork.Load([]);
        ResidentObject.instance!.InitializeObject();
        // The player's actions load over several frames, and a fight can't start without them.
        StepUntil(static () => ResidentObject.instance!.playerActionDataContent is not null);
    }

    /// <param name="monsterId">Whom.</param>
    /// <param name="heading">On which side of the player, in degrees from the north.</param>
    /// <param name="prepare">Changes what the fight is made of, just before it takes that.</param>
    private void Meet(int monsterId = Cone, float heading = 0, Action? prepare = null)
    {
        PracticeFight.Begin(monsterId, heading);
        StepUntil(static () => MonsterObjectManager.instance!.Get("practice")?.GetActionDataContent() is not null);
        // Makes sure that prepare still comes in time: once the battle is ready, it has already
        // taken its scripts.
        Assert.False(PracticeFight.isReady);
        prepare?.Invoke();
        StepUntil(static () => PracticeFight.isReady);
        Host.PlayFor(1.5f);

        // Some blows more than usual may hit him.
        Model.playerUnit.isImmortal = true;
    }

    private void Begin(int monsterId = Cone, float heading = 0, Action? prepare = null)
    {
        OpenMap();
        Meet(monsterId, heading, prepare);
    }

    /// <summary>
    /// No mere question: if no shot is running it draws a stroke through the monster, and true
    /// means that this stroke has just started a shot. False means that a shot was running already
    /// or that the stroke wasn't accepted.
    /// </summary>
    private bool CanStrike()
    {
        if (Stage.isPlaying)
        {
            return false;
        }

        Strike(FindMonster() - new Vector2(60, 60), FindMonster() + new Vector2(60, 60));
        return Stage.isPlaying;
    }

    private void Strike(Vector2 from, Vector2 to)
    {
        Host.Input.Press(0, from);
        for (int i = 1; i <= 6; i++)
        {
            // A frame goes by before each move, so the points arrive one by one and not all at
            // once. The two frames after the release let the shot start before a caller looks at
            // isPlaying.
            Step();
            Host.Input.Move(0, Vector2.Lerp(from, to, i / 6f));
        }

        Step();
        Host.Input.Release(0, to);
        Step(2);
    }
}
