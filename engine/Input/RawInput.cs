using System.Numerics;

namespace Engine;

/// <summary>Something that the window or a test has reported and no frame has taken yet.</summary>
internal readonly record struct RawInput(RawInputKind Kind)
{
    public int Finger { get; init; }

    public Vector2 Position { get; init; }

    public float Steps { get; init; }

    public Key Key { get; init; }

    public string Text { get; init; } = "";
}

internal enum RawInputKind
{
    Press,
    Move,
    Release,
    Cancel,
    Wheel,
    KeyDown,
    KeyUp,
    Text,
    Composition,
}
