/*
 * Checks how models are made, reused and moved, in the map's scene that the base class opens. The
 * managers hand out views by id, and bodies finish loading over later steps, so the tests wait
 * with StepUntil before they look at them. A released body is kept for the next monster with the
 * same look, while DestroyAll clears the manager's models. The tests of the head and of the look
 * points need no model: they drive HeadLookController and LookPointManager directly.
 */
using System.Collections.Generic;
using System.Numerics;
using App.Data;
using App.Field;
using App.Field.Models;
using Engine;
using Fwk.Core;
using Xunit;

namespace Tests;

public sealed class ModelViewTests : LifeTest
{
    private readonly MonsterData[] m_Monsters;

    public ModelViewTests() => m_Monsters = [.. MasterTables.Load(Host).monsterDataDictionary!.Values];

    [Fact]
    public void BodiesServeWhoeverLooksTheSame()
    {
        MonsterModelManager manager = MonsterModelManager.instance!;
        MonsterModelView first = Create("1", m_Monsters[0]);
        first.SetFloatForSpeed(1);
        Assert.Null(manager.Create("1", "", m_Monsters[0], ""));
        Assert.True(manager.Release("1"));
        Assert.False(manager.Release("1"));
        Assert.False(first.GameObject.IsActive);
        Assert.Null(GameObject.Find("Shadow(Clone)"));
        Assert.NotSame(first, Create("2", m_Monsters[1]));
        MonsterModelView again = Create("3", m_Monsters[0]);
        // The body of "1" comes back under a new id, and what its last user left must be gone: it
        // is active again, and the Speed that was set to 1 reads 0.
        Assert.Same(first, again);
        Assert.Equal(("3", true), (again.uniqId, again.GameObject.IsActive));
        Assert.Equal(0, again.GameObject.GetComponentInChildren<Animator>()!.GetNumber("Speed"));
        Assert.Equal(1.8f, again.SetTriggerForAppeal1(), 0.01f);
        manager.DestroyAll();
        Step(2);
        Assert.Null(GameObject.Find("Shadow(Clone)"));
    }

    /// <summary>Its shadow follows it, and it can be clicked where it stands.</summary>
    [Fact]
    public void AMonsterHasItsShadowAndItsColliders()
    {
        MonsterModelView view = Create("1", m_Monsters[0]);
        view.Transform.Position = new Vector3(20, 0, 9);
        Step(2);
        Assert.Equal(new Vector3(20, 0, 9), GameObject.Find("Shadow(Clone)")!.Transform.Position);
        Assert.NotNull(view.Transform.Find("TouchCollider"));
        Assert.NotNull(view.Transform.Find("VisibleCollider"));
        Assert.NotSame(view.Transform, view.transformMiddle);
    }

    /// <summary>Whoever is beaten is gone with its shadow when that is over; the next with this body stands there whole.</summary>
    [Fact]
    public void NothingIsLeftOfWhoIsBeaten()
    {
        foreach (MonsterData monster in m_Monsters)
        {
            MonsterModelView view = Create("1", monster);
            // The helper has waited only for isInitialized; the action data is awaited on its own
            // before DEATH is played.
            StepUntil(() => view.actionDataContent is not null);
            Step(2);
            Transform shadow = GameObject.Find("Shadow(Clone)")!.Transform;
            Vector3 size = shadow.LocalScale;
            Assert.True(size.X > 0);
            bool isOver = false;
            view.GameObject.GetComponent<App.ActionData.Player>()!.onFinish = () => isOver = true;
            view.PlayAction("DEATH");
            StepUntil(() => isOver);
            Assert.True(shadow.LocalScale.X == 0, $"{monster.id} still lies there");
            MonsterModelManager.instance!.Release("1");
            // The same monster gets the released body back, so the shadow held since before the
            // death must have its old size again; a new shadow would leave this one at 0.
            Create("1", monster);
            Step(2);
            Assert.Equal(size, shadow.LocalScale);
            MonsterModelManager.instance.DestroyAll();
            Step(2);
        }
    }

    [Fact]
    public void WhatIsMissingHasAStandInAndOneLine()
    {
        List<string> lines = [];
        // Heard from before Create, since the line may come at once, and given up again before the
        // second box is made.
        Log.Written += Hear;
        TreasureBoxModelView box = TreasureBoxModelManager.instance!.Create("1", "", 123)!;
        StepUntil(() => box.bodyRenderer is not null);
        Log.Written -= Hear;
        Assert.Single(lines);

        // One that goes before its body has come leaves nothing.
        TreasureBoxModelManager.instance.Create("2", "", 600001001);
        TreasureBoxModelManager.instance.DestroyAll();
        Step(5);
        Assert.Null(GameObject.Find("600001001(Clone)"));
        Assert.Empty(Errors);

        void Hear(LogEntry entry) => lines.Add(entry.Message);
    }

