/*
 * Checks cues, cue sheets and their faults on small sheets written inside the tests. Sheet wraps
 * the given sounds in a root element and loads them, and m_Source plays them by name. Tests of
 * timing and limits step the host and ask Host.Sound whether an id is over; tests of loudness
 * attach a Mixed and measure peaks. Faults in a sheet must show up in Errors while the other
 * sounds go on playing.
 */
using System;
using System.Text;
using Engine;
using Xunit;

namespace Tests;

/// <summary>Cues as the main loop sees them, without a device.</summary>
public sealed class SoundTests : EngineTest
{
    private readonly SoundSource m_Source;

    public SoundTests() => m_Source = new GameObject("Source").AddComponent<SoundSource>();

    [Fact]
    public void ACueEndsByTheClockALoopWhenItIsStopped()
    {
        CueSheet sheet = Sheet("""<sound name="A" step="1"><toy>a2</toy></sound><sound name="B" step="1" loop="true"><toy>a</toy></sound>""");
        uint once = m_Source.Play(sheet, "A");
        uint loop = m_Source.Play(sheet, "B");
        // A gets 1.5 seconds, then 5 paused ones that must not count, then 1 more, by which time
        // it is over. The loop runs through all of it and ends only by Stop.
        Host.Step(1.5f);
        Host.Sound.Pause(once, true);
        Host.Step(5);
        Assert.False(Host.Sound.IsOver(once));

        Host.Sound.Pause(once, false);
        Host.Step(1);
        Assert.True(Host.Sound.IsOver(once));
        Assert.True(m_Source.IsPlaying);

        Host.Sound.Stop(loop);
        Assert.True(Host.Sound.IsOver(loop));
        Assert.False(m_Source.IsPlaying);
        // 0 is the id for a cue that the sheet doesn't have.
        Assert.Equal(0u, m_Source.Play(sheet, "C"));
    }

    [Fact]
    public void WhenTooManySoundAtOnceTheOldestMakesWay()
    {
        Host.Sound.SetCategories("Categories.xml", """<categories><category name="SE" most="3"/></categories>"""u8.ToArray());
        CueSheet sheet = Sheet("""<sound name="Loop" loop="true"><toy>a</toy></sound><sound name="A"><toy>a</toy></sound>""");
        uint loop = m_Source.Play(sheet, "Loop");
        uint[] ids = [m_Source.Play(sheet, "A"), m_Source.Play(sheet, "A"), m_Source.Play(sheet, "A")];
        // Four cues against a limit of 3, so one has to go. The loop is the oldest but is spared;
        // the first A makes way instead.
        Assert.Equal([false, true, false, false], Array.ConvertAll([loop, .. ids], Host.Sound.IsOver));
    }

    [Fact]
    public void WhatSoundsFromAPlaceIsSofterFarAwayAndOnItsSide()
    {
        using Mixed mixed = new(Host);
        // The listener isn't moved, so the places below are also offsets from it.
        Host.Sound.Listener = new GameObject("Listener").Transform;
        CueSheet sheet = Sheet("""<sound name="A" step="0.5"><toy>a4</toy></sound>""");
        m_Source.IsPlaced = true;
        (float left, float right) near = Play(new(0, 0, 100));
        (float left, float right) far = Play(new(0, 0, 400));
        (float left, float right) right = Play(new(100, 0, 0));
        Assert.Equal(near.left, near.right, 3);
        // Four times the distance halves the loudness here: a peak of 0.4 at 100 would be 0.2 at
        // 400. To the right, the right side stays as loud as near by, and the left keeps at most a
        // quarter.
        Assert.Equal(near.left / 2, far.left, 2);
        Assert.Equal(near.right, right.right, 2);
        Assert.InRange(right.left, 0, near.left / 4);

        (float, float) Play(System.Numerics.Vector3 place)
        {
            m_Source.Transform.Position = place;
            m_Source.Play(sheet, "A");
            Host.Step();
            (float, float) peaks = mixed.Take(0.3f);
            m_Source.Stop();
            // Draws off what still rings after the stop, so that it doesn't add to the next
            // measurement.
            mixed.Take(5);
            return peaks;
        }
    }

