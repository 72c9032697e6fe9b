/*
 * Hands its texture to the base graphic through OwnTexture and reports the texture's pixel size as
 * the preferred size, which is why a new texture marks both vertices and layout dirty.
 */
using System.Numerics;

namespace Engine;

/// <summary>Shows a texture of its own, such as a photo or a map image.</summary>
public sealed class RawImage : Graphic
{
    [Authored] private Texture? m_Texture;

    public Texture? Texture
    {
        get => m_Texture;
        set
        {
            if (m_Texture != value)
            {
                m_Texture = value;
                SetVerticesDirty();
                SetLayoutDirty();
            }
        }
    }

    public override Vector2 PreferredSize => m_Texture is null ? Vector2.Zero : new Vector2(m_Texture.Width, m_Texture.Height);

    internal override Texture? OwnTexture => m_Texture;

    public override void SetNativeSize()
    {
        if (m_Texture is not null)
        {
            // The anchors are brought together first, so that SizeDelta is the whole size and not
            // an addition to a stretched span.
            RectTransform.AnchorMax = RectTransform.AnchorMin;
            RectTransform.SizeDelta = PreferredSize;
        }
    }
}
