/*
 * Drives the static account manager against a fake server, from the first account to login,
 * renewal and registration. A call starts the work and returns, and the test steps the engine
 * until the matching status function reports the end. Create loads what is stored for the current
 * server, so tests call it again to see what was really saved and not just held in memory. Most
 * begin with MakeAccount and replace Respond afterwards.
 */
using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using App.Network;
using App.ZanuAccount;
using Engine;
using Xunit;
using zanuaccount;
using static App.ZanuAccount.ZanuAccountManager;

namespace Tests;

public sealed class AccountTests : NetworkTest
{
    [Fact]
    public void TheFirstStartMakesAnAccountAndTheNextHasItStill()
    {
        Create();
        Assert.Equal("", GetUserSession());
        Server.Respond = _ => Account(123, "s1", "p1");
        CreateAccount();
        // No step has run since the call, so the answer can't have been handled yet.
        Assert.Equal(Status.Processing, CreateAccountStatus());
        StepUntil(() => CreateAccountStatus() == Status.Success);
        Assert.Equal(("POST", "/account/api/v2/users", "\"\""), (Server.Requests[0].Method, Server.Requests[0].Url, Server.Requests[0].Body));
        Assert.Equal(("kx", "110"), (Server.Requests[0].Headers["X-Request-With"], Server.Requests[0].Headers["X-Frontend-Id"]));
        // There is no session before the first account, so none may be sent along.
        Assert.DoesNotContain(Server.Requests[0].Headers.Keys, name => name is "Cookie" or "x-location" or "X-USER-SESSION");

        // Destroy empties only what is in memory. The session reads as "" until Create loads the
        // stored one again.
        ZanuAccountManager.Destroy();
        Assert.Equal("", GetUserSession());
        Restart();
        Create();
        Assert.Equal(("s1", "123", "p1"), (GetUserSession(), zanuaccount.Account.account, Passport.GetPassport()));
    }

    [Fact]
    public void ARefusedSessionIsRenewedAndTheAccountStays()
    {
        MakeAccount();
        DropSession();
        Server.Respond = _ => Answer.Data("""{"user_session":"s2"}""");
        // With the session gone but a passport still stored, this asks for a new session instead
        // of a new user. The answer holds only the session, so account and passport must come from
        // what was kept.
        CreateAccount();
        StepUntil(() => CreateAccountStatus() == Status.Success);
        Assert.Equal(("/account/api/v2/sessions", """{"account_passport":"p1-secret"}"""), (Server.Requests[^1].Url, Server.Requests[^1].Body));

        Create();
        Assert.Equal(("s2", "123", "p1-secret"), (GetUserSession(), zanuaccount.Account.account, Passport.GetPassport()));
    }

    [Fact]
    public void PlayingOnAnotherServerCostsNoAccount()
    {
        MakeAccount();
        string home = NetworkConfig.Server;
        // What is stored belongs to the server it came from: under another address nothing is
        // found, and going back finds the first account again.
        NetworkConfig.Server = "http://play.example";
        Create();
        Assert.Equal(("", ""), (GetUserSession(), Passport.GetPassport()));
        // Written while the other server is set, so these must not replace the values of the first
        // one.
        Session.Save("s9");
        Passport.Save("p9", "");

        NetworkConfig.Server = home;
        Create();
        Assert.Equal(("s1-secret", "123", "p1-secret"), (GetUserSession(), zanuaccount.Account.account, Passport.GetPassport()));
    }

