using System;
using System.IO;
using Engine;
using Server;
using Xunit;

namespace Tests;

/// <summary>Hands the game to somebody who touches anything at any time, while requests fail in all ways.</summary>
public sealed class RandomTroubleTests() : RandomHandTest("open a block,,guardian,,,5")
{
    private static readonly Breakdown[] s_Breakdowns = [Breakdown.NoAnswer, Breakdown.LostAnswer, Breakdown.Crash, Breakdown.BrokenText];

    /// <summary>ACTIONS says how many touches, SEED finds a failure again.</summary>
    [Fact]
    public void WhateverFailsThereIsAWayOn()
    {
        Prosper();
        int seed = ReadLength("SEED", 1);
        Random luck = new(seed);
        PlayAtRandom(ReadLength("ACTIONS", 200), seed, action =>
        {
            if (action % 100 == 1)
            {
                Enter(Screens[luck.Next(Screens.Length)]);
            }

            if (action % 100 == 0)
            {
                Server.Trouble.Clear();
            }
            else if (luck.Next(12) == 0)
            {
                Server.Trouble.Break("", s_Breakdowns[luck.Next(s_Breakdowns.Length)]);
            }
        });
    }

    /// <summary>The game tells of each failed request, and of answers that break off.</summary>
    protected override bool IsExpected(LogEntry entry) =>
        entry.Message.Contains(Server.Address, StringComparison.Ordinal) || entry.Message.Contains(nameof(InvalidDataException), StringComparison.Ordinal);

    protected override void OnFailure(string told)
    {
        Server.Trouble.Clear();
        base.OnFailure(told);
    }
}
