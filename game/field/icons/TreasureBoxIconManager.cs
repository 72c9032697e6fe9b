using System.Numerics;

namespace App.Field.Icons;

/// <summary>The icons of treasure boxes.</summary>
public sealed class TreasureBoxIconManager : IconManager<TreasureBoxIconManager, TreasureBoxIconRenderer>
{
    /// <param name="uniqId">The box's.</param>
    /// <param name="modelId">Chooses its picture.</param>
    /// <param name="position">Where it stands.</param>
    public TreasureBoxIconRenderer Get(string uniqId, int modelId, Vector3 position)
    {
        TreasureBoxIconRenderer icon = Place(uniqId, position);
        icon.Initialize(modelId);
        return icon;
    }

    public override int GetDeactiveBlockCapacity() => 4;

    public override string GetName() => "TreasureBoxIcon";
}
