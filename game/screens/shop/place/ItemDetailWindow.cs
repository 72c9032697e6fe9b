/*
 * Lets the player choose a number for one ShopWork and shows what follows from it. Show keeps the
 * row and both callbacks, fills in what stays fixed while the window is open, and then opens it.
 * The four number buttons change the row itself, and Step redraws through ShowValue only if the
 * row reports a change. No number is handed back: the controller reads it from the same row, which
 * it had made separately so that the choice in the list stays as it is.
 */
using System;
using System.Globalization;
using App.General;
using App.Sound;
using App.UI;
using App.Work;
using Engine;
using Fwk.Graphics.UI;

namespace App.Sequence.ItemShop;

/// <summary>Asks how many pieces of an item the player buys or sells.</summary>
public sealed class ItemDetailWindow : KeptWindow
{
    [Authored] private ItemPicture m_ItemPicture = null!;
    [Authored] private GameObject m_Illustration = null!;
    [Authored] private RawImage m_ItemDetailIconRawImage = null!;
    [Authored] private Text m_ItemNameText = null!;
    [Authored] private GameObject m_RootParam = null!;
    [Authored] private Text m_ParamText = null!;
    [Authored] private AttributeIconList m_AttributeIconList = null!;
    [Authored] private Text m_ItemDescriptionText = null!;
    [Authored] private Image[] m_ImageCosts = [];
    [Authored] private SpriteSetting m_SpriteSettingCost = null!;
    [Authored] private Text m_PriceText = null!;
    [Authored] private Text m_SelectNumText = null!;
    [Authored] private Selectable m_PlusButton = null!;
    [Authored] private Selectable m_MinusButton = null!;
    [Authored] private Selectable m_MinButton = null!;
    [Authored] private Selectable m_MaxButton = null!;

    /// <summary>How many the player has afterwards, of how many at most.</summary>
    [Authored] private Text m_ItemNumText = null!;
    [Authored] private Text m_DenominatorCountText = null!;
    [Authored] private Text m_PossesionCostText = null!;
    [Authored] private Text m_CostText = null!;
    [Authored] private Selectable m_DecideButton = null!;
    [Authored] private Text m_DecideText = null!;

    /// <summary>
    /// Made by the first ShowItem and used again afterwards, so that one loader serves however
    /// often the window opens.
    /// </summary>
    private LoadedPicture? m_DetailPicture;
    /// <summary>
    /// Empty until Show has run; the number buttons use it without a check.
    /// </summary>
    private ShopWork m_CurrentShopWork = null!;
    private Action? m_OnClickDecide;
    private Action? m_OnClickNo;

    /// <param name="shopWork">What it is about; the number is chosen in it.</param>
    /// <param name="possesionCost">What the player owns.</param>
    /// <param name="costType">Of what.</param>
    /// <param name="onClickDecide">Runs when a number is chosen.</param>
    /// <param name="onClickNo">The other way out, also by the back key.</param>
    public void Show(ShopWork shopWork, int possesionCost, CostType costType, Action onClickDecide, Action onClickNo)
    {
        (m_CurrentShopWork, m_OnClickDecide, m_OnClickNo) = (shopWork, onClickDecide, onClickNo);
        foreach (Image image in m_ImageCosts)
        {
            // The number of the cost type picks the sprite, so the authored setting has to follow
            // the numbers of that enum.
            m_SpriteSettingCost.SetSprite(image, (int)costType);
        }

        m_PossesionCostText.Content = Write(possesionCost);
        m_PriceText.Content = Write(shopWork.price);
        m_DecideText.Content = Texts.Get(shopWork.isPurchase ? "SYSTEM_BUTTON_BUY" : "SYSTEM_BUTTON_SELL");
        // Reads the limit from m_CurrentShopWork, so the row must have been stored before.
        ShowItem(shopWork.itemWork);
        ShowValue();
        SoundManager.instance.Play("SE_POPUP_MESSAGE");
        // Hands over the method and not the callback, so that the back key leaves through the same
        // Decide as the button.
        Open(OnClickNo);
    }

    public void OnClickPlus() => Step(m_CurrentShopWork.AddValue());

    public void OnClickMinus() => Step(m_CurrentShopWork.SubtractValue());

    public void OnClickMin() => Step(m_CurrentShopWork.ResetValue());

    public void OnClickMax() => Step(m_CurrentShopWork.FillValue());

    public void OnClickDecide() => Decide(m_OnClickDecide);

    public void OnClickNo() => Decide(m_OnClickNo);

    private static string Write(int value) => value.ToString(CultureInfo.InvariantCulture);

    private void ShowItem(ItemWork item)
    {
        m_ItemPicture.Setup(item);
        m_Illustration.SetActive(item.detailedTextureName.Length > 0);
        m_DetailPicture ??= Owns(new LoadedPicture(m_ItemDetailIconRawImage, TextureLoader.TextureKind.IconItemImages));
        m_DetailPicture.Show(item.detailedTextureName);
        m_ItemNameText.Content = TextTag.Replace(m_ItemNameText, item.name);
        m_ItemDescriptionText.Content = TextTag.Replace(m_ItemDescriptionText, item.description);
        m_RootParam.SetActive(item.parameter.Length > 0);
        m_ParamText.Content = TextTag.Replace(m_ParamText, item.parameter);
        // The window serves one item after another, so the list is set up each time, with null for
        // what isn't main equipment.
        m_AttributeIconList.Setup(ItemUtilities.IsMainEquipment(item.kind1) ? item : null);
        m_DenominatorCountText.Content = "/" + Write(m_CurrentShopWork.limitCount);
    }

    /// <summary>
    /// A press that changes nothing makes no sound and leaves the texts alone.
    /// </summary>
    private void Step(bool isChanged)
    {
        if (isChanged)
        {
            SoundSetting.PlaySound(SoundSetting.Type.Gauge);
            ShowValue();
        }
    }

    private void ShowValue()
    {
        ShopWork row = m_CurrentShopWork;
        m_SelectNumText.Content = Write(row.value);
        m_ItemNumText.Content = Write(row.resultCount);
        // White at the minimum; beyond it the tint tells which way the count goes, up when buying
        // and down when selling.
        m_ItemNumText.Color = row.isMin ? Color.White : row.isPurchase ? Constants.ColorPlus : Constants.ColorMinus;
        m_CostText.Content = View.WriteTotal(row.cost, row.isPurchase);
        // When buying, the row's PurchaseRange allows a piece only while its price and the cost
        // already chosen stay below what the player owns. With 100 owned and a price of 25, the
        // third piece fits (25 + 50 = 75), the fourth doesn't (25 + 75 = 100).
        m_PlusButton.Interactable = m_MaxButton.Interactable = !row.isMax;
        m_MinusButton.Interactable = m_MinButton.Interactable = !row.isMin;
        // Keeps a choice at the minimum from going on to the question and the deal.
        m_DecideButton.Interactable = !row.isMin;
    }
}
