using System;
using System.Collections.Generic;

namespace Engine;

/// <summary>The authored values of a component, a data asset or a record inside one, as they are written.</summary>
internal class RecordNode(string name, FilePlace place)
{
    /// <summary>The element's name.</summary>
    public string Name { get; } = name;

    public FilePlace Place { get; } = place;

    public Dictionary<string, Written> Values { get; } = new(StringComparer.OrdinalIgnoreCase);

    public List<RecordNode> Records { get; } = [];

    /// <summary>Takes over values that were written elsewhere, over its own.</summary>
    public void Take(RecordNode other)
    {
        foreach ((string key, Written value) in other.Values)
        {
            Set(key, value);
        }

        Records.AddRange(other.Records);
    }

    public void Set(string key, Written value) => Values[key] = value.Over(Values.GetValueOrDefault(key));

    protected void CopyTo(RecordNode copy, SlotValues slots)
    {
        foreach ((string key, Written value) in Values)
        {
            if (slots.Fill(value) is { } filled)
            {
                copy.Values.Add(key, filled);
            }
        }

        foreach (RecordNode record in Records)
        {
            RecordNode twin = new(record.Name, record.Place);
            record.CopyTo(twin, slots);
            copy.Records.Add(twin);
        }
    }
}

/// <summary>A component of an object, as it is written.</summary>
internal sealed class ComponentNode(Type type, string name, FilePlace place) : RecordNode(name, place)
{
    public Type Type { get; } = type;

    /// <summary>What was made of it.</summary>
    public Component? Component { get; set; }

    public ComponentNode Copy(SlotValues slots)
    {
        ComponentNode copy = new(Type, Name, Place);
        CopyTo(copy, slots);
        return copy;
    }
}
