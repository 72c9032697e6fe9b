/*
 * Fetches the player's abnormal state as one object; no failure handler is passed, so callers hear
 * only of success.
 */
using System;
using App.Network.Entity.Abnormal;

namespace App.Network.Service.My;

/// <summary>The player's abnormal state.</summary>
public sealed class MyAbnormal() : MyRequest("/my/abnormal")
{
    public void Get(Action<PlayerAbnormal>? onSuccess)
    {
        Begin();
        GetJson(Data(onSuccess), null);
    }
}
