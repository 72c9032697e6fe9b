using System;

namespace App.Network.Service.My;

/// <summary>The skins that the player owns.</summary>
public sealed class MyUsableSkins() : MyRequest("/my/usableSkins")
{
    /// <param name="onSuccess">Takes a page of ids and how many there are.</param>
    /// <param name="pagingLimit">Length of the page.</param>
    /// <param name="pagingOffset">Where it begins.</param>
    public void GetPaging(Action<int[], int>? onSuccess, int pagingLimit, int pagingOffset)
    {
        Begin();
        GetJson(Page(onSuccess), null, limit: pagingLimit, offset: pagingOffset);
    }
}
