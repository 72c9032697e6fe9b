using System.Collections.Generic;
using System.Numerics;

namespace Engine;

/// <summary>A picture of the interface: drawn from a file once and kept in the shared atlas in the size asked for.</summary>
public sealed class Sprite : EngineObject
{
    /// <summary>Its own size in canvas units.</summary>
    public Vector2 Size { get; internal init; }

    /// <summary>How wide the parts are that slicing doesn't stretch: left, bottom, right, top, in canvas units.</summary>
    public Vector4 Border { get; internal init; }

    /// <summary>The drawing it is made from.</summary>
    internal SpriteSource? Source { get; init; }

    /// <summary>What the atlas holds of it, in one or more pixel sizes.</summary>
    internal List<SpritePicture> Pictures { get; } = [];

    /// <summary>Shows that a drawing is missing or broken.</summary>
    internal static Sprite CreateStandIn(string name) => new() { Name = name, Size = new Vector2(96) };

    /// <summary>The same drawing with another <c>currentColor</c>.</summary>
    public Sprite In(Color color)
    {
        string text = color.ToString()[..7];
        return new Sprite { Name = Name, Size = Size, Border = Border, Source = Source is null ? null : new SpriteSource(Source.Path, Source.Digest + text[1..], text) };
    }

    public override void Destroy() => Life = Life.Gone;
}
