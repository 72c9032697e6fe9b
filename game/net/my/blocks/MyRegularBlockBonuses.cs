using System;
using App.Network.Entity.BlockBonus;

namespace App.Network.Service.My;

/// <summary>The bonus that comes regularly for all of the player's blocks.</summary>
public sealed class MyRegularBlockBonuses() : MyRequest("/my/regularBlockBonuses")
{
    /// <param name="onSuccess">Takes whether one waits.</param>
    public void Get(Action<NotReceivedRegularBlockBonus>? onSuccess)
    {
        Begin();
        GetJson(Data(onSuccess), null);
    }

    /// <param name="onSuccess">Takes what the bonus brought.</param>
    public void Post(Action<RegularBlockBonusReceivedResult>? onSuccess)
    {
        Begin();
        PostJson(NoBody, Data(onSuccess), null);
    }
}
