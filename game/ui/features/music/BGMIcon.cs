/*
 * Fills one entry of a music choice and keeps its mark in step with what plays. Setup stores the
 * piece and its IWork, writes the texts, picks picture and cover colour, and sets the first state.
 * From then on OnUpdate asks the IWork and calls SetActive when the answer has changed. A click
 * only hands the piece to onClickSet and moves no mark itself.
 */
using System;
using App.Data;
using App.General;
using App.Work;
using Engine;
using Fwk.Core;

namespace App.UI;

/// <summary>A piece of music to choose, with the face of the skin that brought it.</summary>
public sealed class BGMIcon : Component
{
    private const string DefaultTextureName = "SkinIcon_111010101";

    [Authored] private GameObject m_ButtonSet = null!;
    [Authored] private Text m_TextName = null!;
    [Authored] private Text m_TextCreatorName = null!;
    [Authored] private RawImage m_RawImageIcon = null!;
    [Authored] private Image m_Cover = null!;

    /// <summary>The pieces have them in turn.</summary>
    [Authored] private Color[] m_CoverColors = [];
    [Authored] private GameObject m_SetImage = null!;
    [Authored] private GameObject m_SelectedObject = null!;

    private LoadedPicture m_Picture = null!;
    private IWork? m_Work;
    private bool m_IsActive;

    /// <summary>Knows which piece is playing.</summary>
    public interface IWork
    {
        bool IsActive(BGMWork work);
    }

    public BGMWork? bgmWork { get; private set; }

    public Action<BGMWork>? onClickSet { get; set; }

    public void Setup(BGMWork bgmWork, IWork? work)
    {
        this.bgmWork = bgmWork;
        m_Work = work;
        m_TextName.Content = TextTag.Replace(m_TextName, bgmWork.name);
        m_TextCreatorName.GameObject.SetActive(bgmWork.isCollaboration);
        m_TextCreatorName.Content = bgmWork.creatorName;
        m_Picture.Show(bgmWork.isCollaboration ? FindSkinTexture(bgmWork.id) : DefaultTextureName);
        // The remainder keeps the index within the array: with 3 colours, id 7 takes index 1.
        m_Cover.Color = m_CoverColors[bgmWork.id % m_CoverColors.Length];
        // Without an IWork the piece counts as active, and OnUpdate leaves it so until SetActive
        // is called from outside.
        SetActive(work?.IsActive(bgmWork) ?? true);
    }

    /// <summary>The piece that plays has a mark in place of its button.</summary>
    public void SetActive(bool enable)
    {
        m_IsActive = enable;
        m_ButtonSet.SetActive(!enable);
        m_SetImage.SetActive(enable);
        m_SelectedObject.SetActive(enable);
    }

    public void OnClickSet()
    {
        if (bgmWork is not null)
        {
            onClickSet.Call(bgmWork);
        }
    }

    /// <summary>
    /// Setup shows its picture through m_Picture, so this has to run first.
    /// </summary>
    protected override void OnCreate() => m_Picture = Owns(new LoadedPicture(m_RawImageIcon, TextureLoader.TextureKind.IconSkins));

    protected override void OnUpdate()
    {
        if (m_Work is not null && bgmWork is not null && m_Work.IsActive(bgmWork) != m_IsActive)
        {
            SetActive(!m_IsActive);
        }
    }

    /// <summary>
    /// Takes the first skin that uses the id for one of its three pieces; without a match or a
    /// database it falls back to the default.
    /// </summary>
    private static string FindSkinTexture(int bgmId)
    {
        foreach ((_, Skin skin) in Database.instance?.skinDictionary ?? [])
        {
            if (skin.bgmBattleld == bgmId || skin.bgmFieldId == bgmId || skin.bgmBossBattleld == bgmId)
            {
                return new SkinWork(skin, false).skinTextureName;
            }
        }

        return DefaultTextureName;
    }
}
