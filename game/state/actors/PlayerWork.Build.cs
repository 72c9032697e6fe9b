/*
 * Fills the player from the server's data and then calculates everything that depends on it. Build
 * takes hp and mp, the level, the pockets and the equipment in turn, and calls
 * CalculateEfficacyAndParameter last because that reads the level's parameters and the worn items.
 * Slots are emptied before they are filled, so a slot that the server leaves out ends up empty.
 * Items worn in several slots share one work, which WornItems hands out.
 */
using System;
using System.Collections.Generic;
using App.Data;
using App.Network.Entity.Player;

namespace App.Work;

public sealed partial class PlayerWork
{
    /// <summary>Takes over what the server says of the player. What it doesn't mention isn't worn any more.</summary>
    public void Build(Player player)
    {
        currentHp = player.hp;
        currentMp = player.mp;
        BuildLevel(player);
        BuildPockets(player);
        BuildEquipment(player);
        CalculateEfficacyAndParameter();
    }

    private static void Place<T>(T?[] slots, int slot, T? work)
        where T : class
    {
        // Slots count from 1 as the server sends them: slot 1 goes to position 0. A slot outside
        // the array, 0 included, is ignored without an error, and a null work empties the slot.
        if (slot >= 1 && slot <= slots.Length)
        {
            slots[slot - 1] = work;
        }
    }

    private void BuildLevel(Player player)
    {
        // The level follows from the experience points through the level table.
        PlayerLevel level = WorkUtilities.FindLevel(player.lvExp);
        // Has to be read before m_Lv is overwritten below; a level of 0 means that no Build has
        // run yet.
        bool isFirst = m_Lv == 0;
        m_LvExp = player.lvExp;
        m_Lv = level.lv;
        if (isFirst)
        {
            GameFunction.instance?.InitializePlayerLevel(m_Lv);
        }
        else
        {
            GameFunction.instance?.SetPlayerLevel(m_Lv);
        }

        // Base values are the level's own plus the player's extras: a level attack of 50 and an
        // extra of 3 give 53. Equipment isn't in them.
        SetParameter(ParameterType.Attack, level.attack + player.extraAttack);
        SetParameter(ParameterType.Defence, level.defence + player.extraDefence);
        SetParameter(ParameterType.MaxHp, level.maxHp + player.extraHp);
        SetParameter(ParameterType.MaxMp, level.maxMp + player.extraMp);
    }

    private void BuildPockets(Player player)
    {
        Array.Clear(m_PocketWorkArray);
        foreach (Pocket pocket in player.pockets)
        {
            Place(m_PocketWorkArray, pocket.slot, ItemFactory.CreateItemToolWork(pocket.id, pocket.inventoryCount, pocket.count, false));
        }
    }

    private void BuildEquipment(Player player)
    {
        Array.Clear(m_WeaponOrbWorkArray);
        Array.Clear(m_ShieldOrbWorkArray);
        Array.Clear(m_AccessoryWorkArray);

        // Has to see the whole player before the first Get, because each work is given its final
        // count when it is created.
        WornItems items = new(player);
        m_WeaponWork = player.weapon is { } weapon ? items.Get(weapon.id, weapon.inventoryCount, ItemFactory.CreateItemWeaponWork) : null;
        foreach (WeaponOrb orb in player.weaponOrbs)
        {
            Place(m_WeaponOrbWorkArray, orb.slot, items.Get(orb.id, orb.inventoryCount, ItemFactory.CreateItemOrbWork));
        }

        m_ShieldWork = player.shield is { } shield ? items.Get(shield.id, shield.inventoryCount, ItemFactory.CreateItemShieldWork) : null;
        foreach (ShieldOrb orb in player.shieldOrbs)
        {
            Place(m_ShieldOrbWorkArray, orb.slot, items.Get(orb.id, orb.inventoryCount, ItemFactory.CreateItemOrbWork));
        }

        m_ProtectorWork = player.protector is { } protector
            ? items.Get(protector.id, protector.inventoryCount, ItemFactory.CreateItemProtectorWork)
            : null;
        foreach (Accessory accessory in player.accessories)
        {
            Place(m_AccessoryWorkArray, accessory.slot, items.Get(accessory.id, accessory.inventoryCount, ItemFactory.CreateItemProtectorWork));
        }

        // The fields above were assigned directly and not through the setters, so the attributes
        // have to be brought up to date here.
        SetAttributeAttack();
        SetAttributeDefence();
    }

    /// <summary>One work for each item id, however many slots wear it, so that all of them see the same counts.</summary>
    private sealed class WornItems
    {
        private readonly Dictionary<int, int> m_CountDictionary = [];
        private readonly Dictionary<int, ItemWork?> m_ItemWorkDictionary = [];

        public WornItems(Player player)
        {
            Count(player.weapon?.id);
            Count(player.shield?.id);
            Count(player.protector?.id);
            Array.ForEach(player.weaponOrbs, orb => Count(orb.id));
            Array.ForEach(player.shieldOrbs, orb => Count(orb.id));
            Array.ForEach(player.accessories, accessory => Count(accessory.id));
        }

        /// <summary>Gives nothing when the id is that of an item of another kind.</summary>
        public T? Get<T>(int id, int inventoryCount, Func<int, int, int, bool, T?> create)
            where T : ItemWork
        {
            // The first caller creates the work and its inventoryCount is the one kept. Two
            // accessories with id 7 get the same work with a count of 2. A null result is stored
            // too, so creation isn't tried again.
            if (!m_ItemWorkDictionary.TryGetValue(id, out ItemWork? work))
            {
                work = create(id, inventoryCount, m_CountDictionary[id], false);
                m_ItemWorkDictionary.Add(id, work);
            }

            // An id already created as another kind of item gives null here, not an exception.
            return work as T;
        }

        private void Count(int? id)
        {
            // Null comes from a weapon, shield or protector that isn't worn.
            if (id is { } worn)
            {
                m_CountDictionary[worn] = m_CountDictionary.GetValueOrDefault(worn) + 1;
            }
        }
    }
}
