using System;
using App.Data;
using App.General;
using App.Work;
using Engine;
using Fwk.Core;
using Fwk.Scene;

namespace App.UI;

/// <summary>Makes the player's bag larger where a screen finds it full: by an item for that, or for walk stones. It keeps touches from the screen until it is over.</summary>
public sealed class ItemBoxExpansionProduction : Component
{
    [Authored] private CanvasGroup m_CanvasGroup = null!;
    [Authored] private ItemBoxExpansionWindow m_UseItemWindow = null!;
    [Authored] private ItemBoxExpansionWindow m_ItemBoxExpansionWindow = null!;

    private Action? m_OnSuccess;
    private Action<FailureReason>? m_OnFailure;
    private Action<int>? m_OnUpdateInventoryCount;
    private bool m_IsFinished = true;

    public enum FailureReason
    {
        Canceled,
        NoMoreExpansion,

        /// <summary>The player wants to get some.</summary>
        ShortWalkstone,
    }

    /// <param name="onSuccess">Runs when the player has read that it worked.</param>
    /// <param name="onFailure">Says why it didn't. Who would rather keep the item hears nothing.</param>
    /// <param name="onUpdateInventoryCount">Gets how much the bag holds, as soon as it does.</param>
    public void Open(Action? onSuccess, Action<FailureReason>? onFailure, Action<int>? onUpdateInventoryCount)
    {
        m_CanvasGroup.BlocksRaycasts = true;
        m_IsFinished = false;
        (m_OnSuccess, m_OnFailure, m_OnUpdateInventoryCount) = (onSuccess, onFailure, onUpdateInventoryCount);
        if (GameWork.instance?.expansionItemBoxItemWork is { count: > 0 } item)
        {
            AskForItem(item);
        }
        else
        {
            m_ItemBoxExpansionWindow.Open(Purchase, () => Fail(FailureReason.Canceled));
        }
    }

    protected override void OnCreate() => m_CanvasGroup.BlocksRaycasts = false;

    private static string GetUsedText(int itemId) =>
        Database.instance?.GetItemData(itemId) is { } item && LocalizeManager.instance is { } texts ? texts.GetServerText(item.usedTextId) : "";

    private void AskForItem(ItemWork item)
    {
        WorkUtilities.GetExpansionItemBoxItem(out _, out _, out int expansionCount);
        m_UseItemWindow.Open(
            Texts.Get("ITEM_BOX_ADD_SLOT_ITEM", expansionCount),
            ItemUtilities.GetCountText(item.count),
            () => Expand(ItemPurchaser.ExpansionItemBoxUsingItem, item.itemId),
            () => Finish(null));
        StartRoutine(this.CallAfterWaitForSeconds(0.3f, SoundSetting.PlaySound, SoundSetting.Type.Info));
    }

    private void Purchase()
    {
        WorkUtilities.GetExpansionItemBoxItem(out int itemId, out int price, out _);
        if ((GameWork.instance?.walkStone ?? 0) < price)
        {
            MessageBox.ShowYesNo(
                Texts.Get("ERROR_GEM_SHOP_SHORTAGE_GEM"),
                Texts.Get("SYSTEM_DIALOG_ATTENTION"),
                () => Fail(FailureReason.ShortWalkstone),
                () => Fail(FailureReason.Canceled),
                parameter: MessageBox.WARNING_PARAMETER);
        }
        else
        {
            Expand(ItemPurchaser.ExpansionItemBoxUsingWalkStone, itemId);
        }
    }

    /// <summary>The back key waits for the answer; the screen would be left before it.</summary>
    private void Expand(Action<Action<int>, Action> pay, int itemId)
    {
        IDisposable backKey = Owns(BackKey.Hold());
        pay(
            capacity =>
            {
                backKey.Dispose();
                Succeed(GetUsedText(itemId), capacity);
            },
            () =>
            {
                backKey.Dispose();
                Refuse();
            });
    }

    private void Succeed(string message, int capacity)
    {
        Guard.Call(() => m_OnUpdateInventoryCount.Call(capacity), this);
        MessageBox.Show(message, Texts.Get("SYSTEM_DIALOG_INFORMATION"), () => Finish(m_OnSuccess), parameter: MessageBox.FANFARE_PARAMETER);
    }

    private void Refuse() => MessageBox.Show(
        Texts.Get("ITEM_BOX_ADD_SLOT_FAIL"), Texts.Get("SYSTEM_DIALOG_ATTENTION"), () => Fail(FailureReason.NoMoreExpansion), parameter: MessageBox.WARNING_PARAMETER);

    private void Fail(FailureReason reason)
    {
        Action<FailureReason>? onFailure = m_OnFailure;
        Finish(() => onFailure.Call(reason));
    }

    /// <summary>Tells the outcome once; the screen can be touched again, whatever comes of that.</summary>
    private void Finish(Action? tell)
    {
        if (m_IsFinished)
        {
            return;
        }

        m_IsFinished = true;
        (m_OnSuccess, m_OnFailure, m_OnUpdateInventoryCount) = (null, null, null);
        m_CanvasGroup.BlocksRaycasts = false;
        tell.Call();
    }
}
