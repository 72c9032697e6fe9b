using System.Collections.Generic;

namespace Engine;

/// <summary>Moves of named nodes over a time, with calls at moments of it.</summary>
public sealed class AnimationClip
{
    internal AnimationClip(string name, float length, bool loops, IReadOnlyList<ClipTrack> tracks, IReadOnlyList<ClipCall> calls)
    {
        Name = name;
        Length = length;
        Loops = loops;
        Tracks = tracks;
        Calls = calls;
    }

    public string Name { get; }

    /// <summary>In seconds.</summary>
    public float Length { get; }

    public bool Loops { get; }

    internal IReadOnlyList<ClipTrack> Tracks { get; }

    internal IReadOnlyList<ClipCall> Calls { get; }
}

/// <summary>A call at a moment of a clip, as it is written.</summary>
internal sealed record ClipCall(float Time, string Text, FilePlace Place);
