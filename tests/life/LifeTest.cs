using App.Field;
using Engine;

namespace Tests;

/// <summary>Base of tests that need the map's scene, but no screen and no server.</summary>
public abstract class LifeTest : EngineTest
{
    protected LifeTest()
    {
        OpenMap(Host);
        Step(3);
    }

    /// <summary>Without the program's own first screens, and with a camera that stands still.</summary>
    internal static void OpenMap(EngineHost host)
    {
        host.Scenes.LoadResident("Resident", static root => root.SetActive(root.Name != "Bootstrap" && root.Name != "Interface"));
        host.Scenes.Load("Map");
        host.Step();
        host.Step();
        CameraController.instance!.SetEnabled(false, false);
    }
}
