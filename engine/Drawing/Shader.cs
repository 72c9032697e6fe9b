using System;
using System.Collections.Generic;
using System.Globalization;
using System.IO;
using System.Numerics;
using System.Text;

namespace Engine;

/// <summary>
/// How a surface is coloured: GLSL with a function <c>vec4 shade()</c> that gives a premultiplied colour. It may read <c>uv</c>, <c>color</c>,
/// <c>normal</c>, <c>world</c>, <c>local</c>, <c>sceneLight</c>, <c>lightWay</c> and its own uniforms, which materials and renderers set by name:
/// up to five numbers or vectors, each with an initial value if need be, and up to five textures. <c>inHaze(rgb)</c> takes far things into the haze.
/// </summary>
/// <remarks>
/// <c>#pragma blend</c> makes it see-through, <c>#pragma twoSided</c> shows the backs of triangles too, with <c>#pragma once</c> a pixel takes only
/// the first of all that overlaps, <c>#pragma over</c> shows it through what is in front of it. After <c>#pragma corners</c> a function
/// <c>vec3 move(vec3 corner)</c> may put corners elsewhere in the world, by <c>eyeRight</c>, <c>eyeUp</c> and <c>eyeForward</c> if need be;
/// <c>#pragma copies 8</c> draws everything so often, each with its own <c>copy</c>.
/// </remarks>
public sealed class Shader : EngineObject
{
    internal const int MaxValues = 5;
    internal const int MaxTextures = 5;

    private readonly List<string> m_Values = [];
    private readonly List<string> m_Textures = [];
    private readonly List<Vector4> m_InitialValues = [];
    private readonly List<string> m_Aliases = [];

    public Shader(string name, string source)
    {
        Name = name;
        IsBlended = source.Contains("#pragma blend", StringComparison.Ordinal);
        IsTwoSided = source.Contains("#pragma twoSided", StringComparison.Ordinal);
        IsOnce = source.Contains("#pragma once", StringComparison.Ordinal);
        IsOver = source.Contains("#pragma over", StringComparison.Ordinal);
        StringBuilder kept = new();
        StringBuilder corners = new();
        bool isOfCorners = false;
        foreach (string line in source.Split('\n'))
        {
            // Lines keep their numbers, for the compiler's messages.
            string text = line.Trim();
            isOfCorners |= text == "#pragma corners";
            Copies = text.StartsWith("#pragma copies ", StringComparison.Ordinal) ? int.Parse(text[15..], CultureInfo.InvariantCulture) : Copies;
            bool isTaken = text.StartsWith("#pragma ", StringComparison.Ordinal) || TakeUniform(text);
            kept.Append(isTaken || isOfCorners ? "" : line).Append('\n');
            corners.Append(isTaken || !isOfCorners ? "" : line).Append('\n');
        }

        Source = kept.ToString();
        Corners = isOfCorners ? corners.ToString() : null;
        ObjectSize = 3 + m_Values.Count;

        if (m_Values.Count > MaxValues || m_Textures.Count > MaxTextures)
        {
            throw new ArgumentException($"Shader {name} has more than {MaxValues} values or {MaxTextures} textures.");
        }
    }

    /// <summary>Paper in three flat tones by the light from the upper left front.</summary>
    public static Shader Solid { get; } = BuiltIn("Solid");

    /// <summary>The same, see-through as its colours say.</summary>
    public static Shader SolidBlended { get; } = new("SolidBlended", "#pragma blend\n" + ReadBuiltIn("Solid"));

    /// <summary>A colour times a texture, without light.</summary>
    public static Shader Plain { get; } = BuiltIn("Plain");

    /// <summary>The same, see-through.</summary>
    public static Shader PlainBlended { get; } = new("PlainBlended", "#pragma blend\n" + ReadBuiltIn("Plain"));

    /// <summary>The same, seen through what is in front of it.</summary>
    public static Shader PlainOver { get; } = new("PlainOver", "#pragma blend\n#pragma over\n" + ReadBuiltIn("Plain"));

    /// <summary>What a thing keeps the light from: itself in one dark tone, flat on the ground. Shadows that overlap are no darker.</summary>
    public static Shader Shadow { get; } = BuiltIn("Shadow");

    /// <summary>A white edge around a thing, as if it were cut out of paper.</summary>
    public static Shader Rim { get; } = BuiltIn("Rim");

    internal bool IsBlended { get; }

    internal bool IsTwoSided { get; }

    /// <summary>Each pixel takes only the first of all that overlaps.</summary>
    internal bool IsOnce { get; }

    /// <summary>Nothing hides it.</summary>
    internal bool IsOver { get; }

    /// <summary>How often each object is drawn.</summary>
    internal int Copies { get; } = 1;

    /// <summary>Vectors that an object with it takes on the graphics card: three for its place, then the values.</summary>
    internal int ObjectSize { get; }

    /// <summary>The text without its values, which reach it by other means than uniforms.</summary>
    internal string Source { get; }

    /// <summary>The part of the text that moves corners.</summary>
    internal string? Corners { get; }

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
    internal static Shader? FindBuiltIn(string name) => Array.Find([Solid, SolidBlended, Plain, PlainBlended, PlainOver, Shadow, Rim], shader => shader.Name == name);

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

        string parts = words[1] switch
        {
            "float" => ".x",
            "vec2" => ".xy",
            "vec3" => ".xyz",
            "vec4" => "",
            _ => throw new ArgumentException($"Shader {Name}: no value can be a {words[1]}."),
        };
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
