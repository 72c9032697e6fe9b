using System;
using System.Collections.Generic;
using System.Globalization;
using System.Numerics;
using App.UI;
using App.Work;
using Engine;
using Fwk.Core;
using Fwk.Graphics.UI;

namespace App.Sequence.TreasureBox;

public sealed partial class View
{
    private const int ITEM_COUNT_IN_ROW = 4;
    private const int ITEM_COUNT_INPAGE = 12;

    [Authored] private ScrollRect m_LockedScrollList = null!;
    [Authored] private WrapContent m_LockedWrapContent = null!;
    [Authored] private DragPageScrollRect m_DragPageScrollRect = null!;
    [Authored] private GameObject m_Pager = null!;
    [Authored] private Text m_TextPage = null!;
    [Authored] private ScrollRect m_UnlockedScrollList = null!;
    [Authored] private WrapContent m_UnlockedWrapContent = null!;
    [Authored] private GameObject m_EmptyMessage = null!;
    [Authored] private FilterTab[] m_FilterTabs = [];

    /// <summary>Those that there are; each shows one page after the other.</summary>
    private readonly List<ListPage> m_ListPageList = [];
    private int m_CurrentPageNumber;

    /// <summary>Of the chests in hand, from 1 at the top.</summary>
    private float m_ScrollPosition = 1;

    public Action<TreasureBoxSlotWork>? onClickTreasureBox { private get; set; }

    public Action? onClickAddSlot { private get; set; }

    public int lockedScrollListPageNumber => m_CurrentPageNumber;

    public float unLockedScrollListScrollPosition => m_ScrollPosition;

    /// <summary>Says whether the tab may be changed.</summary>
    public Func<SortFilter.Filter, bool>? onFilterChanged { private get; set; }

    public void OnClickPagePrev() => m_DragPageScrollRect.MovePage(-1);

    public void OnClickPageNext() => m_DragPageScrollRect.MovePage(1);

    public void ActiveFilterTab() => Array.ForEach(m_FilterTabs, static tab => tab.toggle.Interactable = true);

    public void DeactiveFilterTab() => Array.ForEach(m_FilterTabs, static tab => tab.toggle.Interactable = false);

    private void SetUpLists()
    {
        m_EmptyMessage.SetActive(false);
        m_LockedWrapContent.Enabled = m_UnlockedWrapContent.Enabled = false;
        m_LockedWrapContent.onInitializeItemList.AddListener(OnInitializeLockedScrollItemList);
        m_LockedWrapContent.onInitializeItem.AddListener(OnItinializeLockedScrollItem);
        m_DragPageScrollRect.onPageChanged.AddListener(OnPageChanged);
        m_UnlockedWrapContent.onInitializeItemList.AddListener(OnInitializeUnLockedScrollItemList);
        m_UnlockedWrapContent.onInitializeItem.AddListener(OnInitializeUnLockedScrollItem);
    }

    private void SetUpScrollList(bool keepScrollPosition)
    {
        m_EmptyMessage.SetActive(m_Model.currentSlotCount == 0);
        m_LockedScrollList.GameObject.SetActive(isLocked);
        m_UnlockedScrollList.GameObject.SetActive(!isLocked);
        m_RootDragArea.SetActive(isLocked);
        ResetTweens();
        if (isLocked)
        {
            SetUpPages((m_Model.currentSlotCount + ITEM_COUNT_INPAGE - 1) / ITEM_COUNT_INPAGE);
        }
        else
        {
            // One place more, to buy others.
            m_UnlockedWrapContent.Resize((m_Model.currentSlotCount + ITEM_COUNT_IN_ROW) / ITEM_COUNT_IN_ROW);
            m_UnlockedWrapContent.Enabled = true;
            m_UnlockedScrollList.VerticalNormalizedPosition = m_ScrollPosition = keepScrollPosition ? m_ScrollPosition : 1;
        }

        m_Pager.SetActive(isLocked && m_DragPageScrollRect.infinity);
    }

    /// <summary>Several come round.</summary>
    private void SetUpPages(int count)
    {
        bool isLoop = count > 1;
        m_DragPageScrollRect.infinity = isLoop;
        m_LockedScrollList.Movement = isLoop ? ScrollMovement.Unrestricted : ScrollMovement.Elastic;
        m_DragPageScrollRect.RefreshPage(Math.Clamp(m_CurrentPageNumber, 0, count), count);
        m_LockedWrapContent.autoActivateItem = !isLoop;
        m_LockedWrapContent.Resize(Math.Max(count, 1));
        m_LockedWrapContent.Enabled = true;
    }

    private void OnPageChanged(int pageNumber)
    {
        m_CurrentPageNumber = m_DragPageScrollRect.NormalizePageNumber(pageNumber);
        int count = m_DragPageScrollRect.maxPageNumber;
        m_TextPage.Content = string.Create(CultureInfo.InvariantCulture, $"{m_CurrentPageNumber + 1}/{count}");
        m_Model.LoadDataInBackground(count == 0 ? 0 : (float)m_CurrentPageNumber / count, OnLoaded);
    }

