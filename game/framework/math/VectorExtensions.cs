/*
 * Compares vectors part by part through Compare, which holds the one tolerance that the equality
 * and zero tests share.
 */
using System;
using System.Numerics;

namespace Fwk.Math;

/// <summary>Whether vectors are the same or zero, but for the very last digit that a number has.</summary>
public static class VectorExtensions
{
    /// <summary>
    /// float.Epsilon is the smallest positive float, not a rounding step, so 1 and 1.0000001
    /// differ. The factor never falls below 1, which keeps a margin around 0. NaN matches nothing,
    /// not even itself.
    /// </summary>
    public static bool Compare(float a, float b) =>
        MathF.Abs(a - b) <= MathF.Max(1, MathF.Max(MathF.Abs(a), MathF.Abs(b))) * float.Epsilon;

    public static bool EqualsField(this Vector2 self, Vector2 other) => Compare(self.X, other.X) && Compare(self.Y, other.Y);

    public static bool EqualsField(this Vector3 self, Vector3 other) =>
        Compare(self.X, other.X) && Compare(self.Y, other.Y) && Compare(self.Z, other.Z);

    public static bool EqualsField(this Vector4 self, Vector4 other) =>
        Compare(self.X, other.X) && Compare(self.Y, other.Y) && Compare(self.Z, other.Z) && Compare(self.W, other.W);

    public static bool IsZero(float a) => Compare(a, 0);

    public static bool IsZero(this Vector2 self) => self.EqualsField(Vector2.Zero);

    public static bool IsZero(this Vector3 self) => self.EqualsField(Vector3.Zero);

    public static bool IsZero(this Vector4 self) => self.EqualsField(Vector4.Zero);
}
