/*
 * Holds the shared colours, curves, styles and words, and reads colours and curves for whoever
 * meets one in a file. The constructor goes through the root's elements once, in file order, and
 * sorts them into dictionaries, but only collects the style elements. Those are matched to
 * component classes at the first question about a style. Without a root the kit is empty, and
 * colours and curves can still be written out in full.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Xml.Linq;

namespace Engine;

/// <summary>The look that all templates share, from Kit.xml: colours, curves, styles and words.</summary>
internal sealed class Kit
{
    public const string File = "Kit.xml";

    private readonly FaultList m_Faults;
    private readonly Dictionary<string, Color> m_Colors = new(StringComparer.Ordinal);
    private readonly Dictionary<string, Curve> m_Curves = new(StringComparer.Ordinal);
    private readonly List<XElement> m_StyleElements = [];
    private readonly TypeNames m_Types;
    private readonly Dictionary<string, XElement> m_Words = new(StringComparer.Ordinal);

    public Kit(XElement? root, TypeNames types, FaultList faults)
    {
        m_Faults = faults;
        m_Types = types;
        foreach (XElement element in root?.Elements() ?? [])
        {
            if (XmlText.IsClass(element))
            {
                m_StyleElements.Add(element);
            }
            else if (element.Name.LocalName == "colors")
            {
                foreach (XAttribute attribute in element.Attributes())
                {
                    // ReadColor also looks among the colours read so far, so one may build on an
                    // earlier one: after ink="#24324A", shade="ink 60%" works, but not the other
                    // way round. A name that comes again in a later element replaces the first.
                    if (ReadColor(attribute.Value, XmlText.PlaceOf(attribute)) is { } color)
                    {
                        m_Colors[attribute.Name.LocalName] = color;
                    }
                }
            }
            else if (element.Name.LocalName == "curves")
            {
                foreach (XAttribute attribute in element.Attributes())
                {
                    if (ReadCurve(attribute.Value, XmlText.PlaceOf(attribute)) is { } curve)
                    {
                        m_Curves[attribute.Name.LocalName] = curve;
                    }
                }
            }
            else if ((string?)element.Attribute("name") is { } name && m_Words.TryAdd(name, element))
            {
                if (name is "object" or "change")
                {
                    faults.Add(XmlText.PlaceOf(element), $"'{name}' can't be a word");
                }
            }
            else
            {
                // Reached by an element without a name and by the second one of the same name; the
                // first one stays.
                faults.Add(XmlText.PlaceOf(element), "a word needs a name of its own");
            }
        }
    }

    /// <summary>Made when one is asked for first: that loads the classes of all of them.</summary>
    private Dictionary<(Type Type, string Name), XElement> Styles => field ??= ReadStyles();

    public IEnumerable<string> Words => m_Words.Keys;

    /// <summary>How a word is written; none when there is no such word.</summary>
    public XElement? FindWord(string name) => m_Words.GetValueOrDefault(name);

    /// <summary>The values that a component of that type begins with.</summary>
    public XElement? FindStyle(Type type, string name)
    {
        // Starts at the class itself and climbs, so its own style comes before one of a base
        // class, and a style written for a base class serves the derived ones too.
        for (Type? at = type; at is not null; at = at.BaseType)
        {
            if (Styles.TryGetValue((at, name), out XElement? style))
            {
                return style;
            }
        }

        return null;
    }

    /// <summary>
    /// The names that FindStyle would accept for that type. One comes twice if both the class and a
    /// base class have a style of that name.
    /// </summary>
    public IEnumerable<string> StylesOf(Type type) => Styles.Keys.Where(style => type.IsAssignableTo(style.Type)).Select(style => style.Name);

    /// <summary>"ink", "#24324A", each with a share that shows: "ink 60%".</summary>
    public Color? ReadColor(string text, FilePlace place)
    {
        string[] words = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        // The kit's names are tried first, so a colour named here wins over whatever the general
        // parser makes of the same word.
        if (words.Length is 1 or 2 && (m_Colors.TryGetValue(words[0], out Color color) || Color.TryParse(words[0], out color)))
        {
            if (words.Length == 1)
            {
                return color;
            }

            if (words[1].EndsWith('%') && Numbers.TryRead(words[1].AsSpan()[..^1], out float share))
            {
                // The share scales the colour's own alpha instead of replacing it: 60% of a colour
                // with alpha 0.5 gives 0.3.
                return color.WithAlpha(color.A * share / 100);
            }
        }

        m_Faults.Add(place, $"'{text}' is no colour", text, m_Colors.Keys);
        return null;
    }

    /// <summary>The name of a curve, or "time: value, time: value", each with the slopes in and out if need be.</summary>
    public Curve? ReadCurve(string text, FilePlace place)
    {
        // The whole text is tried as a name first, and everyone who names a curve gets the same
        // object.
        if (m_Curves.TryGetValue(text, out Curve? curve))
        {
            return curve;
        }

        List<(float Time, float Value)> points = [];
        List<(int Index, float In, float Out)> slopes = [];
        foreach (string key in text.Split(','))
        {
            int colon = key.IndexOf(':', StringComparison.Ordinal);
            // A key needs a colon, a time before it and one or three numbers after it, and times
            // must rise strictly. One bad key gives up the whole curve. Empty text fails here too,
            // as it splits into one key without a colon.
            if (colon < 0 || !Numbers.TryRead(key.AsSpan(0, colon), out float time) || Numbers.Read(key[(colon + 1)..]) is not { Length: 1 or 3 } numbers
                || (points.Count > 0 && time <= points[^1].Time))
            {
                m_Faults.Add(place, $"'{text}' is no curve", text, m_Curves.Keys);
                return null;
            }

            if (numbers.Length == 3)
            {
                // The count is the index that this key gets, so this has to come before the point
                // is added.
                slopes.Add((points.Count, numbers[1], numbers[2]));
            }

            points.Add((time, numbers[0]));
        }

        // Smooth works out slopes for the whole curve from the points; the ones written by hand
        // then replace them, key by key. That relies on the keys standing in the order of the
        // points.
        curve = Curve.Smooth(points.ToArray());
        if (slopes.Count == 0)
        {
            return curve;
        }

        CurveKey[] keys = curve.Keys.ToArray();
        foreach ((int index, float slopeIn, float slopeOut) in slopes)
        {
            keys[index] = keys[index] with { SlopeIn = slopeIn, SlopeOut = slopeOut };
        }

        return new Curve(keys);
    }

    private Dictionary<(Type Type, string Name), XElement> ReadStyles()
    {
        Dictionary<(Type Type, string Name), XElement> styles = [];
        foreach (XElement element in m_StyleElements)
        {
            FilePlace place = XmlText.PlaceOf(element);
            // The same name may be used for different classes, as the key holds both. A second
            // style for the same class and name is reported, and the first one stays.
            if (m_Types.Find(element.Name.LocalName, typeof(Component), place, m_Faults) is { } type
                && ((string?)element.Attribute("style") is not { } name || !styles.TryAdd((type, name), element)))
            {
                m_Faults.Add(place, "a style needs a name of its own: style=\"...\"");
            }
        }

        return styles;
    }
}
