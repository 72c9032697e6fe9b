using System;
using System.Collections;
using System.Threading.Tasks;
using App.General;
using App.Network.Service.Depth;
using Engine;

namespace App.Sequence.AugmentedRealityMode;

/// <summary>
/// Puts the game's figures into a photo, over several frames: as they are, and once more where the depth service says that nothing of the street stands
/// before them.
/// </summary>
public sealed class PhotosComposer : Component
{
    private const int ShortDepthSide = 240;
    private const int LongDepthSide = 320;

    /// <summary>With depth, the street shines through a little.</summary>
    private const float DepthOpacity = 0.8f;

    private Routine? m_Routine;

    /// <summary>The street alone. It belongs to the camera.</summary>
    public Texture? deviceCameraTexture2d { get; private set; }

    /// <summary>The figures alone, as they lie in the photo.</summary>
    public Texture? inGameCameraTexture2d { get; private set; }

    /// <summary>What the depth service has made of the street.</summary>
    public Texture? depthTexture2d { get; private set; }

    /// <summary>The photo with the figures over it.</summary>
    public Texture? synthesizedX2Texture2d { get; private set; }

    /// <summary>The photo with the figures in it.</summary>
    public Texture? synthesizedX3Texture2d { get; private set; }

    /// <param name="photo">Stands upright; it must stay until all is done.</param>
    /// <param name="orientation">How the phone was held.</param>
    /// <param name="onStart">The first photo is ready.</param>
    /// <param name="onSuccess">The second one is, too.</param>
    /// <param name="onFailure">There will be no second one.</param>
    public void Build(Texture photo, DeviceOrientation orientation, Action onStart, Action onSuccess, Action onFailure)
    {
        Release();
        m_Routine = StartRoutine(Compose(photo, orientation, onStart, onSuccess, onFailure));
    }

    public void Release()
    {
        m_Routine?.Stop();
        inGameCameraTexture2d?.Destroy();
        depthTexture2d?.Destroy();
        synthesizedX2Texture2d?.Destroy();
        synthesizedX3Texture2d?.Destroy();
        deviceCameraTexture2d = inGameCameraTexture2d = depthTexture2d = synthesizedX2Texture2d = synthesizedX3Texture2d = null;
    }

    protected override void OnDestroy() => Release();

    /// <summary>What the field's camera sees of the figures, on clear ground.</summary>
    internal static byte[] RenderGame(int width, int height)
    {
        if (MainCamera.instance?.cacheCamera is not { } camera)
        {
            return new byte[width * height * 4];
        }

        RenderTexture picture = new(width, height);
        RenderTexture depth = new(width, height, TextureFormat.Depth);
        (Color background, CameraClear clear, RenderTexture? target, RenderTexture? targetDepth) = (camera.Background, camera.Clear, camera.Target, camera.TargetDepth);
        camera.Background = Color.Clear;
        camera.Clear = CameraClear.Color | CameraClear.Depth;
        camera.SetTarget(picture, depth);
        camera.Render();
        camera.SetTarget(target, targetDepth);
        (camera.Background, camera.Clear) = (background, clear);
        byte[] pixels = picture.Read();
        picture.Destroy();
        depth.Destroy();
        return pixels;
    }

    /// <summary>Lays the game's picture, which was drawn as the screen stands, the way that the photo lies.</summary>
    internal static int Place(DeviceOrientation orientation, int x, int y, int width, int height) => orientation switch
    {
        DeviceOrientation.PortraitUpsideDown => (width * height) - 1 - ((y * width) + x),
        DeviceOrientation.LandscapeLeft => ((width - 1 - x) * height) + y,
        DeviceOrientation.LandscapeRight => (x * height) + height - 1 - y,
        _ => (y * width) + x,
    };

    /// <summary>Whether a picture of another size is anything but black there, drawn smoothly.</summary>
    internal static bool IsOpen(Texture depth, float x, float y)
    {
        (float column, float row) = (x * (depth.Width - 1), y * (depth.Height - 1));
        for (int j = (int)row; j <= MathF.Ceiling(row); j++)
        {
            for (int i = (int)column; i <= MathF.Ceiling(column); i++)
            {
                if (depth.Pixels[((j * depth.Width) + i) * 4] > 0)
                {
                    return true;
                }
            }
        }

        return false;
    }

    internal static Texture Mix(byte[] photo, int width, int height, byte[] game, DeviceOrientation orientation, Texture? depth)
    {
        byte[] pixels = new byte[photo.Length];
        for (int i = 0; i < width * height; i++)
        {
            (int x, int y) = (i % width, i / width);
            int seen = Place(orientation, x, y, width, height) * 4;
            float opacity = depth is null ? 1 : IsOpen(depth, (float)x / width, (float)y / height) ? DepthOpacity : 0;
            float rest = 1 - (opacity * game[seen + 3] / 255f);
            for (int channel = 0; channel < 3; channel++)
            {
                pixels[(i * 4) + channel] = (byte)Math.Min((photo[(i * 4) + channel] * rest) + (game[seen + channel] * opacity), 255);
            }

            pixels[(i * 4) + 3] = 255;
        }

        Texture mixed = new(width, height);
        mixed.SetPixels(pixels);
        return mixed;
    }

    private IEnumerator Compose(Texture photo, DeviceOrientation orientation, Action onStart, Action onSuccess, Action onFailure)
    {
        (int width, int height) = (photo.Width, photo.Height);
        bool isLandscape = orientation is DeviceOrientation.LandscapeLeft or DeviceOrientation.LandscapeRight;
        byte[] street = photo.Pixels.ToArray();
        byte[] game = isLandscape ? RenderGame(height, width) : RenderGame(width, height);
        deviceCameraTexture2d = photo;
        Task<(Texture Game, Texture Photo)> plain = Task.Run(() => (MixOver(new byte[street.Length]), MixOver(street)));
        yield return Wait.Until(() => plain.IsCompleted);
        (inGameCameraTexture2d, synthesizedX2Texture2d) = plain.Result;
        onStart();

        byte[] query = isLandscape ? ImageFile.ToPng(photo, LongDepthSide, ShortDepthSide) : ImageFile.ToPng(photo, ShortDepthSide, LongDepthSide);
        bool isAnswered = false;
        bool isWaiting = true;
        try
        {
            new Depth().Post(
                query,
                answer =>
                {
                    isAnswered = true;
                    if (isWaiting)
                    {
                        depthTexture2d = answer;
                    }
                    else
                    {
                        answer.Destroy();
                    }
                },
                () => isAnswered = true);
            yield return Wait.Until(() => isAnswered);
        }
        finally
        {
            isWaiting = false;
        }

        if (depthTexture2d is not { } depth)
        {
            onFailure();
            yield break;
        }

        Task<Texture> deep = Task.Run(() => Mix(street, width, height, game, orientation, depth));
        yield return Wait.Until(() => deep.IsCompleted);
        synthesizedX3Texture2d = deep.Result;
        onSuccess();

        Texture MixOver(byte[] ground) => Mix(ground, width, height, game, orientation, null);
    }
}
