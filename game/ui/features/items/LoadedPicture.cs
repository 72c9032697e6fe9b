using System;
using App.General;
using Engine;
using Fwk.Core;

namespace App.UI;

/// <summary>Shows an icon's picture as soon as it has come. What was asked for before, and comes late, is never shown.</summary>
internal sealed class LoadedPicture(RawImage image, TextureLoader.TextureKind kind, bool dependsOnSequence = true) : IDisposable
{
    private readonly Latest m_Latest = new();
    private TextureLoader.TextureHandle? m_Handle;

    /// <param name="textureName">None when it is empty.</param>
    /// <param name="sprite">Shows the sprite that stands in for a missing picture.</param>
    /// <param name="onFinish">Called when it shows, or when there is nothing to wait for.</param>
    public void Show(string textureName, Image? sprite = null, Action? onFinish = null)
    {
        Clear();
        if (sprite is not null)
        {
            sprite.Enabled = false;
        }

        if (textureName.Length == 0 || TextureLoader.instance is not { } loader)
        {
            onFinish.Call();
            return;
        }

        Action<(Texture? Texture, Sprite? Sprite)> show = m_Latest.Take<(Texture? Texture, Sprite? Sprite)>(loaded =>
        {
            image.Texture = loaded.Texture;
            image.Enabled = loaded.Texture is not null;
            if (sprite is not null)
            {
                sprite.Sprite = loaded.Sprite;
                sprite.Enabled = loaded.Sprite is not null;
            }

            onFinish.Call();
        });
        m_Handle = loader.Load(textureName, kind, dependsOnSequence);
        m_Handle.onLoaded += (texture, stand) => show((texture, stand));
    }

    public void Clear()
    {
        m_Latest.Cancel();
        image.Texture = null;
        image.Enabled = false;
        TextureLoader.Unload(ref m_Handle);
    }

    public void Dispose() => Clear();
}
