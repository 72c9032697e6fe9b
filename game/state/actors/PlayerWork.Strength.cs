/*
 * Works out the player's attack, defence, race resistance and attribute shares from the level's
 * parameters and the worn items. CalculateEfficacyAndParameter is the centre: it empties what the
 * last run left, collects the efficacies of the items, executes them, and then derives the public
 * values. Those values are stored, not computed on reading, so they are out of date between a
 * change of equipment and the next call. Base attribute attack and defence are kept apart from
 * this and are renewed by the setters.
 */
using System;
using System.Collections.Generic;

namespace App.Work;

public sealed partial class PlayerWork
{
    private readonly EquipmentEfficacyWork m_EquipmentEfficacyWork = new();
    private readonly EfficacyTarget m_EfficacyTarget = new();
    private readonly EfficacyTarget m_EquipmentEfficacyTarget = new();
    private readonly Dictionary<AttributeType, ParameterWork> m_EquipmentParameterWorkDictionary = new(new AttributeTypeEqualityComparer());
    /// <summary>
    /// Holds resistance in percent, summed by race id. A sum of 30 leaves 1 - 0.3 = 0.7 of the
    /// damage; 120 would give -0.2 and is held at 0. A race without an entry leaves the full 1.
    /// </summary>
    private readonly Dictionary<int, float> m_RateDefenceCoefficient = [];
    /// <summary>
    /// Can't be readonly because the factory takes it by ref. 32 is only the starting capacity.
    /// </summary>
    private List<EfficacyWork> m_EfficacyWorkList = new(32);
    private List<EfficacyWork> m_EquipmentEfficacyWorkList = new(32);
    private readonly ItemOrbWork?[] m_WeaponOrbWorkArray = new ItemOrbWork?[Constants.PlayerWeaponOrbSlotCount];
    private readonly ItemOrbWork?[] m_ShieldOrbWorkArray = new ItemOrbWork?[Constants.PlayerShieldOrbSlotCount];
    private readonly ItemProtectorWork?[] m_AccessoryWorkArray = new ItemProtectorWork?[Constants.PlayerAccessorySlotCount];
    private ItemWeaponWork? m_WeaponWork;
    private ItemShieldWork? m_ShieldWork;
    private ItemProtectorWork? m_ProtectorWork;

    /// <summary>Attack with the weapon.</summary>
    public int attack { get; private set; }

    /// <summary>Attack as menus show it: with the weapon and the power of its attributes.</summary>
    public int attackUI { get; private set; }

    public int attackNoEquipment { get; private set; }

    /// <summary>Defence with shield, protector and accessories.</summary>
    public int defence { get; private set; }

    public int defenceNoEquipment { get; private set; }

    public EfficacyTarget efficacyTarget => m_EfficacyTarget;

    /// <summary>The equipment's own share of attribute attack.</summary>
    public Dictionary<AttributeType, ParameterWork> equipmentParameterWorkDictionary => m_EquipmentParameterWorkDictionary;

    public ItemWeaponWork? weaponWork => m_WeaponWork;

    public ItemShieldWork? shieldWork => m_ShieldWork;

    public ItemProtectorWork? protectorWork => m_ProtectorWork;

    public ItemOrbWork?[] weaponOrbWorkArray => m_WeaponOrbWorkArray;

    public ItemOrbWork?[] shieldOrbWorkArray => m_ShieldOrbWorkArray;

    public ItemProtectorWork?[] accessoryWorkArray => m_AccessoryWorkArray;

    /// <summary>What is left of the damage that a monster of the race deals.</summary>
    public float GetRateDefenceCoefficient(int race) =>
        m_RateDefenceCoefficient.TryGetValue(race, out float total) ? MathF.Max(1f + (total * -0.01f), 0f) : 1f;

