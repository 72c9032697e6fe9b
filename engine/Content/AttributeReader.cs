/*
 * Gives the readers of clips and controllers their attribute values and reports what is missing,
 * malformed or unknown. Nothing here stops the caller: a bad value comes back as a default, an
 * empty text or a shorter list, and the caller goes on with it.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Xml.Linq;

namespace Engine;

/// <summary>Reads single attributes of files that aren't objects, such as clips and materials.</summary>
internal sealed class AttributeReader(ValueReader values, FaultList faults)
{
    /// <summary>The type's own default when it isn't written.</summary>
    public T? Read<T>(XElement element, string attribute) =>
        element.Attribute(attribute) is { } written && values.TryRead(typeof(T), written.Value, XmlText.PlaceOf(written), null, out object? value) ? (T)value! : default;

    /// <summary>A text that must be there.</summary>
    public string ReadName(XElement element, string attribute)
    {
        // A missing attribute and an empty one count the same; callers get "" and never null.
        string text = (string?)element.Attribute(attribute) ?? "";
        if (text.Length == 0)
        {
            faults.Add(XmlText.PlaceOf(element), $"<{element.Name.LocalName}> needs '{attribute}'");
        }

        return text;
    }

    /// <summary>"time: value, time: value", up to an end.</summary>
    public List<(float Time, string Text)> ReadKeys(XAttribute written, float end = float.PositiveInfinity)
    {
        List<(float, string)> keys = [];
        // Lets the first key have a negative time too.
        float last = float.NegativeInfinity;
        foreach (string key in written.Value.Split(','))
        {
            int colon = key.IndexOf(':', StringComparison.Ordinal);
            // Times must rise strictly: '0: a, 1: b, 1: c' gives two keys and a fault. Only the
            // first colon divides, so a value may contain more, but no comma.
            if (colon < 0 || !Numbers.TryRead(key.AsSpan(0, colon), out float time) || time <= last)
            {
                faults.Add(XmlText.PlaceOf(written), $"'{key.Trim()}' is no key: they are written as 'time: value, time: value', in order of time");
                return keys;
            }

            // Such a key is reported but kept; one exactly at the end is fine.
            if (time > end)
            {
                faults.Add(XmlText.PlaceOf(written), $"'{key.Trim()}' comes after the clip's end");
            }

            last = time;
            keys.Add((time, key[(colon + 1)..].Trim()));
        }

        return keys;
    }

    /// <summary>All other attributes are faults.</summary>
    public void Check(XElement element, params string[] known)
    {
        foreach (XAttribute attribute in element.Attributes().Where(attribute => !known.Contains(attribute.Name.LocalName)))
        {
            faults.Add(XmlText.PlaceOf(attribute), $"<{element.Name.LocalName}> has no '{attribute.Name.LocalName}'", attribute.Name.LocalName, known);
        }
    }
}
