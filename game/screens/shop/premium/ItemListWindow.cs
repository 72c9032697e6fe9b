/*
 * Lists the contents of a product, either just to look at or to confirm a purchase. Both public
 * ways in end in the private Show, where a given yes action brings the yes and no buttons and a
 * missing one leaves only the close button. A click hands the stored action, or null, to Decide.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using App.Sound;
using App.UI;
using App.Work;
using Engine;
using Fwk.Core;
using Fwk.Graphics.UI;

namespace App.Sequence.PurchaseShop;

/// <summary>Shows what a set of items holds, and asks whether to buy it.</summary>
public sealed class ItemListWindow : KeptWindow
{
    [Authored] private GameObject m_YesButton = null!;
    [Authored] private GameObject m_NoButton = null!;
    [Authored] private GameObject m_CloseButton = null!;
    [Authored] private Text m_TextName = null!;
    [Authored] private Text m_TextMessage = null!;
    [Authored] private ScrollRect m_ScrollRect = null!;
    [Authored] private WrapContent m_WrapContent = null!;

    private Action? m_OnClickYes;

    /// <summary>Only to look at.</summary>
    public void Show(BaseProduct product) => Show(product, product.description, null, []);

    /// <summary>Says what the player would have too much of, instead of asking.</summary>
    public void ShowPurchase(BaseProduct product, Action onClickYes)
    {
        // With items over the limit no yes action is passed, so only the close button shows. The
        // ids go along to mark the rows concerned.
        if (product.overCountItemIds.Count > 0)
        {
            Show(product, Texts.Get("ERROR_GEM_SHOP_STACK_OVER_SET"), null, product.overCountItemIds);
            // Waits 0.3 seconds, so it follows the popup sound that Show has just played.
            StartRoutine(this.CallAfterWaitForSeconds(0.3f, SoundSetting.PlaySound, SoundSetting.Type.Info));
        }
        else
        {
            Show(product, Texts.Get("GEM_SHOP_EXCHANGE_ITEM", product.name, product.price), onClickYes, []);
        }
    }

    public void OnClickYes() => Decide(m_OnClickYes);

    /// <summary>Also for the only button.</summary>
    public void OnClickNo() => Decide(null);

    private void Show(BaseProduct product, string message, Action? onClickYes, IReadOnlyCollection<int> overCountItemIds)
    {
        // Replaced on each showing, with null too, so that an action from an earlier product
        // doesn't stay behind.
        m_OnClickYes = onClickYes;
        m_YesButton.SetActive(onClickYes is not null);
        m_NoButton.SetActive(onClickYes is not null);
        m_CloseButton.SetActive(onClickYes is null);
        m_TextName.Content = TextTag.Replace(m_TextName, product.name);
        m_TextMessage.Content = TextTag.Replace(m_TextMessage, message);
        // The callback fills a row by its index in itemWorkList. With items 5 and 7 and only 7
        // over the limit, the second row alone gets true.
        m_WrapContent.Show<ItemListItem>(product.itemWorkList.Count, (row, index) =>
        {
            ItemWork item = product.itemWorkList[index];
            row.Setup(item, overCountItemIds.Contains(item.itemId));
        });
        m_ScrollRect.VerticalNormalizedPosition = 1;
        SoundManager.instance.Play("SE_POPUP_MESSAGE");
        Open(OnClickNo);
    }
}
