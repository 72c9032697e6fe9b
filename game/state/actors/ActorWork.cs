/*
 * Keeps a fighter's numbers in layers: base values set from outside, buffers of added values and
 * coefficients, and overrides on parameters. CalculateAll folds the layers into the total arrays,
 * and the total getters just read those, so after a change to any layer the totals are stale until
 * it is called again. Abnormal states live apart in an AbnormalWork and don't enter the totals.
 * Recoveries, escapes and the outcome of efficacies aren't carried out here but passed on through
 * the callbacks.
 */
using System;
using Fwk.Core;

namespace App.Work;

/// <summary>A fighter: base values, what efficacies add to them, the totals of both, and the abnormal state.</summary>
public abstract partial class ActorWork : IEfficacyActor
{
    /// <summary>
    /// Totals, indexed by the enum's number. They are 0 until the first CalculateAll.
    /// </summary>
    private readonly int[] m_ParameterTotalArray = new int[Constants.ParameterTypeLength];
    /// <summary>
    /// Differs from the array above only for MaxHp and MaxMp, the two types whose total takes an
    /// override in.
    /// </summary>
    private readonly int[] m_ParameterTotalWithoutOverrideArray = new int[Constants.ParameterTypeLength];
    private readonly int[] m_AbnormalDefenceTotalArray = new int[Constants.AbnormalTypeLength];
    private readonly int[] m_AttributeAttackTotalArray = new int[Constants.AttributeTypeLength];
    private readonly int[] m_AttributeDefenceTotalArray = new int[Constants.AttributeTypeLength];

    /// <summary>
    /// Base values, which buffers and overrides never alter; that is why an effect can be taken off
    /// again without a rounding loss.
    /// </summary>
    private readonly int[] m_ParameterArray = new int[Constants.ParameterTypeLength];
    private readonly int[] m_AbnormalDefenceArray = new int[Constants.AbnormalTypeLength];
    private readonly int[] m_AttributeAttackArray = new int[Constants.AttributeTypeLength];
    private readonly int[] m_AttributeDefenceArray = new int[Constants.AttributeTypeLength];

    private readonly ParameterOverride m_ParameterOverride = new();
    /// <summary>
    /// Each buffer gives one value and one coefficient per flag. The value is added to the base
    /// before the coefficient multiplies the sum.
    /// </summary>
    private readonly ParameterBuffer m_ParameterBuffer = new();
    private readonly AbnormalBuffer m_AbnormalDefenceBuffer = new();
    private readonly AttributeBuffer m_AttributeAttackBuffer = new();
    private readonly AttributeBuffer m_AttributeDefenceBuffer = new();
    private readonly AbnormalWork m_AbnormalWork = new();

    /// <summary>Which gauge a recovery fills.</summary>
    public enum Recovery
    {
        Hp,
        Mp,
    }

    /// <summary>Told the kind and the bits of an efficacy of this actor that took hold.</summary>
    public Action<int, int>? onEfficacySucceeded { get; set; }

    /// <summary>Told the kind and the bits of an efficacy of this actor that missed.</summary>
    public Action<int, int>? onEfficacyFailed { get; set; }

    /// <summary>Told the value and the coefficient of a recovery, which whoever keeps the gauges applies.</summary>
    public Action<Recovery, int, float>? onRecovery { get; set; }

    /// <summary>Told the value and the coefficient of an escape, which whoever runs the battle carries out.</summary>
    public Action<int, float>? onEscape { get; set; }

    public abstract string name { get; }

    public string debugEfficacyName => name;

    /// <summary>
    /// Hands out the live object, so a change made through it also waits for CalculateAll to reach
    /// the totals.
    /// </summary>
    public ParameterOverride parameterOverride => m_ParameterOverride;

    public AbnormalWork abnormalWork => m_AbnormalWork;

    /// <summary>
    /// As of the last CalculateAll. A type outside the array's length throws.
    /// </summary>
    public int GetParameterTotal(ParameterType type) => m_ParameterTotalArray[(int)type];

    public int GetParameterTotalWithoutOverride(ParameterType type) => m_ParameterTotalWithoutOverrideArray[(int)type];

