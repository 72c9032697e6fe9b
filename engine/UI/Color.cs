using System;
using System.Globalization;
using System.Numerics;

namespace Engine;

/// <summary>A colour of four parts from 0 to 1, not premultiplied.</summary>
public readonly record struct Color(float R, float G, float B, float A = 1)
{
    public static Color White => new(1, 1, 1);

    public static Color Clear => default;

    /// <summary>Of two colours, part by part; the share is kept from 0 to 1.</summary>
    public static Color Lerp(Color from, Color to, float share)
    {
        Vector4 mixed = Vector4.Lerp(from.ToVector(), to.ToVector(), float.Clamp(share, 0, 1));
        return new Color(mixed.X, mixed.Y, mixed.Z, mixed.W);
    }

    /// <summary>One seen in the light of the other.</summary>
    public static Color operator *(Color one, Color other) => new(one.R * other.R, one.G * other.G, one.B * other.B, one.A * other.A);

    /// <summary>Reads "#rrggbb" and "#rrggbbaa".</summary>
    public static bool TryParse(ReadOnlySpan<char> text, out Color color)
    {
        color = default;
        if (text is not { Length: 7 or 9 } || text[0] != '#'
            || !uint.TryParse(text[1..], NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out uint value))
        {
            return false;
        }

        uint rgba = text.Length == 7 ? (value << 8) | 0xFF : value;
        color = new Color((rgba >> 24) / 255f, ((rgba >> 16) & 0xFF) / 255f, ((rgba >> 8) & 0xFF) / 255f, (rgba & 0xFF) / 255f);
        return true;
    }

    /// <summary>Writes "#rrggbbaa", as rich texts take it.</summary>
    public override string ToString()
    {
        Vector4 parts = Vector4.Clamp(ToVector(), Vector4.Zero, Vector4.One) * 255;
        return string.Create(
            CultureInfo.InvariantCulture,
            $"#{(int)MathF.Round(parts.X):X2}{(int)MathF.Round(parts.Y):X2}{(int)MathF.Round(parts.Z):X2}{(int)MathF.Round(parts.W):X2}");
    }

    public Color WithAlpha(float alpha) => this with { A = alpha };

    public Vector4 ToVector() => new(R, G, B, A);
}
