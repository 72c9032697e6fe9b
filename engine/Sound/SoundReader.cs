/*
 * Turns XML bytes into scores, a band or categories, and collects faults in the shared list
 * instead of throwing them. The public methods parse through Load and do their reading inside Try,
 * which decides how much one fault costs: whatever its action had not yet stored. A sheet needs
 * the shared band first, since its scores are read against it.
 */
using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using System.Xml.Linq;

namespace Engine;

/// <summary>Reads what sounds are written in. What is faulty is left out and told.</summary>
internal sealed class SoundReader(FaultList faults)
{
    /// <summary>The cues of a sheet: each file is a piece of music, named like the file, or a list of short sounds.</summary>
    public Dictionary<string, Score> ReadSheet(IEnumerable<(string Path, byte[] Text)> files, Band shared)
    {
        Dictionary<string, Score> scores = new(StringComparer.Ordinal);
        foreach ((string path, byte[] text) in files)
        {
            if (Load(path, text) is not { } root)
            {
                continue;
            }

            if (root.Name.LocalName == "music")
            {
                // A piece of music gets its name from the file, while sounds bring their own.
                Add(root, () => MusicReader.Read(Path.GetFileNameWithoutExtension(path), root, shared));
                continue;
            }

            // Two levels: a fault in the instruments, key or step loses the whole file, one inside
            // a sound only that sound.
            Try(root, () =>
            {
                Band band = new(root, shared);
                MusicalKey key = new(root.Text("key", "C"));
                float step = root.Number("step", 0.08f);
                foreach (XElement sound in root.Elements("sound"))
                {
                    Add(sound, () => EffectReader.Read(sound, band, key, step));
                }
            });
        }

        return scores;

        void Add(XElement element, Func<Score> read) => Try(element, () =>
        {
            Score score = read();
            // Names are unique across all files of the sheet, case included. The first one stays
            // and the later one is reported through the Try around it.
            if (!scores.TryAdd(score.Name, score))
            {
                throw element.Fault($"there is another sound '{score.Name}'");
            }
        });
    }

    /// <summary>The instruments that all scores can name.</summary>
    public Band ReadBand(string path, byte[] text)
    {
        // This empty band is what the caller gets when the file can't be loaded or its band can't
        // be made.
        Band band = new(new XElement("instruments"));
        if (Load(path, text) is { } root)
        {
            Try(root, () => band = new Band(root));
        }

        return band;
    }

    public SoundCategory[] ReadCategories(string path, byte[] text)
    {
        SoundCategory[] categories = [];
        if (Load(path, text) is { } root)
        {
            // The id is the position in the file, from 0. The array is assigned only when
            // complete, so one faulty category leaves none.
            Try(root, () => categories = [.. root.Elements("category").Select((element, i) => new SoundCategory(element.Text("name"), (ushort)i, (int)element.Number("most", 0)))]);
        }

        return categories;
    }

    private XElement? Load(string path, byte[] text) => XmlText.Read(() => new MemoryStream(text), path, faults);

    private void Try(XElement element, Action read)
    {
        try
        {
            read();
        }
        catch (ScoreException fault)
        {
            // A score's fault knows its own place; other exceptions get that of the element being
            // read.
            faults.Add(fault.Place, fault.Message);
        }
        catch (Exception fault)
        {
            faults.Add(XmlText.PlaceOf(element), fault.Message);
        }
    }
}
