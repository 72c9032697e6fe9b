using System;
using System.Numerics;

namespace Engine;

/// <summary>Between places on the screen and places in an interface object.</summary>
public static class CanvasPlane
{
    /// <summary>The place in the object's plane, about its pivot, that is seen at a point of the screen; fails when the plane is seen from its edge or lies behind.</summary>
    public static bool TryScreenToLocal(Transform target, Vector2 screenPoint, Camera? camera, out Vector2 local)
    {
        local = default;
        if (!TryScreenToWorld(target, screenPoint, camera, out Vector3 world))
        {
            return false;
        }

        Vector3 inside = target.InverseTransformPoint(world);
        local = new Vector2(inside.X, inside.Y);
        return true;
    }

    /// <summary>The same place in the world.</summary>
    public static bool TryScreenToWorld(Transform target, Vector2 screenPoint, Camera? camera, out Vector3 world)
    {
        if (camera.IsNull())
        {
            // Without a camera the canvas stands at the world's origin, one unit a canvas unit.
            Vector2 screen = EngineHost.Current.Screen.Size;
            world = new Vector3((screenPoint - (screen / 2)) * (Canvas.ReferenceSize.Y / screen.Y), target.Position.Z);
            return true;
        }

        (Vector3 origin, Vector3 direction) = camera.ScreenToRay(screenPoint);
        Vector3 normal = target.Forward;
        float slope = Vector3.Dot(direction, normal);
        float distance = MathF.Abs(slope) < 1e-6f ? -1 : Vector3.Dot(target.Position - origin, normal) / slope;
        world = origin + (direction * distance);
        return distance >= 0;
    }

    /// <summary>Where on the screen a place in the world is seen.</summary>
    public static Vector2 WorldToScreen(Vector3 world, Camera? camera)
    {
        if (camera.IsNull())
        {
            Vector2 screen = EngineHost.Current.Screen.Size;
            return (new Vector2(world.X, world.Y) * (screen.Y / Canvas.ReferenceSize.Y)) + (screen / 2);
        }

        Vector3 seen = camera.WorldToScreen(world);
        return new Vector2(seen.X, seen.Y);
    }

    /// <summary>Whether a point of the screen lies in the object's rectangle.</summary>
    public static bool Contains(RectTransform target, Vector2 screenPoint, Camera? camera) =>
        TryScreenToLocal(target, screenPoint, camera, out Vector2 local) && target.Rect.Contains(local);
}
