/*
 * Sets a monster icon at the camera's own root, lets two steps pass and taps it by its object's
 * name; for either kind the tap must reach the callback given to Get.
 */
using System.Numerics;
using App.Field;
using App.Field.Icons;
using Xunit;

namespace Tests;

public sealed class MapIconTests : LifeTest
{
    [Theory]
    [InlineData(0)]
    [InlineData(2)]
    public void AMonsterSeenFromAboveCanBeTappedWithAndWithoutItsFrame(int kind)
    {
        bool isTapped = false;
        MonsterIconManager.instance!.Get("wild", "MonIcon_200005001", kind, new Standing(CameraController.instance!.root.Position), () => isTapped = true);
        Step(2);
        Host.Tap("MonsterIcon:wild");
        Assert.True(isTapped);
    }

    private sealed record Standing(Vector3 position) : MonsterIconRenderer.IUpdater;
}
