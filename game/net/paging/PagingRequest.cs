using System;
using System.Collections.Generic;
using System.Linq;
using App.General.PagingRequstInterface;
using Fwk.Core;

namespace App.General;

/// <summary>Loads a long list bit by bit, in packets of items: the first ones at once, the others when they come near.</summary>
public sealed class PagingRequest<TResponse, TSort, TFilter>(IPaging<TResponse, TSort, TFilter> paging)
{
    private const int MAX_REQUEST_SIZE = 100;

    private readonly HashSet<int> m_LoadPacketIndexes = [];
    private readonly HashSet<int> m_RequestIndexes = [];
    private int m_MaxIndexCount = -1;

    /// <summary>Items in a packet.</summary>
    public int packetSize { get; private set; } = 20;

    /// <summary>Packets that are wanted at once.</summary>
    public int packetCount { get; private set; } = 5;

    public bool isInitialized { get; private set; }

    public TFilter GetFilter() => paging.filter;

    public TSort GetSort() => paging.sort;

    public void Initialize(int packetSize, int packetCount, Action<TResponse, int>? onFinish)
    {
        this.packetSize = packetSize;
        this.packetCount = packetCount;
        Initialize(onFinish);
    }

    /// <summary>Begins anew; the callback gets the first window, and how long the whole list is.</summary>
    public void Initialize(Action<TResponse, int>? onFinish)
    {
        Clear();
        isInitialized = true;
        m_RequestIndexes.Add(0);
        m_LoadPacketIndexes.UnionWith(Enumerable.Range(0, packetCount));
        paging.GetPaging(packetSize * packetCount, 0, (result, totalCount) =>
        {
            m_MaxIndexCount = (totalCount + packetSize - 1) / packetSize;
            onFinish.Call(result, totalCount);
        });
    }

    public void Refresh(Action<TResponse, int>? onFinish) => Initialize(onFinish);

    /// <summary>Without a filter nothing changes, and the callback gets nothing.</summary>
    public void ChangeFilter(TFilter? filter, Action<TResponse?, int>? onFinish)
    {
        if (filter is null)
        {
            onFinish.Call(default, 0);
            return;
        }

        paging.filter = filter;
        Refresh(onFinish);
    }

    /// <summary>Without a sort nothing changes, and the callback gets nothing.</summary>
    public void ChangeSort(TSort? sort, Action<TResponse?, int>? onFinish)
    {
        if (sort is null)
        {
            onFinish.Call(default, 0);
            return;
        }

        paging.sort = sort;
        Refresh(onFinish);
    }

    /// <summary>Loads what is missing around a packet; the callback gets nothing when all is there, or was asked for before.</summary>
    public void Paging(int requestIndex, Action<TResponse?, PagingData>? onFinish)
    {
        int index = requestIndex < 0 ? 0 : Math.Min(requestIndex, m_MaxIndexCount - 1);
        List<int> missing = m_RequestIndexes.Add(index) ? GetLoadIndexList(index) : [];
        if (missing.Count == 0)
        {
            onFinish.Call(default, default);
            return;
        }

        int first = missing[0];
        int wanted = missing[^1] - first + 1;
        int loaded = Math.Clamp(MAX_REQUEST_SIZE / packetSize, 1, wanted);
        m_LoadPacketIndexes.UnionWith(Enumerable.Range(first, loaded));
        if (loaded < wanted)
        {
            // The rest comes when the index is asked for again.
            m_RequestIndexes.Remove(index);
        }

        paging.GetPaging(loaded * packetSize, first * packetSize, (result, totalCount) => onFinish.Call(result, new PagingData(totalCount, first * packetSize)));
    }

    public void Clear()
    {
        isInitialized = false;
        m_MaxIndexCount = 0;
        m_LoadPacketIndexes.Clear();
        m_RequestIndexes.Clear();
    }

    /// <summary>The packets of the window around an index that weren't asked for yet.</summary>
    private List<int> GetLoadIndexList(int index)
    {
        int start = index - (packetCount / 2);
        if (start + packetCount > m_MaxIndexCount)
        {
            start = m_MaxIndexCount - packetCount;
        }

        int end = start + packetCount;
        List<int> missing = [];
        for (int i = Math.Max(start, 0); i < end; i++)
        {
            if (!m_LoadPacketIndexes.Contains(i))
            {
                missing.Add(i);
            }
        }

        return missing;
    }
}
