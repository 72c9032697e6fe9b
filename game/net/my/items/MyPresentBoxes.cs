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

    /// <summary>Gets all pages, one after the other.</summary>
    /// <param name="sortEnum">The order.</param>
    /// <param name="onSuccess">Takes each page, and whether it is the last.</param>
    public void Get(Sort sortEnum, Action<PresentBoxAndIsNew[], bool>? onSuccess) => GetPages("_sort=" + ToWord(sortEnum), onSuccess);

    /// <param name="sortEnum">The order.</param>
    /// <param name="onSuccess">Takes the page, and how many there are.</param>
    /// <param name="pagingLimit">Length of the page.</param>
    /// <param name="pagingOffset">Where it begins.</param>
    public void GetPaging(Sort sortEnum, Action<PresentBoxAndIsNew[], int>? onSuccess, int pagingLimit, int pagingOffset)
    {
        Begin(query: "_sort=" + ToWord(sortEnum));
        GetJson(Page(onSuccess), null, limit: pagingLimit, offset: pagingOffset);
    }

    /// <summary>The player has seen the new ones.</summary>
    public void DropNewPost(Action? onSuccess)
    {
        Begin("dropNew");
        PostJson(NoBody, Nothing(onSuccess), null);
    }

    /// <param name="id">The presents to receive.</param>
    /// <param name="onSuccess">Takes what became of each.</param>
    public void ReceivePost(string[] id, Action<ReceiveResult[]>? onSuccess)
    {
        Begin("receive");
        PostJson(id, Values(onSuccess), null);
    }
}
