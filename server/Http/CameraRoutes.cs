using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Routing;
using SkiaSharp;

namespace Server.Http;

/// <summary>Tells where in a photo there is room for the game's figures: white is open, black is hidden. Nothing looks at what the photo shows, so all of it is open.</summary>
internal static class CameraRoutes
{
    public static void Add(IEndpointRouteBuilder routes) => routes.MapPost("/depth", async http =>
    {
        IFormCollection form = await http.Request.ReadFormAsync(http.RequestAborted);
        using SKBitmap? photo = form.Files.GetFile("file") is { } file ? SKBitmap.Decode(file.OpenReadStream()) : null;
        if (photo is null)
        {
            http.Response.StatusCode = StatusCodes.Status400BadRequest;
            return;
        }

        photo.Erase(SKColors.White);
        using SKData png = photo.Encode(SKEncodedImageFormat.Png, 100);
        await http.Send("image/png", png.ToArray());
    });
}
