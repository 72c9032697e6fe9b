/*
 * Finds out what an item does by following the tables: the item names a group, the group names up
 * to three effects by row and class, and the class tells which table holds the row. Of walks this
 * path, Read picks the table, and Make joins the row with its definition into an Effect. Find and
 * OnMap are shortcuts for one effect of a wanted kind and for a row of the map's table.
 */
using System.Collections.Generic;
using System.Linq;
using MasterData;

namespace Server.Rules;

/// <summary>What an effect does; the numbers are those of the tables.</summary>
public enum EffectKind
{
    /// <summary>
    /// Make casts the tables' number straight to this enum, so a changed value would no longer
    /// match its rows. A number without a name here is no error, it just matches none of these
    /// kinds.
    /// </summary>
    RaiseForAWhile = 10,
    Raise = 20,
    Heal = 60,
    FillMagic = 70,
    Cure = 80,
    ChestKey = 1000,
    /// <summary>
    /// ChestSlots.Buy looks for this one and takes its Value as the number of slots to add.
    /// </summary>
    ChestSlots = 1010,
    LargerBag = 1040,
    MorePoints = 1050,
    MoreExperience = 1060,
    MoreGold = 1070,
    WiderCircle = 1080,
    MagicExperience = 1090,
    Continue = 1100,
}

/// <summary>One effect of an item.</summary>
/// <param name="Source">Its row in the table of its class.</param>
/// <param name="Bits">On what it acts.</param>
/// <param name="Seconds">0 unless it lasts for a while on the map.</param>
public readonly record struct Effect(int Source, EffectKind Kind, int Bits, int Value, float Part, int Seconds);

/// <summary>The effects that tables give to items.</summary>
public static class Effects
{
    /// <summary>
    /// Runs while it is being read. An unknown item or group gives an empty sequence, not an error.
    /// </summary>
    public static IEnumerable<Effect> Of(MasterTables tables, int item)
    {
        if (tables.Items.GetValueOrDefault(item) is not { } data || tables.EffectGroups.GetValueOrDefault(data.EfficacyGroupId) is not { } group)
        {
            yield break;
        }

        (int, int)[] places =
        [
            (group.EfficacyDataId1, group.EfficacyClass1), (group.EfficacyDataId2, group.EfficacyClass2), (group.EfficacyDataId3, group.EfficacyClass3),
        ];
        foreach ((int id, int kind) in places)
        {
            // A place whose class or row isn't known gives null and is skipped; the others keep
            // their order.
            if (Read(tables, id, kind) is { } effect)
            {
                yield return effect;
            }
        }
    }

    /// <summary>
    /// The cast to a nullable makes FirstOrDefault give null when nothing fits. Without it the
    /// answer would be an Effect full of zeros that looks real.
    /// </summary>
    public static Effect? Find(Turn turn, int item, EffectKind kind) =>
        Of(turn.Tables, item).Where(effect => effect.Kind == kind).Cast<Effect?>().FirstOrDefault();

    /// <summary>An effect on the map by its row.</summary>
    public static Effect OnMap(MasterTables tables, int id) => Read(tables, id, 120)!.Value;

    /// <summary>
    /// Row ids belong to their own table, so an id means something only together with its class. A
    /// missing row fails its when and ends in null. Classes 110 and 140 pass no coefficient, and
    /// just 120 passes a duration; the rest stays 0.
    /// </summary>
    private static Effect? Read(MasterTables tables, int id, int kind) => kind switch
    {
        100 when tables.ItemEffects.GetValueOrDefault(id) is { } row => Make(tables, id, row.EfficacyDefineId, row.EfficacyValue, row.EfficacyCoefficient),
        110 when tables.LastingEffects.GetValueOrDefault(id) is { } row => Make(tables, id, row.EfficacyDefineId, row.EfficacyValue),
        120 when tables.MapEffects.GetValueOrDefault(id) is { } row =>
            Make(tables, id, row.EfficacyDefineId, row.EfficacyValue, row.EfficacyCoefficient, row.EfficacyDuration),
        130 when tables.WornEffects.GetValueOrDefault(id) is { } row => Make(tables, id, row.EfficacyDefineId, row.EfficacyValue, row.EfficacyCoefficient),
        140 when tables.BookEffects.GetValueOrDefault(id) is { } row => Make(tables, id, row.EfficacyDefineId, row.EfficacyValue),
        _ => null,
    };

    /// <summary>
    /// Kind and Bits come from the shared definition, the numbers from the row itself. The
    /// definition is looked up without a fallback, so it has to exist.
    /// </summary>
    private static Effect Make(MasterTables tables, int id, int define, int value, float part = 0, int seconds = 0)
    {
        efficacyDefineRecord effect = tables.Effects[define];
        return new Effect(id, (EffectKind)effect.EfficacyKind, effect.Bit, value, part, seconds);
    }
}
