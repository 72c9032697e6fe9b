/*
 * Opens the bag's windows over the list. The item windows and message boxes take hold of touches
 * through HoldTouches and are handed the action that releases them. The status window works
 * differently: it is kept in a field, and UpdatePlayerStatusWindow fills it anew after an item was
 * used. Where there is nothing to show, the two result methods call the close action at once, so
 * the caller's flow goes on in either case.
 */
using System;
using App.Data;
using App.UI;
using App.Work;
using Engine;
using Fwk.Core;
using Fwk.Graphics;

namespace App.Sequence.ItemBox;

public sealed partial class View
{
    [Authored] private GameObject m_PlayerStatusWindowPrefab = null!;
    [Authored] private GameObject m_MagicLevelUpProductionPrefab = null!;

    private PlayerStatusWindow? m_PlayerStatusWindow;

    public void ShowItemUseWindow(ItemWork itemWork, Action onYes, Action onNo) =>
        ItemWindow.ShowUseItem(itemWork, Texts.Get("SYSTEM_ITEM_USE_COMFIRM", itemWork.name), onYes, onNo, HoldTouches());

    /// <summary>
    /// The message takes a question mark as its second value, not a number of pieces.
    /// </summary>
    public void ShowItemUseToLimitWindow(ItemWork itemWork, Action onYes, Action onNo) =>
        ItemWindow.ShowUseItemToLimit(itemWork, Texts.Get("SYSTEM_ITEM_USE_COMFIRM_MULTI", itemWork.name, "?"), onYes, onNo, HoldTouches());

    /// <summary>Warns that some of it is in force already.</summary>
    public void ShowEfficancyWarningWindow(ItemWork itemWork, Action onYes, Action onNo)
    {
        string names = string.Join(Texts.Get("SYSTEM_ICON_SIGN_POINT"), Model.GetDuplicationEfficacyNameList(itemWork));
        Action release = HoldTouches();
        // The release is a callback of its own, so neither onYes nor onNo has to let go of the
        // touches.
        MessageBox.ShowYesNo(
            Texts.Get("ITEM_BOX_EFFICACY_ALREADY", names), Texts.Get("SYSTEM_DIALOG_ATTENTION"), onYes, onNo, _ => release(), MessageBox.WARNING_PARAMETER);
    }

    public void ShowItemDetailWindow(ItemWork itemWork) => ItemDetail.Show(itemWork, null, "", null, HoldTouches());

    public void ShowItemEquipWindow(ItemWork itemWork, Action onClickEquip) =>
        ItemDetail.Show(itemWork, null, Texts.Get("SYSTEM_BUTTON_EQUIP"), onClickEquip, HoldTouches());

    public void ShowItemSellWindow(ItemWork itemWork, Action onAction) =>
        ItemDetail.Show(itemWork, null, Texts.Get("SYSTEM_TAB_SELL", itemWork.name), onAction, HoldTouches());

    /// <summary>Not all items have something to say.</summary>
    public void ShowResultUsingItem(ItemWork itemWork, Action onClose)
    {
        // A text id of 0 counts as no message, just like an item without data.
        if (Database.instance?.GetItemData(itemWork.itemId) is { usedTextId: not 0 and var textId })
        {
            ShowMessage("SYSTEM_DIALOG_INFORMATION", LocalizeManager.instance!.GetServerText(textId), onClose);
        }
        else
        {
            onClose();
        }
    }

    /// <summary>Shows how the player's magic grows.</summary>
    public void ShowResultOfUsedMagicBook(ItemWork itemWork, int useItemCount, Action onClickClose)
    {
        // Reads just the group's first efficacy; a missing group leads to a lookup of id 0. If a
        // step yields nothing, the prefab included, the close action runs instead.
        if (Database.instance is { } data
            && data.GetMagicbookEfficacyData(data.GetEfficacyGroup(itemWork.efficacyGroupId)?.efficacyDataId1 ?? 0) is { } book
            && MagicLevelUpProduction.InstaniatePrefab(m_MagicLevelUpProductionPrefab) is { } production)
        {
            // The gain covers all pieces used: 3 books with a value of 10 give 30.
            production.Setup(book.efficacyDefineId, useItemCount * book.efficacyValue, onClickClose);
        }
        else
        {
            onClickClose();
        }
    }

    public void ShowFailedItem(string messageId) => ShowMessage("SYSTEM_DIALOG_INFORMATION", Texts.Get(messageId), null);

    public void ShowFailedToUseItem(ItemWork itemWork) => ShowMessage("SYSTEM_DIALOG_ATTENTION", Texts.Get("SYSTEM_ITEM_NOT_USE", itemWork.name), null);

    public void ShowFailedToExtendTreasureSlot() => ShowMessage("SYSTEM_DIALOG_ATTENTION", Texts.Get("TREASURE_CHEST_ADD_SLOT_FAIL"), null);

    public void ShowPlayerStatusWindow()
    {
        // Takes away an open window first: the field holds one, and a second would leave the
        // earlier one with nobody to close it.
        ClosePlayerStatusWindow();
        m_PlayerStatusWindow = Utilities.InstantiateUI<PlayerStatusWindow>(m_PlayerStatusWindowPrefab, UIRoot.Foreground);
        UpdatePlayerStatusWindow();
    }

    public void ClosePlayerStatusWindow() => Utilities.SafeDestroy(ref m_PlayerStatusWindow);

    private void UpdatePlayerStatusWindow()
    {
        // Does nothing while no window is open, which lets ReflectInventory call it without
        // checking.
        if (m_PlayerStatusWindow is { } window && GameWork.instance is { playerWork: { } player } game)
        {
            window.Setup(player.name, player.lvExp, player.currentHp, player.maxHp, player.currentMp, player.maxMp);
            PlayerStatusUtil.SetPlayerEfficacyIcon(window, player, game.efficacyIconWorkList);
        }
    }

    private void ShowMessage(string titleId, string message, Action? onClose)
    {
        Action release = HoldTouches();
        MessageBox.Show(message, Texts.Get(titleId), onClose, _ => release());
    }
}
