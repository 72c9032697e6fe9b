/*
 * Turns pointer events on the block's colliders into one of two callbacks, a click or a long
 * click. AddCollider hooks the handlers to a builder's colliders, and UpdateColliderEnabled
 * decides whether those take touches. A press stores its point and time and may arm LongTapCheck;
 * a drag or release disarms it, and UpdateLongTap, run from UpdateRenderer, fires the long click
 * if it is still armed in time. The handlers share their state through m_BlockFlag.
 */
using System;
using System.Numerics;
using App.General;
using Engine;
using Fwk.Core;

namespace App.Field.Maps;

// What fingers do to it.
public sealed partial class CityBlock
{
    /// <summary>In pixels.</summary>
    private const float DragDistanceThreshold = 10;

    /// <summary>In seconds.</summary>
    private const float LongTapDuration = 0.8f;

    private double m_LastTapTime;

    /// <summary>Gets the block and where it was touched.</summary>
    public Action<string, Vector3>? onPointerClick { private get; set; }

    /// <inheritdoc cref="onPointerClick"/>
    public Action<string, Vector3>? onPointerLongClick { private get; set; }

    public void AddCollider(CityBlockBuilder builder)
    {
        // Listeners are dropped first, so adding the same builder twice doesn't make one touch
        // count twice.
        RemoveCollider(builder);
        foreach (BlockCollider collider in builder.blockColliderList)
        {
            collider.AddEventListener(BlockCollider.EventType.PointerDown, OnPointerDown);
            collider.AddEventListener(BlockCollider.EventType.PointerUp, OnPointerUp);
            collider.AddEventListener(BlockCollider.EventType.PointerClick, OnPointerClick);
            collider.AddEventListener(BlockCollider.EventType.Drag, OnDrag);
        }
    }

    public void RemoveCollider(CityBlockBuilder builder) => builder.blockColliderList.ForEach(static collider => collider.RemoveEventListeners());

    /// <summary>Only where a finger would do something.</summary>
    public void UpdateColliderEnabled()
    {
        // Worked out from the flags as they are now, so it must be called again after Visited,
        // LongTapEnabled, Selected or RemoteMode changes.
        bool value = Has(BlockFlag.RemoteMode) ? Has(BlockFlag.Selected) : HasFlagOR(m_BlockFlag, BlockFlag.Visited | BlockFlag.LongTapEnabled);
        ForEachBuilder(value, static (builder, value) =>
        {
            foreach (BlockCollider collider in builder.blockColliderList)
            {
                collider.Enabled = value;
            }
        });
    }

    public void OnPointerDown(PointerEventData data)
    {
        if (data.Button != PointerButton.Left)
        {
            return;
        }

        clickedPosition = popupPosition = GetWorldPosition(data.PressPosition);
        // Both are cleared only at the next press, so a click that ends a drag or long press still
        // finds them set.
        SetFlag(ref m_BlockFlag, BlockFlag.Drag | BlockFlag.LongTapMode, false);
        // Has wants both flags at once: a block that isn't Selected never arms a long press.
        SetFlag(ref m_BlockFlag, BlockFlag.LongTapCheck, Has(BlockFlag.LongTapEnabled | BlockFlag.Selected) && !Has(BlockFlag.RemoteMode));
        m_LastTapTime = Time.RealElapsed;
    }

    public void OnPointerUp(PointerEventData data)
    {
        if (data.Button == PointerButton.Left)
        {
            SetFlag(ref m_BlockFlag, BlockFlag.LongTapCheck, false);
        }
    }

    public void OnPointerClick(PointerEventData data)
    {
        if (data.Button == PointerButton.Left
            && HasFlagOR(m_BlockFlag, BlockFlag.Visited | BlockFlag.RemoteMode)
            && !HasFlagOR(m_BlockFlag, BlockFlag.Drag | BlockFlag.LongTapMode))
        {
            onPointerClick.Call(uniqId, clickedPosition);
        }
    }

    public void OnDrag(PointerEventData data)
    {
        // Squares are compared, which spares a root: 6 pixels across and 8 up give 36 + 64 = 100,
        // just a drag.
        if (data.Button == PointerButton.Left && Vector2.DistanceSquared(data.Position, data.PressPosition) >= DragDistanceThreshold * DragDistanceThreshold)
        {
            SetFlag(ref m_BlockFlag, BlockFlag.Drag, true);
            SetFlag(ref m_BlockFlag, BlockFlag.LongTapCheck, false);
        }
    }

    /// <summary>Where the ground lies at a point of the screen.</summary>
    private static Vector3 GetWorldPosition(Vector2 screenPosition)
    {
        if (MainCamera.instance is not { } camera)
        {
            return default;
        }

        (Vector3 origin, Vector3 direction) = camera.cacheCamera.ScreenToRay(screenPosition);
        // Follows the ray to height 0: from height 100 with direction.Y -0.5 it goes 200
        // directions along. A level ray never gets there and would divide by zero.
        return direction.Y == 0 ? origin : origin - (direction * (origin.Y / direction.Y));
    }

    private void UpdateLongTap()
    {
        if (Has(BlockFlag.LongTapCheck) && Time.RealElapsed - m_LastTapTime > LongTapDuration)
        {
            // Disarmed before the call, so one press gives one long click.
            SetFlag(ref m_BlockFlag, BlockFlag.LongTapCheck, false);
            SetFlag(ref m_BlockFlag, BlockFlag.LongTapMode, true);
            onPointerLongClick.Call(uniqId, clickedPosition);
        }
    }
}
