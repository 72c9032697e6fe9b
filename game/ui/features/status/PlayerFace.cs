/*
 * Shows the player's face and its colour as two pictures, made once in OnCreate and pointed at the
 * current skin's textures on every enabling, so a skin changed meanwhile appears the next time.
 */
using App.General;
using App.Work;
using Engine;

namespace App.UI;

/// <summary>The player's face, as his skin has it when this is shown.</summary>
public sealed class PlayerFace : Component
{
    [Authored] private RawImage m_RawImageColor = null!;
    [Authored] private RawImage m_RawImageFace = null!;

    private LoadedPicture m_Color = null!;
    private LoadedPicture m_Face = null!;

    protected override void OnCreate()
    {
        m_Color = Owns(new LoadedPicture(m_RawImageColor, TextureLoader.TextureKind.IconColor, dependsOnSequence: false));
        m_Face = Owns(new LoadedPicture(m_RawImageFace, TextureLoader.TextureKind.IconFace, dependsOnSequence: false));
    }

    protected override void OnEnable()
    {
        // Without a player or a skin, neither picture is touched.
        if (GameWork.instance?.playerWork?.skinWork is { } skin)
        {
            m_Color.Show(skin.faceColorTextureName);
            m_Face.Show(skin.faceTextureName);
        }
    }
}
