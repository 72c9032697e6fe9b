using System;
using App.Network.Entity.Magic;

namespace App.Network.Service.My;

/// <summary>The magic that the player has learnt.</summary>
public sealed class MyMagics() : MyRequest("/my/magics")
{
    public void Get(Action<Magic[]>? onSuccess)
    {
        Begin();
        GetJson(Values(onSuccess), null);
    }

    /// <summary>The player has seen the new ones.</summary>
    public void DropNewPost(Action? onSuccess)
    {
        Begin("dropNew");
        PostJson(NoBody, Nothing(onSuccess), null);
    }
}
