using App.Data;

namespace App.Work;

/// <summary>An effect on the map, which runs on the wall clock; its numbers act through the server's list of field efficacies.</summary>
public sealed class EfficacyFieldWork(FieldEfficacyData data, EfficacyDefine define)
    : EfficacyWork(data.id, data.nameTextId, data.descriptionTextId, define)
{
    public override EfficacyUpdateTrigger updateTrigger => EfficacyUpdateTrigger.Time;
}
