using System.Runtime.InteropServices;

namespace Engine;

/// <summary>What a glyph's picture depends on.</summary>
/// <param name="Face">Its font.</param>
/// <param name="Id">Its number there.</param>
/// <param name="Style">Stroked, slanted.</param>
/// <param name="Phase">How far to the right of a whole pixel it stands, in parts of <see cref="GlyphPen.Phases"/>.</param>
/// <param name="Size">In pixels, in parts of <see cref="GlyphPen.SizeSteps"/>.</param>
[StructLayout(LayoutKind.Auto)]
internal readonly record struct GlyphKey(byte Face, ushort Id, LetterStyle Style, byte Phase, ushort Size);
