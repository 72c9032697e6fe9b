/*
 * Spends items and answers what kind an item is. UseItem sends one request, lowers the local count
 * once it succeeds, and then fetches the player's state again through ReflectItems before it
 * reports success. The debug run is a coroutine that calls UseItem again and again and waits for
 * each answer. Both count themselves in requests, so a Connect needs its Disconnect on each way
 * out.
 */
using System;
using System.Collections;
using System.Collections.Generic;
using App.Data;
using App.General;
using App.Network;
using App.Network.Service.My;
using App.Work;
using Engine;
using EfficacyGroup = App.Work.EfficacyGroup;

namespace App.Sequence.ItemBox;

public sealed partial class Model
{
    private const int CASH_ITEM_TYPE = 90000013;

    public static bool IsEuqipItem(ItemWork itemWork) => itemWork is ItemWeaponWork or ItemShieldWork or ItemProtectorWork or ItemOrbWork;

    /// <summary>It is good for nothing but to be sold.</summary>
    public static bool IsCashItem(ItemWork itemWork) =>
        Database.instance?.GetItemData(itemWork.itemId) is { type: CASH_ITEM_TYPE, sellable: true, dripId: 0 };

    public static bool IsFieldEfficacyItem(ItemWork itemWork) =>
        Database.instance?.GetEfficacyGroup(itemWork.efficacyGroupId) is { } group
        && (group.efficacyClass1 == EfficacyGroup.Field || group.efficacyClass2 == EfficacyGroup.Field || group.efficacyClass3 == EfficacyGroup.Field);

    /// <summary>The efficacies that are in force and that the item would bring once more.</summary>
    public static List<string> GetDuplicationEfficacyNameList(ItemWork itemWork)
    {
        List<string> names = [];
        if (Database.instance is not { } data || GameWork.instance is not { } game || data.GetEfficacyGroup(itemWork.efficacyGroupId) is not { } group)
        {
            return names;
        }

        foreach (int dataId in (int[])[group.efficacyDataId1, group.efficacyDataId2, group.efficacyDataId3])
        {
            if (data.GetFieldEfficacyData(dataId) is not { } efficacy)
            {
                continue;
            }

            foreach (int activeId in game.efficacyIdHashSet)
            {
                // Compares define ids, not data ids, so two different data rows of one efficacy
                // still match. An active efficacy is named twice if two of the item's three ids
                // share its define id.
                if (data.GetFieldEfficacyData(activeId) is { } active && active.efficacyDefineId == efficacy.efficacyDefineId)
                {
                    names.Add(WorkText.Get(active.nameTextId));
                }
            }
        }

        return names;
    }

    /// <summary>Uses one piece: out of the bag, or out of a pocket when the bag has none.</summary>
    /// <param name="item">Has one piece less afterwards.</param>
    /// <param name="onSuccess">It has had its effect, and the player is fresh.</param>
    /// <param name="onFailure">Takes the code.</param>
    public void UseItem(ItemWork item, Action onSuccess, Action<string> onFailure)
    {
        requests.Connect();
        int pocketIndex = GameWork.instance?.playerWork?.GetPocketIndex(item) ?? -1;
        if (item.bagCount > 0)
        {
            // The bag goes first; the new count is worked out when the answer comes, not when the
            // request is sent.
            new MyInventory().UsePost(item.itemId, () => Finish(() => item.SetBag(item.bagCount - 1)), Fail);
        }
        else if (item.pocketCount > 0 && pocketIndex >= 0)
        {
            // Pocket numbers sent to the server start at 1, so index 0 goes out as 1.
            new MyPlayerPockets().UsePost(pocketIndex + 1, _ => Finish(item.UseItemInPocket), Fail);
        }
        else
        {
            // Nothing to take: the caller gets its failure at once, without a request.
            Fail(NetworkError.BAD_REQUEST);
        }

        void Finish(Action take)
        {
            take();
            ReflectItems(item, () =>
            {
                requests.Disconnect();
                onSuccess();
            });
        }

        void Fail(string code)
        {
            requests.Disconnect();
            onFailure(code);
        }
    }

    /// <summary>Uses all pieces that are in the bag, one after the other, until one is refused.</summary>
    public void DebugUseItemToTheLimit(ItemWork item, Action onFinish) => StartRoutine(UseItemToTheLimitInternal(item, onFinish));

    /// <summary>
    /// The player is fetched first, then the magics for a magic book or GetAbnormal for other
    /// items; onFinish waits for that second fetch, and is also GetPlayer's second callback.
    /// </summary>
    private static void ReflectItems(ItemWork itemWork, Action onFinish) => GameWorkUpdater.GetPlayer(
        () =>
        {
            if (itemWork.kind1 == ItemKind1.Magicbook)
            {
                GameWorkUpdater.GetMagics(onFinish);
            }
            else
            {
                GameWorkUpdater.GetAbnormal(onFinish);
            }
        },
        onFinish);

    private IEnumerator UseItemToTheLimitInternal(ItemWork item, Action onFinish)
    {
        requests.Connect();
        bool isRefused = false;
        // The count is read once, before the first use, so 3 pieces in the bag mean at most 3
        // uses.
        for (int left = item.bagCount; left > 0 && !isRefused; left--)
        {
            bool isWaiting = true;
            // A refusal must end the wait too, or the routine would hang; it also stops the loop.
            UseItem(item, () => isWaiting = false, _ => (isWaiting, isRefused) = (false, true));
            yield return Wait.Until(() => !isWaiting);
        }

        requests.Disconnect();
        onFinish();
    }
}