    /// <summary>Works out anew all that follows from the equipment; call it after changing any of it.</summary>
    public void CalculateEfficacyAndParameter()
    {
        ClearEfficacyBuffer();
        m_EquipmentEfficacyWork.ClearEfficacyBuffer();
        // AddEfficacies appends to these lists, so without clearing them a weapon still worn would
        // be executed twice and one taken off would go on working.
        m_EfficacyWorkList.Clear();
        m_EquipmentEfficacyWorkList.Clear();

        AddEfficacies(m_WeaponWork);
        AddEfficacies(m_ShieldWork);
        // Only orbs in slots that the weapon offers give efficacies; with no weapon the count is 0
        // and none do. The shield's orbs follow the same rule.
        AddEfficacies(m_WeaponOrbWorkArray, m_WeaponWork?.orbSlot ?? 0);
        AddEfficacies(m_ShieldOrbWorkArray, m_ShieldWork?.orbSlot ?? 0);
        AddEfficacies(m_AccessoryWorkArray, m_AccessoryWorkArray.Length);
        // Each list runs against its own target, which keeps the equipment's share apart from the
        // player's whole.
        EfficacyExecutor.ExecuteOneShot(m_EfficacyWorkList, m_EfficacyTarget, force: false);
        EfficacyExecutor.ExecuteOneShot(m_EquipmentEfficacyWorkList, m_EquipmentEfficacyTarget, force: false);

        CalculateAll();
        // Reads the parameter buffers, so it has to wait until the efficacies have been executed.
        // The same goes for the defence.
        CalculateAttack();
        CalculateDefence();
        CalculateRateDefenceCoefficient();
        CalculateEquipmentParameters();
    }

    public void SetWeapon(ItemWeaponWork? itemWork)
    {
        m_WeaponWork = itemWork;
        SetAttributeAttack();
    }

    public void SetShield(ItemShieldWork? itemWork)
    {
        m_ShieldWork = itemWork;
        SetAttributeDefence();
    }

    public void SetProtector(ItemProtectorWork? itemWork)
    {
        m_ProtectorWork = itemWork;
        SetAttributeDefence();
    }

    public void SetWeaponOrb(int index, ItemOrbWork? itemWork) => Place(m_WeaponOrbWorkArray, index + 1, itemWork);

    public void SetShieldOrb(int index, ItemOrbWork? itemWork) => Place(m_ShieldOrbWorkArray, index + 1, itemWork);

    public void SetAccessory(int index, ItemProtectorWork? itemWork)
    {
        Place(m_AccessoryWorkArray, index + 1, itemWork);
        SetAttributeDefence();
    }

    private void AddEfficacies(ItemWork?[] items, int count)
    {
        // The smaller number wins: with three slots and an array of two, only two are read. Empty
        // slots are passed on as null and skipped.
        for (int i = 0; i < Math.Min(count, items.Length); i++)
        {
            AddEfficacies(items[i]);
        }
    }

    private void AddEfficacies(ItemWork? item)
    {
        if (item is not null)
        {
            // The same group goes into both lists, one for each target.
            EfficacyFactory.CreateEfficacyWork(ref m_EfficacyWorkList!, item.efficacyGroupId);
            EfficacyFactory.CreateEfficacyWork(ref m_EquipmentEfficacyWorkList!, item.efficacyGroupId);
        }
    }

    private void CalculateAttack()
    {
        float coefficient = GetParameterBufferCoefficient(ParameterFlag.Attack);
        // The cast comes before the addition, so the sum is made in long and can't overflow an
        // int.
        long value = (long)GetParameter(ParameterType.Attack) + GetParameterBufferValue(ParameterFlag.Attack);
        attackNoEquipment = Calculate(value, coefficient);
        // Differs from attackNoEquipment only by the weapon's attackValue, which is added before
        // the coefficient is applied and so is affected by it. The buffer is part of both.
        attack = Calculate(value + (m_WeaponWork?.attackValue ?? 0), coefficient);
        attackUI = attack;
        foreach (AttributePair pair in m_WeaponWork?.attributeArray ?? [])
        {
            // Added after the coefficient, so a part worth 5 adds exactly 5. An id of 0 marks an
            // unused part, whose value is ignored.
            attackUI += pair.id == 0 ? 0 : pair.value;
        }
    }

