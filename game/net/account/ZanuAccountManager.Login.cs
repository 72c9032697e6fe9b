using App.General;
using App.Network.Service.ZanuAccount;
using App.ZanuAccount.Data;

namespace App.ZanuAccount;

/// <remarks>Logging in to an account of another device, which takes this one's place.</remarks>
public static partial class ZanuAccountManager
{
    private static string s_LoginSession = string.Empty;
    private static Status s_LoginStatus;
    private static UsersResponse? s_FoundAccount;
    private static int s_LoginCount;

    /// <summary>Prepares the place of the login page.</summary>
    public static void CreateWebView(WebView webView) => ZanuAccountWebView.Create(webView);

    public static void DestroyWebView() => ZanuAccountWebView.Destroy();

    /// <summary>Shows the login page.</summary>
    public static void LoginForm()
    {
        s_LoginSession = string.Empty;
        ZanuAccountWebView.Open(session => s_LoginSession = session);
    }

    /// <summary>Never a failure: on the page the player can try again.</summary>
    public static Status LoginFormStatus() => s_LoginSession.Length > 0 ? Status.Success : Status.Processing;

    /// <summary>Finds the account that the player has logged in to; false when nobody has.</summary>
    public static bool LoginFormComplete()
    {
        if (s_LoginSession.Length == 0)
        {
            return false;
        }

        FindAccount(s_LoginSession, BeginLogin());
        return true;
    }

    public static Status LoginFormCompleteStatus() => s_LoginStatus;

    /// <summary>Finds the account of a registered address.</summary>
    public static void Login(string emailAddress, string password)
    {
        int login = BeginLogin();
        new Login().PostLogin(
            emailAddress, password, answer => FindAccount(answer.user_session, login), () => EndLogin(login, Status.Failure, null));
    }

    public static Status LoginStatus() => s_LoginStatus;

    /// <summary>Puts the account that was found in this one's place, for good.</summary>
    public static void KeepFoundAccount()
    {
        if (s_FoundAccount is { } found)
        {
            Keep(found);
        }
    }

    private static int BeginLogin()
    {
        s_LoginStatus = Status.Processing;
        s_FoundAccount = null;
        return ++s_LoginCount;
    }

    private static void FindAccount(string session, int login) =>
        new AccountPassport().PostPassport(session, found => EndLogin(login, Status.Success, found));

    private static void EndLogin(int login, Status status, UsersResponse? found)
    {
        // Who has given this login up may be at the next one: the account that takes this one's place must be the one he sees.
        if (login == s_LoginCount)
        {
            s_FoundAccount = found;
            s_LoginStatus = status;
        }
    }
}
