using System;
using System.Numerics;
using App.Field.Objects;

namespace App.Field.Maps;

// Places stand on their blocks, as CityBlockPlaceManager tells.
public sealed partial class CityBlockManager
{
    public void OnActivationPlace(string uniqId, PlaceWork placeWork, bool withEffect)
    {
        if (Find(uniqId) is { } block)
        {
            ActivatePlace(block, placeWork, withEffect);
        }
    }

    public void OnDeactivationPlace(string uniqId) => PlaceObjectManager.instance?.Release(uniqId);

    /// <summary>One that is open grows with the free room around it, as soon as its block is built.</summary>
    private static void ActivatePlace(CityBlock block, PlaceWork placeWork, bool withEffect)
    {
        if (placeWork.blockPlaceData is not { } data)
        {
            return;
        }

        Vector3 position = Convert.CalculateWorldPosition(MapLocationObserver.instance?.centerLocation ?? default, placeWork.location);
        float scale = block.isPlaceActive ? MathF.Max(block.GetMinDistanceWithFlag(position) / (data.colliderRadius + 1), 1) : 1;
        PlaceObjectManager.instance?.Activate(placeWork.uniqId, placeWork.name, data, block.isPlaceActive, position, new Vector3(scale), withEffect);
    }
}
