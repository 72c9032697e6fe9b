using System;
using App.Network.Entity.InventoryExpansionProduct;
using App.Network.Entity.Item;

namespace App.Network.Service.My;

/// <summary>The player's bag.</summary>
public sealed class MyInventory() : MyRequest("/my/inventory")
{
    /// <summary>Which items to get.</summary>
    public enum Filter
    {
        All = 0,
        Tool = 1,
        Equipment = 2,
        Material = 3,
        Weapon = 4,
        Shield = 5,
        Armor = 6,
        Accessory = 7,
        Orb = 8,
        Sellable = 9,
        BattleEnable = 10,
        AlternateTreasureSlotExpand = 11,
        AlternateInventoryExpand = 12,
        AlternateBattleContinue = 13,
        Skin = 14,
        Sync = 15,
        InventoryExpand = 16,
    }

    /// <summary>Gets all pages, one after the other.</summary>
    /// <param name="filterEnum">Which items.</param>
    /// <param name="onSuccess">Takes each page, and whether it is the last.</param>
    public void Get(Filter filterEnum, Action<Item[], bool>? onSuccess) => GetPages("_filter=" + ToWord(filterEnum), onSuccess);

    /// <param name="filterEnum">Which items.</param>
    /// <param name="onSuccess">Takes the page, and how many there are.</param>
    /// <param name="pagingLimit">Length of the page.</param>
    /// <param name="pagingOffset">Where it begins.</param>
    public void GetPaging(Filter filterEnum, Action<Item[], int>? onSuccess, int pagingLimit, int pagingOffset)
    {
        Begin(query: "_filter=" + ToWord(filterEnum));
        GetJson(Page(onSuccess), null, limit: pagingLimit, offset: pagingOffset);
    }

    /// <summary>The player has seen these new items.</summary>
    public void DropNewPost(int[] item, Action? onSuccess)
    {
        Begin("dropNew");
        PostJson(item, Nothing(onSuccess), null);
    }

    /// <param name="itemId">What to use.</param>
    /// <param name="onSuccess">It has had its effect.</param>
    /// <param name="onFailure">Takes the code: the item is gone, or would do nothing.</param>
    public void UsePost(int itemId, Action? onSuccess, Action<string>? onFailure)
    {
        Begin($"{itemId}/use");
        PostJson(
            NoBody,
            Nothing(onSuccess),
            Claim(
                onFailure,
                NetworkError.BAD_REQUEST_MAX_INVENTORY_COUNT,
                NetworkError.BAD_REQUEST_MAX_CURRENT_HP,
                NetworkError.BAD_REQUEST_MAX_CURRENT_MP,
                NetworkError.BAD_REQUEST_OUT_OF_STATUS_ABNORMAL,
                NetworkError.BAD_REQUEST_MAX_TREASURE_BOX_SLOT,
                NetworkError.BAD_REQUEST_MAX_PERMANENT_ATTACK,
                NetworkError.BAD_REQUEST_MAX_PERMANENT_DEFENCE,
                NetworkError.BAD_REQUEST_MAX_PERMANENT_HP,
                NetworkError.BAD_REQUEST_MAX_PERMANENT_MP,
                NetworkError.BAD_REQUEST_MAX_MAGIC_LV,
                NetworkError.BAD_REQUEST_INVALID_ALL_EFFICACY_ACTIVATED_ERROR,
                NetworkError.NOT_FOUND));
    }

    /// <param name="itemSelling">What to sell, and how much of it.</param>
    /// <param name="onSuccess">It is sold.</param>
    /// <param name="onFailure">Takes the code: the player can't hold that much gold.</param>
    public void SellPost(ItemSelling[] itemSelling, Action? onSuccess, Action<string>? onFailure)
    {
        Begin("sell");
        PostJson(itemSelling, Nothing(onSuccess), Claim(onFailure, NetworkError.BAD_REQUEST_MAX_GOLD));
    }

    /// <summary>Makes more room in the bag.</summary>
    /// <param name="product">How much more.</param>
    /// <param name="onSuccess">Takes what the server took for it, and how much the bag holds now.</param>
    /// <param name="onFailure">The bag can't grow any more.</param>
    public void ExpandPost(Product product, Action<ExpandInventoryResult>? onSuccess, Action? onFailure)
    {
        Begin("expand");
        PostJson(product, Data(onSuccess), Claim(onFailure, error => error.code == NetworkError.BAD_REQUEST_MAX_INVENTORY_COUNT));
    }
}
