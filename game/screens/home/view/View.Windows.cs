/*
 * Creates the player's panel and the strip of ranks from their prefabs and passes values, effects
 * and rank changes on to them. CreateWindows has to run before the rest, because both window
 * fields are null until then. The panel is opened for a time through m_TimeEvents, and a rise in
 * rank blocks the menus until the strip reports that it has finished.
 */
using System;
using App.Sound;
using App.UI;
using Engine;
using Fwk.Core;

namespace App.Sequence.Home;

// The player's panel and the strip of ranks, which have templates of their own.
public sealed partial class View
{
    /// <summary>
    /// Requests to open the panel share this one key, so a later one meets the earlier one in
    /// m_TimeEvents.
    /// </summary>
    private const string NameOfPlayerStatus = "PlayerStatus";

    [Authored] private Transform m_TransformPlayerStatusRoot = null!;
    [Authored] private Transform m_TransformRankQuestRoot = null!;
    [Authored] private GameObject m_PrefabPlayerStatusWindow = null!;
    [Authored] private GameObject m_PrefabRankQuestWindow = null!;

    /// <summary>
    /// Time passes for these events only through Update, which the view calls in each of its
    /// frames.
    /// </summary>
    private readonly TimeEvents m_TimeEvents = new();
    private PlayerStatusWindow m_PlayerStatusWindow = null!;
    private RankQuestWindow m_RankQuestWindow = null!;

    public void SetPlayerStatus()
    {
        // Without a model, before the model is ready or without a player, the panel keeps what it
        // showed.
        if (m_Model is { ready: true, playerWork: { } player })
        {
            m_PlayerStatusWindow.Setup(player.name, player.lvExp, player.currentHp, player.maxHp, player.currentMp, player.maxMp);
        }
    }

    /// <summary>
    /// Unlike SetPlayerStatus this doesn't check for a model, so it may be called only while one is
    /// set.
    /// </summary>
    public void SetPlayerEfficacyIcon() => PlayerStatusUtil.SetPlayerEfficacyIcon(m_PlayerStatusWindow, m_Model!.playerWork, m_Model.efficacyIconWorkList);

    public void OpenPlayerStatus() => OpenPlayerStatus(null, null);

    /// <summary>Shows the player's panel for a while. Asked again meanwhile, it stays longer.</summary>
    public void OpenPlayerStatus(Action? onOpened, Action? onClosed) =>
        m_TimeEvents.Add(
            NameOfPlayerStatus,
            new TimeEvent(
                m_MenuItemTweener.GetTweener(MenuItemTweener.Type.PlayerStatus), onOpened, onClosed, () => m_MenuItemTweener.IsOpen(MenuItemTweener.Flag.PlayerStatus)));

    public void PlayEffectOfHpRecovery() => PlayRecovery(PlayerStatusWindow.BackgroundColorEffect.HpRecovery, "SE_ITEM_RECOVER_HP_1");

    public void PlayEffectOfMpRecovery() => PlayRecovery(PlayerStatusWindow.BackgroundColorEffect.MpRecovery, "SE_ITEM_RECOVER_MP_1");

    /// <summary>Moves the player along the strip to his new rank, and presents what that brings.</summary>
    public void SetRankup(int rank, long rankExp, long oldRankExp, long pendingRankExp, Action? onFinish)
    {
        // Comes before OpenRankup, so that the callback lifts a block which is already there,
        // however soon it is called.
        SetMenuBlock(true);
        m_RankQuestWindow.OpenRankup(
            rank,
            rankExp,
            oldRankExp,
            pendingRankExp,
            () =>
            {
                // Lifted before onFinish runs; in the other order, a block that onFinish sets up
                // would be removed at once.
                SetMenuBlock(false);
                onFinish.Call();
            });
    }

    public void UpdateRankupView() => m_RankQuestWindow.UpdateView();

    private void CreateWindows()
    {
        m_RankQuestWindow = Utilities.Instantiate<RankQuestWindow>(m_PrefabRankQuestWindow, m_TransformRankQuestRoot)!;
        // The lambda reads onQuestRewardGot when a reward arrives, so the controller can set it
        // after the window was created.
        m_RankQuestWindow.onRewardGot = (kind, value) => onQuestRewardGot.Call(kind, value);
        m_PlayerStatusWindow = Utilities.Instantiate<PlayerStatusWindow>(m_PrefabPlayerStatusWindow, m_TransformPlayerStatusRoot)!;
    }

    private void PlayRecovery(PlayerStatusWindow.BackgroundColorEffect effect, string soundId)
    {
        m_PlayerStatusWindow.CrossFadeBackgroundColor(effect);
        // If there is no sound manager, the colour effect still plays, only silently.
        SoundManager.instance?.Play(soundId);
    }
}
