using System.Numerics;

namespace Engine;

/// <summary>Lets touches through the camera on its object reach colliders, wherever no interface is in front of them.</summary>
public sealed class RayCaster : Component
{
    [Authored] private LayerMask m_Layers = -1;

    /// <summary>One bit a layer; only those count that the camera sees.</summary>
    public int Layers { get => m_Layers; set => m_Layers = value; }

    internal Camera? Camera => GetComponent<Camera>();

    /// <summary>What a point of the play area shows through a camera; a picture that it draws into a texture lies over the same area.</summary>
    internal RayHit? Cast(Camera camera, Vector2 screenPoint)
    {
        Vector2 screen = EngineHost.Current.Screen.Size;
        Rect seen = new(screen * camera.Area.Min, screen * camera.Area.Size);
        if (!seen.Contains(screenPoint))
        {
            return null;
        }

        Vector2 place = camera.Target.IsNull() ? screenPoint : (screenPoint - seen.Min) / seen.Size * camera.PixelSize;
        (Vector3 origin, Vector3 direction) = camera.ScreenToRay(place);
        return EngineHost.Current.Colliders.Cast(origin, direction, m_Layers & camera.Layers);
    }

    protected override void OnEnable() => EngineHost.Current.Colliders.Add(this);

    protected override void OnDisable() => EngineHost.Current.Colliders.Remove(this);
}
