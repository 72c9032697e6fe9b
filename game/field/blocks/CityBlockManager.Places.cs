using System;
using System.Numerics;
using App.Field.Objects;

namespace App.Field.Maps;

// Places stand on their blocks, as CityBlockPlaceManager tells.
public sealed partial class CityBlockManager
{
    /// <summary>A block that isn't built yet has no edge near any place.</summary>
    private const float kEndless = 1e6f;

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
        float room = block.GetMinDistanceWithFlag(position);
        float scale = block.isPlaceActive && room < kEndless ? MathF.Max(room / (data.colliderRadius + 1), 1) : 1;
        PlaceObjectManager.instance?.Activate(placeWork.uniqId, placeWork.name, data, block.isPlaceActive, position, new Vector3(scale), withEffect);
    }
}
