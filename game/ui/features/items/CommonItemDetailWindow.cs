/*
 * Presents a reward such as gold or experience in a window that is reused. Show takes the texts
 * and the picture name for the kind from CommonItemUtilities, fills the window and opens it, and
 * OnClickOK passes the stored action to Decide. OnCreate must have made the picture holder before
 * Show draws through it.
 */
using System;
using App.General;
using Engine;
using Fwk.Graphics.UI;

namespace App.UI;

/// <summary>Tells of a reward that is no item. Its screen makes it once; closed, it only hides.</summary>
public sealed class CommonItemDetailWindow : KeptWindow
{
    [Authored] private Image m_ImageIcon = null!;
    [Authored] private Image m_ImageIconBG = null!;
    [Authored] private RawImage m_RawImageDetailIcon = null!;
    [Authored] private Text m_TextName = null!;
    [Authored] private Text m_TextDescription = null!;
    [Authored] private Text m_TextValue = null!;
    [Authored] private SpriteSetting m_QuestIconSpriteSetting = null!;
    [Authored] private SpriteSetting m_QuestIconBackgroundSetting = null!;

    private LoadedPicture m_Picture = null!;
    private Action? m_OnClickOK;

    public void Show(CommonItemIconKind kind, int value, Action? onClickOK)
    {
        GameObject.SetActive(true);
        m_OnClickOK = onClickOK;
        // The results of the three lookups can be ignored, because a kind without an entry gives
        // empty strings, not null.
        CommonItemUtilities.TryGetName(kind, out string name);
        CommonItemUtilities.TryGetDescription(kind, out string description);
        CommonItemUtilities.TryGetBigIconTextureName(kind, out string textureName);
        m_TextName.Content = TextTag.Replace(m_TextName, name);
        m_TextDescription.Content = TextTag.Replace(m_TextDescription, description);
        m_TextValue.Content = TextTag.Replace(m_TextValue, ItemUtilities.GetCountText(value));
        m_Picture.Show(textureName);
        CommonItemUtilities.SetupIcon(kind, m_ImageIcon, m_ImageIconBG, m_QuestIconSpriteSetting, m_QuestIconBackgroundSetting);
        SoundSetting.PlaySound(SoundSetting.Type.Popup);
        // The action was stored above, so OnClickOK finds the one for this showing.
        Open(OnClickOK);
    }

    public void OnClickOK() => Decide(m_OnClickOK);

    protected override void OnCreate() => m_Picture = Owns(new LoadedPicture(m_RawImageDetailIcon, TextureLoader.TextureKind.IconQuestRewards));
}
