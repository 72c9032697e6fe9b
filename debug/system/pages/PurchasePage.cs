using System;
using System.Linq;
using App.Data;
using App.Network.Entity.WalkStone;
using App.Work;
using Fwk.DebugSystem.DebugMenu;

namespace App.General;

/// <summary>Buys the first three packs of walk stones, or leaves them half bought.</summary>
internal static class PurchasePage
{
    private const string kGroup = "課金";
    private const int kProducts = 3;

    public static void AddPurchaseDebugMenu(Manager debugMenu)
    {
        debugMenu.AddButton(kGroup, "強制トランザクション終了", static () => PurchaseUtilities.DebugForceFinishTransactions(null));
        for (int i = 0; i < kProducts; i++)
        {
            int number = i;
            debugMenu.AddButton(kGroup, $"商品{i + 1}", () => WithPack(number, static pack =>
                PurchaseUtilities.PurchaseWalkStone("テスト", 100, pack.productId, pack.id, PurchaseUtilities.MASTER_AGE, Reflect, null)));
        }

        for (int i = 0; i < kProducts; i++)
        {
            int number = i;
            debugMenu.AddButton(kGroup, $"商品{i + 1}未消費", () => WithPack(number, static pack =>
                PurchaseUtilities.DebugIncompletePurchaseWalkStone(pack.productId, pack.id, Reflect, null)));
        }
    }

    /// <summary>The tables are there only once the game has begun.</summary>
    private static void WithPack(int number, Action<OpWalkStoneShopList> buy)
    {
        if (GameWork.instance?.playerWork is not null
            && Database.instance?.opWalkStoneShopListDictionary?.Values.OrderBy(static pack => pack.id).ElementAtOrDefault(number) is { } pack)
        {
            buy(pack);
        }
    }

    private static void Reflect(WalkStone walkStone) => GameWork.instance?.ReflectWalkStone(walkStone);
}
