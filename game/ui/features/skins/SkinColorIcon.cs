/*
 * Fills a list cell with the picture and new mark of a skin's colour, and keeps the skin for the
 * list to read back on a tap.
 */
using App.General;
using App.Work;
using Engine;

namespace App.UI;

/// <summary>A colour of a body.</summary>
public sealed class SkinColorIcon : Component, ISkinIcon
{
    [Authored] private GameObject m_IsNewImage = null!;
    [Authored] private RawImage m_RawImageIcon = null!;

    private LoadedPicture m_Picture = null!;

    public SkinWork? skinWork { get; private set; }

    public void Setup(SkinWork skinWork)
    {
        this.skinWork = skinWork;
        m_IsNewImage.SetActive(skinWork.isNew);
        m_Picture.Show(skinWork.skinColorTextureName);
    }

    /// <summary>
    /// Has to run before Setup, which uses m_Picture.
    /// </summary>
    protected override void OnCreate() => m_Picture = Owns(new LoadedPicture(m_RawImageIcon, TextureLoader.TextureKind.IconCharacters));
}
