/*
 * Builds a debug text of an actor's values in four groups: parameters, abnormal-state resistance,
 * attribute power and attribute resistance. Each line is worked out afresh from the base value and
 * the buffers, not read from the stored totals, so it needs no CalculateAll before it and leaves
 * overrides out.
 */
using System;
using System.Globalization;
using System.Text;
using Fwk.Core;

namespace App.Work;

public abstract partial class ActorWork
{
    /// <summary>For debugging: every total with what it is made of.</summary>
    public string MakeWorkString(Action<StringBuilder>? onAddString)
    {
        var sb = new StringBuilder(1024);

        sb.AppendLine("パラメータ");
        // Listed by hand: a further ParameterType shows only when it is added here, while the
        // other groups follow their enums.
        foreach (ParameterType type in (ReadOnlySpan<ParameterType>)
            [ParameterType.MaxHp, ParameterType.MaxMp, ParameterType.Attack, ParameterType.Defence, ParameterType.Magic])
        {
            var flag = (ParameterFlag)(1 << (int)type);
            AppendEntry(sb, $"{type}", GetParameter(type), GetParameterBufferValue(flag), GetParameterBufferCoefficient(flag));
        }

        sb.AppendLine("状態異常耐性");
        foreach (AbnormalType type in Enum.GetValues<AbnormalType>())
        {
            var flag = (AbnormalFlag)(1 << (int)type);
            AppendEntry(
                sb, $"{type}", GetAbnormalDefence(type), GetAbnormalDefenceBufferValue(flag), GetAbnormalDefenceBufferCoefficient(flag));
        }

        sb.AppendLine("属性威力");
        foreach (AttributeType type in Enum.GetValues<AttributeType>())
        {
            var flag = (AttributeFlag)(1 << (int)type);
            AppendEntry(
                sb, $"{type}", GetAttributeAttack(type), GetAttributeAttackBufferValue(flag), GetAttributeAttackBufferCoefficient(flag));
        }

        sb.AppendLine("属性耐性");
        foreach (AttributeType type in Enum.GetValues<AttributeType>())
        {
            var flag = (AttributeFlag)(1 << (int)type);
            AppendEntry(
                sb, $"{type}", GetAttributeDefence(type), GetAttributeDefenceBufferValue(flag), GetAttributeDefenceBufferCoefficient(flag));
        }

        // The caller can add lines of its own here, before the text is made.
        onAddString.Call(sb);
        return sb.ToString();
    }

    /// <summary>
    /// With 100, 20 and 1.5 for Attack the line reads "Attack : 180 = ( 100 + 20 ) * 1.5"; the
    /// invariant culture keeps the decimal point the same everywhere.
    /// </summary>
    private static void AppendEntry(StringBuilder sb, string name, int value, int bufferValue, float coefficient) =>
        sb.AppendLine(
            CultureInfo.InvariantCulture,
            $"{name} : {Calculate(value, bufferValue, coefficient)} = ( {value} + {bufferValue} ) * {coefficient}");
}
