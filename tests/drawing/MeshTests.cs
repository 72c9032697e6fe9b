using System.Linq;
using System.Numerics;
using Engine;
using Xunit;

namespace Tests;

/// <summary>Meshes that code makes out of others.</summary>
public sealed class MeshTests : ContentTest
{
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

        Matrix4x4[] places = [Matrix4x4.CreateTranslation(10, 0, 0), Matrix4x4.CreateScale(2) * Matrix4x4.CreateTranslation(-10, 0, 0)];
        Mesh two = Mesh.Combine(tree, places);
        Assert.Equal((tree.VertexCount * 2, tree.TriangleCount * 2), (two.VertexCount, two.TriangleCount));
        Assert.Equal((-14, 12, 12), (two.GetVertices().Min(corner => corner.X), two.GetVertices().Max(corner => corner.X), two.GetVertices().Max(corner => corner.Y)));
        Assert.Equal(tree.GetTriangles().Select(corner => corner + tree.VertexCount), two.GetTriangles()[(tree.TriangleCount * 3)..]);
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
        Assert.Equal([model.ShownMesh!.TriangleCount, wood.Mesh!.TriangleCount], near);
        Assert.True(far[0] < near[0] / 2 && far[1] < near[1] / 2);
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
