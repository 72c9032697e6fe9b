/*
 * Runs the one fight a player can have, kept in turn.Player.Fight. Both Start methods check that
 * the monster or boss is there and pass a new Fight to Begin; winning, losing and escaping go
 * through End, which checks the id, books what was used and clears the fight. Only then come the
 * spoils, the opened block or the HP left over, and last the answer, since it reports the player
 * as changed. A boss fight is told from an ordinary one by its Boss id, and Continue leaves the
 * fight open.
 */
using System;
using MasterData;
using Server.Players;
using Server.World;
using Wire = App.Network.Entity;

namespace Server.Rules;

/// <summary>Battles with monsters and with the bosses of ranks. One at a time; whatever the game tells of their end is held to what can be.</summary>
public static class Fights
{
    /// <summary>
    /// The ticket must belong to a meeting on that block which still stands; otherwise the fight is
    /// refused. IsNear is settled now and kept, because Win needs it to decide whether opening the
    /// block costs points.
    /// </summary>
    public static Fight Start(Turn turn, Wire.Battle.Starting wish)
    {
        Meeting? meeting = Encounters.ByTicket(turn, wish.blockId, wish.ticket);
        return meeting is null ? throw new Refusal(Code.EncounterGone) : Begin(turn, new Fight
        {
            Id = turn.NewId(),
            Monster = meeting.Monster,
            Block = wish.blockId,
            IsGuardian = meeting.IsGuardian,
            IsNear = turn.Rules.Atlas.Find(wish.blockId) is { } lot && (Blocks.IsVisited(turn, lot.Id) || Circle.Touches(turn, lot)),
        });
    }

    /// <summary>
    /// The Boss id set here is what makes Current treat this as a boss fight. It gets no block, so
    /// Begin and LeaveBoss have no encounter to leave.
    /// </summary>
    public static Fight Start(Turn turn, Wire.RankBossBattle.Starting wish)
    {
        RankBoss? boss = turn.Player.Bosses.Find(boss => boss.Id == wish.playerRankBossMonsterId);
        return Begin(turn, boss is null ? throw new Refusal(Code.EncounterGone) : new Fight { Id = turn.NewId(), Monster = boss.Monster, Boss = boss.Id });
    }

    public static Wire.Battle.BattleWinResult Win(Turn turn, string id, Wire.Battle.Winning end)
    {
        // Refuses a wrong or finished fight before any reward is given.
        Fight fight = End(turn, id, boss: false, end, end.abnormal);
        Wire.PlayerRankUpable.PlayerRankUpable ranks = new();
        Wire.BlockState.StateChangingResult told = new();
        Wire.Reward.BattleReward reward = Spoils.Take(turn, fight, ranks);
        Lot lot = turn.Rules.Atlas.Find(fight.Block)!;
        bool outOfPoints = false;
        // The beaten monster goes from the block, whether or not the block can be opened below.
        Encounters.Leave(turn, fight.Block, isGone: true);
        // The block may have been opened in the meantime, and then it isn't opened or paid for
        // again.
        if (fight.IsGuardian && !Blocks.IsOpen(turn, fight.Block))
        {
            // Points matter just for a guardian beaten from afar. If opening costs 50 and the
            // player has 40, the block stays closed and the answer says so, but the win and its
            // reward stand.
            outOfPoints = !fight.IsNear && turn.Player.Points < turn.Numbers["open from afar", "points"];
            if (!outOfPoints)
            {
                if (!fight.IsNear)
                {
                    Openings.Pay(turn, "open from afar", Wire.BlockState.ConsumptionType.vmp, told);
                }

                // Open writes into told and ranks, which is why both are made before and copied
                // into the answer after it.
                Openings.Open(turn, lot, told, ranks);
            }
        }

        // Read after spoils and opening, so that stones gained or spent there are in the sum.
        ranks.walkStone = Wallet.Stones(turn);
        return BlockAnswers.Copy(told, ranks, new Wire.Battle.BattleWinResult
        {
            playerUpdates = Updates(turn),
            remainingPocketItems = Pockets.Tell<Wire.Battle.RemainingPocketItem>(turn),
            fieldEfficacies = Boosts.Tell(turn),
            encount = told.encount,
            badge = new Wire.Battle.BadgeResult { count = Badges.Count(turn) },
            battleReward = reward,
            blockState = Blocks.Fill(turn, lot, new Wire.BlockState.State()),
            outOfVmp = outOfPoints,
            blockBonus = BlockBonuses.Next(turn),
            criterionBoxReward = told.criterionBoxReward,
        });
    }

