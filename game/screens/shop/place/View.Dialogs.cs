/*
 * Opens the windows that lie over the shop. The confirmation, the help and the item detail each
 * get the action that HoldTouches returns, to be called back later, while the number window
 * instead hides the shop's cost display until it is answered. Texts and costs come from m_Model,
 * so Setup must have run first.
 */
using System;
using App.UI;
using App.Work;
using Engine;

namespace App.Sequence.ItemShop;

// What the shop asks.
public sealed partial class View
{
    [Authored] private ItemDetailWindow m_ItemDetailWindow = null!;

    /// <summary>Asks for a number. The window has its own word on what it costs.</summary>
    public void ShowItemDetailWindow(ShopWork shopWork, Action onClickDecide)
    {
        SetActiveCostUI(false);
        m_ItemDetailWindow.Show(
            shopWork,
            m_Model.GetCost(),
            m_Model.costType,
            () =>
            {
                // The costs come back before the callback runs, so whatever it does next finds
                // them shown.
                SetActiveCostUI(true);
                onClickDecide();
            },
            () => SetActiveCostUI(true));
    }

    public void ShowConfirmDialog(int cost, Action onClickYes)
    {
        Action release = HoldTouches();
        MessageBox.ShowYesNo(
            Texts.Get(m_Model.costType == CostType.VMP ? "PLACE_SHOP_EXCHANGE_VMP" : "PLACE_SHOP_EXCHANGE", cost),
            Texts.Get("SYSTEM_DIALOG_INFORMATION"),
            onClickYes,
            null,
            _ => release());
    }

    public void OnClickHelp() => HelpWindow.Show(HelpWindow.HelpType.ItemShop, null, HoldTouches());

    private void OnLongClickListActiveItem(ShopWork shopWork) => ItemDetail.Show(shopWork.itemWork, null, "", null, HoldTouches());

    private void SetActiveCostUI(bool value) => Array.ForEach(m_RootCosts, root => root.SetActive(value));
}
