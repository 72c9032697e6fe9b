using App.General;
using App.Network.Service.ZanuAccount;
using App.ZanuAccount.Data;
using zanuaccount;

namespace App.ZanuAccount;

/// <summary>The player's account. What takes time is begun here, and whoever waits asks for its status in each frame.</summary>
/// <remarks>A failure that no status tells of opens a dialog, which tries again or returns to the title.</remarks>
public static partial class ZanuAccountManager
{
    private static Status s_CreateAccountStatus;

    /// <summary>How far a piece of work with the account service is.</summary>
    public enum Status
    {
        Processing = 1,
        Success = 2,
        Failure = 3,
    }

    /// <summary>Takes up the stored account.</summary>
    public static void Create()
    {
        Account.Create();
        Session.Create();
        s_CreateAccountStatus = s_LoginStatus = s_RegistrationStatus = s_UserInfoStatus = Status.Processing;
    }

    /// <summary>Forgets the account for now; what is stored stays.</summary>
    public static void Destroy()
    {
        Account.Destroy();
        Session.Destroy();
        s_LoginSession = string.Empty;
        s_FoundAccount = null;
    }

    /// <summary>By this the servers know the player; empty when there is none.</summary>
    public static string GetUserSession() => Session.CurrentUserSession();

    /// <summary>For a session that the servers refuse. The account stays, and <see cref="CreateAccount"/> gets it a new one.</summary>
    public static void DropSession() => Session.Clear();

    /// <summary>Deletes the stored account for good; whoever plays next begins anew.</summary>
    public static void ClearAccountAndSession() => SecretPreferences.ChangeTogether(() =>
    {
        Account.Clear();
        Passport.Clear();
        Session.Clear();
    });

    /// <summary>Gets the stored account a new session, or makes an account where there is none.</summary>
    public static void CreateAccount()
    {
        s_CreateAccountStatus = Status.Processing;
        if (Passport.GetPassport() is { Length: > 0 } passport)
        {
            // Only the player may give up an account that the service refuses.
            new Sessions().PostSession(passport, Renew, () => RefusedAccount.Ask(FinishCreation, MakeAccount));
        }
        else
        {
            MakeAccount();
        }
    }

    public static Status CreateAccountStatus() => s_CreateAccountStatus;

    private static void Renew(string session)
    {
        Session.Save(session);
        FinishCreation();
    }

    private static void MakeAccount() => new Users().PostUser(made =>
    {
        Keep(made);
        FinishCreation();
    });

    private static void FinishCreation() => s_CreateAccountStatus = Status.Success;

    private static void Keep(UsersResponse account) => SecretPreferences.ChangeTogether(() =>
    {
        Account.Save($"{account.user_id}");
        Session.Save(account.user_session);
        Passport.Save(account.account_passport, nickname: string.Empty);
    });
}