    [Fact]
    public void OnlyThisInstallationCanReadWhatIsStored()
    {
        MakeAccount();
        string key = Path.Combine(DataFolder, "account.key");
        // Windows is asked about first, because GetUnixFileMode throws there. Elsewhere only the
        // owner may read and write the key.
        Assert.True(OperatingSystem.IsWindows() || File.GetUnixFileMode(key) == (UnixFileMode.UserRead | UnixFileMode.UserWrite));
        string stored = File.ReadAllText(Path.Combine(DataFolder, "preferences.json"));
        // The names may be read in the file, but not the values, and that includes the account
        // number.
        Assert.All(["\"session\"", "\"passport\"", "\"account_id\""], name => Assert.Contains(name, stored));
        Assert.All(["s1-secret", "p1-secret", "123"], secret => Assert.DoesNotContain(secret, stored));

        // A stored value that can't be decrypted counts as no session and doesn't throw.
        Host.Preferences.SetString(Session.SESSION, "no cipher");
        Create();
        Assert.Equal("", GetUserSession());
        // Without the key the stored passport can't be read any more, and again the result is ""
        // and no exception.
        File.Delete(key);
        Assert.Equal("", Passport.GetPassport());
    }

    [Fact]
    public void AnAddressIsRegisteredInTwoSteps()
    {
        RegisterEmailAddressAndPasswordStart("a@b.jp", "pw");
        // Without an account the call fails on the spot and sends nothing.
        Assert.Equal((Status.Failure, 0), (RegisterEmailAddressAndPasswordStatus(), Server.Requests.Length));

        MakeAccount();
        Server.Respond = _ => Answer.Data("{}");
        RegisterEmailAddressAndPasswordStart("a@b.jp", "pw");
        StepUntil(() => RegisterEmailAddressAndPasswordStatus() == Status.Success);
        AssertAsked("POST /account/api/v1/tokens/credentials/email_address_password/start", """{"email_address":"a@b.jp","password":"pw"}""");
        Server.Respond = _ => new Answer(400, """{"meta":{"status":400,"error-code":"INVALID_PIN_CODE"}}""");
        RegisterEmailAddressAndPasswordComplete("77");
        StepUntil(() => RegisterEmailAddressAndPasswordStatus() == Status.Failure);
        AssertAsked("POST /account/api/v1/users/credentials/email_address_password/complete", """{"pin_code":"77"}""");
        Step();
        Assert.False(NetworkWindow.instance!.showWindow);
    }

    [Fact]
    public void AFoundAccountTakesTheOthersPlaceOnlyWhenItIsKept()
    {
        MakeAccount();
        Assert.False(LoginFormComplete());
        // Login makes two requests: the first yields only a web session, and the second uses that
        // session to fetch the account with its passport. Hence the indexes ^2 and ^1 below.
        Server.Respond = asked => asked.Url.Contains("/login/", StringComparison.Ordinal) ? Answer.Data("""{"user_id":5,"user_session":"web"}""") : Account(5, "s5", "p5");
        Login("a@b.jp", "pw");
        StepUntil(() => LoginStatus() == Status.Success);
        Assert.Equal("/account/api/v2/login/mail_or_tel_password?site=kx&_format=json", Server.Requests[^2].Url);
        Assert.Equal("""{"mail_or_tel":"a@b.jp","password":"pw"}""", Server.Requests[^2].Body);
        AssertAsked("POST /account/api/v1/users/account_passport", "\"web\"", "user_session=web");
        // The found account is only held ready. Until KeepFoundAccount the old session stays in
        // use.
        Assert.Equal("s1-secret", GetUserSession());

        KeepFoundAccount();
        Create();
        Assert.Equal(("s5", "5", "p5"), (GetUserSession(), zanuaccount.Account.account, Passport.GetPassport()));
    }

