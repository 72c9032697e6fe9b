/*
 * Tells BaseModelView where treasure box bodies lie and that they need a shadow.
 */
namespace App.Field.Models;

/// <summary>A treasure box.</summary>
public sealed class TreasureBoxModelView : BaseModelView
{
    protected override string GetBodyModelDirectory() => "Prefabs/Objects/Boxes/";

    protected override bool IsNeedShadowModel() => true;
}
