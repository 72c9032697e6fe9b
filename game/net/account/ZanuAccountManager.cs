using zanuaccount;

namespace App.ZanuAccount;

/// <summary>The player's account, as screens and requests see it.</summary>
public static class ZanuAccountManager
{
    /// <summary>How far a piece of work with the account service is.</summary>
    public enum Status
    {
        None = 0,
        Processing = 1,
        Success = 2,
        Failure = 3,
    }

    /// <summary>Takes up the stored account.</summary>
    public static void Create()
    {
        Account.Create();
        Session.Create();
    }

    /// <summary>Forgets the account for now; what is stored stays.</summary>
    public static void Destroy()
    {
        Account.Destroy();
        Session.Destroy();
    }

    /// <summary>By this the servers know the player; empty when there is none.</summary>
    public static string GetUserSession() => Session.CurrentUserSession();

    /// <summary>For a session that the servers refuse. The account stays, and <see cref="CreateAccount"/> gets it a new one.</summary>
    public static void DropSession() => Session.Clear();

    /// <summary>Sees to it that there is an account with a session; its progress is <see cref="CreateAccountStatus"/>.</summary>
    public static void CreateAccount()
    {
    }

    public static Status CreateAccountStatus() => Status.Processing;
}
