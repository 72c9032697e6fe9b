/*
 * Runs the chest list as a whole: which tab's controls are on, what the icons tell, the counts and
 * the windows. Setup takes the model and the remembered page, scroll position and switches,
 * prepares the tabs and ends in Refresh, which is also the way to show later changes. Nearly all
 * of it hangs on the model's filter through isLocked, so nothing that reads the model may run
 * before Setup. Taps go out through the callbacks, and the icons ask back through IWork which time
 * to tell.
 */
using System;
using System.Globalization;
using App.General;
using App.UI;
using App.Work;
using Engine;
using Fwk.Core;

namespace App.Sequence.TreasureBox;

/// <summary>Two tabs. Chests in hand stand in rows; those on ice lie on pages, and are dragged from there to where they thaw.</summary>
public sealed partial class View : ScreenView, TreasureBoxIcon.IWork
{
    [Authored] private ObjectSwitcher m_UnlockingShowTypeSwitcher = null!;
    [Authored] private ObjectSwitcher m_LockedShowTypeSwitcher = null!;
    [Authored] private GameObject m_GetAllButton = null!;
    [Authored] private Text m_TextGem = null!;
    [Authored] private Text m_TextKey = null!;
    [Authored] private InventoryCountBox m_InventoryCountBox = null!;

    /// <summary>
    /// Null until Setup, though OnCreate runs without it.
    /// </summary>
    private Model m_Model = null!;

    /// <summary>What the icons of chests in hand tell, as they are numbered in the switch.</summary>
    public enum UnlockingDisplayType
    {
        /// <summary>
        /// The numbers are swapped against LockedDisplayType: ThawingTime is 0 here and 1 there. An
        /// index of one switch must therefore not be cast to the other's enum.
        /// </summary>
        ThawingTime = 0,
        ExtinctionTime = 1,
    }

    /// <summary>The same for those on ice.</summary>
    public enum LockedDisplayType
    {
        ExtinctionTime = 0,
        ThawingTime = 1,
    }

    public Action? onClickHelp { private get; set; }

    public Action? onClickGetAll { private get; set; }

    /// <summary>
    /// The switch itself holds the choice, so there is no second copy to keep in step.
    /// </summary>
    public UnlockingDisplayType unlockingDisplayType => (UnlockingDisplayType)m_UnlockingShowTypeSwitcher.index;

    public LockedDisplayType lockedDisplayType => (LockedDisplayType)m_LockedShowTypeSwitcher.index;

    /// <summary>
    /// Asked of the model each time, so it is right as soon as the filter changes; what is on the
    /// screen follows with Refresh.
    /// </summary>
    private bool isLocked => m_Model.filter == SortFilter.Filter.Locked;

    public void Setup(Model model, UnlockingDisplayType unlockingDisplayType, LockedDisplayType lockedDisplayType, int initialPageNumber, float initialScrollPosition)
    {
        // Comes first, since the tabs and Refresh read the model's filter.
        m_Model = model;
        (m_CurrentPageNumber, m_ScrollPosition) = (initialPageNumber, initialScrollPosition);
        m_UnlockingShowTypeSwitcher.index = (int)unlockingDisplayType;
        m_LockedShowTypeSwitcher.index = (int)lockedDisplayType;
        SetupFilterTabs();
        // True, or the scroll position taken over above would be given up for the beginning of the
        // list.
        Refresh(true);
    }

    /// <summary>Shows the list as it is now.</summary>
    /// <param name="keepScrollPosition">Otherwise from its beginning.</param>
    public void Refresh(bool keepScrollPosition)
    {
        // Each tab has its own switch, and just one of the two is seen.
        m_UnlockingShowTypeSwitcher.GameObject.SetActive(!isLocked);
        m_LockedShowTypeSwitcher.GameObject.SetActive(isLocked);
        ShowGetAllButton();
        SetUpScrollList(keepScrollPosition);
        UpdateText();
    }

    /// <summary>Only while there is something to open.</summary>
    public void ShowGetAllButton() => m_GetAllButton.SetActive(!isLocked && m_Model.ExistOpenableTreasureBox());

    public void OnClickHelp() => onClickHelp.Call();

    public void OnClickGetAll() => onClickGetAll.Call();

    /// <summary>
    /// Both switches are brought down to one answer for the icon. Index 1 means ThrawedTime on the
    /// locked tab, but ExtinctionTime on the other.
    /// </summary>
    TreasureBoxIcon.TimeDisplayType TreasureBoxIcon.IWork.GetTimeDisplayType() =>
        (isLocked ? lockedDisplayType == LockedDisplayType.ThawingTime : unlockingDisplayType == UnlockingDisplayType.ThawingTime)
            ? TreasureBoxIcon.TimeDisplayType.ThrawedTime
            : TreasureBoxIcon.TimeDisplayType.ExtinctionTime;

