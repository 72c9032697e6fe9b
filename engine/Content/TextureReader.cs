using System;

namespace Engine;

/// <summary>Draws a vector file into a texture, a pixel for each of its units.</summary>
internal static class TextureReader
{
    public static Texture Read(string file)
    {
        Sprite drawing = SpriteFile.Read(file);
        (int width, int height) = ((int)drawing.Size.X, (int)drawing.Size.Y);
        byte[] pixels = drawing.Source is null ? SpriteRaster.DrawStandIn(width, height) : SpriteRaster.Draw(file, width, height);
        Texture texture = new(width, height) { Name = drawing.Name };
        for (int y = 0; y < height; y++)
        {
            // There is one more pixel on each side.
            texture.SetPixels(0, y, width, 1, pixels.AsSpan((((y + 1) * (width + 2)) + 1) * 4, width * 4));
        }

        return texture;
    }
}
