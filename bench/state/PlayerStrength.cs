/*
 * Builds a player with equipment from the loaded master data and counts the bytes that working out
 * the totals allocates. Measure checks that the equipment took effect, then has AllocatedBy repeat
 * the calculation in several rounds and reports the lowest count.
 */
using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using App.Network.Entity.Player;
using App.Work;
using Engine;

namespace Bench;

/// <summary>What it allocates to work out the totals of a player who wears something in every slot.</summary>
internal static class PlayerStrength
{
    /// <summary>
    /// If each call allocated 24 bytes, every round would count at least 24,000, so the minimum
    /// would still show it.
    /// </summary>
    private const int Rounds = 5;
    /// <summary>
    /// The figure's name says 1,000 as well, so both change together.
    /// </summary>
    private const int Runs = 1000;

    public static IEnumerable<Figure> Measure()
    {
        string folder = Directory.CreateTempSubdirectory().FullName;
        using EngineHost host = new(new EngineOptions { ContentFolder = Path.Combine(AppContext.BaseDirectory, "content"), DataFolder = folder, CacheFolder = folder });
        Tests.MasterTables.Load(host);
        PlayerWork player = new("player", "player");
        player.Build(Equipped());
        // Totals no higher than those without equipment mean that it added nothing, and the count
        // would then be for a bare player.
        if (player.attackUI <= player.attackNoEquipment || player.defence <= player.defenceNoEquipment)
        {
            throw new InvalidOperationException("The player wears nothing.");
        }

        // The runtime may allocate something of its own in one round; the totals would in every round.
        long allocated = Enumerable.Range(0, Rounds).Min(_ => AllocatedBy(player));
        yield return new Figure("Player: bytes allocated by 1,000 totals", allocated, 0);
    }

    private static long AllocatedBy(PlayerWork player)
    {
        // Counts this thread alone, so allocations on another one would not show.
        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < Runs; i++)
        {
            player.CalculateAll();
        }

        return GC.GetAllocatedBytesForCurrentThread() - before;
    }

    private static Player Equipped() => new()
    {
        lvExp = 1000,
        weapon = new Weapon { id = 330000010 },
        weaponOrbs = [new WeaponOrb { slot = 1, id = 380000001 }, new WeaponOrb { slot = 2, id = 380000002 }, new WeaponOrb { slot = 3, id = 380000003 }],
        shield = new Shield { id = 340000005 },
        shieldOrbs = [new ShieldOrb { slot = 1, id = 380000004 }, new ShieldOrb { slot = 2, id = 380000005 }],
        protector = new Protector { id = 351000005 },
        accessories = [new Accessory { slot = 1, id = 354000002 }, new Accessory { slot = 2, id = 354000004 }, new Accessory { slot = 3, id = 355000001 }],
        pockets = [],
    };
}
