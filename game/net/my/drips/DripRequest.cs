using System;

namespace App.Network.Service.My;

/// <summary>What both kinds of drips have in common: a list of them, and the draw of a product.</summary>
public abstract class DripRequest<TDrip, TResult>(string path) : MyRequest(path)
    where TResult : class
{
    /// <summary>Which drips come first.</summary>
    public enum Sort
    {
        Enabled = 0,
        New = 1,
        SortNumber = 2,
    }

    /// <summary>Gets all pages, one after the other.</summary>
    /// <param name="sortEnum">The order.</param>
    /// <param name="onSuccess">Takes each page, and whether it is the last.</param>
    public void Get(Sort sortEnum, Action<TDrip[], bool>? onSuccess) => GetPages("_sort=" + ToWord(sortEnum), onSuccess);

    /// <param name="sortEnum">The order.</param>
    /// <param name="onSuccess">Takes the page, and how many there are.</param>
    /// <param name="pagingLimit">Length of the page.</param>
    /// <param name="pagingOffset">Where it begins.</param>
    public void GetPaging(Sort sortEnum, Action<TDrip[], int>? onSuccess, int pagingLimit, int pagingOffset)
    {
        Begin(query: "_sort=" + ToWord(sortEnum));
        GetJson(Page(onSuccess), null, limit: pagingLimit, offset: pagingOffset);
    }

    /// <param name="id">The drip.</param>
    /// <param name="onSuccess">Takes the product, and what it cost.</param>
    /// <param name="onFailure">There is no such drip any more.</param>
    public void DripPost(int id, Action<TResult>? onSuccess, Action? onFailure)
    {
        Begin($"{id}/drip");
        PostJson(
            NoBody, Data(onSuccess), Claim(onFailure, error => error is { status: NetworkError.STATUS_NOT_FOUND, code: NetworkError.NOT_FOUND }));
    }
}
