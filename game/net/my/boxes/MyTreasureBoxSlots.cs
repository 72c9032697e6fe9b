using System;
using App.Network.Entity.TreasureBoxSlot;
using App.Network.Entity.TreasureSlotShop;

namespace App.Network.Service.My;

/// <summary>The player's slots for treasure boxes.</summary>
public sealed class MyTreasureBoxSlots() : MyRequest("/my/treasureBoxSlots")
{
    /// <summary>Which slots to get.</summary>
    public enum Filter
    {
        Discovered = 0,
        Unlocked = 1,
    }

    /// <summary>Which slots come first.</summary>
    public enum Sort
    {
        SlotCreatedAsc = 0,
        RemainAsc = 1,
        RemainDesc = 2,
    }

    /// <summary>Why no slot was bought.</summary>
    public enum FailureReason
    {
        MaxTreasureBoxSlot = 0,
    }

    /// <summary>Gets all pages, one after the other.</summary>
    /// <param name="filterEnum">Which slots.</param>
    /// <param name="sortEnum">The order.</param>
    /// <param name="onSuccess">Takes each page, what there is to say of the whole, and whether it is the last.</param>
    public void Get(Filter filterEnum, Sort sortEnum, Action<TreasureBoxSlot[], ListInfo?, bool>? onSuccess) =>
        GetPages(GetQuery(filterEnum, sortEnum), onSuccess);

    /// <param name="filterEnum">Which slots.</param>
    /// <param name="sortEnum">The order.</param>
    /// <param name="onSuccess">Takes the page, what there is to say of the whole, and how many there are.</param>
    /// <param name="pagingLimit">Length of the page.</param>
    /// <param name="pagingOffset">Where it begins.</param>
    public void GetPaging(
        Filter filterEnum, Sort sortEnum, Action<TreasureBoxSlot[], ListInfo?, int>? onSuccess, int pagingLimit, int pagingOffset)
    {
        Begin(query: GetQuery(filterEnum, sortEnum));
        GetJson(Page(onSuccess), null, limit: pagingLimit, offset: pagingOffset);
    }

    /// <summary>Buys one more slot.</summary>
    public void ExpandPost(Product product, Action<ExpandTreasureSlotResult>? onSuccess, Action<FailureReason>? onFailure)
    {
        Begin("expand");
        PostJson(product, Data(onSuccess), Claim(onFailure, GetFailureReason));
    }

    private static string GetQuery(Filter filterEnum, Sort sortEnum) => $"_filter={ToWord(filterEnum)}&_sort={ToWord(sortEnum)}";

    private static FailureReason? GetFailureReason(ErrorInfo error) =>
        error.code == NetworkError.BAD_REQUEST_MAX_TREASURE_BOX_SLOT ? FailureReason.MaxTreasureBoxSlot : null;
}
