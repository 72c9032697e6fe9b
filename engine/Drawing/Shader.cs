using System;
using System.Collections.Generic;
using System.Globalization;
using System.IO;
using System.Numerics;
using System.Text.RegularExpressions;

namespace Engine;

/// <summary>
/// How a surface is coloured: GLSL with a function <c>vec4 shade()</c> that gives a premultiplied colour. It may read <c>uv</c>, <c>color</c>,
/// <c>normal</c>, <c>world</c>, <c>local</c> and its own uniforms, which materials and renderers set by name: up to five
/// numbers or vectors, each with an initial value if need be, and up to four textures.
/// </summary>
/// <remarks><c>#pragma blend</c> makes it see-through, <c>#pragma twoSided</c> shows the backs of triangles too.</remarks>
public sealed partial class Shader : EngineObject
{
    internal const int MaxValues = 5;
    internal const int MaxTextures = 4;

    private readonly List<string> m_Values = [];
    private readonly List<string> m_Textures = [];
    private readonly List<Vector4> m_InitialValues = [];
    private readonly List<string> m_Aliases = [];

    public Shader(string name, string source)
    {
        Name = name;
        IsBlended = source.Contains("#pragma blend", StringComparison.Ordinal);
        IsTwoSided = source.Contains("#pragma twoSided", StringComparison.Ordinal);
        Source = ValueLine().Replace(source, TakeValue);
        ObjectSize = 3 + m_Values.Count;
        foreach (Match texture in TextureLine().Matches(Source))
        {
            m_Textures.Add(texture.Groups[1].Value);
        }

        if (m_Values.Count > MaxValues || m_Textures.Count > MaxTextures)
        {
            throw new ArgumentException($"Shader {name} has more than {MaxValues} values or {MaxTextures} textures.");
        }
    }

    /// <summary>Paper in three flat tones by the light from the upper left front.</summary>
    public static Shader Solid { get; } = BuiltIn("Solid");

    /// <summary>A colour times a texture, without light.</summary>
    public static Shader Plain { get; } = BuiltIn("Plain");

    /// <summary>The same, see-through.</summary>
    public static Shader PlainBlended { get; } = new("PlainBlended", "#pragma blend\n" + ReadBuiltIn("Plain"));

    internal bool IsBlended { get; }

    internal bool IsTwoSided { get; }

    /// <summary>Vectors that an object with it takes on the graphics card: three for its place, then the values.</summary>
    internal int ObjectSize { get; }

    /// <summary>The text without its values, which reach it by other means than uniforms.</summary>
    internal string Source { get; }

    internal IReadOnlyList<string> Textures => m_Textures;

    internal IReadOnlyList<Vector4> InitialValues => m_InitialValues;

    /// <summary>For each value, how the shader's text reads it out of a vector of four: its name and the parts.</summary>
    internal IReadOnlyList<string> Aliases => m_Aliases;

    /// <summary>What the graphics card keeps of it.</summary>
    internal IDisposable? Uploaded { get; set; }

    public bool HasProperty(string name) => FindValue(name) >= 0 || FindTexture(name) >= 0;

    public override void Destroy()
    {
        Life = Life.Gone;
        Uploaded?.Dispose();
        Uploaded = null;
    }

    /// <summary>-1 when it has no such value.</summary>
    internal int FindValue(string name) => m_Values.IndexOf(name);

    /// <summary>-1 when it has no such texture.</summary>
    internal int FindTexture(string name) => m_Textures.IndexOf(name);

    /// <summary>One of those that need no file, or none.</summary>
    internal static Shader? FindBuiltIn(string name) => Array.Find([Solid, Plain, PlainBlended], shader => shader.Name == name);

    private static Shader BuiltIn(string name) => new(name, ReadBuiltIn(name));

    private static string ReadBuiltIn(string name)
    {
        using Stream stream = typeof(Shader).Assembly.GetManifestResourceStream($"{name}.glsl")!;
        using StreamReader reader = new(stream);
        return reader.ReadToEnd();
    }

    private string TakeValue(Match line)
    {
        Vector4 value = default;
        string[] parts = line.Groups["value"].Value.Split(',', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries);
        for (int i = 0; i < 4 && parts.Length > 0; i++)
        {
            // One number stands for all parts, as in GLSL.
            value[i] = float.Parse(parts[parts.Length == 1 ? 0 : Math.Min(i, parts.Length - 1)], CultureInfo.InvariantCulture);
        }

        string name = line.Groups["name"].Value;
        m_Values.Add(name);
        m_InitialValues.Add(value);
        m_Aliases.Add($"{name} value{m_Values.Count - 1}{line.Groups["type"].Value switch { "float" => ".x", "vec2" => ".xy", "vec3" => ".xyz", _ => "" }}");
        return "";
    }

    [GeneratedRegex(@"uniform\s+(?<type>float|vec2|vec3|vec4)\s+(?<name>\w+)\s*(=\s*(vec\d\s*\()?(?<value>[^;)]*)\)?\s*)?;")]
    private static partial Regex ValueLine();

    [GeneratedRegex(@"uniform\s+sampler2D\s+(\w+)\s*;")]
    private static partial Regex TextureLine();
}
