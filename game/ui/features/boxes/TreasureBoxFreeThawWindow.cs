using System;
using App.Work;
using Fwk.Core;
using Fwk.Graphics;

namespace App.UI;

/// <summary>Offers to thaw a frozen treasure box, or to open it at once.</summary>
public sealed class TreasureBoxFreeThawWindow : TreasureBoxDialog
{
    private Action? m_OnClickThaw;
    private Action? m_OnOpen;
    private Action? m_OnClose;

    /// <inheritdoc cref="TreasureBoxWindow.IKeyResolver"/>
    public interface IKeyResolver
    {
        bool isExistKeys { get; }
    }

    /// <param name="slotWork">The box in its slot.</param>
    /// <param name="keyResolver">Without keys, none can be used.</param>
    /// <param name="isShowExtinctionTime">Whether to count down to the end of the slot.</param>
    /// <param name="onClickThaw">Runs at the press.</param>
    /// <param name="onClickCancel">Runs at the close button and the back key.</param>
    /// <param name="onOpen">Runs when the window has opened.</param>
    /// <param name="onClose">Runs when it has closed.</param>
    /// <param name="contents">The ways to open it.</param>
    public static void Show(
        TreasureBoxSlotWork slotWork, IKeyResolver keyResolver, bool isShowExtinctionTime, Action? onClickThaw,
        Action? onClickCancel, Action? onOpen, Action? onClose, params TreasureBoxChoice.Content[] contents) =>
        Dialogs.LoadHoldingBackKey<TreasureBoxFreeThawWindow>("Prefabs/UI/TreasureBoxFreeThawWindow", UIRoot.Foreground, window =>
        {
            (window.m_OnClickThaw, window.m_OnOpen, window.m_OnClose) = (onClickThaw, onOpen, onClose);
            window.Setup(Texts.Get("TREASURE_CHEST_OPEN_NOW_FULL"), slotWork, keyResolver.isExistKeys, isShowExtinctionTime, onClickCancel, contents);
        });

    public void OnClickThaw() => Decide(m_OnClickThaw);

    protected override void Decide(Action? action) => TryAction(action);

    protected override void Activate()
    {
        base.Activate();
        m_OnOpen.Call();
    }

    protected override void OnClosed() => m_OnClose.Call();
}
