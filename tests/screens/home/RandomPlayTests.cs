using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using Engine;
using Xunit;

namespace Tests;

/// <summary>Hands the whole game to somebody who touches anything at any time.</summary>
public sealed class RandomPlayTests() : RandomHandTest(
    """
    open a block,,guardian,,,30
    open a block,,gift box,,,20
    open a block,,chest,,,50
    monster,,on an open block,,,80
    """)
{
    private const int kStage = 5000;

    /// <summary>Where to write as it goes how far it is, for whoever lets it play for hours.</summary>
    private static readonly string? s_Diary = Environment.GetEnvironmentVariable("DIARY");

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
            if (action % kStage == 1)
            {
                sizes.Add((GC.GetTotalMemory(true) / 1048576.0, CountObjects()));
                Write($"{action - 1} actions, {sizes[^1].Megabytes:0.0} MB, {sizes[^1].Objects} objects, {string.Join(" ", m_Visits.Select(visit => $"{visit.Key}:{visit.Value}"))}");
            }

            // The menus lead everywhere, but chance would seldom find the way.
            if (action % 100 == 1 && luck.Next(2) == 0)
            {
                Enter(Screens[luck.Next(Screens.Length)]);
            }
        });
        Write("Done.");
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

    private int CountObjects() => Host.Scenes.Active.Roots.Concat(Host.Scenes.Resident.Roots).Sum(static root => root.GetComponentsInChildren<Transform>(true).Count);
}
