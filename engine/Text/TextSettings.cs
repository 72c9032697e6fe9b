namespace Engine;

/// <summary>All that decides about a text's layout beside its characters.</summary>
/// <param name="Size">Height of a letter in canvas units.</param>
/// <param name="LineSpacing">Lines stand this much further apart than usual.</param>
/// <param name="Align">Where it stands.</param>
/// <param name="IsRich">Tags are read, not shown.</param>
/// <param name="Style">Of letters without a tag.</param>
/// <param name="IsWrapped">Lines are broken at the width.</param>
internal readonly record struct TextSettings(float Size, float LineSpacing, Alignment Align, bool IsRich, LetterStyle Style, bool IsWrapped);
