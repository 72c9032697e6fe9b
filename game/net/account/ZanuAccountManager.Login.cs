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

        FindAccount(s_LoginSession);
        return true;
    }

    public static Status LoginFormCompleteStatus() => s_LoginStatus;

    /// <summary>Finds the account of a registered address.</summary>
    public static void Login(string emailAddress, string password)
    {
        s_LoginStatus = Status.Processing;
        new Login().PostLogin(emailAddress, password, answer => FindAccount(answer.user_session), () => s_LoginStatus = Status.Failure);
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

    private static void FindAccount(string session)
    {
        s_LoginStatus = Status.Processing;
        s_FoundAccount = null;
        new AccountPassport().PostPassport(session, found =>
        {
            s_FoundAccount = found;
            s_LoginStatus = Status.Success;
        });
    }
}
