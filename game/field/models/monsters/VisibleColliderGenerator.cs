/*
 * Builds the shape by which a monster meets others from the display collider values of its data.
 * MonsterCollider makes the object and hangs it on the body, then a ColliderTriggerEvent on it
 * passes meetings to the three callbacks.
 */
using System;
using System.Numerics;
using App.Data;
using Engine;

namespace App.Field.Models;

/// <summary>Lets a monster hear which others stand where it does.</summary>
internal sealed record VisibleColliderGenerator(MonsterData Data) : IVisibleColliderGenerator
{
    public Collider? Generate(
        BaseModelView view, Action<GameObject, Collider> onTriggerEnter, Action<GameObject, Collider> onTriggerStay, Action<GameObject, Collider> onTriggerExit)
    {
        Vector3 center = new(0, Data.displayColliderCenterY, Data.displayColliderCenterZ);
        Collider? collider = new MonsterCollider(
            Data.displayColliderRoot, Data.displayColliderShape, center, Data.displayColliderRadius, Data.displayColliderHeight)
            .Create(view, "VisibleCollider", "MonsterVisible");
        // A shape other than 1 or 2 gives no collider, so there is nothing to listen on and null
        // is returned.
        if (collider is not null)
        {
            ColliderTriggerEvent met = collider.GameObject.AddComponent<ColliderTriggerEvent>();
            (met.onTriggerEnter, met.onTriggerStay, met.onTriggerExit) = (onTriggerEnter, onTriggerStay, onTriggerExit);
        }

        return collider;
    }
}
