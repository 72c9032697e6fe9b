/*
 * Draws the quest screen from the Model and passes the player's choices out through the on…
 * actions, which its owner sets. Setup must run first, since it stores the model that the list and
 * the tabs read. A tab change goes out through onChangeFilter, and Refresh then draws the list
 * anew. Scrolling and each redraw ask the model to load the quests near the shown position.
 * Several dialogs share blocksRaycastsContent, turning it off when they open and on again when
 * they close.
 */
using System;
using App.UI;
using App.Work;
using Engine;
using Fwk.Core;
using Fwk.Graphics.UI;
using Fwk.Scene;

namespace App.Sequence.Quest;

/// <summary>A tab for each quest type, the quests of the open one, and the windows about them.</summary>
public sealed class View : ScreenView
{
    [Authored] private Button m_BtnGetAll = null!;

    /// <summary>Takes no touches while a dialog is open over it.</summary>
    [Authored] private CanvasGroup m_ContentCanvasGroup = null!;
    [Authored] private ScrollRect m_ScrollRect = null!;
    [Authored] private WrapContent m_WrapContent = null!;
    [Authored] private ReceiveMultipleWindow m_ReceiveMultiWindow = null!;
    [Authored] private ReceiveSingleWindow m_ReceiveSingleWindow = null!;
    [Authored] private GameObject m_EmptyMessage = null!;
    [Authored] private AchievementsTab[] m_AchievementsTabs = [];
    [Authored] private ItemBoxExpansionProduction m_ItemBoxExpansionProduction = null!;
    [Authored] private CommonItemDetailWindow m_DetailWindow = null!;

    private Model m_Model = null!;

    /// <summary>
    /// The numbers differ from QuestType: Event is 2 here and 3 there, so go through Convert. A
    /// cast would swap events and daily quests.
    /// </summary>
    public enum TabType
    {
        None = 0,
        Challenge = 1,
        Event = 2,
        Daily = 3,
    }

    public Action<QuestType>? onChangeFilter { private get; set; }

    public Action<IQuestIconContent>? onClickGet { private get; set; }

    public Action? onClickGetAll { private get; set; }

    public Action<IQuestIconContent?>? onClickIcon { private get; set; }

    public Action? onGoToPurchaseShop { private get; set; }

    public bool blocksRaycastsContent
    {
        get => m_ContentCanvasGroup.BlocksRaycasts;
        set => m_ContentCanvasGroup.BlocksRaycasts = value;
    }

    public static QuestType Convert(TabType tabType) => tabType switch
    {
        TabType.Challenge => QuestType.Challenge,
        TabType.Event => QuestType.Event,
        TabType.Daily => QuestType.Daily,
        _ => QuestType.None,
    };

    public void Setup(Model model)
    {
        m_Model = model;
        // Each move of the list asks for the quests around the new position, which is how later
        // pages get loaded.
        m_ScrollRect.OnValueChanged.AddListener(_ => LoadShown());
        foreach (AchievementsTab tab in m_AchievementsTabs)
        {
            // The toggles are set without events and before the listeners are added, so the first
            // selection isn't taken for a tab change by the player.
            tab.toggle.SetWithoutEvent(Convert(tab.type) == model.currentQuestType);
        }

        foreach (AchievementsTab tab in m_AchievementsTabs)
        {
            tab.toggle.OnValueChanged.AddListener(isOn => OnActiveTabChanged(isOn, tab.type));
        }

        Refresh(false);
    }

    /// <param name="keepScrollPosition">The player goes on where he was, and finds the badges up to date.</param>
    public void Refresh(bool keepScrollPosition)
    {
        SetupList(keepScrollPosition);
        foreach (AchievementsTab tab in m_AchievementsTabs)
        {
            // The badges are renewed only here; the overload without a parameter leaves them as
            // they are.
            tab.countItem = m_Model.GetQuestBadge(Convert(tab.type));
        }
    }

    /// <summary>Shows another list, from its beginning.</summary>
    public void Refresh() => SetupList(false);

    /// <param name="questReward">What one quest has brought, or why it hasn't.</param>
    /// <param name="onClose">The player has read it.</param>
    public void ShowReceiveSingleWindow(QuestReward questReward, Action onClose)
    {
        // The first failure decides both the message and the buttons, so they fit together: only a
        // leading SpaceNone brings yes and no, with yes opening the box expansion.
        m_ReceiveSingleWindow.Setup(
            questReward,
            GetReceiveMessage(questReward),
            questReward.isBagFull ? ReceiveSingleWindow.SelectionMode.YesNo : ReceiveSingleWindow.SelectionMode.Close,
            questReward.isBagFull ? OpenItemBoxExpansionProduction : null,
            onClose);
    }

    public void ShowReceiveMultiWindow(QuestReward questReward, Action onClose) => m_ReceiveMultiWindow.Open(questReward, onClose);

    public void ShowWarningNoRewards()
    {
        // The list takes touches again only when the message box runs its callback.
        blocksRaycastsContent = false;
        MessageBox.Show(
            Texts.Get("ERROR_QUEST_REWARD_RECEIVE_NONE"), Texts.Get("SYSTEM_DIALOG_INFORMATION"), () => blocksRaycastsContent = true, parameter: MessageBox.WARNING_PARAMETER);
    }

