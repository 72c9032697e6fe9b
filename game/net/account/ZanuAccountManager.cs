using System;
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
    private static Status s_AcquirePassportStatus;
    private static Status s_UpdateSessionStatus;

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
        s_CreateAccountStatus = s_AcquirePassportStatus = s_UpdateSessionStatus = Status.Processing;
        s_LoginStatus = s_RegistrationStatus = s_UserInfoStatus = Status.Processing;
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
        if (GetLocalAccount() is { } account)
        {
            // Only the player may give up an account that the service refuses.
            Renew(account, FinishCreation, () => RefusedAccount.Ask(FinishCreation, MakeAccount));
        }
        else
        {
            MakeAccount();
        }
    }

    public static Status CreateAccountStatus() => s_CreateAccountStatus;

    /// <summary>The stored account; none while there is none that could get a new session.</summary>
    public static AccountAndPassport? GetLocalAccount() =>
        Passport.GetPassport() is { Length: > 0 } passport ? new AccountAndPassport(Account.account, passport) : null;

    /// <summary>Gets the account a new passport; false when it has no session.</summary>
    public static bool AcquirePassport()
    {
        string session = GetUserSession();
        if (session.Length == 0)
        {
            return false;
        }

        s_AcquirePassportStatus = Status.Processing;
        new AccountPassport().PostPassport(session, account =>
        {
            Keep(account);
            s_AcquirePassportStatus = Status.Success;
        });
        return true;
    }

    public static Status AcquirePassportStatus() => s_AcquirePassportStatus;

    /// <summary>Gets an account a new session. If it is another one than before, it takes that one's place.</summary>
    public static void UpdateSession(AccountAndPassport accountPassport)
    {
        s_UpdateSessionStatus = Status.Processing;
        Renew(accountPassport, () => s_UpdateSessionStatus = Status.Success, () => s_UpdateSessionStatus = Status.Failure);
    }

    /// <summary>A failure means that the passport is refused.</summary>
    public static Status UpdateSessionStatus() => s_UpdateSessionStatus;

    private static void Renew(AccountAndPassport account, Action onSuccess, Action onFailure) => new Sessions().PostSession(
        account.passport,
        session =>
        {
            if (account == GetLocalAccount())
            {
                Session.Save(session);
            }
            else
            {
                Keep(account, session);
            }

            onSuccess();
        },
        onFailure);

    private static void MakeAccount() => new Users().PostUser(made =>
    {
        Keep(made);
        FinishCreation();
    });

    private static void FinishCreation() => s_CreateAccountStatus = Status.Success;

    private static void Keep(UsersResponse account) =>
        Keep(new AccountAndPassport($"{account.user_id}", account.account_passport), account.user_session);

    private static void Keep(AccountAndPassport account, string session) => SecretPreferences.ChangeTogether(() =>
    {
        Account.Save(account.accountId);
        Session.Save(session);
        Passport.Save(account.passport, nickname: string.Empty);
    });
}
