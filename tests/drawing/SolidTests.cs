/*
 * Checks the meshes that solids build from their settings, and that a solid which fails is
 * reported without stopping the next.
 */
using Engine;
using Xunit;

namespace Tests;

public sealed class SolidTests : EngineTest
{
    [Theory]
    [InlineData(6, true, 12)]
    [InlineData(6, false, 24)]
    [InlineData(20, true, 40)]
    public void ARoundSolidHasAsManySidesAsItIsToldAndLidsUnlessItIsOpen(int sides, bool open, int triangles)
    {
        Cone roll = new GameObject("Roll").AddComponent<Cone>();
        roll.Top = 1;
        Step();
        // A step has passed, so the change must reach a solid already in play. Each side takes 2
        // triangles, 6 * 2 = 12, and the two lids add one per side each, 12 more.
        roll.Sides = sides;
        roll.Open = open;
        Step();

        Assert.Equal(triangles * 3, roll.GetComponent<Model>()!.ShownMesh!.Triangles.Length);
    }

    [Fact]
    public void ASolidThatCantBeBuiltLeavesTheOthersAlone()
    {
        Box odd = new GameObject("Odd").AddComponent<Box>();
        odd.Size = new(-1);
        Box box = new GameObject("Box").AddComponent<Box>();
        Step();
        Assert.Contains("Odd", Assert.Single(Errors));
        Assert.NotNull(box.GetComponent<Model>()!.ShownMesh);
    }
}
