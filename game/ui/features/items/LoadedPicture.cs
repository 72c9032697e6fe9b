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
        Forget();
        if (textureName.Length == 0 || TextureLoader.instance is not { } loader)
        {
            Set(sprite, null, null);
            onFinish.Call();
            return;
        }

        m_Handle = loader.Load(textureName, kind, dependsOnSequence);
        Wait(m_Handle, sprite, onFinish);
    }

    /// <summary>The same with a picture that another one has asked for, and gives back. One that is there already costs nothing.</summary>
    public void Show(TextureLoader.TextureHandle picture, Image? sprite)
    {
        Forget();
        if (picture.TryGet(out Texture? texture, out Sprite? stand))
        {
            Set(sprite, texture, stand);
        }
        else
        {
            Wait(picture, sprite, null);
        }
    }

    public void Clear()
    {
        Forget();
        Set(null, null, null);
    }

    public void Dispose() => Clear();

    private void Forget()
    {
        m_Latest.Cancel();
        TextureLoader.Unload(ref m_Handle);
    }

    private void Wait(TextureLoader.TextureHandle picture, Image? sprite, Action? onFinish)
    {
        Set(sprite, null, null);
        Action<(Texture? Texture, Sprite? Sprite)> show = m_Latest.Take<(Texture? Texture, Sprite? Sprite)>(loaded =>
        {
            Set(sprite, loaded.Texture, loaded.Sprite);
            onFinish.Call();
        });
        picture.onLoaded += (texture, stand) => show((texture, stand));
    }

    private void Set(Image? sprite, Texture? texture, Sprite? stand)
    {
        image.Texture = texture;
        image.Enabled = texture is not null;
        if (sprite is not null)
        {
            sprite.Sprite = stand;
            sprite.Enabled = stand is not null;
        }
    }
}
