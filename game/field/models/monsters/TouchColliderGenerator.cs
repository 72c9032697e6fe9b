using System;
using System.Numerics;
using App.Data;
using Engine;
using Fwk.Core;

namespace App.Field.Models;

/// <summary>Lets a monster be clicked.</summary>
internal sealed record TouchColliderGenerator(MonsterData Data) : ITouchColliderGenerator
{
    /// <summary>So far beside the body a touch still means it: among houses only a bit of it may show, and a finger is broad.</summary>
    private const float Finger = 2.5f;

    public Collider? Generate(BaseModelView view, Action<PointerEventData> onPointerClick)
    {
        Vector3 center = new(0, Data.colliderCenterY, Data.colliderCenterZ);
        Collider? collider = new MonsterCollider(Data.colliderRoot, Data.colliderShape, center, Data.colliderRadius + Finger, Data.colliderHeight)
            .Create(view, "TouchCollider", "Monster");
        if (collider is not null)
        {
            Utilities.AddPointerClickListener(collider.GameObject, onPointerClick);
        }

        return collider;
    }
}
