using System.Xml.Linq;

namespace Engine;

/// <summary>One player of the band: an instrument, its place, and what it plays where a section says nothing of it.</summary>
internal sealed class Part
{
    public Part(XElement element, string instrument, Band band)
    {
        Instrument = band.Get(instrument, element);
        Line = element.Text("line", element.Text("name"));
        Volume = element.Number("volume", 0);
        Side = element.Number("side", 0) / 100;
        Octaves = (int)element.Number("octaves", 0);
        Lowest = element.Place(() => Pitch.Read(element.Text("lowest", "G3")));
        Figure = element.Text("figure");
        Beat = element.Text("beat");
        Fill = element.Text("fill");
        Strum = element.Number("strum", 0);
    }

    public Instrument Instrument { get; }

    /// <summary>The word of its notes in the sections: two parts can share them.</summary>
    public string Line { get; }

    public float Volume { get; }

    /// <summary>-1 is left, 1 right.</summary>
    public float Side { get; }

    public int Octaves { get; }

    /// <summary>Where its chords begin.</summary>
    public int Lowest { get; }

    public string Figure { get; }

    public string Beat { get; }

    public string Fill { get; }

    /// <summary>Eighths between the strings of a chord.</summary>
    public float Strum { get; }
}
