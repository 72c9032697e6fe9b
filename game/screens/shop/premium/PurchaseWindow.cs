/*
 * Confirms the purchase of a single product, or tells that there is no room when overCountItemIds
 * isn't empty. Show stores the purchase action, chooses buttons and message by that one condition
 * and opens the window. The yes button hands the stored action to Decide, the others hand it null.
 */
using System;
using App.Sound;
using App.UI;
using Engine;
using Fwk.Core;

namespace App.Sequence.PurchaseShop;

/// <summary>Asks whether to buy one thing, or says that there is no room for it.</summary>
public sealed class PurchaseWindow : KeptWindow
{
    [Authored] private GameObject m_OkButton = null!;
    [Authored] private GameObject m_YesButton = null!;
    [Authored] private GameObject m_NoButton = null!;
    [Authored] private IconSetting m_IconSetting = null!;
    [Authored] private Text m_TextName = null!;
    [Authored] private Text m_TextDescription = null!;
    [Authored] private Text m_TextMessage = null!;
    [Authored] private Text m_TextValue = null!;

    private Action? m_OnClickYes;

    public void Show(BaseProduct product, Action onClickYes)
    {
        // Stored even when there is no room. The yes button is hidden then, and the only button
        // left decides null, so the action isn't run.
        m_OnClickYes = onClickYes;
        // One id is enough: the window then has the OK button alone, otherwise yes and no.
        bool isOver = product.overCountItemIds.Count > 0;
        m_OkButton.SetActive(isOver);
        m_YesButton.SetActive(!isOver);
        m_NoButton.SetActive(!isOver);
        m_IconSetting.Setup(product);
        m_TextName.Content = TextTag.Replace(m_TextName, product.name);
        m_TextDescription.Content = TextTag.Replace(m_TextDescription, product.description);
        m_TextValue.Content = ItemUtilities.GetCountText(product.count);
        m_TextMessage.Content = isOver ? Texts.Get("ERROR_GEM_SHOP_STACK_OVER_SINGLE") : Texts.Get("GEM_SHOP_EXCHANGE_ITEM", product.name, product.price);
        SoundManager.instance.Play("SE_POPUP_MESSAGE");
        Open(OnClickNo);
        // Comes 0.3 seconds after the popup sound, so that the two don't start together.
        if (isOver)
        {
            StartRoutine(this.CallAfterWaitForSeconds(0.3f, SoundSetting.PlaySound, SoundSetting.Type.Info));
        }
    }

    public void OnClickYes() => Decide(m_OnClickYes);

    /// <summary>Also for the only button.</summary>
    public void OnClickNo() => Decide(null);
}
