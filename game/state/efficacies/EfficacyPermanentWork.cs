using App.Data;

namespace App.Work;

/// <summary>The effect of an item that the server keeps for good.</summary>
public sealed class EfficacyPermanentWork(PermanentEfficacyData data, EfficacyDefine define)
    : EfficacyMomentaryWork(data.id, data.nameTextId, define)
{
    public override int value { get; } = data.efficacyValue;
}
