using System.Numerics;
using App.Field;
using Engine;
using Fwk.Scene;
using Xunit;

namespace Tests;

/// <summary>Who looks about on the map finds it where he left it.</summary>
public sealed class FreeCameraTests : MapTest
{
    [Fact]
    public void TheCameraStaysWhereItWasMoved()
    {
        Vector3 place = new(150, 0, 60);
        CameraController.instance!.LookAt();
        CameraController.instance.SetRootAmount(place, true);
        Step(20);
        SequenceManager.instance!.GameObject.GetComponentInChildren<App.Sequence.Home.Main>()!.ChangeSequence("SelectBlockBonus", null, true, false);
        StepUntil(() => GameObject.Find("GoldButton") is not null);
        Step(20);
        SequenceManager.instance.Back();
        StepUntil(() => SequenceManager.instance.sequenceName == "Home" && GameObject.Find("Compass") is not null);
        Step(20);
        Assert.True(Vector3.Distance(place, CameraController.instance.root.Position) < 1);
        Assert.Empty(Errors);
    }
}
