/*
 * Measures the screens one after another in a single game session. Measure logs a player in, has
 * Give fill the bag through the local server, then requests each screen by name, waits until it
 * stands still and takes two figures from it. The gifts must come first, since they need the
 * logged-in session and the screens are to be measured with them. Time and allocation are taken
 * from separate frames.
 */
using System.Collections.Generic;
using System.Diagnostics;
using System.Linq;
using System.Net.Http;
using System.Text;
using App.Data;
using App.General;
using App.Network;
using App.ZanuAccount;
using Fwk.Graphics;
using Fwk.Scene;
using Tests;

namespace Bench;

/// <summary>The screens that lie over the map, with a full bag, while nobody touches anything.</summary>
internal static class Screens
{
    /// <summary>They cover the map: while they stand still there is nothing to draw.</summary>
    private static readonly string[] s_Pages =
    [
        "Quest", "TreasureBox", "ItemBox", "PocketRegistration", "MagicCustomization", "MenuShop", "PurchaseShop", "PresentBox", "OptionSetting", "BGMSelection",
        "MonsterDictionary",
    ];

    /// <summary>Something always moves on them.</summary>
    private static readonly string[] s_Stages = ["ItemDrip", "MonsterDrip", "EquipmentCustomization", "PlayerStatus", "Home"];

    public static IEnumerable<Figure> Measure()
    {
        using MapWindow map = new(static host =>
        {
            // This replaces the window's default way to the map. It runs after the window has
            // pointed the game at its own server, so the login goes there.
            GameStart.Run(host);
            StartPlayer.GoToFreeMap(host, host.StepUntil);
        });
        Give("addItem", Database.instance!.itemDataDictionary!.Keys);
        Give("addDrops", Database.instance.monsterDataDictionary!.Keys);
        foreach (string screen in s_Pages.Concat(s_Stages))
        {
            SequenceManager.instance!.RequestChange(screen, true);
            // The name alone is not enough, because a running fade would still change the picture.
            // A missing Fade also keeps the wait going, as the pattern doesn't match null.
            map.Host.StepUntil(() => SequenceManager.instance.sequenceName == screen && Fade.instance is { isPlaying: false });
            map.Frames(150);
            // A new list for each screen, so no median mixes two of them.
            List<double> times = [];
            for (int i = 0; i < 60; i++)
            {
                long start = Stopwatch.GetTimestamp();
                map.Frame();
                times.Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
            }

            // Quest, a page, is held against 1 ms; Home, a stage, against 33.
            yield return new Figure($"{screen} at rest: milliseconds a frame", Sampling.Median(times), s_Pages.Contains(screen) ? 1 : 33);
            yield return new Figure($"{screen} at rest: bytes allocated", Sampling.Allocated(map.Frame), 0);
        }
    }

    /// <summary>Five of each, as the server does it for developers.</summary>
    private static void Give(string what, IEnumerable<int> ids)
    {
        using HttpClient client = new();
        // The session is the one the game itself logged in with, so the gifts reach the player
        // whose screens are shown.
        client.DefaultRequestHeaders.Add("X-USER-SESSION", ZanuAccountManager.GetUserSession());
        foreach (int id in ids)
        {
            using StringContent gift = new($$"""{"id":{{id}},"count":5}""", Encoding.UTF8, "application/json");
            // Waits for each answer before the next id is sent; a status that isn't a success
            // throws and ends the measurement.
            client.PostAsync($"{NetworkConfig.Server}/eapi/v1.0/debug/{what}", gift).Result.EnsureSuccessStatusCode();
        }
    }
}
