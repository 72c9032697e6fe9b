using Engine;

namespace App.UI.TextTagInternal;

/// <summary>How wide a text component is and how wide things are in it, taken once for a text.</summary>
public sealed class TextProperty
{
    public TextProperty(Text text)
    {
        this.text = text;
        rectWidth = ((RectTransform)text.Transform).Rect.Width;
        spaceWidth = text.Measure(" ");
        alignment = text.Align switch
        {
            Alignment.Left or Alignment.TopLeft or Alignment.BottomLeft => TextAlignment.LEFT,
            Alignment.Right or Alignment.TopRight or Alignment.BottomRight => TextAlignment.RIGHT,
            _ => TextAlignment.MIDDLE,
        };
    }

    public Text text { get; }

    public float rectWidth { get; }

    public float spaceWidth { get; }

    public TextAlignment alignment { get; }

    public float GetTextWidth(string value) => text.Measure(PlainText.Reveal(value));
}
