using System;
using System.Collections.Generic;
using App.General;
using App.General.PagingRequstInterface;
using App.Network.Entity.MonsterDex;
using App.Network.Service.My;
using App.Work;
using Engine;
using Fwk.Core;

namespace App.Sequence.MonsterDictionary;

/// <summary>The book's entries. The first hundred come at once, the others when the player leafs to them.</summary>
public sealed class Model : Component
{
    private readonly Dictionary<int, MonsterDexWork> m_MonsterDataDictionary = [];
    private readonly PagingRequest<PagingResponse, object?, object?> m_PagingRequest =
        PagingRequestCreator.Create<PagingResponse, object?, object?>(new Paging());

    private MonsterDexWork?[] m_ContentList = [];

    public bool ready { get; private set; }

    public int totalCount => m_ContentList.Length;

    /// <summary>Kinds that have joined the player.</summary>
    public int totalCountJoinTypes { get; private set; }

    public void Setup() => m_PagingRequest.Initialize((response, count) =>
    {
        m_ContentList = new MonsterDexWork?[count];
        Store(response, 0);
        ready = true;
    });

    /// <summary>Nothing while it hasn't come, and for a monster that the master data lack.</summary>
    public MonsterDexWork? GetContent(int index) => m_ContentList[index];

    /// <param name="ratio">How far the player has leafed: 1 is the end.</param>
    /// <param name="onFinish">Runs when more entries have come.</param>
    public void LoadData(float ratio, Action onFinish)
    {
        int index = (int)MathF.Round(ratio * (totalCount / m_PagingRequest.packetSize));
        m_PagingRequest.Paging(index, (response, data) =>
        {
            if (response is not null && !IsDestroyed)
            {
                Store(response, data.offset);
                onFinish.Call();
            }
        });
    }

    /// <summary>Entries that have come into the book since it was opened wait for the next time.</summary>
    private void Store(PagingResponse response, int offset)
    {
        for (int i = 0; i < response.values.Length && offset + i < m_ContentList.Length; i++)
        {
            MonsterDex entry = response.values[i];
            if (!m_MonsterDataDictionary.TryGetValue(entry.monsterId, out MonsterDexWork? work)
                && MonsterDexWork.Create(entry.monsterId, entry.collectionNo, entry.winCount, entry.joinCount) is { } made)
            {
                m_MonsterDataDictionary.Add(entry.monsterId, work = made);
            }

            m_ContentList[offset + i] ??= work;
        }

        totalCountJoinTypes = response.listInfo?.totalCountJoinTypes ?? totalCountJoinTypes;
    }

    private sealed record PagingResponse(MonsterDex[] values, ListInfo? listInfo);

    /// <summary>The book as the server has it. There is nothing to sort or to leave out.</summary>
    private sealed class Paging : IPaging<PagingResponse, object?, object?>
    {
        public object? filter { get; set; }

        public object? sort { get; set; }

        public void GetPaging(int limit, int offset, Action<PagingResponse, int> onFinish) =>
            new MyMonsterDexes().GetPaging((values, listInfo, totalCount) => onFinish(new PagingResponse(values, listInfo), totalCount), limit, offset);
    }
}
