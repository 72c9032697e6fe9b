/*
 * Connects the view's buttons to the model, and the model's answers to the view's pages and
 * windows. Opening a shop asks the model for its products and shows the page only when they
 * arrive; walk stones need an age first. A purchase fetches the products again, whether it
 * succeeded or failed at the shop, and only then tells the result. Setup must run before anything
 * else, as it sets the model and view that all this uses.
 */
using System;
using App.UI;
using Engine;
using Fwk.Core;

namespace App.Sequence.PurchaseShop;

/// <summary>Leads through the pages of the market, and buys.</summary>
public sealed class Controller : Component
{
    private Model m_Model = null!;
    private View m_View = null!;

    /// <summary>Leaves the market.</summary>
    public Action? onBack { private get; set; }

    public void Setup(Model model, View view)
    {
        (m_Model, m_View) = (model, view);
        view.onClickBack = OnBack;
        view.onClickItemGold = () => OpenShop(ShopItemType.Item);
        view.onClickWalkStone = OpenWalkStoneShop;
        view.onClickTreasureBoxSlot = () => OpenShop(ShopItemType.TreasureBoxSlot);
        view.onClickBag = OpenItemBoxSlotShop;
        view.onClickBuyItem = BuyProduct;
        // Comes last, since it may open a window or page at once, whose buttons need the callbacks
        // set above.
        SetTop();
    }

    /// <summary>Who comes for something sees that first, and leaves from there.</summary>
    private void SetTop()
    {
        switch (m_Model.objective)
        {
            case Objective.WalkStone:
                OpenWalkStoneShop();
                break;
            case Objective.TreasureBoxSlot:
                OpenShop(ShopItemType.TreasureBoxSlot);
                break;
            default:
                m_View.NextPage(ShopItemType.None, []);
                break;
        }
    }

    private void OnBack()
    {
        if (m_View.isTop)
        {
            onBack.Call();
        }
        else
        {
            m_View.PrevPage();
        }
    }

    private void OpenShop(ShopItemType type) => m_Model.GetProducts(type, products => m_View.NextPage(type, products));

    private void OpenWalkStoneShop() => m_View.ShowAgeVerificationWindow(
        age =>
        {
            // Stored before the products are requested, so the model already has it when
            // GetProducts runs.
            m_Model.age = age;
            OpenShop(ShopItemType.WalkStone);
        },
        () =>
        {
            // With the WalkStone objective the window opens before any page does, so a cancel
            // would leave nothing to return to. Over an open page, a cancel changes nothing here.
            if (m_View.isEmpty)
            {
                onBack.Call();
            }
        });

    /// <summary>For an item that makes the bag larger, or for walk stones when the player has none.</summary>
    private void OpenItemBoxSlotShop() => m_View.OpenItemBoxExpansionProduction(OpenWalkStoneShop, m_View.UpdateStatus);

    private void BuyProduct(BaseProduct item)
    {
        if (item.shopItemType == ShopItemType.WalkStone)
        {
            m_Model.BuyWalkStone(
                item,
                () => OnBought(item),
                () => ShowFailureWindow(item, FailureReason.OutOfSaleTerm),
                (reason, message) => RefreshList(item, () => m_View.ShowStoreFailureWindow(reason, message)));
        }
        else if (m_Model.walkStone < item.price)
        {
            // A price equal to what the player has passes: with 50 walk stones, 50 is bought and
            // 51 ends here. Packs skip this check, as their price is in yen.
            m_View.ShowWarning("ERROR_GEM_SHOP_SHORTAGE_GEM", OpenWalkStoneShop);
        }
        else
        {
            m_Model.BuyShopItem(item, () => OnBought(item), reason => ShowFailureWindow(item, reason));
        }
    }

    private void OnBought(BaseProduct item) => RefreshList(item, () =>
    {
        SoundSetting.PlaySound(SoundSetting.Type.Money);
        m_View.ShowConfirmPurchaseWindow(item);
    });

    private void ShowFailureWindow(BaseProduct item, FailureReason reason) => RefreshList(item, () =>
    {
        (string textId, Action? onYes) = reason switch
        {
            FailureReason.NoInventorySpace => ("ERROR_GEM_SHOP_BOX_OVER", OpenItemBoxSlotShop),
            FailureReason.NoItemSpace => ("ERROR_GEM_SHOP_STACK_OVER_SET", null),
            FailureReason.NotEnoughWalkStone => ("ERROR_GEM_SHOP_SHORTAGE_GEM", OpenWalkStoneShop),
            FailureReason.MaxTreasureBoxSlot => ("ERROR_1015", null),
            _ => ("ERROR_GEM_SHOP_SALE_PERIOD", (Action?)null),
        };
        // OutOfSaleTerm has no arm of its own and takes the last one, as does any value not
        // listed.
        m_View.ShowWarning(textId, onYes);
    });

    /// <summary>What was tried may have changed what is left.</summary>
    private void RefreshList(BaseProduct item, Action onFinish) => m_Model.GetProducts(item.shopItemType, products =>
    {
        // The list is replaced first, so the window that onFinish opens appears over the new
        // state.
        m_View.RefreshList(products);
        onFinish();
    });
}
