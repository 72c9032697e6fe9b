using System;
using System.Collections.Generic;
using System.Linq;
using App.General;
using App.Network.Service.My;
using App.Sequence.TreasureBox;
using App.Work;
using Engine;

namespace App.Sequence.TreasureBoxOpening;

/// <summary>The opened chests that are shown.</summary>
public sealed class Model : Component
{
    private const int GORUMO_ITEM_ID = 505800120;

    private readonly Dictionary<int, ItemWork?> m_ItemWorkDictionary = [];

    public IReadOnlyList<OpenResult> results { get; private set; } = [];

    /// <summary>The player's state has taken over what the chests held.</summary>
    public bool ready { get; private set; }

    /// <summary>A gift box of a block: the walk goes on behind it.</summary>
    public bool isCriterionBox { get; private set; }

    /// <summary>Tells the server that the player sees his new items.</summary>
    public static void UpdateItemNewFlags(IEnumerable<OpenResult.Item> resultItems, Action onFinish)
    {
        int[] ids = [.. resultItems.Where(static item => item.isNew).Select(static item => item.itemData.id)];
        if (ids.Length == 0)
        {
            onFinish();
        }
        else
        {
            new MyInventory().DropNewPost(ids, onFinish);
        }
    }

    /// <param name="results">In the order in which they are shown.</param>
    /// <param name="isCriterionBox">They come from a gift box.</param>
    /// <param name="checkNewFlags">The server doesn't know yet that the player sees them.</param>
    public void Setup(IReadOnlyList<OpenResult> results, bool isCriterionBox, bool checkNewFlags)
    {
        (this.results, this.isCriterionBox) = (results, isCriterionBox);
        if (checkNewFlags)
        {
            UpdateItemNewFlags(results.SelectMany(static result => result.itemList), UpdateStatus);
        }
        else
        {
            UpdateStatus();
        }
    }

    /// <summary>What tells of an item in a window; nothing for one of an unknown kind. Chests with the same item share it.</summary>
    public ItemWork? GetItemWork(OpenResult.Item item)
    {
        if (!m_ItemWorkDictionary.TryGetValue(item.itemData.id, out ItemWork? work))
        {
            m_ItemWorkDictionary[item.itemData.id] = work = ItemFactory.CreateItemWork(item.itemData.id);
        }

        work?.SetBag(item.count);
        work?.isNew = item.isNew;
        return work;
    }

    /// <summary>The guest has been at this chest.</summary>
    public bool HasGorumItem(OpenResult result) => result.itemList.Any(static item => item.itemData.id == GORUMO_ITEM_ID);

    private void UpdateStatus()
    {
        if (results.Any(static result => result.freeWalkStone > 0))
        {
            GameWork.instance?.SetUpdateRequestOfWalkStone();
        }

        if (results.Any(static result => result.treasureBoxKey > 0))
        {
            GameWork.instance?.SetUpdateRequestOfPlayer();
        }

        if (results.Any(static result => result.itemList.Any(static item => item.sendToPresent)))
        {
            GameWork.instance?.SetUpdateRequestOfBadgeCount();
        }

        GameWorkUpdater.GetPlayerPackage(Finish, Finish);

        void Finish() => ready = true;
    }
}
