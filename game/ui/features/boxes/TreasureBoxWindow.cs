using System;
using App.Work;
using Fwk.Core;
using Fwk.Graphics;

namespace App.UI;

/// <summary>Offers to open a treasure box at once, and where a frozen one keeps its slot, to have one slot more.</summary>
public sealed class TreasureBoxWindow : TreasureBoxDialog
{
    private Action? m_OnClickExtendSlot;
    private Action? m_OnClose;

    /// <summary>The screen, which knows what the player owns.</summary>
    public interface IKeyResolver
    {
        bool isExistKeys { get; }
    }

    /// <param name="message">The question; a slot that runs out, or is frozen, brings its own.</param>
    /// <param name="slotWork">The box in its slot.</param>
    /// <param name="keyResolver">Without keys, none can be used.</param>
    /// <param name="isShowExtinctionTime">Whether to count down to the end of the slot.</param>
    /// <param name="onClickExtendSlot">Without it there is no such button.</param>
    /// <param name="onClickCancel">Runs at the close button and the back key.</param>
    /// <param name="onOpen">Runs before the window opens.</param>
    /// <param name="onClose">Runs after every answer, before the window closes.</param>
    /// <param name="contents">The ways to open it.</param>
    public static void Show(
        string message, TreasureBoxSlotWork slotWork, IKeyResolver keyResolver, bool isShowExtinctionTime, Action? onClickExtendSlot,
        Action? onClickCancel, Action? onOpen, Action? onClose, params TreasureBoxChoice.Content[] contents) =>
        Dialogs.LoadHoldingBackKey<TreasureBoxWindow>("Prefabs/UI/TreasureBoxWindow", UIRoot.Foreground, window =>
        {
            (window.m_OnClickExtendSlot, window.m_OnClose) = (onClickExtendSlot, onClose);
            window.ShowMainButton(onClickExtendSlot is not null);
            bool isFrozen = !isShowExtinctionTime && slotWork.slotType == TreasureBoxSlotWork.SlotType.Frozen;
            string question = isFrozen ? Texts.Get("TREASURE_CHEST_OPEN_NOW_FULL") : message;
            window.Setup(question, slotWork, keyResolver.isExistKeys, isShowExtinctionTime, onClickCancel, contents);
            onOpen.Call();
        });

    public void OnClickExtendSlot() => Decide(m_OnClickExtendSlot);

    protected override void Decide(Action? action) => TryAction(() =>
    {
        try
        {
            action.Call();
        }
        finally
        {
            m_OnClose.Call();
        }
    });
}
