using System;
using App.Network.Entity.BlockBonus;

namespace App.Network.Service.My;

/// <summary>The bonuses for full blocks.</summary>
public sealed class MyBlockBonuses() : MyRequest("/my/blockBonuses")
{
    /// <param name="onSuccess">Takes the bonus that waits, if there is one.</param>
    public void Get(Action<NotReceivedBlockBonus>? onSuccess)
    {
        Begin();
        GetJson(Data(onSuccess), null);
    }

    /// <param name="receiving">The bonus, and which of its kinds the player takes.</param>
    /// <param name="onSuccess">Takes what it brought.</param>
    public void Post(Receiving receiving, Action<BlockBonusReceivedResult>? onSuccess)
    {
        Begin();
        PostJson(receiving, Data(onSuccess), null);
    }
}
