/*
 * Settles a won fight. Take counts the win, pays experience, gold and points, adds drops, and only
 * then draws a chest and adds rank points. Nothing here marks the fight as settled, so each call
 * pays again.
 */
using System.Collections.Generic;
using System.Linq;
using MasterData;
using Server.Players;
using Wire = App.Network.Entity;

namespace Server.Rules;

/// <summary>What a beaten monster is worth.</summary>
public static class Spoils
{
    public static Wire.Reward.BattleReward Take(Turn turn, Fight fight, Wire.PlayerRankUpable.PlayerRankUpable ranks)
    {
        monsterDataRecord monster = turn.Tables.Monsters[fight.Monster];
        MonsterBook.Open(turn, monster.Id).Wins++;
        Deeds.Count(turn, Deed.FightWon);
        Deeds.Count(turn, Deed.MonsterBeaten, target: monster.Id);
        // Effects in force raise experience and gold but not vmp; the raised amounts are both paid
        // out below and reported.
        Wire.Reward.BattleReward reward = new()
        {
            exp = Boosts.Raise(turn, EffectKind.MoreExperience, monster.Exp),
            gold = Boosts.Raise(turn, EffectKind.MoreGold, monster.Gold),
            vmp = monster.Vmp,
        };
        // The caller's object is shared with Ranks.Add below; |= keeps a level-up that it already
        // tells of.
        ranks.lvUp |= Strength.AddExperience(turn, reward.exp);
        Wallet.AddGold(turn, reward.gold);
        Wallet.AddPoints(turn, reward.vmp);
        Drips.AddDrops(turn, monster.Id, turn.Numbers["win a battle", fight.Boss.Length > 0 ? "boss" : "", "drops"]);
        reward.treasureBoxInfo = DrawChest(turn, monster, fight.IsGuardian) is { } chest and > 0 ? Chests.Find(turn, chest, monster.Id, fight.Block) : null;
        Ranks.Add(turn, turn.Numbers["win a battle", "rank points"], ranks);
        return reward;
    }

    /// <summary>At most one, the rarest drawn first.</summary>
    private static int DrawChest(Turn turn, monsterDataRecord monster, bool isGuardian)
    {
        IEnumerable<(int Chest, float Rate)> chests =
            [(monster.TreasureBoxId1, monster.DropRate1), (monster.TreasureBoxId2, monster.DropRate2), (monster.TreasureBoxId3, monster.DropRate3)];
        // The draws are lazy: with rates 5 and 20, the 20 is tried only after the 5 has failed. If
        // all fail, the default tuple gives chest 0, which means none.
        int found = chests.Where(chest => chest.Chest != 0).OrderBy(chest => chest.Rate).FirstOrDefault(chest => turn.IsLucky(chest.Rate)).Chest;
        // Only a guardian that dropped nothing gets this second chance.
        return found == 0 && isGuardian && turn.IsLucky(monster.BlockTreasureBoxRate) ? Chests.Draw(turn) : found;
    }
}
