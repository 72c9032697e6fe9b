using System;
using System.Linq;
using App.General;
using App.Network.Entity.Item;
using App.Network.Entity.PlaceShop;
using App.Network.Service.My;
using App.Work;

namespace App.Sequence.ItemShop;

// The server settles a deal by itself; here it is settled by the same rows and counts.
public sealed partial class Model
{
    /// <summary>What the player owns of the money that this shop takes.</summary>
    public int GetCost() => (costType == CostType.VMP ? GameWork.instance?.vmp : GameWork.instance?.gold) ?? 0;

    /// <summary>Of all that is chosen in the list.</summary>
    public int CalculateCost() => shopWorks.Sum(static row => row.cost);

    public void ResetValue()
    {
        foreach (ShopWork row in shopWorks)
        {
            row.ResetValue();
        }
    }

    public void Buy(Deal deal, Action onFinish, Action<string> onFailuer)
    {
        m_ConnectNotifier.Connect();
        new MyPlaceShop().Post(
            [.. deal.entries.Select(static entry => new PurchaseProduct { id = entry.Row.id, count = entry.Count })],
            () => Finish(deal, 1, onFinish),
            code => Refuse(code, onFailuer));
    }

    public void Sell(Deal deal, Action onFinish, Action<string> onFailuer)
    {
        m_ConnectNotifier.Connect();
        new MyInventory().SellPost(
            [.. deal.entries.Select(static entry => new ItemSelling { id = entry.Row.itemWork.itemId, count = entry.Count })],
            () => Finish(deal, -1, onFinish),
            code => Refuse(code, onFailuer));
    }

    /// <summary>Whether the player has something that makes the bag larger is only known after this.</summary>
    public void ConnectExpansionItem(Action onFinish)
    {
        m_ConnectNotifier.Connect();
        GameWorkUpdater.GetExpansionItemBoxItem(() =>
        {
            m_ConnectNotifier.Disconnect();
            onFinish();
        });
    }

    private void Refuse(string code, Action<string> onFailuer)
    {
        m_ConnectNotifier.Disconnect();
        onFailuer(code);
    }

    /// <param name="deal">What was bought or sold.</param>
    /// <param name="sign">Whether the things come or go; the money goes the other way.</param>
    /// <param name="onFinish">Hears of it last.</param>
    private void Finish(Deal deal, int sign, Action onFinish)
    {
        AddCost(-sign * deal.total);

        // It may have achieved a quest.
        GameWork.instance?.SetUpdateRequestOfBadgeCount();
        foreach ((ShopWork row, int count) in deal.entries)
        {
            bool isNew = row.itemWork.count == 0;
            row.itemWork.SetBag(row.itemWork.bagCount + (sign * count));
            m_InventoryCount += isNew ? 1 : row.itemWork.bagCount == 0 ? -1 : 0;
            if (row.itemWork.isBattleEnable)
            {
                // The pockets know how many are left in the bag.
                GameWork.instance?.SetUpdateRequestOfPlayer();
            }
        }

        ResetValue();
        m_ConnectNotifier.Disconnect();
        onFinish();
    }

    private void AddCost(int value)
    {
        if (GameWork.instance is not { } work)
        {
            return;
        }

        if (costType == CostType.VMP)
        {
            work.vmp += value;
        }
        else
        {
            work.gold += value;
        }
    }
}
