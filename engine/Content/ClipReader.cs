/*
 * Turns a clip element into tracks, which are curves for a target, and calls at a time. Numbers
 * and vectors get one curve for each component. Other values are put into a list on the target,
 * and the curve holds their indices in it. Equal targets are replaced by one shared object, across
 * the clips read by this instance and those handed to it, so that list grows from clip to clip.
 * Faulty parts are reported, and a clip is still returned.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using System.Reflection;
using System.Xml.Linq;

namespace Engine;

/// <summary>Reads clips: what they move, which fields they set, and what they call.</summary>
/// <param name="attributes">Reads single attributes.</param>
/// <param name="values">Reads the values of keys.</param>
/// <param name="events">Reads calls.</param>
/// <param name="types">Finds components.</param>
/// <param name="faults">Takes what is wrong.</param>
/// <param name="targets">Those of the clips that were read before. Tracks of the same field share theirs, and with it the values that it takes in steps.</param>
internal sealed class ClipReader(
    AttributeReader attributes, ValueReader values, EventReader events, TypeNames types, FaultList faults, IEnumerable<AnimationTarget> targets)
{
    private readonly HashSet<AnimationTarget> m_Targets = [.. targets];

    public AnimationClip Read(XElement element)
    {
        attributes.Check(element, "name", "length", "loop");
        float length = attributes.Read<float>(element, "length");
        if (length <= 0)
        {
            faults.Add(XmlText.PlaceOf(element), "a clip needs a length in seconds");
            // With no end, keys and calls aren't reported as late on top of the missing length.
            // The clip itself then gets a length of 1.
            length = float.PositiveInfinity;
        }

        List<ClipTrack> tracks = [];
        List<ClipCall> calls = [];
        foreach (XElement child in element.Elements())
        {
            switch (child.Name.LocalName)
            {
                case "move":
                    ReadMove(child, length, tracks);
                    break;
                case "set":
                    ReadSet(child, length, tracks);
                    break;
                case "call":
                    ReadCall(child, length, calls);
                    break;
                default:
                    faults.Add(XmlText.PlaceOf(child), $"a clip has no <{child.Name.LocalName}>", child.Name.LocalName, ["move", "set", "call"]);
                    break;
            }
        }

        return new AnimationClip(attributes.ReadName(element, "name"), float.IsFinite(length) ? length : 1, attributes.Read<bool>(element, "loop"), tracks, calls);
    }

    private void ReadMove(XElement element, float length, List<ClipTrack> tracks)
    {
        string[] kinds = [AnimationTarget.Position, AnimationTarget.Rotation, AnimationTarget.Scale];
        attributes.Check(element, ["node", .. kinds]);
        string node = attributes.ReadName(element, "node");
        // Each of the three attributes that is written becomes a track of its own.
        foreach (XAttribute written in element.Attributes().Where(attribute => kinds.Contains(attribute.Name.LocalName)))
        {
            List<(float Time, Vector4 Value)> keys = [];
            foreach ((float time, string text) in attributes.ReadKeys(written, length))
            {
                // A rotation's one number turns about z.
                string full = written.Name.LocalName == AnimationTarget.Rotation && Numbers.Read(text) is { Length: 1 } ? "0 0 " + text : text;
                // A key whose value can't be read is left out; the others stay. The fourth
                // component is only filler, as three curves are made.
                if (values.TryRead(typeof(Vector3), full, XmlText.PlaceOf(written), null, out object? value))
                {
                    keys.Add((time, new Vector4((Vector3)value!, 0)));
                }
            }

            tracks.Add(new ClipTrack(Share(new AnimationTarget(node, written.Name.LocalName)), Smooth(keys, 3)));
        }
    }

    private void ReadSet(XElement element, float length, List<ClipTrack> tracks)
    {
        attributes.Check(element, "node", "field", "keys");
        string node = attributes.ReadName(element, "node");
        string name = attributes.ReadName(element, "field");
        // Called only for its fault when the keys are missing; the text is taken from the
        // attribute below.
        attributes.ReadName(element, "keys");
        if (element.Attribute("field") is not { } field || element.Attribute("keys") is not { } keys
            || FindField(name, XmlText.PlaceOf(field)) is not var (component, member, type))
        {
            return;
        }

        List<(float Time, object Value)> read = [];
        foreach ((float time, string text) in attributes.ReadKeys(keys, length))
        {
            if (values.TryRead(type, text, XmlText.PlaceOf(keys), null, out object? value))
            {
                read.Add((time, value!));
            }
        }

        // Leaves before the target is shared, so a field without readable keys adds neither a
        // track nor a target.
        if (read.Count == 0)
        {
            return;
        }

        AnimationTarget target = new(node, name, component, member);
        // The count of curves; 0 means that the type, such as bool, has no values in between and
        // is set in steps. Types with a count here need a case in ToVector, which throws for
        // others.
        int parts = type == typeof(float) ? 1 : type == typeof(Vector2) ? 2 : type == typeof(Vector3) ? 3 : type == typeof(Color) ? 4 : 0;
        if (parts > 0)
        {
            tracks.Add(new ClipTrack(Share(target), Smooth(read.ConvertAll(key => (key.Time, ToVector(key.Value))), parts)));
            return;
        }

        // The empty list is used only if the target is new; a known one comes back with the values
        // it already has.
        target = Share(target with { Steps = [] });
        // New values go behind those of earlier clips, whose curves hold indices into the same
        // list. With 2 values there already, three keys get the indices 2, 3 and 4.
        int first = target.Steps!.Count;
        target.Steps.AddRange(read.Select(key => key.Value));
        tracks.Add(new ClipTrack(target, [Curve.Smooth([.. read.Select((key, index) => (key.Time, (float)(first + index)))])]));
    }

    private void ReadCall(XElement element, float length, List<ClipCall> calls)
    {
        attributes.Check(element, "at", "to");
        attributes.ReadName(element, "to");
        float time = attributes.Read<float>(element, "at");
        // A late call is reported but still added. Without 'at' the time is 0.
        if (time > length)
        {
            faults.Add(XmlText.PlaceOf(element), "a call after the clip's end never comes");
        }

        if (element.Attribute("to") is { } to && events.ReadClipCall(to.Value, time, XmlText.PlaceOf(to), types) is { } call)
        {
            calls.Add(call);
        }
    }

    private AnimationTarget Share(AnimationTarget target)
    {
        // Returns the object that was there first, not the equal one passed in, so callers must go
        // on with the result.
        if (m_Targets.TryGetValue(target, out AnimationTarget? known))
        {
            return known;
        }

        m_Targets.Add(target);
        return target;
    }

    /// <summary>"Image.color" as a component and its property; "GameObject.active" is the object's own switch.</summary>
    private (Type Component, PropertyInfo? Member, Type Type)? FindField(string field, FilePlace place)
    {
        if (field == "GameObject.active")
        {
            return (typeof(GameObject), null, typeof(bool));
        }

        // The last dot divides, so the component's part may have dots itself.
        int dot = field.LastIndexOf('.');
        if (dot < 0)
        {
            faults.Add(place, $"'{field}' is no field: it is written as Component.field");
            return null;
        }

        if (types.Find(field[..dot], typeof(Component), place, faults) is not { } component)
        {
            return null;
        }

        string name = field[(dot + 1)..];
        // Only properties with a public setter count. Their names are compared without case, so
        // 'color' finds Color.
        PropertyInfo[] members = Array.FindAll(component.GetProperties(), property => property.SetMethod is { IsPublic: true });
        if (Array.Find(members, property => string.Equals(property.Name, name, StringComparison.OrdinalIgnoreCase)) is { } member)
        {
            return (component, member, member.PropertyType);
        }

        faults.Add(place, $"{component.Name} has no '{name}' that can be set", name, members.Select(property => property.Name));
        return null;
    }

    private static Vector4 ToVector(object value) => value switch
    {
        float number => new Vector4(number),
        Vector2 vector => new Vector4(vector, 0, 0),
        Vector3 vector => new Vector4(vector, 0),
        Color color => color.ToVector(),
        _ => throw new ArgumentException(value.GetType().Name, nameof(value)),
    };

    private static Curve[] Smooth(List<(float Time, Vector4 Value)> keys, int parts)
    {
        Curve[] curves = new Curve[parts];
        for (int i = 0; i < parts; i++)
        {
            // Curve i takes component i of every key: (1, 2) at 0 and (3, 4) at 1 become a curve
            // from 1 to 3 and one from 2 to 4.
            curves[i] = Curve.Smooth([.. keys.Select(key => (key.Time, key.Value[i]))]);
        }

        return curves;
    }
}
