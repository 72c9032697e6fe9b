/*
 * Adds buttons to the debug menu that finish open transactions, buy a pack or leave its purchase
 * incomplete. A pack button holds only a number, and WithPack looks up the pack when the button is
 * clicked. What is bought comes back through Reflect, which passes it to the running game.
 */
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
    private const string Group = "課金";
    private const int Products = 3;

    public static void AddPurchaseDebugMenu(Manager debugMenu)
    {
        debugMenu.AddButton(Group, "強制トランザクション終了", static () => PurchaseUtilities.DebugForceFinishTransactions(null));
        for (int i = 0; i < Products; i++)
        {
            // A copy for each pass: the lambda would otherwise capture i itself, which is 3 by the
            // time somebody clicks.
            int number = i;
            debugMenu.AddButton(Group, $"商品{i + 1}", () => WithPack(number, static pack =>
                PurchaseUtilities.PurchaseWalkStone("テスト", 100, pack.productId, pack.id, PurchaseUtilities.MASTER_AGE, Reflect, null)));
        }

        for (int i = 0; i < Products; i++)
        {
            int number = i;
            debugMenu.AddButton(Group, $"商品{i + 1}未消費", () => WithPack(number, static pack =>
                PurchaseUtilities.DebugIncompletePurchaseWalkStone(pack.productId, pack.id, Reflect, null)));
        }
    }

    /// <summary>The tables are there only once the game has begun.</summary>
    private static void WithPack(int number, Action<OpWalkStoneShopList> buy)
    {
        // Ordering by id gives a number its fixed pack. With two packs in the table, number 2
        // finds null and the click does nothing.
        if (GameWork.instance?.playerWork is not null
            && Database.instance?.opWalkStoneShopListDictionary?.Values.OrderBy(static pack => pack.id).ElementAtOrDefault(number) is { } pack)
        {
            buy(pack);
        }
    }

    private static void Reflect(WalkStone walkStone) => GameWork.instance?.ReflectWalkStone(walkStone);
}
