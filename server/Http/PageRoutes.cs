/*
 * Serves HTML pages in Japanese or English, by the browser's language. Add maps them all. The
 * login goes round in a loop: ShowLogin hands out a form with a fresh word, LogIn takes that word
 * back and checks the password, and then either sets the session cookie and redirects or shows a
 * new form. The words live in m_Forms under a lock of their own, while letters and accounts are
 * read under the database gate.
 */
using System.Collections.Generic;
using System.Linq;
using System.Text;
using System.Threading.Tasks;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Routing;
using Server.Accounts;
using Server.Pages;

namespace Server.Http;

/// <summary>What is read in the game's panel or in a browser: the pages, the account service's letters and its login.</summary>
internal sealed class PageRoutes(Services services, IEndpointRouteBuilder routes)
{
    private const string LoginPath = "/account/login";

    /// <summary>The game takes the session of whoever arrives here.</summary>
    private const string LoggedInPath = "/account/kx_back";

    /// <summary>Each login form has a word of its own that counts once, so that no other page can log anybody in.</summary>
    private readonly HashSet<string> m_Forms = [];

    public void Add()
    {
        foreach ((string address, string name) in PageBook.All)
        {
            routes.MapGet("/web" + address, http => Show(http, PageBook.Read(name, http.IsJapanese())));
        }

        routes.MapGet(Services.LettersPage, ShowLetters);
        routes.MapGet(LoginPath, http => ShowLogin(http, wrongMail: null));
        routes.MapPost(LoginPath, LogIn);
        routes.MapGet(LoggedInPath, http => Show(http, Write(http, "ログインしました", "Welcome back", "ゲームに戻ってください。", "You can go back to the game.")));
    }

    private static Task Show(HttpContext http, string page) => http.Send("text/html; charset=utf-8", Encoding.UTF8.GetBytes(page));

    /// <summary>
    /// Title and text go into the page as they are, so pass only fixed text here; anything a
    /// visitor typed must go through PageBook.Escape first.
    /// </summary>
    private static string Write(HttpContext http, string title, string englishTitle, string text, string englishText) =>
        http.IsJapanese()
            ? PageBook.Show($"<h1>{title}</h1>\n<p>{text}</p>\n", japanese: true)
            : PageBook.Show($"<h1>{englishTitle}</h1>\n<p>{englishText}</p>\n", japanese: false);

    private Task ShowLetters(HttpContext http)
    {
        Letter[] letters;
        // The letters are copied under the gate, so the page can be built and sent after it is
        // released.
        lock (services.Database.Gate)
        {
            letters = [.. services.Letters.All];
        }

        bool japanese = http.IsJapanese();
        string list = string.Concat(letters.Select(letter => japanese
            ? $"<h2>{PageBook.Escape(letter.Mail)} 様</h2>\n<p>確認番号は <strong>{letter.Code}</strong> です。ゲームに入れてください。</p>\n"
            : $"<h2>To {PageBook.Escape(letter.Mail)}</h2>\n<p>Your code is <strong>{letter.Code}</strong>. Enter it in the game.</p>\n"));
        string none = japanese ? "<p>まだありません。</p>\n" : "<p>None yet.</p>\n";
        return Show(http, PageBook.Show($"<h1>{(japanese ? "届いた手紙" : "Letters")}</h1>\n{(list.Length > 0 ? list : none)}", japanese));
    }

    /// <param name="http">Whose browser asks.</param>
    /// <param name="wrongMail">The address that was refused with its password; it stays in its field.</param>
    private Task ShowLogin(HttpContext http, string? wrongMail)
    {
        // The word is kept only in memory, so a form shown before a restart no longer counts;
        // sending it just brings up a new one.
        string form = Secret.Make();
        // Requests run side by side, and a HashSet doesn't stand changes from several threads at
        // once.
        lock (m_Forms)
        {
            m_Forms.Add(form);
        }

        bool japanese = http.IsJapanese();
        (string title, string mail, string password, string button, string wrong) = japanese
            ? ("引き継ぎ", "メールアドレス", "パスワード", "ログイン", "メールアドレスかパスワードがちがいます。")
            : ("Transfer your data", "Email address", "Password", "Log in", "That email address and password do not match.");
        return Show(http, PageBook.Show($"""
            <h1>{title}</h1>
            {(wrongMail is not null ? $"<p><strong>{wrong}</strong></p>" : "")}
            <form method="post" action="{LoginPath}">
            <input name="form" type="hidden" value="{form}">
            <label>{mail}<input name="mail" type="email" value="{PageBook.Escape(wrongMail ?? "")}"></label>
            <label>{password}<input name="password" type="password" value=""></label>
            <button>{button}</button>
            </form>

            """, japanese));
    }

    /// <summary>
    /// A missing or broken form gives an empty address, which is not null, so the login page still
    /// comes back with its message about a wrong login.
    /// </summary>
    private async Task LogIn(HttpContext http)
    {
        IFormCollection? sent = await http.ReadForm();
        string mail = sent?["mail"].ToString() ?? "";
        // The order matters: the word is used up before the password is looked at, so each try
        // needs a new form, which ShowLogin supplies. Without a valid word no password is checked
        // and no session started.
        if (sent is not null && TakeForm(sent["form"].ToString()) && FindSession(mail, sent["password"].ToString()) is { } session)
        {
            // The game reads the cookie as a page's script would.
            http.Response.Cookies.Append(AccountRoutes.SessionCookie, session, new CookieOptions { Path = "/account", SameSite = SameSiteMode.Strict });
            // After a 303 the browser fetches the next page with GET, so reloading it doesn't send
            // the password again. That page lies under /account, the path for which the cookie is
            // set.
            http.Response.StatusCode = StatusCodes.Status303SeeOther;
            http.Response.Headers.Location = LoggedInPath;
            return;
        }

        await ShowLogin(http, mail);
    }

    /// <summary>
    /// Remove tells whether the word was still there, so checking and using it up are one step: of
    /// two requests with the same word, only one gets true.
    /// </summary>
    private bool TakeForm(string form)
    {
        lock (m_Forms)
        {
            return m_Forms.Remove(form);
        }
    }

    /// <summary>
    /// Gives null when address and password don't match; a session is started only after they do.
    /// </summary>
    private string? FindSession(string mail, string password)
    {
        lock (services.Database.Gate)
        {
            return services.Accounts.ByPassword(mail, password) is { } account ? services.Accounts.StartSession(account) : null;
        }
    }
}
