using System;
using System.Collections.Generic;
using System.Numerics;

namespace Engine;

/// <summary>A shader with its values and textures, shared by all renderers that look the same.</summary>
public sealed class Material : EngineObject
{
    private readonly Vector4[] m_Values;
    private readonly Texture?[] m_Textures;
    private int m_Queue;

    public Material(Shader shader)
    {
        Shader = shader;
        Name = shader.Name;
        m_Values = [.. shader.InitialValues];
        m_Textures = new Texture?[shader.Textures.Count];
        m_Queue = shader.IsBlended ? RenderQueue.Blended : RenderQueue.Opaque;
    }

    public Shader Shader { get; }

    /// <summary>Its turn among all that a camera draws; see <see cref="RenderQueue"/>.</summary>
    public int Queue
    {
        get => m_Queue;
        set
        {
            m_Queue = Math.Clamp(value, 0, RenderQueue.Highest);
            TellUsers();
        }
    }

    internal ReadOnlySpan<Vector4> Values => m_Values;

    internal ReadOnlySpan<Texture?> Textures => m_Textures;

    /// <summary>Who shows it and has to hear when it changes.</summary>
    internal List<Renderer> Users { get; } = [];

    public bool HasProperty(string name) => Shader.HasProperty(name);

    /// <summary>Sets a value by its name in the shader; a name that the shader lacks does nothing.</summary>
    public void SetVector(string name, Vector4 value)
    {
        int index = Shader.FindValue(name);
        if (index >= 0 && m_Values[index] != value)
        {
            m_Values[index] = value;
            TellUsers();
        }
    }

    public void SetFloat(string name, float value) => SetVector(name, new Vector4(value));

    public void SetColor(string name, Color value) => SetVector(name, value.ToVector());

    public Vector4 GetVector(string name) => Shader.FindValue(name) is >= 0 and int index ? m_Values[index] : default;

    public Color GetColor(string name) => GetVector(name) is var value ? new Color(value.X, value.Y, value.Z, value.W) : default;

    public void SetTexture(string name, Texture? texture)
    {
        int index = Shader.FindTexture(name);
        if (index >= 0)
        {
            m_Textures[index] = texture;
        }
    }

    public Texture? GetTexture(string name) => Shader.FindTexture(name) is >= 0 and int index ? m_Textures[index] : null;

    public override void Destroy()
    {
        Life = Life.Gone;
        TellUsers();
    }

    private void TellUsers()
    {
        foreach (Renderer user in Users)
        {
            user.OnLookChanged();
        }
    }
}
