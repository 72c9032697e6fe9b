using System;
using System.Collections.Generic;

namespace Engine;

/// <summary>A sound or a piece of music as a recipe: voices that are played together.</summary>
public sealed class Cue
{
    internal Cue(string name, string category, float volume, bool loops, float beat, IReadOnlyList<Voice> voices)
    {
        Name = name;
        Category = category;
        Volume = volume;
        Loops = loops;
        Beat = beat;
        Voices = voices;
        foreach (Voice voice in voices)
        {
            Length = MathF.Max(Length, (voice.Beats * beat) + (loops ? 0 : voice.Release));
        }
    }

    public string Name { get; }

    /// <summary>The group whose volume it follows, such as "SE" or "BGM".</summary>
    public string Category { get; }

    public bool Loops { get; }

    /// <summary>Seconds until it ends, or until it begins again.</summary>
    public float Length { get; }

    internal float Volume { get; }

    /// <summary>Seconds of a beat.</summary>
    internal float Beat { get; }

    internal IReadOnlyList<Voice> Voices { get; }
}
