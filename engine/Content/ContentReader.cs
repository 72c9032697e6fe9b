/*
 * Turns files of the content folder into engine objects. Make finds the file for a type and a path
 * and passes it to the reader for that type, and values in it that name other content come back
 * through LoadReference, which asks the library, so that one file may set off the making of
 * others. Templates and scenes are made in two steps, first the objects and then their fields, and
 * are handed to the library between the two. What the readers find wrong is collected in the
 * shared fault list, and the caller gets null or a thing with gaps.
 */
using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using System.Xml.Linq;

namespace Engine;

/// <summary>Makes things out of the files of the content folder. The library keeps them and calls it from one thread at a time.</summary>
internal sealed class ContentReader
{
    private readonly ContentLibrary m_Library;
    private readonly EngineHost m_Host;
    private readonly FaultList m_Faults;
    private readonly TypeNames m_Types;
    private readonly NodeReader m_Nodes;
    private readonly RecordBinder m_Binder;
    private readonly TemplateBuilder m_Templates;
    private readonly MaterialReader m_Materials;
    private readonly ValueReader m_Values;
    private readonly EventReader m_Events;
    /// <summary>
    /// Node trees that other templates begin with, by path without regard to case. A null value
    /// marks one that is still being read or couldn't be read, so a key that is there doesn't mean
    /// there is a tree.
    /// </summary>
    private readonly Dictionary<string, ObjectNode?> m_Originals = new(StringComparer.OrdinalIgnoreCase);
    /// <summary>
    /// The template whose fields are being bound right now, null outside of binding. LoadReference
    /// compares with it to notice a template that names itself.
    /// </summary>
    private GameObject? m_Unbound;

    public ContentReader(EngineHost host, ContentLibrary library, FaultList faults)
    {
        m_Library = library;
        m_Host = host;
        m_Faults = faults;
        m_Types = new TypeNames(host.Options.Game);
        Index = new ContentIndex(host.Options.ContentFolder, host.Options.MoreContentFolder, faults);
        Kit kit = new(Index.Find(Kit.File, "") is { } file ? XmlText.Load(file, Kit.File, faults) : null, m_Types, faults);
        // LoadReference goes in as a delegate, so that a value read anywhere can ask this class
        // for other content. It may need m_Templates, which is set further down, so no reference
        // can be read before the constructor is done.
        ValueReader values = new(kit, LoadReference, faults);
        m_Values = values;
        m_Nodes = new NodeReader(kit, m_Types, faults, FindOriginal);
        m_Events = new EventReader(values, faults);
        m_Binder = new RecordBinder(values, m_Events, faults);
        m_Templates = new TemplateBuilder(m_Binder, values, faults);
        m_Materials = new MaterialReader(values, faults);
    }

    public ContentIndex Index { get; }

    /// <summary>For when files have changed.</summary>
    public void ForgetOriginals() => m_Originals.Clear();

    /// <summary>The file that a thing of that path and type is made from, or none.</summary>
    public string? Find(Type type, string path)
    {
        AssetKind? kind = type == typeof(GameObject) ? AssetKind.Template : type == typeof(GameObject[]) ? AssetKind.Scene : AssetKind.Of(type);
        return Index.Find(path, kind?.Endings ?? [""]);
    }

    /// <summary>The thing of that path and type, or none.</summary>
    /// <param name="type">What it is to be.</param>
    /// <param name="path">From the content folder.</param>
    /// <param name="keep">Takes it before it is finished: templates may name each other.</param>
    public object? Make(Type type, string path, Action<object> keep)
    {
        if (Find(type, path) is not { } file)
        {
            // Only a shader can do without a file: the last part of its path is looked up among
            // the built-in ones, so "Shaders/Glow" asks for "Glow".
            return type == typeof(Shader) ? Shader.FindBuiltIn(Path.GetFileName(path)) : null;
        }

        // Templates and scenes call keep themselves, halfway through. Everything else is kept
        // further down, once it is read completely.
        if (type == typeof(GameObject))
        {
            return MakeTemplate(file, path, keep);
        }

        if (type == typeof(GameObject[]))
        {
            return MakeScene(file, path, keep);
        }

        object? thing;
        try
        {
            thing = Read(type, file, path);
        }
        catch (Exception exception)
        {
            m_Faults.Add(new FilePlace(path, 0, 0), exception.Message);
            return null;
        }

