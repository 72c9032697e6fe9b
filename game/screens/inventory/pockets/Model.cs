using System;
using System.Linq;
using App.Network.Entity.Player;
using App.Network.Service.My;
using App.Sequence.Inventory;
using App.UI;
using App.Work;
using Engine;

namespace App.Sequence.PocketRegistration;

/// <summary>What is in the pockets, and what could be.</summary>
public sealed class Model : Component, ItemIconContent.IActivator
{
    private PlayerWork m_PlayerWork = null!;

    public InventoryList inventory { get; private set; } = null!;

    public bool ready { get; private set; }

    public ItemWork?[] pocketWorkArray => m_PlayerWork.pocketWorkArray;

    /// <summary>There is something in the bag for which a pocket has room.</summary>
    public bool canFillUpPockets => Array.Exists(pocketWorkArray, static pocket => pocket is { bagCount: > 0 } && pocket.pocketCount < pocket.pocketLimitCount);

    public void Setup()
    {
        m_PlayerWork = GameWork.instance!.playerWork!;
        inventory.ChangeFilter(MyInventory.Filter.BattleEnable);
        inventory.ConnectInventory(0, () => ready = true);
    }

    /// <summary>What is in a pocket can't be chosen once more.</summary>
    public bool IsActive(ItemWork itemWork) => m_PlayerWork.GetPocketIndex(itemWork) < 0;

    /// <summary>Puts an item into a pocket, or empties it; false when that can't be.</summary>
    /// <param name="index">Which one.</param>
    /// <param name="itemWork">None to empty it.</param>
    /// <param name="keepCount">As many pieces as there were; else as many as there is room for.</param>
    public bool SetPocket(int index, ItemWork? itemWork, bool keepCount) =>
        itemWork is null or ItemToolWork && m_PlayerWork.SetPocket(index, itemWork, keepCount);

    public void FullPockets() => Array.ForEach(pocketWorkArray, static pocket => pocket?.FullPocket());

    public void ResetPockets()
    {
        Array.ForEach(pocketWorkArray, static pocket => pocket?.EmptyPocket());
        Array.Clear(pocketWorkArray);
    }

    /// <summary>Tells the server what is in the pockets now.</summary>
    public void UpdatePockets()
    {
        PlayerPocketUpdating[] pockets = [.. pocketWorkArray.Index().Where(static pocket => pocket.Item is not null)
            .Select(static pocket => new PlayerPocketUpdating { slot = (sbyte)(pocket.Index + 1), id = pocket.Item!.itemId, count = pocket.Item.pocketCount })];
        new MyPlayerPockets().Put(pockets, null);
    }

    public void PostNewItems() => inventory.PostNewItems();

    protected override void OnCreate() => inventory = new InventoryList(this, () => pocketWorkArray);
}
