using System.IO;
using Desktop;
using Xunit;

namespace Tests;

public sealed class TownWallTests : EngineTest
{
    /// <summary>Whoever posts keeps the screen locked until he is answered.</summary>
    [Fact]
    public void APhotoThatCantBeReadIsTold()
    {
        string? error = null;
        new TownWall().Post("", "", [], "file://" + Path.GetTempPath(), null, (_, told) => error = told);
        Step(2);
        Assert.NotNull(error);
    }
}
