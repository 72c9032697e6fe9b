/*
 * Lets an efficacy change an actor without knowing which class stands behind it. Buffers are added
 * by flag and taken away by the entry id that the add method returned, so whoever adds one has to
 * keep that id to remove it. Totals are asked for by a single type instead of a flag.
 */
namespace App.Work;

/// <summary>The one way in which efficacies act on an actor.</summary>
public interface IEfficacyActor
{
    string debugEfficacyName { get; }

    int GetParameterTotal(ParameterType type);

    int GetAbnormalDefenceTotal(AbnormalType type);

    int GetAttributeAttackTotal(AttributeType type);

    int GetAttributeDefenceTotal(AttributeType type);

    /// <summary>
    /// Returns an id as the buffers do, but ResetParameterOverride wants the flag together with it.
    /// </summary>
    int SetParameterOverride(
        ParameterFlag flag,
        int value,
        float coefficient,
        int iconId,
        int appliedTime,
        int expireTime,
        string name,
        string description);

    void ResetParameterOverride(ParameterFlag flag, int entryId);

    int AddParameterBuffer(ParameterFlag flag, int value, float coefficient);

    int AddAbnormalDefenceBuffer(AbnormalFlag flag, int value, float coefficient);

    int AddAttributeAttackBuffer(AttributeFlag flag, int value, float coefficient);

    int AddAttributeDefenceBuffer(AttributeFlag flag, int value, float coefficient);

    void RemoveParameterBuffer(int entryId);

    void RemoveAbnormalDefenceBuffer(int entryId);

    void RemoveAttributeAttackBuffer(int entryId);

    void RemoveAttributeDefenceBuffer(int entryId);

    bool SetAbnormal(AbnormalFlag flag, int value, int value1, int value2, int value3, float coefficient);

    bool ResetAbnormal(AbnormalFlag flag, int value, float coefficient);

    bool RecoveryHp(int value, float coefficient);

    bool RecoveryMp(int value, float coefficient);

    bool Escape(int value, float coefficient);

    /// <summary>
    /// An implementation may leave this empty, as EquipmentEfficacyWork does.
    /// </summary>
    void SucceedEfficacy(int kind, int bit);

    void FailEfficacy(int kind, int bit);
}
