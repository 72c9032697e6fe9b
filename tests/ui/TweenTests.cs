/*
 * Checks tween animations: their timing, direction, repeats and finish events, groups of tweens,
 * and the components that move, fade or show objects. Most tests use Probe, which records the rate
 * of each update instead of changing anything. Time passes through Host.Step, so a rate can be
 * worked out from the time stepped and the run's length. A run starts with Begin, which takes the
 * direction, and the tests then read the recorded rates, isPlay or the object itself.
 */
using System.Collections.Generic;
using System.Numerics;
using App.UI;
using Engine;
using Fwk.Graphics.Animation;
using Fwk.Graphics.UI.Animation;
using Xunit;

namespace Tests;

public sealed class TweenTests : EngineTest
{
    /// <summary>
    /// A length left unset is one second, so this step gives rates in quarters.
    /// </summary>
    private const float Quarter = 0.25f;

    /// <summary>
    /// Each row holds a name, the fields to set, the direction and the rates. A round trip fits
    /// both ways into the animation time: two seconds give eight steps of a quarter, one second
    /// gives four of a half. In the repeated run, the end of the first motion and the start of the
    /// second fall on one frame, which shows 1 and not 0.
    /// </summary>
    public static TheoryData<string, (string, object?)[], bool, float[]> Runs => new()
    {
        { "forwards", [], false, [0, 0.25f, 0.5f, 0.75f, 1] },
        { "backwards", [], true, [1, 0.75f, 0.5f, 0.25f, 0] },
        { "after a delay, whose last frame counts", [("m_DelayTime", 0.5f)], false, [0, 0.25f, 0.5f, 0.75f, 1] },
        { "there and back", [("m_AnimationTime", 2f), ("m_AnimationStyle", AnimationStyle.ROUND_TRIP)], false, [0, 0.25f, 0.5f, 0.75f, 1, 0.75f, 0.5f, 0.25f, 0] },
        { "back and there", [("m_AnimationStyle", AnimationStyle.ROUND_TRIP)], true, [1, 0.5f, 0, 0.5f, 1] },
        { "twice", [("m_IsRepeat", true), ("m_OneMotionTime", 0.5f)], false, [0, 0.5f, 1, 0.5f, 1] },
        { "no time, held as a second", [("m_AnimationTime", 0f)], false, [0, 0.25f, 0.5f, 0.75f, 1] },
    };

    [Theory]
    [MemberData(nameof(Runs))]
    public void ARunShowsItsRatesAndFinishesOnce(string what, (string, object?)[] settings, bool isReverse, float[] expected)
    {
        Probe tween = new GameObject(what).AddComponent<Probe>().Author(settings);
        int finished = 0;
        tween.onFinish.AddListener(() => finished++);

        tween.Begin(isReverse);
        // The limit ends the test if a run never finishes; the longest row needs eight steps.
        for (int i = 0; i < 12 && tween.isPlay; i++)
        {
            Host.Step(Quarter);
        }

        Assert.Equal(expected, tween.Rates);
        Assert.Equal(1, finished);
        Assert.False(tween.isPlay);
    }

    [Fact]
    public void ATweenLeftAloneShowsItsStartStateAndRests()
    {
        Probe tween = new GameObject("Tween").AddComponent<Probe>();
        Step(3);
        // Without Begin, three frames give one update, at rate 0.
        Assert.Equal([0], tween.Rates);
        Assert.False(tween.isPlay);
    }

    [Fact]
    public void SkipShowsTheEndAndStopTheStartWithoutAnEvent()
    {
        Probe tween = new GameObject("Tween").AddComponent<Probe>().Author(("m_AutoAnimation", true));
        tween.onFinish.AddListener(() => Assert.Fail("finished"));

        tween.Stop();
        Assert.False(tween.isPlay);
        tween.Begin(true);
        tween.Skip();
        tween.Stop();
        Step(3);
        // Stop gives 0. Begin backwards gives 1, Skip gives 1 in this direction too, and Stop
        // returns to the start of the backwards run, again 1. The three frames add nothing,
        // although the tween is set to play by itself.
        Assert.Equal([0, 1, 1, 1], tween.Rates);
    }

    [Fact]
    public void ANewLengthKeepsTheShareThatHasPassed()
    {
        Probe tween = new GameObject("Tween").AddComponent<Probe>().Author(("m_AnimationTime", 2f));
        tween.Begin();
        Host.Step(1);
        // Half of two seconds has passed, which counts as two of the new four. One second more
        // makes three quarters.
        tween.SetAnimationTime(4);
        Host.Step(1);
        Assert.Equal([0, 0.5f, 0.75f], tween.Rates);

        // Also at the very beginning of a run backwards.
        tween.Begin(true);
        tween.SetAnimationTime(2);
        Host.Step(1);
        Host.Step(1);
        Assert.Equal([1, 0.5f, 0], tween.Rates[^3..]);

        tween.Begin(false);
        // A length of zero set during a run ends it at the next frame, unlike a zero in the
        // settings, which is held as a second.
        tween.SetAnimationTime(0);
        Host.Step(Quarter);
        Assert.Equal(1, tween.Rates[^1]);
        Assert.False(tween.isPlay);
    }

    [Fact]
    public void ATweenOnAHiddenObjectDoesNotCountAsPlaying()
    {
        GameObject root = new("Root");
        Probe tween = new GameObject("Tween", root.Transform).AddComponent<Probe>();
        tween.Begin();
        Assert.True(tween.isPlay);
        // The parent is switched off, not the tween's own object.
        root.SetActive(false);
        Assert.False(tween.isPlay);
    }

