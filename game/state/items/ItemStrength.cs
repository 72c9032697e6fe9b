/*
 * Gives ItemSortFilter.Order the pair of numbers by which it sorts items from high to low. Attack,
 * defence and orb slots are read from the item, while the other choices sum the matching
 * efficacies of its group. The ranges of Sort are tested from the highest down, and the distance
 * from a range's first member becomes the bit: AttributeAttackFire is 18 - 13 = 5, so the flag is
 * 1 << 5 = 32. The members of Sort must therefore stay in the order of those bits.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using static App.Work.ItemSortFilter;

namespace App.Work;

/// <summary>How good an item is at what a sort window asks for.</summary>
internal static class ItemStrength
{
    /// <summary>The second value decides between items whose first one is equal.</summary>
    public static (float First, float Second) Get(ItemWork item, Sort sort) => sort switch
    {
        Sort.AttackSlot => (GetAttack(item), item.orbSlot),
        Sort.SlotAttack => (item.orbSlot, GetAttack(item)),
        Sort.DefenceSlot => (GetDefence(item), item.orbSlot),
        Sort.SlotDefence => (item.orbSlot, GetDefence(item)),
        Sort.Defence => (GetDefence(item), 0),
        Sort.MaxHpUp => (GetEffect(item, EfficacyKind.ParameterBuffer, (int)ParameterFlag.MaxHp), 0),
        Sort.MaxMpUp => (GetEffect(item, EfficacyKind.ParameterBuffer, (int)ParameterFlag.MaxMp), 0),
        Sort.AttackUp => (GetEffect(item, EfficacyKind.ParameterBuffer, (int)ParameterFlag.Attack), 0),
        Sort.DefenceUp => (GetEffect(item, EfficacyKind.ParameterBuffer, (int)ParameterFlag.Defence), 0),
        Sort.MagicUp => (GetEffect(item, EfficacyKind.ParameterBuffer, (int)ParameterFlag.Magic), 0),
        >= Sort.AbnormalDot => (GetEffect(item, EfficacyKind.AbnormalDefenceBuffer, 1 << (sort - Sort.AbnormalDot)), 0),
        >= Sort.AttributeDefenceUnattribute => (GetAttributeDefence(item, sort - Sort.AttributeDefenceUnattribute), 0),
        >= Sort.AttributeAttackUnattribute => (GetEffect(item, EfficacyKind.AttributeAttackBuffer, 1 << (sort - Sort.AttributeAttackUnattribute)), 0),
        _ => throw new ArgumentOutOfRangeException(nameof(sort), sort, null),
    };

    /// <summary>
    /// Items that aren't weapons count as 0 and so tie with each other.
    /// </summary>
    private static int GetAttack(ItemWork item) => item is ItemWeaponWork weapon ? weapon.attackValueUI : 0;

    private static int GetDefence(ItemWork item) => item switch
    {
        ItemShieldWork shield => shield.defenceValue,
        ItemProtectorWork protector => protector.defenceValue,
        _ => 0,
    };

    /// <summary>
    /// The type serves as bit and as index: AttributeDefenceFire is 28 - 23 = 5, which reads flag
    /// 32 and element 5. A protector's own defence is added to its efficacies.
    /// </summary>
    private static float GetAttributeDefence(ItemWork item, int type) =>
        GetEffect(item, EfficacyKind.AttributeDefenceBuffer, 1 << type) + (item is ItemProtectorWork protector ? protector.attributeDefenceArray[type] : 0);

    /// <summary>What the item adds when it is worn; a percent counts as one.</summary>
    private static float GetEffect(ItemWork item, int kind, int flag)
    {
        List<EfficacyWork>? effects = null;
        // The factory hands the list back by reference; it must not be null afterwards, since the
        // query runs on it directly.
        EfficacyFactory.CreateEfficacyWork(ref effects, item.efficacyGroupId);
        // A value of 5 with a coefficient of 0.1 counts as 5 + 10 = 15. An effect with several
        // bits counts in full for each of them, and negative ones lower the sum.
        return effects.Where(effect => effect.efficacyKind == kind && (effect.efficacyBit & flag) != 0).Sum(effect => effect.value + (effect.coefficient * 100));
    }
}
