using System.Numerics;

namespace Engine;

/// <summary>The play area in pixels, without bars; it never changes within a frame.</summary>
public sealed class Screen
{
    private Vector2 m_Next = new(540, 960);

    internal Screen()
    {
        Size = m_Next;
    }

    public Vector2 Size { get; private set; }

    /// <summary>Takes effect with the next frame.</summary>
    internal void Resize(Vector2 size) => m_Next = size;

    internal void BeginFrame() => Size = m_Next;
}
