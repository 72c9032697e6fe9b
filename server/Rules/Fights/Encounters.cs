using System;
using System.Collections.Generic;
using System.Linq;
using MasterData;
using Server.Players;
using Server.World;
using Wire = App.Network.Entity;

namespace Server.Rules;

/// <summary>Who stands on which block. Everybody keeps their ticket until they are beaten or their time is over.</summary>
public static class Encounters
{
    /// <summary>Nobody comes so soon after a fight.</summary>
    private const int Quiet = 600;

    /// <summary>Most monsters are among so many of the strongest that the player is up to.</summary>
    private const int Strongest = 4;

    private const uint Luck = 82;

    private enum Category
    {
        Common = 0,
        Boss = 2,
        Unique = 3,
    }

    /// <summary>One answer for each block that was asked for.</summary>
    public static Wire.Encount.Encount[] List(Turn turn, IEnumerable<string> blocks)
    {
        Clear(turn);
        return [.. blocks.Distinct().Select(block => Tell(block, Find(turn, block)))];
    }

    /// <summary>Whoever guards a closed block already.</summary>
    public static Wire.Encount.Encount? FindGuardian(Turn turn, Lot lot)
    {
        Clear(turn);
        return turn.Player.Meetings.GetValueOrDefault(lot.Id) is { IsGuardian: true } there ? Tell(lot.Id, there) : null;
    }

    /// <summary>The guardian of a closed block, who may rise when it is to be opened.</summary>
    public static Wire.Encount.Encount? Guard(Turn turn, Lot lot)
    {
        if (FindGuardian(turn, lot) is { } there)
        {
            return there;
        }

        int level = Strength.Level(turn).Lv;
        monsterDataRecord? strongest = Common(turn).Where(monster => monster.LvGuardian <= level).MaxBy(monster => monster.LvGuardian);
        return strongest is not null && turn.IsLucky(turn.Numbers.Percent("open a block", "guardian"))
            ? Tell(lot.Id, Place(turn, lot.Id, strongest, isGuardian: true)) : null;
    }

    /// <summary>The first monster of a life, weak enough for anybody.</summary>
    public static Wire.Encount.Encount Welcome(Turn turn, string block) =>
        Tell(block, Place(turn, block, Common(turn).MinBy(monster => monster.BattleLv)!, isGuardian: false));

    /// <summary>Whom a ticket stands for.</summary>
    public static Meeting? ByTicket(Turn turn, string block, string ticket)
    {
        Clear(turn);
        return turn.Player.Meetings.GetValueOrDefault(block) is { } meeting && meeting.Ticket == ticket ? meeting : null;
    }

    /// <summary>After a fight, however it ended.</summary>
    public static void Leave(Turn turn, string block, bool isGone)
    {
        turn.Player.Blocks.Change(block).Fought = turn.Now;
        if (isGone)
        {
            turn.Player.Meetings.Remove(block);
        }
    }

    /// <summary>The boss of the lowest rank reached whose boss was never beaten comes, if it isn't there yet.</summary>
    public static RankBoss? CallBoss(Turn turn)
    {
        Player player = turn.Player;
        int kind = turn.Tables.Ranks.Where(rank => rank.PopBoss != 0 && rank.RankExp <= player.RankPoints).Select(rank => rank.PopBoss)
            .FirstOrDefault(boss => player.Monsters.GetValueOrDefault(boss) is not { Wins: > 0 });
        if (kind == 0 || player.Bosses.Count > 0)
        {
            return null;
        }

        RankBoss boss = new() { Id = turn.NewId(), Monster = kind };
        player.Bosses.Add(boss);
        return boss;
    }

    public static Wire.RankBossMonster.RankBossMonsterResult[] Bosses(Turn turn)
    {
        CallBoss(turn);
        return [.. turn.Player.Bosses.Select(Tell)];
    }

    public static Wire.RankBossMonster.RankBossMonsterResult Tell(RankBoss boss) => new() { id = boss.Id, monsterId = boss.Monster };

    private static Wire.Encount.Encount Tell(string block, Meeting? meeting) => new()
    {
        blockId = block,
        type = meeting is null ? EncountsType.Blank : meeting.IsGuardian ? EncountsType.Guardian : EncountsType.Monster,
        ticket = meeting?.Ticket ?? "",
        obj = meeting is null ? null : new Wire.Encount.EncountMonsterObject { monsterId = meeting.Monster },
    };

    private static Meeting? Find(Turn turn, string id)
    {
        if (turn.Player.Meetings.GetValueOrDefault(id) is { } there)
        {
            return there;
        }

        // Whether anybody comes is drawn once for each span of time, from the place itself: the same question has the same answer.
        if (turn.Player.Blocks.Find(id) is not { IsOpen: true } block)
        {
            return null;
        }

        (int _, Cell section, int number) = Ids.Read(id);
        int lifespan = Common(turn).First().Lifespan;
        uint place = (uint)Chance.Of(section.X + turn.Player.Id, (section.Y * 100) + number, Luck);
        int span = (int)((turn.Now + (place % lifespan)) / lifespan), start = (int)((span * (long)lifespan) - (place % lifespan));
        double percent = turn.Numbers.Percent("monster", Circle.IsWide(turn) ? "while the circle is wide" : "on an open block");
        return Chance.Fraction((int)place, span, Luck) * 100 < percent && block.Fought < start && turn.Now - block.Fought >= Quiet
            ? Place(turn, id, Draw(turn), isGuardian: false, start + lifespan) : null;
    }

    /// <summary>One of at most the player's level, mostly a strong one.</summary>
    private static monsterDataRecord Draw(Turn turn)
    {
        int level = Strength.Level(turn).Lv;
        monsterDataRecord? unique = turn.Tables.Monsters.Values
            .FirstOrDefault(monster => monster.Category == (int)Category.Unique && monster.BattleLv <= level);
        if (unique is not null && turn.IsLucky(turn.Numbers.Percent("monster", "unique")))
        {
            return unique;
        }

        monsterDataRecord[] all = [.. Common(turn).Where(monster => monster.BattleLv <= level).OrderByDescending(monster => monster.BattleLv)];
        bool isWeak = all.Length > Strongest && turn.IsLucky(turn.Numbers.Percent("monster", "any weaker one"));
        return isWeak ? all[turn.Luck.Next(Strongest, all.Length)] : all[turn.Luck.Next(Math.Min(Strongest, all.Length))];
    }

    private static IEnumerable<monsterDataRecord> Common(Turn turn) =>
        turn.Tables.Monsters.Values.Where(monster => monster.Category == (int)Category.Common);

    private static Meeting Place(Turn turn, string block, monsterDataRecord monster, bool isGuardian, int? until = null) =>
        turn.Player.Meetings[block] = new Meeting
        {
            Ticket = turn.NewId(),
            Monster = monster.Id,
            Until = until ?? turn.Now + monster.Lifespan,
            IsGuardian = isGuardian,
        };

    /// <summary>Whoever is being fought stays.</summary>
    private static void Clear(Turn turn)
    {
        Player player = turn.Player;
        foreach ((string block, Meeting meeting) in player.Meetings)
        {
            if (meeting.Until <= turn.Now && player.Fight?.Block != block)
            {
                player.Meetings.Remove(block);
            }
        }
    }
}
