namespace App.Field.Models;

/// <summary>The house of a place. It brings its own shade.</summary>
public sealed class PlaceModelView : BaseModelView
{
    protected override string GetBodyModelDirectory() => "Prefabs/Objects/Places/";

    protected override bool IsNeedShadowModel() => false;
}
