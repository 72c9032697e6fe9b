/*
 * Shows one reward with its picture, name, count and a message, and offers either a close button
 * or yes and no. Setup stores both callbacks, draws the reward, sets the buttons and only then
 * opens the window. Yes hands its callback to Decide, the other way out hands over null, and
 * OnClosed runs the closing callback. A QuestReward may hold several things, but just one is
 * shown, picked by the order in GetQuestIconKind.
 */
using System;
using App.General;
using App.UI;
using App.Work;
using Engine;
using Fwk.Core;
using Fwk.Graphics.UI;

namespace App.Sequence.Quest;

/// <summary>What a quest has brought, or why it hasn't. Where more room would help, it asks whether to make some.</summary>
public sealed class ReceiveSingleWindow : KeptWindow
{
    private const float DelayOfSound = 0.3f;

    [Authored] private GameObject m_CloseButton = null!;
    [Authored] private GameObject m_YesButton = null!;
    [Authored] private GameObject m_NoButton = null!;
    [Authored] private Image m_ImageIcon = null!;
    [Authored] private RawImage m_RawImageItemIcon = null!;
    [Authored] private Image m_IconBackground = null!;
    [Authored] private RawImage m_RawImageDetailIcon = null!;
    [Authored] private Text m_TextName = null!;
    [Authored] private Text m_TextCount = null!;
    [Authored] private Text m_TextMessage = null!;
    [Authored] private Text m_TextDescription = null!;
    [Authored] private SpriteSetting m_CommonIconSpriteSetting = null!;
    [Authored] private SpriteSetting m_CommonIconBackgroundSetting = null!;
    [Authored] private ItemIconSpriteSetting m_ItemIconBGSpriteSetting = null!;

    /// <summary>
    /// Both callbacks are replaced at each Setup, so nothing of an earlier reward is left in them.
    /// </summary>
    private Action? m_OnYes;
    private Action? m_OnClosed;
    private LoadedPicture? m_Picture;

    public enum SelectionMode
    {
        Close = 0,
        YesNo = 1,
    }

    /// <param name="reward">What it tells of.</param>
    /// <param name="message">What has become of it.</param>
    /// <param name="mode">Its buttons.</param>
    /// <param name="onYes">Runs at the yes button.</param>
    /// <param name="onClosed">Runs when the window is gone.</param>
    public void Setup(QuestReward reward, string message, SelectionMode mode, Action? onYes, Action? onClosed)
    {
        (m_OnYes, m_OnClosed) = (onYes, onClosed);
        ShowReward(reward);
        m_TextDescription.Content = TextTag.Replace(m_TextDescription, message);
        m_CloseButton.SetActive(mode == SelectionMode.Close);
        m_YesButton.SetActive(mode == SelectionMode.YesNo);
        m_NoButton.SetActive(mode == SelectionMode.YesNo);
        Open(OnClickNo);
        SoundSetting.PlaySound(SoundSetting.Type.Popup);
        // One failure is enough for the plainer sound, even if something was received as well.
        SoundSetting.Type sound = reward.failures.Length > 0 ? SoundSetting.Type.Info : SoundSetting.Type.Fanfare;
        StartRoutine(this.CallAfterWaitForSeconds(DelayOfSound, SoundSetting.PlaySound, sound));
    }

    /// <summary>
    /// The callback is null where the caller offers no choice, as View does unless the bag is full.
    /// </summary>
    public void OnClickYes() => Decide(m_OnYes);

    public void OnClickNo() => Decide(null);

    protected override void OnClosed()
    {
        base.OnClosed();
        m_OnClosed.Call();
    }

    /// <summary>
    /// The order of the cases must match QuestReward.GetQuestIconKind, or the count would belong to
    /// another thing than the icon. With gold 500 and vmp 20, both choose gold, and the count is
    /// 500.
    /// </summary>
    private static int GetRewardCount(QuestReward reward, ItemWork? item) => reward switch
    {
        { exp: > 0 } => reward.exp,
        { gold: > 0 } => reward.gold,
        { vmp: > 0 } => reward.vmp,
        { treasureBoxKey: > 0 } => reward.treasureBoxKey,
        { walkStone: > 0 } => reward.walkStone,
        _ => item?.count ?? 0,
    };

    private void ShowReward(QuestReward reward)
    {
        QuestIconKind kind = reward.GetQuestIconKind();
        // A received item goes before a rejected one. The kind is Item only if one of the two
        // arrays has an entry, so item is not null where that kind is handled below.
        ItemWork? item = reward.itemWorks is [{ } received, ..] ? received : reward.rejectItemWorks is [{ } rejected, ..] ? rejected : null;
        QuestUtilities.SetupIcon(
            kind, item, m_ImageIcon, m_RawImageItemIcon, m_IconBackground, m_ItemIconBGSpriteSetting, m_CommonIconSpriteSetting, m_CommonIconBackgroundSetting);
        QuestUtilities.TryGetName(kind, out string name);
        QuestUtilities.TryGetDescription(kind, out string description);
        CommonItemUtilities.TryGetBigIconTextureName(QuestUtilities.Convert(kind), out string picture);
        // An item brings its own texts and picture, which replace those looked up by kind.
        if (kind == QuestIconKind.Item)
        {
            (name, description, picture) = (item!.name, item.description, item.detailedTextureName);
        }

        m_TextName.Content = TextTag.Replace(m_TextName, name);
        m_TextMessage.Content = TextTag.Replace(m_TextMessage, description);
        m_TextCount.Content = ItemUtilities.GetCountText(GetRewardCount(reward, item));
        // The window is used again, so the picture of the last reward is let go before the next
        // one takes its place.
        m_Picture?.Dispose();
        // The kind of texture must fit the name chosen above: item pictures and reward pictures
        // are loaded as different kinds.
        m_Picture = Owns(new LoadedPicture(
            m_RawImageDetailIcon, kind == QuestIconKind.Item ? TextureLoader.TextureKind.IconItemImages : TextureLoader.TextureKind.IconQuestRewards));
        m_Picture.Show(picture);
    }
}
