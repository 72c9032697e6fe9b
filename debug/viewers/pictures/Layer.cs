/*
 * Wraps one image with its title, colour, scale and position, and looks after the texture it
 * shows. Show replaces the texture and Clear returns everything to the starting state; both first
 * destroy the texture before, if the layer owns it.
 */
using System.Numerics;
using Engine;

namespace App.Sequence.Viewer.Viewer2D;

/// <summary>One of the pictures that lie over each other.</summary>
/// <param name="image">Shows it.</param>
/// <param name="number">Counts from 1.</param>
internal sealed class Layer(RawImage image, int number)
{
    /// <summary>Of a file: nobody else has it.</summary>
    private Texture? m_Own;

    public string name { get; private set; } = $"Texture{number}";

    public bool isShown => image.Texture is not null;

    public Color color { get => image.Color; set => image.Color = value; }

    public Vector2 size => image.RectTransform.SizeDelta;

    public float scale
    {
        get => image.Transform.LocalScale.X;
        set => image.Transform.LocalScale = new Vector3(value, value, 1);
    }

    public Vector2 position { get => image.RectTransform.AnchoredPosition; set => image.RectTransform.AnchoredPosition = value; }

    public void Show(Texture texture, string title, bool isOwn)
    {
        m_Own?.Destroy();
        // Remembered only when owned: a texture that others use must outlive this layer's use of
        // it.
        m_Own = isOwn ? texture : null;
        name = title;
        image.Texture = texture;
        image.Enabled = true;
        // Comes after the texture is set, as the size is taken from it.
        image.SetNativeSize();
    }

    public void Clear()
    {
        m_Own?.Destroy();
        m_Own = null;
        // Back to the numbered name, so that no title of a removed picture remains.
        name = $"Texture{number}";
        image.Texture = null;
        image.Enabled = false;
        (color, scale, position, image.RectTransform.SizeDelta) = (Color.White, 1, Vector2.Zero, Vector2.Zero);
    }
}
