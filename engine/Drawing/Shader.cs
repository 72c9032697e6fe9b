using System;
using System.Collections.Generic;
using System.Globalization;
using System.IO;
using System.Numerics;
using System.Text;

namespace Engine;

/// <summary>
/// How a surface is coloured: GLSL with a function <c>vec4 shade()</c> that gives a premultiplied colour. It may read <c>uv</c>, <c>color</c>,
/// <c>normal</c>, <c>world</c>, <c>local</c>, <c>sceneLight</c> and its own uniforms, which materials and renderers set by name: up to five
/// numbers or vectors, each with an initial value if need be, and up to four textures.
/// </summary>
/// <remarks><c>#pragma blend</c> makes it see-through, <c>#pragma twoSided</c> shows the backs of triangles too.</remarks>
public sealed class Shader : EngineObject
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
        StringBuilder kept = new();
        foreach (string line in source.Split('\n'))
        {
            // Lines keep their numbers, for the compiler's messages.
            kept.Append(TakeUniform(line.Trim()) ? "" : line).Append('\n');
        }

        Source = kept.ToString();
        ObjectSize = 3 + m_Values.Count;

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

    /// <summary>Remembers a uniform, which stands on a line by itself. True for a value: those reach the shader by other means.</summary>
    private bool TakeUniform(string line)
    {
        string[] words = line.Split(' ', 4, StringSplitOptions.RemoveEmptyEntries);
        if (words.Length < 3 || words[0] != "uniform")
        {
            return false;
        }

        string name = words[2].TrimEnd(';');
        if (words[1] == "sampler2D")
        {
            m_Textures.Add(name);
            return false;
        }

        string parts = words[1] switch { "float" => ".x", "vec2" => ".xy", "vec3" => ".xyz", "vec4" => "", _ => throw new ArgumentException($"Shader {Name}: no value can be a {words[1]}.") };
        m_Aliases.Add($"{name} value{m_Values.Count}{parts}");
        m_Values.Add(name);
        m_InitialValues.Add(words.Length > 3 ? ReadValue(words[3]) : default);
        return true;
    }

    /// <summary>Reads "= 1.0;" and "= vec3(1, 0, 0);". One number stands for all parts, as in GLSL.</summary>
    private static Vector4 ReadValue(string text)
    {
        string[] numbers = text[(text.IndexOf('(', StringComparison.Ordinal) + 1)..].Trim('=', ' ', ';', ')').Split(',');
        Vector4 value = default;
        for (int i = 0; i < 4; i++)
        {
            value[i] = float.Parse(numbers[Math.Min(i, numbers.Length - 1)], CultureInfo.InvariantCulture);
        }

        return value;
    }
}