    /// <summary>The foot that bears the body goes back as fast as the body goes forward.</summary>
    /// <param name="speed">As the animator has it: 1 is 24 km/h.</param>
    [Theory]
    [InlineData(0.2f)]
    [InlineData(0.5f)]
    [InlineData(1)]
    public void FeetDontSlide(float speed)
    {
        CharacterModelView person = CharacterModelManager.instance!.Create("1", "", 109010101)!;
        StepUntil(() => person.isInitialized);
        Transform[] feet = [person.Transform.FindRecursively("foot_L")!, person.Transform.FindRecursively("foot_R")!];
        person.SetFloatForSpeed(speed);
        Host.Step(1);
        float way = 0;
        for (int i = 0; i < 400; i++)
        {
            // The foot whose point one unit below it lies lower bears the body. It is chosen
            // before the step and measured again after it, so a change of feet never adds the
            // distance between the two.
            Transform bearing = feet[0].TransformPoint(-Vector3.UnitY).Y < feet[1].TransformPoint(-Vector3.UnitY).Y ? feet[0] : feet[1];
            float before = bearing.TransformPoint(-Vector3.UnitY).Z;
            Host.Step(0.01f);
            way += before - bearing.TransformPoint(-Vector3.UnitY).Z;
        }

        // 400 steps of 0.01 make 4 seconds, so way / 4 is metres per second. At speed 0.5 the body
        // goes 12 km/h, or 3.33 m/s, and the ratio may lie between 0.8 and 1.2.
        Assert.Equal(1, way / 4 / (speed * 24 / 3.6f), 0.2f);
    }

    /// <summary>Degrees by which the head has turned when it has followed for a while.</summary>
    [Theory]
    [InlineData(20, 0)]
    [InlineData(100, 70)]
    [InlineData(150, 80)]
    [InlineData(-100, -70)]
    public void AHeadTurnsToWhatLiesAside(float target, float expected)
    {
        Transform root = new GameObject("Root").Transform;
        Transform neck = new GameObject("neck", root).Transform;
        Transform head = new GameObject("head", neck).Transform;
        HeadLookController look = new();
        look.Setup(root, neck, head);
        // The point lies 50 units from the origin, turned by target degrees from straight ahead.
        // The pattern always matches and only gives the rotation a name.
        look.target = Rotations.Euler(0, target, 0) is var turn ? Vector3.Transform(new Vector3(0, 0, 50), turn) : default;
        for (int i = 0; i < 200; i++)
        {
            // As the body's own movement does.
            neck.LocalRotation = head.LocalRotation = Quaternion.Identity;
            Step();
            look.Update(1 / 30f);
        }

        Vector3 forward = head.Forward;
        // Atan2 of X and Z is 0 straight ahead and grows towards +X. The head stays at 0 for a
        // target at 20 degrees, reaches 70 for 100 and only 80 for 150.
        Assert.Equal(expected, System.MathF.Atan2(forward.X, forward.Z) * 180 / System.MathF.PI, 1f);
    }

    [Fact]
    public void TheNearestPointIsLookedAt()
    {
        LookPointManager points = LookPointManager.instance!;
        Assert.Null(points.GetLookPoint(Vector3.Zero, 100));
        Point far = new("far", new Vector3(500, 0, 0));
        Point near = new("near", new Vector3(0, 0, 9));
        points.AddLookPoint(far);
        points.AddLookPoint(near);
        // Lies at the very spot asked from, but bears a name already there: the answer stays the
        // point 9 away.
        points.AddLookPoint(new Point("near", Vector3.Zero));
        Assert.Equal(near.lookPosition, points.GetLookPoint(Vector3.Zero, 100));
        points.RemoveLookPoint(near);
        Assert.Equal(far.lookPosition, points.GetLookPoint(Vector3.Zero, 100));
    }

    private MonsterModelView Create(string id, MonsterData monster)
    {
        MonsterModelView view = MonsterModelManager.instance!.Create(id, "", monster, "")!;
        StepUntil(() => view.isInitialized);
        return view;
    }

    private sealed record Point(string Name, Vector3 lookPosition) : ILookPoint;
}
