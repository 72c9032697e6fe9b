using System;
using App.General.PagingRequstInterface;
using App.Network.Entity.Item;
using App.Network.Service.My;

namespace App.Sequence.ItemBox;

/// <summary>Gives the bag page by page, as the server lists it.</summary>
internal sealed class PagingItem : IPaging<Item[], ItemBoxSortFilter.Sort, MyInventory.Filter>
{
    public MyInventory.Filter filter { get; set; }

    public ItemBoxSortFilter.Sort sort { get; set; }

    public void GetPaging(int limit, int offset, Action<Item[], int> onFinish) => new MyInventory().GetPaging(filter, onFinish, limit, offset);
}
