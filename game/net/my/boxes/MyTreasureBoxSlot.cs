using System;
using App.Network.Entity.TreasureBoxSlot;

namespace App.Network.Service.My;

/// <summary>The one slot that the player should be told about.</summary>
public sealed class MyTreasureBoxSlot() : MyRequest("/my/treasureBoxSlot")
{
    /// <summary>What to tell.</summary>
    public enum NotifyType
    {
        /// <summary>The slot that is lost first.</summary>
        EarliestLostSlot = 0,

        /// <summary>The box that can be opened first.</summary>
        EarliestCanOpen = 1,
    }

    public void Get(NotifyType notifyTypeEnum, Action<TreasureBoxSlotNotify>? onSuccess)
    {
        Begin(query: "notifyType=" + ToWord(notifyTypeEnum));
        GetJson(Data(onSuccess), null);
    }
}
