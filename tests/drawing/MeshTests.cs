/*
 * Checks how a prefab's solids are merged into one mesh and how mesh renderers show it. The
 * constructor writes a tree, and an object that shows this tree, as XML before a test loads them.
 * The drawing tests then place objects, step a frame and read the camera's list of batches, so
 * they judge a picture by the numbers behind it and not by its pixels.
 */
using System.Linq;
using System.Numerics;
using Engine;
using Xunit;

namespace Tests;

/// <summary>Meshes that code makes out of others.</summary>
public sealed class MeshTests : ContentTest
{
    /// <summary>
    /// The trunk is 2 high around y = 1 and so fills 0 to 2; the crown is a ball of 2, doubled by
    /// its scale, around y = 4 and fills 2 to 6. The heights that the tests expect rest on these
    /// numbers.
    /// </summary>
    public MeshTests()
    {
        Write("Prefabs/Tree.xml", """
            <object>
              <object name="Trunk" pos="0 1 0"><Box size="1 2 1" color="#FF0000"/></object>
              <object name="Crown" pos="0 4 0" scale="2"><Ball size="2" color="#00FF00"/></object>
            </object>
            """);
        Write("Prefabs/Wood.xml", """<object><MeshRenderer mesh="Tree" reach="500"/></object>""");
    }

    [Fact]
    public void ATemplatesSolidsBecomeOneMeshThatIsKeptAndCopied()
    {
        Mesh tree = Host.Content.Load<Mesh>("Prefabs/Tree")!;
        MeshRenderer wood = GameObject.Instantiate(Load("Prefabs/Wood")).GetComponent<MeshRenderer>()!;
        Assert.Equal(("", true, "Tree"), (Faults, ReferenceEquals(tree, wood.Mesh), tree.Name));
        Assert.Equal((0, 6), (tree.GetVertices().Min(corner => corner.Y), tree.GetVertices().Max(corner => corner.Y)));
    }

    [Fact]
    public void FlattenedItShowsWhatIsSeenFromAbove()
    {
        Mesh tree = Host.Content.Load<Mesh>("Prefabs/Tree")!;
        Mesh flat = tree.Flatten(0.1f);
        // The factor scales the height, 6 * 0.1 = 0.6, while the left edge stays where it was.
        Assert.Equal((tree.GetVertices().Min(corner => corner.X), 0.6f), (flat.GetVertices().Min(corner => corner.X), flat.GetVertices().Max(corner => corner.Y)));
        Assert.InRange(flat.TriangleCount, 1, tree.TriangleCount * 0.6f);
    }

    [Fact]
    public void ManyCopiesOfAMeshAreOneDrawWithTheirShadowsAndMoveWithTheirObject()
    {
        Camera camera = new GameObject("Camera").AddComponent<Camera>();
        MeshRenderer wood = GameObject.Instantiate(Load("Prefabs/Wood")).GetComponent<MeshRenderer>()!;
        MeshRenderer other = GameObject.Instantiate(Load("Prefabs/Wood")).GetComponent<MeshRenderer>()!;
        Underlay shadow = wood.GameObject.AddComponent<Underlay>();
        wood.Material = other.Material = new Material(Shader.Solid);
        shadow.Material = new Material(Shader.Shadow);
        // Places count from the object and replace its own: with it at 0 the copies show at 10 and
        // -10, and the 0 in the list is the other renderer. Scaling comes before moving, as the
        // other order would turn -10 into -20.
        wood.SetPlaces([Matrix4x4.CreateTranslation(10, 0, 0), Matrix4x4.CreateScale(2) * Matrix4x4.CreateTranslation(-10, 0, 0)]);
        Assert.Equal([[-10, 0, 10], [-10, 10]], Draw(0));
        Assert.Equal([[-30, -10, 0], [-30, -10]], Draw(-20));

        // Its own place has long left the picture when the last copy does.
        Assert.Equal([[-38, -18, 0], [-38, -18]], Draw(-28));
        // The copies now stand at -70 and -50, both out of sight, so the shadows' draw goes as
        // well and the other renderer is left alone.
        Assert.Equal([[0]], Draw(-60));
        // With no places the object is back at its own.
        wood.SetPlaces([]);
        Assert.Equal([[0, 5], [5]], Draw(5));

        // How far to the right what each draw shows stands.
        float[][] Draw(float x)
        {
            wood.Transform.Position = new Vector3(x, 0, 50);
            Step();
            // The W of an object's first vector is its x. How many vectors an object takes depends
            // on the shader, hence the stride. Sorting keeps the order within a batch out of the
            // comparison.
            return [.. camera.List.Batches.ToArray().Select(batch => Enumerable.Range(0, batch.Count)
                .Select(i => camera.List.Objects[batch.First + (i * batch.Look.Material.Shader.ObjectSize)].W).Order().ToArray())];
        }
    }

    [Fact]
    public void FarThingsAreDrawnWithFewerCornersAndNotAtAllBeyondTheirReach()
    {
        Camera camera = new GameObject("Camera").AddComponent<Camera>();
        MeshRenderer wood = GameObject.Instantiate(Load("Prefabs/Wood")).GetComponent<MeshRenderer>()!;
        wood.Material = new Material(Shader.Solid);
        Model model = new GameObject("Ball").AddComponent<Ball>().GetComponent<Model>()!;
        int[] near = Draw(50);
        int[] far = Draw(400);
        // Counts are sorted, which puts the ball first. ShownMesh is read after the far draw and
        // must still have the full count.
        Assert.Equal([model.ShownMesh!.TriangleCount, wood.Mesh!.TriangleCount], near);
        Assert.True(far[0] < near[0] / 2 && far[1] < near[1] / 2);
        // 600 is beyond the reach of 500 set in Wood.xml, so the ball alone remains.
        Assert.Equal([far[0]], Draw(600));

        // Larger things show their corners from further away.
        model.Transform.LocalScale = new Vector3(20);
        Assert.Equal([near[0]], Draw(600));

        int[] Draw(float distance)
        {
            wood.Transform.Position = model.Transform.Position = new Vector3(0, 0, distance);
            Step();
            return [.. camera.List.Batches.ToArray().Select(batch => batch.Look.Mesh.TriangleCount).Order()];
        }
    }
}
