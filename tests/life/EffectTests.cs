/*
 * Follows copies of effects through EffectManager: how they are loaded, shown, moved, given back
 * and used again, and what happens when their owner or scene goes. Load has to come before
 * CreateEffect, and steps until the manager calls back; one-shots are asked for without it.
 * DestroyEffect empties the variable it is given, so tests keep a second reference to see what
 * becomes of the copy. Wait lets time pass in steps of 0.02.
 */
using System.Numerics;
using App.ActionData;
using App.Field;
using App.Field.Effects;
using Engine;
using Xunit;

namespace Tests;

public sealed class EffectTests : LifeTest
{
    private const string Clouds = "500100201";
    private const string Blow = "510400112";

    [Fact]
    public void CopiesAreUsedAgainWhenTheirLastPieceHasLanded()
    {
        Load(Clouds);
        GameObject? first = null;
        GameObject? second = null;
        EffectManager.CreateEffect(ref first, null, Clouds);
        EffectManager.CreateEffect(ref second, null, Clouds);
        Assert.NotSame(first, second);

        GameObject one = first!;
        // With false the copy may play out: it is still active after one second and switched off
        // within three more.
        EffectManager.DestroyEffect(ref first, false);
        Assert.Null(first);
        Wait(1);
        Assert.True(one.IsActive);
        Wait(3);
        Assert.False(one.IsActive);
        EffectManager.CreateEffect(ref first, null, Clouds);
        // The copy that has ended is handed out again instead of a new one.
        Assert.Same(one, first);

        // With true the copy is free at once, so DestroyUnused may remove it. The one in use again
        // has to survive that.
        EffectManager.DestroyEffect(ref second, true);
        EffectManager.instance!.DestroyUnused();
        Step();
        EffectManager.CreateEffect(ref second, null, Clouds);
        Assert.NotSame(one, second);
        Assert.True(one.IsActive);
    }

    [Fact]
    public void OneShotsLoadAndEndByThemselvesAndMissingOnesShowNothing()
    {
        EffectManager.CreateEffectOneShot(Blow, new Vector3(5, 0, 0));
        // This effect was not loaded before; the steps give the manager time to load and show it.
        Step(5);
        GameObject shown = GameObject.Find(Blow + "(Clone)")!;
        Assert.Equal(new Vector3(5, 0, 0), shown.Transform.Position);
        Wait(4);
        Assert.False(shown.IsActive);

        // Starts out with a live object, so the null at the end proves that CreateEffect emptied
        // the variable.
        GameObject? none = shown;
        EffectManager.CreateEffectOneShot("nowhere", Vector3.Zero);
        // Returns only if the callback comes for a missing effect as well.
        Load("nowhere");
        EffectManager.CreateEffect(ref none, null, "nowhere");
        Assert.Null(none);
        Assert.Empty(Errors);
    }

    [Fact]
    public void OneFliesToItsEndAndFollowsNobodyFromBefore()
    {
        Load(Clouds);
        Transform from = new GameObject("From").Transform;
        Transform to = new GameObject("To").Transform;
        (from.Position, to.Position) = (new Vector3(10, 0, 0), new Vector3(30, 0, 0));
        // The flight takes one second, with a node raised by 8 in the middle. Halfway it is at X =
        // (10 + 30) / 2 = 20 and Y = 8.
        ParticleEventEntity flight = new() { name = Clouds, moveTime = 1, moveMiddleNodes = [new MovingPathNodeEntity { position = new Vector3(0, 8, 0) }] };
        GameObject? effect = null;
        EffectManager.CreateEffect(ref effect, new EffectParameter(flight), from, to, -1);
        Wait(0.5f);
        Assert.Equal(20, effect!.Transform.Position.X, 1f);
        Assert.Equal(8, effect.Transform.Position.Y, 0.3f);

        // The origin moves on its way.
        MapLocationObserver.instance!.ResetGameCenter(new Vector2(100, 0));
        Wait(1);
        // The flight ends at 30, and moving the centre by 100 takes 100 off that: -70.
        Assert.Equal(-70, effect.Transform.Position.X, 0.1f);

        EffectEventEntity held = new() { name = Clouds, followTransition = true, position = Vector3.UnitY };
        EffectManager.DestroyEffect(ref effect, true);
        EffectManager.CreateEffect(ref effect, new EffectParameter(held), from, null, -1);
        // With followTransition the effect goes where its owner goes, keeping its offset: (3, 3,
        // 3) plus one up gives (3, 4, 3).
        from.Position = new Vector3(3, 3, 3);
        Step();
        Assert.Equal(new Vector3(3, 4, 3), effect!.Transform.Position);
        EffectManager.DestroyEffect(ref effect, true);
        // Shown at a fixed place after it had followed an owner. If the copy still followed, it
        // would be drawn to the owner at (3, 3, 3).
        EffectManager.CreateEffect(ref effect, Clouds, new Vector3(1, 0, 0), -1);
        Step(3);
        Assert.Equal(new Vector3(1, 0, 0), effect!.Transform.Position);
    }

