using System;
using System.Linq;
using App.Network.Entity.Player;
using App.Network.Service.My;

namespace App.Sequence.EquipmentCustomization;

public sealed partial class Model
{
    /// <summary>Tells the server what the player wears of one group.</summary>
    public void Update(EquipmentGroup group)
    {
        int? main = Get(Slot.GetMain(group))?.itemId;
        switch (group)
        {
            case EquipmentGroup.Weapon:
                new MyPlayerWeaponAndOrbs().Put(
                    new PlayerWeaponAndOrbsUpdating { weapon = main, orbs = GetOthers(group, static (slot, id) => new WeaponOrb { slot = slot, id = id }) }, null);
                break;
            case EquipmentGroup.Shield:
                new MyPlayerShieldAndOrbs().Put(
                    new PlayerShieldAndOrbsUpdating { shield = main, orbs = GetOthers(group, static (slot, id) => new ShieldOrb { slot = slot, id = id }) }, null);
                break;
            case EquipmentGroup.Protector:
                new MyPlayerProtectorAndAccessories().Put(
                    new PlayerProtectorAndAccessoriesUpdating
                    {
                        protector = main,
                        accessories = GetOthers(group, static (slot, id) => new Accessory { slot = slot, id = id }),
                    },
                    null);
                break;
        }

        // What made the player stronger may be gone, and the server counts at once.
        m_PlayerWork.ClampHpMp();
    }

    /// <param name="group">Which one.</param>
    /// <param name="make">Gets the slot's number, from 1 on, and the item's id.</param>
    private T[] GetOthers<T>(EquipmentGroup group, Func<sbyte, int, T> make) =>
        [.. Enumerable.Range(0, Slot.OtherCount).Where(index => Get(Slot.GetOther(group, index)) is not null)
            .Select(index => make((sbyte)(index + 1), Get(Slot.GetOther(group, index))!.itemId))];
}
