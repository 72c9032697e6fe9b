using System;
using System.Numerics;
using System.Text;
using Silk.NET.OpenGL;

namespace Engine.Native;

/// <summary>A vertex and a fragment shader, compiled and linked.</summary>
internal sealed unsafe class GlProgram : IDisposable
{
    private const string Version = "#version 330 core\n";

    private readonly Graphics m_Graphics;
    private readonly uint m_Name;

    /// <param name="graphics">The card it is compiled for.</param>
    /// <param name="name">For messages.</param>
    /// <param name="vertex">GLSL 3.3 without its version line.</param>
    /// <param name="fragment">The same.</param>
    public GlProgram(Graphics graphics, string name, string vertex, string fragment)
    {
        m_Graphics = graphics;
        GL gl = graphics.Api;
        uint vertexShader = Compile(gl, name, ShaderType.VertexShader, vertex);
        uint fragmentShader = Compile(gl, name, ShaderType.FragmentShader, fragment);
        m_Name = gl.CreateProgram();
        gl.AttachShader(m_Name, vertexShader);
        gl.AttachShader(m_Name, fragmentShader);
        gl.LinkProgram(m_Name);
        gl.DeleteShader(vertexShader);
        gl.DeleteShader(fragmentShader);
        if (gl.GetProgram(m_Name, ProgramPropertyARB.LinkStatus) == 0)
        {
            throw new InvalidOperationException($"Shader {name}: {gl.GetProgramInfoLog(m_Name)}");
        }
    }

    public void Use() => m_Graphics.UseProgram(m_Name);

    /// <summary>Where a uniform is set; -1, which may be set in vain, when the shader doesn't use it.</summary>
    public int Find(string uniform) => m_Graphics.Api.GetUniformLocation(m_Name, uniform);

    /// <summary>Lets a sampler read a texture unit. Done once, after compiling.</summary>
    public void SetSampler(string uniform, int unit)
    {
        Use();
        m_Graphics.Api.Uniform1(Find(uniform), unit);
    }

    /// <summary>Sets a matrix of the program in use.</summary>
    public void Set(int uniform, in Matrix4x4 value)
    {
        fixed (Matrix4x4* first = &value)
        {
            m_Graphics.Api.UniformMatrix4(uniform, 1, false, (float*)first);
        }
    }

    /// <summary>Sets an array of vectors of the program in use.</summary>
    public void Set(int uniform, ReadOnlySpan<Vector4> values)
    {
        fixed (Vector4* first = values)
        {
            m_Graphics.Api.Uniform4(uniform, (uint)values.Length, (float*)first);
        }
    }

    public void Dispose() => m_Graphics.Api.DeleteProgram(m_Name);

    private static uint Compile(GL gl, string name, ShaderType type, string source)
    {
        uint shader = gl.CreateShader(type);
        byte[] text = Encoding.UTF8.GetBytes(Version + source);
        int length = text.Length;
        fixed (byte* first = text)
        {
            gl.ShaderSource(shader, 1, &first, &length);
        }

        gl.CompileShader(shader);
        return gl.GetShader(shader, ShaderParameterName.CompileStatus) != 0
            ? shader
            : throw new InvalidOperationException($"Shader {name}: {gl.GetShaderInfoLog(shader)}");
    }
}