    [Fact]
    public void ASoundFromNowhereLeavesTheOthersAlone()
    {
        using Mixed mixed = new(Host);
        Host.Sound.Listener = new GameObject("Listener").Transform;
        CueSheet sheet = Sheet("""<sound name="A" step="0.5"><toy>a4</toy></sound>""");
        m_Source.IsPlaced = true;
        // Sets all three coordinates to NaN. NaN added to anything is NaN, so if it got into the
        // mix, the peak of the later sound would be NaN as well and fall outside the range.
        m_Source.Transform.Position = new System.Numerics.Vector3(float.NaN);
        m_Source.Play(sheet, "A");
        mixed.Take(0.3f);

        m_Source.Transform.Position = default;
        m_Source.Play(sheet, "A");
        Assert.InRange(mixed.Take(0.3f).Left, 0.01f, 1);
    }

    /// <summary>
    /// The columns count the eight characters of the root tag that Sheet puts in front. In the
    /// first row the sound tag fills columns 9 to 24, the next bracket is 25, and the fault is
    /// reported at the element's name, 26. An attribute's fault points to the element it belongs
    /// to, column 10 in the third row.
    /// </summary>
    [Theory]
    [InlineData("""<sound name="A"><toy>ah</toy></sound>""", "(1,26): 'h' is no note in 'ah'")]
    [InlineData("""<sound name="A"><toi>a</toi></sound>""", "(1,26): no instrument 'toi'")]
    [InlineData("""<sound name="A" step="x"/>""", "(1,10): step: 'x' is no number")]
    [InlineData("""<sound name="A"/><sound name="A"/>""", "(1,27): there is another sound 'A'")]
    public void AFaultHasItsPlaceAndTheOtherSoundsPlay(string text, string fault)
    {
        CueSheet sheet = Sheet(text + """<sound name="B"><toy>a</toy></sound>""");
        Assert.StartsWith("Sounds/Test.xml" + fault, Assert.Single(Errors), StringComparison.Ordinal);
        Assert.NotEqual(0u, m_Source.Play(sheet, "B"));
    }

    [Theory]
    [InlineData("<sounds key=''/>")]
    [InlineData("<sounds><instrument name='a'/><instrument name='a'/></sounds>")]
    [InlineData("<sounds><sound name='A'><toy>a99999999999</toy></sound></sounds>")]
    [InlineData("<music tempo='0'/>")]
    [InlineData("<music meter='4'/>")]
    [InlineData("<music meter='4/0'/>")]
    [InlineData("<music><loop/></music>")]
    [InlineData("<music><part name='toy'/><part name='toy'/></music>")]
    [InlineData("<music><section name='A' chords=''/><play section='A'/></music>")]
    [InlineData("<music><part name='toy' figure='1:0'/><section name='A' chords='C'/><play section='A' with='toy'/></music>")]
    public void WhateverIsWrongWithAFileTheOthersOfItsSheetPlay(string text)
    {
        CueSheet sheet = Host.Sound.LoadSheet([("Sounds/Odd.xml", Encoding.UTF8.GetBytes(text)), ("Sounds/Test.xml", "<sounds><sound name='B'><toy>a</toy></sound></sounds>"u8.ToArray())]);
        Assert.StartsWith("Sounds/Odd.xml(1,", Assert.Single(Errors), StringComparison.Ordinal);
        Assert.NotEqual(0u, m_Source.Play(sheet, "B"));
    }

    [Theory]
    [InlineData("<pipe opens='0'/>", "a")]
    [InlineData("<string/>", "a''''''''")]
    public void ASoundThatCantBeMadeLeavesTheOthersAlone(string layer, string notes)
    {
        using Mixed mixed = new(Host);
        CueSheet sheet = Sheet($"""<instrument name="odd">{layer}</instrument><sound name="A"><odd>{notes}</odd></sound><sound name="B" step="0.5"><toy>a4</toy></sound>""");
        m_Source.Play(sheet, "A");
        // A is mixed before the errors are counted; the same mixer must then still bring out B.
        mixed.Take(0.3f);
        Assert.Single(Errors);

        m_Source.Play(sheet, "B");
        Assert.InRange(mixed.Take(0.3f).Left, 0.01f, 1);
    }

    /// <summary>
    /// Everything stays on one line, which the fault positions in the tests rely on.
    /// </summary>
    private CueSheet Sheet(string sounds) => Host.Sound.LoadSheet([("Sounds/Test.xml", Encoding.UTF8.GetBytes($"<sounds>{sounds}</sounds>"))]);
}
