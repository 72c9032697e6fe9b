using System;
using System.Linq;
using MasterData;
using Wire = App.Network.Entity;

namespace Server.Rules;

/// <summary>Packs of walk stones from a pretend store: nobody pays. Its purse is filled again each month, the smaller the younger the buyer.</summary>
public static class StoneStore
{
    public static Wire.WalkStoneShop.Product[] List(Turn turn, int age) =>
    [
        .. turn.Tables.StonePacks.Where(pack => IsOnSale(turn, pack)).Select(pack => new Wire.WalkStoneShop.Product
        {
            id = pack.Id,
            productId = pack.ProductId,
            voucherId = pack.VoucherId,
            osType = pack.OsType,
            shopGroupId = pack.ShopGroupId,
            sortNum = (short)pack.SortNum,
            descriptionTextId = pack.DescriptionTextId,
            saleType = (short)pack.SaleType,
            purchaseLimitNum = (short)Limits.Left(turn, pack.Id, pack.SaleType, pack.PurchaseLimitNum),
            timeSale = pack.TimeSale,
            saleStart = pack.SaleStart,
            saleEnd = pack.SaleEnd,
            nameText = turn.Tables.Text(pack.Id, turn.IsJapanese),
            walkStoneNum = Stones(turn, pack).ToString(),
            freeWalkStoneNum = "0",
            purchasePrice = Price(turn, pack),
            purchaseCount = Limits.Count(turn, pack.Id, pack.SaleType),
            isMonthlyUpperLimitExceeded = Spent(turn) + Price(turn, pack) > Purse(turn, age),
        }),
    ];

    /// <summary>The store's word that somebody has paid.</summary>
    public static string Receipt(Wire.WalkStoneShop.PurchaseProduct wish) =>
        (wish.purchaseToken ?? wish.appleReceipt) is { Length: > 0 } receipt ? receipt : throw new Refusal(Code.BadRequest);

    /// <summary>What is paid for is handed out, also when its sale is over by now. Only the month's purse makes it wait.</summary>
    public static Wire.WalkStone.WalkStone Buy(Turn turn, Wire.WalkStoneShop.PurchaseProduct wish)
    {
        opWalkStoneShopListRecord pack = turn.Tables.StonePacks.FirstOrDefault(pack => pack.Id == wish.id) ?? throw new Refusal(Code.BadRequest);
        int spent = Spent(turn) + Price(turn, pack);
        if (spent > Purse(turn, wish.age))
        {
            throw new Refusal(Code.NotOnSale);
        }

        Limits.Add(turn, pack.Id, pack.SaleType);
        turn.Player.PaidStones += Stones(turn, pack);
        (turn.Player.Spent, turn.Player.SpentMonth) = (spent, Limits.MonthOf(turn, turn.Now));
        return Wallet.Stones(turn);
    }

    private static bool IsOnSale(Turn turn, opWalkStoneShopListRecord pack) =>
        pack.SaleStart <= turn.Now && (pack.SaleEnd == 0 || turn.Now < pack.SaleEnd);

    private static int Stones(Turn turn, opWalkStoneShopListRecord pack) => turn.Numbers["pack", pack.Id.ToString(), "walk stones"];

    private static int Price(Turn turn, opWalkStoneShopListRecord pack) => turn.Numbers["pack", pack.Id.ToString(), "yen"];

    private static int Spent(Turn turn) => turn.Player.SpentMonth == Limits.MonthOf(turn, turn.Now) ? turn.Player.Spent : 0;

    /// <summary>The constants name the oldest age of each limit.</summary>
    private static int Purse(Turn turn, int age) =>
        Math.Min(turn.Numbers["yen a month", "purse"], age > 19 ? int.MaxValue : turn.Numbers["yen a month", age > 15 ? "age 19" : "age 15"]);
}
