using App.Data;

namespace App.Work;

/// <summary>The effect of a magic book.</summary>
public sealed class EfficacyMagicbookWork(MagicbookEfficacyData data, EfficacyDefine define)
    : EfficacyMomentaryWork(data.id, data.nameTextId, define)
{
    public override int value { get; } = data.efficacyValue;
}
