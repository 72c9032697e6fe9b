/*
 * Shows one product in a row and hands taps and long taps on it to the callbacks given in Setup.
 * Rows are pooled and come back with other products, so Setup sets each part on or off explicitly
 * and leaves nothing from the product before. What lies at the price follows from isSoldOut and
 * allowedPurchase together.
 */
using System;
using System.Globalization;
using App.UI;
using Engine;
using Fwk.Core;
using Fwk.Graphics.UI;

namespace App.Sequence.PurchaseShop;

/// <summary>A product with its price. One that can't be bought now says why, or that it is sold out.</summary>
public sealed class ListProduct : Component
{
    [Authored] private TouchReceiver m_TouchReceiver = null!;
    [Authored] private IconSetting m_IconSetting = null!;
    [Authored] private Text m_TextName = null!;
    [Authored] private Text m_TextDescription = null!;
    [Authored] private GameObject m_ObjCount = null!;
    [Authored] private Text m_TextCount = null!;
    [Authored] private GameObject m_ObjLimitCount = null!;
    [Authored] private Text m_TextPurchaseLimitCount = null!;
    [Authored] private Selectable m_ButtonBuy = null!;

    /// <summary>Lies over the price of what can't be bought now, to tell why.</summary>
    [Authored] private GameObject m_ButtonIgnorePurchase = null!;
    [Authored] private GameObject m_ImageWalkStone = null!;
    [Authored] private GameObject m_ImageYen = null!;
    [Authored] private Text m_TextPrice = null!;
    [Authored] private GameObject m_SoldOut = null!;

    private Action<BaseProduct>? m_OnClickBuy;
    private Action<BaseProduct>? m_OnBeginLongTap;

    /// <summary>
    /// Null until Setup has run; both click handlers pass it on.
    /// </summary>
    public BaseProduct product { get; private set; } = null!;

    public void Setup(BaseProduct product, ScrollRect list, Action<BaseProduct>? onClickBuy, Action<BaseProduct>? onBeginLongTap)
    {
        (this.product, m_OnClickBuy, m_OnBeginLongTap) = (product, onClickBuy, onBeginLongTap);
        // Gives the list to the touch receiver, so that a drag begun on a row can still scroll the
        // list.
        m_TouchReceiver.PassDragsTo(list);
        m_IconSetting.Setup(product);
        m_TextName.Content = TextTag.Replace(m_TextName, product.name);
        m_TextDescription.Content = TextTag.Replace(m_TextDescription, product.description);
        // A set of two or more items has no single count to show; with one item or none the count
        // stays.
        m_ObjCount.SetActive(product.itemWorkList.Count < 2);
        m_TextCount.Content = ItemUtilities.GetCountText(product.count);
        m_ObjLimitCount.SetActive(product.saleType != SaleType.None && !product.isSoldOut);
        m_TextPurchaseLimitCount.Content = Texts.Get("GEM_SHOP_SET_STOCK", product.purchaseLimitCount);
        // Packs of walk stones are paid for with money, all else with walk stones, so just one of
        // the two price images shows.
        bool isPack = product.shopItemType == ShopItemType.WalkStone;
        m_ImageWalkStone.SetActive(!isPack);
        m_ImageYen.SetActive(isPack);
        m_TextPrice.Content = product.price.ToString(CultureInfo.InvariantCulture);
        // Sold out hides the buy button and shows the sold out mark. Not allowed but not sold out
        // keeps the button, not interactable, with the other object over it. Allowed and not sold
        // out leaves the button alone.
        m_ButtonBuy.GameObject.SetActive(!product.isSoldOut);
        m_ButtonBuy.Interactable = product.allowedPurchase;
        m_ButtonIgnorePurchase.SetActive(!product.allowedPurchase && !product.isSoldOut);
        m_SoldOut.SetActive(product.isSoldOut);
    }

    /// <summary>Whoever hears of it knows what can't be bought.</summary>
    public void OnClickBuy() => m_OnClickBuy.Call(product);

    public void OnBeginLongTap() => m_OnBeginLongTap.Call(product);
}
