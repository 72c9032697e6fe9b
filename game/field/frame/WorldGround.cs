using System;
using System.Numerics;
using App.General;
using Engine;
using Fwk.Core;
using Fwk.Math;

namespace App.Field;

/// <summary>The ground under everything: tells where it was tapped, and which place that is.</summary>
public sealed class WorldGround : SingletonBehaviour<WorldGround>, IPointerDownHandler, IPointerClickHandler, IDragHandler, IMapView
{
    /// <summary>Pixels after which a press is no tap any more.</summary>
    private const float DragDistanceThreshold = 10;

    private readonly Event<Vector3> m_OnPointerClick = new();
    private bool m_Drag;

    float IMapView.Heading => MainCamera.instance?.cacheTransform.EulerAngles.Y ?? 0;

    /// <summary>The listener gets the point on the ground.</summary>
    public static void AddListener(Action<Vector3> call) => instance?.m_OnPointerClick.AddListener(call);

    public static void RemoveListener(Action<Vector3> call) => instance?.m_OnPointerClick.RemoveListener(call);

    /// <summary>The point on the ground that the main camera shows at a point of the screen; infinitely far where that is the sky.</summary>
    public static Vector3 GetWorldPosition(Vector2 screenPosition) =>
        MainCamera.instance?.cacheCamera.ScreenToRay(screenPosition) is var (origin, direction) && direction.Y < 0
            ? origin - (direction * (origin.Y / direction.Y))
            : new Vector3(float.PositiveInfinity);

    GeoPlace? IMapView.FindPlace(Vector2 screen)
    {
        Vector3 position = GetWorldPosition(screen);
        if (!float.IsFinite(position.X) || MapManager.instance is not { } map || CameraController.instance is not { } camera)
        {
            return null;
        }

        Vector2d location = map.GameSpace2Location((position / map.zoomBaseScale_Total) + camera.rootRelativePosition);
        return new GeoPlace(location.x, location.y);
    }

    // Here, since a drag that ends over a window brings no click.
    public void OnPointerDown(PointerEventData eventData) => m_Drag = false;

    public void OnDrag(PointerEventData eventData) =>
        m_Drag |= eventData.Button == PointerButton.Left
            && Vector2.DistanceSquared(eventData.Position, eventData.PressPosition) >= DragDistanceThreshold * DragDistanceThreshold;

    public void OnPointerClick(PointerEventData eventData)
    {
        if (eventData.Button == PointerButton.Left && !m_Drag && GetWorldPosition(eventData.Position) is var position && float.IsFinite(position.X))
        {
            m_OnPointerClick.Invoke(position);
        }
    }

    protected override void OnCreateSingleton() => EngineHost.Current.Devices.Map = this;

    protected override void OnDestroySingleton() => EngineHost.Current.Devices.Map = null;
}
