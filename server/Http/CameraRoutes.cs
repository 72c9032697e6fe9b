using System;
using System.Threading.Tasks;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Routing;
using SkiaSharp;

namespace Server.Http;

/// <summary>
/// Tells how far away things in a photo are: white is near. Nothing looks at what they are; in a street the ground comes
/// nearer from the middle down, and what is bright is mostly sky.
/// </summary>
internal static class CameraRoutes
{
    private const int kLongestSide = 256;

    public static void Add(IEndpointRouteBuilder routes) => routes.MapPost("/depth", async http =>
    {
        IFormCollection form = await http.Request.ReadFormAsync(http.RequestAborted);
        using SKBitmap? photo = form.Files.GetFile("file") is { } file ? SKBitmap.Decode(file.OpenReadStream()) : null;
        if (photo is null)
        {
            http.Response.StatusCode = StatusCodes.Status400BadRequest;
            return;
        }

        await http.Send("image/png", await Task.Run(() => Measure(photo)));
    });

    private static byte[] Measure(SKBitmap photo)
    {
        float scale = Math.Min(1f, (float)kLongestSide / Math.Max(photo.Width, photo.Height));
        SKImageInfo size = new(Math.Max(1, (int)(photo.Width * scale)), Math.Max(1, (int)(photo.Height * scale)));
        using SKBitmap small = photo.Resize(size, new SKSamplingOptions(SKFilterMode.Linear));
        for (int y = 0; y < size.Height; y++)
        {
            float ground = Math.Max(0, (2f * y / size.Height) - 1);
            for (int x = 0; x < size.Width; x++)
            {
                small.GetPixel(x, y).ToHsv(out _, out _, out float brightness);
                byte near = (byte)(255 * Math.Max(ground, 0.4f * (1 - (brightness / 100))));
                small.SetPixel(x, y, new SKColor(near, near, near));
            }
        }

        using SKData png = small.Encode(SKEncodedImageFormat.Png, 100);
        return png.ToArray();
    }
}
