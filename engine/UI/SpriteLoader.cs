using System;
using System.Collections.Generic;
using System.IO;
using System.Numerics;

namespace Engine;

/// <summary>Makes sprites from the drawings in the content folder, and their pictures in the sizes that show: off the frame the first time, from the cache later.</summary>
internal sealed class SpriteLoader(EngineHost host) : IDisposable
{
    /// <summary>Raise it when the same drawing gives other pixels than before.</summary>
    private const int CacheVersion = 1;
    private const int LargestSide = 2000;

    /// <summary>Pixels above which a picture that shows alone leaves the atlas to the others.</summary>
    private const int LargestShared = 512 * 512;

    /// <summary>Pixels that may lie outside the atlas before all pictures are asked for anew.</summary>
    private const int MostAlone = 1 << 25;

    /// <summary>A picture may be this much too small before the next size is drawn.</summary>
    private const float Tolerance = 0.97f;

    private readonly string m_Folder = Path.Combine(host.Options.CacheFolder, "sprites");
    private readonly HashSet<(Sprite Sprite, float Scale)> m_Pending = [];
    private readonly List<Texture> m_Alone = [];

    /// <summary>One after the other: the SVG library shares state between drawings.</summary>
    private readonly JobQueue m_Drawings = new();

    /// <summary>Fills the cache. A disk takes about as long as the drawing, which doesn't wait for it.</summary>
    private readonly JobQueue m_Writes = new();

    private int m_AlonePixels;
    private int m_Generation;
    private int m_FreshFrame = -1;
    private volatile bool m_IsDisposed;
    private (int Generation, int X, int Y) m_Plain = (-1, 0, 0);

    public Atlas Atlas { get; } = new(TextureFormat.Rgba);

    /// <summary>Counts the pictures that came later than they were asked for.</summary>
    public int Arrivals { get; private set; }

    /// <summary>Reads size and borders; the picture itself is drawn off the frame, in the sizes that are shown.</summary>
    /// <param name="path">The file's full path.</param>
    public Sprite Load(string path)
    {
        Sprite sprite = SpriteFile.Read(path);
        Prepare(sprite);
        return sprite;
    }

    /// <summary>It will most likely show in its own size: have that ready by then.</summary>
    public void Prepare(Sprite sprite)
    {
        if (host.Drawing.Painter is not null)
        {
            Find(sprite, host.Screen.Size.Y / Canvas.ReferenceSize.Y, out _, isAlone: true);
        }
    }

    /// <summary>The best picture there is for so many pixels in a canvas unit; a better one may be on its way.</summary>
    /// <param name="sprite">Whose picture.</param>
    /// <param name="scale">Pixels in a canvas unit.</param>
    /// <param name="isFinal">No better one will come.</param>
    /// <param name="isAlone">Nothing else shows with it, so that it may have a texture of its own.</param>
    public SpritePicture? Find(Sprite sprite, float scale, out bool isFinal, bool isAlone = false)
    {
        scale = ToStep(scale, sprite.Size);
        ForgetOldGeneration();
        SpritePicture? best = null;
        for (int i = sprite.Pictures.Count - 1; i >= 0; i--)
        {
            SpritePicture picture = sprite.Pictures[i];
            if (picture.Generation != Atlas.Generation)
            {
                sprite.Pictures.RemoveAt(i);
            }
            else if (picture.Texture is not null && !isAlone)
            {
                continue;
            }
            else if (picture.Scale == scale)
            {
                isFinal = true;
                return picture;
            }
            else if (best is null || MathF.Abs(picture.Scale - scale) < MathF.Abs(best.Value.Scale - scale))
            {
                best = picture;
            }
        }

        isFinal = TryTakeFromCache(sprite, scale, isAlone);
        if (isFinal)
        {
            return sprite.Pictures[^1];
        }

        Request(sprite, scale, isAlone);
        return best;
    }

    /// <summary>A place in the atlas that is white, for plain rectangles.</summary>
    public (int X, int Y) FindPlain()
    {
        if (m_Plain.Generation != Atlas.Generation)
        {
            Span<byte> white = stackalloc byte[3 * 3 * 4];
            white.Fill(255);
            Atlas.TryAdd(3, 3, white, out int x, out int y);
            m_Plain = (Atlas.Generation, x + 1, y + 1);
        }

        return (m_Plain.X, m_Plain.Y);
    }

    /// <summary>Waits for all pictures that are being drawn; they arrive with the next frame.</summary>
    public void Finish()
    {
        m_Drawings.Finish();
        m_Writes.Finish();
    }

    /// <summary>Gives up what isn't drawn or written yet.</summary>
    public void Dispose()
    {
        m_IsDisposed = true;
        Finish();
    }

