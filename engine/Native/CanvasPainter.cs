/*
 * Draw binds the card's copy of a mesh, which GlCanvas keeps current, and then draws its batches
 * in order with a single program. Sprites and glyphs sit on two texture units, and a bit in each
 * vertex picks between them, so text and pictures can share a call. The index buffer is shared by
 * all canvases and grows with the largest one drawn so far.
 */
using System;
using System.Numerics;
using Silk.NET.OpenGL;

namespace Engine.Native;

/// <summary>Draws canvases from their vertex arrays: one call each, but for textures that the atlases don't hold.</summary>
internal sealed unsafe class CanvasPainter : IDisposable
{
    private const int SpriteUnit = 0;
    private const int GlyphUnit = 1;

    /// <summary>
    /// The top bit of place.x marks a glyph, the other 15 are the coordinate: 0x8010 is a glyph at
    /// 16. Clip edges come in eighths of a canvas unit, so 80 means 10. A side at the limit of a
    /// short, -32768 or 32767, is moved out to 1e9 and clips nothing.
    /// </summary>
    private const string VertexShader = """
        layout(location = 0) in vec3 position;
        layout(location = 1) in uvec2 place;
        layout(location = 2) in vec4 tint;
        layout(location = 3) in vec4 clip;
        uniform mat4 canvas;
        uniform vec4 scales;
        out vec2 at;
        out vec2 uv;
        out vec4 color;
        flat out vec4 shown;
        flat out uint isGlyph;
        void main()
        {
            gl_Position = canvas * vec4(position, 1.0);
            isGlyph = place.x >> 15;
            uv = vec2(place.x & 0x7FFFu, place.y) * (isGlyph == 1u ? scales.zw : scales.xy);
            color = tint;
            at = position.xy;
            shown = mix(clip / 8.0, sign(clip) * 1e9, equal(clip, vec4(-32768, -32768, 32767, 32767)));
        }
        """;

    /// <summary>
    /// The texel is read before the clip test, since derivatives, which choose the mip level, may
    /// be undefined after a discard. Points exactly on a clip edge are kept.
    /// </summary>
    private const string FragmentShader = """
        in vec2 at;
        in vec2 uv;
        in vec4 color;
        flat in vec4 shown;
        flat in uint isGlyph;
        uniform sampler2D sprites;
        uniform sampler2D glyphs;
        out vec4 result;
        void main()
        {
            vec4 texel = isGlyph == 1u ? texture(glyphs, uv) : texture(sprites, uv);
            if (any(lessThan(at, shown.xy)) || any(greaterThan(at, shown.zw)))
            {
                discard;
            }
            result = texel * color;
        }
        """;

    private readonly Graphics m_Graphics;
    private readonly GlProgram m_Program;
    private readonly int m_Canvas;
    private readonly int m_Scales;
    private readonly GlBuffer m_Indices;
    /// <summary>
    /// Mirrors what the index buffer holds; its length tells how many rectangles are covered.
    /// </summary>
    private uint[] m_IndexValues = [];

    public CanvasPainter(Graphics graphics)
    {
        m_Graphics = graphics;
        m_Program = new GlProgram(graphics, "Canvas", VertexShader, FragmentShader);
        m_Program.SetSampler("sprites", SpriteUnit);
        m_Program.SetSampler("glyphs", GlyphUnit);
        m_Canvas = m_Program.Find("canvas");
        m_Scales = m_Program.Find("scales");
        m_Indices = new GlBuffer(graphics, BufferTargetARB.ElementArrayBuffer, BufferUsageARB.StaticDraw);
    }

    /// <summary>
    /// Called for each canvas that a camera sees, in its order. Blending is on, the depth is neither tested nor written,
    /// both sides show; program, vertex array and texture units are the painter's to choose.
    /// </summary>
    /// <returns>How many calls it took.</returns>
    public int Draw(CanvasMesh mesh, in Matrix4x4 toView)
    {
        // The vertex array has to be bound before ReserveIndices, which may bind the index buffer
        // and so attach it to whichever array is current.
        GlCanvas.Of(mesh, m_Graphics, m_Indices).Bind();
        ReserveIndices(mesh.Vertices.Length / 4);
        m_Program.Use();
        m_Program.Set(m_Canvas, toView);
        Texture sprites = EngineHost.Current.Sprites.Atlas.Texture;
        Vector2 spriteScale = FindScale(sprites);
        Vector2 glyphScale = FindScale(EngineHost.Current.Glyphs.Atlas.Texture);
        m_Graphics.BindTexture(GlyphUnit, EngineHost.Current.Glyphs.Atlas.Texture);
        int count = 0;
        foreach (CanvasBatch batch in mesh.Batches)
        {
            // A batch whose texture is gone is left out and not counted.
            if (batch.Texture is { IsDestroyed: true })
            {
                continue;
            }

            m_Graphics.BindTexture(SpriteUnit, batch.Texture ?? sprites);
            // Coordinates in the atlas count parts of a pixel, those in a batch's own texture
            // parts of the whole texture, hence the two scales.
            Vector2 scale = batch.Texture is null ? spriteScale : new Vector2(1f / VertexHelper.PartsOfTexture);
            m_Graphics.Api.Uniform4(m_Scales, scale.X, scale.Y, glyphScale.X, glyphScale.Y);
            // Start and Length count rectangles, while the offset is in bytes: Start 10 and Length
            // 3 draw 18 indices from byte 240.
            m_Graphics.Api.DrawElements(PrimitiveType.Triangles, (uint)(batch.Length * 6), DrawElementsType.UnsignedInt, (void*)(batch.Start * 6 * sizeof(uint)));
            count++;
        }

        return count;
    }

    public void Dispose()
    {
        m_Indices.Dispose();
        m_Program.Dispose();
    }

    /// <summary>From places in an atlas to parts of what the card has of it.</summary>
    private Vector2 FindScale(Texture atlas) => Vector2.One / (new Vector2(atlas.Width, GlTexture.Of(atlas, m_Graphics).Height) * VertexHelper.PartsOfPixel);

    /// <summary>All canvases share one list of corners: 0 1 2, 2 3 0 for each rectangle.</summary>
    private void ReserveIndices(int rectangles)
    {
        if (m_IndexValues.Length >= rectangles * 6)
        {
            return;
        }

        // Twice the need, so that a slowly growing canvas doesn't rebuild the list each time: 100
        // rectangles make 1200 indices, enough for 200.
        m_IndexValues = new uint[rectangles * 12];
        for (int i = 0; i < m_IndexValues.Length / 6; i++)
        {
            // Each rectangle has four vertices in a row: number 2 begins at 8 and gets 8 9 10, 10
            // 11 8.
            uint first = (uint)i * 4;
            ReadOnlySpan<uint> corners = [first, first + 1, first + 2, first + 2, first + 3, first];
            corners.CopyTo(m_IndexValues.AsSpan(i * 6));
        }

        m_Indices.Write<uint>(m_IndexValues);
    }
}
