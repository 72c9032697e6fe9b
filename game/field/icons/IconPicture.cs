/*
 * Loads a texture into an image and keeps the image disabled until that texture arrives. The
 * handle held here marks the load that counts.
 */
using App.General;
using Engine;

namespace App.Field.Icons;

/// <summary>A picture that is loaded while its icon shows already.</summary>
internal sealed class IconPicture(RawImage image)
{
    private TextureLoader.TextureHandle? m_TextureHandle;

    /// <summary>Nothing shows until the picture is there.</summary>
    public void Load(string textureName, TextureLoader.TextureKind kind)
    {
        Unload();
        if (TextureLoader.instance?.Load(textureName, kind, false) is { } handle)
        {
            m_TextureHandle = handle;
            handle.onLoaded += (texture, _) =>
            {
                // A later Load or Unload changes the held handle, so an older answer no longer
                // matches and can't overwrite the newer picture. A null texture leaves the image
                // disabled.
                if (m_TextureHandle == handle && !image.IsDestroyed && texture is not null)
                {
                    image.Texture = texture;
                    image.Enabled = true;
                }
            };
        }
    }

    public void Unload()
    {
        image.Enabled = false;
        image.Texture = null;
        TextureLoader.Unload(ref m_TextureHandle);
    }
}
