using System;
using System.Globalization;
using System.IO;
using System.Numerics;
using System.Xml;

namespace Engine;

/// <summary>Reads what a sprite's drawing says about itself, without drawing it.</summary>
internal static class SpriteFile
{
    /// <summary>The sprite of a file; one that can't be read is logged and shows as a stand-in.</summary>
    public static Sprite Read(string path)
    {
        try
        {
            byte[] content = File.ReadAllBytes(path);
            // Given the bytes themselves, the XML library takes twice as long for its first file.
            using StreamReader text = new(new MemoryStream(content));
            using XmlReader reader = XmlReader.Create(text);
            reader.MoveToContent();
            float[] view = ReadNumbers(reader.GetAttribute("viewBox"));
            float width = ReadLength(reader.GetAttribute("width")) ?? (view.Length == 4 ? view[2] : 0);
            float height = ReadLength(reader.GetAttribute("height")) ?? (view.Length == 4 ? view[3] : 0);
            if (!(width > 0 && height > 0))
            {
                throw new InvalidDataException("It has no size: 'width' and 'height' or 'viewBox' say it.");
            }

            return new Sprite
            {
                Name = Path.GetFileNameWithoutExtension(path),
                Size = new Vector2(width, height),
                Border = ReadBorder(reader.GetAttribute("data-border")),
                Source = new SpriteSource(path, Digest(content), reader.GetAttribute("color") ?? "#000"),
            };
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException or XmlException or InvalidDataException or FormatException)
        {
            Log.Error($"{path}: {exception.Message}");
            return Sprite.CreateStandIn(Path.GetFileNameWithoutExtension(path));
        }
    }

    /// <summary>Tells drawings apart (FNV-1a). Loading the library for safer sums would hold up the start.</summary>
    private static string Digest(byte[] content)
    {
        ulong sum = 14695981039346656037;
        foreach (byte one in content)
        {
            sum = (sum ^ one) * 1099511628211;
        }

        return sum.ToString("X16", CultureInfo.InvariantCulture);
    }

    /// <summary>One number for all sides, or left, top, right and bottom, as in a template.</summary>
    private static Vector4 ReadBorder(string? text) => ReadNumbers(text) switch
    {
        [] => Vector4.Zero,
        [float all] => new Vector4(all),
        [float left, float top, float right, float bottom] => new Vector4(left, bottom, right, top),
        _ => throw new InvalidDataException("'data-border' wants one number or four."),
    };

    private static float[] ReadNumbers(string? text) => Array.ConvertAll(
        (text ?? "").Split([' ', ','], StringSplitOptions.RemoveEmptyEntries), static number => float.Parse(number, CultureInfo.InvariantCulture));

    private static float? ReadLength(string? text) =>
        text is null || text.EndsWith('%') ? null : float.Parse(text.EndsWith("px", StringComparison.Ordinal) ? text[..^2] : text, CultureInfo.InvariantCulture);
}
