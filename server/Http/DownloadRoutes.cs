/*
 * Serves downloads as plain bytes, through one shared handler for master tables, bundles and
 * sounds.
 */
using System;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Routing;

namespace Server.Http;

/// <summary>Master tables, bundles and sound archives. There is one version of each; what was asked for another one doesn't exist.</summary>
internal static class DownloadRoutes
{
    public static void Add(IEndpointRouteBuilder routes, Downloads.Downloads downloads)
    {
        // The version is passed as a function, so it is read anew for each request and not fixed
        // when the route is added.
        Map(routes, "/master/{version}/{**name}", () => downloads.Master.Version.ToString(), name => downloads.Master.Find(name));
        Map(routes, "/assets/android/{version}/{**name}", () => downloads.Bundles.Version, name => downloads.Bundles.Find(name));
        Map(routes, "/sounds/android/{version}/{**name}", () => downloads.Sounds.Version, name => downloads.Sounds.Find(name));
    }

    /// <summary>
    /// The name may contain slashes, as the route takes the whole rest of the path. With another
    /// version, find isn't called at all; that and an unknown name both end in a 404 without a
    /// body.
    /// </summary>
    private static void Map(IEndpointRouteBuilder routes, string address, Func<string> version, Func<string, byte[]?> find) => routes.MapGet(address, http =>
    {
        string name = http.GetRouteValue("name") as string ?? "";
        return (string)http.GetRouteValue("version")! == version() && find(name) is { } content
            ? http.Send("application/octet-stream", content) : http.SendNothing();
    });
}
