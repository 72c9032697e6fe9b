using System.Collections.Generic;
using System.Numerics;
using App.Data;

namespace App.Field.Models;

/// <summary>The houses of places.</summary>
public sealed class PlaceModelManager : BaseModelManager<PlaceModelManager, PlaceModelView>
{
    public static void ReleaseIfInstanceExists(IReadOnlyList<string> uniqIdList) => instance?.Release(uniqIdList);

    /// <summary>None when the id is in use.</summary>
    /// <param name="uniqId">The place's.</param>
    /// <param name="name">The place's.</param>
    /// <param name="blockPlaceData">What kind it is.</param>
    /// <param name="active">It is open.</param>
    public PlaceModelView? Create(string uniqId, string name, BlockPlaceData blockPlaceData, bool active) =>
        Create(uniqId, name, new ModelLook(active ? blockPlaceData.prefabIdActive : blockPlaceData.prefabIdInactive, "", Vector2.Zero));

    public override string GetDebugName() => "Place";
}