    public static Wire.RankBossBattle.BattleWinResult WinBoss(Turn turn, string id, Wire.Battle.Winning end)
    {
        Fight fight = End(turn, id, boss: true, end, end.abnormal);
        // Encounters.CallBoss brings nobody while a boss is on the list, so the beaten one must go
        // before the next can come.
        turn.Player.Bosses.RemoveAll(boss => boss.Id == fight.Boss);
        Wire.RankBossBattle.BattleWinResult answer = new();
        // The answer itself collects the changes of rank here, where Win uses a separate object.
        // Stones and updates are read afterwards to include the spoils.
        answer.battleReward = Spoils.Take(turn, fight, answer);
        answer.walkStone = Wallet.Stones(turn);
        answer.playerUpdates = UpdatesAfterBoss(turn);
        answer.remainingPocketItems = Pockets.Tell<Wire.RankBossBattle.RemainingPocketItem>(turn);
        answer.fieldEfficacies = Boosts.Tell(turn);
        answer.badge = new Wire.RankBossBattle.BadgeResult { count = Badges.Count(turn) };
        return answer;
    }

    /// <summary>Some HP are left.</summary>
    public static Wire.Battle.BattleEndResult Lose(Turn turn, string id, Wire.Battle.Losing end) =>
        Leave(turn, End(turn, id, boss: false, end, null), end, Remaining(turn));

    /// <summary>
    /// The HP are the game's own figure, and Leave holds them between 1 and the maximum. The
    /// monster stays on its block.
    /// </summary>
    public static Wire.Battle.BattleEndResult Escape(Turn turn, string id, Wire.Battle.Escaping end) =>
        Leave(turn, End(turn, id, boss: false, end, end.abnormal), end, end.hp);

    /// <summary>The monster has run away, and isn't met again.</summary>
    public static Wire.Battle.BattleEndResult EscapeMonster(Turn turn, string id, Wire.Battle.Escaping end)
    {
        // Read before Escape, for that clears the fight and the block could no longer be found.
        string block = Find(turn, id, boss: false).Block;
        Wire.Battle.BattleEndResult answer = Escape(turn, id, end);
        // Escape has left the meeting in place; this second call takes it away.
        Encounters.Leave(turn, block, isGone: true);
        return answer;
    }

    public static Wire.RankBossBattle.BattleEndResult LoseBoss(Turn turn, string id, Wire.Battle.Losing end)
    {
        // The boss stays on the player's list after a defeat, so it can be fought again.
        End(turn, id, boss: true, end, null);
        return LeaveBoss(turn, end, Remaining(turn));
    }

    public static Wire.RankBossBattle.BattleEndResult EscapeBoss(Turn turn, string id, Wire.Battle.Escaping end)
    {
        // End comes first, for it refuses a wrong id before HP are touched.
        End(turn, id, boss: true, end, end.abnormal);
        return LeaveBoss(turn, end, end.hp);
    }

    /// <summary>The fight that was cut off.</summary>
    public static Fight? Current(Turn turn, bool boss) => turn.Player.Fight is { } fight && fight.Boss.Length > 0 == boss ? fight : null;

    /// <summary>The player is as good as new, for the item if asked, else for walk stones.</summary>
    public static (Fight Fight, Wire.Alternate.ConsumeAlternateItemResult? Item, Wire.Alternate.ConsumeWalkStoneResult? Stones) Continue(
        Turn turn, string id, bool boss, Wire.Battle.Continuing wish)
    {
        // Checked before items are used or anything is paid, so a fight that is over costs
        // nothing.
        Fight fight = Find(turn, id, boss);
        Pockets.Use(turn, wish.usedPocketItems);
        opContinueProductRecord product = turn.Tables.Continues[0];
        (Wire.Alternate.ConsumeAlternateItemResult? item, Wire.Alternate.ConsumeWalkStoneResult? stones) =
            Substitutes.Pay(turn, product.ItemId, product.ItemNum, product.PurchasePrice, wish.isAlternate);
        // Has to come before the fight's HP and MP are set, which copy the player's. The states
        // sent by the game are stored with them, so that a later resume starts from this point.
        Strength.Fill(turn);
        turn.Player.Ailment = null;
        (fight.Hp, fight.Mp) = (turn.Player.Hp, turn.Player.Mp);
        (fight.MonsterLeft, fight.PlayerLeft) = (wish.monsterResuming, wish.playerResuming);
        return (fight, item, stones);
    }

    /// <summary>One that is still open counts as run away.</summary>
    private static Fight Begin(Turn turn, Fight fight)
    {
        // Just fights on a block are left here; an open boss fight is simply replaced and its boss
        // remains. The old monster isn't gone either, but its block is marked as fought on now.
        // This must happen before the new fight takes the place of the old one.
        if (turn.Player.Fight is { Block.Length: > 0 } left)
        {
            Encounters.Leave(turn, left.Block, isGone: false);
        }

        (fight.Hp, fight.Mp) = (turn.Player.Hp, turn.Player.Mp);
        // HP and MP at the start are kept with the fight, so a resume can give them back.
        return turn.Player.Fight = fight;
    }

