/*
 * Builds a Timeline from an XML element. Read takes the length and then has the child elements
 * read in document order, and a group reads its own children the same way, to any depth. Faults
 * are only added to the shared list and don't stop the reading, so a Timeline comes back even when
 * its length was refused.
 */
using System;
using System.Linq;
using System.Xml.Linq;

namespace Engine;

/// <summary>Reads timelines: groups, and tracks by their class, with their authored fields and those of their clips.</summary>
internal sealed class TimelineReader(ValueReader values, TypeNames types, RecordBinder binder, FaultList faults)
{
    private readonly AttributeReader m_Attributes = new(values, faults);

    public Timeline Read(string name, XElement root)
    {
        m_Attributes.Check(root, "length");
        float length = m_Attributes.Read<float>(root, "length");
        if (length <= 0)
        {
            faults.Add(XmlText.PlaceOf(root), "a timeline needs a length in seconds");
        }

        return new Timeline(name, length, ReadTracks(root));
    }

    /// <summary>
    /// ReadTrack gives null for a class that isn't found, and OfType drops it, so the remaining
    /// tracks are still read.
    /// </summary>
    private TimelineTrack[] ReadTracks(XElement from) => [.. from.Elements().Select(ReadTrack).OfType<TimelineTrack>()];

    private TimelineTrack? ReadTrack(XElement element)
    {
        if (element.Name.LocalName == "group")
        {
            m_Attributes.Check(element, "name");
            return new TrackGroup(m_Attributes.ReadName(element, "name"), ReadTracks(element));
        }

        if (types.Find(element.Name.LocalName, typeof(TimelineTrack), XmlText.PlaceOf(element), faults) is not { } type)
        {
            return null;
        }

        TimelineTrack track = (TimelineTrack)Activator.CreateInstance(type, nonPublic: true)!;
        binder.Bind(track, NodeReader.ReadRecord(element), null);
        return track;
    }
}
