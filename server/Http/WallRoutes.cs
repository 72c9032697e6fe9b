/*
 * Takes posts of a text with one or two JPEGs, serves single photos and shows the posts as a page.
 * WallBook keeps them in the shared database, so each use of it goes through Locked, which holds
 * the database's gate. Uploads are read before the gate is taken and answers are sent after it is
 * released, so a slow client holds up nobody else.
 */
using System;
using System.Collections.Generic;
using System.Globalization;
using System.IO;
using System.Linq;
using System.Text;
using System.Threading.Tasks;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Routing;
using Server.Pages;
using Server.Store;

namespace Server.Http;

/// <summary>Where players show each other their photos: anybody may post, and a page has the latest.</summary>
internal static class WallRoutes
{
    private const int LongestText = 1000;
    private const int MostPhotos = 2;

    public static void Add(Services services, IEndpointRouteBuilder routes)
    {
        WallBook wall = new(services.Database);
        routes.MapPost("/wall", http => Post(http, services, wall));
        // The constraints keep paths whose parts aren't numbers from matching; a photo that isn't
        // found is answered by SendNothing.
        routes.MapGet("/wall/{post:long}/{number:int}", (HttpContext http, long post, int number) =>
            Locked(services, () => wall.FindPhoto(post, number)) is { } photo ? http.Send("image/jpeg", photo) : http.SendNothing());
        routes.MapGet("/web/wall", http => http.Send("text/html; charset=utf-8", Encoding.UTF8.GetBytes(Show(Locked(services, wall.ReadAll), http.IsJapanese()))));
    }

    /// <summary>
    /// The function must finish its work before it returns: a task handed back would go on after
    /// the gate is released.
    /// </summary>
    private static T Locked<T>(Services services, Func<T> use)
    {
        lock (services.Database.Gate)
        {
            return use();
        }
    }

    private static async Task Post(HttpContext http, Services services, WallBook wall)
    {
        List<byte[]> photos = [];
        IFormCollection? form = await http.ReadForm();
        foreach (IFormFile file in form?.Files ?? Enumerable.Empty<IFormFile>())
        {
            using MemoryStream content = new();
            await file.CopyToAsync(content, http.RequestAborted);
            photos.Add(content.ToArray());
        }

        string text = form?["text"].ToString() ?? "";
        // A text of 1000 chars passes and 1001 fails; so do no photos or three. A request without
        // a form has no photos and ends here too.
        if (text.Length > LongestText || photos.Count is 0 or > MostPhotos || !photos.TrueForAll(IsJpeg))
        {
            http.Response.StatusCode = StatusCodes.Status400BadRequest;
            return;
        }

        // A missing header gives an empty string, and the post is then added without looking for
        // an earlier one.
        string request = http.Request.Headers["x-request-id"].ToString();
        await http.Send("text/plain", Encoding.UTF8.GetBytes(Locked(services, () => Hang(services, wall, request, text, photos))));
    }

    /// <summary>Whoever hasn't got the answer sends the same once more, and finds it there.</summary>
    /// <returns>The post's id.</returns>
    private static string Hang(Services services, WallBook wall, string request, string text, List<byte[]> photos)
    {
        // Find, Add and Keep run under one hold of the gate, so two copies of a request can't both
        // add a post. Find and Keep must use the same key.
        if (request.Length > 0 && services.Answers.Find("wall " + request) is { } known)
        {
            return known;
        }

        string post = wall.Add(text, photos).ToString(CultureInfo.InvariantCulture);
        if (request.Length > 0)
        {
            services.Answers.Keep("wall " + request, post, (int)services.Clock.GetUtcNow().ToUnixTimeSeconds());
        }

        return post;
    }

    private static bool IsJpeg(byte[] file) => file.AsSpan().StartsWith((ReadOnlySpan<byte>)[0xFF, 0xD8, 0xFF]);

    private static string Show((string Text, string[] Photos)[] posts, bool japanese)
    {
        // Each photo's string completes the address of the photo route above, so it must read as
        // post and number, such as "12/0".
        string list = string.Concat(posts.Select(static post =>
            $"<p>{string.Concat(post.Photos.Select(static photo => $"<img src=\"/wall/{photo}\" alt=\"\">"))}</p>\n<p>{PageBook.Escape(post.Text)}</p>\n"));
        string none = japanese ? "<p>まだ写真がありません。</p>\n" : "<p>No photos yet.</p>\n";
        // The heading is needed even without posts, since PageBook.Show cuts the page's title out
        // of it.
        return PageBook.Show($"<h1>{(japanese ? "みんなの散歩写真" : "Photos from walks")}</h1>\n{(list.Length > 0 ? list : none)}", japanese);
    }
}
