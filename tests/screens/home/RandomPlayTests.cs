using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using System.Numerics;
using App.Field.Maps;
using App.General;
using App.Work;
using App.ZanuAccount;
using Engine;
using Xunit;

namespace Tests;

/// <summary>Hands the whole game to somebody who touches anything at any time.</summary>
public sealed class RandomPlayTests() : RandomHandTest(
    """
    open a block,,guardian,,,2
    open a block,,gift box,,,20
    open a block,,chest,,,50
    open a block,,square metres a rank point,20,,
    visit,,metres,2000,,
    monster,,on an open block,,,80
    """)
{
    private const int Stage = 2500;

    /// <summary>Where to write as it goes how far it is, for whoever lets it play for hours.</summary>
    private static readonly string? s_Diary = Environment.GetEnvironmentVariable("DIARY");

    /// <summary>The blocks of each that the player can see.</summary>
    private static readonly string[][] s_Neighborhoods = [.. OpenedBlocks.Neighborhoods.Take(4).Select(static lots => lots.Select(static lot => lot.Id).ToArray())];

    private readonly SortedDictionary<string, int> m_Visits = [];
    private string m_Last = "";

    /// <summary>Whatever somebody does, nothing fails, there is a way on, and the memory stays level. ACTIONS says how many; SEED finds a failure again.</summary>
    [Fact]
    public void NothingFailsAndThereIsAlwaysAWayOn()
    {
        Host.Devices.HasMishaps = true;
        int seed = ReadLength("SEED", 1);
        Random luck = new(seed);
        List<(double Megabytes, int Objects)> sizes = [];
        PlayAtRandom(ReadLength("ACTIONS", 200), seed, action =>
        {
            if (action % Stage == 101)
            {
                Prosper();
            }

            if (action % Stage == 1)
            {
                sizes.Add((GC.GetTotalMemory(true) / 1048576.0, CountObjects()));
                Write($"{action - 1} actions, {Environment.CpuUsage.TotalTime.TotalSeconds:0} s, {sizes[^1].Megabytes:0.0} MB, {sizes[^1].Objects} objects, {string.Join(" ", m_Visits.Select(visit => $"{visit.Key}:{visit.Value}"))}");
                BeginAnew();
            }

            // There is a way everywhere, but chance would seldom find it.
            if (action % 100 == 1 && IsMapFree)
            {
                switch (luck.Next(6))
                {
                    case < 3:
                        Enter(Screens[luck.Next(Screens.Length)]);
                        break;
                    case 3:
                        OpenNeighborhood(luck);
                        break;
                }
            }
        });
        Write("Done.");
        AssertLevel(sizes.ConvertAll(static size => size.Megabytes), 40);
        AssertLevel(sizes.ConvertAll(static size => (double)size.Objects), 2000);
    }

    protected override void Watch()
    {
        if (Screen != m_Last)
        {
            m_Last = Screen;
            m_Visits[Screen] = m_Visits.GetValueOrDefault(Screen) + 1;
        }
    }

    protected override void OnFailure(string told)
    {
        Write(told);
        base.OnFailure(told);
    }

    private static void Write(string line)
    {
        if (s_Diary is not null)
        {
            File.AppendAllText(s_Diary, line + "\n");
        }
    }

    /// <summary>What the map shows at the moment weighs much; the least of many looks tells what is never given back.</summary>
    private static void AssertLevel(List<double> sizes, double most)
    {
        int part = sizes.Count / 3;
        if (part > 2)
        {
            (double before, double after) = (sizes.Skip(part).Take(part).Min(), sizes.TakeLast(part).Min());
            Assert.True(after < before + most, $"{before:0} became {after:0}.");
        }
    }

    /// <summary>Somebody new takes the game: he touches anything on the way to the map too.</summary>
    private static void BeginAnew()
    {
        ZanuAccountManager.ClearAccountAndSession();
        UserData.instance.Reset();
        AppManager.instance!.HotReset();
    }

    /// <summary>Brings ranks, bonuses, functions and bosses, all at once.</summary>
    private static void OpenNeighborhood(Random luck)
    {
        CityBlockManager blocks = CityBlockManager.instance!;
        string[] ids = [.. s_Neighborhoods[luck.Next(s_Neighborhoods.Length)].Where(blocks.Exists)];
        if (ids.Length > 0)
        {
            blocks.Tap(ids, Vector3.Zero, blocks.GetLocation(ids[0]), "");
        }
    }

    private int CountObjects() => Host.Scenes.Active.Roots.Concat(Host.Scenes.Resident.Roots).Sum(static root => root.GetComponentsInChildren<Transform>(true).Count);
}
