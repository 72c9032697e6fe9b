using App.Field;
using App.Field.Maps;
using App.General;
using App.Network;
using Engine;
using Engine.Native;
using Fwk.Graphics;
using Server;
using Xunit;

namespace Tests;

/// <summary>The ground as the player sees it, from the street to the country, by day and by night.</summary>
public sealed class GroundLookTests : WindowTest
{
    private static readonly Color s_Hole = new(1, 0, 1);

    [Fact]
    public void FromEveryHeightTheGroundIsWhole()
    {
        using LocalServer server = LocalServer.Start(new LocalServerOptions());
        NetworkConfig.Server = server.Address;
        HomeScreen.Open(Host);

        // Only by daylight are the lines along avenues as light as they are looked for.
        App.Field.Environments.Environment.instance!.SetNighttimeEnabled(false);
        MainCamera.instance!.cacheCamera.Background = s_Hole;

        // Nobody is logged in: a dialog that says so would hide the holes.
        UIRoot.instance!.GameObject.GetComponentsInChildren<Camera>().Find(static camera => camera.Order == 100)!.Enabled = false;

        // The zoom step, and how many images lie under the view.
        foreach ((int step, int images) in new[] { (10, 12), (8, 48), (6, 48), (2, 32) })
        {
            CameraController.instance!.SetZoomLevelIndex(step);
            Step(90);
            StepUntil(() => TileBlockManager.instance!.activeUniqIdBlockDictionary.Count == images);
            TileBlockManager.instance!.SetEnvironmentColor(Color.White);
            AssertWhole(Draw($"ground-{step}-day"));
            TileBlockManager.instance.SetEnvironmentColor(Color.White.WithAlpha(0));
            Picture night = Draw($"ground-{step}-night");
            AssertWhole(night);
            AssertEdgesWhole(night);
        }
    }

    /// <summary>Below the horizon there is ground everywhere.</summary>
    private static void AssertWhole(Picture picture)
    {
        for (int i = 0; i < picture.Width * picture.Height * 3 / 4; i++)
        {
            Assert.False(picture.Pixels[i * 4] == 255 && picture.Pixels[(i * 4) + 1] == 0, $"a hole at {i % picture.Width}, {i / picture.Width}");
        }
    }

    /// <summary>Nowhere in the light lines along avenues does the dark ground show through.</summary>
    private static void AssertEdgesWhole(Picture picture)
    {
        for (int i = picture.Width + 1; i < (picture.Width * (picture.Height - 1)) - 1; i++)
        {
            bool isHole = picture.Pixels[i * 4] < 128 && IsLine(i - 1) && IsLine(i + 1) && IsLine(i - picture.Width) && IsLine(i + picture.Width);
            Assert.False(isHole, $"a hole at {i % picture.Width}, {i / picture.Width}");
        }

        bool IsLine(int pixel) => picture.Pixels[pixel * 4] == 255 && picture.Pixels[(pixel * 4) + 1] == 253;
    }
}
