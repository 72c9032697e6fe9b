using System;
using System.Collections.Generic;
using App.General.PagingRequstInterface;
using Fwk.Core;

namespace App.General;

/// <summary>
/// A long list that the server keeps, loaded as far as the player looks. All its places are there from the first answer on; each thing has one work,
/// however often it is loaded.
/// </summary>
public abstract class PagedWorks<TEntry, TWork, TPlace>
    where TWork : class
    where TPlace : class, IListPlace<TWork>, new()
{
    private readonly Dictionary<int, TWork> m_WorkDictionary = [];
    private readonly PagingRequest<TEntry[], object?, object?> m_Paging;
    private TPlace?[] m_Places = [];
    private int m_ReloadCount;

    protected PagedWorks() => m_Paging = PagingRequestCreator.Create(new Source(this));

    /// <summary>The list has become longer or shorter while the player read it: it was loaded anew.</summary>
    public Action? onReplaced { private get; set; }

    public int totalCount => m_Places.Length;

    /// <summary>All that was ever loaded, by id.</summary>
    protected IReadOnlyDictionary<int, TWork> works => m_WorkDictionary;

    public TPlace GetPlace(int index) => m_Places[index] ??= new TPlace();

    /// <summary>Loads the list from its beginning. All places are new then.</summary>
    public void Reload(Action? onFinish)
    {
        m_ReloadCount++;
        m_Paging.Refresh((entries, count) =>
        {
            m_Places = new TPlace?[count];
            Fill(entries, 0);
            onFinish.Call();
        });
    }

    /// <summary>Loads what is missing around a part of the list.</summary>
    /// <param name="ratio">From 0, its beginning, to 1, its end.</param>
    /// <param name="onFinish">Runs in any case.</param>
    public void LoadNear(float ratio, Action? onFinish)
    {
        int reloadCount = m_ReloadCount;
        int pages = totalCount / m_Paging.packetSize;
        m_Paging.Paging((int)MathF.Round(Math.Clamp(ratio, 0, 1) * pages), (entries, page) =>
        {
            // A page that was asked for before the last reload would fill the wrong places.
            if (entries is null || reloadCount != m_ReloadCount)
            {
                onFinish.Call();
            }
            else if (page.totalCount != totalCount)
            {
                Reload(() =>
                {
                    onReplaced.Call();
                    onFinish.Call();
                });
            }
            else
            {
                Fill(entries, page.offset);
                onFinish.Call();
            }
        });
    }

    protected void Clear()
    {
        m_ReloadCount++;
        m_Places = [];
        m_WorkDictionary.Clear();
    }

    protected abstract void Load(int limit, int offset, Action<TEntry[], int> onFinish);

    protected abstract int GetId(TEntry entry);

    /// <summary>Nothing for what the master data lack.</summary>
    protected abstract TWork? Create(TEntry entry);

    protected abstract void Update(TWork work, TEntry entry);

    private void Fill(TEntry[] entries, int offset)
    {
        for (int i = 0; i < entries.Length && offset + i < m_Places.Length; i++)
        {
            if (Take(entries[i]) is { } work && GetPlace(offset + i) is { work: null } place)
            {
                place.Setup(work);
            }
        }
    }

    private TWork? Take(TEntry entry)
    {
        int id = GetId(entry);
        if (m_WorkDictionary.TryGetValue(id, out TWork? work))
        {
            Update(work, entry);
        }
        else if ((work = Create(entry)) is not null)
        {
            m_WorkDictionary.Add(id, work);
        }

        return work;
    }

    private sealed class Source(PagedWorks<TEntry, TWork, TPlace> list) : IPaging<TEntry[], object?, object?>
    {
        public object? filter { get; set; }

        public object? sort { get; set; }

        public void GetPaging(int limit, int offset, Action<TEntry[], int> onFinish) => list.Load(limit, offset, onFinish);
    }
}
