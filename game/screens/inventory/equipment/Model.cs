using System;
using System.Collections.Generic;
using System.Linq;
using App.Network.Service.My;
using App.Sequence.Inventory;
using App.UI;
using App.Work;
using Engine;

namespace App.Sequence.EquipmentCustomization;

/// <summary>What the player wears, and the rules by which that changes.</summary>
public sealed partial class Model : Component, ItemIconContent.IActivator
{
    private PlayerWork m_PlayerWork = null!;

    public InventoryList inventory { get; private set; } = null!;

    public PlayerWork playerWork => m_PlayerWork;

    public void Setup() => m_PlayerWork = GameWork.instance!.playerWork!;

    /// <summary>Of orbs and accessories one piece is needed for each slot.</summary>
    public bool IsActive(ItemWork itemWork) => itemWork.kind2 is not (ItemKind2.Orb or ItemKind2.Accessory) || itemWork.bagCount > 0;

    public ItemWork? Get(Slot slot) => slot switch
    {
        { kind: EquipmentKind.Weapon } => m_PlayerWork.weaponWork,
        { kind: EquipmentKind.Shield } => m_PlayerWork.shieldWork,
        { kind: EquipmentKind.Protector } => m_PlayerWork.protectorWork,
        { kind: EquipmentKind.Accessory } => m_PlayerWork.accessoryWorkArray[slot.index],
        { group: EquipmentGroup.Weapon } => m_PlayerWork.weaponOrbWorkArray[slot.index],
        _ => m_PlayerWork.shieldOrbWorkArray[slot.index],
    };

    /// <summary>There are as many orbs as the weapon or shield has holes.</summary>
    public bool IsUsable(Slot slot) => slot.kind != EquipmentKind.Orb || slot.index < (Get(Slot.GetMain(slot.group))?.orbSlot ?? 0);

    public bool IsEquipped(ItemWork itemWork) => Slot.All.Any(slot => Get(slot)?.itemId == itemWork.itemId);

    /// <summary>Puts an item into a slot in place of what was there, or empties it. False when the rules are against it; then nothing has changed.</summary>
    /// <param name="slot">Where.</param>
    /// <param name="itemWork">None to empty it.</param>
    /// <param name="checkCount">A piece must be in the bag; else it only changes its place.</param>
    public bool Change(Slot slot, ItemWork? itemWork, bool checkCount = true)
    {
        ItemWork? previous = Get(slot);
        if (itemWork is not null && (!IsUsable(slot) || !MayWear(slot, itemWork) || (checkCount && itemWork.bagCount < 1 && previous?.itemId != itemWork.itemId)))
        {
            return false;
        }

        previous?.RemoveEquipment();
        itemWork?.Equip();
        itemWork?.isNew = false;
        Set(slot, itemWork);
        TakeOffUselessOrbs(slot.group);
        return true;
    }

    /// <summary>Exchanges what two slots of one kind hold; either may be free.</summary>
    public bool Swap(Slot source, Slot target)
    {
        if (source.kind != target.kind || source.group != target.group || !IsUsable(target))
        {
            return false;
        }

        ItemWork?[] before = Store();
        ItemWork? moved = Get(source);
        if (Change(source, Get(target), false) && Change(target, moved, false))
        {
            return true;
        }

        Restore(before);
        return false;
    }

    /// <summary>Shows what it would be like to wear something, then all is as before.</summary>
    /// <param name="slot">Where.</param>
    /// <param name="itemWork">None to try it without anything.</param>
    /// <param name="onTry">Sees the player as he would be.</param>
    /// <returns>False when it can't be worn there.</returns>
    public bool Try(Slot slot, ItemWork? itemWork, Action onTry)
    {
        ItemWork?[] before = Store();
        if (!Change(slot, itemWork))
        {
            return false;
        }

        m_PlayerWork.CalculateEfficacyAndParameter();
        onTry();
        Restore(before);
        m_PlayerWork.CalculateEfficacyAndParameter();
        return true;
    }

    public static MyInventory.Filter GetFilter(EquipmentKind kind) => kind switch
    {
        EquipmentKind.Accessory => MyInventory.Filter.Accessory,
        EquipmentKind.Orb => MyInventory.Filter.Orb,
        EquipmentKind.Protector => MyInventory.Filter.Armor,
        EquipmentKind.Shield => MyInventory.Filter.Shield,
        _ => MyInventory.Filter.Weapon,
    };

    protected override void OnCreate() => inventory = new InventoryList(this, () => Slot.All.Select(Get));

    /// <summary>Of most accessories one can wear only one of a sort.</summary>
    private bool MayWear(Slot slot, ItemWork itemWork) => itemWork.kind2 == slot.itemKind
        && (slot.kind != EquipmentKind.Accessory || itemWork.isDuplicate
            || !m_PlayerWork.accessoryWorkArray.Where((_, index) => index != slot.index).Any(other => other?.kind1 == itemWork.kind1));

    /// <summary>Orbs for which a weapon or shield has no holes go back into the bag.</summary>
    private void TakeOffUselessOrbs(EquipmentGroup group)
    {
        foreach (Slot slot in Slot.GetAll(group).Where(slot => !IsUsable(slot)))
        {
            Get(slot)?.RemoveEquipment();
            Set(slot, null);
        }
    }

    private ItemWork?[] Store() => [.. Slot.All.Select(Get)];

    private void Restore(IEnumerable<ItemWork?> items)
    {
        foreach ((Slot slot, ItemWork? item) in Slot.All.Zip(items))
        {
            Get(slot)?.RemoveEquipment();
            item?.Equip();
            Set(slot, item);
        }
    }

    private void Set(Slot slot, ItemWork? itemWork)
    {
        switch (slot)
        {
            case { kind: EquipmentKind.Weapon }:
                m_PlayerWork.SetWeapon((ItemWeaponWork?)itemWork);
                break;
            case { kind: EquipmentKind.Shield }:
                m_PlayerWork.SetShield((ItemShieldWork?)itemWork);
                break;
            case { kind: EquipmentKind.Protector }:
                m_PlayerWork.SetProtector((ItemProtectorWork?)itemWork);
                break;
            case { kind: EquipmentKind.Accessory }:
                m_PlayerWork.SetAccessory(slot.index, (ItemProtectorWork?)itemWork);
                break;
            case { group: EquipmentGroup.Weapon }:
                m_PlayerWork.SetWeaponOrb(slot.index, (ItemOrbWork?)itemWork);
                break;
            default:
                m_PlayerWork.SetShieldOrb(slot.index, (ItemOrbWork?)itemWork);
                break;
        }
    }
}
