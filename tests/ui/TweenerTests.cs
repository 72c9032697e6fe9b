/*
 * Runs tweens against a host clock that the tests move by hand, mostly in quarter seconds, and
 * compares the scale or colour reached with numbers worked out beforehand. The table of runs feeds
 * one theory, which copies a row's settings onto a live tween from 0 to 4 and samples it until it
 * ends. The other tests cover hidden and destroyed objects, rectangles, materials and the loss of
 * the manager.
 */
using System.Collections.Generic;
using System.Numerics;
using Engine;
using Fwk.Graphics.UI.Animation.Tweening;
using Xunit;

namespace Tests;

public sealed class TweenerTests : EngineTest
{
    private readonly GameObject m_Target;

    public TweenerTests() => m_Target = new GameObject("Target");

    /// <summary>
    /// With a duration of 1 a quarter step moves the scale by 1. Going there and back fits both
    /// ways into the one duration, so it shows 2, 4, 2, 0. A loop shows the start value where a
    /// round closes, and 4 only after its last.
    /// </summary>
    public static TheoryData<string, Tweener.Property, float[]> Runs => new()
    {
        { "once", new(), [1, 2, 3, 4] },
        { "after a delay", new() { delay = 0.5f }, [0, 0, 1, 2, 3, 4] },
        { "eased in", new() { calculater = new Sinusoidal_In() }, [0.304f, 1.172f, 2.469f, 4] },
        { "eased out", new() { calculater = new Sinusoidal_Out() }, [1.531f, 2.828f, 3.696f, 4] },
        { "there and back", new() { movementType = MovementType.RoundTrip }, [2, 4, 2, 0] },
        { "twice", new() { isLoop = true, numLoop = 2 }, [1, 2, 3, 0, 1, 2, 3, 4] },
        { "for ever", new() { isLoop = true, duration = 0.5f }, [2, 0, 2, 0, 2, 0, 2, 0, 2, 0] },
        { "no time", new() { duration = -2 }, [4] },
        { "no time, twice", new() { duration = 0, isLoop = true, numLoop = 2 }, [4] },
        { "no time, for ever", new() { duration = 0, isLoop = true }, [4, 4, 4, 4, 4, 4, 4, 4, 4, 4] },
        { "no time, there and back", new() { duration = 0, movementType = MovementType.RoundTrip }, [0] },
    };

    [Theory]
    [MemberData(nameof(Runs))]
    public void ARunShowsItsValuesAndEndsOnce(string what, Tweener.Property wanted, float[] expected)
    {
        int ended = 0;
        // A row that leaves the duration alone carries 3, which becomes 1 here so that four steps
        // fill a run.
        Tweener.Property property = m_Target.Transform.TweenScaleXYZ(0, 4)
            .SetDuration(wanted.duration == 3 ? 1 : wanted.duration).SetDelay(wanted.delay);
        (property.isLoop, property.numLoop, property.movementType, property.calculater) =
            (wanted.isLoop, wanted.numLoop, wanted.movementType, wanted.calculater);
        property.onEnd = () => ended++;
        // Gives the rows with a delay a known 0 to show before the tween first moves the scale.
        m_Target.Transform.LocalScale = Vector3.Zero;

        List<float> shown = [];
        // The limit of ten samples stops the endless rows, whose expected lists are ten long for
        // that reason.
        while (!property.isEnd && shown.Count < 10)
        {
            Host.Step(0.25f);
            shown.Add(System.MathF.Round(m_Target.Transform.LocalScale.X, 3));
        }

        // One step beyond the end would raise the count to 2 if the end were told again.
        Host.Step(0.25f);
        Assert.Equal(expected, shown);
        Assert.True(ended == (property.isEnd ? 1 : 0), what);
    }

    [Fact]
    public void ItWaitsWhileItsObjectIsHiddenAndEndsWithoutAWordWhenThatIsGone()
    {
        Tweener.Property property = m_Target.Transform.TweenScaleXYZ(0, 4).SetDuration(1);
        property.onEnd = () => Assert.Fail("ended");
        Host.Step(0.25f);
        m_Target.SetActive(false);
        Host.Step(5);
        m_Target.SetActive(true);
        Host.Step(0.25f);
        // A quarter before hiding and a quarter after make 2; the five seconds between don't
        // count.
        Assert.Equal(2, m_Target.Transform.LocalScale.X);

        m_Target.Destroy();
        Step();
        Assert.True(property.isEnd);
        Assert.Empty(Errors);
    }

    [Fact]
    public void OnlyTwoAxesOfARectangleAreScaled()
    {
        Transform rect = new GameObject("Rect", isRect: true).Transform;
        rect.TweenScaleXYZ(3).SetDuration(1);
        Host.Step(1);
        Assert.Equal(new Vector3(3, 3, 0), rect.LocalScale);
    }

    [Fact]
    public void AColourOfAMaterialMovesIfThereIsOne()
    {
        Material material = new(Shader.Solid);
        material.TweenColor(m_Target, new Color(1, 0, 0), new Color(0, 0, 1, 0)).SetDuration(1);
        // A property name that the material lacks still gives back a tween, one that has already
        // ended.
        Assert.True(material.TweenColor(m_Target, Color.White, Color.Clear, "_Missing").isEnd);

        Host.Step(0.5f);
        Assert.Equal(new Color(0.5f, 0, 0.5f, 0.5f), material.GetColor("_Color"));
    }

    [Fact]
    public void WithTheManagerAllTweenersGo()
    {
        m_Target.Transform.TweenScaleXYZ(0, 4).SetDuration(1).onEnd = () => Assert.Fail("ended");
        Host.Step(0.25f);
        TweenerManager.DestroyInstance();
        Host.Step(5);
        // The scale stays at the 1 of the first quarter, and stepping on doesn't bring a manager
        // back.
        Assert.Equal(1, m_Target.Transform.LocalScale.X);
        Assert.Null(TweenerManager.instance);
    }
}
