/*
 * Decides how a tapped product is confirmed and puts the outcome of a purchase into words. A tap
 * on a row arrives in OnClickBuy, which warns, passes the product straight to onClickBuyItem, or
 * opens a window whose yes button does so. A long tap only shows the contents. The message and
 * notice windows hold touches while they are open.
 */
using System;
using App.Network;
using App.UI;
using Engine;
using Fwk.Core;

namespace App.Sequence.PurchaseShop;

// What the market asks and tells.
public sealed partial class View
{
    [Authored] private AgeVerificationWindow m_AgeVerificationWindow = null!;
    [Authored] private PurchaseWindow m_PurchaseWindow = null!;
    [Authored] private ItemListWindow m_ItemListWindow = null!;

    /// <param name="onDecide">Gets the age.</param>
    /// <param name="onCancel">The player would rather not say.</param>
    public void ShowAgeVerificationWindow(Action<int> onDecide, Action onCancel) => m_AgeVerificationWindow.Show(onDecide, onCancel);

    /// <summary>What was bought is there.</summary>
    public void ShowConfirmPurchaseWindow(BaseProduct item)
    {
        // Taken before the box opens and released in its callback, so touches are held for as long
        // as it shows.
        Action release = HoldTouches();
        MessageBox.Show(item.purchasedText, Texts.Get("SYSTEM_DIALOG_INFORMATION"), null, _ => release(), MessageBox.FANFARE_PARAMETER);
    }

    /// <param name="reason">Who has cancelled needs no words.</param>
    /// <param name="message">What the store says itself.</param>
    public void ShowStoreFailureWindow(Purchase.FailureReason reason, string message)
    {
        // Cancel has an empty case of its own, or it would fall to the default and show an error.
        // Only the default uses the store's message: with words, they follow the general text on a
        // new line; when it is empty, another text stands alone.
        switch (reason)
        {
            case Purchase.FailureReason.Cancel:
                break;
            case Purchase.FailureReason.DefferdPurchase:
                ShowWarning("ERROR_DEFFERD_PURCHASE");
                break;
            case Purchase.FailureReason.NoSupportedBilling:
                ShowWarning("ERROR_NO_SUPPORTED_BILLING");
                break;
            case Purchase.FailureReason.RequestProductData:
                ShowWarning("ERROR_NO_PRODUCT_DATA");
                break;
            case Purchase.FailureReason.Refunded:
                ShowWarning("ERROR_RE_FUNDED");
                break;
            default:
                ShowWarningText(message.Length > 0 ? $"{Texts.Get("ERROR_PURCHASE_EXEPTION")}\n{message}" : Texts.Get("ERROR_PURCHASE_ERROR"));
                break;
        }
    }

    public void OnClickSpecifiedCommercialTransactionsLaw() => NoticeWindow.Show("GEM_SHOP_MENU_TOKUSHO", NetworkConfig.GetLawEndpoint(), null, HoldTouches());

    public void OnClickActOnSettlement() => NoticeWindow.Show("GEM_SHOP_MENU_SHIKIN", NetworkConfig.GetSettlementEndpoint(), null, HoldTouches());

    /// <summary>For a pack the store asks by itself.</summary>
    private void OnClickBuy(BaseProduct item)
    {
        // Comes first, so that a pack at its limit gets the warning too and doesn't reach the
        // store.
        if (!item.allowedPurchase)
        {
            ShowWarning("GEM_SHOP_UPPER_LIMIT");
        }
        else if (item.shopItemType == ShopItemType.WalkStone)
        {
            onClickBuyItem.Call(item);
        }
        else if (item.itemWorkList.Count > 1)
        {
            // The callback is read when yes is pressed, not when the window opens. Two or more
            // items need the list window; one or none goes to the window for a single thing.
            m_ItemListWindow.ShowPurchase(item, () => onClickBuyItem.Call(item));
        }
        else
        {
            m_PurchaseWindow.Show(item, () => onClickBuyItem.Call(item));
        }
    }

    private void OnBeginLongTapListItem(BaseProduct item)
    {
        // Unlike when buying, a single item opens the list window here too. Without items there is
        // nothing to show.
        if (item.itemWorkList.Count > 0)
        {
            m_ItemListWindow.Show(item);
        }
    }
}
