using System;
using System.Numerics;

namespace App.ActionData;

/// <summary>A place that can be hit, compared by what it says.</summary>
public sealed class CollisionParameter(CollisionEventEntity entity) : IEquatable<CollisionParameter>
{
    /// <summary>Turns whose dot product is above this are the same.</summary>
    private const float SameRotation = 0.999999f;

    public string name { get; } = entity.name;

    /// <summary>SPHERE, BOX or CAPSULE.</summary>
    public string collisionType { get; } = entity.collisionType;

    public Vector3 position { get; } = entity.position;

    public Quaternion rotation { get; } = entity.rotation;

    public Vector3 scale { get; } = Vector3.One;

    public Vector3 center { get; } = entity.center;

    public Vector3 size { get; } = entity.size;

    /// <summary>The node on which it hangs.</summary>
    public string partName { get; } = entity.partName;

    public static bool operator ==(CollisionParameter? left, CollisionParameter? right) => left?.Equals(right) ?? right is null;

    public static bool operator !=(CollisionParameter? left, CollisionParameter? right) => !(left == right);

    public bool Equals(CollisionParameter? other) =>
        other is not null && name == other.name && collisionType == other.collisionType && position == other.position && scale == other.scale
        && center == other.center && size == other.size && Quaternion.Dot(rotation, other.rotation) > SameRotation && partName == other.partName;

    public override bool Equals(object? obj) => Equals(obj as CollisionParameter);

    /// <summary>Without the rotation, which may differ a little between equals.</summary>
    public override int GetHashCode() => HashCode.Combine(name, collisionType, position, center, size, partName);
}
