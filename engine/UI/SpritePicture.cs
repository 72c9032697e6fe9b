namespace Engine;

/// <summary>A sprite drawn in one pixel size, by its place in the atlas or with a texture of its own.</summary>
/// <param name="Scale">Its pixels in a canvas unit of the sprite.</param>
/// <param name="Generation">Of the atlas; the picture holds only while it is the same.</param>
internal readonly record struct SpritePicture(float Scale, int Generation, int X, int Y, int Width, int Height, Texture? Texture = null);
