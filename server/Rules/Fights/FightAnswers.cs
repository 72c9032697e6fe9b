/*
 * Builds the answers from which the game sets up a running fight again. Continue and ContinueBoss
 * first let Fights.Continue take payment and restore the player; Resume and ResumeBoss only look
 * up the open fight and give null if there is none of their kind. After that both paths read the
 * same Fight: HP and MP as stored at its start or last continue, and what the game last told of
 * both sides. Monster, Player, BossPlayer and Locate fill in the parts.
 */
using Server.Players;
using Server.World;
using Alternate = App.Network.Entity.Alternate;
using Wire = App.Network.Entity;

namespace Server.Rules;

/// <summary>A fight that goes on, after a continue or after the game was closed in the middle of it.</summary>
public static class FightAnswers
{
    /// <summary>
    /// Fights.Continue has to come first: it uses up the pocket items and writes the new HP, MP and
    /// states that the answer then reads. It refuses an id that isn't the open fight.
    /// </summary>
    public static Wire.Battle.BattleContinueResult Continue(Turn turn, string id, Wire.Battle.Continuing wish)
    {
        (Fight fight, Alternate.ConsumeAlternateItemResult? item, Alternate.ConsumeWalkStoneResult? stones) = Fights.Continue(turn, id, boss: false, wish);
        return new Wire.Battle.BattleContinueResult
        {
            hp = fight.Hp,
            mp = fight.Mp,
            remainingPocketItems = Pockets.Tell<Wire.Battle.RemainingPocketItem>(turn),
            monsterResuming = Monster(turn, fight, new Wire.Battle.MonsterResumingResult()),
            playerResuming = Player(turn, fight),
            alternateItem = item,
            walkStone = stones,
        };
    }

    /// <summary>
    /// With boss set to true, an ordinary fight isn't found even if its id is right. The player's
    /// part names the boss battle and has no block.
    /// </summary>
    public static Wire.RankBossBattle.BattleContinueResult ContinueBoss(Turn turn, string id, Wire.Battle.Continuing wish)
    {
        (Fight fight, Alternate.ConsumeAlternateItemResult? item, Alternate.ConsumeWalkStoneResult? stones) = Fights.Continue(turn, id, boss: true, wish);
        return new Wire.RankBossBattle.BattleContinueResult
        {
            hp = fight.Hp,
            mp = fight.Mp,
            remainingPocketItems = Pockets.Tell<Wire.Battle.RemainingPocketItem>(turn),
            monsterResuming = Monster(turn, fight, new Wire.Battle.MonsterResumingResult()),
            playerResuming = BossPlayer(turn, fight),
            alternateItem = item,
            walkStone = stones,
        };
    }

    /// <summary>Nothing when no fight was cut off.</summary>
    public static object? Resume(Turn turn) => Fights.Current(turn, boss: false) is not { } fight ? null : new Wire.Battle.BattleResumeResult
    {
        hp = fight.Hp,
        mp = fight.Mp,
        remainingPocketItems = Pockets.Tell<Wire.Battle.RemainingPocketItem>(turn),
        monsterResuming = Monster(turn, fight, new Wire.Battle.MonsterResumingResult()),
        playerResuming = Player(turn, fight),
    };

    /// <inheritdoc cref="Resume"/>
    public static object? ResumeBoss(Turn turn) => Fights.Current(turn, boss: true) is not { } fight ? null : new Wire.RankBossBattle.BattleResumeResult
    {
        hp = fight.Hp,
        mp = fight.Mp,
        remainingPocketItems = Pockets.Tell<Wire.RankBossBattle.RemainingPocketItem>(turn),
        monsterResuming = Monster(turn, fight, new Wire.RankBossBattle.MonsterResumingResult()),
        playerResuming = BossPlayer(turn, fight),
    };

    /// <summary>
    /// Fills the object it is given and returns the same one, so the caller chooses between the
    /// types for ordinary and boss fights.
    /// </summary>
    private static T Monster<T>(Turn turn, Fight fight, T monster)
        where T : Wire.Battle.MonsterResumingResult
    {
        // Null as long as no state was stored, as in a new fight that Fights has just begun. The
        // monster then returns with the full HP of its table row, no ailment and no effects; with
        // a stored state of 120 HP it returns with 120.
        Wire.Battle.MonsterResuming? left = fight.MonsterLeft;
        // Taken from the fight and not from the state the game sent, so a continue can't turn the
        // monster into another.
        monster.monsterId = fight.Monster;
        monster.hp = left?.hp ?? turn.Tables.Monsters[fight.Monster].MaxHp;
        monster.abnormalDataId = left?.abnormalDataId ?? 0;
        monster.battleEfficacies = left?.battleEfficacies ?? [];
        monster.category = left?.category ?? 0;
        monster.commandTimes = left?.commandTimes ?? [];
        return monster;
    }

    /// <summary>
    /// The block is what ties an ordinary fight to the map. Effects on the player are empty until a
    /// state has been stored.
    /// </summary>
    private static Wire.Battle.PlayerResumingResult Player(Turn turn, Fight fight) => new()
    {
        battleId = fight.Id,
        blockId = fight.Block,
        playerLocation = Locate(turn, new Wire.Battle.PlayerLocation()),
        battleEfficacies = fight.PlayerLeft?.battleEfficacies ?? [],
    };

    /// <summary>
    /// Fight.Id goes out as the battle's id here; it is this one, not the id of the boss, that
    /// later requests must name.
    /// </summary>
    private static Wire.RankBossBattle.PlayerResumingResult BossPlayer(Turn turn, Fight fight) => new()
    {
        rankBossBattleId = fight.Id,
        playerLocation = Locate(turn, new Wire.RankBossBattle.PlayerLocation()),
        battleEfficacies = fight.PlayerLeft?.battleEfficacies ?? [],
    };

    /// <summary>Where the player was seen last.</summary>
    private static T Locate<T>(Turn turn, T location)
        where T : Wire.Battle.PlayerLocation
    {
        // A Time of 0 means that no position is known yet, and the country's start stands in for
        // it. Otherwise the tile position is turned back into latitude and longitude.
        Walk walk = turn.Player.Walk;
        (location.lat, location.lng) = Tile.ToLocation(walk.Time > 0 ? new Spot(walk.X, walk.Y) : Country.Start);
        return location;
    }
}
