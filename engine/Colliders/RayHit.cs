using System.Numerics;

namespace Engine;

/// <summary>What a ray meets first.</summary>
/// <param name="Collider">Whose shape it enters.</param>
/// <param name="Point">Where in the world.</param>
/// <param name="Distance">From where the ray starts.</param>
public readonly record struct RayHit(Collider Collider, Vector3 Point, float Distance);