    public int GetAbnormalDefenceTotal(AbnormalType type) => m_AbnormalDefenceTotalArray[(int)type];

    public int GetAttributeAttackTotal(AttributeType type) => m_AttributeAttackTotalArray[(int)type];

    public int GetAttributeDefenceTotal(AttributeType type) => m_AttributeDefenceTotalArray[(int)type];

    /// <summary>
    /// The bare base value, without buffers or overrides.
    /// </summary>
    public int GetParameter(ParameterType type) => m_ParameterArray[(int)type];

    public int GetAbnormalDefence(AbnormalType type) => m_AbnormalDefenceArray[(int)type];

    public int GetAttributeAttack(AttributeType type) => m_AttributeAttackArray[(int)type];

    public int GetAttributeDefence(AttributeType type) => m_AttributeDefenceArray[(int)type];

    /// <summary>
    /// Replaces the base value and leaves the total as it was; several can be set in a row before
    /// one CalculateAll.
    /// </summary>
    public void SetParameter(ParameterType type, int value) => m_ParameterArray[(int)type] = value;

    public void SetAbnormalDefence(AbnormalType type, int value) => m_AbnormalDefenceArray[(int)type] = value;

    public void SetAttributeAttack(AttributeType type, int value) => m_AttributeAttackArray[(int)type] = value;

    public void SetAttributeDefence(AttributeType type, int value) => m_AttributeDefenceArray[(int)type] = value;

    /// <summary>
    /// Buffers are asked by flag, not by type: the flag of a type is 1 shifted left by its number,
    /// so type 2 has flag 4.
    /// </summary>
    public int GetParameterBufferValue(ParameterFlag flag) => m_ParameterBuffer.GetValue(flag);

    public int GetAbnormalDefenceBufferValue(AbnormalFlag flag) => m_AbnormalDefenceBuffer.GetValue(flag);

    public int GetAttributeAttackBufferValue(AttributeFlag flag) => m_AttributeAttackBuffer.GetValue(flag);

    public int GetAttributeDefenceBufferValue(AttributeFlag flag) => m_AttributeDefenceBuffer.GetValue(flag);

    public float GetParameterBufferCoefficient(ParameterFlag flag) => m_ParameterBuffer.GetCoefficient(flag);

    public float GetAbnormalDefenceBufferCoefficient(AbnormalFlag flag) => m_AbnormalDefenceBuffer.GetCoefficient(flag);

    public float GetAttributeAttackBufferCoefficient(AttributeFlag flag) => m_AttributeAttackBuffer.GetCoefficient(flag);

    public float GetAttributeDefenceBufferCoefficient(AttributeFlag flag) => m_AttributeDefenceBuffer.GetCoefficient(flag);

    /// <summary>
    /// The result comes from the buffer's own Add, and the removal below takes an entry id. The
    /// four buffers are separate objects, so an id has to go back to the Remove method of the same
    /// kind.
    /// </summary>
    public int AddParameterBuffer(ParameterFlag flag, int value, float coefficient) =>
        m_ParameterBuffer.Add(flag, value, coefficient);

    public int AddAbnormalDefenceBuffer(AbnormalFlag flag, int value, float coefficient) =>
        m_AbnormalDefenceBuffer.Add(flag, value, coefficient);

    public int AddAttributeAttackBuffer(AttributeFlag flag, int value, float coefficient) =>
        m_AttributeAttackBuffer.Add(flag, value, coefficient);

    public int AddAttributeDefenceBuffer(AttributeFlag flag, int value, float coefficient) =>
        m_AttributeDefenceBuffer.Add(flag, value, coefficient);

    public void RemoveParameterBuffer(int entryId) => m_ParameterBuffer.Remove(entryId);

    public void RemoveAbnormalDefenceBuffer(int entryId) => m_AbnormalDefenceBuffer.Remove(entryId);

    public void RemoveAttributeAttackBuffer(int entryId) => m_AttributeAttackBuffer.Remove(entryId);

    public void RemoveAttributeDefenceBuffer(int entryId) => m_AttributeDefenceBuffer.Remove(entryId);