    [Fact]
    public void AnAccountGetsANewPassportForItsSessionAndANewSessionForItsPassport()
    {
        Create();
        // With no session there is nothing to ask with, so the call returns false and no status
        // needs to be awaited.
        Assert.False(AcquirePassport());
        Assert.Null(GetLocalAccount());

        MakeAccount();
        Server.Respond = _ => Account(123, "s2", "p2");
        Assert.True(AcquirePassport());
        Assert.Equal(Status.Processing, AcquirePassportStatus());
        StepUntil(() => AcquirePassportStatus() == Status.Success);
        // The request still goes out with the old session, both as body and as cookie; s2 takes
        // its place only with the answer.
        AssertAsked("POST /account/api/v1/users/account_passport", "\"s1-secret\"");
        Assert.Equal(new AccountAndPassport("123", "p2"), GetLocalAccount());

        Server.Respond = _ => new Answer(400, """{"meta":{"status":400,"error-code":"INVALID_ACCOUNT_PASSPORT"}}""");
        UpdateSession(new AccountAndPassport("7", "p7"));
        StepUntil(() => UpdateSessionStatus() == Status.Failure);
        // A refused passport changes nothing, so the session from the step before is still there.
        Assert.Equal("s2", GetUserSession());

        Server.Respond = _ => Answer.Data("""{"user_session":"s7"}""");
        UpdateSession(new AccountAndPassport("7", "p7"));
        StepUntil(() => UpdateSessionStatus() == Status.Success);
        // Loading again shows that the new session was stored together with the account and
        // passport that were passed in.
        Create();
        Assert.Equal(("s7", new AccountAndPassport("7", "p7")), (GetUserSession(), GetLocalAccount()));
    }

    [Fact]
    public void TheNicknameIsAskedForOnce()
    {
        MakeAccount();
        Server.Respond = _ => Answer.Data("""{"userId":"5","nickname":"あおい","existence":{"residence":null,"birthday":"2000-01-01"},"icons":{"urls":{"50x50":"a.png"}}}""");
        GetUserInfo();
        StepUntil(() => GetUserInfoStatus() == Status.Success);
        AssertAsked("GET /bus/v2/user.json", "", "user_session=s1-secret");
        Assert.Contains("X-Model-Name", Server.Requests[^1].Headers.Keys);
        int asked = Server.Requests.Length;
        // The nickname is known by now, so the status is Success without a step and the number of
        // requests stays the same.
        GetUserInfo();
        Assert.Equal((Status.Success, "あおい", asked), (GetUserInfoStatus(), nickname, Server.Requests.Length));
    }

    [Fact]
    public void NoSecretIsEverLogged()
    {
        List<string> logged = [];
        void Listen(LogEntry entry) => logged.Add($"{entry}");
        // Log.Written is shared, so the listener is taken off again below; otherwise entries from
        // later tests would end up in this list.
        Log.Written += Listen;
        MakeAccount();
        // The server's own error text repeats the secrets, so a log entry that quotes the body
        // would be caught too.
        Server.Respond = _ => new Answer(500, "s1-secret pw-secret");
        RegisterEmailAddressAndPasswordStart("a@b.jp", "pw-secret");
        StepUntil(() => NetworkWindow.instance!.showWindow);
        Log.Written -= Listen;
        // Assert.All passes on an empty list, so without this line a silent log would prove
        // nothing.
        Assert.NotEmpty(logged);
        Assert.All(logged, text => Assert.DoesNotContain("secret", text));
    }

    private static Answer Account(int id, string session, string passport) =>
        Answer.Data($$"""{"user_id":{{id}},"user_session":"{{session}}","account_passport":"{{passport}}"}""");

    /// <summary>
    /// Leaves an account 123 in place, with Respond still answering for it. Both secrets contain
    /// the word "secret", which the test of the log searches for.
    /// </summary>
    private void MakeAccount()
    {
        Create();
        Server.Respond = _ => Account(123, "s1-secret", "p1-secret");
        CreateAccount();
        StepUntil(() => CreateAccountStatus() == Status.Success);
    }

    /// <summary>
    /// Looks at the last request alone, so it must be called before another one goes out. The
    /// default cookie is the session from MakeAccount.
    /// </summary>
    private void AssertAsked(string request, string body, string cookie = "user_session=s1-secret")
    {
        Asked asked = Server.Requests.Last();
        Assert.Equal((request, body, cookie), ($"{asked.Method} {asked.Url}", asked.Body, asked.Headers["Cookie"]));
    }
}