    /// <summary>Tells of a quest's reward.</summary>
    public void ShowQuestDetail(IQuestIconContent content)
    {
        // Item rewards open ItemDetail and block the list until it closes. Other kinds go to the
        // detail window, which leaves the blocking alone.
        if (content.GetQuestIconKind() == QuestIconKind.Item)
        {
            blocksRaycastsContent = false;
            ItemDetail.Show(content.rewardItem!, () => blocksRaycastsContent = true);
        }
        else
        {
            m_DetailWindow.Show(QuestUtilities.Convert(content.GetQuestIconKind()), content.RewardCount(), null);
        }
    }

    public void ShowPlayerLvUp(GameWork.LvupInformation information)
    {
        // The back key would lead to the map under it.
        IDisposable backKey = Owns(BackKey.Hold());
        blocksRaycastsContent = false;
        // One callback undoes both holds, the one on touches and the one on the back key, when the
        // production ends.
        LvupProduction.Show(information.oldLvExp, information.newLvExp, null, () =>
        {
            blocksRaycastsContent = true;
            backKey.Dispose();
        });
    }

    public override void Close()
    {
        // From here on the rows take no touches while the view closes.
        blocksRaycastsContent = false;
        base.Close();
    }

    public override void OnClickBack()
    {
        // Stops a list that is still gliding, which would otherwise go on asking for quests
        // through its listener.
        m_ScrollRect.StopMovement();
        base.OnClickBack();
    }

    public void OnClickHelp() => HelpWindow.Show(HelpWindow.HelpType.Quest, null, null);

    public void OnClickGetAll() => onClickGetAll.Call();

    /// <summary>
    /// Only the first failure counts: [Expire, SpaceNone] gives the message for expiry. Other has
    /// no text of its own and yields an empty message.
    /// </summary>
    private static string GetReceiveMessage(QuestReward reward) => reward.failures switch
    {
        [] => Texts.Get("QUEST_REWARD_RECEIVED"),
        [QuestReward.FailureReason.Expire, ..] => Texts.Get("ERROR_QUEST_REWARD_EXPIRE"),
        [QuestReward.FailureReason.SpaceNone, ..] => Texts.Get("ERROR_QUEST_REWARD_BOX_OVER"),
        [QuestReward.FailureReason.ItemOverMax, ..] => Texts.Get("ERROR_QUEST_REWARD_STACK_OVER"),
        [QuestReward.FailureReason.KeyOverMax, ..] => Texts.Get("ERROR_QUEST_REWARD_STACK_OVER_KEY"),
        [QuestReward.FailureReason.FreeWalkStoneFailure, ..] => Texts.Get("ERROR_QUEST_REWARD_STACK_OVER_GEM"),
        _ => "",
    };

    private void OnActiveTabChanged(bool isOn, TabType tabType)
    {
        // Toggles that go off are ignored, as is one for the list already shown, so one change of
        // tab calls the owner once.
        if (isOn && Convert(tabType) != m_Model.currentQuestType)
        {
            onChangeFilter.Call(Convert(tabType));
        }
    }

    private void SetupList(bool keepScrollPosition)
    {
        int count = m_Model.GetQuestCount();
        // Read before the rows are rebuilt and written back after them, so that the rebuilding
        // can't shift it. 1 is the top.
        float position = keepScrollPosition ? m_ScrollRect.VerticalNormalizedPosition : 1;
        m_EmptyMessage.SetActive(count == 0);
        m_BtnGetAll.Interactable = count > 0;
        m_WrapContent.Show<QuestIcon>(count, SetupIcon);
        // Leftover speed from the old list would carry the new one away from the position set
        // next.
        m_ScrollRect.StopMovement();
        m_ScrollRect.VerticalNormalizedPosition = position;
        // Asked for directly, without relying on a scroll event from the line above. LoadShown
        // turns the position round: the top, 1, becomes ratio 0, and 0.25 becomes 0.75.
        LoadShown();
    }

    /// <summary>Has the quests come that the player looks at.</summary>
    private void LoadShown() => m_Model.LoadData(1 - m_ScrollRect.VerticalNormalizedPosition, null);

    private void SetupIcon(QuestIcon icon, int index)
    {
        // Assigned, not added, so a row set up again still has one handler. The action is looked
        // up at the press, so one set later is used too.
        icon.onClickGet = content => onClickGet.Call(content);
        icon.onClickIcon = content => onClickIcon.Call(content);
        icon.GetComponent<TouchReceiver>()!.PassDragsTo(m_ScrollRect);

        // While another list is on its way, this one may ask for rows that the other doesn't have.
        if (index < m_Model.GetQuestCount())
        {
            icon.Setup(m_Model.GetIconContent(index));
        }
    }

    /// <summary>
    /// The new capacity goes straight into GameWork, and is dropped if there is no instance.
    /// </summary>
    private void OpenItemBoxExpansionProduction() =>
        m_ItemBoxExpansionProduction.Open(null, OnExpansionFailure, static capacity => GameWork.instance?.maxInventoryCount = capacity);

    /// <summary>
    /// Only a lack of walk stones leads to the shop; other reasons are passed over here.
    /// </summary>
    private void OnExpansionFailure(ItemBoxExpansionProduction.FailureReason reason)
    {
        if (reason == ItemBoxExpansionProduction.FailureReason.ShortWalkstone)
        {
            onGoToPurchaseShop.Call();
        }
    }
}