    private void OnScrollValueChanged(Vector2 position)
    {
        m_ScrollPosition = position.Y;
        m_Model.LoadDataInBackground(1 - position.Y, OnLoaded);
    }

    private void OnLoaded(bool isListChanged)
    {
        // While a chest leaves, the icons stay as they are: all shows anew once it has left.
        if (isListChanged && !IsDestroyed && m_TweenTreasureBoxIconQueue.Count == 0)
        {
            Refresh(true);
        }
    }

    private void OnInitializeLockedScrollItemList(List<RectTransform> items)
    {
        foreach (RectTransform item in items)
        {
            ListPage page = item.GetComponent<ListPage>()!;
            m_ListPageList.Add(page);
            for (int i = 0; i < page.listItemCount; i++)
            {
                TouchReceiver touches = page.GetListItem<TreasureBoxIcon>(i)!.GetComponent<TouchReceiver>()!;
                touches.onInitializePotentialDrag.AddListener((_, data) => m_LockedScrollList.OnInitializePotentialDrag(data));
                touches.onBeginDrag.AddListener(m_DragPageScrollRect.OnBeginDrag);
                touches.onDrag.AddListener(m_DragPageScrollRect.OnDrag);
                touches.onEndDrag.AddListener(m_DragPageScrollRect.OnEndDrag);
                touches.onClick.AddListener(OnClickIcon);
            }
        }
    }

    private void OnItinializeLockedScrollItem(RectTransform item, int wrapIndex, int realIndex)
    {
        ListPage page = item.GetComponent<ListPage>()!;
        int first = m_DragPageScrollRect.NormalizePageNumber(realIndex) * ITEM_COUNT_INPAGE;
        for (int i = 0; i < page.listItemCount; i++)
        {
            SetUpIcon(page.GetListItem<TreasureBoxIcon>(i)!, first + i);
        }
    }

    private void OnInitializeUnLockedScrollItemList(List<RectTransform> items)
    {
        foreach (RectTransform item in items)
        {
            ListRow row = item.GetComponent<ListRow>()!;
            for (int i = 0; i < row.listItemCount; i++)
            {
                TouchReceiver touches = row.GetListItem<TreasureBoxIcon>(i)!.GetComponent<TouchReceiver>()!;
                touches.PassDragsTo(m_UnlockedScrollList);
                touches.onClick.AddListener(OnClickIcon);
            }
        }

        // Only now it has its length.
        m_UnlockedScrollList.VerticalNormalizedPosition = m_ScrollPosition;
        m_UnlockedScrollList.OnValueChanged.AddListener(OnScrollValueChanged);
    }

    private void OnInitializeUnLockedScrollItem(RectTransform item, int wrapIndex, int realIndex)
    {
        ListRow row = item.GetComponent<ListRow>()!;
        for (int i = 0; i < row.listItemCount; i++)
        {
            int index = (realIndex * ITEM_COUNT_IN_ROW) + i;
            TreasureBoxIcon icon = row.GetListItem<TreasureBoxIcon>(i)!;
            if (index == m_Model.currentSlotCount)
            {
                icon.SetAddSlot();
            }
            else
            {
                SetUpIcon(icon, index);
            }
        }
    }

    private void SetUpIcon(TreasureBoxIcon icon, int index)
    {
        if (index >= 0 && index < m_Model.currentSlotCount)
        {
            icon.Setup(m_Model.GetTreasureBoxIconContent(index), this);
        }
        else
        {
            icon.SetEmpty();
        }
    }

    private void OnClickIcon(GameObject target)
    {
        TreasureBoxIcon? icon = target.GetComponent<TreasureBoxIcon>();
        if (icon is { slotType: TreasureBoxIcon.SlotType.Add })
        {
            SoundSetting.PlaySound(SoundSetting.Type.Decide);
            onClickAddSlot.Call();
        }
        else if (icon?.content?.treasureBoxSlotWork is { } slot)
        {
            SoundSetting.PlaySound(SoundSetting.Type.Decide);
            onClickTreasureBox.Call(slot);
        }
    }

    private void SetupFilterTabs()
    {
        ShowFilterTab();
        foreach (FilterTab tab in m_FilterTabs)
        {
            tab.toggle.OnValueChanged.AddListener(isOn =>
            {
                if (isOn && !onFilterChanged.Call(tab.filter, false))
                {
                    ShowFilterTab();
                }
            });
        }
    }

    private void ShowFilterTab() => Array.Find(m_FilterTabs, tab => tab.filter == m_Model.filter)?.toggle.SetWithoutEvent(true);

    /// <summary>A tab and what it lists.</summary>
    private sealed class FilterTab
    {
        [Authored] private Toggle m_Toggle = null!;
        [Authored] private SortFilter.Filter m_Filter;

        public Toggle toggle => m_Toggle;

        public SortFilter.Filter filter => m_Filter;
    }
}
