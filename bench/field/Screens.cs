using System.Collections.Generic;
using System.Diagnostics;
using System.Linq;
using App.General;
using Fwk.Graphics;
using Fwk.Scene;
using Tests;

namespace Bench;

/// <summary>The screens that lie over the map, as a new player finds them, while nobody touches anything.</summary>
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
            GameStart.Run(host);
            StartPlayer.GoToFreeMap(host, host.StepUntil);
        });
        foreach (string screen in s_Pages.Concat(s_Stages))
        {
            SequenceManager.instance!.RequestChange(screen, true);
            map.Host.StepUntil(() => SequenceManager.instance.sequenceName == screen && Fade.instance is { isPlaying: false });
            map.Frames(150);
            List<double> times = [];
            for (int i = 0; i < 60; i++)
            {
                long start = Stopwatch.GetTimestamp();
                map.Frame();
                times.Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
            }

            yield return new Figure($"{screen} at rest: milliseconds a frame", Sampling.Median(times), s_Pages.Contains(screen) ? 1 : 33);
            yield return new Figure($"{screen} at rest: bytes allocated", Sampling.Allocated(map.Frame), 0);
        }
    }
}
