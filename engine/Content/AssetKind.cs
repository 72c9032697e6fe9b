using System;
using System.Collections.Generic;

namespace Engine;

/// <summary>A kind of file in the content folder: what it becomes, in which folder references look for it, and how its name ends.</summary>
internal sealed record AssetKind(string Folder, string Word, params string[] Endings)
{
    public static readonly AssetKind Template = new("Prefabs", "template", ".xml");
    public static readonly AssetKind Scene = new("Scenes", "scene", ".xml");
    public static readonly AssetKind Data = new("Data", "data", ".xml");

    private static readonly Dictionary<Type, AssetKind> s_Kinds = new()
    {
        [typeof(Sprite)] = new AssetKind("Sprites", "sprite", ".svg"),
        [typeof(Texture)] = new AssetKind("Textures", "texture", ".svg"),
        [typeof(Mesh)] = new AssetKind("Prefabs", "template", ".xml"),
        [typeof(Material)] = new AssetKind("Materials", "material", ".xml"),
        [typeof(Shader)] = new AssetKind("Shaders", "shader", ".glsl"),
        [typeof(AnimatorController)] = new AssetKind("Animators", "animator controller", ".xml"),
        [typeof(AudioClip)] = new AssetKind("Sounds", "sound", ".xml"),
        [typeof(Timeline)] = new AssetKind("Timelines", "timeline", ".xml"),
        [typeof(byte[])] = new AssetKind("", "file", "", ".bytes"),
    };

    /// <summary>None for what no file can become, such as a component of the same template.</summary>
    public static AssetKind? Of(Type type) => s_Kinds.GetValueOrDefault(type) ?? (type.IsAssignableTo(typeof(DataAsset)) ? Data : null);
}
