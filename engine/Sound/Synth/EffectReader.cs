using System;
using System.Xml.Linq;

namespace Engine;

/// <summary>Reads a short sound: a few lines of notes, each named after its instrument.</summary>
internal static class EffectReader
{
    /// <param name="sound">Where it is written.</param>
    /// <param name="band">Who plays it.</param>
    /// <param name="key">That of its file.</param>
    /// <param name="step">Seconds of a note, unless the sound says otherwise.</param>
    public static Score Read(XElement sound, Band band, MusicalKey key, float step)
    {
        NoteList notes = new();
        step = sound.Number("step", step);
        bool loops = sound.Text("loop") == "true";
        double end = 0;
        foreach (XElement line in sound.Elements())
        {
            Part part = new(line, line.Name.LocalName, band);
            float late = line.Number("at", 0);
            foreach (WrittenNote note in line.Place(() => NoteReader.Read(line.Value, key)))
            {
                double at = (note.At * step) + late;
                notes.Add(at, note.Length * step, note.Key, note.Strength, part, sound.Number("volume", 0), loops);
                end = Math.Max(end, at + (note.Length * step));
            }
        }

        return notes.ToScore(sound.Text("name"), sound.Text("category", "SE"), sound.Number("ducks", 0), 0, end);
    }
}
