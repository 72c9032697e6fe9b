/*
 * Collects screenshots, each cut to the viewers' stage and shrunk to one cell, and lays them out
 * with their names on a single page. Call Add for each picture and ToPng once at the end, since
 * drawing the page also disposes of the small pictures.
 */
using System;
using System.Collections.Generic;
using Engine.Native;
using SkiaSharp;

namespace Tests;

/// <summary>Many small pictures of the viewers' stage on one page, for people to look at.</summary>
internal sealed class ContactSheet(int columns)
{
    private const int CellWidth = 135;
    private const int CellHeight = 126;
    private const int Caption = 14;

    /// <summary>Where the stage is free, as shares of a screen.</summary>
    private static readonly SKRect s_Stage = new(0, 0.08f, 1, 0.56f);

    private readonly List<(string Name, SKBitmap Picture)> m_Pictures = [];

    public void Add(string name, Picture picture)
    {
        using SKBitmap whole = SKBitmap.Decode(picture.ToPng(isOpaque: true));
        // Kept undisposed in the list, which owns it until the page is drawn; the full-size
        // picture is released on return.
        SKBitmap small = new(CellWidth, CellHeight);
        using SKCanvas canvas = new(small);
        using SKImage image = SKImage.FromBitmap(whole);
        // The shares are scaled to the picture's size: at 1000 pixels high, rows 80 to 560 are
        // taken. Mipmaps keep fine detail from flickering out in so strong a reduction.
        canvas.DrawImage(
            image,
            new SKRect(s_Stage.Left * whole.Width, s_Stage.Top * whole.Height, s_Stage.Right * whole.Width, s_Stage.Bottom * whole.Height),
            new SKRect(0, 0, CellWidth, CellHeight),
            new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
        m_Pictures.Add((name, small));
    }

    /// <summary>A PNG file.</summary>
    public byte[] ToPng()
    {
        // Rounds up: 7 pictures in 3 columns give (7 + 2) / 3 = 3 rows. Without pictures the page
        // still gets one row, as it needs a height.
        int rows = (m_Pictures.Count + columns - 1) / columns;
        using SKBitmap page = new(columns * CellWidth, Math.Max(rows, 1) * (CellHeight + Caption));
        using SKCanvas canvas = new(page);
        using SKFont font = new(SKTypeface.Default, 10);
        using SKPaint ink = new() { Color = SKColors.Black };
        canvas.Clear(SKColors.White);
        for (int i = 0; i < m_Pictures.Count; i++)
        {
            (int x, int y) = (i % columns * CellWidth, i / columns * (CellHeight + Caption));
            using SKImage image = SKImage.FromBitmap(m_Pictures[i].Picture);
            canvas.DrawImage(image, x, y + Caption, SKSamplingOptions.Default);
            canvas.DrawText(m_Pictures[i].Name, x + 2, y + Caption - 3, SKTextAlign.Left, font, ink);
            m_Pictures[i].Picture.Dispose();
        }

        using SKData png = page.Encode(SKEncodedImageFormat.Png, 100);
        return png.ToArray();
    }
}
