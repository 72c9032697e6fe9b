using System.Numerics;

namespace Engine;

/// <summary>The play area in pixels, without bars; it never changes within a frame.</summary>
public sealed class Screen
{
    /// <summary>The play area stands for a phone's screen of this height, whatever the size of the window.</summary>
    private const float HeightInCentimeters = 12.2f;

    private Vector2 m_Next = new(540, 960);

    internal Screen()
    {
        Size = m_Next;
    }

    public Vector2 Size { get; private set; }

    /// <summary>For distances that a finger feels.</summary>
    public float PixelsPerCentimeter => Size.Y / HeightInCentimeters;

    /// <summary>Keeps the system from darkening the display while nobody touches it.</summary>
    public bool NeverSleeps { get; set; }

    /// <summary>Takes effect with the next frame.</summary>
    internal void Resize(Vector2 size) => m_Next = size;

    internal void BeginFrame() => Size = m_Next;
}
