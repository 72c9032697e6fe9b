using System.Collections.Generic;
using App.Work;
using Engine;

namespace App.Sequence.ItemShop;

/// <summary>Leads from what is chosen through the question to the deal.</summary>
public sealed partial class Controller : Component
{
    private Model m_Model = null!;
    private View m_View = null!;

    public void Setup(Model model, View view)
    {
        (m_Model, m_View) = (model, view);
        view.onClickListActiveItem = OnClickListActiveItem;
        view.onClickDecide = () => Ask(model.shopWorks);
        view.onClickListSwitch = OnClickListSwitch;
        view.ChangeShowContent(model.GetCurrentShopTabMode());
    }

    /// <summary>Asks how many of an item the player sells, as if it had been touched in the list.</summary>
    public void ForceDisplayItemDetailWindow(ItemWork itemWork) => OnClickListActiveItem(m_Model.FindShopWork(itemWork));

    /// <summary>Rows have their own buttons for the number; only the icons of the grid ask for it.</summary>
    private void OnClickListActiveItem(ShopWork shopWork)
    {
        if (m_View.isScrollListGridMode)
        {
            ShopWork separate = m_Model.CreateSeparately(shopWork);
            m_View.ShowItemDetailWindow(separate, () => Ask([separate]));
        }
    }

    private void OnClickListSwitch(int index)
    {
        m_Model.SaveCurrentShopTabMode(index);
        m_View.ChangeShowContent(index);
    }

    private void Ask(IEnumerable<ShopWork> rows)
    {
        Deal deal = new(rows);
        m_View.ShowConfirmDialog(deal.total, () => Trade(deal));
    }
}
