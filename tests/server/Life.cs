/*
 * Simulates a player without server or real clock: Now is a number of seconds that moves only
 * through Wait, and each Turn is built from the shared rules, the one player and the present time
 * and place. Walk advances in steps of ten seconds, opens and fights on the way, and finishes with
 * Tidy. m_Open keeps opened blocks from being tapped again, and m_Rested holds back the next
 * fight. One seeded Random drives both the path and the rules, so the same seed and calls repeat
 * the same life.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using Server.Players;
using Server.Rules;
using Server.World;
using Wire = App.Network.Entity;

namespace Tests.Servers;

/// <summary>Plays a player's days by the rules alone: walks, opens what the circle touches, fights who stands there, empties chests and claims rewards.</summary>
internal sealed class Life
{
    /// <summary>
    /// Loaded once and shared by all lives, and by other tests that need the map.
    /// </summary>
    public static readonly Rulebook Rules = new(System.IO.Path.Combine(AppContext.BaseDirectory, "tables"));

    /// <summary>
    /// Comes to about 13.3 metres for each step of ten seconds.
    /// </summary>
    private const int MetresAMinute = 80;
    private const int RestAfterAFight = 150;

    private readonly Random m_Luck;
    private readonly HashSet<string> m_Open = [];
    private Spot m_Place = Country.Start;
    /// <summary>
    /// The heading in radians, kept from step to step so that the path bends instead of jumping
    /// about.
    /// </summary>
    private double m_Way;
    /// <summary>
    /// The time from which the next fight may start; zero allows the first one at once.
    /// </summary>
    private int m_Rested;

    public Life(int seed, int start)
    {
        m_Luck = new Random(seed);
        Now = start;
        Player = NewPlayer.Make(Rules, seed, "はる", 109010101, start, m_Luck);
    }

    public Player Player { get; }

    public int Now { get; private set; }

    public int Level => Strength.Level(Turn()).Lv;

    public int Rank => Ranks.Of(Turn()).Rank;

    /// <summary>
    /// A turn holds the time and place of its making, so a new one is needed after waiting or
    /// moving. The long factor matters: in milliseconds the time no longer fits an int.
    /// </summary>
    public Turn Turn() => new Turn(Rules, Player, Now, m_Luck) { Place = m_Place, PlaceTime = Now * 1000L }.Begin();

    public void Wait(int seconds) => Now += seconds;

    /// <summary>Round and round through the neighborhood, a little further each time.</summary>
    public void Walk(int minutes, Spot home, double farthest)
    {
        for (int i = 0; i < minutes * 6; i++)
        {
            Wait(10);
            // Turns by at most 0.4 radians to either side.
            m_Way += (m_Luck.NextDouble() - 0.5) * 0.8;
            Spot next = m_Place + (new Spot(Math.Cos(m_Way), Math.Sin(m_Way)) * (MetresAMinute / 6.0));
            // A step that would leave the allowed circle or the land is not taken. The heading
            // turns by a quarter circle, and the ten seconds are spent all the same.
            if ((next - home).Length > farthest || !Rules.Country.IsLand(Rules.Country.MunicipalityOf(Rules.Country.Sections.At(next))))
            {
                m_Way += Math.PI / 2;
                continue;
            }

            m_Place = next;
            Turn turn = Turn();
            string[] near = [.. Near(50)];
            string[] closed = [.. near.Where(block => !m_Open.Contains(block))];
            if (closed.Length > 0)
            {
                Open(turn, closed);
            }

            if (Now >= m_Rested)
            {
                Fight(near);
            }

            // Reports on the last step of each minute, unless that step was blocked.
            if (i % 6 == 5)
            {
                Walks.Report(Turn());
            }
        }

        Tidy();
    }

    /// <summary>Presents, chests whose time is over, quests, bosses.</summary>
    public void Tidy()
    {
        Turn turn = Turn();
        PresentBox.Receive(turn, [.. PresentBox.Waiting(turn).Select(present => present.Id).ToArray()]);
        foreach (Wire.TreasureBoxSlot.TreasureBoxSlot slot in ChestSlots.List(turn, frozen: false, ""))
        {
            // A chest started at 1,000 with an interval of 600 is opened from 1,600 on.
            if (slot.treasureBox is { } chest && chest.timerStarted + chest.intervalTime <= Now)
            {
                Chests.Open(turn, chest.id, new Wire.TreasureBox.TreasureBoxOpening());
            }
        }

        foreach (bool daily in new[] { true, false })
        {
            Quests.Claim(turn, daily, [.. Quests.Open(turn, daily).Select(quest => quest.Id)]);
        }

        foreach (Wire.RankBossMonster.RankBossMonsterResult boss in Encounters.Bosses(turn))
        {
            Fight fight = Fights.Start(turn, new Wire.RankBossBattle.Starting { playerRankBossMonsterId = boss.id });
            Fights.WinBoss(turn, fight.Id, new Wire.Battle.Winning { mp = Player.Mp });
        }
    }

    /// <summary>
    /// Sorts out lots roughly by box first, then exactly by distance, since the corners of a 50
    /// metre box lie some 70 metres away. The result is lazy and reads m_Place when it is
    /// enumerated, so use it up before moving.
    /// </summary>
    public IEnumerable<string> Near(double metres)
    {
        Box reach = new Box(m_Place, m_Place).Grown(metres);
        return Rules.Country.Sections.Near(reach).SelectMany(Rules.Atlas.LotsOf)
            .Where(lot => lot.Block.Box.Meets(reach) && lot.DistanceTo(m_Place) < metres).Select(lot => lot.Id);
    }

    private void Open(Turn turn, string[] closed)
    {
        foreach (Wire.BlockState.StateChangingResult block in Openings.Tap(turn, closed).blocks)
        {
            if (block.stateNumber is Wire.BlockState.StateNumber.Vacant or Wire.BlockState.StateNumber.Fantastic)
            {
                m_Open.Add(block.blockId);
            }
            else if (block.encount is { obj: not null } guardian)
            {
                // A block that is still guarded is fought for at once, even during the rest after
                // an earlier fight.
                Win(guardian);
            }
        }
    }

    private void Fight(string[] near)
    {
        // Takes only the first encounter that has something to fight; the others can wait for a
        // later step.
        if (Encounters.List(Turn(), near).FirstOrDefault(encounter => encounter.obj is not null) is { } met)
        {
            Win(met);
        }
    }

    private void Win(Wire.Encount.Encount met)
    {
        Turn turn = Turn();
        Fight fight = Fights.Start(turn, new Wire.Battle.Starting { blockId = met.blockId, ticket = met.ticket });
        Wire.Battle.BattleWinResult result = Fights.Win(turn, fight.Id, new Wire.Battle.Winning { mp = Player.Mp });
        // A won fight need not open the block. If it stays closed it is left out of m_Open and
        // tapped again when next in reach.
        if (result.blockState!.stateNumber is Wire.BlockState.StateNumber.Vacant or Wire.BlockState.StateNumber.Fantastic)
        {
            m_Open.Add(met.blockId);
        }

        m_Rested = Now + RestAfterAFight;
    }
}
