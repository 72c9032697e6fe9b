/*
 * Joins each item of the database with the shops that sell it and the drips that yield it.
 * CreateList builds the shops and drips once, then picks out for each item those that name its id,
 * so items share the same drip objects. FindProduct decides what counts as yielding an item, and
 * the detail window uses it again to get the numbers.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using App.Data;
using App.Work;

namespace App.Sequence.Viewer.ItemViewer;

/// <summary>An item with all who sell it or bring it forth.</summary>
public sealed class Item : Entry
{
    /// <summary>
    /// Private, so that items come only from CreateList, with their sources already filled in.
    /// </summary>
    private Item(ItemWork work)
        : base(work.itemId, work.name)
    {
        this.work = work;
    }

    public ItemWork work { get; }

    public ShopPlace[] seilingShops { get; private init; } = [];

    public DripWork[] monsterDrips { get; private init; } = [];

    public DripWork[] itemDrips { get; private init; } = [];

    public static Item[] CreateList(Database database)
    {
        ShopPlace[] shops = [.. database.shopPlaceDictionary?.Values ?? Enumerable.Empty<ShopPlace>()];
        // Made ahead of the items, since each of them searches the whole array.
        DripWork[] monsterDrips = Create(database.monsterDripDictionary?.Keys, static id => MonsterDripWork.Create(id, 0, false));
        DripWork[] itemDrips = Create(database.itemDripDictionary?.Keys, static id => ItemDripWork.Create(id, 0, false));
        return
        [
            .. (database.itemDataDictionary?.Keys ?? Enumerable.Empty<int>())
                .Select(static id => ItemFactory.CreateItemWork(id, 0, false))
                .OfType<ItemWork>()
                .Select(work => new Item(work)
                {
                    seilingShops = Array.FindAll(shops, shop => shop.itemId == work.itemId),
                    monsterDrips = Array.FindAll(monsterDrips, drip => FindProduct(drip, work.itemId) is not null),
                    itemDrips = Array.FindAll(itemDrips, drip => FindProduct(drip, work.itemId) is not null),
                }),
        ];
    }

    /// <summary>The first of a drip's products that is this item: how likely it is, and how many come.</summary>
    public static DripWork.AvailableItem? FindProduct(DripWork drip, int itemId) => Array.Find(drip.availableItem, product => product?.itemId == itemId);

    /// <summary>
    /// No ids give an empty array, and ids for which nothing could be created are left out.
    /// </summary>
    private static DripWork[] Create(IEnumerable<int>? ids, Func<int, DripWork?> create) => [.. (ids ?? []).Select(create).OfType<DripWork>()];
}
