using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>A corner as the graphics card gets it, in the canvas's plane.</summary>
[StructLayout(LayoutKind.Sequential, Pack = 1)]
internal struct CanvasVertex
{
    public const int Size = 28;

    public Vector3 Position;
    public uint Place;

    /// <summary>Premultiplied, one byte a part.</summary>
    public uint Color;
    public CanvasClip Clip;
}
