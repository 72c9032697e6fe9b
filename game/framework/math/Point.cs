/*
 * Adds, subtracts and scales pairs of integers part by part, each operator giving a new value.
 */
namespace Fwk.Math;

/// <summary>Two whole numbers.</summary>
public readonly record struct Point(int x, int y)
{
    public static Point Zero => default;

    public static Point operator +(Point p) => p;

    public static Point operator -(Point p) => new(-p.x, -p.y);

    public static Point operator +(Point a, Point b) => new(a.x + b.x, a.y + b.y);

    public static Point operator -(Point a, Point b) => new(a.x - b.x, a.y - b.y);

    public static Point operator *(Point p, int i) => new(p.x * i, p.y * i);

    public static Point operator *(int i, Point p) => p * i;

    /// <summary>
    /// Integer division cuts towards zero, so (-3,3) / 2 is (-1,1); dividing by 0 throws.
    /// </summary>
    public static Point operator /(Point p, int i) => new(p.x / i, p.y / i);

    public override string ToString() => $"({x},{y})";
}
