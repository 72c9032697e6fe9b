/*
 * Tests the requests that exchange binary data instead of JSON: map tiles as protobuf messages,
 * map pictures, and a photo sent for a depth texture. Each test sets what the server answers,
 * starts requests, steps until they finish or the dialog shows, and then checks address, headers
 * and callbacks. Together they tell apart an empty answer, a failure that opens the dialog and a
 * failure left to the caller.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using App.Network;
using App.Network.Service.Depth;
using App.Network.Service.Map;
using Engine;
using Google.Protobuf;
using Kxblock;
using SkiaSharp;
using Xunit;

namespace Tests;

public sealed class TileRequestTests : NetworkTest
{
    [Fact]
    public void ATileIsAMessageOrNothing()
    {
        List<string> warnings = [];
        // Notes each entry written to the log, whatever its level, so the final check allows
        // exactly one in the whole test.
        void Note(LogEntry entry) => warnings.Add(entry.Message);
        Log.Written += Note;
        TileData sent = new() { Blocks = { new TileBlock() } };
        // One block makes the first callback tell "1"; the 404 for places must arrive as a null
        // tile, told as "empty".
        Server.Respond = asked => asked.Url.StartsWith("/geo/blocks/", StringComparison.Ordinal) ? new Answer(200, sent.ToByteArray()) : new Answer(404, "");
        List<string> told = [];
        GeomapBlock blocks = new();
        GeomapPlace places = new();
        blocks.Request(true, 15, 27680, 14096, tile => told.Add($"{tile?.Blocks.Count}"));
        places.Request(false, 15, 1, 2, tile => told.Add(tile is null ? "empty" : "full"));
        StepUntil(() => blocks.done && places.done);
        // Both requests run at once and may finish in either order, so results and addresses are
        // sorted before comparing.
        Assert.Equal(["1", "empty"], told.Order());
        Assert.Equal(["/geo/blocks/15/27680/14096", "/geo/places/15/1/2"], Server.Requests.Select(asked => asked.Url).Order());
        Assert.DoesNotContain("x-location", Server.Requests[0].Headers.Keys);

        Server.Respond = _ => new Answer(500, "");
        places.Request(true, 15, 1, 2, _ => told.Add("never"));
        StepUntil(() => NetworkWindow.instance!.showWindow);
        Log.Written -= Note;
        // Still the two entries from before: a 500 opens the dialog and doesn't call back.
        Assert.Equal(2, told.Count);

        // An empty tile is an answer like any other.
        Assert.Single(warnings);
    }

    /// <summary>
    /// A zoom level has 2 to the power of zoom tiles a side. At zoom 2 that is 4, so x 5 wraps to 1
    /// and y -1 to 3; the remainder operator alone would leave -1. At zoom 16 the values are below
    /// 65536 and stay.
    /// </summary>
    [Theory]
    [InlineData(2, 5, -1, "/maps/2/1/3")]
    [InlineData(0, 7, -3, "/maps/0/0/0")]
    [InlineData(16, 58203, 25818, "/maps/16/58203/25818")]
    public void BeyondItsEdgeTheWorldBeginsAgain(int zoom, int x, int y, string address)
    {
        Server.Respond = _ => new Answer(200, DrawPicture());
        Texture? picture = null;
        new RasterImage().Request(true, zoom, x, y, texture => picture = texture);
        StepUntil(() => picture is not null);
        Assert.Equal((address, 4, 2), (Server.Requests[0].Url, picture!.Width, picture.Height));
        picture.Destroy();
    }

    [Fact]
    public void APhotoGoesUpAsAFormAndEveryFailureIsTheCallers()
    {
        Server.Respond = _ => new Answer(200, DrawPicture());
        List<string> told = [];
        Depth depth = new();
        depth.Post([1, 2, 3], texture => told.Add($"{texture.Width}"), () => told.Add("failed"));
        StepUntil(() => depth.done);
        Asked asked = Server.Requests[0];
        Assert.StartsWith("multipart/form-data", asked.Headers["Content-Type"]);
        // Quotes are removed because the field name may be sent with or without them.
        Assert.Contains("name=file", asked.Body.Replace("\"", "", StringComparison.Ordinal));
        Assert.DoesNotContain("X-USER-SESSION", asked.Headers.Keys);

        Server.Respond = _ => new Answer(503, "");
        depth.Post([1, 2, 3], texture => told.Add($"{texture.Width}"), () => told.Add("failed"));
        StepUntil(() => depth.done);
        // Gives a dialog one more step to appear before its absence is checked.
        Step();
        Assert.Equal(["4", "failed"], told);
        Assert.False(NetworkWindow.instance!.showWindow);
    }

    /// <summary>
    /// The sides differ, so swapped width and height would be noticed.
    /// </summary>
    private static byte[] DrawPicture()
    {
        using SKBitmap bitmap = new(4, 2);
        return bitmap.Encode(SKEncodedImageFormat.Png, 100).ToArray();
    }
}
