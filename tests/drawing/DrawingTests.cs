using System.Numerics;
using Engine;
using Engine.Native;
using Xunit;

namespace Tests;

public sealed class DrawingTests : WindowTest
{
    private static readonly Color s_Paper = new(0.97f, 0.95f, 0.91f);

    [Fact]
    public void ACameraFillsThePlayAreaWithItsBackground()
    {
        new GameObject("Camera").AddComponent<Camera>().Background = new Color(1, 0, 0);

        Picture picture = Draw("background");

        Assert.Equal((540, 960), (picture.Width, picture.Height));
        Assert.Equal(new Color(1, 0, 0), picture[270, 480]);
    }

    [Fact]
    public void SolidsStandTogetherAsOneModel()
    {
        Camera camera = new GameObject("Camera").AddComponent<Camera>();
        camera.Background = s_Paper;
        camera.FieldOfView = 40;
        camera.Transform.Position = new Vector3(0, 4, -12);
        camera.Transform.LookAt(Vector3.Zero);
        GameObject shelf = new("Shelf");
        shelf.AddComponent<Model>();
        Place<Box>(shelf, -1.8f, 2.2f, "#F4B740").Round = 0.2f;
        Place<Box>(shelf, 0, 2.2f, "#EB6B56");
        Place<Ball>(shelf, 1.8f, 2.2f, "#4FB58A");
        Place<Capsule>(shelf, -1.8f, 0, "#5AB2E0").Size = new Vector3(0.7f, 1.5f, 0.7f);
        Place<Cone>(shelf, 0, 0, "#EB6B56");
        Place<Cone>(shelf, 1.8f, 0, "#7A5BA8").Top = 0.6f;
        Place<Lathe>(shelf, -1.8f, -2.2f, "#F4B740").Outline = [new(0, -0.5f), new(0.5f, -0.3f), new(0.25f, 0.2f), new(0.3f, 0.5f)];
        Place<Plate>(shelf, 0.4f, -2.2f, "#4FB58A").Outline = [new(-0.5f, -0.5f), new(0, -0.2f), new(0.5f, -0.5f), new(0.3f, 0.5f), new(-0.3f, 0.5f)];
        Place<Ball>(shelf, 1.8f, -2.2f, "#24324A").GameObject.SetActive(false);

        Draw("solids");
        Assert.Empty(Errors);
    }

    private static T Place<T>(GameObject shelf, float x, float y, string color)
        where T : Solid, new()
    {
        T solid = new GameObject(typeof(T).Name, shelf.Transform).AddComponent<T>();
        Color.TryParse(color, out Color parsed);
        solid.Color = parsed;
        solid.Transform.LocalPosition = new Vector3(x, y, 0);
        return solid;
    }
}