    /// <summary>
    /// Both the kind and the id have to fit. Since End clears the fight, a request to end it that
    /// is sent twice is refused the second time.
    /// </summary>
    private static Fight Find(Turn turn, string id, bool boss) =>
        Current(turn, boss) is { } fight && fight.Id == id ? fight : throw new Refusal(Code.EncounterGone);

    /// <summary>
    /// Find stands first, so a refusal changes nothing. HP are not set here: Leave and LeaveBoss do
    /// that for fights that weren't won.
    /// </summary>
    private static Fight End(Turn turn, string id, bool boss, Wire.Battle.Ending end, Wire.Battle.AbnormalResult? ailment)
    {
        Fight fight = Find(turn, id, boss);
        Pockets.Use(turn, end.usedPocketItems);
        // The game's figure is held between 0 and the maximum, so a made-up number gives no extra
        // MP.
        turn.Player.Mp = Math.Clamp(end.mp, 0, Strength.MaxMp(turn));
        // No ailment is passed on as id 0 and not new, which is what a defeat sends.
        Ailments.Leave(turn, ailment?.id ?? 0, ailment?.isNew ?? false);
        turn.Player.Fight = null;
        return fight;
    }

    private static Wire.Battle.BattleEndResult Leave(Turn turn, Fight fight, Wire.Battle.Ending end, int hp)
    {
        // At least 1 HP is left, even when the game reports 0 or less.
        turn.Player.Hp = Math.Clamp(hp, 1, Strength.MaxHp(turn));
        // The monster keeps its place and ticket until its time is over. The time of the fight is
        // noted, and Encounters lets no new monster come to the block for a while after it.
        Encounters.Leave(turn, fight.Block, isGone: false);
        return new Wire.Battle.BattleEndResult
        {
            playerUpdates = Updates(turn),
            remainingPocketItems = Pockets.Tell<Wire.Battle.RemainingPocketItem>(turn),
            fieldEfficacies = Boosts.Tell(turn),
            badge = new Wire.Battle.BadgeResult { count = Badges.Count(turn) },
        };
    }

    /// <summary>
    /// Like Leave, but there is no block to mark, and the answer has no areas.
    /// </summary>
    private static Wire.RankBossBattle.BattleEndResult LeaveBoss(Turn turn, Wire.Battle.Ending end, int hp)
    {
        turn.Player.Hp = Math.Clamp(hp, 1, Strength.MaxHp(turn));
        return new Wire.RankBossBattle.BattleEndResult
        {
            playerUpdates = UpdatesAfterBoss(turn),
            remainingPocketItems = Pockets.Tell<Wire.RankBossBattle.RemainingPocketItem>(turn),
            fieldEfficacies = Boosts.Tell(turn),
            badge = new Wire.RankBossBattle.BadgeResult { count = Badges.Count(turn) },
        };
    }

    /// <summary>
    /// Multiplied before it is divided, as whole numbers drop the rest: 30 percent of 255 HP are
    /// 76. A result of 0 is raised to 1 by the callers' clamp.
    /// </summary>
    private static int Remaining(Turn turn) => Strength.MaxHp(turn) * turn.Numbers["lose a battle", "hp"] / 100;

    /// <summary>
    /// Adds the areas to what Fill gives, since winning an ordinary fight may open a block. Call it
    /// after such changes, or the old sums are sent.
    /// </summary>
    private static Wire.Battle.PlayerUpdates Updates(Turn turn)
    {
        Wire.Battle.PlayerUpdates updates = Fill(turn, new Wire.Battle.PlayerUpdates());
        updates.maxBlockArea = turn.Player.LargestArea.ToString();
        updates.totalBlockArea = turn.Player.OpenedArea.ToString();
        return updates;
    }

    private static Wire.RankBossBattle.PlayerUpdates UpdatesAfterBoss(Turn turn) => Fill(turn, new Wire.RankBossBattle.PlayerUpdates());

    /// <summary>
    /// Copies the player's values as they are at the moment of the call, into the object passed in.
    /// The type for ordinary fights derives from the one for bosses, so this one method serves
    /// both.
    /// </summary>
    private static T Fill<T>(Turn turn, T updates)
        where T : Wire.RankBossBattle.PlayerUpdates
    {
        Player player = turn.Player;
        (updates.hp, updates.mp, updates.gold, updates.vmp, updates.lvExp) = (player.Hp, player.Mp, player.Gold, player.Points, player.Experience);
        (updates.rankExp, updates.pendingRankExp) = (player.RankPoints.ToString(), player.PendingRankPoints.ToString());
        return updates;
    }
}
