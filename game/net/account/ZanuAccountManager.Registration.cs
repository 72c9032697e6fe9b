using System;
using App.Network.Service.ZanuAccount;
using zanuaccount;

namespace App.ZanuAccount;

/// <remarks>Registering an address, by which another device can take the account over, and the name that the account's owner goes by.</remarks>
public static partial class ZanuAccountManager
{
    private static Status s_RegistrationStatus;
    private static Status s_UserInfoStatus;

    /// <summary>Empty until <see cref="GetUserInfo"/> has succeeded.</summary>
    public static string nickname => UserProfile.GetNickname();

    /// <summary>Has a PIN sent to the address.</summary>
    public static void RegisterEmailAddressAndPasswordStart(string mailAddress, string password) =>
        Register((request, session) => request.PostEmailAddressPasswordStart(session, mailAddress, password, Succeed, Fail));

    /// <summary>Confirms the address.</summary>
    public static void RegisterEmailAddressAndPasswordComplete(string pinCode) =>
        Register((request, session) => request.PostEmailAddressPasswordComplete(session, pinCode, Succeed, Fail));

    /// <summary>Of the latest of both steps.</summary>
    public static Status RegisterEmailAddressAndPasswordStatus() => s_RegistrationStatus;

    /// <summary>Asks for the nickname, unless it is known.</summary>
    public static void GetUserInfo()
    {
        string session = GetUserSession();
        if (nickname.Length > 0)
        {
            s_UserInfoStatus = Status.Success;
        }
        else if (session.Length == 0)
        {
            s_UserInfoStatus = Status.Failure;
        }
        else
        {
            s_UserInfoStatus = Status.Processing;
            new User().GetUser(session, profile =>
            {
                UserProfile.SaveNickname(profile.nickname);
                s_UserInfoStatus = Status.Success;
            });
        }
    }

    public static Status GetUserInfoStatus() => s_UserInfoStatus;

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
