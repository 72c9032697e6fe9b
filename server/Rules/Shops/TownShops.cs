/*
 * Runs the town's shops, whose goods are unlocked by the experience stored per kind in the
 * player's Shops. OnSale joins the two conditions, an open shop and enough experience, and both
 * List and Buy go through it, so only listed goods can be bought. Buy and Sell change the bag wish
 * by wish and settle the money once at the end. A refusal midway undoes nothing here; the caller
 * has to discard the player's changes.
 */
using System.Collections.Generic;
using System.Linq;
using MasterData;
using Wire = App.Network.Entity;

namespace Server.Rules;

/// <summary>The seven kinds of shops in town. Each one found adds to the experience with its kind, which brings more goods.</summary>
public static class TownShops
{
    /// <summary>How the tables say that a shop takes points, not gold.</summary>
    private const int PointsCost = 1;

    /// <summary>
    /// The level is the highest PlaceLv among goods whose PlaceExp is reached. If goods of levels
    /// 1, 2 and 3 need 0, 50 and 120, an experience of 70 gives level 2. With no good reached,
    /// DefaultIfEmpty makes it 0 where Max would throw.
    /// </summary>
    public static int Level(Turn turn, int kind)
    {
        int experience = turn.Player.Shops.GetValueOrDefault(kind);
        return Goods(turn, kind).Where(good => good.PlaceExp <= experience).Select(good => good.PlaceLv).DefaultIfEmpty().Max();
    }

    /// <summary>True when the shops of this kind have reached a new level.</summary>
    public static bool AddExperience(Turn turn, int kind, int amount)
    {
        int before = Level(turn, kind);
        // Writing the entry also opens this kind of shop for good, since IsOpen accepts any kind
        // that has one.
        turn.Player.Shops[kind] = turn.Player.Shops.GetValueOrDefault(kind) + amount;
        return Level(turn, kind) > before;
    }

    public static Wire.PlaceShop.Product[] List(Turn turn, int kind, bool descending)
    {
        IEnumerable<shopPlaceRecord> goods = OnSale(turn, kind).OrderBy(good => good.SortNum);
        return
        [
            .. (descending ? goods.Reverse() : goods)
                .Select(good => new Wire.PlaceShop.Product { id = good.Id, playerItemCount = Bag.Count(turn, good.ItemId) }),
        ];
    }

    /// <summary>All or nothing.</summary>
    public static void Buy(Turn turn, Wire.PlaceShop.PurchaseProduct[] wishes)
    {
        // Sums are long because a price times a count can go beyond an int.
        long gold = 0, points = 0;
        foreach (Wire.PlaceShop.PurchaseProduct wish in wishes)
        {
            shopPlaceRecord good = turn.Tables.ShopGoods.FirstOrDefault(good => good.Id == wish.id) ?? throw new Refusal(Code.BadRequest);
            itemDataRecord item = turn.Tables.Items[good.ItemId];
            // Earlier wishes are in the bag by now, so two wishes for the same item count together
            // against LimitCount. The cast keeps a huge count from overflowing past that limit.
            if (wish.count < 1 || !OnSale(turn, good.PlaceFunction).Contains(good) || Bag.Count(turn, item.Id) + (long)wish.count > item.LimitCount)
            {
                throw new Refusal(Code.BadRequest);
            }

            if (!Bag.HasRoom(turn, item.Id))
            {
                throw new Refusal(Code.NoRoomInBag);
            }

            Bag.Add(turn, item.Id, wish.count);
            long price = (long)item.PlacePurchasePrice * wish.count;
            (gold, points) = turn.Tables.Shops[good.PlaceFunction].CostType == PointsCost ? (gold, points + price) : (gold + price, points);
            Deeds.Count(turn, Deed.Bought, wish.count);
        }

        Wallet.PayGold(turn, gold);
        Wallet.PayPoints(turn, points);
    }

    /// <summary>What is worn or in a pocket stays.</summary>
    public static void Sell(Turn turn, Wire.Item.ItemSelling[] wishes)
    {
        long gold = 0;
        foreach (Wire.Item.ItemSelling wish in wishes)
        {
            // TryTake stands last because it already takes the items; a count below 1, an unknown
            // item or one not Sellable is refused before it.
            if (wish.count < 1 || turn.Tables.Items.GetValueOrDefault(wish.id) is not { Sellable: true } item || !Bag.TryTake(turn, wish.id, wish.count))
            {
                throw new Refusal(Code.BadRequest);
            }

            gold += (long)item.SalePrice * wish.count;
        }

        // Comparing as long comes before the cast below: with Gold not negative, a sum that passes
        // is within the limit and fits an int.
        if (turn.Player.Gold + gold > turn.Numbers["limit", "gold"])
        {
            throw new Refusal(Code.TooMuchGold);
        }

        Wallet.AddGold(turn, (int)gold);
    }

    private static IEnumerable<shopPlaceRecord> OnSale(Turn turn, int kind)
    {
        int experience = turn.Player.Shops.GetValueOrDefault(kind);
        return IsOpen(turn, kind) ? Goods(turn, kind).Where(good => good.PlaceExp <= experience) : [];
    }

    /// <summary>
    /// A kind without an entry opens as soon as one of its borders is met. A border named "level"
    /// is held against the player's level, any other against the rank.
    /// </summary>
    private static bool IsOpen(Turn turn, int kind) => turn.Player.Shops.ContainsKey(kind) || turn.Numbers.All("town shop", kind.ToString())
        .Any(border => (border.What == "level" ? Strength.Level(turn).Lv : Ranks.Of(turn).Rank) >= border.Amount.From);

    private static IEnumerable<shopPlaceRecord> Goods(Turn turn, int kind) => turn.Tables.ShopGoods.Where(good => good.PlaceFunction == kind);
}
