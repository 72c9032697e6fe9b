using System;
using App.UI;
using App.Work;
using Engine;
using Fwk.Core;

namespace App.Sequence.ItemShop;

// What the shop asks.
public sealed partial class View
{
    [Authored] private ItemDetailWindow m_ItemDetailWindow = null!;
    [Authored] private ItemBoxExpansionProduction m_ItemBoxExpansionProduction = null!;

    /// <summary>The player would like to have walk stones.</summary>
    public Action? onGoToPurchaseShop { private get; set; }

    public void ShowItemDetailWindow(ShopWork shopWork, Action onClickDecide, Action onClickNo) =>
        m_ItemDetailWindow.Show(shopWork, m_Model.GetCost(), m_Model.costType, onClickDecide, onClickNo);

    public void ShowConfirmDialog(int cost, Action onClickYes, Action onClickNo) => MessageBox.ShowYesNo(
        Texts.Get(m_Model.costType == CostType.VMP ? "PLACE_SHOP_EXCHANGE_VMP" : "PLACE_SHOP_EXCHANGE", cost),
        Texts.Get("SYSTEM_DIALOG_INFORMATION"),
        onClickYes,
        onClickNo);

    /// <param name="onExpanded">Runs as soon as the bag holds more.</param>
    public void OpenItemBoxExpansionProduction(Action onExpanded) => m_ItemBoxExpansionProduction.Open(
        null,
        reason =>
        {
            if (reason == ItemBoxExpansionProduction.FailureReason.ShortWalkstone)
            {
                onGoToPurchaseShop.Call();
            }
        },
        capacity =>
        {
            GameWork.instance?.maxInventoryCount = capacity;
            onExpanded();
        });
}
