/*
 * Plays each score of the four sheets through a mixer without a window, measures its loudness and
 * subtracts the target of its kind. The inner Measure does the listening for one score; the outer
 * one turns the differences into two figures, the sound furthest above its target and the one
 * furthest below. Both figures carry the sound's name, which tells what to adjust.
 */
using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using Engine;

namespace Bench;

/// <summary>Whether each sound is as loud as its kind. After changing one, its volume is put right by what this tells.</summary>
internal static class Balance
{
    private static readonly string[] s_Sheets = ["System", "Common", "Battle", "Field"];

    /// <summary>Loudness by how names begin; the first that fits counts.</summary>
    private static readonly (string Names, double Loudness)[] s_Kinds =
    [
        ("BGM_NIGHT BGM_BATTLE_LOSE", -21),
        ("BGM_BATTLE BGM_BOSS BGM_ADVENT", -19.5),
        ("BGM", -20),
        ("ME SE_BATTLE_WIN SE_SUB_FANFARE SE_DRIP_RESULT_1 SE_DRIP_FRIEND SE_BATTLE_ENCOUNT SE_APPEAR_RANK_BOSS", -17),
        ("SE_RANK_CURSOR SE_SYSTEM_OPTION SE_ICON_DR SE_WINDOW_SWIPE SE_MON_STEP SE_INFO_LOG SE_ACT_SW SE_ACT_TH SE_MAGIC_CHARGING", -28),
        ("SE_DAMAGE_PAIN SE_ATTACK_MISS", -24),
        ("SE_DAMAGE SE_CRITICAL SE_TILT SE_SHIELD", -21),
        ("SE_DRIP_RESULT SE_TREASURE_CHEST_OPEN SE_OBJECTIVE SE_SYSTEM_RELEASE SE_SUB_LEVEL SE_ITEM SE_CLB SE_OPEN_AREA SE_RANK_UP_GET", -20),
        ("SE_APPEAR SE_DISAPPEAR SE_OPEN SE_HARVEST SE_GET SE_MON SE_ACT SE_MAGIC SE_ABNORMAL SE_DRIP", -23),
        ("SE", -25),
    ];

    /// <summary>
    /// Kinds are tried from the top, so longer beginnings must stand above shorter ones:
    /// SE_DRIP_RESULT_1 is held to -17, while SE_DRIP_RESULT_2 falls through to -20. A name that
    /// fits no kind makes First throw.
    /// </summary>
    public static IEnumerable<Figure> Measure()
    {
        string folder = Directory.CreateTempSubdirectory().FullName;
        using EngineHost host = new(new EngineOptions { ContentFolder = Path.Combine(AppContext.BaseDirectory, "content"), DataFolder = folder, CacheFolder = folder });
        (string Name, double Off)[] sounds =
        [
            .. s_Sheets.SelectMany(sheet => host.Sound.LoadSheet(host.Content.ReadFolder($"Sounds/{sheet}")).Scores)
                .Select(score => (score.Name, Measure(score) - s_Kinds.First(kind => kind.Names.Split(' ').Any(score.Name.StartsWith)).Loudness)),
        ];
        Directory.Delete(folder, recursive: true);
        (string loud, double most) = sounds.MaxBy(sound => sound.Off);
        (string soft, double least) = sounds.MinBy(sound => sound.Off);
        // The difference is measured minus wanted: a sound at -18 whose kind wants -20 is 2 too
        // loud, which is over 1.5.
        yield return new Figure($"Balance: decibels too loud, {loud}", most, 1.5);
        // Negated so that too soft counts upwards: -27 where -25 is wanted gives 2.
        yield return new Figure($"Balance: decibels too soft, {soft}", -least, 1.5);
    }

    /// <summary>A minute of music, a short sound by its loudest moment.</summary>
    private static double Measure(Score score)
    {
        // Mixer and meter are new for each score, so nothing of the sound before is heard in this
        // one.
        Mixer mixer = new();
        mixer.Add(new Playback(score));
        Loudness loudness = new();
        float[] samples = new float[Loudness.Step];
        // Each pass counts as a tenth of a second, so this 0.1 and Loudness.Step have to agree.
        // Music gets about 600 passes; a sound of 1.5 seconds gets about 40, as listening goes on
        // 2.5 seconds past its length.
        for (float heard = 0; heard < (score.IsMusic ? 60 : score.Seconds + 2.5f); heard += 0.1f)
        {
            mixer.Mix(samples);
            loudness.Hear(samples);
        }

        return score.IsMusic ? loudness.Whole : loudness.Loudest;
    }
}
