/*
 * Keeps the latest results of play until they have been shown, and notes what has to be fetched
 * again. A Set method fills the one record of its kind, the matching Get method hands it out, and
 * Clear empties it for the next result. Box rewards are queued instead, so several can wait. Level
 * and rank results merge with one still waiting. The update request stands apart: its setters only
 * raise flags, and ClearResults leaves it alone.
 */
using App.Data;
using Fwk.Math;
using CriterionBoxReward = App.Network.Entity.CriterionBox.Reward;

namespace App.Work;

public sealed partial class GameWork
{
    private readonly BattleInformation m_BattleInformation = new();
    private readonly BlockBonusInformation m_BlockBonusInformation = new();
    private readonly CriterionBoxInformation m_CriterionBoxInformation = new();
    private readonly LvupInformation m_LvupInformation = new();
    private readonly PlaceLvupInformation m_PlaceLvupInformation = new();
    private readonly RankBossAppearInformation m_RankBossAppearInformation = new();
    private readonly RankBossDefeatInformation m_RankBossDefeatInformation = new();
    private readonly RankupInformation m_RankupInformation = new();
    private readonly TreasureBoxInformation m_TreasureBoxInformation = new();
    private readonly TreasureBoxSlotInformation m_TreasureBoxSlotInformation = new();
    /// <summary>
    /// Starts with each flag raised, so the first pass fetches everything.
    /// </summary>
    private UpdateRequest m_UpdateRequest = new();

    /// <summary>
    /// Hands out the live record, as the other getters here do. A later Set or Clear changes what
    /// the caller holds, so copy values that must outlast it.
    /// </summary>
    public BattleInformation GetBattleInformation() => m_BattleInformation;

    public void SetBattleInformation(string blockId, string ticket, Vector2d location, bool inPlayerCircle, bool isBoss) =>
        m_BattleInformation.Setup(blockId, ticket, location, inPlayerCircle, isBoss);

    public void ClearBattleInformation() => m_BattleInformation.Clear();

    public BlockBonusInformation GetBlockBonusInformation() => m_BlockBonusInformation;

    /// <summary>
    /// Also marks the bonus as not received, even if the amounts are 0; only clearing takes that
    /// mark away again.
    /// </summary>
    public void SetBlockBonusInformation(string blockId, string blockName, int bonusVmp, int bonusGold, int bonusLvExp) =>
        m_BlockBonusInformation.Setup(blockId, blockName, bonusVmp, bonusGold, bonusLvExp);

    public void ClearBlockBonusInformation() => m_BlockBonusInformation.Clear();

    public CriterionBoxInformation GetCriterionBoxInformation() => m_CriterionBoxInformation;

    /// <summary>A new item for the battle has the player fetched anew, since it may be in a pocket.</summary>
    public void AddCriterionBoxReward(CriterionBoxReward criterionBoxReward)
    {
        // Stays null when the answer has no item list; an empty list gives an empty array, so
        // readers can meet both.
        CriterionBoxInformation.Item[]? items = null;
        if (criterionBoxReward.items is { } sources)
        {
            items = new CriterionBoxInformation.Item[sources.Length];
            for (int i = 0; i < items.Length; i++)
            {
                items[i] = new CriterionBoxInformation.Item
                {
                    id = sources[i].id,
                    count = sources[i].count,
                    destroyedCount = sources[i].destroyedCount,
                    isNew = sources[i].isNew,
                    isPresentBox = sources[i].presentBox,
                };
                // Only battleEnable decides, not isNew or the count. An item that the database
                // doesn't know asks for nothing, and several matching items just raise the same
                // flag again.
                if (Database.instance?.GetItemData(sources[i].id) is { battleEnable: true })
                {
                    SetUpdateRequestOfPlayer();
                }
            }
        }

        // Queued behind earlier rewards, so boxes opened in a row are shown in that order, one at
        // a time.
        m_CriterionBoxInformation.AddReward(new CriterionBoxInformation.Reward
        {
            id = criterionBoxReward.id,
            items = items,
            treasureBoxKeyCount = criterionBoxReward.treasureBoxKeyCount,
            freeWalkStoneCount = criterionBoxReward.freeWalkStoneCount,
        });
    }

    public LvupInformation GetLvupInformation() => m_LvupInformation;

    /// <summary>A new level that wasn't shown yet isn't lost: this goes on from it.</summary>
    public void SetLvupInformation(int oldLvExp, int newlvExp, bool isLvup)
    {
        // Read before Setup overwrites the record. If 100 to 250 with a new level still waits and
        // 250 to 400 without one arrives, the record becomes 100 to 400 and isLvup stays true.
        // Once cleared, the next call starts from its own old value.
        bool isWaiting = m_LvupInformation.isLvup;
        m_LvupInformation.Setup(isWaiting ? m_LvupInformation.oldLvExp : oldLvExp, newlvExp, isWaiting || isLvup);
    }

