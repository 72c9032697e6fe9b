/*
 * Opens the windows and messages of the chest list; the caller hands in what each button does. The
 * chest windows also take the screen's model and the ways to pay that MakeChoices lists, so
 * m_Model must be set by then. The messages look up their texts by id and go through MessageBox.
 */
using System;
using App.UI;
using App.Work;

namespace App.Sequence.TreasureBox;

public sealed partial class View
{
    /// <summary>For a chest whose time runs.</summary>
    public void ShowOpenBoxWindow(TreasureBoxSlotWork slotWork, Action onClickGem, Action onClickKey, Action onClose) => TreasureBoxWindow.Show(
        Texts.Get("TREASURE_CHEST_OPEN_NOW"), slotWork, m_Model, false, null, null, null, onClose, MakeChoices(slotWork, onClickGem, onClickKey));

    /// <summary>For a chest on ice, as long as there is a free place.</summary>
    public void ShowFreeThawWindow(TreasureBoxSlotWork slotWork, bool isShowExtinctionTime, Action onClickThaw, Action onClickGem, Action onClickKey, Action onClose) =>
        TreasureBoxFreeThawWindow.Show(slotWork, m_Model, isShowExtinctionTime, onClickThaw, null, null, onClose, MakeChoices(slotWork, onClickGem, onClickKey));

    /// <summary>The same without a free place: the player can buy one.</summary>
    public void ShowThawSlotByGemWindow(
        TreasureBoxSlotWork slotWork, bool isShowExtinctionTime, Action onClickExtendSlot, Action onClickGem, Action onClickKey, Action onClose) => TreasureBoxWindow.Show(
        Texts.Get("TREASURE_CHEST_OPEN_NOW_FULL"),
        slotWork,
        m_Model,
        isShowExtinctionTime,
        onClickExtendSlot,
        null,
        null,
        onClose,
        MakeChoices(slotWork, onClickGem, onClickKey));

    public void ShowWarningShortWalkStone(Action onYes) =>
        MessageBox.ShowYesNo(Texts.Get("ERROR_GEM_SHOP_SHORTAGE_GEM"), Texts.Get("SYSTEM_DIALOG_ATTENTION"), onYes, null, null, MessageBox.WARNING_PARAMETER);

    public void ShowWarningExtinctionSlot() => ShowNotice("TREASURE_CHEST_LOST", null);

    public void ShowNotice(string textId, Action? onClickClose) =>
        MessageBox.Show(Texts.Get(textId), Texts.Get("SYSTEM_DIALOG_INFORMATION"), onClickClose, null, MessageBox.WARNING_PARAMETER);

    /// <summary>A chest without a time costs no walk stones.</summary>
    private TreasureBoxChoice.Content[] MakeChoices(TreasureBoxSlotWork slotWork, Action onClickGem, Action onClickKey)
    {
        // The price in keys is a fixed 1, whatever the chest, and this choice is in both lists.
        TreasureBoxChoice.Content key = new(Texts.Get("TREASURE_CHEST_OPEN_KEY"), 1, TreasureBoxChoice.SpendType.Key, onClickKey);
        // The pattern fails for a slot whose boxWork is null as well as for an intervalTime of 0,
        // and both leave the key alone. With an intervalTime of 3600 the key comes first, then the
        // walk stones at the price that the model works out for this slot.
        return slotWork.boxWork is { intervalTime: > 0 }
            ? [key, new(Texts.Get("TREASURE_CHEST_OPEN_WALKSTONE"), m_Model.GetRequiredWalkStoneToOpen(slotWork), TreasureBoxChoice.SpendType.WalkStone, onClickGem)]
            : [key];
    }
}
