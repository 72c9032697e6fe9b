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

        // How far the point lies along both edges, right even where parents' scales have skewed them.
        (Vector3 right, Vector3 up) = GetEdges(target);
        Vector3 away = world - target.Position;
        float along = Vector3.Dot(right, up);
        float rightSquare = right.LengthSquared();
        float upSquare = up.LengthSquared();
        Vector2 share = new(Vector3.Dot(away, right), Vector3.Dot(away, up));
        local = new Vector2((share.X * upSquare) - (share.Y * along), (share.Y * rightSquare) - (share.X * along)) / ((rightSquare * upSquare) - (along * along));
        return float.IsFinite(local.X) && float.IsFinite(local.Y);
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
        (Vector3 right, Vector3 up) = GetEdges(target);
        Vector3 normal = Vector3.Normalize(Vector3.Cross(right, up));
        float slope = Vector3.Dot(direction, normal);
        float distance = MathF.Abs(slope) > 1e-6f ? Vector3.Dot(target.Position - origin, normal) / slope : -1;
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

    private static (Vector3 Right, Vector3 Up) GetEdges(Transform target)
    {
        Matrix4x4 world = target.WorldMatrix;
        return (new Vector3(world.M11, world.M12, world.M13), new Vector3(world.M21, world.M22, world.M23));
    }
}
