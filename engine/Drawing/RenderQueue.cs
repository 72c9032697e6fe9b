namespace Engine;

/// <summary>What is drawn first and last by one camera; materials may name any number in between.</summary>
public static class RenderQueue
{
    public const int Opaque = 2000;

    /// <summary>See-through things, the farthest first.</summary>
    public const int Blended = 3000;

    /// <summary>Canvases; what has a higher number stands on the interface, such as a miniature in a list.</summary>
    public const int Canvas = 3500;

    internal const int Highest = 4095;
}
