using System.Collections.Generic;
using System.Numerics;

namespace App.Field.Models;

/// <summary>The bodies of treasure boxes.</summary>
public sealed class TreasureBoxModelManager : BaseModelManager<TreasureBoxModelManager, TreasureBoxModelView>
{
    /// <summary>How wide the shadow of a box is.</summary>
    private static readonly Dictionary<int, float> ShadowScaleDictionary = new()
    {
        [279991000] = 10,
        [600001001] = 10,
        [600002001] = 9,
        [600003001] = 11.3f,
        [600004001] = 13.5f,
        [600005001] = 11.3f,
        [600006001] = 9,
        [600007001] = 11.7f,
        [600008001] = 15.3f,
        [600010001] = 13.5f,
    };

    /// <summary>None when the id is in use.</summary>
    public TreasureBoxModelView? Create(string uniqId, string name, int modelId) =>
        Create(uniqId, name, new ModelLook(modelId, "", new Vector2(ShadowScaleDictionary.GetValueOrDefault(modelId, 1))));

    public override string GetDebugName() => "TreasureBox";
}
