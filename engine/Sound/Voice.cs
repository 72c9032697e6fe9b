using System.Collections.Generic;

namespace Engine;

internal enum Wave
{
    Sine,
    Triangle,
    Square,
    Saw,
    Noise,
}

/// <summary>One instrument of a cue with its notes, one after the other. Times are seconds, volumes 0 to 1.</summary>
internal sealed record Voice(Wave Wave, float Attack, float Decay, float Sustain, float Release, float Volume, float Slide, IReadOnlyList<Note> Notes)
{
    public float Beats
    {
        get
        {
            float beats = 0;
            foreach (Note note in Notes)
            {
                beats += note.Beats;
            }

            return beats;
        }
    }
}

/// <summary>Keys that sound together (69 is the a of 440 Hz); none is a rest.</summary>
internal readonly record struct Note(IReadOnlyList<int> Keys, float Beats);
