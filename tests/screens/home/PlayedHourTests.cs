/*
 * Plays a given number of seconds as a player would, each second being 30 frames. The loop sends
 * the walker to a new place every 40 seconds, looks into something at the end of every 150, and
 * fights once in each such span from its hundredth second on. In each second it also returns to
 * the map and touches a block. At the end rank, fights and level show whether the player got
 * anywhere.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using App.Field.Maps;
using App.Field.Objects;
using App.General;
using App.Work;
using Engine;
using Fwk.Scene;
using Xunit;

namespace Tests;

/// <summary>Plays as somebody does who has an hour: walks through the neighborhood, opens blocks, and looks into whatever the map leads to.</summary>
public sealed class PlayedHourTests() : LongPlayTest("monster,,on an open block,,,50")
{
    private const int Frames = 30;

    /// <summary>After so many seconds of walking and opening everybody has a new level.</summary>
    private const int FirstLevel = 900;

    /// <summary>
    /// The fixed seed gives the same row of numbers in each run.
    /// </summary>
    private readonly Random m_Luck = new(7);
    private int m_Fights;

    /// <summary>MINUTES says how long.</summary>
    [Fact]
    public void SheWalksAndGrowsAndNothingFails()
    {
        // Without MINUTES it plays 120 seconds, which is too short for LookInto, first due at
        // second 149.
        int seconds = ReadLength("MINUTES", 2) * 60;
        for (int second = 0; second < seconds; second++)
        {
            if (second % 40 == 0)
            {
                Host.Devices.Walker.GoTo(GameStart.Home.Moved(new Vector2(m_Luck.Next(-500, 500), m_Luck.Next(-500, 500))));
            }

            if (second % 150 == 149)
            {
                LookInto(second / 150);
            }

            ReturnToMap();
            // At seconds 100 to 149 the quotient is 0, so one fight is due; the next is due from
            // second 250. When nobody is there, m_Fights stays as it is and the next second tries
            // again.
            if (second % 150 >= 100 && m_Fights <= second / 150)
            {
                FightSomebody();
            }

            TouchABlock();
            Step(Frames);
        }

        PlayerWork player = GameWork.instance!.playerWork!;
        Assert.True(player.rank > 0, Describe());
        Assert.True(m_Fights > 0, Describe());
        // The level only counts in runs of 900 seconds or more.
        Assert.True(player.lv > 1 || seconds < FirstLevel, Describe());
    }

    /// <summary>Whoever stands around: won or lost, the way leads back to the map.</summary>
    private void FightSomebody()
    {
        // Only a monster that also has an object on the map will do.
        if (GameWork.instance!.monsterWorkDictionary.Values.FirstOrDefault(static monster => MonsterObjectManager.instance!.Get(monster.uniqId) is not null) is not { } monster)
        {
            return;
        }

        m_Fights++;
        bool isBoss = monster.searchCategory == MonsterSearchCategory.RankBoss;
        GameWork.instance.SetBattleInformation(monster.cityBlockUniqId, monster.uniqId, CityBlockManager.instance!.GetLocation(monster.cityBlockUniqId), true, isBoss);
        SequenceManager.instance!.RequestChange("Battle", true);
        StepUntil(() => Screen == "Battle");
        // A fight that doesn't end within a hundred strikes is left through ReturnToMap.
        for (int i = 0; i < 100 && Screen == "Battle"; i++)
        {
            PracticeFight.Strike(Host);
            Step(Frames);
        }

        ReturnToMap();
    }

    private void LookInto(int number)
    {
        ReturnToMap();
        // Takes the four cases in turn. When the control of a case can't be touched, the turn
        // passes with nothing but the wait at the end.
        switch (number % 4)
        {
            case 0 when CanTouch("MenuClosed"):
                Host.Tap("MenuClosed");
                Step(Frames);
                // Looked up after the menu has opened, so its own controls are among those to
                // choose from.
                List<Selectable> controls = FindControls();
                Vector2 place = Touching.GetPlace(controls[m_Luck.Next(controls.Count)].GameObject);
                Host.Input.Press(0, place);
                Step();
                Host.Input.Release(0, place);
                break;
            case 1 when CanTouch("AugmentedRealityMode"):
                Host.Tap("AugmentedRealityMode");
                break;
            case 2 when CanTouch("ReceiveBlockBonus"):
                Host.Tap("ReceiveBlockBonus");
                break;
            case 3:
                Host.SetPaused(true);
                // Host.Step takes seconds, not frames: ten minutes go by in one step while the
                // game is paused.
                Host.Step(600);
                Host.SetPaused(false);
                break;
        }

        Step(4 * Frames);
    }
}
