namespace App.Work;

public static partial class WorkUtilities
{
    /// <summary>-1 when no pocket holds the item.</summary>
    public static int GetPocketIndex(ItemWork?[] pocketWorkArray, int itemId)
    {
        // Every icon of a list asks in every frame: a lambda would be made anew each time.
        for (int i = 0; i < pocketWorkArray.Length; i++)
        {
            if (pocketWorkArray[i]?.itemId == itemId)
            {
                return i;
            }
        }

        return -1;
    }

    public static int GetPocketIndex(ItemWork?[] pocketWorkArray, ItemWork? itemWork) =>
        itemWork is null ? -1 : GetPocketIndex(pocketWorkArray, itemWork.itemId);

    /// <summary>Puts the item into the pocket, which changes places with one that holds it already; false when the pocket can't be emptied.</summary>
    public static bool TransferItem2Pocket(ItemWork? itemWork, ItemWork?[] pocketWorkArray, int pocketIndex, bool keepCount)
    {
        int holder = GetPocketIndex(pocketWorkArray, itemWork);
        if (holder >= 0 && holder != pocketIndex)
        {
            (pocketWorkArray[holder], pocketWorkArray[pocketIndex]) = (pocketWorkArray[pocketIndex], pocketWorkArray[holder]);
        }

        return TransferItem2Pocket(itemWork, ref pocketWorkArray[pocketIndex], keepCount);
    }

    /// <summary>Fills the pocket from the bag unless its count is to be kept.</summary>
    public static bool TransferItem2Pocket(ItemWork? itemWork, ref ItemWork? pocketWork, bool keepCount)
    {
        if (itemWork is null)
        {
            return EmptyPocket(ref pocketWork);
        }

        if (pocketWork?.itemId != itemWork.itemId)
        {
            if (!EmptyPocket(ref pocketWork))
            {
                return false;
            }

            pocketWork = itemWork;
        }

        if (!keepCount)
        {
            pocketWork.FullPocket();
        }

        return true;
    }

    /// <summary>Gives the pocket's pieces back to the bag; false when the player holds more of them than allowed.</summary>
    public static bool EmptyPocket(ref ItemWork? pocketWork)
    {
        if (pocketWork is null)
        {
            return true;
        }

        if (pocketWork.limitCount < pocketWork.bagCount + pocketWork.pocketCount)
        {
            return false;
        }

        pocketWork.EmptyPocket();
        pocketWork = null;
        return true;
    }
}
