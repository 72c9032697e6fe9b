/*
 * Keeps the pages of the market on a stack, with the page on show at the top. NextPage closes the
 * page on show and pushes another, PrevPage pops one and opens the page beneath again. Both end in
 * Show, which opens the page and then updates title and counters from its type. Setup must come
 * first, as it hands over the model and prepares the product pages.
 */
using System;
using System.Collections.Generic;
using System.Numerics;
using App.UI;
using Engine;
using Fwk.Core;
using Fwk.Graphics.UI;
using Fwk.Scene;

namespace App.Sequence.PurchaseShop;

/// <summary>The pages of the market, one over the other, and what the player can pay with above them.</summary>
public sealed partial class View : ShopView
{
    /// <summary>
    /// Added to the counter's width when the title makes room for it.
    /// </summary>
    private const int Gap = 16;

    /// <summary>
    /// UpdateStatus looks titles up without a check, so a new ShopItemType needs an entry here, or
    /// opening its page throws.
    /// </summary>
    private static readonly Dictionary<ShopItemType, string> s_Titles = new()
    {
        [ShopItemType.None] = "GEM_SHOP_CAPTION",
        [ShopItemType.Item] = "GEM_SHOP_MENU_SET",
        [ShopItemType.WalkStone] = "GEM_SHOP_GEM_CAPTION",
        [ShopItemType.TreasureBoxSlot] = "GEM_SHOP_MENU_SLOT",
    };

    /// <summary>
    /// Pages under the top one are closed but keep their type, with which PrevPage opens them
    /// again.
    /// </summary>
    private readonly Stack<Layer> m_Layers = [];

    [Authored] private Layer m_MenuLayer = null!;

    /// <summary>One more than are ever open: the last one may still be on its way out.</summary>
    [Authored] private ItemListLayer[] m_ItemListLayers = [];
    [Authored] private Text m_TextTitle = null!;
    [Authored] private Text m_TextWalkStone = null!;

    /// <summary>How full the bag is, on the first page.</summary>
    [Authored] private InventoryCountBox m_MenuCountBox = null!;

    /// <summary>How full that is which the page fills.</summary>
    [Authored] private InventoryCountBox m_InventoryCountBox = null!;
    [Authored] private Sprite m_SpriteBag = null!;
    [Authored] private Sprite m_SpriteTreasureBox = null!;

    private Model m_Model = null!;
    private long m_WalkStone = -1;
    /// <summary>
    /// The right edge of the title as authored, read once in Setup. Reckoning from the current edge
    /// instead would shorten the title more with each update.
    /// </summary>
    private float m_TitleEnd;

    public Action? onClickItemGold { private get; set; }

    public Action? onClickWalkStone { private get; set; }

    public Action? onClickTreasureBoxSlot { private get; set; }

    public Action? onClickBag { private get; set; }

    public Action<BaseProduct>? onClickBuyItem { private get; set; }

    /// <summary>There is no page yet.</summary>
    public bool isEmpty => m_Layers.Count == 0;

    /// <summary>There is no page to go back to.</summary>
    public bool isTop => m_Layers.Count <= 1;

    /// <summary>Who comes for something hears only the page that he came for.</summary>
    protected override bool opensSilently => m_Model.objective != Objective.None;

    public void Setup(Model model)
    {
        m_Model = model;
        m_TitleEnd = m_TextTitle.RectTransform.OffsetMax.X;
        // Makes the row pools, without which NextPage can't fill a page.
        Array.ForEach(m_ItemListLayers, layer => layer.Initialize(OnClickBuy, OnBeginLongTapListItem));
        UpdateStatus();
    }

