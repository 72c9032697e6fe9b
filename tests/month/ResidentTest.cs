using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using System.Numerics;
using System.Threading;
using App.Field;
using App.Field.Objects;
using App.General;
using App.Sequence.Battle;
using App.UI;
using App.Work;
using Engine;
using Fwk.Core;
using Fwk.Network;
using Server.Players;
using Server.Rules;
using Server.World;

namespace Tests;

/// <summary>Base of tests that live in the town: a walk each day with all that comes on the way, and an evening at home. Everything is done by touch.</summary>
public abstract partial class ResidentTest(int seed) : LongPlayTest("", seed, ServerFolder)
{
    private const string ServerFolder = "servers";

    /// <summary>Nothing that the game does by itself takes so many frames.</summary>
    private const int Longest = 1000;

    /// <summary>Of a frame, in seconds; and of one in which he only walks.</summary>
    private const float SecondsOfFrame = 0.1f;
    private const float Stride = 0.25f;

    private const int OnItsWay = 50;

    /// <summary>Nobody fights again so soon.</summary>
    private const int Rest = 150;

    private static readonly TimeSpan s_LongestAnswer = TimeSpan.FromSeconds(10);
    private static readonly GeoPlace s_Home = GameStart.Home;

    private readonly Random m_Luck = new(seed);
    private GeoPlace m_Next = s_Home;
    private double m_Way;
    private readonly List<string> m_Disagreements = [];
    private DateTimeOffset m_Rested;
    private float m_FrameLength = SecondsOfFrame;
    private int m_DailyQuests;

    protected override float FrameLength => m_FrameLength;

    /// <summary>Day and night come by the same clock.</summary>
    protected override void Watch() => App.Field.Environments.Environment.instance?.clock = Clock;

    protected IReadOnlyList<string> Disagreements => m_Disagreements;

    protected static GameWork Work => GameWork.instance!;

    /// <summary>Opens and harvests what lies on the way, and fights who stands there.</summary>
    /// <param name="metres">How far.</param>
    /// <param name="farthest">So far from home the way turns.</param>
    protected void Walk(float metres, float farthest)
    {
        Walker walker = Host.Devices.Walker;
        GeoPlace last = walker.Place;
        while (metres > 0)
        {
            if (walker.Place.WayTo(m_Next).Length() < 1)
            {
                m_Next = ChooseWay(walker.Place, farthest);
                walker.GoTo(m_Next);
            }

            m_FrameLength = Stride;
            Step(2);
            m_FrameLength = SecondsOfFrame;
            metres -= last.WayTo(walker.Place).Length();
            last = walker.Place;
            ReturnToMap();
            if (Clock.GetUtcNow() < m_Rested || !TryFight())
            {
                TouchABlock();
            }
        }

        walker.Stand();
        Step(20);
        m_Next = walker.Place;
    }

    /// <summary>Sets what the game knows beside what the servers' file has. What is just on its way gets some time to arrive.</summary>
    private protected void Compare(string where, Func<Agreement, Agreement> compare)
    {
        if (compare(new Agreement(ReadKeptPlayer())).Differences.Count > 0)
        {
            Step(OnItsWay);
            Agree(where, compare(new Agreement(ReadKeptPlayer())).Differences);
        }
    }

    /// <summary>Notes where game and servers don't agree, and goes on.</summary>
    protected void Agree(string where, IEnumerable<string> differences)
    {
        foreach (string difference in differences)
        {
            m_Disagreements.Add($"{Clock.GetUtcNow():MM-dd HH:mm} {where}: {difference}");
            Console.WriteLine("!! " + m_Disagreements[^1]);
        }
    }

    private Turn ReadKeptPlayer() => KeptPlayer.Read(Path.Combine(DataFolder, ServerFolder), Clock);

    /// <summary>The phone lies there until the next walk, which begins before dusk, or in the morning on free days.</summary>
    protected void Sleep()
    {
        DateTime now = Clock.GetUtcNow().DateTime, next = now.Date.AddDays(1);
        Host.SetPaused(true);
        Host.Step((float)(next.AddHours(next.DayOfWeek is DayOfWeek.Saturday or DayOfWeek.Sunday ? 10 : 18.7) - now).TotalSeconds);
        Host.SetPaused(false);
        Step(30);
        ReturnToMap();
    }

    /// <summary>The figures by which lives are compared.</summary>
    protected string DescribeLife()
    {
        Turn turn = ReadKeptPlayer();
        int CountClaimed(bool daily) => Quests.Open(turn, daily).Count(quest => turn.Player.Quests.GetValueOrDefault(quest.Id) is { Claimed: > 0 });
        m_DailyQuests += CountClaimed(true);
        long Done(Deed deed) => Deeds.Ever(turn, deed);
        Player player = turn.Player;
        return $"level {Strength.Level(turn).Lv} | rank {Ranks.Of(turn).Rank} | blocks {Done(Deed.BlockOpened)} | whole {Done(Deed.NeighborhoodOpen)} | fights {Done(Deed.FightWon)} | chests {Done(Deed.ChestOpened)} of {Done(Deed.ChestFound)} "
            + $"| drips {Done(Deed.ItemDrip)} + {Done(Deed.MonsterDrip)} | quests {m_DailyQuests} + {CountClaimed(false)} | shops {string.Join(' ', turn.Tables.Shops.Keys.Select(kind => TownShops.Level(turn, kind)))} "
            + $"| gold {player.Gold} | points {player.Points} | stones {player.FreeStones} | kinds {player.Items.Count} | metres {player.Walk.Metres:0}";
    }

