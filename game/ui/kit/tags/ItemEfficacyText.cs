/*
 * Writes one property of one item effect as text. Get goes from the item to its efficacy group,
 * picks the kind and id in the wanted slot, and has Read bring the row of that kind into one
 * common Effect shape, from which the property is formatted. Numbers are written in the invariant
 * culture, while the name comes from LocalizeManager in the language of the run.
 */
using System;
using System.Globalization;
using App.Data;

namespace App.UI.TextTagInternal;

internal enum EfcProp
{
    NAME = 0,
    VALUE = 1,
    /// <summary>
    /// The coefficient as a multiplier: 0.25 gives "1.25".
    /// </summary>
    COF = 2,
    /// <summary>
    /// The size of the coefficient in whole per cent: -0.125 gives "13", as the sign is dropped and
    /// a half rounds up. The wording around it has to say which way the effect goes.
    /// </summary>
    COF_PER = 3,
    DURATION = 4,
}

/// <summary>Texts on one of the up to three effects of an item.</summary>
internal static class ItemEfficacyText
{
    /// <summary>Empty when the item has no such effect.</summary>
    public static string Get(int itemId, int index, EfcProp prop)
    {
        if (Database.instance is not { } store
            || store.GetItemData(itemId) is not { } item
            || store.GetEfficacyGroup(item.efficacyGroupId) is not { } group)
        {
            return "";
        }

        (int kind, int id) = index switch
        {
            1 => (group.efficacyClass1, group.efficacyDataId1),
            2 => (group.efficacyClass2, group.efficacyDataId2),
            3 => (group.efficacyClass3, group.efficacyDataId3),
            _ => (0, 0),
        };

        // Null means an unknown kind. A known kind without a row passes as zeros, so VALUE reads
        // "0" and COF reads "1" rather than empty.
        if (Read(store, kind, id) is not { } effect)
        {
            return "";
        }

        return prop switch
        {
            EfcProp.NAME => LocalizeManager.instance!.GetServerText(effect.NameTextId),
            EfcProp.VALUE => effect.Value.ToString(CultureInfo.InvariantCulture),
            EfcProp.COF => (effect.Coefficient + 1).ToString(CultureInfo.InvariantCulture),
            EfcProp.COF_PER => MathF.Round(MathF.Abs(effect.Coefficient * 100), MidpointRounding.AwayFromZero).ToString(CultureInfo.InvariantCulture),
            EfcProp.DURATION => effect.Duration.ToString(CultureInfo.InvariantCulture),
            _ => "",
        };
    }

    /// <summary>An effect of a known kind without a row reads as one of zeros.</summary>
    private static Effect? Read(Database store, int kind, int id)
    {
        // What a kind doesn't supply keeps the defaults of Effect: Permanent and Magicbook give no
        // coefficient, and only Field gives a duration.
        switch (kind)
        {
            case Work.EfficacyGroup.Item:
                return store.GetItemEfficacyData(id) is { } item
                    ? new Effect(item.nameTextId, item.efficacyValue, item.efficacyCoefficient)
                    : default(Effect);
            case Work.EfficacyGroup.Permanent:
                return store.GetPermanentEfficacyData(id) is { } permanent ? new Effect(permanent.nameTextId, permanent.efficacyValue) : default(Effect);
            case Work.EfficacyGroup.Field:
                return store.GetFieldEfficacyData(id) is { } field
                    ? new Effect(field.nameTextId, field.efficacyValue, field.efficacyCoefficient, field.efficacyDuration)
                    : default(Effect);
            case Work.EfficacyGroup.Equip:
                return store.GetEquipEfficacyData(id) is { } equip
                    ? new Effect(equip.nameTextId, equip.efficacyValue, equip.efficacyCoefficient)
                    : default(Effect);
            case Work.EfficacyGroup.Magicbook:
                return store.GetMagicbookEfficacyData(id) is { } book ? new Effect(book.nameTextId, book.efficacyValue) : default(Effect);
            case Work.EfficacyGroup.Battle:
                // Battle effects pass 0 as their value, so only the coefficient says how strong
                // they are.
                return store.GetBattleEfficacyData(id) is { } battle
                    ? new Effect(battle.nameTextId, 0, battle.efficacyCoefficient)
                    : default(Effect);
            default:
                return null;
        }
    }

    private readonly record struct Effect(int NameTextId, int Value, float Coefficient = 0, int Duration = 0);
}
