/*
 * Collects flags that say which kinds of data have to be fetched again. Each setter raises one
 * flag and leaves the others alone, so requests add up, and raising a flag twice is the same as
 * raising it once. None of the setters lowers a flag.
 */
namespace App.Work;

public sealed partial class GameWork
{
    private UpdateRequest m_UpdateRequest = new();

    /// <summary>
    /// Hands out the held object itself, not a copy: a flag that a caller lowers on it is lowered
    /// for everyone.
    /// </summary>
    public UpdateRequest GetUpdateRequest() => m_UpdateRequest;

    public void SetUpdateRequestOfAbnormal() => m_UpdateRequest.abnormal = true;

    public void SetUpdateRequestOfBadgeCount() => m_UpdateRequest.badgeCount = true;

    public void SetUpdateRequestOfBlockBonus() => m_UpdateRequest.blockBonus = true;

    public void SetUpdateRequestOfMagics() => m_UpdateRequest.magics = true;

    public void SetUpdateRequestOfPlayer() => m_UpdateRequest.player = true;

    public void SetUpdateRequestOfRevivalItem() => m_UpdateRequest.revivalItem = true;

    public void SetUpdateRequestOfTreasureBoxSlot() => m_UpdateRequest.treasureBoxSlot = true;

    public void SetUpdateRequestOfWalkStone() => m_UpdateRequest.walkStone = true;

    /// <summary>What must be fetched from the servers before the map is shown again; at first everything.</summary>
    public sealed class UpdateRequest
    {
        public bool abnormal = true;
        public bool badgeCount = true;
        public bool blockBonus = true;
        public bool magics = true;
        public bool player = true;
        public bool revivalItem = true;
        public bool treasureBoxSlot = true;
        public bool walkStone = true;
    }
}