    /// <summary>
    /// Empties the four buffers but neither the overrides, which ClearEfficacyOverride removes, nor
    /// the abnormal state.
    /// </summary>
    public void ClearEfficacyBuffer()
    {
        m_ParameterBuffer.Clear();
        m_AbnormalDefenceBuffer.Clear();
        m_AttributeAttackBuffer.Clear();
        m_AttributeDefenceBuffer.Clear();
    }

    public int SetParameterOverride(
        ParameterFlag flag,
        int value,
        float coefficient,
        int iconId,
        int appliedTime,
        int expireTime,
        string name,
        string description) =>
        m_ParameterOverride.Set(flag, value, coefficient, iconId, appliedTime, expireTime, name, description);

    /// <summary>Leaves an override that was set after that of <paramref name="entryId"/>.</summary>
    public void ResetParameterOverride(ParameterFlag flag, int entryId) => m_ParameterOverride.Reset(flag, entryId);

    /// <summary>
    /// Compares no entry id, unlike the overload above, so it doesn't spare a later override.
    /// </summary>
    public void ResetParameterOverride(ParameterFlag flag) => m_ParameterOverride.Reset(flag);

    public void ClearEfficacyOverride() => m_ParameterOverride.Clear();

    /// <summary>Removes the overrides that weaken.</summary>
    public void ClearDemeritEfficacyOverride() => m_ParameterOverride.ClearDemerit();

    public bool ContainsParameterOverride(ParameterFlag flag) => m_ParameterOverride.Contains(flag);

    /// <summary>
    /// 1 is the neutral coefficient, as CalculateParameter subtracts 1 before adding it. For types
    /// other than MaxHp and MaxMp the totals leave it out, so it has to be read here.
    /// </summary>
    public float GetParameterOverrideCoefficient(ParameterFlag flag) => m_ParameterOverride.GetCoefficient(flag);

    /// <summary>Takes base values, buffers and overrides over into the totals, which change nowhere else.</summary>
    public void CalculateAll()
    {
        // The index serves as type and as bit, so i = 3 stands for type 3 and flag 8. This holds
        // only while the enum's numbers run from 0 without gaps and each flag is 1 shifted by its
        // type.
        for (int i = 0; i < m_ParameterTotalArray.Length; i++)
        {
            m_ParameterTotalArray[i] = CalculateParameter((ParameterType)i, (ParameterFlag)(1 << i));
            m_ParameterTotalWithoutOverrideArray[i] = CalculateParameterWithoutOverride((ParameterType)i, (ParameterFlag)(1 << i));
        }

        for (int i = 0; i < m_AbnormalDefenceTotalArray.Length; i++)
        {
            m_AbnormalDefenceTotalArray[i] = CalculateAbnormalDefence((AbnormalType)i, (AbnormalFlag)(1 << i));
        }

        // One loop fills both arrays, as both have the length AttributeTypeLength.
        for (int i = 0; i < m_AttributeAttackTotalArray.Length; i++)
        {
            m_AttributeAttackTotalArray[i] = CalculateAttributeAttack((AttributeType)i, (AttributeFlag)(1 << i));
            m_AttributeDefenceTotalArray[i] = CalculateAttributeDefence((AttributeType)i, (AttributeFlag)(1 << i));
        }
    }

    /// <summary>An actor that has woken up this turn can't be put to sleep again in it.</summary>
    public bool SetAbnormal(AbnormalFlag flag, int value, int value1, int value2, int value3, float coefficient)
    {
        // The mask leaves Sleep or nothing, and ReleaseTrigger is false for nothing, so other
        // states pass untouched. Sleep counts as ended if it was on before the latest change and
        // is off now, be it removed or replaced by another state. ClearPrev on the AbnormalWork
        // lifts the bar.
        if (m_AbnormalWork.ReleaseTrigger(AbnormalFlag.Sleep & flag))
        {
            flag &= ~AbnormalFlag.Sleep;
            if (flag == AbnormalFlag.None)
            {
                // Sleep alone was asked for, so nothing is set, yet the caller is told true. Going
                // on would call Set with no flag and wipe the states that are on.
                return true;
            }
        }

        // In Set the three numbered values are the id of the abnormal record, the id of the start
        // text and the data id, in this order. Set puts the flags in place of the old ones, and
        // does nothing for an unknown record; the result is true even then.
        m_AbnormalWork.Set(flag, value, value1, value2, value3, coefficient);
        return true;
    }

