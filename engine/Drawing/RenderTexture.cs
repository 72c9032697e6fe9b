namespace Engine;

/// <summary>A picture that cameras draw into.</summary>
public sealed class RenderTexture(int width, int height, TextureFormat format = TextureFormat.Rgba) : Texture(width, height, format)
{
    /// <summary>How many of its pixels, along either side, stand for one of the screen.</summary>
    public float Density { get; init; } = 1;

    /// <summary>What was drawn into it, without its transparency, as the content of a PNG file; none where there is no window to draw.</summary>
    public byte[]? ToPng() => IsDestroyed ? null : EngineHost.Current.Drawing.Painter?.ToPng(this);

    /// <summary>What was drawn into it, four bytes a pixel from the lowest row up; all clear where there is no window to draw.</summary>
    public byte[] Read() => EngineHost.Current.Drawing.Painter?.Read(this) ?? new byte[Width * Height * 4];
}
