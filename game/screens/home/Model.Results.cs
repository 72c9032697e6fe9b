/*
 * Hands the home screen's questions about battle, level, rank, bonus and treasure results straight
 * on to the shared GameWork, reached through the private Game property. The model keeps no copy,
 * so a result read here is whatever GameWork holds at that moment. Reading and clearing are
 * separate calls: a getter here clears nothing, and the screen calls the matching Clear itself.
 * Game takes GameWork.instance as present, so these members need it to exist.
 */
using App.Work;
using Fwk.Math;

namespace App.Sequence.Home;

// What battles, blocks and quests have left for this screen to show.
public sealed partial class Model
{
    /// <summary>Something waits to be celebrated.</summary>
    public bool hasGains => GetPlaceLvupInformation().isLvup || GetRankupInformation().isRankup || GetLvupInformation().isLvup
        || GetBlockBonusInformation().isNotReceived || GetCriterionBoxInformation().GetRewardCount() > 0;

    public GameWork.BattleInformation GetBattleInformation() => Game.GetBattleInformation();

    public void SetBattleInformation(string blockId, string ticket, Vector2d location, bool inPlayerCircle, bool isBoss) =>
        Game.SetBattleInformation(blockId, ticket, location, inPlayerCircle, isBoss);

    /// <summary>
    /// The result may be null, so check it before use.
    /// </summary>
    public MonsterWork? GetMonsterWork(string uniqId) => Game.GetMonsterWork(uniqId);

    public GameWork.BlockBonusInformation GetBlockBonusInformation() => Game.GetBlockBonusInformation();

    public void ClearBlockBonusInformation() => Game.ClearBlockBonusInformation();

    /// <summary>
    /// Counts as a gain in hasGains only with at least one reward; an empty box does not.
    /// </summary>
    public GameWork.CriterionBoxInformation GetCriterionBoxInformation() => Game.GetCriterionBoxInformation();

    public GameWork.LvupInformation GetLvupInformation() => Game.GetLvupInformation();

    public void ClearLvupInformation() => Game.ClearLvupInformation();

    public GameWork.PlaceLvupInformation GetPlaceLvupInformation() => Game.GetPlaceLvupInformation();

    public void ClearPlaceLvupInformation() => Game.ClearPlaceLvupInformation();

    /// <summary>
    /// The boss and treasure box results are not among those hasGains looks at, so ask for them
    /// separately.
    /// </summary>
    public GameWork.RankBossDefeatInformation GetRankBossDefeatInformation() => Game.GetRankBossDefeatInformation();

    public void ClearRankBossDefeatInformation() => Game.ClearRankBossDefeatInformation();

    public GameWork.RankBossAppearInformation GetRankBossAppearInformation() => Game.GetRankBossAppearInformation();

    public void SetRankBossAppearInformation(bool isAppear)
    {
        // False does not withdraw an appearance set before; that takes
        // ClearRankBossAppearInformation.
        if (isAppear)
        {
            Game.SetRankBossAppearInformation();
        }
    }

    public void ClearRankBossAppearInformation() => Game.ClearRankBossAppearInformation();

    public GameWork.RankupInformation GetRankupInformation() => Game.GetRankupInformation();

    public void ClearRankupInformation() => Game.ClearRankupInformation();

    public GameWork.TreasureBoxInformation GetTreasureBoxInformation() => Game.GetTreasureBoxInformation();

    public void ClearTreasureBoxInformation() => Game.ClearTreasureBoxInformation();

    public GameWork.TreasureBoxSlotInformation GetTreasureBoxSlotInformation() => Game.GetTreasureBoxSlotInformation();

    public void ClearTreasureBoxSlotInformation() => Game.ClearTreasureBoxSlotInformation();
}