    /// <summary>For a chest whose time runs.</summary>
    public void ShowOpenBoxWindow(TreasureBoxSlotWork slotWork, Action onClickGem, Action onClickKey, Action onClose) => TreasureBoxWindow.Show(
        Texts.Get("TREASURE_CHEST_OPEN_NOW"), slotWork, m_Model, false, null, null, null, onClose, MakeChoices(slotWork, onClickGem, onClickKey));

    /// <summary>For a chest on ice, as long as there is a free place.</summary>
    public void ShowFreeThawWindow(TreasureBoxSlotWork slotWork, bool isShowExtinctionTime, Action onClickThaw, Action onClickGem, Action onClickKey, Action onClose) =>
        TreasureBoxFreeThawWindow.Show(slotWork, m_Model, isShowExtinctionTime, onClickThaw, null, null, onClose, MakeChoices(slotWork, onClickGem, onClickKey));

    /// <summary>The same without a free place: the player can buy one.</summary>
    public void ShowThawSlotByGemWindow(
        TreasureBoxSlotWork slotWork, bool isShowExtinctionTime, Action onClickExtendSlot, Action onClickGem, Action onClickKey, Action onClose) => TreasureBoxWindow.Show(
        Texts.Get("TREASURE_CHEST_OPEN_NOW_FULL"),
        slotWork,
        m_Model,
        isShowExtinctionTime,
        onClickExtendSlot,
        null,
        null,
        onClose,
        MakeChoices(slotWork, onClickGem, onClickKey));

    public void ShowWarningShortWalkStone(Action onYes) =>
        MessageBox.ShowYesNo(Texts.Get("ERROR_GEM_SHOP_SHORTAGE_GEM"), Texts.Get("SYSTEM_DIALOG_ATTENTION"), onYes, null, null, MessageBox.WARNING_PARAMETER);

    /// <summary>
    /// Nothing follows when it is closed, so there is no callback.
    /// </summary>
    public void ShowWarningExtinctionSlot() => ShowNotice("TREASURE_CHEST_LOST", null);

    public void ShowNotice(string textId, Action? onClickClose) =>
        MessageBox.Show(Texts.Get(textId), Texts.Get("SYSTEM_DIALOG_INFORMATION"), onClickClose, null, MessageBox.WARNING_PARAMETER);

    protected override void OnCreate()
    {
        SetUpLists();
        // Whether there is something to open is known only with the model; Refresh decides it
        // then.
        m_GetAllButton.SetActive(false);
    }

    private void UpdateText()
    {
        // currentSlotCount changes its place: on the locked tab it is the first number, against a
        // fixed maximum, while on the other it is the second, against which the chests are
        // counted.
        if (isLocked)
        {
            m_InventoryCountBox.SetInventoryCount(m_Model.currentSlotCount, CommonConstants.TREASURE_BOX_FREEZE_MAX_NUM);
        }
        else
        {
            m_InventoryCountBox.SetInventoryCount(m_Model.currentTresureBoxCount, m_Model.currentSlotCount);
        }

        // The invariant culture keeps the digits free of the device's regional settings.
        m_TextGem.Content = m_Model.walkStone.ToString(CultureInfo.InvariantCulture);
        m_TextKey.Content = m_Model.treasureBoxKey.ToString(CultureInfo.InvariantCulture);
    }

    /// <summary>A chest without a time costs no walk stones.</summary>
    private TreasureBoxChoice.Content[] MakeChoices(TreasureBoxSlotWork slotWork, Action onClickGem, Action onClickKey)
    {
        // One key is asked for, however long the chest still needs.
        TreasureBoxChoice.Content key = new(Texts.Get("TREASURE_CHEST_OPEN_KEY"), 1, TreasureBoxChoice.SpendType.Key, onClickKey);
        // A slot without boxWork is treated like one whose intervalTime is 0: the key is its only
        // choice. Otherwise the key stands first and the walk stones second, with the price asked
        // of the model when the window is opened.
        return slotWork.boxWork is { intervalTime: > 0 }
            ? [key, new(Texts.Get("TREASURE_CHEST_OPEN_WALKSTONE"), m_Model.GetRequiredWalkStoneToOpen(slotWork), TreasureBoxChoice.SpendType.WalkStone, onClickGem)]
            : [key];
    }
}
