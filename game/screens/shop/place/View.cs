using System;
using System.Collections.Generic;
using System.Globalization;
using System.Numerics;
using App.UI;
using App.Work;
using Engine;
using Fwk.Core;
using Fwk.Graphics.UI;

namespace App.Sequence.ItemShop;

/// <summary>The shop's level, the list of its goods, and below it what the chosen ones come to.</summary>
public sealed partial class View : ShopView
{
    private readonly HashSet<int> m_NewItemIDs = [];

    [Authored] private ScrollList m_ScrollList = null!;
    [Authored] private EmptyMessage m_ListEmpty = null!;
    [Authored] private ObjectSwitcher m_ListSwitcher = null!;

    /// <summary>Holds the list, and reaches down to the foot.</summary>
    [Authored] private RectTransform m_Body = null!;

    /// <summary>Decides on what is chosen in the list; the grid needs none.</summary>
    [Authored] private RectTransform m_Foot = null!;
    [Authored] private Selectable m_ButtonDecide = null!;
    [Authored] private Text m_TextDecide = null!;

    /// <summary>What the player has, and what is chosen.</summary>
    [Authored] private GameObject[] m_RootCosts = [];
    [Authored] private Text m_TextCostPossession = null!;
    [Authored] private Text m_TextCostTotal = null!;
    [Authored] private Image[] m_ImageCosts = [];
    [Authored] private SpriteSetting m_SpriteSettingCost = null!;
    [Authored] private GameObject m_RootTextInfo = null!;
    [Authored] private Text m_TextTitle = null!;
    [Authored] private Text m_TextLv = null!;
    [Authored] private Text m_TextExp = null!;
    [Authored] private Slider m_SliderExp = null!;
    [Authored] private InventoryCountBox m_InventoryCountBox = null!;

    private Model m_Model = null!;

    public Action? onClickDecide { private get; set; }

    /// <summary>Gets whether the grid is wanted, 1, or the list, 0.</summary>
    public Action<int>? onClickListSwitch { private get; set; }

    public Action<ShopWork>? onClickListActiveItem { set => m_ScrollList.onClickActiveItem = value; }

    public bool isScrollListGridMode => m_ScrollList.isGridMode;

    /// <summary>Those that the player has seen by now.</summary>
    public int[] showedNewItemIds => [.. m_NewItemIDs];

    /// <summary>With a sign that says whether the player pays it or gets it.</summary>
    internal static string WriteTotal(int total, bool isPurchase) =>
        string.Create(CultureInfo.InvariantCulture, $"{(total == 0 ? "" : isPurchase ? "−" : "+")}{total}");

    public void Setup(Model model)
    {
        m_Model = model;
        model.onListChanged = SetupList;
        m_TextTitle.Content = TextTag.Replace(m_TextTitle, model.title);
        m_TextDecide.Content = Texts.Get(model.isSell ? "SYSTEM_BUTTON_SELL" : "SYSTEM_BUTTON_BUY");
        m_ListEmpty.Setup(Texts.Get(model.isSell ? "SYSTEM_EMPTY_ITEM_SHOP" : "SYSTEM_EMPTY_PLACE_SHOP"));
        m_RootTextInfo.SetActive(model.placeLevel >= 1);
        m_TextLv.Content = model.placeLevel.ToString(CultureInfo.InvariantCulture);
        m_TextExp.Content = model.exp;
        m_SliderExp.Value = model.expRatio;
        foreach (Image image in m_ImageCosts)
        {
            m_SpriteSettingCost.SetSprite(image, (int)model.costType);
        }

        m_ScrollList.onValueChanged = OnValueChanged;
        m_ScrollList.onShowItem = AddShowedNewItem;
        m_ScrollList.onLongClickActiveItem = OnLongClickListActiveItem;
        SetupList();
        Refresh();
    }

    /// <summary>Shows what has changed with a deal.</summary>
    public void Refresh()
    {
        m_TextCostPossession.Content = m_Model.GetCost().ToString(CultureInfo.InvariantCulture);
        if (m_Model.isSell)
        {
            m_InventoryCountBox.SetInventoryCount(m_Model.currentInventoryCount);
        }
        else
        {
            m_InventoryCountBox.SetInventoryCount(m_Model.currentInventoryCount, m_Model.maxInventoryCount);
        }

        OnValueChanged();
    }

    public void ChangeShowContent(int index)
    {
        m_ListSwitcher.SetIndex(index, false);
        m_ScrollList.ChangeWrapContent(index);
        m_Foot.GameObject.SetActive(!isScrollListGridMode);
        m_Body.OffsetMin = new Vector2(0, isScrollListGridMode ? 0 : m_Foot.Rect.Height);
    }

    public override void OnClickBack()
    {
        m_ScrollList.scrollRect.StopMovement();
        base.OnClickBack();
    }

    public void OnClickDecide() => onClickDecide.Call();

    public void OnClickReset()
    {
        m_Model.ResetValue();
        OnValueChanged();
    }

    public void OnShowTypeChanged(int index) => onClickListSwitch.Call(index);

    private void SetupList()
    {
        m_ScrollList.Setup(m_Model);
        m_ListEmpty.GameObject.SetActive(m_Model.contentCount == 0);
    }

    /// <summary>What is chosen decides on all rows: there may be no money left for another piece.</summary>
    private void OnValueChanged()
    {
        int total = m_Model.CalculateCost();
        m_TextCostTotal.Content = WriteTotal(total, !m_Model.isSell);
        m_TextCostTotal.Color = m_Model.isSell && total > 0 ? Constants.ColorPlus
            : !m_Model.isSell && total > m_Model.GetCost() ? Constants.ColorMinus : Color.White;
        m_ButtonDecide.Interactable = total > 0;
        m_ScrollList.Refresh();
    }

    private void AddShowedNewItem(ItemWork itemWork)
    {
        if (itemWork.isNew)
        {
            m_NewItemIDs.Add(itemWork.itemId);
        }
    }
}
