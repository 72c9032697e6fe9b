namespace Engine;

/// <summary>The file that a sprite is drawn from.</summary>
/// <param name="Path">Where it is.</param>
/// <param name="Digest">Stands for its content in the cache.</param>
/// <param name="Color">Its <c>currentColor</c>.</param>
internal sealed record SpriteSource(string Path, string Digest, string Color);
