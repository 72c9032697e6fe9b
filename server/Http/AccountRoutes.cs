using System;
using System.IO;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Routing;
using Microsoft.Data.Sqlite;
using Server.Accounts;

namespace Server.Http;

/// <summary>The account service: who plays, on which devices.</summary>
internal sealed class AccountRoutes(Services services)
{
    private const string kCookie = "user_session";

    private AccountBook Accounts => services.Accounts;

    public void Add(IEndpointRouteBuilder routes)
    {
        Post(routes, "/account/api/v2/users", (_, _) => Welcome(Accounts.Make()));
        Post(routes, "/account/api/v1/users/account_passport", (http, _) => Welcome(Find(http)));
        Post(routes, "/account/api/v2/sessions", (_, body) =>
        {
            int account = Accounts.ByPassport(JsonText.Read<Passport>(body)?.account_passport ?? "") ?? throw new AccountRefusal(400, "INVALID_ACCOUNT_PASSPORT");
            return new { user_id = account, user_session = Accounts.StartSession(account) };
        });
    }

    private object Welcome(int account) =>
        new { user_id = account, user_session = Accounts.StartSession(account), account_passport = Accounts.IssuePassport(account) };

    private int Find(HttpContext http) =>
        http.Request.Cookies[kCookie] is { } session && Accounts.BySession(session) is { } account ? account : throw new AccountRefusal(401, "UNAUTHORIZED");

    private void Post(IEndpointRouteBuilder routes, string path, Func<HttpContext, string, object> answer) => routes.MapPost(path, async http =>
    {
        using StreamReader reader = new(http.Request.Body);
        string body = await reader.ReadToEndAsync(http.RequestAborted);
        (int status, object text) = Decide(http, body, answer);
        http.Response.StatusCode = status;
        http.Response.ContentType = "application/json; charset=utf-8";
        await http.Response.WriteAsync(JsonText.Write(text));
    });

    private (int Status, object Answer) Decide(HttpContext http, string body, Func<HttpContext, string, object> answer)
    {
        lock (services.Database.Gate)
        {
            try
            {
                using SqliteTransaction transaction = services.Database.Begin();
                object data = answer(http, body);
                transaction.Commit();
                return (StatusCodes.Status200OK, new { meta = new { status = StatusCodes.Status200OK }, data });
            }
            catch (AccountRefusal refusal)
            {
                return (refusal.Status, new { meta = refusal.Meta });
            }
        }
    }

    private sealed record Passport(string account_passport);
}
