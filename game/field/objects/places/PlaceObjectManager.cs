using System.Numerics;
using App.Data;
using App.Field.Effects;
using App.Sound;

namespace App.Field.Objects;

/// <summary>Owns the places of the field.</summary>
public sealed class PlaceObjectManager : FieldObjectManager<PlaceObjectManager, PlaceObjectController>
{
    private const string EffectNameOfAppear = "500100602";
    private const string SoundNameOfAppear = "SE_APPEAR_PLACE";

    /// <param name="uniqId">The place.</param>
    /// <param name="name">What it is called.</param>
    /// <param name="blockPlaceData">What can be done there.</param>
    /// <param name="active">It is open.</param>
    /// <param name="position">Where it stands.</param>
    /// <param name="scale">How large.</param>
    /// <param name="withEffect">It has just opened.</param>
    public void Activate(string uniqId, string name, BlockPlaceData blockPlaceData, bool active, Vector3 position, Vector3 scale, bool withEffect)
    {
        PlaceObjectController place = CreateIfNotExist(out _, uniqId);
        place.Initialize(uniqId, name, blockPlaceData, active, position, scale);
        Show(place);
        if (withEffect && displayMode == DisplayMode.Display3D)
        {
            EffectManager.CreateEffectOneShot(EffectNameOfAppear, position);
            SoundManager.instance.Play(SoundNameOfAppear, place.Transform, true);
        }
    }

    public override int GetDeactiveBlockCapacity() => 32;

    public override string GetName() => "PlaceObject";
}
