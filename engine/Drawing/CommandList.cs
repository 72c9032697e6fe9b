using System.Collections.Generic;

namespace Engine;

/// <summary>What a camera does to pictures right after it has drawn: copies them through materials, one after the other.</summary>
public sealed class CommandList
{
    private readonly List<Blit> m_Blits = [];

    /// <summary>The part of each picture that copies reach, from (0, 0) to (1, 1): what lies outside it costs nothing.</summary>
    public Rect Area { get; set; } = new(0, 0, 1, 1);

    internal List<Blit> Blits => m_Blits;

    public void Clear() => m_Blits.Clear();

    /// <summary>Fills a picture with another one, as the material shows it.</summary>
    /// <param name="source">The material's _MainTex for this copy; none for what the camera has drawn so far.</param>
    /// <param name="target">None for what the camera draws into.</param>
    /// <param name="material">Its values count as they are when the camera draws.</param>
    public void AddBlit(Texture? source, RenderTexture? target, Material material) => m_Blits.Add(new Blit(source, target, material));

    /// <summary>The same for the play area, whatever the camera draws into.</summary>
    public void AddBlitToScreen(Texture? source, Material material) => m_Blits.Add(new Blit(source, null, material, IsForScreen: true));

    internal readonly record struct Blit(Texture? Source, RenderTexture? Target, Material Material, bool IsForScreen = false);
}
