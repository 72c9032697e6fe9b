using System;
using App.Network;
using App.UI;
using Fwk.Core;

namespace App.Sequence.ItemShop;

// What becomes of a deal that the player has agreed to.
public sealed partial class Controller
{
    /// <summary>What was chosen in the list is sold.</summary>
    public Action? onSoldList { private get; set; }

    private void Trade(Deal deal)
    {
        if (m_Model.isSell)
        {
            m_Model.Sell(deal, OnSold, _ => Warn("ERROR_1009"));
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
            Warn("VMP_SHOP_BUY_FAIL");
            return;
        }

        MessageBox.ShowYesNo(
            Texts.Get("ERROR_SHOP_BOX_OVER"),
            Texts.Get("SYSTEM_DIALOG_ATTENTION"),
            () => m_Model.ConnectExpansionItem(() => m_View.OpenItemBoxExpansionProduction(() => OnBagExpanded(deal))),
            null,
            parameter: MessageBox.WARNING_PARAMETER);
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

    private static void Warn(string textId) =>
        MessageBox.Show(Texts.Get(textId), Texts.Get("SYSTEM_DIALOG_ATTENTION"), parameter: MessageBox.WARNING_PARAMETER);
}
