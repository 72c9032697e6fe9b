using System.Collections.Generic;
using System.Net.Mail;
using System.Security.Cryptography;

namespace Server.Accounts;

/// <summary>
/// Gives accounts an address and a password, by which they can be taken over on another device. The address counts once
/// the code that was sent there comes back.
/// </summary>
internal sealed class Registrations(AccountBook accounts, Letters letters)
{
    private const int ShortestPassword = 8;
    private const int LongestPassword = 100;
    private const int MostTries = 5;

    private readonly Dictionary<int, Pending> m_Pending = [];

    public void Start(int account, string mail, string password)
    {
        mail = mail.Trim();
        if (!MailAddress.TryCreate(mail, out MailAddress? address) || address.Address != mail)
        {
            throw new AccountRefusal(400, "INVALID_MAIL");
        }

        if (password.Length is < ShortestPassword or > LongestPassword)
        {
            throw new AccountRefusal(400, "INVALID_PASSWORD");
        }

        CheckFree(account, mail);
        string code = RandomNumberGenerator.GetInt32(1_000_000).ToString("D6");
        m_Pending[account] = new Pending(mail, Secret.HashPassword(password), code);
        letters.Send(new Letter(mail, code));
    }

    public void Complete(int account, string code)
    {
        if (m_Pending.GetValueOrDefault(account) is not { } pending || pending.Tries++ >= MostTries
            || !CryptographicOperations.FixedTimeEquals(Secret.Hash(code.Trim()), Secret.Hash(pending.Code)))
        {
            throw new AccountRefusal(400, "INVALID_PIN_CODE");
        }

        CheckFree(account, pending.Mail);
        accounts.Register(account, pending.Mail, pending.PasswordHash);
        m_Pending.Remove(account);
    }

    private void CheckFree(int account, string mail)
    {
        if (accounts.MailOf(account) is not null)
        {
            throw new AccountRefusal(409, "CONFLICT", "ALREADY_REGISTERED");
        }

        if (accounts.ByMail(mail) is not null)
        {
            throw new AccountRefusal(409, "CONFLICT", "ALREADY_IN_USE");
        }
    }

    private sealed class Pending(string mail, string passwordHash, string code)
    {
        public string Mail { get; } = mail;

        public string PasswordHash { get; } = passwordHash;

        public string Code { get; } = code;

        public int Tries { get; set; }
    }
}