    private void CalculateDefence()
    {
        float coefficient = GetParameterBufferCoefficient(ParameterFlag.Defence);
        long value = (long)GetParameter(ParameterType.Defence) + GetParameterBufferValue(ParameterFlag.Defence);
        defenceNoEquipment = Calculate(value, coefficient);

        // Everything worn is added to the same value before the coefficient is applied once to the
        // whole. defenceNoEquipment was taken above, before this changes value.
        value += (m_ShieldWork?.defenceValue ?? 0) + (m_ProtectorWork?.defenceValue ?? 0);
        foreach (ItemProtectorWork? accessory in m_AccessoryWorkArray)
        {
            value += accessory?.defenceValue ?? 0;
        }

        defence = Calculate(value, coefficient);
    }

    /// <summary>Orbs count here even where the weapon or shield has no slot for them.</summary>
    private void CalculateRateDefenceCoefficient()
    {
        // The entries below are added to what is already there, so old sums have to go first.
        m_RateDefenceCoefficient.Clear();
        AddRaceResistance(m_WeaponWork?.raceResistId, m_WeaponWork?.raceResistValue);
        AddRaceResistance(m_ShieldWork?.raceResistId, m_ShieldWork?.raceResistValue);
        AddRaceResistance(m_ProtectorWork?.raceResistId, m_ProtectorWork?.raceResistValue);
        foreach (ItemOrbWork? orb in m_WeaponOrbWorkArray)
        {
            AddRaceResistance(orb?.raceResistId, orb?.raceResistValue);
        }

        foreach (ItemOrbWork? orb in m_ShieldOrbWorkArray)
        {
            AddRaceResistance(orb?.raceResistId, orb?.raceResistValue);
        }

        foreach (ItemProtectorWork? accessory in m_AccessoryWorkArray)
        {
            AddRaceResistance(accessory?.raceResistId, accessory?.raceResistValue);
        }
    }

    private void AddRaceResistance(int? race, float? value)
    {
        // Null comes from an empty slot and 0 from an item without a race; neither makes an entry.
        // Pieces against the same race add up: 10 from the weapon and 5 from an orb make 15.
        if (race is { } id and not 0)
        {
            m_RateDefenceCoefficient[id] = m_RateDefenceCoefficient.GetValueOrDefault(id) + (value ?? 0f);
        }
    }

    private void CalculateEquipmentParameters()
    {
        for (int i = 0; i < Constants.AttributeTypeLength; i++)
        {
            // Bit i of the flags stands for attribute type i, so i = 3 asks for flag 8. Both enums
            // have to keep this order.
            var flag = (AttributeFlag)(1 << i);
            // Each run replaces the entry of every attribute, so the dictionary needs no clearing.
            // An object taken from it earlier doesn't follow later changes.
            m_EquipmentParameterWorkDictionary[(AttributeType)i] = new ParameterWork(
                m_EquipmentEfficacyWork.GetAttributeAttackBufferValue(flag),
                m_EquipmentEfficacyWork.GetAttributeAttackBufferCoefficient(flag));
        }
    }

    /// <summary>The weapon's own attributes; of two parts with the same attribute the later one counts.</summary>
    private void SetAttributeAttack()
    {
        // Starts from 0 so that attributes of the previous weapon don't remain where the new one
        // has none.
        for (int i = 0; i < Constants.AttributeTypeLength; i++)
        {
            SetAttributeAttack((AttributeType)i, 0);
        }

        foreach (AttributePair pair in m_WeaponWork?.attributeArray ?? [])
        {
            // Ids that stand for no attribute type are passed over.
            if (Convert.DefineId2AttributeType(out AttributeType type, pair.id))
            {
                SetAttributeAttack(type, pair.value);
            }
        }
    }

    private void SetAttributeDefence()
    {
        for (int i = 0; i < Constants.AttributeTypeLength; i++)
        {
            // Reads the arrays by attribute type, so each item's array needs at least
            // AttributeTypeLength entries. The sum replaces the old value, so calling this again
            // changes nothing.
            int value = (m_ShieldWork?.attributeDefenceArray[i] ?? 0) + (m_ProtectorWork?.attributeDefenceArray[i] ?? 0);
            foreach (ItemProtectorWork? accessory in m_AccessoryWorkArray)
            {
                value += accessory?.attributeDefenceArray[i] ?? 0;
            }

            SetAttributeDefence((AttributeType)i, value);
        }
    }
}
