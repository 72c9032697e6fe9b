using System;
using App.General;
using App.Network.Entity.WalkStone;
using App.Network.Service.My;
using App.Work;

namespace App.Sequence.PurchaseShop;

// Buying, for walk stones and at the store.
public sealed partial class Model
{
    /// <summary>Of what is sold for walk stones.</summary>
    public void BuyShopItem(BaseProduct item, Action onSuccess, Action<FailureReason> onFailure)
    {
        m_ConnectNotifier.Connect();
        if (item.shopItemType == ShopItemType.TreasureBoxSlot)
        {
            new MyTreasureBoxSlots().ExpandPost(
                new Network.Entity.TreasureSlotShop.Product { id = item.id },
                result => Succeed(result.walkStone?.remainingWalkStone, onSuccess),
                _ => Fail(FailureReason.MaxTreasureBoxSlot));
        }
        else
        {
            new MyBillingItemsShop().Post(
                new Network.Entity.BillingItemShop.PurchaseProduct { id = item.id },
                left =>
                {
                    // It may fit into a pocket, or hang with the keys for chests.
                    GameWork.instance?.SetUpdateRequestOfPlayer();
                    Succeed(left, onSuccess);
                },
                reason => Fail((FailureReason)reason));
        }

        void Fail(FailureReason reason)
        {
            m_ConnectNotifier.Disconnect();
            onFailure(reason);
        }
    }

    /// <summary>A pack, for money. It is looked up once more, for its sale may be over by now.</summary>
    /// <param name="item">The pack.</param>
    /// <param name="onSuccess">The walk stones are there.</param>
    /// <param name="onGone">It isn't sold any more.</param>
    /// <param name="onFailure">The store's reason, and what it has to say.</param>
    public void BuyWalkStone(BaseProduct item, Action onSuccess, Action onGone, Action<Purchase.FailureReason, string> onFailure) => GetProducts(
        ShopItemType.WalkStone,
        products =>
        {
            if (!Array.Exists(products, product => product.id == item.id))
            {
                onGone();
                return;
            }

            m_ConnectNotifier.Connect();
            PurchaseUtilities.PurchaseWalkStone(
                item.name,
                item.price,
                item.productId,
                item.id,
                age,
                left => Succeed(left, onSuccess),
                (reason, message) =>
                {
                    m_ConnectNotifier.Disconnect();
                    onFailure(reason, message);
                });
        });

    private void Succeed(WalkStone? left, Action onSuccess)
    {
        if (left is not null)
        {
            GameWork.instance?.ReflectWalkStone(left);
        }

        UpdateCounts(() =>
        {
            m_ConnectNotifier.Disconnect();
            onSuccess();
        });
    }
}
