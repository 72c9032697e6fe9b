namespace Engine;

/// <summary>Makes sprites from the drawings in the content folder.</summary>
internal sealed class SpriteLoader
{
    /// <summary>Reads size and borders; the picture itself is drawn off the frame, in the sizes that are shown.</summary>
    /// <param name="path">The file's full path.</param>
    public Sprite Load(string path) => throw new System.NotImplementedException(path);
}