    /// <summary>Each answer is there with the next frame: the month takes no longer than the machine needs.</summary>
    protected override void Step(int frames = 1)
    {
        for (int i = 0; i < frames; i++)
        {
            Host.Step(FrameLength);
            Watch();
            foreach (Connector connector in ConnectionManager.instance?.GameObject.GetComponentsInChildren<Connector>() ?? [])
            {
                SpinWait.SpinUntil(() => connector.webRequest is null or { isDone: true }, s_LongestAnswer);
            }
        }
    }

    protected override void StepUntil(Func<bool> condition)
    {
        for (int i = 0; !condition(); i++)
        {
            if (i == Longest)
            {
                throw new TimeoutException(Describe());
            }

            Step();
        }
    }

    /// <summary>Round and round through the neighborhood, but not into the water.</summary>
    private GeoPlace ChooseWay(GeoPlace place, float farthest)
    {
        Country country = Servers.Life.Rules.Country;
        while (true)
        {
            m_Way += m_Luck.NextDouble() - 0.5;
            GeoPlace next = place.Moved(60 * new Vector2((float)Math.Sin(m_Way), (float)Math.Cos(m_Way)));
            if (s_Home.WayTo(next).Length() < farthest && country.IsLand(country.MunicipalityOf(country.Sections.At(Tile.ToSpot(next.Latitude, next.Longitude)))))
            {
                return next;
            }

            m_Way += Math.PI / 2;
        }
    }

    /// <summary>The boss who holds the next rank back, or somebody on the map, unless the player is weak.</summary>
    private bool TryFight()
    {
        PlayerWork player = Work.playerWork!;
        if (player.currentHp < player.maxHp / 2)
        {
            return false;
        }

        if (RankBossMonsterEncounter.instance?.rankBossMonsterSortWork is { } boss && Work.GetMonsterWork(boss.monsterUniqId)?.data.battleLv <= player.lv && Touching.CanTap("RankBossButton"))
        {
            Host.Tap("RankBossButton");
            return TryChallenge();
        }

        Camera camera = MainCamera.instance!.cacheCamera;
        return Work.monsterWorkDictionary.Values.Where(static monster => monster.battleEnabled).ToArray().Any(monster =>
            MonsterObjectManager.instance!.Get(monster.uniqId) is { } figure && camera.WorldToScreen(figure.position + new Vector3(0, 3, 0)) is var place && TryTouch(new Vector2(place.X, place.Y)) && TryChallenge());
    }

    /// <summary>If the menu of somebody has opened.</summary>
    private bool TryChallenge()
    {
        Step(15);
        if (!Touching.CanTap("ButtonBattle"))
        {
            return false;
        }

        // It does nothing while its menu still opens.
        StepUntil(() =>
        {
            if (Touching.CanTap("ButtonBattle"))
            {
                Host.Tap("ButtonBattle");
                Step(5);
            }

            return Screen != "Home" || IsMapFree;
        });
        if (Screen != "Battle")
        {
            return false;
        }

        Fight();
        return true;
    }

    /// <summary>Stroke by stroke, however it ends.</summary>
    private void Fight()
    {
        StepUntil(() => Screen == "Battle" && (PracticeFight.isReady || Touching.CanTap("CloseButton")));
        while (PracticeFight.isReady && PracticeFight.Stage.result == Result.None)
        {
            if (PracticeFight.Stage.isPlaying || GameObject.Find("GuardButton") is not null || !TryMenus())
            {
                Fighting.Act(Host, StepUntil);
            }

            Step(2);
        }

        ReturnToMap();
        m_Rested = Clock.GetUtcNow().AddSeconds(Rest);
    }

    /// <summary>Drinks what the pockets have when it gets tight, and casts some magic.</summary>
    private bool TryMenus()
    {
        PlayerUnit player = PracticeFight.Model.playerUnit;
        return player.currentHp < player.maxHp * 0.4f ? TryDrop<PocketIcon>("Pocket", static icon => icon.itemWork is { pocketCount: > 0 }, 1)
            : m_Luck.Next(4) == 0 && player.currentMp > player.maxMp / 2 && TryDrop<MagicSelectorIcon>("MagicSelector", static icon => icon.magicWork is not null, 10);
    }

    /// <summary>Drags something out of a menu of the fight to where the monster stands.</summary>
    private bool TryDrop<T>(string menu, Func<T, bool> isWanted, int frames)
        where T : Component
    {
        if (!Touching.CanTap($"{menu}/Button") || GameObject.Find(menu)!.GetComponentsInChildren<T>(true).Find(icon => isWanted(icon)) is not { } icon)
        {
            return false;
        }

        Host.Tap($"{menu}/Button");
        Step(10);
        if (GameObject.Find(menu)?.Transform.FindRecursively("DropRing") is not { GameObject.IsActive: true })
        {
            return false;
        }

        Host.Input.Press(0, Touching.GetPlace(icon.GameObject));
        Step();
        Host.DragTo($"{menu}/DropRing");
        Step(frames);
        Host.Release();
        Step(5);
        return true;
    }
}
