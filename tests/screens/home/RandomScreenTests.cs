using System;
using System.Linq;
using App.Data;
using App.Network.Entity.Player;
using App.Network.Service.My;
using App.Work;
using Engine;
using Fwk.Scene;
using Xunit;

namespace Tests;

/// <summary>Hands the screens behind the map, one after the other, to somebody who touches anything at any time.</summary>
public sealed class RandomScreenTests() : LongPlayTest(
    """
    open a block,,guardian,,,0
    open a block,,chest,,,100
    """), IBrowser
{
    /// <summary>All that the menus lead to.</summary>
    private const string kScreens = "Quest ItemDrip MonsterDrip TreasureBox ItemBox EquipmentCustomization PocketRegistration MagicCustomization "
        + "ItemShop MenuShop PurchaseShop PresentBox OptionSetting PlayerStatus BGMSelection SkinSelection MonsterDictionary Battle";

    /// <summary>Things of each kind: potions, books, gear, orbs, patches.</summary>
    private static readonly int[] s_Belongings = [310000001, 311000001, 311000002, 320000001, 330000001, 340000001, 351000001, 354000001, 380000001, 390000002];

    /// <summary>What heals, burns and sends to sleep.</summary>
    private static readonly int[] s_Pockets = [310000001, 311000001, 311000002];

    private int m_Fights;

    /// <summary>SCREENS="Quest ItemBox" picks some, ACTIONS says how many touches each gets, SEED finds a failure again.</summary>
    [Fact]
    public void NothingFailsInAnyScreenAndThereIsAlwaysAWayOn()
    {
        Host.Devices.Browser = this;
        Prosper();
        foreach (string screen in (Environment.GetEnvironmentVariable("SCREENS") ?? kScreens).Split(' '))
        {
            PlayAtRandom(ReadLength("ACTIONS", 30), ReadLength("SEED", 1), () => EnterAgain(screen));
        }
    }

    bool IBrowser.Open(string url) => true;

    /// <summary>Everything is open to the player, who has some of all kinds of things.</summary>
    private void Prosper()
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
        GameFunction.instance!.InitializePlayerLevel(9);
        GameFunction.instance.InitializePlayerRank(9);
    }

    /// <summary>Whoever has found the way out to the map goes in again. Every fight is against somebody else.</summary>
    private void EnterAgain(string screen)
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
}