    public void NextPage(ShopItemType type, BaseProduct[] products)
    {
        // None stands for the menu, which takes no products.
        Layer layer = m_MenuLayer;
        if (type != ShopItemType.None)
        {
            // A page can be used only if it is both inactive and off the stack. One lower in the
            // stack is inactive but needed on the way back; one just left is off the stack but
            // active until its closing tween ends. At least one must be free here.
            ItemListLayer list = Array.Find(m_ItemListLayers, list => !list.GameObject.ActiveSelf && !m_Layers.Contains(list))!;
            list.Setup(products, isShowTitle: type != ShopItemType.TreasureBoxSlot);
            layer = list;
            SoundSetting.PlaySound(SoundSetting.Type.SubMenuOpen);
        }

        // The first page has nothing to close and gets no back handler. Later ones register theirs
        // under their own GameObject, by which PrevPage removes it.
        if (m_Layers.TryPeek(out Layer? last))
        {
            last.Close();
            BackKey.instance?.Push(layer.GameObject, _ => OnClickBack());
        }

        m_Layers.Push(layer);
        Show(layer, type);
    }

    /// <summary>Only where there is one.</summary>
    public void PrevPage()
    {
        // Needs two pages at least, so callers check isTop first: with only one, Pop would work
        // but Peek below would throw on the empty stack.
        Layer left = m_Layers.Pop();
        BackKey.instance?.Remove(left.GameObject);
        left.Close();
        SoundSetting.PlaySound(SoundSetting.Type.SubMenuClose);
        Show(m_Layers.Peek(), m_Layers.Peek().type);
    }

    /// <summary>The same page with what is left now.</summary>
    public void RefreshList(BaseProduct[] products)
    {
        (m_Layers.Peek() as ItemListLayer)?.Refresh(products);
        // Runs for the menu as well, which has no list to refresh but shows counts of its own.
        UpdateStatus();
    }

    public void UpdateStatus()
    {
        // Before the first page is pushed, the title is that of the market itself.
        ShopItemType type = m_Layers.TryPeek(out Layer? layer) ? layer.type : ShopItemType.None;
        // Only sets and chest slots fill something that has a limit; the menu has its own count
        // box.
        bool isCounted = type is ShopItemType.Item or ShopItemType.TreasureBoxSlot;
        m_TextTitle.Content = Texts.Get(s_Titles[type]);
        TextUtilities.SetText(m_TextWalkStone, ref m_WalkStone, m_Model.walkStone);
        m_MenuCountBox.SetInventoryCount(m_Model.currentInventoryCount, m_Model.maxInventoryCount);
        m_InventoryCountBox.GameObject.SetActive(isCounted);
        if (type == ShopItemType.TreasureBoxSlot)
        {
            m_InventoryCountBox.SetInventoryIcon(m_SpriteTreasureBox);
            m_InventoryCountBox.SetInventoryCount(m_Model.currentTreasureBoxSlotCount, m_Model.unlockedTreasureBoxSlotCount);
        }
        else
        {
            m_InventoryCountBox.SetInventoryIcon(m_SpriteBag);
            m_InventoryCountBox.SetInventoryCount(m_Model.currentInventoryCount, m_Model.maxInventoryCount);
        }

        // The counter takes its room from the title.
        float room = isCounted ? ((RectTransform)m_InventoryCountBox.Transform).Rect.Width + Gap : 0;
        // With m_TitleEnd at -20 and a counter 200 wide, the edge goes to -236. On a page without
        // a counter, room is 0 and it returns to -20.
        m_TextTitle.RectTransform.OffsetMax = new Vector2(m_TitleEnd - room, m_TextTitle.RectTransform.OffsetMax.Y);
    }

    public void OnClickHelp() => HelpWindow.Show(HelpWindow.HelpType.PurchaseShop, null, HoldTouches());

    public void OnClickItemGold() => onClickItemGold.Call();

    public void OnClickWalkStone() => onClickWalkStone.Call();

    public void OnClickTreasureBoxSlot() => onClickTreasureBoxSlot.Call();

    public void OnClickBag() => onClickBag.Call();

    private void Show(Layer layer, ShopItemType type)
    {
        // Touches are held from here until the page has come to rest, when Open runs the action
        // that HoldTouches returned. UpdateStatus has to follow, because it reads the type that
        // Open sets.
        layer.Open(type, HoldTouches());
        UpdateStatus();
    }
}
