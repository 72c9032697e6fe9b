/*
 * Checks ray casts, box queries and trigger messages of the collider world against shapes placed
 * by hand. The geometry tests ask Host.Colliders directly and see changes without a step in
 * between. The trigger test instead needs Step, since contacts are worked out there, and reads
 * what its Listener wrote into the static list. That list outlives a test object, so the
 * constructor empties it before each test.
 */
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using Engine;
using Xunit;

namespace Tests;

/// <summary>What rays and boxes meet, and what triggers hear of it.</summary>
public sealed class ColliderTests : EngineTest
{
    private static readonly List<string> s_Heard = [];

    public ColliderTests()
    {
        s_Heard.Clear();
    }

    /// <summary>
    /// Layer queries take a bit mask, so the layer's index is turned into its bit.
    /// </summary>
    private static int Default => 1 << Layers.Find("Default");

    /// <summary>Each stands at (10, 0, 0), turned by 45 degrees about z and twice as large as written; rays come from above.</summary>
    [Theory]
    [InlineData("Box", 10, 1.414f)]
    [InlineData("Box", 11.3f, 0.114f)]
    [InlineData("Box", 11.5f, null)]
    [InlineData("Sphere", 10, 1f)]
    [InlineData("Sphere", 10.8f, 0.6f)]
    [InlineData("Sphere", 11.1f, null)]
    [InlineData("Capsule", 8.5f, 2.411f)]
    [InlineData("Capsule", 10, 1.414f)]
    [InlineData("Capsule", 12.4f, -1.246f)]
    [InlineData("Capsule", 12.6f, null)]
    [InlineData("Bowl", 10, 0f)]
    [InlineData("Bowl", 9, 1f)]
    public void ARayEntersAShapeWhereItIsSeen(string shape, float x, float? height)
    {
        // The scale will sit on the parent, so the collider has to take it from its ancestors and
        // not just from its own transform.
        GameObject target = new("Target", new GameObject("Parent").Transform);
        switch (shape)
        {
            case "Box": target.AddComponent<BoxCollider>(); break;
            case "Sphere": target.AddComponent<SphereCollider>(); break;
            case "Capsule": target.AddComponent<CapsuleCollider>().Height = 3; break;
            case "Bowl": target.AddComponent<MeshCollider>().Mesh = MakeBowl(); break;
        }

        // The scale comes before the position: set afterwards, it would move the target from x =
        // 10 to x = 20. A box of side 1 becomes 2 wide and, turned by 45 degrees, reaches 1.414
        // up; at x = 11.3 the slope has dropped by 1.3 to 0.114. The capsule's upper end is
        // centred at (8.586, 1.414) with radius 1, so x = 8.5 gives 1.414 + 0.996, about 2.411.
        target.Transform.Parent!.LocalScale = new Vector3(2);
        target.Transform.Position = new Vector3(10, 0, 0);
        target.Transform.LocalEulerAngles = shape == "Bowl" ? default : new Vector3(0, 0, 45);

        // The direction has length 3 on purpose: the distance expected below is still in world
        // units, 20 minus the height.
        RayHit? hit = Host.Colliders.Cast(new Vector3(x, 20, 0), new Vector3(0, -3, 0));
        // A null height means a miss, which matches only a null hit; otherwise 0.01 of rounding is
        // allowed.
        Assert.Equal(height, hit?.Point.Y, (a, b) => a is null ? b is null : b is { } found && float.Abs(a.Value - found) < 0.01f);
        Assert.Equal(20 - height, hit?.Distance, (a, b) => a is null ? b is null : b is { } found && float.Abs(a.Value - found) < 0.01f);
    }

    [Fact]
    public void TheNearestOfTheWantedLayersIsHitAsItIsNow()
    {
        SphereCollider near = MakeBall(3);
        SphereCollider far = MakeBall(6);
        Assert.Same(near, Cast());
        // No step follows the move, so the cast has to use the transform as it stands now.
        near.Transform.Position = new Vector3(0, 0, 9);
        Assert.Same(far, Cast());
        far.GameObject.Layer = Layers.Find("Prop");
        Assert.Same(near, Cast());
        near.Enabled = false;
        Assert.Null(Cast());
        near.Enabled = true;
        near.GameObject.SetActive(false);
        Assert.Null(Cast());

        // Rebuilt at run time, as a piece of ground is.
        Mesh ground = new();
        MeshCollider street = new GameObject("Street").AddComponent<MeshCollider>();
        // The mesh is given while still empty and filled afterwards, so the collider must notice
        // the new triangles without being assigned again.
        street.Mesh = ground;
        Assert.Null(Cast());
        // The ray passes x = 0, y = 0, which lies on the edge from the first corner to the last,
        // so an edge counts as a hit.
        ground.SetVertices([new(-1, -1, 4), new(-1, 1, 4), new(1, 1, 4)]);
        ground.SetTriangles([0, 1, 2]);
        Assert.Same(street, Cast());
        ground.Destroy();
        Assert.Null(Cast());

        Collider? Cast() => Host.Colliders.Cast(Vector3.Zero, Vector3.UnitZ, Default)?.Collider;
    }

