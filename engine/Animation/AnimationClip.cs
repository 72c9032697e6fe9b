using System;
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

    /// <summary>The moment that shows at a time since the clip began.</summary>
    internal float Wrap(float time) => Loops ? time - (MathF.Floor(time / Length) * Length) : MathF.Min(time, Length);
}
