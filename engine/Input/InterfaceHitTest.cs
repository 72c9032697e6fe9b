/*
 * Answers each query with an empty hit: no target, no camera.
 */
using System.Numerics;

namespace Engine;

internal static class InterfaceHitTest
{
    public static InterfaceHit Find(Vector2 position) => default;
}
