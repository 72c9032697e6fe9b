using System.Collections.Generic;
using App.UI;
using App.Work;
using Engine;

namespace App.Sequence.ItemShop;

/// <summary>Leads from what is chosen through the question to the deal. While something is asked or shown, nothing else is taken.</summary>
public sealed partial class Controller : Component
{
    private Model m_Model = null!;
    private View m_View = null!;
    private bool m_IsOccupied;

    public void Setup(Model model, View view)
    {
        (m_Model, m_View) = (model, view);
        view.onClickListActiveItem = OnClickListActiveItem;
        view.onLongClickListActiveItem = OnLongClickListActiveItem;
        view.onClickDecide = OnClickDecide;
        view.onClickHelp = OnClickHelp;
        view.onClickListSwitch = OnClickListSwitch;
        view.ChangeShowContent(model.GetCurrentShopTabMode());
    }

    /// <summary>Asks how many of an item the player sells, as if it had been touched in the list.</summary>
    public void ForceDisplayItemDetailWindow(ItemWork itemWork) => ShowItemDetailWindow(m_Model.FindShopWork(itemWork));

    private void OnClickListActiveItem(ShopWork shopWork) => ShowItemDetailWindow(shopWork);

    /// <summary>Rows have their own buttons for the number; only the icons of the grid ask for it.</summary>
    private void ShowItemDetailWindow(ShopWork shopWork)
    {
        if (m_View.isScrollListGridMode && Occupy())
        {
            ShopWork separate = m_Model.CreateSeparately(shopWork);
            m_View.SetActiveCostUI(false);
            m_View.ShowItemDetailWindow(separate, () => Ask([separate]), Release);
        }
    }

    private void OnLongClickListActiveItem(ShopWork shopWork)
    {
        if (Occupy())
        {
            m_View.SetActiveCostUI(false);
            ItemDetail.Show(shopWork.itemWork, Release);
        }
    }

    private void OnClickDecide()
    {
        if (Occupy())
        {
            Ask(m_Model.shopWorks);
        }
    }

    private void OnClickHelp()
    {
        if (Occupy())
        {
            HelpWindow.Show(HelpWindow.HelpType.ItemShop, Release, null);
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
        m_View.ShowConfirmDialog(
            deal.total,
            () =>
            {
                Release();
                Trade(deal);
            },
            Release);
    }

    /// <summary>False while something else is open, or on its way.</summary>
    private bool Occupy()
    {
        bool isFree = !m_IsOccupied;
        m_IsOccupied = true;
        return isFree;
    }

    private void Release()
    {
        m_IsOccupied = false;
        m_View.SetActiveCostUI(true);
    }
}
