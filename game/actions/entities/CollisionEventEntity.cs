using System.Numerics;

namespace App.ActionData;

/// <summary>Opens a place that can be hit.</summary>
public sealed class CollisionEventEntity : EventEntity
{
    public string name { get; set; } = "";

    /// <summary>SPHERE, BOX or CAPSULE.</summary>
    public string collisionType { get; set; } = "";

    public Vector3 center { get; set; }

    public Vector3 size { get; set; }

    public Vector3 position { get; set; }

    public Quaternion rotation { get; set; } = Quaternion.Identity;

    /// <summary>The node on which it hangs.</summary>
    public string partName { get; set; } = "";
}
