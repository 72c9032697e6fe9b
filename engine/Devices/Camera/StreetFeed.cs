/*
 * Draws what an open camera sees. Reading Preview compares scene, zoom and orientation with those
 * last drawn, and only a difference makes Draw sample the scene again into the one reused texture.
 * TakePicture reads the same getter from a posted call, and Dispose takes back the count that
 * StreetCameras.Open raised.
 */
using System;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>One of the <see cref="StreetCameras"/> while it is open. A new preview is drawn only when it would be another.</summary>
internal sealed class StreetFeed(StreetCameras cameras, bool isFront) : ICameraFeed
{
    private const int Width = 1280;
    private const int Height = 720;

    private Texture? m_Preview;
    /// <summary>
    /// Starts without a scene, so the first one that loads differs from it and is drawn.
    /// </summary>
    private (Texture? Scene, float Zoom, DeviceOrientation Orientation) m_Shown;
    private bool m_IsClosed;

    public Texture? Preview
    {
        get
        {
            (Texture? Scene, float Zoom, DeviceOrientation Orientation) now = (cameras.Scene, Zoom, EngineHost.Current.Devices.Motion.GetOrientation());
            if (!m_IsClosed && now.Scene is not null && now != m_Shown)
            {
                m_Shown = now;
                m_Preview ??= new Texture(Width, Height);
                m_Preview.SetPixels(Draw(now.Scene, now.Orientation));
            }

            return m_Preview;
        }
    }

    public int Rotation => isFront ? 270 : 90;

    public float LeastZoom => 1;

    public float MostZoom => 4;

    public float Zoom
    {
        get;
        set => field = Math.Clamp(value, LeastZoom, MostZoom);
    }

    = 1;

    public void TakePicture(Action<Texture?, string?> answer) => EngineHost.Current.Post(() =>
    {
        // Checked when the posted call runs: a feed closed in the meantime answers with the error.
        if (m_IsClosed || Preview is not { } preview)
        {
            answer(null, "The camera sees nothing yet.");
            return;
        }

        Texture picture = new(Width, Height);
        picture.SetPixels(preview.Pixels);
        answer(picture, null);
    });

    public void Dispose()
    {
        // A second call must not lower the count again, as the phone stays lifted while it is
        // above zero.
        if (m_IsClosed)
        {
            return;
        }

        m_IsClosed = true;
        cameras.OpenCount--;
        m_Preview?.Destroy();
        m_Preview = null;
    }

    /// <summary>The middle of the scene, as large as it fits, laid on its side as a sensor does it. In front it shows as in a mirror.</summary>
    private byte[] Draw(Texture scene, DeviceOrientation orientation)
    {
        SensorTurn turn = new(orientation, isFront, Width, Height);
        // Scene pixels for each drawn pixel. The smaller ratio keeps the cut-out within the scene
        // both ways; zoom 2 halves it, so a quarter of the area fills the preview.
        float step = MathF.Min((float)scene.Width / turn.Width, (float)scene.Height / turn.Height) / Zoom;
        float left = (scene.Width - (turn.Width * step)) / 2;
        float bottom = (scene.Height - (turn.Height * step)) / 2;
        ReadOnlySpan<uint> seen = MemoryMarshal.Cast<byte, uint>(scene.Pixels);
        byte[] pixels = new byte[Width * Height * 4];
        Span<uint> drawn = MemoryMarshal.Cast<byte, uint>(pixels.AsSpan());
        for (int y = 0; y < Height; y++)
        {
            for (int x = 0; x < Width; x++)
            {
                (int column, int row) = turn.Place(x, y);
                column = isFront ? turn.Width - 1 - column : column;
                // The half aims at pixel centres: with step 2 and left 0, columns 0 and 1 read 1
                // and 3.
                drawn[(y * Width) + x] = seen[((int)(bottom + ((row + 0.5f) * step)) * scene.Width) + (int)(left + ((column + 0.5f) * step))];
            }
        }

        return pixels;
    }
}
