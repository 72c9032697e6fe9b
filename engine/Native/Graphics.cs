using System;
using System.Runtime.InteropServices;
using SDL;
using Silk.NET.OpenGL;
using static SDL.SDL3;

namespace Engine.Native;

/// <summary>The graphics card as the painters share it: remembers what is bound, so that nothing is bound twice.</summary>
internal sealed unsafe class Graphics : IDisposable
{
    private const int Units = 8;

    private readonly uint[] m_Textures = new uint[Units];
    private uint m_Program;
    private uint m_VertexArray;
    private int m_ActiveUnit = -1;
    private (bool Test, bool Write)? m_Depth;
    private bool? m_IsBlending;
    private bool? m_IsCulling;
    private bool? m_IsOnce;

    public Graphics(SDL_Window* window)
    {
        Api = GL.GetApi(static name => SDL_GL_GetProcAddress(name));
        Background = new BackgroundContext(window, Api);
        White = new Texture(1, 1) { Name = "White" };
        White.SetPixels([255, 255, 255, 255]);

        // All colours are premultiplied, everywhere.
        Api.BlendFunc(BlendingFactor.One, BlendingFactor.OneMinusSrcAlpha);
        Api.FrontFace(FrontFaceDirection.CW);
        Api.DepthFunc(DepthFunction.Lequal);
        Api.StencilFunc(StencilFunction.Equal, 0, 0xFF);
        Api.StencilOp(StencilOp.Keep, StencilOp.Keep, StencilOp.Incr);
        Api.PixelStore(PixelStoreParameter.UnpackAlignment, 1);
        Api.PixelStore(PixelStoreParameter.PackAlignment, 1);
        if (IsSoftware)
        {
            FreedMemory.Keep();
        }
    }

    /// <summary>A texture leaves the card; its number may come again for another.</summary>
    public event Action<uint>? TextureDeleted;

    public GL Api { get; }

    /// <summary>The processor does the drawing: every pixel counts.</summary>
    public bool IsSoftware => Marshal.PtrToStringUTF8((nint)Api.GetString(StringName.Renderer)) is { } name
        && (name.Contains("pipe", StringComparison.OrdinalIgnoreCase) || name.Contains("software", StringComparison.OrdinalIgnoreCase));

    public BackgroundContext Background { get; }

    /// <summary>Stands in where a texture is missing.</summary>
    public Texture White { get; }

    /// <summary>The window is closed, and everything on the card went with it.</summary>
    public bool IsDisposed { get; private set; }

    /// <summary>Draws since the frame began.</summary>
    public int DrawCount { get; set; }

    public void UseProgram(uint program)
    {
        if (m_Program != program)
        {
            m_Program = program;
            Api.UseProgram(program);
        }
    }

    public void BindVertexArray(uint vertexArray)
    {
        if (m_VertexArray != vertexArray)
        {
            m_VertexArray = vertexArray;
            Api.BindVertexArray(vertexArray);
        }
    }

    /// <summary>Binds a texture for drawing, with all that was written to it; a missing or destroyed one is white.</summary>
    public void BindTexture(int unit, Texture? texture)
    {
        if (texture.IsNull())
        {
            texture = White;
        }

        uint name = GlTexture.Of(texture, this).Name;
        if (m_Textures[unit] != name)
        {
            BindTexture(unit, TextureTarget.Texture2D, name);
        }
    }

    public void BindTexture(int unit, TextureTarget target, uint name)
    {
        if (m_ActiveUnit != unit)
        {
            m_ActiveUnit = unit;
            Api.ActiveTexture(TextureUnit.Texture0 + unit);
        }

        m_Textures[unit] = name;
        Api.BindTexture(target, name);
    }

    /// <summary>Draws triangles of the vertex array that is bound.</summary>
    /// <param name="indexCount">Three for each triangle.</param>
    /// <param name="firstIndex">Where they begin in the index buffer of 16-bit numbers.</param>
    /// <param name="firstVertex">Added to each of them.</param>
    /// <param name="instances">How often.</param>
    public void Draw(int indexCount, int firstIndex = 0, int firstVertex = 0, int instances = 1)
    {
        DrawCount++;
        Api.DrawElementsInstancedBaseVertex(
            PrimitiveType.Triangles, (uint)indexCount, DrawElementsType.UnsignedShort, (void*)(firstIndex * sizeof(ushort)), (uint)instances, firstVertex);
    }

    public void SetDepth(bool test, bool write)
    {
        if (m_Depth != (test, write))
        {
            m_Depth = (test, write);
            Switch(EnableCap.DepthTest, test || write);
            Api.DepthFunc(test ? DepthFunction.Lequal : DepthFunction.Always);
            Api.DepthMask(write);
        }
    }

    public void SetBlending(bool on)
    {
        if (m_IsBlending != on)
        {
            m_IsBlending = on;
            Switch(EnableCap.Blend, on);
        }
    }

    /// <summary>Whether triangles show from their front only.</summary>
    public void SetCulling(bool on)
    {
        if (m_IsCulling != on)
        {
            m_IsCulling = on;
            Switch(EnableCap.CullFace, on);
        }
    }

    /// <summary>Whether a pixel takes one thing of those that overlap, until the depths are wiped.</summary>
    public void SetOnce(bool on)
    {
        if (m_IsOnce != on)
        {
            m_IsOnce = on;
            Switch(EnableCap.StencilTest, on);
        }
    }

    public void Dispose()
    {
        White.Destroy();
        Background.Dispose();
        IsDisposed = true;
        Api.Dispose();
    }

    /// <summary>A texture that is deleted leaves its units, so that its number can be used again.</summary>
    internal void Forget(uint texture)
    {
        for (int unit = 0; unit < Units; unit++)
        {
            if (m_Textures[unit] == texture)
            {
                m_Textures[unit] = 0;
            }
        }

        TextureDeleted?.Invoke(texture);
    }

    private void Switch(EnableCap what, bool on)
    {
        if (on)
        {
            Api.Enable(what);
        }
        else
        {
            Api.Disable(what);
        }
    }
}
