namespace Engine;

/// <summary>Shows a texture of its own, such as a photo or a map image.</summary>
public sealed class RawImage : Graphic
{
    [Authored] private Texture? m_Texture;

    public Texture? Texture
    {
        get => m_Texture;
        set
        {
            if (m_Texture != value)
            {
                m_Texture = value;
                SetVerticesDirty();
            }
        }
    }
}
