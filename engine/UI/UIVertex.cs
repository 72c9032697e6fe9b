using System.Numerics;

namespace Engine;

/// <summary>A corner of a graphic's picture, in the graphic's own space.</summary>
public record struct UIVertex(Vector3 Position, Color Color)
{
    /// <summary>Where in the atlas or the texture its colour comes from, as the graphics card reads it.</summary>
    internal uint Place { get; set; }
}
