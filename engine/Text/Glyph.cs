namespace Engine;

/// <summary>A character as a font has it.</summary>
/// <param name="Face">Which of the fonts in use draws it.</param>
/// <param name="Id">Its number there.</param>
/// <param name="Advance">How far the next one stands behind it, in sizes of the font.</param>
internal readonly record struct Glyph(byte Face, ushort Id, float Advance)
{
    public bool IsVisible { get; init; }
}
