using System;
using App.Network.Entity.PresentBox;

namespace App.Network.Service.My;

/// <summary>The presents that wait for the player.</summary>
public sealed class MyPresentBoxes() : MyRequest("/my/presentBoxes")
{
    /// <summary>Which presents come first.</summary>
    public enum Sort
    {
        New = 0,
        Walk_stone = 1,
        Treasure_box_key = 2,
        Item = 3,
    }

    /// <param name="sortEnum">The order.</param>
    /// <param name="onSuccess">Takes the page, and how many there are.</param>
    /// <param name="pagingLimit">Length of the page.</param>
    /// <param name="pagingOffset">Where it begins.</param>
    public void GetPaging(Sort sortEnum, Action<PresentBoxAndIsNew[], int>? onSuccess, int pagingLimit, int pagingOffset)
    {
        Begin(query: "_sort=" + ToWord(sortEnum));
        GetJson(Page(onSuccess), null, limit: pagingLimit, offset: pagingOffset);
    }

    /// <param name="id">The presents to receive.</param>
    /// <param name="onSuccess">Takes what became of each.</param>
    public void ReceivePost(string[] id, Action<ReceiveResult[]>? onSuccess)
    {
        Begin("receive");
        PostJson(id, Values(onSuccess), null);
    }
}
