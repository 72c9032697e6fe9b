/*
 * Builds a Cue from an XML element in one pass: Read takes each voice child, hands its note text
 * to ReadNotes, and that turns every key name into a number through ReadKey. Missing attributes
 * fall back to defaults. Malformed ones throw, so a caller gets a whole cue or an exception.
 */
using System;
using System.Collections.Generic;
using System.Globalization;
using System.Xml.Linq;

namespace Engine;

/// <summary>Reads cues as they are written in the content folder: notes such as "C5 E5+G5:2 ." with beats after the colon, a dot for a rest.</summary>
internal static class CueReader
{
    /// <summary>
    /// A letter's index is its distance in semitones from C: D is 2, F is 5, B is 11. The blanks
    /// hold the places of the sharps and must stay.
    /// </summary>
    private const string Steps = "C D EF G A B";

    public static Cue Read(string name, XElement root)
    {
        List<Voice> voices = [];
        foreach (XElement element in root.Elements("voice"))
        {
            voices.Add(new Voice(
                Enum.Parse<Wave>((string?)element.Attribute("wave") ?? nameof(Wave.Sine), ignoreCase: true),
                Number(element, "attack", 0.005f),
                Number(element, "decay", 0.1f),
                Number(element, "sustain", 0.5f),
                Number(element, "release", 0.05f),
                Number(element, "volume", 0.5f),
                Number(element, "slide", 0),
                ReadNotes((string?)element.Attribute("notes") ?? "")));
        }

        return new Cue(
            name,
            (string?)root.Attribute("category") ?? "SE",
            Number(root, "volume", 1),
            (bool?)root.Attribute("loop") ?? false,
            60 / Number(root, "tempo", 120),
            voices);
    }

    private static List<Note> ReadNotes(string text)
    {
        List<Note> notes = [];
        foreach (string word in text.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries))
        {
            string[] parts = word.Split(':');
            List<int> keys = [];
            // A rest stays in the list as a note without keys, so its beats still count.
            if (parts[0] != ".")
            {
                foreach (string key in parts[0].Split('+'))
                {
                    keys.Add(ReadKey(key));
                }
            }

            notes.Add(new Note(keys, parts.Length > 1 ? float.Parse(parts[1], CultureInfo.InvariantCulture) : 1));
        }

        return notes;
    }

    /// <summary>"A4" is 69; a sharp follows its letter: "F#3".</summary>
    private static int ReadKey(string text)
    {
        // Text that is too short, such as the empty key in "C5+", gets -1, which also keeps
        // text[0] below from being read.
        int step = text.Length < 2 ? -1 : Steps.IndexOf(text[0], StringComparison.Ordinal);
        bool sharp = text.Length > 2 && text[1] == '#';
        if (step < 0 || text[0] == ' ' || !int.TryParse(text.AsSpan(sharp ? 2 : 1), NumberStyles.None, CultureInfo.InvariantCulture, out int octave))
        {
            throw new FormatException($"'{text}' is no note; write one like C5 or F#3.");
        }

        // F#3 gives 12 * 4 + 5 + 1 = 54.
        return (12 * (octave + 1)) + step + (sharp ? 1 : 0);
    }

    private static float Number(XElement element, string name, float missing) => (float?)element.Attribute(name) ?? missing;
}
