using System;

namespace Engine;

/// <summary>Reads the tags that a rich text may hold: b, i, size, color and material.</summary>
internal static class RichText
{
    private static readonly (string Name, Color Color)[] s_Colors =
    [
        ("white", new(1, 1, 1)), ("black", new(0, 0, 0)), ("grey", new(0.5f, 0.5f, 0.5f)), ("red", new(1, 0, 0)), ("green", new(0, 0.5f, 0)),
        ("blue", new(0, 0, 1)), ("yellow", new(1, 1, 0)), ("orange", new(1, 0.65f, 0)), ("cyan", new(0, 1, 1)), ("magenta", new(1, 0, 1)),
    ];

    /// <summary>The tag that begins at the start of the text; anything else in brackets is no tag and shows as it stands.</summary>
    public static bool TryRead(ReadOnlySpan<char> text, out RichTag tag)
    {
        tag = default;
        int end = text.IndexOf('>');
        if (end < 2 || text[0] != '<')
        {
            return false;
        }

        ReadOnlySpan<char> inside = text[1..end];
        bool closes = inside[0] == '/';
        int equals = inside.IndexOf('=');
        ReadOnlySpan<char> name = closes ? inside[1..] : equals < 0 ? inside : inside[..equals];
        ReadOnlySpan<char> value = closes || equals < 0 ? default : inside[(equals + 1)..].Trim('"');
        RichTagKind kind = name switch
        {
            "b" when equals < 0 => RichTagKind.Bold,
            "i" when equals < 0 => RichTagKind.Slanted,
            "size" when closes || equals > 0 => RichTagKind.Size,
            "color" when closes || equals > 0 => RichTagKind.Color,
            "material" when closes || equals > 0 => RichTagKind.Material,
            _ => RichTagKind.None,
        };

        tag = new RichTag(kind, closes, end + 1);
        if (kind == RichTagKind.Size && !closes && Numbers.TryRead(value, out float size) && size >= 0)
        {
            tag = tag with { Size = size };
        }
        else if (kind == RichTagKind.Color && !closes)
        {
            tag = tag with { Color = ReadColor(value) };
        }

        return kind != RichTagKind.None;
    }

    private static Color? ReadColor(ReadOnlySpan<char> value)
    {
        foreach ((string name, Color color) in s_Colors)
        {
            if (value.Equals(name, StringComparison.OrdinalIgnoreCase))
            {
                return color;
            }
        }

        return Color.TryParse(value, out Color read) ? read : null;
    }
}

internal enum RichTagKind
{
    None,
    Bold,
    Slanted,
    Size,
    Color,
    Material,
}

/// <summary>A tag of a rich text; without a size or colour that can be read it changes nothing.</summary>
internal readonly record struct RichTag(RichTagKind Kind, bool Closes, int Length)
{
    public float? Size { get; init; }

    public Color? Color { get; init; }
}
