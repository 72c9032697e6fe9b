using App.Data;

namespace App.Work;

/// <summary>The effect of a worn piece, kept until its actor clears all buffers.</summary>
public sealed class EfficacyEquipWork(EquipEfficacyData data, EfficacyDefine define) : EfficacyWork(data.id, data.nameTextId, 0, define)
{
    public override int value { get; } = data.efficacyValue;

    public override float coefficient { get; } = data.efficacyCoefficient;

    public override void ExecuteOneShot(EfficacyTarget target, bool force) => BeginEfficacy(target, force);
}
