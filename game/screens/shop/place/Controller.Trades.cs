using System;
using App.Network;
using App.UI;
using Fwk.Core;

namespace App.Sequence.ItemShop;

// What becomes of a deal that the player has agreed to.
public sealed partial class Controller
{
    /// <summary>The player would like to have walk stones.</summary>
    public Action? onGoToPurchaseShop { private get; set; }

    /// <summary>What was chosen in the list is sold.</summary>
    public Action? onSoldList { private get; set; }

    private void Trade(Deal deal)
    {
        if (m_Model.isSell)
        {
            m_Model.Sell(deal, OnSold, _ => m_View.ShowWarning("ERROR_1009"));
        }
        else
        {
            m_Model.Buy(deal, Refresh, code => OnNotBought(deal, code));
        }
    }

    private void OnSold()
    {
        Refresh();
        if (!m_View.isScrollListGridMode)
        {
            onSoldList.Call();
        }
    }

    private void Refresh()
    {
        m_View.Refresh();
        SoundSetting.PlaySound(SoundSetting.Type.Money);
    }

    private void OnNotBought(Deal deal, string code)
    {
        if (code == NetworkError.BAD_REQUEST_OUT_OF_VMP)
        {
            m_View.ShowWarning("VMP_SHOP_BUY_FAIL");
            return;
        }

        m_View.ShowWarning("ERROR_SHOP_BOX_OVER", () => m_Model.ConnectExpansionItem(() =>
            m_View.OpenItemBoxExpansionProduction(() => onGoToPurchaseShop.Call(), () => OnBagExpanded(deal))));
    }

    /// <summary>The same deal once more, unless the player has left the shop meanwhile.</summary>
    private void OnBagExpanded(Deal deal)
    {
        if (!IsDestroyed)
        {
            m_View.Refresh();
            Trade(deal);
        }
    }
}
