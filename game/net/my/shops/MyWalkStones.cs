/*
 * Reads the player's walk stones with a plain GET; the caller gets one object, and no callback for
 * failure.
 */
using System;
using App.Network.Entity.WalkStone;

namespace App.Network.Service.My;

/// <summary>The player's walk stones.</summary>
public sealed class MyWalkStones() : MyRequest("/my/walkStones")
{
    public void Get(Action<WalkStone>? onSuccess)
    {
        Begin();
        GetJson(Data(onSuccess), null);
    }
}
