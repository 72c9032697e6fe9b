/*
 * Holds, for each kind of equipment, the rows of the sort window as a text and the order it stands
 * for. The lists are put together from shared pieces, and a row with links leads to a second list
 * instead of sorting. View remembers a choice by its index in these arrays, so the order of the
 * rows matters beyond how they look.
 */
using System.Linq;
using static App.Work.ItemSortFilter;

namespace App.Sequence.EquipmentCustomization;

/// <summary>By what each kind of equipment can be sorted.</summary>
internal static class SortSettings
{
    /// <summary>In the order of the sorts by element.</summary>
    private static readonly string[] s_Attributes =
    [
        "SYSTEM_SORT_ATTR_NONE", "SYSTEM_SORT_ATTR_BEAT", "SYSTEM_SORT_ATTR_SLASH", "SYSTEM_SORT_ATTR_EXPLOSION", "SYSTEM_SORT_ATTR_PIERCE",
        "SYSTEM_SORT_ATTR_FIRE", "SYSTEM_SORT_ATTR_COLD", "SYSTEM_SORT_ATTR_THUNDER", "SYSTEM_SORT_ATTR_DARK", "SYSTEM_SORT_ATTR_LIGHT",
    ];

    /// <summary>
    /// These rows open each list. Row 0 is also what a kind is sorted by before the player has
    /// chosen, so that is the item id.
    /// </summary>
    private static readonly SortSetting[] s_Common = [new("SYSTEM_SORT_ITEM_ID", Sort.ItemId), new("SYSTEM_SORT_GET", Sort.Get)];

    private static readonly SortSetting[] s_Abnormals =
    [
        new("SYSTEM_SORT_ABNO_PAIN", Sort.AbnormalDot),
        new("SYSTEM_SORT_ABNO_SLEEP", Sort.AbnormalSleep),
        new("SYSTEM_SORT_ABNO_SEEL", Sort.AbnormalSilence),
        new("SYSTEM_SORT_ABNO_PHANTOM", Sort.AbnormalHallucination),
    ];

    /// <summary>
    /// Static fields are set from top to bottom: the texts of the elements and s_Abnormals must
    /// stand above this one, and this one above the lists that spread it. Otherwise they would
    /// still be null here. Rows with Sort.None only lead to their links.
    /// </summary>
    private static readonly SortSetting[] s_Efficacies =
    [
        new("SYSTEM_SORT_HP_UP", Sort.MaxHpUp),
        new("SYSTEM_SORT_MP_UP", Sort.MaxMpUp),
        new("SYSTEM_SORT_ATK_UP", Sort.AttackUp),
        new("SYSTEM_SORT_DEF_UP", Sort.DefenceUp),
        new("SYSTEM_SORT_MGC_UP", Sort.MagicUp),
        new("SYSTEM_SORT_ATTR_ATK_UP", Sort.None, GetAttributes(Sort.AttributeAttackUnattribute)),
        new("SYSTEM_SORT_ATTR_DEF_UP", Sort.None, GetAttributes(Sort.AttributeDefenceUnattribute)),
        new("SYSTEM_SORT_RESIST_UP", Sort.None, s_Abnormals),
    ];

    private static readonly SortSetting[] s_Weapon = [.. s_Common, new("SYSTEM_SORT_ATK", Sort.AttackSlot), new("SYSTEM_SORT_SLOT", Sort.SlotAttack)];
    private static readonly SortSetting[] s_Shield = [.. s_Common, new("SYSTEM_SORT_DEF", Sort.DefenceSlot), new("SYSTEM_SORT_SLOT", Sort.SlotDefence)];
    private static readonly SortSetting[] s_Protector = [.. s_Common, new("SYSTEM_SORT_DEF", Sort.Defence)];
    private static readonly SortSetting[] s_Accessory = [.. s_Protector, .. s_Efficacies];
    private static readonly SortSetting[] s_Orb = [.. s_Common, .. s_Efficacies];

    public static SortSetting[] Get(EquipmentKind kind) => kind switch
    {
        EquipmentKind.Accessory => s_Accessory,
        EquipmentKind.Orb => s_Orb,
        EquipmentKind.Protector => s_Protector,
        EquipmentKind.Shield => s_Shield,
        _ => s_Weapon,
    };

    /// <summary>
    /// Counts on from the first sort, so the enum must hold the elements without a gap and in the
    /// order of the texts: SYSTEM_SORT_ATTR_FIRE, at index 5, gets first + 5.
    /// </summary>
    private static SortSetting[] GetAttributes(Sort first) => [.. s_Attributes.Select((textId, index) => new SortSetting(textId, first + index))];
}
