using System;
using System.Collections.Generic;
using System.Numerics;

namespace Engine;

/// <summary>Takes the corners and triangles of a graphic while it is built.</summary>
public sealed class VertexHelper
{
    /// <summary>Places in an atlas count in eighths of a pixel.</summary>
    internal const int PartsOfPixel = 8;

    /// <summary>Places in a texture count so many parts from one edge to the other.</summary>
    internal const int PartsOfTexture = 1 << 14;

    private const uint GlyphMark = 1 << 15;

    private UIVertex[] m_Vertices = new UIVertex[64];
    private int[] m_Triangles = new int[96];
    private int m_TriangleLength;
    private Vector2 m_PictureMin;
    private Vector2 m_PictureSize;

    public int VertexCount { get; private set; }

    /// <summary>Pixels of the screen in a unit of the graphic being built.</summary>
    internal float PixelScale { get; private set; }

    /// <summary>Shows in place of the atlas, for a sprite that has a texture of its own.</summary>
    internal Texture? Texture { get; private set; }

    /// <summary>A sprite was asked for that isn't drawn yet.</summary>
    internal bool IsWaiting { get; private set; }

    internal ReadOnlySpan<UIVertex> Vertices => m_Vertices.AsSpan(0, VertexCount);

    internal ReadOnlySpan<int> Triangles => m_Triangles.AsSpan(0, m_TriangleLength);

    /// <summary>What follows shows this sprite, with texture places from 0 to 1 across it; plain colour without one.</summary>
    /// <param name="sprite">One or none.</param>
    /// <param name="stretch">How much larger than its own size it will be shown, so that it is drawn sharp enough.</param>
    /// <param name="isAlone">Nothing else shows in this graphic, so that a large sprite needs no room beside the others.</param>
    public void Use(Sprite? sprite, float stretch = 1, bool isAlone = false)
    {
        SpriteLoader sprites = EngineHost.Current.Sprites;
        if (sprite.IsNull())
        {
            (int x, int y) = sprites.FindPlain();
            m_PictureMin = new Vector2(x + 0.5f, y + 0.5f) * PartsOfPixel;
            m_PictureSize = Vector2.Zero;
            return;
        }

        SpritePicture? found = sprites.Find(sprite, PixelScale * stretch, out bool isFinal, isAlone);
        IsWaiting |= !isFinal;
        if (found is not { } picture)
        {
            // Its corners stay, without colour, until the picture is there.
            m_PictureSize = new Vector2(float.NaN);
            return;
        }

        Texture = picture.Texture;
        m_PictureMin = new Vector2(picture.X, picture.Y) * PartsOfPixel;
        m_PictureSize = Texture is null ? new Vector2(picture.Width, picture.Height) * PartsOfPixel : new Vector2(PartsOfTexture);
    }

    /// <summary>Starts anew with nothing.</summary>
    public void Clear() => VertexCount = m_TriangleLength = 0;

    /// <summary>Adds a corner; triangles name it by its number.</summary>
    public void AddVertex(Vector3 position, Color color, Vector2 uv = default)
    {
        if (float.IsNaN(m_PictureSize.X))
        {
            Add(position, Color.Clear, 0);
            return;
        }

        Vector2 place = m_PictureMin + (uv * m_PictureSize);
        Add(position, color, Pack(place.X, place.Y));
    }

    public void AddTriangle(int first, int second, int third)
    {
        if (m_TriangleLength + 3 > m_Triangles.Length)
        {
            Array.Resize(ref m_Triangles, m_Triangles.Length * 2);
        }

        m_Triangles[m_TriangleLength++] = first;
        m_Triangles[m_TriangleLength++] = second;
        m_Triangles[m_TriangleLength++] = third;
    }

    /// <summary>Adds a rectangle that shows all of the sprite or texture.</summary>
    public void AddRectangle(Rect place, Color color) => AddRectangle(place, color, new Rect(0, 0, 1, 1));

    /// <summary>Adds a rectangle that shows a part.</summary>
    public void AddRectangle(Rect place, Color color, Rect uv)
    {
        int first = VertexCount;
        AddVertex(new Vector3(place.X, place.Y, 0), color, uv.Min);
        AddVertex(new Vector3(place.X, place.YMax, 0), color, new Vector2(uv.X, uv.YMax));
        AddVertex(new Vector3(place.XMax, place.YMax, 0), color, uv.Max);
        AddVertex(new Vector3(place.XMax, place.Y, 0), color, new Vector2(uv.XMax, uv.Y));
        AddQuadTriangles(first);
    }

    /// <summary>Adds the corners of all triangles to a list, three each; a rectangle or a letter has six.</summary>
    public void GetTriangles(List<UIVertex> into)
    {
        foreach (int index in Triangles)
        {
            into.Add(m_Vertices[index]);
        }
    }

    /// <summary>Replaces everything by triangles of three corners each.</summary>
    public void SetTriangles(List<UIVertex> corners)
    {
        Clear();
        for (int i = 0; i + 3 <= corners.Count; i += 3)
        {
            int first = VertexCount;
            if (i + 6 <= corners.Count && corners[i + 2] == corners[i + 3] && corners[i] == corners[i + 5])
            {
                Add(corners[i]);
                Add(corners[i + 1]);
                Add(corners[i + 2]);
                Add(corners[i + 4]);
                AddQuadTriangles(first);
                i += 3;
                continue;
            }

            Add(corners[i]);
            Add(corners[i + 1]);
            Add(corners[i + 2]);
            AddTriangle(first, first + 1, first + 2);
        }
    }

    /// <summary>Starts a graphic.</summary>
    internal void Begin(float pixelScale, bool hasTexture)
    {
        Clear();
        PixelScale = pixelScale;
        Texture = null;
        IsWaiting = false;
        if (hasTexture)
        {
            m_PictureMin = Vector2.Zero;
            m_PictureSize = new Vector2(PartsOfTexture);
        }
        else
        {
            Use(null);
        }
    }

    /// <summary>Adds a letter's picture out of the glyph atlas.</summary>
    internal void AddGlyph(Rect place, Color color, in GlyphImage image)
    {
        int first = VertexCount;
        float left = image.X * PartsOfPixel;
        float bottom = image.Y * PartsOfPixel;
        float right = left + (image.Width * PartsOfPixel);
        float top = bottom + (image.Height * PartsOfPixel);
        Add(new Vector3(place.X, place.Y, 0), color, Pack(left, bottom) | GlyphMark);
        Add(new Vector3(place.X, place.YMax, 0), color, Pack(left, top) | GlyphMark);
        Add(new Vector3(place.XMax, place.YMax, 0), color, Pack(right, top) | GlyphMark);
        Add(new Vector3(place.XMax, place.Y, 0), color, Pack(right, bottom) | GlyphMark);
        AddQuadTriangles(first);
    }

    private static uint Pack(float x, float y) => (uint)Math.Clamp(x + 0.5f, 0, short.MaxValue) | ((uint)Math.Clamp(y + 0.5f, 0, ushort.MaxValue) << 16);

    private void AddQuadTriangles(int first)
    {
        AddTriangle(first, first + 1, first + 2);
        AddTriangle(first + 2, first + 3, first);
    }

    private void Add(Vector3 position, Color color, uint place) => Add(new UIVertex(position, color) { Place = place });

    private void Add(in UIVertex vertex)
    {
        if (VertexCount == m_Vertices.Length)
        {
            Array.Resize(ref m_Vertices, VertexCount * 2);
        }

        m_Vertices[VertexCount++] = vertex;
    }
}
