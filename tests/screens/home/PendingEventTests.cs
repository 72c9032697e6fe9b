/*
 * Lets a table of numbers make blocks so generous that opening a neighborhood sets off the map's
 * events, then checks that each expected one was seen. Watch notes the screen, the open dialogs
 * and their texts in m_Seen while the game plays on, and WaitFor plays until the expected names
 * are in there. m_Seen only grows, so the test clears it before a stage that must not be satisfied
 * by something seen earlier. After the blocks come the rank boss and the loss of the location
 * permission.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using App.Field;
using App.Field.Maps;
using App.Sequence.Battle;
using App.Work;
using Engine;
using Server.World;
using Xunit;
using Permission = Engine.Permission;

namespace Tests;

/// <summary>Everything that the map presents by itself comes up, one after the other, and ends.</summary>
public sealed class PendingEventTests() : LongPlayTest(
    """
    open a block,,guardian,,,0
    open a block,,gift box,,,5
    open a block,,square metres a rank point,20,,
    visit,,metres,2000,,
    """)
{
    /// <summary>
    /// Mixes names of screens and dialogs with texts shown in them, as m_Seen holds them all. The
    /// order isn't checked.
    /// </summary>
    private static readonly string[] s_Expected =
    [
        "Open the town", "Rank up", "BlockBonusProduction", "SelectBlockBonus", "TreasureBoxOpening", "LvupProduction", "PlaceLvupProduction", "RankupProduction",
        "FunctionOpen", "RankBossAppearanceMessageBox", "RankQuestRewardWindow",
    ];

    private readonly HashSet<string> m_Seen = [];

    protected override float FrameLength => 0.1f;

    [Fact]
    public void EveryEventComesUpAndEnds()
    {
        // The first message is there at once, the second comes with the first block. Then one touch opens the whole neighborhood, and with it everything else.
        ReturnToMap();
        CityBlockManager blocks = CityBlockManager.instance!;
        string[] neighborhood = [.. Servers.Life.Rules.Atlas.LotsOf(Servers.Life.Rules.Country.Sections.At(Country.Start)).Select(lot => lot.Id)];
        // Every lot must exist as a block before the tap that opens them together.
        StepUntil(() => neighborhood.All(blocks.Exists));
        Open(neighborhood[..1], "Rank up");
        Open(neighborhood, s_Expected);

        // The boss holds the next ranks back until he falls.
        m_Seen.Clear();
        int rank = GameWork.instance!.playerWork!.rank;
        BeatTheBoss();
        WaitFor("RankQuestRewardWindow", "RankupProduction");
        Assert.True(GameWork.instance.playerWork.rank > rank);

        // His fall brings more than one thing.
        for (int calm = 0; calm < 10; calm = IsMapFree ? calm + 1 : 0)
        {
            // Ten free looks in a row are needed: a window that comes up after nine sets the count
            // back to 0.
            ReturnToMap();
            Step(10);
        }

        // A MessageBox from an earlier stage would otherwise pass for the one about the
        // permission.
        m_Seen.Clear();
        ((Permissions)Host.Devices.Permissions).Change(Permission.Location, false);
        Step(20);
        Assert.Contains("MessageBox", m_Seen);
        Host.Tap("CloseButton");
        Step(20);
        Host.Tap("YesButton");
        Step(10);
        ReturnToMap();
    }

    private void BeatTheBoss()
    {
        StepUntil(() =>
        {
            Step(10);
            // ButtonBattle goes first when both can be touched. Taps repeat until the fight is
            // ready, as one button may only lead to the other.
            if (Array.Find(["ButtonBattle", "RankBossButton"], CanTouch) is { } button)
            {
                Host.Tap(button);
            }

            return PracticeFight.isReady;
        });
        // Leaves the boss a single hit point: of 500, 499 are taken. The next strike that lands
        // wins.
        PracticeFight.Model.monsterUnit.SetDamage(PracticeFight.Model.monsterUnit.currentHp - 1);
        StepUntil(() =>
        {
            PracticeFight.Strike(Host);
            Step(10);
            return PracticeFight.Stage.result == Result.Win;
        });

        // The map follows the player again.
        StepUntil(() => Screen == "Home" && CameraController.instance!.isLookAtMode);
    }

    /// <summary>
    /// The location is that of the first id, so ids must not be empty.
    /// </summary>
    private void Open(string[] ids, params string[] expected)
    {
        CityBlockManager.instance!.Tap(ids, Vector3.Zero, CityBlockManager.instance.GetLocation(ids[0]), "");
        WaitFor(expected);
    }

    private void WaitFor(params string[] expected)
    {
        // Going back to the map in each round clears away what is open, so that the next event can
        // come up.
        for (int i = 0; i < 20 && !expected.All(m_Seen.Contains); i++)
        {
            Step(10);
            ReturnToMap();
        }

        // Names just what is missing when it fails.
        Assert.Empty(expected.Except(m_Seen));
    }

    protected override void Watch()
    {
        m_Seen.Add(Screen);
        GameObject[] dialogs = [.. DialogTest.OpenDialogs];
        m_Seen.UnionWith(dialogs.Select(dialog => dialog.Name));
        m_Seen.UnionWith(dialogs.SelectMany(dialog => dialog.GetComponentsInChildren<Text>()).Select(text => text.Content));
        if (GameObject.Find("FunctionOpen") is not null)
        {
            m_Seen.Add("FunctionOpen");
        }
    }
}
