namespace Engine;

/// <summary>Neighbours in a canvas that are drawn in one call.</summary>
/// <param name="Texture">A picture of its own, or none for what the atlases hold.</param>
/// <param name="Start">In rectangles of four corners.</param>
/// <param name="Length">The same.</param>
internal readonly record struct CanvasBatch(Texture? Texture, int Start, int Length);
