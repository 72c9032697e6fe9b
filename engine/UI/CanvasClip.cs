/*
 * Packs a rectangle's edges into four rounded shorts, which compare exactly, and narrows one
 * rectangle by another.
 */
using System;
using System.Numerics;

namespace Engine;

/// <summary>The part of a canvas in which something shows, in eighths of a canvas unit.</summary>
internal readonly record struct CanvasClip(short Left, short Bottom, short Right, short Top)
{
    public const int PartsOfUnit = 8;

    public static CanvasClip Everything => new(short.MinValue, short.MinValue, short.MaxValue, short.MaxValue);

    public static CanvasClip Of(Vector2 min, Vector2 max) => new(Pack(min.X), Pack(min.Y), Pack(max.X), Pack(max.Y));

    /// <summary>
    /// Rectangles that don't meet give Left above Right or Bottom above Top.
    /// </summary>
    public CanvasClip Intersect(CanvasClip other) => new(
        Math.Max(Left, other.Left), Math.Max(Bottom, other.Bottom), Math.Min(Right, other.Right), Math.Min(Top, other.Top));

    /// <summary>
    /// 1.3 becomes 10; beyond about 4096 units the value stays at the range's end.
    /// </summary>
    private static short Pack(float value) => (short)Math.Clamp(MathF.Round(value * PartsOfUnit), short.MinValue, short.MaxValue);
}
