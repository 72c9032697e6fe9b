using App.Data;

namespace App.Work;

/// <summary>The effect of a used item, gone as soon as it has acted.</summary>
public sealed class EfficacyItemWork(ItemEfficacyData data, EfficacyDefine define)
    : EfficacyMomentaryWork(data.id, data.nameTextId, define)
{
    public override int value { get; } = data.efficacyValue;

    public override float coefficient { get; } = data.efficacyCoefficient;
}
