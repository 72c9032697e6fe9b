/*
 * Turns an XML element into a tree of ObjectNodes in which words and templates are replaced by
 * copies of what they stand for. Read finds the original, copies it with the element's attributes
 * in its slots and hands the rest to Apply, which lays attributes, style, components, changes and
 * inner objects over the copy; inner objects go through Read again. Words are read on first use
 * and kept in m_Words. Mistakes go to the fault list and reading goes on, so one pass can report
 * several.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Xml.Linq;

namespace Engine;

/// <summary>Reads objects out of XML and puts in what the words, styles and templates in them stand for.</summary>
internal sealed class NodeReader(Kit kit, TypeNames types, FaultList faults, Func<Written, ObjectNode?> findTemplate)
{
    private static readonly string[] s_ObjectAttributes = ["rect", "pivot", "pos", "rot", "scale", "layer", "active"];

    /// <summary>
    /// Null stands for a word that is being read right now, which is how FindWord notices that a
    /// word contains itself.
    /// </summary>
    private readonly Dictionary<string, ObjectNode?> m_Words = new(StringComparer.Ordinal);

    /// <param name="element">An object or a word.</param>
    /// <param name="isDefinition">It is the outermost of a word or template, so its slots stay open.</param>
    public ObjectNode Read(XElement element, bool isDefinition)
    {
        string word = element.Name.LocalName;
        FilePlace place = XmlText.PlaceOf(element);
        Dictionary<string, Written> attributes = ReadAttributes(element);
        Written? name = Take(attributes, "name");
        // Only on <object> does 'from' name a template; on a word it stays among the attributes
        // and can fill a slot or set a field.
        Written? from = word == "object" ? Take(attributes, "from") : null;
        ObjectNode? original = from is not null ? findTemplate(from) : word == "object" ? null : FindWord(word, place);

        ObjectNode node;
        if (original is null)
        {
            node = new ObjectNode(word, place);
            if (from is not null || word != "object")
            {
                // One fault is enough: who would know the other attributes is missing with it.
                attributes = attributes.Where(attribute => s_ObjectAttributes.Contains(attribute.Key)).ToDictionary();
            }
        }
        else
        {
            SlotValues slots = new(attributes, isDefinition);
            // Each use of a word gets the same node out of m_Words, so only a copy of it may be
            // changed.
            node = original.Copy(slots);
            // Removed after the whole copy is made, since one attribute can fill several slots.
            // Left in, they would go on to Apply, which looks for a component that knows them.
            foreach (string used in slots.Used)
            {
                attributes.Remove(used);
            }

            // Marks the word's own children before Apply adds those written inside the element. A
            // search by plain name from further out then passes over the word's parts but still
            // finds the objects that were put into it.
            if (from is null)
            {
                node.Name = word;
                node.Children.ForEach(child => child.IsWordPart = true);
            }
        }

        if (name is not null)
        {
            node.Name = name.Text ?? word;
            if (node.Name.Length == 0 || node.Name.AsSpan().ContainsAny(",/:*"))
            {
                faults.Add(name.Place, $"'{node.Name}' can't be a name: it must not be empty or have any of , / : * in it");
            }
        }

        Apply(node, element, attributes);
        return node;
    }

    /// <summary>A data asset or another element whose attributes are authored fields.</summary>
    public static RecordNode ReadRecord(XElement element)
    {
        RecordNode record = new(element.Name.LocalName, XmlText.PlaceOf(element));
        Fill(record, element);
        return record;
    }

    private static Dictionary<string, Written> ReadAttributes(XElement element) =>
        element.Attributes().ToDictionary(attribute => attribute.Name.LocalName, attribute => Written.Read(attribute.Value, XmlText.PlaceOf(attribute)), StringComparer.Ordinal);

    private static Written? Take(Dictionary<string, Written> attributes, string name) => attributes.Remove(name, out Written? value) ? value : null;

    private ObjectNode? FindWord(string word, FilePlace place)
    {
        if (kit.FindWord(word) is not { } element)
        {
            faults.Add(place, $"there is no word <{word}> in {Kit.File}", word, kit.Words.Append("object"));
            return null;
        }

        if (!m_Words.TryGetValue(word, out ObjectNode? node))
        {
            // The null goes in before the word is read. If <a> holds <b> and <b> holds <a>, the
            // inner <a> meets it, gets a fault and becomes a bare object; without it Read and
            // FindWord would call each other without end.
            m_Words.Add(word, null);
            m_Words[word] = node = Read(element, isDefinition: true);
        }
        else if (node is null)
        {
            faults.Add(place, $"<{word}> is made from itself");
        }

        return node;
    }

    /// <summary>Changes an object by what is written on it: attributes, components, objects inside.</summary>
    private void Apply(ObjectNode node, XElement element, Dictionary<string, Written> attributes)
    {
        foreach (string own in s_ObjectAttributes)
        {
            if (Take(attributes, own) is { } value)
            {
                Written? before = node.Attributes.GetValueOrDefault(own);
                node.Attributes[own] = own == "rect" && before is not null ? RectWords.KeepSize(before, value) : value.Over(before);
            }
        }

        // The style comes before the single attributes, so that an attribute written on the same
        // element goes over the style's value.
        if (Take(attributes, "style") is { } style)
        {
            ApplyStyle(node, element, style);
        }

        // What is left must be a field of exactly one component. Only components that are already
        // on the node are asked: those written inside this element are added further down and take
        // their values from their own elements.
        foreach ((string key, Written value) in attributes)
        {
            if (FindOwner(node, element, value, $"'{key}'", component => Knows(component.Type, key),
                node.Components.SelectMany(KeysOf).Concat(s_ObjectAttributes).Append("style"), key) is { } owner)
            {
                owner.Set(key, value);
            }
        }

        // Holds the components that this element has dealt with. If the word brings one component
        // of a type and the element writes two, the first changes the word's and the second,
        // finding that one in here, adds another.
        HashSet<ComponentNode> changed = [];
        // Children apply in the order in which they are written, so a <change> finds an object of
        // the same element only when that stands above it.
        foreach (XElement child in element.Elements())
        {
            if (XmlText.IsClass(child))
            {
                ApplyComponent(node, child, changed);
            }
            else if (child.Name.LocalName == "change")
            {
                ApplyChange(node, child);
            }
            else
            {
                node.Add(Read(child, isDefinition: false));
            }
        }
    }

    private static bool Knows(Type type, string key) => AuthoredField.Find(type, key) is not null;

    private static IEnumerable<string> KeysOf(ComponentNode component) => AuthoredField.Of(component.Type).Select(field => field.Key);

    private void ApplyStyle(ObjectNode node, XElement element, Written style)
    {
        string name = style.Text ?? "";
        if (FindOwner(node, element, style, $"style '{name}'", component => kit.FindStyle(component.Type, name) is not null,
                node.Components.SelectMany(component => kit.StylesOf(component.Type)), name) is { } owner)
        {
            Fill(owner, kit.FindStyle(owner.Type, name)!);
        }
    }

    /// <summary>The one component that knows what is written; none or two are a fault.</summary>
    private ComponentNode? FindOwner(
        ObjectNode node, XElement element, Written value, string what, Predicate<ComponentNode> knows, IEnumerable<string> candidates, string word)
    {
        List<ComponentNode> owners = node.Components.FindAll(knows);
        if (owners.Count == 0)
        {
            faults.Add(value.Place, $"nothing on <{element.Name.LocalName}> knows {what}", word, candidates);
            return null;
        }

        if (owners.Count > 1)
        {
            faults.Add(value.Place, $"{owners[0].Type.Name} and {owners[1].Type.Name} both know {what}: write it on the one that is meant");
            return null;
        }

        return owners[0];
    }

    private void ApplyComponent(ObjectNode node, XElement element, HashSet<ComponentNode> changed)
    {
        if (types.Find(element.Name.LocalName, typeof(Component), XmlText.PlaceOf(element), faults) is not { } type)
        {
            return;
        }

        ComponentNode? component = node.Components.Find(known => known.Type == type && !changed.Contains(known));
        if (component is null)
        {
            component = new ComponentNode(type, element.Name.LocalName, XmlText.PlaceOf(element));
            node.Components.Add(component);
        }

        changed.Add(component);
        if (element.Attribute("style") is { } style)
        {
            if (kit.FindStyle(type, style.Value) is { } values)
            {
                Fill(component, values);
            }
            else
            {
                faults.Add(XmlText.PlaceOf(style), $"no style '{style.Value}' for <{element.Name.LocalName}> in {Kit.File}", style.Value, kit.StylesOf(type));
            }
        }

        Fill(component, element);
    }

    private void ApplyChange(ObjectNode node, XElement element)
    {
        Dictionary<string, Written> attributes = ReadAttributes(element);
        FilePlace place = XmlText.PlaceOf(element);
        if (Take(attributes, "name") is not { Text: { } name })
        {
            faults.Add(place, "<change> needs the name of an object");
            return;
        }

        // The search begins at the node itself and also reaches its direct children that are word
        // parts; parts of words deeper inside need a path such as 'panel/title'. Without a * at
        // the end only the nearest come back, so several means equally near.
        List<ObjectNode> found = NodeSearch.FindInside(node, name.Split('/'));
        if (found.Count == 1)
        {
            Apply(found[0], element, attributes);
        }
        else if (found.Count == 0)
        {
            faults.Add(place, $"there is no object '{name}' to change", name, NodeSearch.NamesAround(node));
        }
        else
        {
            faults.Add(place, $"there are {found.Count} objects '{name}': write more of the path");
        }
    }

    private static void Fill(RecordNode record, XElement element)
    {
        foreach (XAttribute attribute in element.Attributes())
        {
            // On a component, style names a set of values and is no field; on other records it is
            // a value like the rest.
            if (attribute.Name.LocalName != "style" || record is not ComponentNode)
            {
                record.Set(attribute.Name.LocalName, Written.Read(attribute.Value, XmlText.PlaceOf(attribute)));
            }
        }

        foreach (XElement child in element.Elements())
        {
            RecordNode inner = new(child.Name.LocalName, XmlText.PlaceOf(child));
            Fill(inner, child);
            // Records are appended, not merged, so those of a word, a style and the element follow
            // one another. RecordBinder merges them for a single field and makes an item of each
            // for a list.
            record.Records.Add(inner);
        }
    }
}
