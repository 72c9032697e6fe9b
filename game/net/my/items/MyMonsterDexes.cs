using System;
using App.Network.Entity.MonsterDex;

namespace App.Network.Service.My;

/// <summary>The player's dictionary of monsters.</summary>
public sealed class MyMonsterDexes() : MyRequest("/my/monsterDexes")
{
    /// <summary>Gets all pages, one after the other.</summary>
    /// <param name="onSuccess">Takes each page, what there is to say of the whole, and whether it is the last.</param>
    public void Get(Action<MonsterDex[], ListInfo?, bool>? onSuccess) => GetPages("", onSuccess);

    /// <param name="onSuccess">Takes the page, what there is to say of the whole, and how many there are.</param>
    /// <param name="pagingLimit">Length of the page.</param>
    /// <param name="pagingOffset">Where it begins.</param>
    public void GetPaging(Action<MonsterDex[], ListInfo?, int>? onSuccess, int pagingLimit, int pagingOffset)
    {
        Begin();
        GetJson(Page(onSuccess), null, limit: pagingLimit, offset: pagingOffset);
    }
}
