using System;
using App.Network.Service.ZanuAccount;

namespace App.ZanuAccount;

/// <remarks>Registering an address, by which another device can take the account over.</remarks>
public static partial class ZanuAccountManager
{
    private static Status s_RegistrationStatus;

    /// <summary>Has a PIN sent to the address.</summary>
    public static void RegisterEmailAddressAndPasswordStart(string mailAddress, string password) =>
        Register((request, session) => request.PostEmailAddressPasswordStart(session, mailAddress, password, Succeed, Fail));

    /// <summary>Confirms the address.</summary>
    public static void RegisterEmailAddressAndPasswordComplete(string pinCode) =>
        Register((request, session) => request.PostEmailAddressPasswordComplete(session, pinCode, Succeed, Fail));

    /// <summary>Of the latest of both steps.</summary>
    public static Status RegisterEmailAddressAndPasswordStatus() => s_RegistrationStatus;

    private static void Register(Action<EmailAddressPassword, string> send)
    {
        string session = GetUserSession();
        if (session.Length == 0)
        {
            Fail();
            return;
        }

        s_RegistrationStatus = Status.Processing;
        send(new EmailAddressPassword(), session);
    }

    private static void Succeed() => s_RegistrationStatus = Status.Success;

    private static void Fail() => s_RegistrationStatus = Status.Failure;
}