    /// <summary>
    /// True even if none of the states was on, as the answer of Remove isn't passed on.
    /// </summary>
    public bool ResetAbnormal(AbnormalFlag flag, int value, float coefficient)
    {
        m_AbnormalWork.Remove(flag);
        return true;
    }

    /// <summary>
    /// Changes no gauge itself: value and coefficient go on as they came, and the result says
    /// nothing of how much was recovered.
    /// </summary>
    public bool RecoveryHp(int value, float coefficient)
    {
        onRecovery.Call(Recovery.Hp, value, coefficient);
        return true;
    }

    public bool RecoveryMp(int value, float coefficient)
    {
        onRecovery.Call(Recovery.Mp, value, coefficient);
        return true;
    }

    public bool Escape(int value, float coefficient)
    {
        onEscape.Call(value, coefficient);
        return true;
    }

    public void SucceedEfficacy(int kind, int bit) => onEfficacySucceeded.Call(kind, bit);

    public void FailEfficacy(int kind, int bit) => onEfficacyFailed.Call(kind, bit);

    /// <summary>The nearest whole number, halves to the even one.</summary>
    private protected static int Calculate(long value, float coefficient) => (int)MathF.Round(value * coefficient);

    /// <summary>
    /// Adds as long, since two large ints could overflow: 2,000,000,000 + 2,000,000,000 still gives
    /// 4,000,000,000. Halves show the rounding: (3 + 2) * 0.5 = 2.5 becomes 2, and (5 + 2) * 0.5 =
    /// 3.5 becomes 4.
    /// </summary>
    private static int Calculate(int value, int bufferValue, float coefficient) => Calculate((long)value + bufferValue, coefficient);

    private int CalculateParameter(ParameterType type, ParameterFlag flag)
    {
        float coefficient = m_ParameterBuffer.GetCoefficient(flag);
        if (type is ParameterType.MaxHp or ParameterType.MaxMp)
        {
            // The two coefficients add up by what each has above 1, instead of multiplying. A
            // buffer of 1.2 and an override of 1.5 give 1.7, so a base of 1000 with 100 added
            // becomes 1870, not 1980.
            coefficient += GetParameterOverrideCoefficient(flag) - 1f;
        }

        return Calculate(GetParameter(type), m_ParameterBuffer.GetValue(flag), coefficient);
    }

    /// <summary>
    /// The same sum with the buffer's coefficient alone: 1100 * 1.2 = 1320 for the numbers in
    /// CalculateParameter.
    /// </summary>
    private int CalculateParameterWithoutOverride(ParameterType type, ParameterFlag flag) =>
        Calculate(GetParameter(type), m_ParameterBuffer.GetValue(flag), m_ParameterBuffer.GetCoefficient(flag));

    /// <summary>
    /// Overrides exist for parameters only, so here and in the two attribute methods below base and
    /// buffer are all there is.
    /// </summary>
    private int CalculateAbnormalDefence(AbnormalType type, AbnormalFlag flag) =>
        Calculate(GetAbnormalDefence(type), m_AbnormalDefenceBuffer.GetValue(flag), m_AbnormalDefenceBuffer.GetCoefficient(flag));

    private int CalculateAttributeAttack(AttributeType type, AttributeFlag flag) =>
        Calculate(GetAttributeAttack(type), m_AttributeAttackBuffer.GetValue(flag), m_AttributeAttackBuffer.GetCoefficient(flag));

    private int CalculateAttributeDefence(AttributeType type, AttributeFlag flag) =>
        Calculate(GetAttributeDefence(type), m_AttributeDefenceBuffer.GetValue(flag), m_AttributeDefenceBuffer.GetCoefficient(flag));
}
