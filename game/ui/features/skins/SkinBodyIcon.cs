/*
 * Fills a list cell with a body's name, picture and new mark, and keeps the skin so that
 * SkinScrollList, which knows it as an ISkinIcon, can read it back on a tap.
 */
using App.General;
using App.Work;
using Engine;

namespace App.UI;

/// <summary>A body to walk in, by its face and name.</summary>
public sealed class SkinBodyIcon : Component, ISkinIcon
{
    [Authored] private GameObject m_IsNewImage = null!;
    [Authored] private RawImage m_RawImageSkinIcon = null!;
    [Authored] private Text m_TextName = null!;

    private LoadedPicture m_Picture = null!;

    public SkinWork? skinWork { get; private set; }

    public void Setup(SkinWork skinWork)
    {
        this.skinWork = skinWork;
        m_IsNewImage.SetActive(skinWork.isNew);
        m_TextName.Content = skinWork.name;
        m_Picture.Show(skinWork.skinTextureName);
    }

    /// <summary>
    /// Has to run before Setup, which shows the skin through this picture.
    /// </summary>
    protected override void OnCreate() => m_Picture = Owns(new LoadedPicture(m_RawImageSkinIcon, TextureLoader.TextureKind.IconSkins));
}
