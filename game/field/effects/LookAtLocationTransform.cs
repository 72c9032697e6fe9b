using System.Numerics;
using Engine;
using Fwk.Core;
using Fwk.Math;

namespace App.Field.Effects;

/// <summary>Turns its object to where a place of the earth lies, as the player would see it.</summary>
public sealed class LookAtLocationTransform : Component
{
    /// <summary>Latitude and longitude.</summary>
    public Vector2d location { private get; set; }

    protected override void OnUpdate()
    {
        if (CameraController.instance is not null && GPSManager.instance is { } player && MapLocationObserver.instance is { } observer)
        {
            Vector3 way = Convert.CalculateWorldPosition(observer.centerLocation, location) - Convert.CalculateWorldPosition(observer.centerLocation, player.location);
            Transform.Rotation = Rotations.Look(way * new Vector3(1, 0, 1), Vector3.UnitY);
        }
    }
}
