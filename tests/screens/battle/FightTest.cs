using System;
using System.Linq;
using System.Numerics;
using App.Field.Objects;
using App.General;
using App.Sequence.Battle;
using App.Work;
using Engine;
using Fwk.Graphics;
using Fwk.Scene;
using Server;
using Model = App.Sequence.Battle.Model;

namespace Tests;

/// <summary>Base of tests that meet a monster on the map, and fight it against the real server.</summary>
public abstract class FightTest : ServedGameTest
{
    protected FightTest()
        : base(new LocalServerOptions { Seed = 1, IsForDevelopers = true })
    {
    }

    protected static Model Model => PracticeFight.Model;

    protected static Stage Stage => PracticeFight.Stage;

    /// <summary>The first block that a player opens has somebody on it.</summary>
    protected MonsterWork OpenBlocksUntilSomebodyIsThere()
    {
        Vector2[] places = [new(0.22f, 0.45f), new(0.78f, 0.25f), new(0.78f, 0.45f)];
        int touch = 0;
        MonsterWork? met = null;
        StepUntil(() =>
        {
            if (!StartPlayer.Touch(Host))
            {
                Tap(Host.Screen.Size * places[touch++ % places.Length]);
            }

            Step(30);
            met = GameWork.instance!.monsterWorkDictionary.Values.FirstOrDefault(static monster => monster.cityBlockUniqId.Length > 0);
            return met is not null;
        });
        return met!;
    }

    /// <summary>Starts the game, and goes on until a monster stands before the player, ready to fight.</summary>
    protected void BeginFight()
    {
        StartGame("English");
        StepToFreeMap();
        EnterFight(OpenBlocksUntilSomebodyIsThere());
    }

    /// <summary>Taps the monster on the map, and the button that its menu has.</summary>
    protected void EnterFight(MonsterWork monster)
    {
        StepUntil(() =>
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
                Vector3 place = MainCamera.instance!.cacheCamera.WorldToScreen(figure.position + new Vector3(0, 3, 0));
                Tap(new Vector2(place.X, place.Y));
            }

            return false;
        });
        WaitForFight();
    }

    protected void WaitForFight() => StepUntil(static () => SequenceManager.instance!.sequenceName == "Battle" && Stage.ready && !Stage.isPlaying);

    protected void WaitForMap() => StepUntil(() => Screen == "Home" && Fade.instance is { isPlaying: false } && StartPlayer.IsWanted("MenuClosed"));

    /// <summary>Draws a slash right across the monster.</summary>
    protected void Strike()
    {
        Vector2 middle = Host.Screen.Size * new Vector2(0.5f, 0.55f);
        Vector2 way = Host.Screen.Size * new Vector2(0.25f, 0.08f);
        Host.Input.Press(0, middle - way);
        Step();
        for (int i = 1; i <= 8; i++)
        {
            Host.Input.Move(0, middle + (way * ((i / 4f) - 1)));
            Step();
        }

        Host.Input.Release(0, middle + way);
        Step();
    }

    /// <summary>Strikes until the fight has ended or something else has happened.</summary>
    protected void FightUntil(Func<bool> condition) => StepUntil(() =>
    {
        if (!Stage.isPlaying)
        {
            Strike();
        }

        Step(5);
        return condition();
    });

    private void Tap(Vector2 place)
    {
        Host.Input.Press(0, place);
        Step(2);
        Host.Release();
    }
}
