using Server.Store;

namespace Server.Accounts;

/// <summary>Accounts with their sessions and passports, and the address and password under which one can be found again.</summary>
internal sealed class AccountBook(Database database)
{
    public int Make() => (int)database.Ask<long>("INSERT INTO accounts DEFAULT VALUES RETURNING id");

    public string StartSession(int account) => MakeSecret("INSERT INTO sessions (hash, account) VALUES ($0, $1)", account);

    /// <summary>What gets the account further sessions.</summary>
    public string IssuePassport(int account) => MakeSecret("INSERT INTO passports (hash, account) VALUES ($0, $1)", account);

    public int? BySession(string session) => (int?)database.Ask<long?>("SELECT account FROM sessions WHERE hash = $0", Secret.Hash(session));

    public int? ByPassport(string passport) => (int?)database.Ask<long?>("SELECT account FROM passports WHERE hash = $0", Secret.Hash(passport));

    public int? ByMail(string mail) => (int?)database.Ask<long?>("SELECT id FROM accounts WHERE mail = $0", mail);

    /// <param name="mail">As it was typed; keyboards like to add a space.</param>
    /// <param name="password">The one that belongs to it.</param>
    public int? ByPassword(string mail, string password) =>
        database.Ask<string>("SELECT password FROM accounts WHERE mail = $0", mail.Trim()) is { } hash && Secret.IsPassword(password, hash)
            ? ByMail(mail.Trim())
            : null;

    public string? MailOf(int account) => database.Ask<string>("SELECT mail FROM accounts WHERE id = $0", account);

    public void Register(int account, string mail, string passwordHash) =>
        database.Run("UPDATE accounts SET mail = $0, password = $1 WHERE id = $2", mail, passwordHash, account);

    public void EndSessions() => database.Run("DELETE FROM sessions");

    private string MakeSecret(string statement, int account)
    {
        string secret = Secret.Make();
        database.Run(statement, Secret.Hash(secret), account);
        return secret;
    }
}
