namespace App.Work;

public sealed partial class PlayerWork
{
    private readonly ItemWork?[] m_PocketWorkArray = new ItemWork?[Constants.PlayerPocketSlotCount];

    public ItemWork?[] pocketWorkArray => m_PocketWorkArray;

    /// <summary>-1 when no pocket holds the item.</summary>
    public int GetPocketIndex(ItemWork? itemWork) => WorkUtilities.GetPocketIndex(m_PocketWorkArray, itemWork);

    public ItemWork? GetPocketWork(int itemId) =>
        WorkUtilities.GetPocketIndex(m_PocketWorkArray, itemId) is var index and >= 0 ? m_PocketWorkArray[index] : null;

    public ItemWork? GetPocketWork(ItemWork? itemWork) => itemWork is null ? null : GetPocketWork(itemWork.itemId);

    /// <summary>Puts the item into the pocket, or empties it without one; false when what is in there can't go back to the bag.</summary>
    public bool SetPocket(int index, ItemWork? itemWork, bool keepCount) =>
        WorkUtilities.TransferItem2Pocket(itemWork, m_PocketWorkArray, index, keepCount);

    /// <summary>Sets how many pieces are left if the pocket holds the item.</summary>
    public void SetPocket(int index, int id, int count)
    {
        if (index >= 0 && index < m_PocketWorkArray.Length && m_PocketWorkArray[index] is { } pocketWork && pocketWork.itemId == id)
        {
            pocketWork.SetPocket(count);
        }
    }
}
