using System;
using System.Collections.Generic;
using System.Linq;

namespace Engine;

/// <summary>Collects what all parts play, by the clock.</summary>
internal sealed class NoteList
{
    private readonly List<ScoreNote> m_Once = [];
    private readonly List<ScoreNote> m_Repeated = [];

    /// <param name="repeats">Whether it belongs to the part that is played over and over.</param>
    public void Add(double seconds, double length, int? key, float strength, Part part, float volume, bool repeats)
    {
        Instrument instrument = part.Instrument;
        float gain = Decibel.ToGain(part.Volume + volume) * instrument.Gain * strength;
        (float right, float left) = MathF.SinCos((part.Side + 1) * MathF.PI / 4);
        (repeats ? m_Repeated : m_Once).Add(new ScoreNote(
            Block.Count(seconds),
            Math.Max(Block.Count(length), 1),
            instrument,
            (key ?? 60) + (12 * part.Octaves),
            strength,
            gain * left,
            gain * right,
            gain * instrument.Room));
    }

    /// <param name="categories">With spaces between them.</param>
    public Score ToScore(string name, string categories, float ducks, double loopStart, double end)
    {
        int from = Block.Count(loopStart);
        int to = Block.Count(end);
        // What leads into the repeated part is heard at its end again.
        ScoreNote[] again = Sort(m_Repeated.Select(note => note.At < from ? note with { At = note.At + to - from } : note));
        IEnumerable<ScoreNote> leads = m_Repeated.Where(note => note.At < from && note.At >= 0);
        return new Score(name, Attributes.Words(categories), Sort(m_Once.Concat(leads).Concat(again)), again, from, to, ducks);
    }

    private static ScoreNote[] Sort(IEnumerable<ScoreNote> notes) => [.. notes.OrderBy(note => note.At)];
}
