using System;
using System.Collections.Generic;
using System.Globalization;
using System.IO;
using System.Linq;
using Xunit;

namespace Tests;

/// <summary>Somebody ends the game's own program without a warning, whatever it does just then. KILLS=200 does so all day, SEED at other moments.</summary>
public sealed class KilledGameTests
{
    /// <summary>What is done in a player's life: screens of the start, or deeds on the map. Nothing is the first moment.</summary>
    private static readonly string[] s_Aims =
        ["PlayerCreation", "Prologue", "stones", "chests", "", "Loading", "fight", "presents", "stones", "Title", "settings", "sets", "Startup", "chests", "blocks", "stones", "touches"];

    /// <summary>What changes nothing that <see cref="ProgramBooks"/> counts but as it should.</summary>
    private static readonly string[] s_Plain = ["", "Loading", "Title", "Startup", "stones", "chests", "presents", "settings", "sets"];

    [Fact]
    public void ThePlayerIsTheSameAndNothingIsLostOrComesTwice()
    {
        int kills = int.Parse(Environment.GetEnvironmentVariable("KILLS") ?? "3", CultureInfo.InvariantCulture);
        Random luck = new(int.Parse(Environment.GetEnvironmentVariable("SEED") ?? "1", CultureInfo.InvariantCulture));
        GameProgram game = new();
        for (int i = 0; i < kills; i++)
        {
            if (i % s_Aims.Length == 0)
            {
                game.Dispose();
                game = new GameProgram();
            }

            string aim = s_Aims[i % s_Aims.Length];

            // Mostly soon after it has begun.
            TimeSpan time = TimeSpan.FromSeconds(6 * Math.Pow(luck.NextDouble(), 2));
            if (aim == "Loading" && Directory.Exists(game.CacheFolder))
            {
                Directory.Delete(game.CacheFolder, recursive: true);
            }

            Kill(game, aim, time);
        }

        // The last one is looked at by the next start.
        Kill(game, "map", TimeSpan.Zero);
        game.Dispose();
    }

    private static void Kill(GameProgram game, string aim, TimeSpan time)
    {
        if (ProgramBooks.Read(game.DataFolder) is not null)
        {
            ProgramBooks.Prepare(game.DataFolder);
        }

        ProgramBooks? before = ProgramBooks.Read(game.DataFolder);
        (List<string> said, List<string> log) = game.Run(aim, time);
        ProgramBooks? after = ProgramBooks.Read(game.DataFolder);
        string told = $"Killed at '{aim}' after {time.TotalSeconds:0.000} s. Said: {string.Join(", ", said.TakeLast(20))}\nBefore: {before}\nAfter: {after}\nLog: {string.Join('\n', log)}";
        Console.WriteLine(told);
        Assert.True(log.TrueForAll(static line => line.StartsWith("Info: ", StringComparison.Ordinal)), told);
        if (before is null)
        {
            return;
        }

        Assert.True(after is not null && (after.Uuid, after.Name) == (before.Uuid, before.Name), told);
        Assert.True(
            after.Progress.Rank >= before.Progress.Rank && after.Progress.Experience >= before.Progress.Experience
            && after.Progress.Opened >= before.Progress.Opened && after.Progress.Blocks >= before.Progress.Blocks,
            told);
        if (said.Find(static line => line.StartsWith("home ", StringComparison.Ordinal)) is { } home && !said.Contains("at Battle"))
        {
            Assert.True(home == $"home {before.Name} {before.Gold} {before.Stones + before.Waiting} {float.Parse(before.Volume, CultureInfo.InvariantCulture):0.000}", told);
            Assert.True(aim == "stones" || after.Waiting == 0, told);
        }

        if (s_Plain.Contains(aim) && !said.Contains("at Battle"))
        {
            Assert.True((after.Worth, after.Keepsakes, after.AllChests) == (before.Worth, before.Keepsakes, before.AllChests), told);
        }

        if (said.FindLast(static line => line.StartsWith("volume ", StringComparison.Ordinal)) is { } volume)
        {
            // It may have said so, or not yet.
            float saved = float.Parse(after.Volume, CultureInfo.InvariantCulture) - float.Parse(volume[7..], CultureInfo.InvariantCulture);
            Assert.True(saved is > -0.0005f and < 0.0015f, told);
        }
    }
}
