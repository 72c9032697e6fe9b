using App.Network.Service.ZanuAccount;
using zanuaccount;

namespace App.ZanuAccount;

/// <remarks>The name that the account's owner goes by.</remarks>
public static partial class ZanuAccountManager
{
    private static Status s_UserInfoStatus;

    /// <summary>Empty until <see cref="GetUserInfo"/> has succeeded.</summary>
    public static string nickname => UserProfile.GetNickname();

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
}
