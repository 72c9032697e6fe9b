namespace Engine;

/// <summary>Where the atlas holds a drawn glyph, and where its lower left stands from the glyph's origin; all in pixels.</summary>
internal readonly record struct GlyphImage(int X, int Y, int Width, int Height, int Left, int Bottom);