    [Fact]
    public void AGroupRunsAsLongAsItsLongestTween()
    {
        GameObject root = new("Root");
        Probe first = root.AddComponent<Probe>();
        // Delay and length add up to 1.25 seconds, five steps, against one second for the tween on
        // the root. The nine seconds of the other layer must not count.
        new GameObject("Child", root.Transform).AddComponent<Probe>().Author(("m_AnimationTime", 0.5f), ("m_DelayTime", 0.75f));
        Probe other = new GameObject("Other", root.Transform).AddComponent<Probe>().Author(("m_Group", TweenGroupLayer.Layer_1), ("m_AnimationTime", 9f));
        TweenGroup group = root.AddComponent<TweenGroup>();
        int finished = 0;
        group.onFinish.AddListener(() => finished++);

        group.Begin();
        Assert.True(first.isPlay);
        // The group leaves the tween of the other layer untouched, without even a first update.
        Assert.Empty(other.Rates);
        for (int i = 0; i < 4; i++)
        {
            Host.Step(Quarter);
        }

        Assert.Equal(0, finished);
        Host.Step(Quarter);
        Assert.Equal(1, finished);
        Assert.False(group.isPlay);
    }

    [Fact]
    public void AWayFromWhereTheObjectStandsCanStartAnewEachTime()
    {
        RectTransform rect = (RectTransform)new GameObject("Rect", null, isRect: true).Transform;
        rect.AnchoredPosition3D = new Vector3(20, 5, 7);
        // The end is a distance from where the object stands, and resetting takes that place anew
        // at each Begin: x goes from 20 to 120 and then to 220. The z of the end is not applied,
        // so 7 remains.
        TweenTransition tween = rect.GameObject.AddComponent<TweenTransition>().Author(("m_End", new Vector3(100, 0, 3)), ("m_ResetOnBegin", true));
        for (int run = 0; run < 2; run++)
        {
            tween.Begin();
            Host.Step(1);
        }

        Assert.Equal(new Vector3(220, 5, 7), rect.AnchoredPosition3D);
    }

    [Fact]
    public void AnObjectShowsWithTheOpeningAndHidesAfterTheClosing()
    {
        GameObject panel = new("Panel", null, isRect: true);
        TweenAlphaAnchor tween = panel.AddComponent<TweenAlphaAnchor>();
        panel.AddComponent<TweenerSetActive>();
        // Hidden before Begin, so Begin itself has to show the panel; a hidden object would get no
        // frames to do it in.
        panel.SetActive(false);

        tween.Begin(false);
        Assert.True(panel.IsActive);
        Host.Step(1);
        Assert.True(panel.IsActive);
        // Showing and hiding follow the direction, not the alpha: with the settings left as they
        // are, the forward run ends at 0 and the backward run at 1.
        Assert.Equal(0, panel.GetComponent<CanvasGroup>()!.Alpha);

        tween.Begin(true);
        Host.Step(1);
        Assert.False(panel.IsActive);
        Assert.Equal(1, panel.GetComponent<CanvasGroup>()!.Alpha);
    }

    [Fact]
    public void AFadeOfFinishedPicturesLeavesTheirOwnColours()
    {
        GameObject root = new("Root", isRect: true);
        Image hidden = new GameObject("Hidden", root.Transform, isRect: true).AddComponent<Image>();
        hidden.Color = new Color(1, 0, 0, 0.5f);
        hidden.GameObject.SetActive(false);
        TweenCanvasAlpha tween = root.AddComponent<TweenCanvasAlpha>();

        tween.Begin();
        Host.Step(Quarter);
        // The fade works on the renderer's colour, which goes from 1 to 0.75 in a quarter of a
        // second. The image's own colour keeps its alpha of 0.5, and the hidden picture is
        // included.
        Assert.Equal((new Color(1, 0, 0, 0.5f), Color.White.WithAlpha(0.75f)), (hidden.Color, hidden.RendererColor));
        // Jumps to the end state without playing the remaining time.
        tween.ReflectEnd();
        Assert.Equal(0, hidden.RendererColor.A);
    }

    [Fact]
    public void ASpringClosesTheSameShareEachMillisecondAndSnapsIn()
    {
        GameObject target = new("Icon");
        int arrived = 0;
        SpringPosition.Begin(target, new Vector3(100, 0, 0), strength: 10, onFinish: () => arrived++);

        Host.Step(0.033f);
        // At strength 10 one hundredth of the remaining way closes per millisecond. After 33 of
        // them 0.99^33, about 0.72, is left, so the object stands near 28.2.
        Assert.Equal(100 * (1 - System.MathF.Pow(0.99f, 33)), target.Transform.LocalPosition.X, 2);
        Step(60);
        // Closing a share each time would never quite arrive, so exact equality shows the snap to
        // the goal, and the counter that it is reported once.
        Assert.Equal(new Vector3(100, 0, 0), target.Transform.LocalPosition);
        Assert.Equal(1, arrived);
    }

    private sealed class Probe : TweenAnimation
    {
        public List<float> Rates { get; } = [];

        public override GameObject? target { get; set; }

        /// <summary>
        /// Rounded so that the recorded rates can be compared exactly with the written ones.
        /// </summary>
        protected override void OnUpdate(float rate) => Rates.Add(System.MathF.Round(rate, 4));
    }
}
