using System;
using System.Linq;
using System.Numerics;
using App.Field;
using App.Field.Objects;
using App.General;
using App.Sequence.Battle;
using App.Work;
using Engine;
using Fwk.Core;
using Fwk.Graphics;
using Server;
using Model = App.Sequence.Battle.Model;

namespace Tests;

/// <summary>Base of tests that meet a monster on the map, and fight it against the real server.</summary>
public abstract class FightTest : ServedGameTest
{
    /// <summary>The clock draws who else comes to an open block: nobody here but whom everybody meets on his first ones.</summary>
    /// <param name="numbers">More of the servers' own numbers.</param>
    protected FightTest(string numbers = "")
        : base(new LocalServerOptions { Seed = 1, IsForDevelopers = true, OwnNumbers = $"monster,,on an open block,,,0\n{numbers}" })
    {
    }

    protected static Model Model => PracticeFight.Model;

    protected static Stage Stage => PracticeFight.Stage;

    /// <summary>There is somebody on one of the first blocks that a player opens.</summary>
    protected MonsterWork OpenBlocksUntilSomebodyIsThere()
    {
        MonsterWork? met = null;
        OpenBlocksUntil(() => (met = GameWork.instance!.monsterWorkDictionary.Values.FirstOrDefault(static monster => monster.cityBlockUniqId.Length > 0)) is not null);
        return met!;
    }

    protected void OpenBlocksUntil(Func<bool> condition)
    {
        Vector2[] places = [new(0.22f, 0.45f), new(0.78f, 0.25f), new(0.78f, 0.45f)];
        int touch = 0;
        StepUntil(() =>
        {
            if (!StartPlayer.Touch(Host))
            {
                Tap(Host.Screen.Size * places[touch++ % places.Length]);
            }

            Step(30);
            return condition();
        });
    }

    /// <summary>Starts the game, and goes on until a monster stands before the player, ready to fight.</summary>
    /// <param name="prepare">Called on the map, before the player chooses to fight.</param>
    protected void BeginFight(Action? prepare = null)
    {
        StartGame("English");
        StepToFreeMap();
        MonsterWork monster = OpenBlocksUntilSomebodyIsThere();
        prepare?.Invoke();
        EnterFight(monster);
    }

    protected void EnterFight(MonsterWork monster)
    {
        ChooseFight(monster);
        WaitForFight();

        // What the player fights with is there only when it has begun.
        StepUntil(static () => StartPlayer.IsWanted("ButtonSuspend"));
    }

    /// <summary>Taps the monster on the map, and the button that its menu has.</summary>
    protected void ChooseFight(MonsterWork monster) => StepUntil(() =>
    {
        Step(10);
        if (Screen != "Home")
        {
            return true;
        }

        if (GameObject.Find("ButtonBattle") is not null)
        {
            // It does nothing while its menu still opens.
            if (StartPlayer.IsWanted("ButtonBattle"))
            {
                Host.Tap("ButtonBattle");
            }
        }
        else if (!StartPlayer.Touch(Host) && MonsterObjectManager.instance!.Get(monster.uniqId) is { } figure)
        {
            // It may have strolled out of the picture.
            CameraController.instance!.LookAt(figure.Transform, null, figure.Transform, false);
            Vector3 place = MainCamera.instance!.cacheCamera.WorldToScreen(figure.position + new Vector3(0, 3, 0));
            Tap(new Vector2(place.X, place.Y));
        }

        return false;
    });

    protected void WaitForFight() => StepUntil(static () => PracticeFight.isReady && !Stage.isPlaying);

    /// <summary>Answers whatever is told on the way.</summary>
    protected void WaitForMap() => StepUntil(() => !StartPlayer.Touch(Host) && Screen == "Home" && Fade.instance is { isPlaying: false } && StartPlayer.IsWanted("MenuClosed"));

    /// <summary>Strikes, and holds the shield up against what comes back, until the fight has ended or something else has happened.</summary>
    protected void FightUntil(Func<bool> condition) => StepUntil(() =>
    {
        Fighting.Act(Host, StepUntil);
        Step(5);
        return condition();
    });

    /// <summary>On a busy machine requests give up: the player tries again.</summary>
    protected override void StepUntil(Func<bool> condition) => base.StepUntil(() =>
    {
        if (GameObject.Find("NetworkErrorWindow")?.Transform.FindRecursively("CloseButton") is { } button && StartPlayer.IsWanted(button.GameObject))
        {
            Host.Tap("NetworkErrorWindow/CloseButton");
        }

        return condition();
    });

    private void Tap(Vector2 place)
    {
        Host.Input.Press(0, place);
        Step(2);
        Host.Release();
    }
}