        if (thing is not null)
        {
            keep(thing);
        }

        return thing;
    }

    /// <summary>What a field or an attribute names: a template, one of its components, or a thing in its kind's folder.</summary>
    private object? LoadReference(Type type, string text, FilePlace place)
    {
        // A type without a kind of its own, such as a component, is looked for in a template. For
        // those the text is a path: written in "Views/Home.xml", "./Row" means "Views/Row" and
        // "/Common/Row" means "Common/Row". For other kinds the text is put behind the kind's
        // folder.
        AssetKind kind = AssetKind.Of(type) ?? AssetKind.Template;
        string path = kind == AssetKind.Template ? Resolve(text, place) : $"{kind.Folder}/{text}";
        object? thing = m_Library.LoadNamed(kind == AssetKind.Template ? typeof(GameObject) : type, path);
        // The library can return a template that is still being bound, because it was kept before
        // that. While the second copy is bound, m_Unbound is that copy, so the same name then
        // gives the first one and the recursion ends after one turn.
        if (thing is not null && thing == m_Unbound)
        {
            // A template that names itself doesn't mean its copy: it gets a second one, which names the first.
            thing = MakeTemplate(Index.Find(path, kind.Endings)!, path, static _ => { });
        }

        if (thing is null)
        {
            // One that exists has told its own faults.
            if (Index.Find(path, kind.Endings) is null)
            {
                m_Faults.Add(place, $"there is no {kind.Word} '{text}'", path, Index.Paths.Select(WithoutEnding));
            }

            return type == typeof(Sprite) ? Sprite.CreateStandIn(text) : null;
        }

        if (type.IsInstanceOfType(thing))
        {
            return thing;
        }

        // A component was asked for but a template was loaded, so the first fitting component of
        // its outermost object is taken. Children aren't searched.
        Component? component = (thing as GameObject)?.Components.FirstOrDefault(type.IsInstanceOfType);
        if (component is null)
        {
            m_Faults.Add(place, $"'{text}' has no {type.Name} on its outermost object");
        }

        return component;
    }

    private static string WithoutEnding(string path) => path[..^Path.GetExtension(path).Length];

    /// <summary>A path that begins with / counts from the content folder, one with ./ from the file's own.</summary>
    private static string Resolve(string text, FilePlace place) =>
        text.StartsWith('/') ? text[1..] : place.Folder.Length == 0 ? text[2..] : place.Folder + text[1..];

    private GameObject? MakeTemplate(string file, string path, Action<object> keep)
    {
        if (ReadObject(file, path) is not { } node)
        {
            return null;
        }

        GameObject template = m_Templates.Create(node);
        // Must come before Bind: binding loads what the fields name, and a template there that
        // names this one back has to find it in the library. Otherwise the two would make each
        // other without end.
        keep(template);
        (GameObject? outer, m_Unbound) = (m_Unbound, template);
        m_Templates.Bind(node);
        // Binding may have made other templates, which use the same field for their own time, so
        // the outer one is put back when this one is done.
        m_Unbound = outer;
        return template;
    }

    private GameObject[]? MakeScene(string file, string path, Action<object> keep)
    {
        if (XmlText.Load(file, path + ".xml", m_Faults) is not { } root)
        {
            return null;
        }

        if (root.Name.LocalName != "scene")
        {
            m_Faults.Add(XmlText.PlaceOf(root), $"the outermost element of a scene is <scene>, not <{root.Name.LocalName}>");
            return null;
        }

        new AttributeReader(m_Values, m_Faults).Check(root);

        // Holds all of them for names and events, and is no object itself.
        ObjectNode scene = new("", XmlText.PlaceOf(root));
        foreach (XElement element in root.Elements())
        {
            scene.Add(m_Nodes.Read(element, isDefinition: false));
        }

        // The objects of the whole scene exist before the first of them is bound, so that fields
        // and events of one can name another that stands further down. The array holds just the
        // outermost ones; the holding node isn't among them.
        GameObject[] objects = [.. scene.Children.Select(child => m_Templates.Create(child))];
        keep(objects);
        m_Templates.Bind(scene);
        return objects;
    }

    private ObjectNode? ReadObject(string file, string path)
    {
        if (XmlText.Load(file, path + ".xml", m_Faults) is not { } root)
        {
            return null;
        }

        if (root.Attribute("name") is { } name)
        {
            m_Faults.Add(XmlText.PlaceOf(name), "the outermost object is named like its file");
        }

        ObjectNode node = m_Nodes.Read(root, isDefinition: true);
        // The file's name wins, even over a name attribute that was reported as a fault just
        // before.
        node.Name = Path.GetFileNameWithoutExtension(file);
        return node;
    }

