using System;
using System.Globalization;
using System.Linq;
using App.Field;
using App.Network;
using Engine;
using Fwk.Math;
using SkiaSharp;

namespace Tests;

/// <summary>Base of tests that play on the map: Home is open, the player stands in the middle of a town, and a server answers for the map as the test says.</summary>
public abstract class MapTest : EngineTest, IDisposable
{
    private static readonly byte[] s_Image = Paint();

    /// <summary>Latitude and longitude of where the player stands.</summary>
    protected static readonly Vector2d s_Town = new(35.55865, 139.77283);

    protected MapTest()
    {
        MapServer.Respond = Answer;
        NetworkConfig.Server = MapServer.Address;
        Host.Devices.Walker.Follow([new GeoPlace(s_Town.x, s_Town.y)]);
        try
        {
            HomeScreen.Open(Host);
        }
        catch
        {
            // Nobody disposes what was never finished, and the next test needs a host.
            ((IDisposable)this).Dispose();
            throw new InvalidOperationException(string.Join('\n', Errors));
        }
    }

    private protected FakeServer MapServer { get; } = new();

    private protected static MapManager Map => MapManager.instance!;

    private protected static CameraController Camera => CameraController.instance!;

    void IDisposable.Dispose()
    {
        MapServer.Dispose();
        Dispose();
    }

    /// <summary>Nobody means to play through a lost connection's dialog.</summary>
    protected override void Step(int frames = 1)
    {
        for (int i = 0; i < frames; i++)
        {
            Host.StepInTime();
        }
    }

    /// <summary>Every image of the ground is one and the same; there are no blocks and no places.</summary>
    private protected static Answer Answer(Asked asked) =>
        asked.Url.StartsWith("/maps/", StringComparison.Ordinal) ? new Answer(200, s_Image)
        : asked.Url.StartsWith("/geo/", StringComparison.Ordinal) ? new Answer(404, "")
        : Tests.Answer.Data("{}");

    /// <summary>The tiles that the server was asked for, by the beginning of their address, in the order of their zooms, columns and rows.</summary>
    private protected TileCoord[] Asked(string path) =>
        [.. MapServer.Requests.Where(asked => asked.Url.StartsWith(path, StringComparison.Ordinal)).Select(asked => Read(asked.Url)).OrderBy(tile => (tile.z, tile.x, tile.y))];

    /// <summary>The four tiles whose common corner is nearest to a place, in the same order.</summary>
    private protected static TileCoord[] Around(Vector2d place, int zoom)
    {
        Vector2d pixel = App.Field.Convert.Location2PixelCoord(place, zoom);
        (int x, int y) = ((int)Math.Round(pixel.x / 256), (int)Math.Round(pixel.y / 256));
        return [new(x - 1, y - 1, zoom), new(x - 1, y, zoom), new(x, y - 1, zoom), new(x, y, zoom)];
    }

    private static TileCoord Read(string url)
    {
        int[] numbers = [.. url.Split('/')[^3..].Select(part => int.Parse(part, CultureInfo.InvariantCulture))];
        return new TileCoord(numbers[1], numbers[2], numbers[0]);
    }

    private static byte[] Paint()
    {
        using SKBitmap bitmap = new(4, 4);
        bitmap.Erase(SKColors.SandyBrown);
        using SKData data = bitmap.Encode(SKEncodedImageFormat.Png, 100);
        return data.ToArray();
    }
}
