using System;
using System.Collections.Generic;

namespace Engine;

/// <summary>An object as it is written, with all words and templates that it uses already put in.</summary>
internal sealed class ObjectNode(string name, FilePlace place)
{
    public string Name { get; set; } = name;

    public FilePlace Place { get; } = place;

    public ObjectNode? Parent { get; private set; }

    /// <summary>Its place in the world or the interface: rect, pivot, pos, rot, scale, layer, active.</summary>
    public Dictionary<string, Written> Attributes { get; } = new(StringComparer.Ordinal);

    public List<ComponentNode> Components { get; } = [];

    public List<ObjectNode> Children { get; } = [];

    /// <summary>It came with the word that its parent was made from: only paths reach it from outside.</summary>
    public bool IsWordPart { get; set; }

    /// <summary>What was made of it.</summary>
    public GameObject? Object { get; set; }

    public void Add(ObjectNode child)
    {
        child.Parent = this;
        Children.Add(child);
    }

    public ObjectNode Copy(SlotValues slots)
    {
        ObjectNode copy = new(Name, Place) { IsWordPart = IsWordPart };
        foreach ((string key, Written value) in Attributes)
        {
            if (slots.Fill(value) is { } filled)
            {
                copy.Attributes.Add(key, filled);
            }
        }

        foreach (ComponentNode component in Components)
        {
            copy.Components.Add(component.Copy(slots));
        }

        foreach (ObjectNode child in Children)
        {
            copy.Add(child.Copy(slots));
        }

        return copy;
    }
}
