/*
 * Shows one ShopWork as a full row whose number is changed in place. Setup of the base stores the
 * row and its list before it calls Show, which relies on both. A button changes the ShopWork and
 * then tells the list, instead of redrawing only itself.
 */
using System.Globalization;
using App.UI;
using App.Work;
using Engine;
using Fwk.Graphics.UI;

namespace App.Sequence.ItemShop;

/// <summary>A row of the list: all about an item, and buttons for how many of it.</summary>
public sealed class ListActiveItem : ListActiveItemBase
{
    [Authored] private Text m_TextParameter = null!;
    [Authored] private Text m_TextDescription = null!;
    [Authored] private Text m_TextPrice = null!;

    /// <summary>How many the player will have, of how many at most.</summary>
    [Authored] private Text m_TextValue = null!;

    /// <summary>How many are chosen.</summary>
    [Authored] private Text m_TextCount = null!;
    [Authored] private Image m_ImageCost = null!;
    [Authored] private SpriteSetting m_SpriteSettingCost = null!;
    [Authored] private AttributeIconList m_IconList = null!;
    [Authored] private Selectable m_ButtonPlus = null!;
    [Authored] private Selectable m_ButtonMinus = null!;
    [Authored] private Selectable m_ButtonMin = null!;
    [Authored] private Selectable m_ButtonMax = null!;

    public void OnClickPlus() => Step(shopWork.AddValue());

    public void OnClickMinus() => Step(shopWork.SubtractValue());

    public void OnClickMin() => Step(shopWork.ResetValue());

    public void OnClickMax() => Step(shopWork.FillValue());

    protected override void Show()
    {
        ItemWork item = shopWork.itemWork;
        m_TextParameter.Content = TextTag.Replace(m_TextParameter, item.parameter);
        m_TextDescription.Content = TextTag.Replace(m_TextDescription, item.description);
        m_TextPrice.Content = Write(shopWork.price);
        m_SpriteSettingCost.SetSprite(m_ImageCost, (int)list.costType);
        m_IconList.Setup(ItemUtilities.IsMainEquipment(item.kind1) ? item : null);
        // When buying, the range counts the cost of the whole list, so a choice in one row can
        // lock plus and max in another. With 100 owned and 60 chosen elsewhere, a piece for 40 is
        // refused, since 40 + 60 isn't below 100.
        m_ButtonPlus.Interactable = m_ButtonMax.Interactable = !shopWork.isMax;
        m_ButtonMinus.Interactable = m_ButtonMin.Interactable = !shopWork.isMin;
        m_TextCount.Content = Write(shopWork.value);
        // Only the first number is tinted, so the colour is a tag within the text: with 5 of 99,
        // the 5 is coloured and "/99" keeps the colour of the text.
        string result = shopWork.isMin ? Write(shopWork.resultCount) : $"<color={Constants.ColorPlus}>{Write(shopWork.resultCount)}</color>";
        m_TextValue.Content = $"{result}/{Write(shopWork.limitCount)}";
    }

    private static string Write(int value) => value.ToString(CultureInfo.InvariantCulture);

    /// <summary>The list shows all rows anew: there may be no money left for others.</summary>
    private void Step(bool isChanged)
    {
        if (isChanged)
        {
            SoundSetting.PlaySound(SoundSetting.Type.Gauge);
            list.OnValueChanged();
        }
    }
}