    [Fact]
    public void ATurnedBoxFindsWhatItCrosses()
    {
        MakeBall(0).GameObject.Name = "Ball";
        GameObject roll = new("Roll");
        roll.AddComponent<CapsuleCollider>().Height = 4;
        roll.Transform.Position = new Vector3(3, 3, 40);
        GameObject box = new("Box");
        box.AddComponent<BoxCollider>();
        box.Transform.Position = new Vector3(3, 0, 0);

        // A stroke over the screen, thin and deep, from the lower left to the upper right.
        Assert.Equal(["Ball", "Roll"], Find(45, Vector3.Zero));
        Assert.Equal(["Ball", "Box"], Find(0, Vector3.Zero));
        // The upright bounds of this slanted box would overlap the ball too, but its line x + y =
        // 3 passes 2.1 from the ball's centre, so the turned shape itself must be tested.
        Assert.Equal(["Box"], Find(-45, new Vector3(2, 1, 0)));
        Assert.Equal([], Find(-45, new Vector3(0, 1.3f, 0)));

        IEnumerable<string> Find(float angle, Vector3 center)
        {
            List<Collider> found = [];
            Host.Colliders.FindInBox(center, new Vector3(10, 0.2f, 128), Rotations.Euler(0, 0, angle), Default, found);
            // Sorted, since the order in which colliders are found is not part of what is tested.
            return found.Select(static collider => collider.Name).Order();
        }
    }

    [Fact]
    public void TriggersHearWhoComesStaysAndGoes()
    {
        SphereCollider one = MakeBall(0);
        one.GameObject.Name = "One";
        one.GameObject.AddComponent<Listener>();
        SphereCollider two = MakeBall(5);
        two.GameObject.Name = "Two";
        Body body = two.GameObject.AddComponent<Body>();
        Step();
        Assert.Empty(s_Heard);

        // The step in which a body is sent takes it there.
        body.MoveTo(new Vector3(0, 0, 0.9f));
        // MoveTo just records the goal; the position is still the old one until the next step.
        Assert.Equal(5, body.Position.Z);
        // The balls have radius 0.5, so at a distance of 0.9 they overlap. The first step reports
        // the entry, the second the stay.
        Step(2);
        Assert.Equal(["One enter Two", "One stay Two"], s_Heard);

        // Leaving by a change of layer or by destruction must be told like leaving by movement,
        // and once each.
        two.GameObject.Layer = Layers.Find("Prop");
        Step();
        two.GameObject.Layer = 0;
        Step();
        two.GameObject.Destroy();
        Step(2);
        Assert.Equal(["One exit Two", "One enter Two", "One exit Two"], s_Heard[2..]);
    }

    private static SphereCollider MakeBall(float z)
    {
        SphereCollider ball = new GameObject("Ball").AddComponent<SphereCollider>();
        ball.Transform.Position = new Vector3(0, 0, z);
        return ball;
    }

    /// <summary>Four sides that rise from a point in the middle.</summary>
    private static Mesh MakeBowl()
    {
        // A fan around the origin whose last triangle closes back to corner 1. The height at a
        // point is the larger of |x| and |z|, which stays true when it is scaled evenly, hence 1
        // at a distance of 1.
        Mesh mesh = new();
        mesh.SetVertices([Vector3.Zero, new(-1, 1, -1), new(-1, 1, 1), new(1, 1, 1), new(1, 1, -1)]);
        mesh.SetTriangles([0, 1, 2, 0, 2, 3, 0, 3, 4, 0, 4, 1]);
        return mesh;
    }

    /// <summary>
    /// Writes the hearer's name first and then the other's, so the list shows who was told of whom.
    /// </summary>
    private sealed class Listener : TriggerReceiver
    {
        protected override void OnTriggerEnter(Collider other) => s_Heard.Add($"{Name} enter {other.Name}");

        protected override void OnTriggerStay(Collider other) => s_Heard.Add($"{Name} stay {other.Name}");

        protected override void OnTriggerExit(Collider other) => s_Heard.Add($"{Name} exit {other.Name}");
    }
}
