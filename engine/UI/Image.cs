using System.Numerics;

namespace Engine;

/// <summary>Shows a sprite, tinted by its colour; a plain rectangle without one.</summary>
public class Image : Graphic
{
    [Authored] private Sprite? m_Sprite;
    [Authored] private ImageKind m_Kind;
    [Authored] private float m_FillAmount = 1;

    public Sprite? Sprite
    {
        get => m_Sprite;
        set
        {
            if (m_Sprite != value)
            {
                m_Sprite = value;
                SetVerticesDirty();
            }
        }
    }

    public ImageKind Kind
    {
        get => m_Kind;
        set
        {
            if (m_Kind != value)
            {
                m_Kind = value;
                SetVerticesDirty();
            }
        }
    }

    /// <summary>How much of a filled image shows, from 0 to 1.</summary>
    public float FillAmount
    {
        get => m_FillAmount;
        set
        {
            if (m_FillAmount != value)
            {
                m_FillAmount = value;
                SetVerticesDirty();
            }
        }
    }

    public override Vector2 PreferredSize => m_Sprite?.Size ?? Vector2.Zero;

    public override void SetNativeSize()
    {
        if (m_Sprite is not null && Transform is RectTransform rect)
        {
            rect.AnchorMax = rect.AnchorMin;
            rect.SizeDelta = m_Sprite.Size;
        }
    }
}

public enum ImageKind
{
    Simple,
    Sliced,
    Tiled,
    Filled,
}
