namespace App.Field;

/// <summary>The shape in which something on the map can be touched.</summary>
public enum ColliderShape
{
    None = 0,
    Capsule = 1,
    Sphere = 2,
}