    /// <summary>A template as something else begins with it.</summary>
    private ObjectNode? FindOriginal(Written from)
    {
        string text = from.Text ?? "";
        // Resolve cuts off the beginning by position, so only text that starts with / or ./ goes
        // through it. Other text is taken as a path from the content folder as it stands.
        string path = text.StartsWith('/') || text.StartsWith("./", StringComparison.Ordinal) ? Resolve(text, from.Place) : text;
        if (m_Originals.TryGetValue(path, out ObjectNode? node))
        {
            if (node is null)
            {
                m_Faults.Add(from.Place, $"'{text}' is made from itself or can't be read");
            }

            return node;
        }

        if (Index.Find(path, AssetKind.Template.Endings) is not { } file)
        {
            m_Faults.Add(from.Place, $"there is no template '{text}'", path, Index.Paths.Select(WithoutEnding));
            return null;
        }

        // The null goes in before the file is read: if the template begins with itself, directly
        // or through others, the inner call finds the null and reports it instead of going round
        // forever. If reading fails the null stays, and later uses are reported without reading
        // the file again.
        m_Originals.Add(path, null);
        return m_Originals[path] = ReadObject(file, path);
    }

    private object? Read(Type type, string file, string path)
    {
        string name = Path.GetFileNameWithoutExtension(file);
        // The order counts: types that aren't read from XML here come first, then the branch that
        // loads the root or gives up with null, then the ones that need that root. A mesh is baked
        // from the template of the same path, which comes through the library.
        return type == typeof(Sprite) ? ReadSprite(file)
            : type == typeof(Texture) ? TextureReader.Read(file, sprite => Index.Find($"{AssetKind.Of(typeof(Sprite))!.Folder}/{sprite}", ".svg"))
            : type == typeof(Shader) ? new Shader(name, File.ReadAllText(file))
            : type == typeof(byte[]) ? File.ReadAllBytes(file)
            : type == typeof(string) ? File.ReadAllText(file)
            : type == typeof(AudioClip) ? m_Host.Sound.ReadClip(path + ".xml", File.ReadAllBytes(file))
            : type == typeof(Mesh) ? m_Library.Load(typeof(GameObject), path) is GameObject template ? Mesh.Bake(template) : null
            : XmlText.Load(file, path + ".xml", m_Faults) is not { } root ? null
            : type == typeof(AnimatorController) ? new AnimatorReader(m_Values, m_Events, m_Types, m_Faults).Read(name, root)
            : type == typeof(Timeline) ? new TimelineReader(m_Values, m_Types, m_Binder, m_Faults).Read(name, root)
            : type == typeof(Material) ? m_Materials.Read(name, root)
            : type.IsAssignableTo(typeof(DataAsset)) ? ReadData(type, name, root)
            : null;
    }

    private Sprite ReadSprite(string file)
    {
        // This may run off the frame, and the atlas is the frame's.
        Sprite sprite = SpriteFile.Read(file);
        // Preparing is handed to the host, so a caller can't count on it being done when the
        // sprite is returned.
        m_Host.Post(() => m_Host.Sprites.Prepare(sprite));
        return sprite;
    }

    private DataAsset? ReadData(Type type, string name, XElement root)
    {
        FilePlace place = XmlText.PlaceOf(root);
        if (m_Types.Find(root.Name.LocalName, typeof(DataAsset), place, m_Faults) is not { } written)
        {
            return null;
        }

        // The element's name chooses the class, which may be derived from the one asked for but
        // not be a stranger to it.
        if (!written.IsAssignableTo(type))
        {
            m_Faults.Add(place, $"this is no {type.Name}, as something asks for");
            return null;
        }

        // The class needs a constructor without parameters, which may be private. If there is none
        // this throws, and Make turns that into a fault.
        DataAsset data = (DataAsset)Activator.CreateInstance(written, nonPublic: true)!;
        data.Name = name;
        m_Binder.Bind(data, NodeReader.ReadRecord(root), null);
        // Comes after Bind, since OnLoaded may rely on the authored fields.
        Guard.Call(data.OnLoaded, data);
        return data;
    }
}
