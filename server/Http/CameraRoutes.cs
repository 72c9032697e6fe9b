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
        if ((await http.ReadForm())?.Files.GetFile("file") is not { } photo || SKBitmap.DecodeBounds(photo.OpenReadStream()).IsEmpty)
        {
            http.Response.StatusCode = StatusCodes.Status400BadRequest;
            return;
        }

        using SKBitmap open = new(1, 1);
        open.Erase(SKColors.White);
        using SKData png = open.Encode(SKEncodedImageFormat.Png, 100);
        await http.Send("image/png", png.ToArray());
    });
}
