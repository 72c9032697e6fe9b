/*
 * Puts one player through the server's rules and through the game's own code, and compares what
 * both make of it: pieces worn and carried, level, and the top of HP and MP. The tests change
 * m_Player through short-lived turns, then call Reflect, which hands the server's answer to the
 * game and returns the game's view. GameWork.instance is static, so Reflect builds the game's side
 * only when there is none yet.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using App.UI;
using App.Work;
using Engine;
using Server.Players;
using Server.Rules;
using Xunit;
using Wire = App.Network.Entity;

namespace Tests.Servers;

/// <summary>The game works out from the server's answers what the server reckons with.</summary>
public sealed class ReckoningTests : EngineTest
{
    private const int Morning = 1_775_034_000;
    private const int Potion = 310000001;
    private const int FootbathTicket = 310000016;
    private const int CobbleSword = 330000003;
    private const int BriskBoots = 354000002;
    private const int SunOrb = 380000006;

    private readonly Player m_Player = NewPlayer.Make(Life.Rules, 8, "はる", 109010101, Morning, new Random(8));

    [Fact]
    public void PiecesInPocketsAndOnThePlayerCountOnce()
    {
        Bag.Add(Turn(), Potion, 2);
        Bag.Add(Turn(), SunOrb, 3);
        Wear();

        PlayerWork player = Reflect();

        IEnumerable<ItemWork?> items =
            [player.weaponWork, player.shieldWork, player.protectorWork, .. player.weaponOrbWorkArray, .. player.accessoryWorkArray, .. player.pocketWorkArray];
        // Counts are totals, not pieces per place: 3 orbs given here and 2 in Wear make 5, shown
        // at both orb places. The shield was put on by no one here, so it belongs to the new
        // player's outfit. Empty places are null and dropped by OfType.
        Assert.Equal(
            [(CobbleSword, 1), (340000001, 1), (351000001, 1), (SunOrb, 5), (SunOrb, 5), (BriskBoots, 1), (Potion, 7)],
            items.OfType<ItemWork>().Select(item => (item.itemId, item.count)));
    }

    [Fact]
    public void HpAndMpHaveTheSameTop()
    {
        Wear();
        // Begun before the loop, so the boost counts at every level and the game has to add it
        // from the field efficacies.
        Boosts.Begin(Turn(), Effects.Of(Life.Rules.Tables, FootbathTicket).First());
        // Sets the experience to the very number in each level's row, where being off by one would
        // show.
        foreach (int experience in Life.Rules.Tables.Levels.Select(level => level.LvExp))
        {
            m_Player.Experience = experience;
            PlayerWork player = Reflect();
            Assert.Equal((Strength.Level(Turn()).Lv, Strength.MaxHp(Turn()), Strength.MaxMp(Turn())), (player.lv, player.maxHp, player.maxMp));
        }
    }

    /// <summary>
    /// A new turn for each call, with the same time and seed; what lasts between calls is in
    /// m_Player.
    /// </summary>
    private Turn Turn() => new(Life.Rules, m_Player, Morning, new Random(1));

    /// <summary>A sword with two of its orbs' three places, and boots.</summary>
    private void Wear()
    {
        // The pieces go into the bag before the outfit names them. The protector is not added, so
        // it has to be among what NewPlayer gives.
        Bag.Add(Turn(), CobbleSword, 1);
        Bag.Add(Turn(), SunOrb, 2);
        Bag.Add(Turn(), BriskBoots, 1);
        Outfits.Change(Turn(), new Wire.Player.PlayerWeaponAndOrbsUpdating
        {
            weapon = CobbleSword,
            orbs = [new Wire.Player.WeaponOrb { slot = 1, id = SunOrb }, new Wire.Player.WeaponOrb { slot = 3, id = SunOrb }],
        });
        Outfits.Change(Turn(), new Wire.Player.PlayerProtectorAndAccessoriesUpdating
        {
            protector = 351000001,
            accessories = [new Wire.Player.Accessory { slot = 2, id = BriskBoots }],
        });
    }

    private PlayerWork Reflect()
    {
        if (GameWork.instance is null)
        {
            // Tables and texts are set up before GameWork starts its work.
            MasterTables.Load(Host);
            new GameObject("Texts").AddComponent<LocalizeManager>();
            new GameObject("State").AddComponent<GameWork>().InitializeWork();
        }

        Wire.Player.PlayerWithOtherParams told = Profile.Tell(Turn());
        GameWork.instance!.ReflectPlayer(told.player!);
        GameWork.instance.ReflectFieldEfficacies(told.fieldEfficacies);
        return GameWork.instance.playerWork!;
    }
}
