using System;
using System.Collections.Generic;
using System.Linq;
using App.Data;
using App.General;
using App.Network.Entity.TreasureBoxSlot;
using App.Network.Service.My;
using App.UI;
using App.Work;
using Fwk.Core;
using ServerBox = App.Network.Entity.TreasureBox.TreasureBox;

namespace App.Sequence.TreasureBox;

/// <summary>The player's chests, as far as they were looked at: those in hand and those on ice, of which one list shows. It watches their times.</summary>
public sealed partial class Model
    : TreasureBoxSlotIconContent.IActivator, TreasureBoxWindow.IKeyResolver, TreasureBoxFreeThawWindow.IKeyResolver, TreasureBoxMonitor.IActive
{
    private const int SecondsPerWalkStone = 120;

    /// <summary>Of both lists, by their ids.</summary>
    private readonly Dictionary<string, TreasureBoxSlotWork> m_TreasureBoxSlotDictionary = [];

    /// <summary>One for each place of the present list. Those that no page has brought yet are empty.</summary>
    private readonly List<TreasureBoxSlotIconContent> m_CurrentIconContentList = [];
    private TreasureBoxMonitor m_TreasureBoxMonitor = null!;
    private PagingRequest<Response, Sort, Filter> m_PagingRequest = null!;
    private int m_UnfreezeTreasureBoxCount;

    /// <summary>Counts the requests that the screen waits for.</summary>
    public ConnectNotifier connectNotifier { get; } = new();

    public bool connecting => connectNotifier.connecting;

    /// <summary>The first list is there.</summary>
    public bool ready { get; private set; }

    public SortFilter.Filter filter { get; private set; }

    /// <summary>A chest on ice can have a place among those in hand.</summary>
    public bool canMoveTreasureBox { get; private set; }

    /// <summary>Length of the present list.</summary>
    public int currentSlotCount => m_CurrentIconContentList.Count;

    /// <summary>Chests in hand.</summary>
    public int currentTresureBoxCount { get; private set; }

    /// <summary>The present list still shows something that is lost.</summary>
    public bool isAnyLost => m_CurrentIconContentList.Exists(place => place.treasureBoxSlotWork is { } slot && IsExtinctionTreausreBoxWork(slot));

    public long walkStone => GameWork.instance?.walkStone ?? 0;

    public int treasureBoxKey => GameWork.instance?.treasureBoxKey ?? 0;

    public bool isExistKeys => treasureBoxKey > 0;

    public Action? onOpenableTreasureBox { private get; set; }

    /// <summary>Something of the present list is lost.</summary>
    public Action? onExtinctionTreasureBox { private get; set; }

    private static int Now => TimeManager.instance?.GetUnixTime() ?? 0;

    /// <param name="initialFilter">The list to begin with; with nothing on ice it is the other one.</param>
    /// <param name="preOpenTreausreBoxId">A slot on ice whose chest moves into a free one, if there is one now. The list in hand shows then.</param>
    public void Setup(SortFilter.Filter initialFilter, string preOpenTreausreBoxId = "")
    {
        filter = initialFilter;
        m_TreasureBoxMonitor = new TreasureBoxMonitor(this, 1, () => onExtinctionTreasureBox.Call(), OnOpenableTreasureBox);
        m_PagingRequest = PagingRequestCreator.Create(new Paging(ToServerFilter(initialFilter), MyTreasureBoxSlots.Sort.SlotCreatedAsc));
        m_PagingRequest.Initialize((response, totalCount) =>
        {
            SetUpList(response, totalCount);
            if (canMoveTreasureBox && m_TreasureBoxSlotDictionary.GetValueOrDefault(preOpenTreausreBoxId)?.boxWork is { } box)
            {
                MoveToThawedSlot(box, () => ChangeFilter(SortFilter.Filter.Unlocked, SetReady), _ => SetReady());
            }
            else if (initialFilter == SortFilter.Filter.Locked && totalCount == 0)
            {
                ChangeFilter(SortFilter.Filter.Unlocked, SetReady);
            }
            else
            {
                SetReady();
            }
        });

        void SetReady() => ready = true;
    }

    public void ChangeFilter(SortFilter.Filter filter, Action? onFinish)
    {
        this.filter = filter;
        MyTreasureBoxSlots.Filter serverFilter = ToServerFilter(filter);
        if (m_PagingRequest.GetFilter() == serverFilter)
        {
            onFinish.Call();
            return;
        }

        connectNotifier.Connect();
        m_PagingRequest.ChangeFilter(serverFilter, (response, totalCount) => FinishList(response!, totalCount, onFinish));
    }

    /// <summary>Loads the present list anew.</summary>
    public void RefreshPaging(Action? onFinish)
    {
        connectNotifier.Connect();
        m_PagingRequest.Refresh((response, totalCount) => FinishList(response, totalCount, onFinish));
    }

    /// <summary>Loads what is missing around a place of the list.</summary>
    /// <param name="ratio">From 0, its beginning, to 1.</param>
    /// <param name="onFinish">Takes whether the list isn't as long any more, and was loaded anew.</param>
    public void LoadDataInBackground(float ratio, Action<bool> onFinish)
    {
        int index = (int)MathF.Round(Math.Clamp(ratio, 0, 1) * (currentSlotCount / m_PagingRequest.packetSize));
        m_PagingRequest.Paging(index, (response, page) =>
        {
            if (IsDestroyed)
            {
                return;
            }

            if (response is not null && page.totalCount != currentSlotCount)
            {
                // Its places are others now.
                RefreshPaging(() => onFinish(true));
                return;
            }

            if (response is not null)
            {
                SetUpSlots(response.slots, page.offset);
            }

            onFinish(false);
        });
    }

    public TreasureBoxSlotIconContent GetTreasureBoxIconContent(int index) => m_CurrentIconContentList[index];

    /// <summary>It has a place in what has come of the present list.</summary>
    public bool IsListed(TreasureBoxSlotWork slot) => m_CurrentIconContentList.Exists(place => place.treasureBoxSlotWork == slot);

    /// <summary>Home asks anew which chest opens next, and how many can be opened: some may have become so unseen.</summary>
    public void SetUpdateRequest()
    {
        GameWork.instance?.SetUpdateRequestOfTreasureBoxSlot();
        GameWork.instance?.SetUpdateRequestOfBadgeCount();
    }

    /// <summary>There are several, which can be opened together.</summary>
    public bool ExistOpenableTreasureBox() => m_TreasureBoxSlotDictionary.Values.Where(static slot => slot.IsEnableOpenTreasureBox()).Skip(1).Any();

    /// <summary>What lay on ice for too long is gone.</summary>
    public bool IsActiveSlot(TreasureBoxSlotWork treasureBoxWork) => treasureBoxWork.slotType != TreasureBoxSlotWork.SlotType.Frozen || IsAlive(treasureBoxWork);

    /// <summary>The same for slots that were bought.</summary>
    public bool IsActiveThawedSlot(TreasureBoxSlotWork slot) =>
        slot.slotType is TreasureBoxSlotWork.SlotType.Initial or TreasureBoxSlotWork.SlotType.Thawed || IsAlive(slot);

    public bool IsExtinctionTreausreBoxWork(TreasureBoxSlotWork work) => filter == SortFilter.Filter.Locked ? !IsActiveSlot(work) : !IsActiveThawedSlot(work);

    /// <summary>Each time begun costs one; -1 without a chest.</summary>
    public int GetRequiredWalkStoneToOpen(TreasureBoxSlotWork? slot)
    {
        if (slot?.boxWork is not { } box)
        {
            return -1;
        }

        int remaining = slot.slotType == TreasureBoxSlotWork.SlotType.Frozen ? box.intervalTime : box.intervalTime + box.timeStarted - Now;
        return remaining < 1 ? 0 : (remaining + SecondsPerWalkStone - 1) / SecondsPerWalkStone;
    }

    /// <summary>The more are thawing, the more it costs.</summary>
    public int GetRequiredWalkStoneToThaw()
    {
        IReadOnlyCollection<OpTreasureStartedProduct> products = Database.instance?.opTreasureStartedProductDictionary?.Values ?? (IReadOnlyCollection<OpTreasureStartedProduct>)[];
        return (products.FirstOrDefault(product => product.startupNum == m_UnfreezeTreasureBoxCount) ?? products.MaxBy(static product => product.startupNum))?.purchasePrice ?? 0;
    }

    protected override void OnUpdate()
    {
        if (ready)
        {
            m_TreasureBoxMonitor.Update();
        }
    }

    private static MyTreasureBoxSlots.Filter ToServerFilter(SortFilter.Filter filter) =>
        filter == SortFilter.Filter.Unlocked ? MyTreasureBoxSlots.Filter.Unlocked : MyTreasureBoxSlots.Filter.Discovered;

    private static bool IsAlive(TreasureBoxSlotWork slot) => Now < slot.createdTime + slot.intervalTime;

    private static TreasureBoxWork? MakeBoxWork(ServerBox? box) => box is null
        ? null
        : new TreasureBoxWork(box.id, box.treasureBoxId, box.timerStarted, box.intervalTime, box.monsterId, box.blockInfo.FirstOrDefault()?.blockName ?? "");

    private void OnOpenableTreasureBox()
    {
        GameWork.instance?.SetUpdateRequestOfBadgeCount();
        onOpenableTreasureBox.Call();
    }

    /// <summary>The list has come for which the screen waits.</summary>
    private void FinishList(Response response, int totalCount, Action? onFinish)
    {
        if (!IsDestroyed)
        {
            SetUpList(response, totalCount);
            connectNotifier.Disconnect();
            onFinish.Call();
        }
    }

    private void SetUpList(Response response, int totalCount)
    {
        m_CurrentIconContentList.Clear();
        for (int i = 0; i < totalCount; i++)
        {
            m_CurrentIconContentList.Add(new TreasureBoxSlotIconContent(this));
        }

        SetUpSlots(response.slots, 0);
        SetListInfo(response.listInfo);
    }

    private void SetListInfo(ListInfo? info)
    {
        if (info is not null)
        {
            (canMoveTreasureBox, currentTresureBoxCount, m_UnfreezeTreasureBoxCount) = (info.canMoveTreasureBox, info.treasureBoxesCount, info.unfreezingTreasureBoxesCount);
        }
    }

    private void SetUpSlots(TreasureBoxSlot[] slots, int offset)
    {
        for (int i = 0; i < slots.Length && i + offset < currentSlotCount; i++)
        {
            TreasureBoxSlotIconContent place = m_CurrentIconContentList[i + offset];
            TreasureBoxSlotWork work = SetUpSlot(slots[i]);
            if (!place.isValid)
            {
                place.Setup(work);
            }
        }
    }

    private TreasureBoxSlotWork SetUpSlot(TreasureBoxSlot slot)
    {
        if (!m_TreasureBoxSlotDictionary.TryGetValue(slot.id, out TreasureBoxSlotWork? work))
        {
            work = new TreasureBoxSlotWork(slot.id, slot.type, slot.created, MakeBoxWork(slot.treasureBox));
            m_TreasureBoxSlotDictionary.Add(slot.id, work);
            m_TreasureBoxMonitor.Add(work);
        }
        else if (work.boxWork is { } box && box.uniqId == slot.treasureBox?.id)
        {
            box.timeStarted = slot.treasureBox.timerStarted;
            work.Setup(slot.type, box);
        }
        else
        {
            // Opened, moved or found meanwhile.
            work.Setup(slot.type, MakeBoxWork(slot.treasureBox));
        }

        return work;
    }
}
