/*
 * Plays fingers on the host's input and follows the particle systems under TouchEffect, one for
 * each finger. A released finger's effect stays until the next finger takes it over, so the third
 * press shows the same two objects. A change of the default effect replaces those in use, and some
 * steps after all touches are cancelled none is left.
 */
using System.Linq;
using System.Numerics;
using App.Effect;
using Engine;
using Xunit;

namespace Tests;

public sealed class TouchEffectTests : LifeTest
{
    [Fact]
    public void EachFingerHasItsEffectAndLeavesItToTheNext()
    {
        Host.Input.Press(0, new Vector2(100, 100));
        Host.Input.Press(1, new Vector2(300, 500));
        Step(2);
        Transform[] shown = Shown();
        Assert.Equal(2, shown.Length);
        Assert.True(shown[0].Position.X < shown[1].Position.X && shown[0].Position.Y < shown[1].Position.Y);
        Assert.Equal(0, shown[0].Position.Z, 0.01f);

        Host.Input.Move(1, new Vector2(10, 500));
        Host.Input.Release(0, new Vector2(100, 100));
        Step(2);
        // Only finger 1 has moved, to x = 10, so its effect is now left of the other's at 100.
        Assert.True(shown[1].Position.X < shown[0].Position.X);
        Host.Input.Press(2, new Vector2(50, 50));
        Step(2);
        Assert.Equal(shown, Shown());

        // In a fight fingers look different at once.
        TouchEffect.ChangeDefaultEffectIndex(1);
        Step(2);
        Assert.All(Shown(), static one => Assert.Equal("2", one.Name));
        Assert.DoesNotContain(shown, static one => !one.IsDestroyed);
        Host.Input.CancelAll();
        for (int i = 0; i < 60; i++)
        {
            Step();
        }

        Assert.Empty(Shown());
        Assert.Empty(Errors);
    }

    private static Transform[] Shown() =>
        [.. TouchEffect.instance!.GameObject.GetComponentsInChildren<ParticleSystem>().Select(static system => system.Transform)];
}
