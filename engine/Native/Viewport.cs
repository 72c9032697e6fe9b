using System;

namespace Engine.Native;

/// <summary>A part of the window in pixels, from its lower left.</summary>
internal readonly record struct Viewport(int X, int Y, int Width, int Height)
{
    /// <summary>The largest portrait area of 9 to 16 in the middle of a window; what is left over are bars.</summary>
    public static Viewport InWindow(int width, int height)
    {
        int playWidth = Math.Max(1, Math.Min(width, ((height * 9) + 8) / 16));
        int playHeight = Math.Max(1, Math.Min(height, ((width * 16) + 4) / 9));
        return new Viewport((width - playWidth) / 2, (height - playHeight) / 2, playWidth, playHeight);
    }

    /// <summary>A part of it, given from (0, 0) to (1, 1), in whole pixels; parts that touch leave no gap.</summary>
    public Viewport Part(Rect part)
    {
        int left = (int)System.MathF.Round(part.X * Width);
        int bottom = (int)System.MathF.Round(part.Y * Height);
        int right = (int)System.MathF.Round(part.XMax * Width);
        int top = (int)System.MathF.Round(part.YMax * Height);
        return new Viewport(X + left, Y + bottom, int.Max(right - left, 0), int.Max(top - bottom, 0));
    }
}
