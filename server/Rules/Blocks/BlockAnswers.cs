/*
 * Builds the answers to a change of blocks out of results that were worked out before, and fills
 * in the rest from the player's state. Single flattens one StateChangingResult into its answer and
 * leaves the fields of RankUpChangeable to Copy, while Several keeps the results as an array and
 * reads the rank fields itself. Both look at the player, boosts, bonus and badges at the moment of
 * the call, so they belong after the rules that change the turn.
 */
using Server.Players;
using Wire = App.Network.Entity;

namespace Server.Rules;

/// <summary>A change of blocks in the forms in which the game hears of it.</summary>
internal static class BlockAnswers
{
    public static Wire.BlockState.StateChangingWithBlockBonusResponse Single(
        Turn turn, Wire.BlockState.StateChangingResult block, Wire.PlayerRankUpable.PlayerRankUpable ranks)
    {
        // Only what Copy doesn't set is filled in here; costs, rewards and rank changes follow
        // below.
        Wire.BlockState.StateChangingWithBlockBonusResponse answer = new()
        {
            blockId = block.blockId,
            stateNumber = block.stateNumber,
            fixtureId = block.fixtureId,
            lastGatherTime = block.lastGatherTime,
            lastVisitTime = block.lastVisitTime,
            place = block.place,
            placeFunction = block.placeFunction,
            criterionBoxReward = block.criterionBoxReward,
            encount = block.encount,
            playerId = turn.Player.Id.ToString(),
            playerUpdates = Updates(turn),
            fieldEfficacies = Boosts.Tell(turn),
            blockBonus = BlockBonuses.Next(turn),
            badge = new Wire.BlockState.BadgeResult { count = Badges.Count(turn) },
        };
        return Copy(block, ranks, answer);
    }

    /// <summary>
    /// What single blocks cost and brought stays within the elements of blocks. Rank changes stand
    /// beside them, since ranks comes once for the whole request.
    /// </summary>
    public static Wire.BlockState.StateChangingsResponse Several(
        Turn turn, Wire.BlockState.StateChangingResult[] blocks, Wire.PlayerRankUpable.PlayerRankUpable ranks) => new()
    {
        addedRankExp = ranks.addedRankExp,
        addedPendingRankExp = ranks.addedPendingRankExp,
        rankUpRange = ranks.rankUpRange,
        lvUp = ranks.lvUp,
        poppedBoss = ranks.poppedBoss,
        walkStone = Wallet.Stones(turn),
        playerId = turn.Player.Id.ToString(),
        blocks = blocks,
        playerUpdates = Updates(turn),
        fieldEfficacies = Boosts.Tell(turn),
        blockBonus = BlockBonuses.Next(turn),
        badge = new Wire.BlockState.BadgeResult { count = Badges.Count(turn) },
    };

    /// <summary>What opening one block has brought.</summary>
    public static T Copy<T>(Wire.BlockState.StateChangingResult block, Wire.PlayerRankUpable.PlayerRankUpable ranks, T answer)
        where T : Wire.BlockState.RankUpChangeable
    {
        answer.usedVmp = block.usedVmp;
        answer.usedWalkStone = (int)block.usedWalkStone;
        answer.treasureBoxInfo = block.treasureBoxInfo;
        answer.addedPlaceFunctionExp = block.addedPlaceFunctionExp;
        answer.placeLvUp = block.placeLvUp;
        answer.blockPercents = block.blockPercents;
        answer.tapReward = block.tapReward;
        answer.addedRankExp = ranks.addedRankExp;
        answer.addedPendingRankExp = ranks.addedPendingRankExp;
        answer.rankUpRange = ranks.rankUpRange;
        // Comes from ranks, whereas Several asks the Wallet, so whoever calls Copy must have set
        // walkStone in ranks.
        answer.walkStone = ranks.walkStone;
        answer.lvUp = ranks.lvUp;
        answer.poppedBoss = ranks.poppedBoss;
        // The same object that came in, now filled, so that a caller can create its answer and
        // return it in one expression.
        return answer;
    }

    /// <summary>
    /// These are the player's totals after the change; what was added to the rank stands in the
    /// answer's own fields. Rank points and areas go out as text, the others as numbers.
    /// </summary>
    private static Wire.BlockState.PlayerUpdates Updates(Turn turn)
    {
        Player player = turn.Player;
        return new Wire.BlockState.PlayerUpdates
        {
            hp = player.Hp,
            mp = player.Mp,
            gold = player.Gold,
            vmp = player.Points,
            rankExp = player.RankPoints.ToString(),
            pendingRankExp = player.PendingRankPoints.ToString(),
            lvExp = player.Experience,
            maxBlockArea = player.LargestArea.ToString(),
            totalBlockArea = player.OpenedArea.ToString(),
        };
    }
}
