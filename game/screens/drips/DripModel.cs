using System;
using System.Linq;
using App.General;
using App.Work;
using Engine;
using Fwk.Core;

namespace App.Sequence.Drips;

/// <summary>The drips that the player has gathered something for, and the draw of a product.</summary>
public abstract class DripModel : Component
{
    private readonly DripList m_List;

    protected DripModel() => m_List = new DripList(this);

    /// <summary>The first drips are there.</summary>
    public bool ready { get; private set; }

    public ConnectNotifier connectNotifier { get; } = new();

    public bool connecting => connectNotifier.connecting;

    public int currentDripItemCount => m_List.totalCount;

    /// <summary>The list has become longer or shorter while the player read it: it was loaded anew.</summary>
    public Action? onReplaced { set => m_List.onReplaced = value; }

    /// <summary>All that a drip may bring, the rarest first.</summary>
    public static DripRateInfo[] GetDripRateInfos(DripWork work)
    {
        DripWork.AvailableItem[] items = [.. work.availableItem.OfType<DripWork.AvailableItem>().OrderBy(static item => item.weight)];
        float sum = items.Sum(static item => (float)item.weight);
        float rest = 1;
        DripRateInfo[] infos = new DripRateInfo[items.Length];
        for (int i = 0; i < items.Length; i++)
        {
            // The last one takes what is left, so that all together are certain.
            float rate = i == items.Length - 1 ? rest : (float)Math.Round(items[i].weight / sum, 2, MidpointRounding.AwayFromZero);
            rest -= rate;
            infos[i] = new DripRateInfo(items[i], i, rate);
        }

        return infos;
    }

    public void Setup() => RefreshPaging(() => ready = true);

    /// <summary>Empty until its page has come.</summary>
    public DripPlace GetDripWork(int index) => m_List.GetPlace(index);

    /// <inheritdoc cref="PagedWorks{TEntry, TWork, TPlace}.LoadNear"/>
    public void LoadData(float ratio, Action? onFinish) => m_List.LoadNear(ratio, onFinish);

    /// <summary>Loads the list from its beginning.</summary>
    public void RefreshPaging(Action? onFinish) => m_List.Reload(onFinish);

    /// <summary>The player can pay for it.</summary>
    public bool CanDrip(DripWork work) => HasGoldForDrip(work) && HasCountForDrip(work);

    public bool HasCountForDrip(DripWork work) => work.requiredEnergy1 != 0 && work.count >= work.requiredEnergy1;

    /// <summary>Not every kind costs any.</summary>
    public virtual bool HasGoldForDrip(DripWork work) => true;

    /// <param name="work">What goes into the machine.</param>
    /// <param name="onSuccess">Takes what comes out. The list is up to date then, as it is in the other case.</param>
    /// <param name="onFailure">The server has no such drip for the player any more.</param>
    public void Drip(DripWork work, Action<DripResultWork>? onSuccess, Action? onFailure)
    {
        connectNotifier.Connect();
        Post(work, TakeResult, () => Finish(onFailure));

        void TakeResult(DripResultWork result)
        {
            // What the map and the next battle show may have changed: the product, which may have become a chest key, presents, quests.
            GameWork state = GameWork.instance!;
            state.SetUpdateRequestOfRevivalItem();
            state.SetUpdateRequestOfBadgeCount();
            state.SetUpdateRequestOfPlayer();
            Finish(() => onSuccess.Call(result));
        }

        void Finish(Action? tell) => RefreshPaging(() =>
        {
            connectNotifier.Disconnect();
            tell.Call();
        });
    }

    /// <summary>The player sees a drip.</summary>
    public virtual void AddShowedItem(DripWork work)
    {
    }

    /// <summary>The player leaves: the drips that he saw aren't new any more.</summary>
    public virtual void DropNewPostItems()
    {
    }

    protected abstract void Load(int limit, int offset, Action<DripEntry[], int> onFinish);

    /// <summary>Nothing for a drip that the master data lack.</summary>
    protected abstract DripWork? Create(DripEntry entry);

    /// <summary>Asks for a product, and brings what it has cost into the game's state.</summary>
    protected abstract void Post(DripWork work, Action<DripResultWork> onSuccess, Action onFailure);

    private sealed class DripList(DripModel model) : PagedWorks<DripEntry, DripWork, DripPlace>
    {
        protected override void Load(int limit, int offset, Action<DripEntry[], int> onFinish) => model.Load(limit, offset, onFinish);

        protected override int GetId(DripEntry entry) => entry.id;

        protected override DripWork? Create(DripEntry entry) => model.Create(entry);

        protected override void Update(DripWork work, DripEntry entry)
        {
            work.SetCount(entry.count);
            work.isNew = entry.isNew;
        }
    }
}
