/*
 * Gathers attribute attack entries in a single AttributeBuffer, from which value and coefficient
 * are read back by attribute flag. AddAttributeAttackBuffer returns an entry id that
 * RemoveAttributeAttackBuffer takes, and ClearEfficacyBuffer empties the buffer before a new
 * calculation. PlayerWork clears it at the start of CalculateEfficacyAndParameter and reads it at
 * the end for its equipment parameters. The other kinds of buffer are accepted and dropped, while
 * totals, overrides, abnormal states and recoveries throw.
 */
using System;

namespace App.Work;

/// <summary>Collects the attribute attack of the player's equipment alone, apart from what battle buffs add.</summary>
public sealed class EquipmentEfficacyWork : IEfficacyActor
{
    /// <summary>
    /// The object's only state; what isn't attribute attack leaves no trace here.
    /// </summary>
    private readonly AttributeBuffer m_AttributeAttackBuffer = new();

    public string debugEfficacyName => "OrbEfficacyWork";

    public int GetAttributeAttackBufferValue(AttributeFlag flag) => m_AttributeAttackBuffer.GetValue(flag);

    public float GetAttributeAttackBufferCoefficient(AttributeFlag flag) => m_AttributeAttackBuffer.GetCoefficient(flag);

    public void ClearEfficacyBuffer() => m_AttributeAttackBuffer.Clear();

    /// <summary>
    /// Keep the returned id if the entry is to be removed alone; otherwise it stays until
    /// ClearEfficacyBuffer.
    /// </summary>
    public int AddAttributeAttackBuffer(AttributeFlag flag, int value, float coefficient) =>
        m_AttributeAttackBuffer.Add(flag, value, coefficient);

    public void RemoveAttributeAttackBuffer(int entryId) => m_AttributeAttackBuffer.Remove(entryId);

    /// <summary>
    /// Nothing is stored, and the 0 is no entry id: RemoveParameterBuffer throws whatever it is
    /// given. The two defence methods below work the same way.
    /// </summary>
    public int AddParameterBuffer(ParameterFlag flag, int value, float coefficient) => 0;

    public int AddAbnormalDefenceBuffer(AbnormalFlag flag, int value, float coefficient) => 0;

    public int AddAttributeDefenceBuffer(AttributeFlag flag, int value, float coefficient) => 0;

    /// <summary>
    /// Success needs no follow-up here, because the entry is already in the buffer once the add
    /// method returns.
    /// </summary>
    public void SucceedEfficacy(int kind, int bit)
    {
    }

    public int GetParameterTotal(ParameterType type) => throw new NotImplementedException();

    public int GetAbnormalDefenceTotal(AbnormalType type) => throw new NotImplementedException();

    public int GetAttributeAttackTotal(AttributeType type) => throw new NotImplementedException();

    public int GetAttributeDefenceTotal(AttributeType type) => throw new NotImplementedException();

    public int SetParameterOverride(
        ParameterFlag flag,
        int value,
        float coefficient,
        int iconId,
        int appliedTime,
        int expireTime,
        string name,
        string description) => throw new NotImplementedException();

    public void ResetParameterOverride(ParameterFlag flag, int entryId) => throw new NotImplementedException();

    public void RemoveParameterBuffer(int entryId) => throw new NotImplementedException();

    public void RemoveAbnormalDefenceBuffer(int entryId) => throw new NotImplementedException();

    public void RemoveAttributeDefenceBuffer(int entryId) => throw new NotImplementedException();

    public bool SetAbnormal(AbnormalFlag flag, int value, int value1, int value2, int value3, float coefficient) =>
        throw new NotImplementedException();

    public bool ResetAbnormal(AbnormalFlag flag, int value, float coefficient) => throw new NotImplementedException();

    public bool RecoveryHp(int value, float coefficient) => throw new NotImplementedException();

    public bool RecoveryMp(int value, float coefficient) => throw new NotImplementedException();

    public bool Escape(int value, float coefficient) => throw new NotImplementedException();

    public void FailEfficacy(int kind, int bit) => throw new NotImplementedException();
}
