using System;
using App.General.PagingRequstInterface;
using App.Network.Entity.TreasureBoxSlot;
using App.Network.Service.My;
using Engine;

namespace App.Sequence.TreasureBox;

// How the slots come from the server, page by page. The shop pages those in hand in the same way.
public sealed partial class Model : Component
{
    /// <summary>Which slots a source gives.</summary>
    public sealed class Filter(MyTreasureBoxSlots.Filter filter) : IFilter
    {
        public readonly MyTreasureBoxSlots.Filter filter = filter;

        public static implicit operator Filter(MyTreasureBoxSlots.Filter filter) => new(filter);

        public static implicit operator MyTreasureBoxSlots.Filter(Filter filter) => filter.filter;
    }

    /// <summary>In which order they come.</summary>
    public sealed class Sort(MyTreasureBoxSlots.Sort sort) : ISort
    {
        public readonly MyTreasureBoxSlots.Sort sort = sort;

        public static implicit operator Sort(MyTreasureBoxSlots.Sort sort) => new(sort);

        public static implicit operator MyTreasureBoxSlots.Sort(Sort sort) => sort.sort;
    }

    /// <summary>One page, and what there is to say of the whole.</summary>
    public sealed class Response(TreasureBoxSlot[] slots, ListInfo? listInfo) : IResponse
    {
        public readonly TreasureBoxSlot[] slots = slots;
        public readonly ListInfo? listInfo = listInfo;
    }

    /// <summary>Gives the player's slots as one list.</summary>
    public class Paging(Filter initialFilter, Sort initialSort) : IPaging<Response, Sort, Filter>
    {
        public virtual Filter filter { get; set => field = value ?? field; } = initialFilter;

        public virtual Sort sort { get; set => field = value ?? field; } = initialSort;

        public virtual void GetPaging(int limit, int offset, Action<Response, int> onFinish) => new MyTreasureBoxSlots().GetPaging(
            filter, sort, (slots, listInfo, totalCount) => onFinish(new Response(slots, listInfo), totalCount), limit, offset);
    }
}
