using System.Collections.Generic;
using App.Network.Entity.Battle;

namespace App.Sequence.Battle;

// What was used out of the pockets: the server takes it when it hears of it.
public sealed partial class Model
{
    public PocketCount[] GetPocketCounts()
    {
        PocketCount[] counts = new PocketCount[playerUnit.pocketCountArray.Length];
        for (int i = 0; i < counts.Length; i++)
        {
            counts[i] = new PocketCount(playerUnit.pocketCountArray[i], playerWork.pocketWorkArray[i]?.pocketCount ?? 0);
        }

        return counts;
    }

    /// <summary>What was used before a way out stays used, though the server may have told the old counts since.</summary>
    public void ResumePockets(PocketCount[] counts)
    {
        for (int i = 0; i < counts.Length; i++)
        {
            playerUnit.pocketCountArray[i] = counts[i].before;
            while (playerWork.pocketWorkArray[i] is { } item && item.pocketCount > counts[i].now)
            {
                item.UseItemInPocket();
            }
        }
    }

    private UsedPocketItem[] GetUsedPocketItems()
    {
        List<UsedPocketItem> used = [];
        for (int i = 0; i < playerWork.pocketWorkArray.Length; i++)
        {
            if (playerWork.pocketWorkArray[i] is { } item && playerUnit.pocketCountArray[i] - item.pocketCount is var count and > 0)
            {
                used.Add(new UsedPocketItem { slot = (sbyte)(i + 1), id = item.itemId, count = count });
            }
        }

        return [.. used];
    }
}
