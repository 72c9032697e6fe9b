using System;
using System.Collections;
using System.IO;
using System.Numerics;
using Engine;

namespace Fwk.DebugSystem;

/// <summary>Writes what the whole screen shows into a folder, which has to be there.</summary>
public sealed class CaptureScreenshot : Component
{
    /// <summary>Draws after all cameras, and sees nothing itself.</summary>
    private const float Last = 10000;

    [Authored] private string m_Directory = "../../Screenshot/";

    private readonly Material m_Copy = new(Shader.Plain);

    /// <param name="fileName">Without its ending; only the last part of it counts.</param>
    public void Take(string fileName)
    {
        string name = fileName[(fileName.LastIndexOfAny(['/', '\\']) + 1)..];
        StartRoutine(Capture(Path.Combine(m_Directory, name + ".png")));
    }

    protected override void OnDestroy() => m_Copy.Destroy();

    private IEnumerator Capture(string path)
    {
        Vector2 size = EngineHost.Current.Screen.Size;
        using RenderTextureOwner picture = new((int)size.X, (int)size.Y);
        Camera camera = new GameObject("Capture", Transform).AddComponent<Camera>();
        try
        {
            (camera.Order, camera.Layers, camera.Clear) = (Last, 0, 0);
            camera.Commands.AddBlit(null, picture.Texture, m_Copy);
            yield return Wait.EndOfFrame;
        }
        finally
        {
            camera.GameObject.Destroy();
        }

        try
        {
            // Never makes the folder: who wants pictures has one.
            File.WriteAllBytes(path, picture.Texture.ToPng() ?? throw new IOException("nothing is drawn without a window"));
            Log.Info($"The screen was written to {path}.");
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            Log.Error($"The screen could not be written to {path}: {exception.Message}");
        }
    }

    private sealed class RenderTextureOwner(int width, int height) : IDisposable
    {
        public RenderTexture Texture { get; } = new(width, height) { Name = "Screenshot" };

        public void Dispose() => Texture.Destroy();
    }
}
