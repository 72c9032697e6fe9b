using System;
using System.Linq;
using System.Numerics;
using System.Xml.Linq;
using Engine;
using Xunit;

namespace Tests;

public sealed class SoundTests : EngineTest
{
    private static readonly Cue s_Blip = Read("""<Cue category="SE" tempo="60"><voice wave="square" notes="A4 ." release="0" sustain="1"/></Cue>""");

    [Fact]
    public void AStatusFollowsTheClockWithoutADevice()
    {
        SoundHandle handle = Host.Sound.Play(s_Blip);
        Assert.Equal(SoundStatus.Preparing, handle.Status);

        Host.Step(1);
        Assert.Equal(SoundStatus.Playing, handle.Status);
        Host.Step(1);
        handle.IsPaused = true;
        Host.Step(5);
        Assert.Equal(SoundStatus.Playing, handle.Status);

        handle.IsPaused = false;
        Host.Step(1);
        Assert.Equal(SoundStatus.Removed, handle.Status);
    }

    [Fact]
    public void ANoteSoundsAtItsPitchForItsTimeAndARestIsSilent()
    {
        float[] samples = Synthesizer.Render(s_Blip);
        Assert.Equal(2 * Synthesizer.Rate, samples.Length);

        int rises = Enumerable.Range(1, Synthesizer.Rate - 1).Count(i => samples[i - 1] < 0 && samples[i] >= 0);
        Assert.InRange(rises, 438, 441);
        Assert.All(samples[(Synthesizer.Rate + 10)..], sample => Assert.Equal(0, sample));
    }

    [Fact]
    public void APlaceOnTheRightSoundsOnTheRightAndFartherIsSofter()
    {
        Host.Sound.Mixer = new Mixer();
        Host.Sound.Listener = new GameObject("Listener").Transform;
        Transform place = new GameObject("Place").Transform;
        place.Position = new Vector3(40, 0, 0);
        SoundHandle handle = Host.Sound.Play(s_Blip, place);
        Assert.True(System.Threading.SpinWait.SpinUntil(
            () =>
            {
                Step();
                return handle.Status == SoundStatus.Playing;
            },
            TimeSpan.FromSeconds(10)));

        float[] output = new float[200];
        Host.Sound.Mixer.Mix(output);
        float left = output.Where((_, i) => i % 2 == 0).Max(MathF.Abs);
        float right = output.Where((_, i) => i % 2 == 1).Max(MathF.Abs);
        Assert.Equal(0, left, 3);
        Assert.InRange(right, 0.05f, 0.3f);
    }

    [Theory]
    [InlineData("H4")]
    [InlineData("C")]
    [InlineData("C5+")]
    public void AWrongNoteIsNamed(string notes)
    {
        FormatException fault = Assert.Throws<FormatException>(() => Read($"""<Cue><voice notes="{notes}"/></Cue>"""));
        Assert.Contains("is no note", fault.Message, StringComparison.Ordinal);
    }

    private static Cue Read(string text) => CueReader.Read("Test", XElement.Parse(text));
}
