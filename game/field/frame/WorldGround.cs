using System;
using System.Numerics;
using App.General;
using Engine;
using Fwk.Core;

namespace App.Field;

/// <summary>The ground under everything: tells where it was tapped.</summary>
public sealed class WorldGround : SingletonBehaviour<WorldGround>, IPointerClickHandler, IDragHandler
{
    private readonly Event<Vector3> m_OnPointerClick = new();

    /// <summary>The listener gets the point on the ground.</summary>
    public static void AddListener(Action<Vector3> call) => instance?.m_OnPointerClick.AddListener(call);

    public static void RemoveListener(Action<Vector3> call) => instance?.m_OnPointerClick.RemoveListener(call);

    /// <summary>The point on the ground that the main camera shows at a point of the screen; infinitely far where that is the sky.</summary>
    public static Vector3 GetWorldPosition(Vector2 screenPosition) =>
        MainCamera.instance?.cacheCamera.ScreenToRay(screenPosition) is var (origin, direction) && direction.Y < 0
            ? origin - (direction * (origin.Y / direction.Y))
            : new Vector3(float.PositiveInfinity);

    /// <summary>That somebody takes it is enough: a press that drags is no tap then.</summary>
    public void OnDrag(PointerEventData eventData)
    {
    }

    public void OnPointerClick(PointerEventData eventData)
    {
        if (eventData.Button == PointerButton.Left && !eventData.IsDragging && GetWorldPosition(eventData.Position) is var position && float.IsFinite(position.X))
        {
            m_OnPointerClick.Invoke(position);
        }
    }
}
