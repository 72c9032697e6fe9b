using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using App.Data;
using App.General;
using App.Network.Entity.Player;
using App.Network.Service.My;
using App.Work;
using Engine;
using Fwk.Scene;
using Xunit;

namespace Tests;

/// <summary>Base of tests that hand the game to somebody who touches anything at any time. Nothing may fail, and every hundred touches there is a way back to the map.</summary>
public abstract class RandomHandTest : LongPlayTest, IBrowser
{
    private const int Failures = 30;
    private const string Servers = "servers";

    /// <summary>Things of each kind: potions, books, gear, orbs, patches.</summary>
    private static readonly int[] s_Belongings = [310000001, 311000001, 311000002, 320000001, 330000001, 340000001, 351000001, 354000001, 380000001, 390000002];

    /// <summary>What heals, burns and sends to sleep.</summary>
    private static readonly int[] s_Pockets = [310000001, 311000001, 311000002];

    private readonly List<string> m_Failures = [];
    private int m_Fights;

    protected RandomHandTest(string numbers)
        : base(numbers, playersFolder: Servers)
    {
        Host.Devices.Browser = this;
    }

    /// <summary>All that the menus lead to.</summary>
    protected static string[] Screens { get; } = (Environment.GetEnvironmentVariable("SCREENS")
        ?? "Quest ItemDrip MonsterDrip TreasureBox ItemBox EquipmentCustomization PocketRegistration MagicCustomization "
        + "ItemShop MenuShop PurchaseShop PresentBox OptionSetting PlayerStatus BGMSelection SkinSelection MonsterDictionary ReceiveBlockBonus Battle").Split(' ');

    void IBrowser.Open(string url, Action? onFailure)
    {
    }

    /// <summary>Plays on after a failure, and fails at the end.</summary>
    /// <param name="actions">How many touches.</param>
    /// <param name="seed">Finds a failure again.</param>
    /// <param name="prepare">Called before each touch with its number.</param>
    protected void PlayAtRandom(int actions, int seed, Action<int> prepare)
    {
        RandomHand hand = new(Host, seed, Step);
        StringWriter faults = new();
        TextWriter console = Console.Error;
        Console.SetError(TextWriter.Synchronized(faults));
        for (int i = 1; i <= actions && m_Failures.Count < Failures; i++)
        {
            try
            {
                prepare(i);
                hand.Act();
                AssertNoFaults(faults);
                if (i % 100 == 0 || i == actions)
                {
                    hand.CalmDown();
                    ReturnToMap();
                    AssertBackKeyIsFree();
                    AssertServersAgree();
                }
                else
                {
                    AssertNoComplaints();
                }
            }
            catch (Exception failure) when (failure is not OperationCanceledException)
            {
                OnFailure($"Seed {seed}, action {i}: {hand.Trail}\n{failure.Message}");
            }
        }

        Console.SetError(console);
        Assert.True(m_Failures.Count == 0, string.Join("\n\n", m_Failures));
    }

    /// <summary>Starts the game anew, for only so can it go on.</summary>
    protected virtual void OnFailure(string told)
    {
        m_Failures.Add(told);
        AppManager.instance!.HotReset();
        StepUntil(static () => Screen == "Logo");
        ReturnToMap();
    }

    /// <summary>Goes to a screen where the map is free. Every fight is against somebody else.</summary>
    protected void Enter(string screen)
    {
        if (!IsMapFree)
        {
            return;
        }

        if (screen == "Battle")
        {
            int[] monsters = [.. Database.instance!.monsterDataDictionary!.Keys];
            PracticeFight.Begin(monsters[m_Fights % monsters.Length], isBackFromShop: m_Fights++ % 5 == 4);
        }
        else
        {
            SequenceManager.instance!.RequestChange(screen, true);
        }

        Step(30);
    }

    /// <summary>The servers tell there what they can't answer.</summary>
    private static void AssertNoFaults(StringWriter faults)
    {
        string told = "";
        if (faults.GetStringBuilder().Length > 0)
        {
            lock (Console.Error)
            {
                told = faults.ToString();
                faults.GetStringBuilder().Clear();
            }
        }

        Assert.Empty(told);
    }

    /// <summary>The game shows what the servers' file has. Answers that are still on their way get some time.</summary>
    private void AssertServersAgree()
    {
        IReadOnlyList<string> differences = [];
        for (int tries = 0; tries < 20; tries++)
        {
            Step(30);
            differences = new Agreement(KeptPlayer.Read(Path.Combine(DataFolder, Servers), Clock)).ComparePlayer().Differences;
            if (differences.Count == 0)
            {
                return;
            }
        }

        Assert.Fail($"Game and servers don't agree on {string.Join("; ", differences)}");
    }

    /// <summary>On the map the back key asks whether to leave, unless somebody keeps it locked.</summary>
    private void AssertBackKeyIsFree()
    {
        bool isAsked = false;
        for (int tries = 0; tries < 5 && !isAsked; tries++)
        {
            // Something that the map presents may be faster.
            Host.Hit(Key.Escape);
            Step(20);
            isAsked = Touching.CanTap("NoButton");
            ReturnToMap();
        }

        Assert.True(isAsked, $"The back key is locked. {Describe()}");

        // Nor does it do anything for a screen or a window that has gone.
        Assert.DoesNotContain("Content=none", BackKey.instance!.Describe(), StringComparison.Ordinal);
    }

    /// <summary>Everything is open to the player, who has some of all kinds of things.</summary>
    protected void Prosper()
    {
        foreach (int item in s_Belongings)
        {
            Gift.Give(item, 5, StepUntil);
        }

        // Each has a chest: some are in hand, the others on ice.
        OpenedBlocks.Open(OpenedBlocks.Neighborhoods.SelectMany(static lots => lots).Take(18));
        Gift.GiveStones(200, StepUntil);

        bool isPacked = false;
        new MyPlayerPockets().Put([.. s_Pockets.Select(static (item, index) => new PlayerPocketUpdating { slot = (sbyte)(index + 1), id = item, count = 5 })], () => isPacked = true);
        StepUntil(() => isPacked);

        GameWork.instance!.SetUpdateRequestOfPlayer();
        GameWork.instance.SetUpdateRequestOfWalkStone();
        GameWork.instance.SetUpdateRequestOfTreasureBoxSlot();
        GameFunction.instance!.InitializePlayerLevel(9);
        GameFunction.instance.InitializePlayerRank(9);
    }
}
