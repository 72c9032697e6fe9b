using System.Numerics;

namespace Engine;

/// <summary>Where a canvas keeps a graphic's corners, and what they were made with.</summary>
internal struct CanvasSlot
{
    public CanvasMesh? Mesh;
    public int Arrangement;

    /// <summary>In rectangles of four corners, as the next two.</summary>
    public int Start;
    public int Capacity;
    public int Used;

    public Texture? Texture;
    public Matrix4x4 Place;
    public Rect Rect;

    /// <summary>In one of its units.</summary>
    public float Pixels;
    public float Alpha;
    public CanvasClip Clip;

    /// <summary>A sprite of it isn't drawn yet.</summary>
    public bool IsWaiting;
}
