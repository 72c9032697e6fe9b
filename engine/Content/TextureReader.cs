using System;
using System.Numerics;
using System.Xml.Linq;

namespace Engine;

/// <summary>Draws a vector file into a texture, a pixel for each of its units. A sprite may be drawn on it, so that no drawing is there twice.</summary>
internal static class TextureReader
{
    /// <param name="file">The picture, or only the ground of one.</param>
    /// <param name="findSprite">Gives a sprite's file by its name.</param>
    public static Texture Read(string file, Func<string, string?> findSprite)
    {
        Sprite drawing = SpriteFile.Read(file);
        (int width, int height) = ((int)drawing.Size.X, (int)drawing.Size.Y);
        byte[] pixels = drawing.Source is null ? SpriteRaster.DrawStandIn(width, height) : SpriteRaster.Draw(drawing.Source, width, height, ReadSprite(file, findSprite));
        Texture texture = new(width, height) { Name = drawing.Name };
        for (int y = 0; y < height; y++)
        {
            // There is one more pixel on each side.
            texture.SetPixels(0, y, width, 1, pixels.AsSpan((((y + 1) * (width + 2)) + 1) * 4, width * 4));
        }

        return texture;
    }

    /// <summary>What the root element says of the sprite: its name and which part of it is seen.</summary>
    private static (string Path, Vector4? Part)? ReadSprite(string file, Func<string, string?> findSprite)
    {
        XElement root = XElement.Load(file);
        if (root.Attribute("data-sprite")?.Value is not { } name)
        {
            return null;
        }

        string path = findSprite(name) ?? throw new ArgumentException($"there is no sprite '{name}'");
        Vector4? part = Numbers.Read(root.Attribute("data-part")?.Value ?? "") is [float x, float y, float width, float height] ? new Vector4(x, y, width, height) : null;
        return (path, part);
    }
}
