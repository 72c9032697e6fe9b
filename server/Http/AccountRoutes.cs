using System;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Routing;
using Server.Accounts;
using Server.Store;

namespace Server.Http;

/// <summary>The account service: who plays, on which devices.</summary>
internal sealed class AccountRoutes(Services services, IEndpointRouteBuilder routes)
{
    public const string SessionCookie = "user_session";

    private readonly Registrations m_Registrations = new(services.Accounts, services.Letters);

    private AccountBook Accounts => services.Accounts;

    public void Add()
    {
        Post("/account/api/v2/users", (_, _) => Welcome(Accounts.Make()));
        Post("/account/api/v1/users/account_passport", (http, _) => Welcome(Find(http)));
        Post("/account/api/v2/sessions", (_, body) =>
            Admit(Accounts.ByPassport(Read<Passport>(body).account_passport) ?? throw new AccountRefusal(400, "INVALID_ACCOUNT_PASSPORT")));
        Post("/account/api/v2/login/mail_or_tel_password", (_, body) =>
        {
            Login login = Read<Login>(body);
            return Admit(Accounts.ByPassword(login.mail_or_tel, login.password) ?? throw new AccountRefusal(403, "INVALID_STATUS"));
        });
        Post("/account/api/v1/tokens/credentials/email_address_password/start", (http, body) =>
        {
            Registration wish = Read<Registration>(body);
            m_Registrations.Start(Find(http), wish.email_address, wish.password);
            services.LetterSent();
            return null;
        });
        Post("/account/api/v1/users/credentials/email_address_password/complete", (http, body) =>
        {
            m_Registrations.Complete(Find(http), Read<Pin>(body).pin_code);
            return null;
        });
        routes.MapGet("/bus/v2/user.json", Answer((http, _) => new { nickname = NicknameOf(Find(http)) }));
    }

    private static T Read<T>(string body)
        where T : class => JsonText.Read<T>(body) ?? throw new AccountRefusal(400, "BAD_REQUEST");

    private object Admit(int account) => new { user_id = account, user_session = Accounts.StartSession(account) };

    private object Welcome(int account) =>
        new { user_id = account, user_session = Accounts.StartSession(account), account_passport = Accounts.IssuePassport(account) };

    private int Find(HttpContext http) =>
        Accounts.BySession(http.Request.Cookies[SessionCookie] ?? "") ?? throw new AccountRefusal(401, "UNAUTHORIZED");

    /// <summary>The player's name, before there is one that of the address.</summary>
    private string NicknameOf(int account) => services.Players.Of(account)?.Name ?? Accounts.MailOf(account)?.Split('@')[0] ?? $"Player {account}";

    private void Post(string path, Func<HttpContext, string, object?> answer) => routes.MapPost(path, Answer(answer));

    private RequestDelegate Answer(Func<HttpContext, string, object?> answer) => async http =>
    {
        string body = await http.ReadText();
        (int status, object text) = Decide(http, body, answer);
        await http.Send("application/json; charset=utf-8", JsonText.WriteBytes(text), status);
    };

    private (int Status, object Answer) Decide(HttpContext http, string body, Func<HttpContext, string, object?> answer)
    {
        lock (services.Database.Gate)
        {
            try
            {
                using Transaction transaction = services.Database.Begin();
                object data = answer(http, body) ?? new object();
                transaction.Commit();
                return (StatusCodes.Status200OK, new { meta = new { status = StatusCodes.Status200OK }, data });
            }
            catch (AccountRefusal refusal)
            {
                return (refusal.Status, new { meta = refusal.Meta });
            }
        }
    }

    private sealed record Passport(string account_passport = "");

    private sealed record Login(string mail_or_tel = "", string password = "");

    private sealed record Registration(string email_address = "", string password = "");

    private sealed record Pin(string pin_code = "");
}