    /// <summary>A fight has turned it and shown it before another camera; on the map it looks as ever.</summary>
    [Fact]
    public void ACopyIsItselfAgainWhenItIsUsedAgain()
    {
        Load(Clouds);
        GameObject? effect = null;
        EffectManager.CreateEffect(ref effect, null, Clouds);
        (int layer, Quaternion rotation) = (effect!.Layer, effect.Transform.Rotation);
        EffectManager.DestroyEffect(ref effect, true);
        EffectEventEntity turned = new() { name = Clouds, rotation = Rotations.Euler(90, 0, 0) };
        // Changes both the layer and the rotation, so that the last creation has both to put back.
        EffectManager.CreateEffect(ref effect, new EffectParameter(turned), null, null, Layers.Find("UI"));
        Assert.NotEqual((layer, rotation), (effect!.Layer, effect.Transform.Rotation));
        EffectManager.DestroyEffect(ref effect, true);
        EffectManager.CreateEffect(ref effect, null, Clouds);
        Assert.Equal((layer, rotation), (effect!.Layer, effect.Transform.Rotation));
    }

    /// <summary>What an effect hangs on may go, or be switched off, at any time.</summary>
    [Fact]
    public void NothingIsLeftOfOneWhoseOwnerGoes()
    {
        Load(Clouds);
        GameObject owner = new("Owner");
        GameObject? effect = null;
        EffectManager.CreateEffect(ref effect, owner.Transform, Clouds);
        GameObject first = effect!;
        EffectManager.DestroyEffect(ref effect, false);
        // Switching the owner off must free the copy that is still playing out: two frames later
        // the same one is handed out again.
        owner.SetActive(false);
        Step(2);
        EffectManager.CreateEffect(ref effect, owner.Transform, Clouds);
        Assert.Same(first, effect);

        // The copy hangs on its owner and goes with it. The manager must notice, and not hand out
        // the destroyed object next.
        owner.Destroy();
        Step(2);
        Assert.True(effect.IsNull());
        EffectManager.CreateEffect(ref effect, null, Clouds);
        Assert.False(effect.IsNull());
        // A change of scene removes a copy that has no owner, too.
        Host.Scenes.Load("Default");
        Step(3);
        Assert.True(effect.IsNull());
        Assert.Empty(Errors);
    }

    private void Load(string name)
    {
        bool isLoaded = false;
        // The name is given twice, so each load also checks that a repeated name doesn't keep the
        // callback from coming.
        EffectManager.LoadEffect([name, name], () => isLoaded = true);
        StepUntil(() => isLoaded);
    }

    /// <summary>
    /// Rounding in the sum can add a step, which is why positions in flight are compared with a
    /// tolerance.
    /// </summary>
    private void Wait(float seconds)
    {
        for (float time = 0; time < seconds; time += 0.02f)
        {
            Host.Step(0.02f);
        }
    }
}
