/*
 * Puts a capsule or a sphere collider on an object and sets its measures. One of the same kind
 * already there is reused and overwritten, so a second call reshapes it instead of stacking
 * another.
 */
using System.Numerics;
using Engine;

namespace App.Field.Models;

/// <summary>Gives objects a body that can be met.</summary>
public static class Tools
{
    public static CapsuleCollider AddCapsuleCollider(GameObject target, Vector3 center, float radius, float height)
    {
        CapsuleCollider collider = target.GetComponent<CapsuleCollider>() ?? target.AddComponent<CapsuleCollider>();
        (collider.Center, collider.Radius, collider.Height) = (center, radius, height);
        return collider;
    }

    public static SphereCollider AddSphereCollider(GameObject target, Vector3 center, float radius)
    {
        // Only a sphere is looked for; a capsule on the object stays beside it.
        SphereCollider collider = target.GetComponent<SphereCollider>() ?? target.AddComponent<SphereCollider>();
        (collider.Center, collider.Radius) = (center, radius);
        return collider;
    }
}
