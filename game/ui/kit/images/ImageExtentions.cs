/*
 * Sets an image's SizeDelta to its sprite's size times a factor for each axis, from the sprite
 * each time, so repeated calls do not add up.
 */
using System.Numerics;
using Engine;

namespace Fwk.Graphics.UI;

/// <summary>Sizes an image by its sprite.</summary>
public static class ImageExtentions
{
    public static void FitSpriteSize(this Image? image) => ExpandSizeDelta(image, 1, 1);

    public static void ExpandWidth(this Image? image, float scale) => ExpandSizeDelta(image, scale, 1);

    public static void ExpandHeight(this Image? image, float scale) => ExpandSizeDelta(image, 1, scale);

    public static void ExpandSizeDelta(this Image? image, float widthScale, float heightScale)
    {
        // Without an image or a sprite nothing changes.
        if (image?.Sprite is { } sprite)
        {
            image.RectTransform.SizeDelta = sprite.Size * new Vector2(widthScale, heightScale);
        }
    }
}
