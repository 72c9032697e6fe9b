using System.Numerics;
using App.Field;
using App.Field.Maps;
using App.General;
using App.Network;
using Engine;
using Fwk.Core;
using Fwk.Network;
using Server;
using Xunit;

namespace Tests;

public sealed class GroundLookTests : WindowTest
{
    [Fact]
    public void Look()
    {
        using LocalServer server = LocalServer.Start(new LocalServerOptions());
        NetworkConfig.Server = server.Address;
        GameObject managers = new("Managers");
        managers.AddComponent<ConnectionManager>();
        managers.AddComponent<NetworkWindow>();
        managers.AddComponent<TimeManager>();
        managers.AddComponent<GPSManager>();
        Host.Scenes.KeepResident(managers);
        Host.Scenes.Load("Map");
        Step();
        GameObject main = new("Main");
        Camera camera = main.AddComponent<Camera>();
        camera.FieldOfView = 52;
        camera.Near = 1;
        camera.Background = new Color(0.8f, 0.9f, 0.95f);
        main.AddComponent<RayCaster>();
        main.AddComponent<MainCamera>();
        GameObject rig = new("Rig");
        rig.AddAuthored<CameraController>(("m_RootTransform", rig.Transform));
        Host.Surroundings.Haze = new Color(0.83f, 0.91f, 0.95f, 0.92f);
        App.Work.UserData.instance.playerId = "1";
        MapLocationObserver.instance!.OnInitializeGPSManager(GPSManager.instance!, true);
        MapLocationObserver.instance.ResetGameCenter(Vector2.Zero);
        Vector3 start = Convert.CalculateWorldPosition(MapLocationObserver.instance.centerLocation, new(35.55865, 139.77283));
        MapLocationObserver.instance.ResetGameCenter(new Vector2(start.X, start.Z));
        for (int i = 0; i < 300; i++)
        {
            Step();
            System.Threading.Thread.Sleep(10);
        }

        main.Transform.LocalEulerAngles = new Vector3(28, 0, 0);
        main.Transform.Position = -main.Transform.Forward * 140;
        Draw("ground-near");
        TileBlockManager.instance!.SetEnvironmentColor(new Color(1, 1, 1, 0));
        Draw("ground-near-night");
        main.Transform.LocalEulerAngles = new Vector3(89, 0, 0);
        main.Transform.Position = -main.Transform.Forward * 260;
        TileBlockManager.instance!.SetEnvironmentColor(new Color(1, 1, 1, 1));
        Draw("ground-above");
        Assert.Empty(Errors);
    }
}
