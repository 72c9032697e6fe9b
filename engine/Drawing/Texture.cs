namespace Engine;

/// <summary>A picture that can be drawn with. Pixels are premultiplied; rows run from the bottom up.</summary>
public class Texture : EngineObject
{
    public Texture(int width, int height, TextureFormat format = TextureFormat.Rgba)
    {
        Width = width;
        Height = height;
        Format = format;
    }

    public int Width { get; }

    public int Height { get; }

    public TextureFormat Format { get; }

    public override void Destroy() => Life = Life.Gone;
}

public enum TextureFormat
{
    Rgba,

    /// <summary>One channel, read as white with that alpha.</summary>
    Alpha,
    Depth,
}
