using System;
using Engine;

namespace App.Sequence.TreasureBoxOpening.Gorumo;

/// <summary>Takes one small picture of what the camera on its object shows, and is gone.</summary>
public sealed class ScreenCapture : Component
{
    private readonly Material m_Copy = new(Shader.Plain);
    private Action<Texture>? m_OnComplete;
    private RenderTexture? m_Picture;

    /// <param name="resizedWidth">Of the picture, whatever the screen's size.</param>
    /// <param name="resizedHeight">The same.</param>
    /// <param name="onComplete">Gets the picture, which is its to destroy.</param>
    public void SnapOneShot(int resizedWidth, int resizedHeight, Action<Texture> onComplete)
    {
        m_OnComplete = onComplete;
        m_Picture = new RenderTexture(resizedWidth, resizedHeight) { Name = "ScreenCapture" };
        GetComponent<Camera>()!.Commands.AddBlit(null, m_Picture, m_Copy);
    }

    protected override void OnRendered()
    {
        if (m_Picture is { } picture)
        {
            m_Picture = null;
            m_OnComplete!(picture);
            Destroy();
        }
    }

    protected override void OnDestroy()
    {
        GetComponent<Camera>()!.Commands.Clear();
        m_Picture?.Destroy();
        m_Copy.Destroy();
    }
}
