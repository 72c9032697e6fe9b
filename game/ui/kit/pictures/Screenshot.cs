using System;
using System.Collections.Generic;
using System.IO;
using System.Numerics;
using Engine;

namespace Fwk.Graphics;

/// <summary>Takes pictures with the camera on its object: on request one a frame, or at once.</summary>
public sealed class Screenshot : Component
{
    private readonly Queue<Request> m_RequestQueue = new();

    [Authored] private Camera? m_Camera;
    private bool m_IsTaking;

    public Camera targetCamera { set => m_Camera = value; }

    private Camera camera => m_Camera ??= GetComponent<Camera>()!;

    /// <summary>Writes a picture into the player's folder of pictures, under that name alone; false, with the reason logged, when it can't.</summary>
    public static bool SaveTexture(string filename, RenderTexture targetTexture)
    {
        string name = filename[(filename.LastIndexOfAny(['/', '\\']) + 1)..];
        if (name.Length == 0 || name.IndexOfAny(Path.GetInvalidFileNameChars()) >= 0)
        {
            Log.Error($"No picture can be called '{filename}'.");
            return false;
        }

        if (targetTexture.ToPng() is not { } content)
        {
            Log.Error($"There is nothing to save as '{name}'.");
            return false;
        }

        try
        {
            AtomicFile.Write(Path.Combine(EngineHost.Current.Options.DataFolder, "pictures", name + ".png"), content);
            return true;
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            Log.Error($"The picture '{name}' could not be saved: {exception.Message}");
            return false;
        }
    }

    /// <summary>Takes the picture after one of the next frames; the camera runs as long as requests wait.</summary>
    public void RequestTake(string filename, Color backgroundColor, Func<string, RenderTexture>? onStart, Action<string, RenderTexture>? onFinish)
    {
        m_RequestQueue.Enqueue(new Request(filename, backgroundColor, onStart, onFinish));
        camera.Enabled = true;
        Enabled = true;
    }

    /// <param name="filename">Handed on.</param>
    /// <param name="backgroundColor">The camera keeps it.</param>
    /// <param name="onStart">Gives what is drawn into; without it that is a new texture of the screen's size.</param>
    /// <param name="onFinish">Gets the picture, which is its to destroy.</param>
    public void Take(string filename, Color backgroundColor, Func<string, RenderTexture>? onStart, Action<string, RenderTexture>? onFinish)
    {
        Vector2 size = EngineHost.Current.Screen.Size;
        RenderTexture target = onStart?.Invoke(filename) ?? new RenderTexture((int)size.X, (int)size.Y);
        RenderTexture depth = new(target.Width, target.Height, TextureFormat.Depth);
        m_IsTaking = true;
        camera.Background = backgroundColor;
        camera.SetTarget(target, depth);
        camera.Render();
        camera.SetTarget(null);
        m_IsTaking = false;
        depth.Destroy();
        if (onFinish is not null)
        {
            onFinish(filename, target);
        }
        else if (onStart is null)
        {
            target.Destroy();
        }
    }

    protected override void OnRendered()
    {
        if (m_IsTaking)
        {
            return;
        }

        if (m_RequestQueue.TryDequeue(out Request? request))
        {
            Take(request.filename, request.backgroundColor, request.onStart, request.onFinish);
        }
        else
        {
            camera.Enabled = false;
            Enabled = false;
        }
    }

    protected override void OnDestroy() => m_RequestQueue.Clear();

    private sealed record Request(string filename, Color backgroundColor, Func<string, RenderTexture>? onStart, Action<string, RenderTexture>? onFinish);
}
