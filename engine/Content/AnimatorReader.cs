using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using System.Reflection;
using System.Xml.Linq;

namespace Engine;

/// <summary>Reads animator controllers: states, and clips that move nodes, set fields and call operations.</summary>
internal sealed class AnimatorReader(ValueReader values, TypeNames types, FaultList faults)
{
    private const float UsualFade = 0.15f;

    /// <summary>Tracks of the same field share their target, and with it the values that it takes in steps.</summary>
    private readonly HashSet<AnimationTarget> m_Targets = [];

    public AnimatorController Read(string name, XElement root)
    {
        Check(root, "base");
        AnimatorController? original = ReadValue<AnimatorController>(root, "base");
        m_Targets.UnionWith(original?.Targets ?? []);
        Dictionary<string, AnimationClip> clips = (original?.Clips ?? []).ToDictionary(clip => clip.Name, StringComparer.Ordinal);
        List<AnimatorState> states = [.. original?.States ?? []];
        foreach (XElement element in root.Elements("clip"))
        {
            AnimationClip clip = ReadClip(element);
            clips[clip.Name] = clip;
        }

        foreach (XElement element in root.Elements())
        {
            if (element.Name.LocalName == "state")
            {
                AnimatorState state = ReadState(element, clips);
                int index = states.FindIndex(known => known.Name == state.Name);
                if (index < 0)
                {
                    states.Add(state);
                }
                else
                {
                    states[index] = state;
                }
            }
            else if (element.Name.LocalName != "clip")
            {
                faults.Add(XmlText.PlaceOf(element), $"<{root.Name.LocalName}> has no <{element.Name.LocalName}>", element.Name.LocalName, ["state", "clip"]);
            }
        }

        // A clip that a later file brings belongs to the state of its name.
        states = states.ConvertAll(state => state.Clips.Length == 0 && clips.ContainsKey(state.Name) ? state with { Clips = [(0, state.Name)] } : state);
        foreach (XAttribute then in root.Elements("state").Attributes("then").Where(then => !states.Exists(state => state.Name == then.Value)))
        {
            faults.Add(XmlText.PlaceOf(then), $"there is no state '{then.Value}'", then.Value, states.Select(state => state.Name));
        }

        return new AnimatorController(name, states, [.. clips.Values]);
    }

    private AnimatorState ReadState(XElement element, Dictionary<string, AnimationClip> clips)
    {
        Check(element, "name", "layer", "when", "while", "then", "fade", "blend", "clip");
        string name = ReadName(element);
        Condition? condition = null;
        if (element.Attribute("while") is { } written && (condition = Condition.Read(written.Value)) is null)
        {
            faults.Add(XmlText.PlaceOf(written), $"'{written.Value}' is no condition, such as 'Open', '!Open', 'Index = 2' or 'Speed > 0.1'");
        }

        return new AnimatorState(
            name,
            (string?)element.Attribute("layer") ?? "",
            (string?)element.Attribute("when") ?? (condition is null ? name : null),
            condition,
            (string?)element.Attribute("then"),
            element.Attribute("fade") is null ? UsualFade : ReadValue<float>(element, "fade"),
            (string?)element.Attribute("blend"),
            element.Attribute("clip") is { } clip ? ReadClips(clip, element.Attribute("blend") is not null, clips) : []);
    }

    /// <summary>A clip's name, or with a blend "0: Walk, 4: Run".</summary>
    private (float At, string Clip)[] ReadClips(XAttribute written, bool blends, Dictionary<string, AnimationClip> clips)
    {
        FilePlace place = XmlText.PlaceOf(written);
        List<(float At, string Clip)> read = blends ? [.. ReadKeys(written.Value, place)] : [(0, written.Value)];
        foreach ((float _, string clip) in read.Where(item => !clips.ContainsKey(item.Clip)))
        {
            faults.Add(place, $"there is no clip '{clip}'", clip, clips.Keys);
        }

        return read.TrueForAll(item => clips.ContainsKey(item.Clip)) ? [.. read] : [];
    }

    private AnimationClip ReadClip(XElement element)
    {
        Check(element, "name", "length", "loop");
        List<ClipTrack> tracks = [];
        List<ClipCall> calls = [];
        foreach (XElement child in element.Elements())
        {
            switch (child.Name.LocalName)
            {
                case "move":
                    ReadMove(child, tracks);
                    break;
                case "set" when ReadSet(child) is { } track:
                    tracks.Add(track);
                    break;
                case "call" when child.Attribute("to") is { } to:
                    Check(child, "at", "to");
                    calls.Add(new ClipCall(ReadValue<float>(child, "at"), to.Value, XmlText.PlaceOf(to)));
                    break;
                case "set":
                    break;
                default:
                    faults.Add(XmlText.PlaceOf(child), "a clip has <move node=\"...\"/>, <set node=\"...\" field=\"...\" keys=\"...\"/> and <call at=\"...\" to=\"...\"/>");
                    break;
            }
        }

        float length = ReadValue<float>(element, "length");
        if (length <= 0)
        {
            faults.Add(XmlText.PlaceOf(element), "a clip needs a length in seconds");
            length = 1;
        }

        return new AnimationClip(ReadName(element), length, ReadValue<bool>(element, "loop"), tracks, calls);
    }

