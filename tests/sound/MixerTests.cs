/*
 * Plays music and effects through the host and judges the mixed samples by loudness and by sharp
 * corners in the waveform. The constructor loads four cue sheets and puts a Mixed in the device's
 * place. Play steps the host and draws samples from it, which pile up in Mixed.Left, and Corner
 * reads that list back by position, so enough must have been played before a position is measured.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using Engine;
using Xunit;

namespace Tests;

/// <summary>What comes out of the device, since a test can't listen.</summary>
public sealed class MixerTests : EngineTest
{
    private readonly Dictionary<string, CueSheet> m_Sheets;
    private readonly Mixed m_Mixed;

    public MixerTests()
    {
        m_Sheets = new[] { "System", "Common", "Battle", "Field" }.ToDictionary(name => name, name => Host.Sound.LoadSheet(Host.Content.ReadFolder($"Sounds/{name}")));
        m_Mixed = new Mixed(Host);
    }

    [Fact]
    public void MusicChangesPausesAndEndsWithoutAClickAndSixteenHitsAreNotTooLoud()
    {
        SoundSource music = new GameObject("BGM").AddComponent<SoundSource>();
        SoundSource effects = new GameObject("SE").AddComponent<SoundSource>();
        music.CrossFade = 0.6f;
        music.Play(m_Sheets["Field"], "BGM_FIELD_01");
        // The first Corner call looks back Block.Rate samples, one second, so some music must be
        // recorded before the first change.
        Play(4);
        (string What, Action Do)[] changes =
        [
            ("quieter", () => Host.Sound.SetVolume("BGM", 0.3f)),
            ("louder", () => Host.Sound.SetVolume("BGM", 1)),
            ("pause", () => music.IsPaused = true),
            ("on", () => music.IsPaused = false),
            ("fanfare", () => effects.Play(m_Sheets["Common"], "ME_RANK_UP")),
            ("battle", () => music.Play(m_Sheets["Battle"], "BGM_BATTLE_01")),
            ("hits", () => Array.ForEach(new int[16], _ => effects.Play(m_Sheets["Battle"], "SE_DAMAGE_BEAT"))),
            ("end", music.Stop),
        ];
        foreach ((string what, Action change) in changes)
        {
            // Left only grows, so its count is the index of the first sample after the change.
            int place = m_Mixed.Left.Count;
            change();
            float peak = Play(1.5f);
            // A click is a corner far sharper than the music's own.
            Assert.True(what == "hits" || Corner(place, 400) < Math.Max(2.5f * Corner(place - Block.Rate, Block.Rate), 0.02f), what);
            Assert.True(peak < 0.95f, what);
        }

        // Time for the stopped music and the last effects to die away before silence is measured.
        Play(3);
        Assert.True(Play(0.5f) < 0.001f);
    }

    private float Play(float seconds)
    {
        float peak = 0;
        for (float played = 0; played < seconds; played += 1 / 30f)
        {
            Host.Step();
            (float left, float right) = m_Mixed.Take(1 / 30f);
            peak = MathF.Max(peak, MathF.Max(left, right));
        }

        return peak;
    }

    /// <summary>
    /// The largest second difference: a straight line gives 0, a jump from 0 to 0.5 gives 0.5. It
    /// reads samples from - 1 to from + count, so both must exist.
    /// </summary>
    private float Corner(int from, int count)
    {
        List<float> samples = m_Mixed.Left;
        return Enumerable.Range(from, count).Max(i => MathF.Abs(samples[i + 1] - (2 * samples[i]) + samples[i - 1]));
    }
}
