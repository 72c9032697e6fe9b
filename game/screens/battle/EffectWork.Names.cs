/*
 * Ties what happens in a fight to the ids of its effects, and has them loaded ahead of use. The
 * methods that show effects take their ids from the constants and tables here, while the public
 * lookups give a name by attribute. Load puts the caller's ids, both tables and the constants into
 * one list for EffectManager, whose callback then sets ready. Being static, ready is shared by all
 * instances, and nothing here sets it back to false.
 */
using System.Collections.Generic;
using App.Field.Effects;
using App.Work;

namespace App.Sequence.Battle;

// Which effect is which. Blows without an attribute have none.
public sealed partial class EffectWork
{
    private const string EffectNameOfGuardStart = "510100501";
    private const string EffectNameOfGuardFinish = "510100502";
    private const string EffectNameOfGuardSuccess = "510100503";
    private const string EffectNameOfMagicChargeFinish = "510100802";
    private const string EffectNameOfContinue = "510100701";

    /// <summary>
    /// The rank less 1 is the index: rank 3 takes index 2, "510101304".
    /// CreateEffectOfMagicChargeLoop clamps the rank to 1 to 4, so the array has to keep four
    /// entries.
    /// </summary>
    private static readonly string[] EffectNameArrayOfMagicChargePercent = ["510101302", "510101303", "510101304", "510101305"];

    private static readonly Dictionary<AbnormalFlag, (string Player, string Monster)> EffectNameDictionaryOfAbnormal = new()
    {
        [AbnormalFlag.Dot] = ("510200401", "510200402"),
        [AbnormalFlag.Sleep] = ("510200101", "510200102"),
        [AbnormalFlag.Silence] = ("510200201", "510200202"),
        [AbnormalFlag.Hallucination] = ("510200301", "510200302"),
    };

    /// <summary>
    /// An attribute without a row yields a tuple of nulls, which the three lookups below turn into
    /// an empty name.
    /// </summary>
    private static readonly Dictionary<AttributeType, (string MonsterDamage, string PlayerDamage, string PlayerCritical)> EffectNameDictionaryOfAttribute = new()
    {
        [AttributeType.Beat] = ("510400140", "511200110", "511200210"),
        [AttributeType.Slash] = ("510400141", "511200111", "511200211"),
        [AttributeType.Explosion] = ("510400103", "511200103", "511200203"),
        [AttributeType.Pierce] = ("510400104", "511200104", "511200204"),
        [AttributeType.Fire] = ("510400105", "511200105", "511200205"),
        [AttributeType.Cold] = ("510400106", "511200106", "511200206"),
        [AttributeType.Thunder] = ("510400107", "511200107", "511200207"),
        [AttributeType.Dark] = ("510400108", "511200108", "511200208"),
        [AttributeType.Light] = ("510400109", "511200109", "511200209"),
        [AttributeType.Soil] = ("510400101", "511200101", "511200201"),
        [AttributeType.Wind] = ("510400102", "511200102", "511200202"),
    };

    /// <summary>All effects of fights have been loaded.</summary>
    public static bool ready { get; private set; }

    /// <summary>Loads them ahead, and others with them.</summary>
    public static void Load(IReadOnlyList<string> addIds)
    {
        // 256 is only room to start with; the list grows if more is added.
        List<string> names = new(256);
        names.AddRange(addIds);
        foreach ((string player, string monster) in EffectNameDictionaryOfAbnormal.Values)
        {
            names.AddRange([player, monster]);
        }

        foreach ((string monsterDamage, string playerDamage, string playerCritical) in EffectNameDictionaryOfAttribute.Values)
        {
            names.AddRange([monsterDamage, playerDamage, playerCritical]);
        }

        names.AddRange(EffectNameArrayOfMagicChargePercent);
        // The constants are listed by hand, so a new one has to be added here to be loaded ahead.
        // New rows in the tables come along by themselves through the loops above.
        names.AddRange([EffectNameOfGuardStart, EffectNameOfGuardFinish, EffectNameOfGuardSuccess, EffectNameOfMagicChargeFinish, EffectNameOfContinue]);
        EffectManager.LoadEffect(names, static () => ready = true);
    }

    /// <summary>The monster hits the player.</summary>
    public static string GetEffectNameOfMonsterDamage(AttributeType attributeType) => EffectNameDictionaryOfAttribute.GetValueOrDefault(attributeType).MonsterDamage ?? "";

    /// <summary>The player hits the monster.</summary>
    public static string GetEffectNameOfPlayerDamage(AttributeType attributeType) => EffectNameDictionaryOfAttribute.GetValueOrDefault(attributeType).PlayerDamage ?? "";

    /// <summary>The player hits it hard.</summary>
    public static string GetEffectNameOfPlayerCriticalDamage(AttributeType attributeType) => EffectNameDictionaryOfAttribute.GetValueOrDefault(attributeType).PlayerCritical ?? "";

    /// <summary>
    /// The flag has to equal one key: Dot and Sleep together match no row and give null, at which
    /// CreateEffectOfAbnormal stops after ending the old effect.
    /// </summary>
    private static (string Player, string Monster)? GetEffectNamesOfAbnormal(AbnormalFlag flag) =>
        EffectNameDictionaryOfAbnormal.TryGetValue(flag, out (string, string) names) ? names : null;
}
