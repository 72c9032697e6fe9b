using System.Collections.Generic;
using System.Numerics;
using App.Field.Effects;

namespace App.Field.Objects;

/// <summary>Owns the treasure boxes of the field.</summary>
public sealed class TreasureBoxObjectManager : FieldObjectManager<TreasureBoxObjectManager, TreasureBoxObjectController>
{
    /// <summary>By the model of the box.</summary>
    private static readonly Dictionary<int, string> EffectNameOfAppearDictionary = new()
    {
        [600001001] = "500100301",
        [600002001] = "500100302",
        [600003001] = "500100303",
        [600004001] = "500100304",
        [600005001] = "500100305",
        [600006001] = "500100302",
        [600007001] = "500100303",
        [600008001] = "500100304",
    };

    /// <param name="uniqId">The box.</param>
    /// <param name="modelId">What it looks like.</param>
    /// <param name="useActiveEffect">It shines.</param>
    /// <param name="position">Where it stands.</param>
    /// <param name="lookAtPosition">What it faces, more or less.</param>
    /// <param name="withEffect">It appears now.</param>
    public void Activate(string uniqId, int modelId, bool useActiveEffect, Vector3 position, Vector3 lookAtPosition, bool withEffect)
    {
        TreasureBoxObjectController box = CreateIfNotExist(out _, uniqId);
        box.Initialize(uniqId, modelId, useActiveEffect, position, lookAtPosition);
        Show(box);
        if (withEffect && displayMode == DisplayMode.Display3D && EffectNameOfAppearDictionary.TryGetValue(modelId, out string? effect))
        {
            EffectManager.CreateEffectOneShot(effect, position);
        }
    }

    public override int GetDeactiveBlockCapacity() => 4;

    public override string GetName() => "TreasureBoxObject";
}
