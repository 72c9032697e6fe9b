/*
 * Holds the entries of the sprite tables, each able to put itself on an image. Show is virtual, so
 * a table calls it without knowing which properties the entry carries, and every level applies its
 * own after its base's.
 */
using System.Numerics;
using Engine;

namespace Fwk.Graphics.UI;

/// <summary>What a sprite table holds under one index or id.</summary>
public class SpriteEntry
{
    [Authored] private Sprite? m_Sprite;

    public Sprite? sprite => m_Sprite;

    internal virtual void Show(Image image) => image.Sprite = m_Sprite;
}

public class SpriteColorEntry : SpriteEntry
{
    [Authored] private Color m_Color = Color.White;

    public Color color => m_Color;

    internal override void Show(Image image)
    {
        base.Show(image);
        image.Color = m_Color;
    }
}

public class SpriteColorScaleEntry : SpriteColorEntry
{
    [Authored] private Vector3 m_Scale = Vector3.One;

    public Vector3 scale => m_Scale;

    internal override void Show(Image image)
    {
        base.Show(image);
        image.Transform.LocalScale = m_Scale;
    }
}