    /// <summary>Pictures are drawn in steps, so that dragging the window's edge doesn't draw everything anew.</summary>
    private static float ToStep(float scale, Vector2 size)
    {
        float wanted = Math.Clamp(scale * Tolerance, 1f / 64, LargestSide / MathF.Max(size.X, size.Y));
        float step = MathF.Pow(2, MathF.Ceiling(MathF.Log2(wanted)));
        step = step * 0.75f >= wanted ? step * 0.75f : step;
        return MathF.Min(step, LargestSide / MathF.Max(size.X, size.Y));
    }

    private static (int Width, int Height) PixelSize(Sprite sprite, float scale) =>
        (Math.Max(1, (int)MathF.Round(sprite.Size.X * scale)), Math.Max(1, (int)MathF.Round(sprite.Size.Y * scale)));

    private string CachePath(SpriteSource source, int width, int height) => Path.Combine(m_Folder, $"{source.Digest}-{width}x{height}-{CacheVersion}.raw");

    private bool TryTakeFromCache(Sprite sprite, float scale, bool isAlone)
    {
        (int width, int height) = PixelSize(sprite, scale);
        if (sprite.Source is null)
        {
            return TryKeep(sprite, scale, isAlone, SpriteRaster.DrawStandIn(width, height));
        }

        string path = CachePath(sprite.Source, width, height);
        if (m_Pending.Contains((sprite, scale)) || !File.Exists(path))
        {
            return false;
        }

        try
        {
            byte[] pixels = File.ReadAllBytes(path);
            return pixels.Length == (width + 2) * (height + 2) * 4 && TryKeep(sprite, scale, isAlone, pixels);
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            // It is drawn anew then.
            return false;
        }
    }

    private bool TryKeep(Sprite sprite, float scale, bool isAlone, byte[] pixels)
    {
        (int width, int height) = PixelSize(sprite, scale);

        // An atlas that has run full twice in a frame can't hold what shows.
        bool isLarge = isAlone && width * height > LargestShared;
        if (!isLarge && Atlas.TryAdd(width + 2, height + 2, pixels, out int x, out int y, mayStartAnew: !isAlone || m_FreshFrame != Time.Frame))
        {
            ForgetOldGeneration();
            sprite.Pictures.Add(new SpritePicture(scale, Atlas.Generation, x + 1, y + 1, width, height));
            return true;
        }

        if (isAlone)
        {
            // First the texture: it may start a generation.
            Texture texture = KeepAlone(width, height, pixels);
            sprite.Pictures.Add(new SpritePicture(scale, Atlas.Generation, 0, 0, width, height, texture));
        }

        return isAlone;
    }

    private Texture KeepAlone(int width, int height, byte[] pixels)
    {
        if (m_AlonePixels > MostAlone && m_FreshFrame != Time.Frame)
        {
            Atlas.StartAnew();
            ForgetOldGeneration();
        }

        Texture texture = new(width, height);
        for (int y = 0; y < height; y++)
        {
            // Without the edges that the atlas needs.
            texture.SetPixels(0, y, width, 1, pixels.AsSpan((((y + 1) * (width + 2)) + 1) * 4, width * 4));
        }

        m_Alone.Add(texture);
        m_AlonePixels += width * height;
        return texture;
    }

    private void ForgetOldGeneration()
    {
        if (m_Generation != Atlas.Generation)
        {
            m_Generation = Atlas.Generation;
            m_FreshFrame = Time.Frame;
            m_AlonePixels = 0;
            m_Alone.ForEach(static texture => texture.Destroy());
            m_Alone.Clear();
        }
    }

    private void Request(Sprite sprite, float scale, bool isAlone)
    {
        if (m_Pending.Add((sprite, scale)))
        {
            m_Drawings.Add(() => Draw(sprite, scale, isAlone));
        }
    }

    private void Draw(Sprite sprite, float scale, bool isAlone)
    {
        if (m_IsDisposed)
        {
            return;
        }

        SpriteSource source = sprite.Source!;
        (int width, int height) = PixelSize(sprite, scale);
        byte[] pixels;
        bool isDrawn = true;
        try
        {
            pixels = SpriteRaster.Draw(source, width, height);
        }
        catch (Exception exception)
        {
            Log.Error($"{source.Path}: {exception.Message}");
            pixels = SpriteRaster.DrawStandIn(width, height);
            isDrawn = false;
        }

        host.Post(() =>
        {
            m_Pending.Remove((sprite, scale));
            TryKeep(sprite, scale, isAlone, pixels);
            Arrivals++;
        });
        if (isDrawn)
        {
            m_Writes.Add(() => Write(CachePath(source, width, height), pixels));
        }
    }

    private void Write(string path, byte[] pixels)
    {
        if (!m_IsDisposed)
        {
            AtomicFile.Write(path, pixels);
        }
    }
}
