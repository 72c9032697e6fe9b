/*
 * Runs ahead of routing for each request, asks Trouble what is to go wrong with this path, and
 * either spoils the answer or passes the request on. A breakdown goes before a refusal, and with
 * neither the request reaches next untouched.
 */
using System;
using System.IO;
using System.Text;
using System.Threading.Tasks;
using Microsoft.AspNetCore.Http;
using Server.Rules;

namespace Server.Http;

/// <summary>Stands before all answers and lets go wrong what <see cref="Trouble"/> asks for.</summary>
internal static class TroubleMaker
{
    private const string Warning = "/my/banStatus//warning";

    private static readonly string[] s_GameServers = ["/eapi", "/blocks", "/encounts"];

    public static async Task Pass(Services services, HttpContext http, RequestDelegate next)
    {
        string path = http.Request.Path.Value ?? "";
        Trouble trouble = services.Trouble;
        (Breakdown? breakdown, Refusal? refusal) = trouble.Next(path);
        if (Array.Exists(s_GameServers, server => path.StartsWith(server, StringComparison.Ordinal)))
        {
            // Cleared before the warnings are looked at below, so the request that confirms a
            // warning isn't refused by it. Maintenance or a ban still refuses it.
            if (path.EndsWith(Warning, StringComparison.Ordinal))
            {
                trouble.Warning = null;
            }

            // The first that is set wins: the refusal for this path, maintenance, ban, warning.
            // With both a ban and a warning, the player hears of the ban.
            refusal ??= trouble.Maintenance is { } maintenance ? new Refusal(Code.Maintenance, maintenance)
                : trouble.Ban is { } ban ? new Refusal(Code.Banned, ban)
                : trouble.Warning is { } warning ? new Refusal(Code.Warned, warning)
                : null;
        }

        switch (breakdown)
        {
            case Breakdown.NoAnswer:
                http.Abort();
                break;
            case Breakdown.LostAnswer:
                // The request is carried out in full and its changes stay, but what it writes goes
                // nowhere.
                http.Response.Body = Stream.Null;
                await next(http);
                http.Abort();
                break;
            case Breakdown.Silence:
                // The continuation swallows the cancellation when the client hangs up first, so
                // leaving early raises no exception.
                await Task.Delay(TimeSpan.FromMinutes(5), http.RequestAborted).ContinueWith(_ => { }, TaskScheduler.Default);
                break;
            case Breakdown.Crash:
                await http.Send("text/plain", Encoding.UTF8.GetBytes("Internal error"), StatusCodes.Status500InternalServerError);
                break;
            case Breakdown.BrokenText:
                // The text stops where a value should follow, so no JSON reader can finish it.
                await http.Send("application/json", Encoding.UTF8.GetBytes("""{"meta":{"status":"""));
                break;
            case null when refusal is not null:
                (int status, string text) = Envelope.Of(refusal, services.Downloads.Meta);
                await http.Send("application/json; charset=utf-8", Encoding.UTF8.GetBytes(text), status);
                break;
            default:
                await next(http);
                break;
        }
    }
}
