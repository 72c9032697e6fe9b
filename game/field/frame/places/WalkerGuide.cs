using System;
using System.Numerics;
using Engine;
using Fwk.Math;

namespace App.Field;

/// <summary>Tells the walker what this object's camera shows of the map: where up on the screen leads, and which place a click means.</summary>
public sealed class WalkerGuide : Component, IMapView
{
    public float Heading
    {
        get
        {
            // Also for a camera that looks straight down.
            Vector3 up = Vector3.Transform(Vector3.UnitY + Vector3.UnitZ, Transform.Rotation);
            return MathF.Atan2(up.X, up.Z) * (180 / MathF.PI);
        }
    }

    public GeoPlace? FindPlace(Vector2 screen)
    {
        if (MapLocationObserver.instance is not { } map || GetComponent<Camera>() is not { } camera)
        {
            return null;
        }

        (Vector3 origin, Vector3 direction) = camera.ScreenToRay(screen);
        if (direction.Y >= 0)
        {
            return null;
        }

        Vector3 ground = origin - (direction * (origin.Y / direction.Y));
        if (CameraController.instance is { relativeMode: true } controller && MapManager.instance is { zoomBaseScale_Total: > 0 and var scale })
        {
            ground = (ground / scale) + controller.rootRelativePosition;
        }

        Vector2d place = Convert.WorldPositionToLocation(map.centerLocation, ground);
        return new GeoPlace(place.x, place.y);
    }

    protected override void OnEnable() => EngineHost.Current.Devices.Map = this;

    protected override void OnDisable()
    {
        if (EngineHost.Current.Devices.Map == this)
        {
            EngineHost.Current.Devices.Map = null;
        }
    }
}