    public void ClearLvupInformation() => m_LvupInformation.Clear();

    public PlaceLvupInformation GetPlaceLvupInformation() => m_PlaceLvupInformation;

    public void SetPlaceLvupInformation(int prefabId, bool isLvup) => m_PlaceLvupInformation.Setup(prefabId, isLvup);

    public void ClearPlaceLvupInformation() => m_PlaceLvupInformation.Clear();

    public RankBossAppearInformation GetRankBossAppearInformation() => m_RankBossAppearInformation;

    /// <summary>
    /// Takes no argument, since the record holds just the flag; clearing it is what lowers the
    /// flag.
    /// </summary>
    public void SetRankBossAppearInformation() => m_RankBossAppearInformation.Setup(true);

    public void ClearRankBossAppearInformation() => m_RankBossAppearInformation.Clear();

    public RankBossDefeatInformation GetRankBossDefeatInformation() => m_RankBossDefeatInformation;

    public void SetRankBossDefeatInformation(int monsterId) => m_RankBossDefeatInformation.Setup(monsterId, true);

    public void ClearRankBossDefeatInformation() => m_RankBossDefeatInformation.Clear();

    public RankupInformation GetRankupInformation() => m_RankupInformation;

    /// <inheritdoc cref="SetLvupInformation"/>
    public void SetRankupInformation(int oldRank, int newRank, long oldRankExp, long newRankExp, long pendingRankExp, bool isRankup)
    {
        // While a new rank waits, its old rank and old experience are kept and the rest comes from
        // this call. Rank 3 to 4 followed by 4 to 5 is told as 3 to 5. The pending experience is
        // always the newest.
        bool isWaiting = m_RankupInformation.isRankup;
        (oldRank, oldRankExp) = isWaiting ? (m_RankupInformation.oldRank, m_RankupInformation.oldRankExp) : (oldRank, oldRankExp);
        m_RankupInformation.Setup(oldRank, newRank, oldRankExp, newRankExp, pendingRankExp, isWaiting || isRankup);
    }

    public void ClearRankupInformation() => m_RankupInformation.Clear();

    public TreasureBoxInformation GetTreasureBoxInformation() => m_TreasureBoxInformation;

    public void SetTreasureBoxInformation(string id, int typeId) => m_TreasureBoxInformation.Setup(id, typeId);

    public void ClearTreasureBoxInformation() => m_TreasureBoxInformation.Clear();

    public TreasureBoxSlotInformation GetTreasureBoxSlotInformation() => m_TreasureBoxSlotInformation;

    public void SetTreasureBoxSlotInformation(bool isDestroyed) => m_TreasureBoxSlotInformation.Setup(isDestroyed);

    public void ClearTreasureBoxSlotInformation() => m_TreasureBoxSlotInformation.Clear();

    /// <summary>
    /// Callers get the request itself, so flags they change are changed here too.
    /// </summary>
    public UpdateRequest GetUpdateRequest() => m_UpdateRequest;

    /// <summary>
    /// This and the setters below raise one flag each and leave the others as they are, so requests
    /// from different places add up until the data are fetched.
    /// </summary>
    public void SetUpdateRequestOfAbnormal() => m_UpdateRequest.abnormal = true;

    public void SetUpdateRequestOfBadgeCount() => m_UpdateRequest.badgeCount = true;

    public void SetUpdateRequestOfBlockBonus() => m_UpdateRequest.blockBonus = true;

    public void SetUpdateRequestOfMagics() => m_UpdateRequest.magics = true;

    public void SetUpdateRequestOfPlayer() => m_UpdateRequest.player = true;

    public void SetUpdateRequestOfRevivalItem() => m_UpdateRequest.revivalItem = true;

    public void SetUpdateRequestOfTreasureBoxSlot() => m_UpdateRequest.treasureBoxSlot = true;

    public void SetUpdateRequestOfWalkStone() => m_UpdateRequest.walkStone = true;

    /// <summary>
    /// Empties the ten result records together. The level and rank records matter most: if isLvup
    /// or isRankup stayed true, the next result would go on from old values that no longer apply.
    /// </summary>
    private void ClearResults()
    {
        ClearBattleInformation();
        ClearBlockBonusInformation();
        m_CriterionBoxInformation.Clear();
        ClearLvupInformation();
        ClearPlaceLvupInformation();
        ClearRankBossAppearInformation();
        ClearRankBossDefeatInformation();
        ClearRankupInformation();
        ClearTreasureBoxInformation();
        ClearTreasureBoxSlotInformation();
    }

    /// <summary>What must be fetched from the servers before the map is shown again; at first everything.</summary>
    public sealed class UpdateRequest
    {
        /// <summary>
        /// The flags start as true, so a new request means fetch everything; one that should ask
        /// for less has to have flags lowered after it is made.
        /// </summary>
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
