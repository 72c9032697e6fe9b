using App.Data;

namespace App.Work;

/// <summary>An attack's chance to put an abnormal state on whom it hits.</summary>
public sealed class EfficacyAbnormalWork(AbnormalData data, EfficacyDefine define) : EfficacyWork(data.id, 0, 0, define)
{
    public override int targetId { get; } = data.abnormalTargetId;

    public override EfficacyUpdateTrigger updateTrigger => EfficacyUpdateTrigger.Attack;

    public override int value { get; } = data.abnormalValue;

    public override float coefficient { get; } = data.abnormalCoefficient;

    public override int accuracy { get; } = data.abnormalAddAccuracy;

    /// <summary>The abnormal state.</summary>
    public override int value1 { get; } = data.abnormalId;

    /// <summary>The text of the message with which the state starts.</summary>
    public override int value2 { get; } = data.abnormalTextId;

    public override int value3 { get; } = data.id;

    public override void ExecuteAttack(EfficacyTarget target, bool force)
    {
        if (BeginEfficacy(target, force))
        {
            EndEfficacy();
        }
    }
}
