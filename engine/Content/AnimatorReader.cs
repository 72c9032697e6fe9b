/*
 * Turns one XML element into an animator controller, starting from copies of the base controller's
 * clips and states when it names one. Clips are read before states, because a state may only play
 * a clip that is already in the dictionary. Entries with the name of an inherited one replace it.
 * Checks that need the finished lists, such as whether a following state exists, come last.
 * Mistakes found here go to the fault list and reading goes on with what is left.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Xml.Linq;

namespace Engine;

/// <summary>Reads animator controllers: their states, and their clips with a <see cref="ClipReader"/>.</summary>
internal sealed class AnimatorReader(ValueReader values, EventReader events, TypeNames types, FaultList faults)
{
    /// <summary>
    /// Stands in only where 'fade' is absent; a written 0 stays 0.
    /// </summary>
    private const float UsualFade = 0.15f;

    private readonly AttributeReader m_Attributes = new(values, faults);

    public AnimatorController Read(string name, XElement root)
    {
        m_Attributes.Check(root, "base");
        AnimatorController? original = m_Attributes.Read<AnimatorController>(root, "base");
        // Names are compared with case: a clip 'walk' stands beside an inherited 'Walk' instead of
        // replacing it.
        Dictionary<string, AnimationClip> clips = (original?.Clips ?? []).ToDictionary(clip => clip.Name, StringComparer.Ordinal);
        List<AnimatorState> states = [.. original?.States ?? []];
        ClipReader reader = new(m_Attributes, values, events, types, faults, original?.Targets ?? []);
        foreach (XElement element in root.Elements("clip"))
        {
            AnimationClip clip = reader.Read(element);
            clips[clip.Name] = clip;
        }

        foreach (XElement element in root.Elements("state"))
        {
            AnimatorState state = ReadState(element, clips);
            // A state of a known name takes the old one's place, so the order stays: with Idle,
            // Walk, Jump from the base, a new Walk is still second.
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

        foreach (XElement element in root.Elements().Where(element => element.Name.LocalName is not ("state" or "clip")))
        {
            faults.Add(XmlText.PlaceOf(element), $"a controller has no <{element.Name.LocalName}>", element.Name.LocalName, ["state", "clip"]);
        }

        // Looks only at this element's own children, so replacing something from the base is no
        // fault. Of three alike, the second and third are reported.
        foreach (XElement twin in root.Elements().GroupBy(element => (element.Name.LocalName, (string?)element.Attribute("name"))).SelectMany(group => group.Skip(1)))
        {
            faults.Add(XmlText.PlaceOf(twin), $"there is another <{twin.Name.LocalName}> '{(string?)twin.Attribute("name")}'");
        }

        // Has to wait until all states are in the list, as 'then' may name one that is written
        // further down or inherited.
        foreach (XAttribute then in root.Elements("state").Attributes("then"))
        {
            List<AnimatorState> layer = states.FindAll(state => state.Layer == LayerOf(then.Parent!));
            if (!layer.Exists(state => state.Name == then.Value))
            {
                faults.Add(XmlText.PlaceOf(then), $"there is no state '{then.Value}' in its layer", then.Value, layer.Select(state => state.Name));
            }
        }

        // A state plays the clip of its name, also where only one of the two comes from the base.
        states = states.ConvertAll(state => state.Clips.Length == 0 && clips.ContainsKey(state.Name) ? state with { Clips = [(0, state.Name)] } : state);
        // Must come after states got the clip of their name, or those that rely on it would look
        // as if they had none.
        CheckNames(root, states);
        return new AnimatorController(name, states, [.. clips.Values]);
    }

    private static string LayerOf(XElement state) => (string?)state.Attribute("layer") ?? "";

    /// <summary>A state may do without a clip, but not beside a clip that no state plays: one of the two names is wrong.</summary>
    private void CheckNames(XElement root, List<AnimatorState> states)
    {
        // With a state 'Walk' and a clip 'Wlak', the clip is idle and the state has none, so the
        // state is reported. Without an idle clip nothing is.
        string[] idle = [.. root.Elements("clip").Select(clip => (string?)clip.Attribute("name") ?? "").Except(states.SelectMany(state => state.Clips).Select(clip => clip.Clip))];
        foreach (XElement element in root.Elements("state").Where(element => idle.Length > 0 && element.Attribute("clip") is null))
        {
            string name = (string?)element.Attribute("name") ?? "";
            if (states.Exists(state => state.Name == name && state.Clips.Length == 0))
            {
                faults.Add(XmlText.PlaceOf(element), $"there is no clip '{name}'", name, idle);
            }
        }
    }

    private AnimatorState ReadState(XElement element, Dictionary<string, AnimationClip> clips)
    {
        m_Attributes.Check(element, "name", "layer", "when", "while", "then", "fade", "blend", "clip");
        string name = m_Attributes.ReadName(element, "name");
        Condition? condition = null;
        if (element.Attribute("while") is { } written && (condition = Condition.Read(written.Value)) is null)
        {
            faults.Add(XmlText.PlaceOf(written), $"'{written.Value}' is no condition, such as 'Open', '!Open', 'Index = 2' or 'Speed > 0.1'");
        }

        // A bare state 'Jump' gets 'Jump' for its 'when'. One with a readable 'while' gets null
        // there unless 'when' is written too.
        return new AnimatorState(
            name,
            LayerOf(element),
            (string?)element.Attribute("when") ?? (condition is null ? name : null),
            condition,
            (string?)element.Attribute("then"),
            element.Attribute("fade") is null ? UsualFade : m_Attributes.Read<float>(element, "fade"),
            (string?)element.Attribute("blend"),
            element.Attribute("clip") is { } clip ? ReadClips(clip, element.Attribute("blend") is not null, clips) : []);
    }

    /// <summary>A clip's name, or with a blend "0: Walk, 4: Run".</summary>
    private (float At, string Clip)[] ReadClips(XAttribute written, bool blends, Dictionary<string, AnimationClip> clips)
    {
        // Without a blend the whole text is one name at 0, commas and colons included.
        List<(float At, string Clip)> read = blends ? m_Attributes.ReadKeys(written) : [(0, written.Value)];
        foreach ((_, string clip) in read.Where(item => !clips.ContainsKey(item.Clip)))
        {
            faults.Add(XmlText.PlaceOf(written), $"there is no clip '{clip}'", clip, clips.Keys);
        }

        // One unknown name drops the whole blend, so no state refers to a clip that the controller
        // lacks.
        return read.TrueForAll(item => clips.ContainsKey(item.Clip)) ? [.. read] : [];
    }
}
