/*
 * Renders a whole cue into one array of mono samples. Render lets the voices start together and
 * plays the notes of each in turn; Add mixes in a single key, with Shape giving the wave and
 * Envelope its loudness. The volume of the cue is applied last, over the finished sum.
 */
using System;

namespace Engine;

/// <summary>Turns a cue's recipe into samples.</summary>
internal static class Synthesizer
{
    public const int Rate = 44100;

    public static float[] Render(Cue cue)
    {
        float[] samples = new float[(int)MathF.Ceiling(cue.Length * Rate)];
        foreach (Voice voice in cue.Voices)
        {
            float at = 0;
            foreach (Note note in voice.Notes)
            {
                // A rest has no keys and only moves the time on.
                foreach (int key in note.Keys)
                {
                    Add(samples, voice, key, (int)(at * Rate), note.Beats * cue.Beat, cue.Loops);
                }

                at += note.Beats * cue.Beat;
            }
        }

        for (int i = 0; i < samples.Length; i++)
        {
            // Tanh bends loud sums smoothly into -1 to 1, where clipping would cut them: 0.5
            // becomes 0.46, 2 becomes 0.96.
            samples[i] = MathF.Tanh(samples[i] * cue.Volume);
        }

        return samples;
    }

    private static void Add(float[] samples, Voice voice, int key, int start, float seconds, bool wraps)
    {
        int count = (int)((seconds + voice.Release) * Rate);
        float phase = 0;
        // Seeded by the key, so a cue renders the same each time.
        uint noise = 0x9E3779B9 ^ (uint)key;
        for (int i = 0; i < count; i++)
        {
            int at = start + i;
            if (at >= samples.Length)
            {
                // What rings on past the end of a loop sounds at its beginning.
                if (!wraps)
                {
                    break;
                }

                at %= samples.Length;
            }

            float time = i / (float)Rate;
            // The slide is in semitones and is complete when the held time ends; the release stays
            // on the last pitch.
            float pitch = key + (voice.Slide * MathF.Min(time / seconds, 1));
            // Phase is summed up step by step, so a sliding pitch bends without jumps. Key 69
            // gives 440 Hz, 81 gives 880.
            phase += 440 * MathF.Pow(2, (pitch - 69) / 12) / Rate;
            phase -= MathF.Floor(phase);
            samples[at] += Shape(voice.Wave, phase, ref noise) * Envelope(voice, time, seconds) * voice.Volume;
        }
    }

    private static float Shape(Wave wave, float phase, ref uint noise)
    {
        switch (wave)
        {
            case Wave.Triangle:
                return (4 * MathF.Abs(phase - 0.5f)) - 1;
            case Wave.Square:
                return phase < 0.5f ? 0.7f : -0.7f;
            case Wave.Saw:
                return ((2 * phase) - 1) * 0.8f;
            case Wave.Noise:
                // A xorshift step, whose state must carry over from sample to sample; phase plays
                // no role here.
                noise ^= noise << 13;
                noise ^= noise >> 17;
                noise ^= noise << 5;
                return (noise / (float)uint.MaxValue * 2) - 1;
            default:
                return MathF.Sin(phase * MathF.Tau);
        }
    }

    private static float Envelope(Voice voice, float time, float held)
    {
        // Rises in a line to 1, then falls towards Sustain: with 0.5 and a Decay of 0.1, it is at
        // 0.68 a tenth of a second after the attack. The lower bounds prevent division by zero.
        float level = time < voice.Attack
            ? time / voice.Attack
            : voice.Sustain + ((1 - voice.Sustain) * MathF.Exp(-(time - voice.Attack) / MathF.Max(voice.Decay, 1e-3f)));
        // Release fades whatever level the curve has, even when the note ends during its attack.
        return time <= held ? level : level * MathF.Max(1 - ((time - held) / MathF.Max(voice.Release, 1e-4f)), 0);
    }
}