    private void ReadMove(XElement element, List<ClipTrack> tracks)
    {
        string node = ReadNode(element);
        Check(element, "node", AnimationTarget.Position, AnimationTarget.Rotation, AnimationTarget.Scale);
        foreach (XAttribute written in element.Attributes().Where(attribute => attribute.Name.LocalName is AnimationTarget.Position or AnimationTarget.Rotation or AnimationTarget.Scale))
        {
            FilePlace place = XmlText.PlaceOf(written);
            List<(float Time, Vector4 Value)> keys = [];
            foreach ((float time, string text) in ReadKeys(written.Value, place))
            {
                // A rotation's one number turns about z.
                string full = written.Name.LocalName == AnimationTarget.Rotation && Numbers.Read(text) is { Length: 1 } ? "0 0 " + text : text;
                if (values.TryRead(typeof(Vector3), full, place, null, out object? value))
                {
                    keys.Add((time, new Vector4((Vector3)value!, 0)));
                }
            }

            tracks.Add(new ClipTrack(Share(new AnimationTarget(node, written.Name.LocalName)), Smooth(keys, 3)));
        }
    }

    private ClipTrack? ReadSet(XElement element)
    {
        Check(element, "node", "field", "keys");
        string node = ReadNode(element);
        string field = (string?)element.Attribute("field") ?? "";
        FilePlace place = XmlText.PlaceOf(element.Attribute("field") ?? (XObject)element);
        FilePlace keysPlace = XmlText.PlaceOf(element.Attribute("keys") ?? (XObject)element);
        List<(float Time, string Text)> keys = ReadKeys((string?)element.Attribute("keys") ?? "", keysPlace);
        (Type? component, PropertyInfo? member, Type? type) = FindField(field, place);
        if (type is null)
        {
            return null;
        }

        List<(float Time, object? Value)> read = [];
        foreach ((float time, string text) in keys)
        {
            if (values.TryRead(type, text, keysPlace, null, out object? value))
            {
                read.Add((time, value));
            }
        }

        if (read.Count == 0)
        {
            return null;
        }

        int parts = type == typeof(float) ? 1 : type == typeof(Vector2) ? 2 : type == typeof(Vector3) ? 3 : type == typeof(Color) ? 4 : 0;
        if (parts > 0)
        {
            return new ClipTrack(Share(new AnimationTarget(node, field, component, member)), Smooth(read.ConvertAll(key => (key.Time, ToVector(key.Value!))), parts));
        }

        AnimationTarget target = Share(new AnimationTarget(node, field, component, member) { Steps = [] });
        int first = target.Steps!.Count;
        target.Steps.AddRange(read.Select(key => key.Value));
        return new ClipTrack(target, [Curve.Smooth([.. read.Select((key, index) => (key.Time, (float)(first + index)))])]);
    }

    private AnimationTarget Share(AnimationTarget target)
    {
        if (m_Targets.TryGetValue(target, out AnimationTarget? known))
        {
            return known;
        }

        m_Targets.Add(target);
        return target;
    }

    /// <summary>"Image.color" as a component and its property; "GameObject.active" is the object's own switch.</summary>
    private (Type? Component, PropertyInfo? Member, Type? Type) FindField(string field, FilePlace place)
    {
        int dot = field.LastIndexOf('.');
        if (field == "GameObject.active")
        {
            return (typeof(GameObject), null, typeof(bool));
        }

        if (dot < 0)
        {
            faults.Add(place, $"'{field}' is no field: it is written as Component.field");
            return default;
        }

        if (types.Find(field[..dot], typeof(Component), place, faults) is not { } component)
        {
            return default;
        }

        PropertyInfo[] members = Array.FindAll(component.GetProperties(), property => property.SetMethod is { IsPublic: true });
        if (Array.Find(members, property => string.Equals(property.Name, field[(dot + 1)..], StringComparison.OrdinalIgnoreCase)) is { } member)
        {
            return (component, member, member.PropertyType);
        }

        faults.Add(place, $"{component.Name} has no '{field[(dot + 1)..]}' that can be set", field[(dot + 1)..], members.Select(property => property.Name));
        return default;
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
            curves[i] = Curve.Smooth([.. keys.Select(key => (key.Time, key.Value[i]))]);
        }

        return curves;
    }

    /// <summary>"time: value, time: value".</summary>
    private List<(float Time, string Text)> ReadKeys(string text, FilePlace place)
    {
        List<(float, string)> keys = [];
        float last = float.NegativeInfinity;
        foreach (string key in text.Split(','))
        {
            int colon = key.IndexOf(':', StringComparison.Ordinal);
            if (colon < 0 || !Numbers.TryRead(key.AsSpan(0, colon), out float time) || time <= last)
            {
                faults.Add(place, $"'{key.Trim()}' is no key: they are written as 'time: value, time: value', in order of time");
                return keys;
            }

            last = time;
            keys.Add((time, key[(colon + 1)..].Trim()));
        }

        return keys;
    }

    private string ReadNode(XElement element) => ReadText(element, "node");

    private string ReadName(XElement element) => ReadText(element, "name");

    private string ReadText(XElement element, string attribute)
    {
        string? text = (string?)element.Attribute(attribute);
        if (string.IsNullOrEmpty(text))
        {
            faults.Add(XmlText.PlaceOf(element), $"<{element.Name.LocalName}> needs a {attribute}");
        }

        return text ?? "";
    }

    private T? ReadValue<T>(XElement element, string attribute) =>
        element.Attribute(attribute) is { } written && values.TryRead(typeof(T), written.Value, XmlText.PlaceOf(written), null, out object? value) ? (T)value! : default;

    private void Check(XElement element, params string[] known)
    {
        foreach (XAttribute attribute in element.Attributes())
        {
            if (!known.Contains(attribute.Name.LocalName))
            {
                faults.Add(XmlText.PlaceOf(attribute), $"<{element.Name.LocalName}> has no '{attribute.Name.LocalName}'", attribute.Name.LocalName, known);
            }
        }
    }
}
