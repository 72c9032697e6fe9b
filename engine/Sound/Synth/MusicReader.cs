/*
 * Turns the XML of a piece of music into a Score. The constructor reads tempo, meter, instruments
 * and parts; Read then walks the play and loop elements in document order, and Play lays down one
 * section for the parts named there. Positions are counted in eighths, with m_At holding where the
 * next section begins, and become seconds only in Add and at the end of Read. A reader serves one
 * piece, because m_At and m_Notes keep growing.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Xml.Linq;

namespace Engine;

/// <summary>Reads a piece of music: its parts, its sections, and the order in which they are played.</summary>
internal sealed class MusicReader
{
    private readonly XElement m_Root;
    private readonly MusicalKey m_Key;
    private readonly double m_Eighth;
    private readonly double m_Bar;
    private readonly double m_Swing;
    private readonly float m_Volume;
    private readonly Dictionary<string, Part> m_Parts = [];
    private readonly NoteList m_Notes = new();
    private double m_At;

    private MusicReader(XElement root, Band shared)
    {
        m_Root = root;
        m_Key = new MusicalKey(root.Text("key", "C"));
        // Tempo counts quarters per minute, so an eighth lasts 30 / tempo seconds: 0.3 at 100.
        m_Eighth = 30 / root.Number("tempo", 100);
        int[] meter = [.. root.Text("meter", "4/4").Split('/').Select(int.Parse)];
        // Eighths in a bar: 4/4 gives 8, while 3/4 and 6/8 both give 6.
        m_Bar = meter[0] * 8.0 / meter[1];
        // A tempo or lower meter number of 0 doesn't throw above but divides to infinity, which is
        // caught here.
        if (m_Bar * m_Eighth is not (> 0 and < double.PositiveInfinity))
        {
            throw root.Fault("tempo and meter must be above 0");
        }

        // The percentage of a pair that its first eighth takes becomes a length in eighths: 50
        // gives 1, which is even, and 66 gives 1.32.
        m_Swing = root.Number("swing", 50) / 50;
        m_Volume = root.Number("volume", 0);
        // Must stand before the parts, which look up their instruments in it as they are made.
        Band band = new(root, shared);
        foreach (XElement element in root.Elements("part"))
        {
            m_Parts.Add(element.Text("name"), new Part(element, element.Text("instrument", element.Text("name")), band));
        }
    }

    public static Score Read(string name, XElement root, Band band) => new MusicReader(root, band).Read(name);

    private Score Read(string name)
    {
        double loopStart = 0;
        foreach (XElement element in m_Root.Elements().Where(one => one.Name.LocalName is "play" or "loop"))
        {
            bool repeats = element.Name.LocalName == "loop";
            loopStart = repeats ? m_At : loopStart;
            XElement[] plays = repeats ? [.. element.Elements("play")] : [element];
            // The play with the most choices sets the rounds. Shorter lists start over: beside
            // three choices, a word with two takes its first again in the third round.
            int rounds = plays.Max(CountChoices);
            for (int round = 0; round < rounds; round++)
            {
                foreach (XElement play in plays)
                {
                    Play(play, repeats, round);
                }
            }
        }

        return m_Notes.ToScore(name, m_Root.Text("category", "BGM"), 0, loopStart * m_Eighth, m_At * m_Eighth) with { IsMusic = true };
    }

    /// <summary>"flute/melodica" is the flute in the first round and the melodica in the second.</summary>
    private static string Choose(string word, int round)
    {
        string[] choices = word.Split('/');
        return choices[round % choices.Length];
    }

    private static int CountChoices(XElement play) =>
        Attributes.Words($"{play.Text("section")} {play.Text("with")}").Max(word => word.Split('/').Length);

    private void Play(XElement play, bool repeats, int round)
    {
        string name = Choose(play.Text("section"), round);
        XElement section = FindSection(name, play);
        ChordSpan[] chords = [.. ReadChords(section)];
        double length = chords[^1].End;
        float[] volumes = play.Numbers("volume", 0);
        // A part whose choice is "-" rests for that round.
        foreach (string word in Attributes.Words(play.Text("with")).Select(word => Choose(word, round)).Where(word => word != "-"))
        {
            Part part = m_Parts.GetValueOrDefault(word) ?? throw play.Fault($"no part '{word}'; there are {string.Join(", ", m_Parts.Keys)}");
            int count = 0;
            foreach (WrittenNote note in PlayPart(part, section, chords))
            {
                // Two numbers make a swell: "-6 0" has reached -3 halfway through the section. A
                // single number is both first and last, so it stays level.
                float volume = volumes[0] + ((volumes[^1] - volumes[0]) * (float)(note.At / length));
                Add(note, part, volume + m_Volume, repeats, Chance(word, count++));
            }
        }

        // Moves on only after the last part, so that all of them start together.
        m_At += length;
    }

    private XElement FindSection(string name, XElement asker) =>
        m_Root.Elements("section").FirstOrDefault(one => one.Text("name") == name) ?? throw asker.Fault($"no section '{name}'");

    /// <summary>A section that is like another one writes only what differs.</summary>
    private XElement? Model(XElement section) => section.Attribute("like") is { } like ? FindSection(like.Value, section) : null;

    /// <summary>
    /// The section's own line hides its model's, and only one step of "like" is followed. Written
    /// notes come before a figure, a figure before a beat, and with none of them the part is
    /// silent. An empty figure attribute switches off the part's own figure.
    /// </summary>
    private IEnumerable<WrittenNote> PlayPart(Part part, XElement section, ChordSpan[] chords)
    {
        XElement? line = section.Element(part.Line) ?? Model(section)?.Element(part.Line);
        string figure = line?.Text("figure", part.Figure) ?? part.Figure;
        string beat = line?.Text("beat", part.Beat) ?? part.Beat;
        // The figure is spread out inside Place, so that a fault raised while enumerating it is
        // still given its position.
        return (line ?? section).Place<IEnumerable<WrittenNote>>(() =>
            line is { Value.Length: > 0 } ? NoteReader.Read(line.Value, m_Key, m_Bar, chords[^1].End)
            : figure.Length > 0 ? [.. Figure.Play(figure, chords, part.Lowest, part.Strum)]
            : beat.Length > 0 ? Beat.Play(beat, part.Fill, m_Bar, chords[^1].End)
            : []);
    }

    /// <summary>"G | Em7 D | C": a bar between two lines, shared by its chords; a dot holds the one before.</summary>
    private IEnumerable<ChordSpan> ReadChords(XElement section)
    {
        // Held across bars; a dot before any name therefore means C.
        Chord chord = new("C");
        double at = 0;
        XAttribute written = section.Attribute("chords") ?? Model(section)?.Attribute("chords") ?? throw section.Fault("no chords");
        foreach (string bar in written.Value.Split('|'))
        {
            // In 4/4, "Em7 D" gives each chord 4 eighths. A bar without words takes no time, so
            // lines at either end are harmless.
            string[] names = Attributes.Words(bar);
            foreach (string name in names)
            {
                chord = name == "." ? chord : section.Place(() => new Chord(name));
                yield return new ChordSpan(at, at += m_Bar / names.Length, chord);
            }
        }
    }

    /// <summary>Hands are never quite even: a few milliseconds, a little louder on the beat.</summary>
    private void Add(WrittenNote note, Part part, float volume, bool repeats, uint chance)
    {
        // The first number drawn varies the loudness, the second the start; swapping them changes
        // how the piece sounds.
        Noise hand = new(chance);
        double start = Swing(note.At);
        double beat = note.At - (2 * Math.Floor(note.At / 2));
        float weight = (beat < 0.01 ? 1 : beat is > 0.99 and < 1.01 ? 0.9f : 0.84f) * (1 + (0.07f * hand.Next()));
        // The delay is added in seconds, so it doesn't grow at slow tempos. The length runs
        // between swung ends: with a swing of 1.32, a note at 1 of length 1 lasts 0.68 eighths.
        m_Notes.Add(
            ((m_At + start) * m_Eighth) + (0.004 * (1 + hand.Next())),
            (Swing(note.At + note.Length) - start) * m_Eighth,
            note.Key,
            note.Strength * weight,
            part,
            volume,
            repeats);
    }

    /// <summary>Where an eighth falls when the first of two is longer.</summary>
    private double Swing(double at)
    {
        // Stretches within a pair of eighths, whose borders stay put. With 1.32, 0.5 goes to 0.66,
        // 1 to 1.32 and 1.5 to 1.66.
        double beat = 2 * Math.Floor(at / 2);
        double rest = at - beat;
        return beat + (rest < 1 ? rest * m_Swing : m_Swing + ((rest - 1) * (2 - m_Swing)));
    }

    /// <summary>
    /// An FNV-1a hash, because string.GetHashCode differs between runs. The same part and note
    /// number get the same seed, so a section played again has the same unevenness.
    /// </summary>
    private static uint Chance(string word, int count)
    {
        uint hash = 2166136261;
        foreach (char letter in word)
        {
            hash = (hash ^ letter) * 16777619;
        }

        return hash + ((uint)count * 7919);
    }
}
