using System;
using App.Network.Entity.Common;
using App.UI;
using App.ZanuAccount.Data;

namespace App.Network.Service.ZanuAccount;

/// <summary>Registers a mail address and a password for an account, in two steps.</summary>
public sealed class EmailAddressPassword() : AccountRequest(NetworkConfig.GetZanuAccountEndpoint(), "api", "v1", string.Empty)
{
    /// <summary>Lets the service send a PIN to the address.</summary>
    /// <param name="userSession">The account's.</param>
    /// <param name="emailAddress">Where the PIN goes.</param>
    /// <param name="password">With which the player will log in.</param>
    /// <param name="onSuccess">The PIN is on its way.</param>
    /// <param name="onFailure">Address or password won't do; the player has been told why.</param>
    public void PostEmailAddressPasswordStart(string userSession, string emailAddress, string password, Action onSuccess, Action onFailure)
    {
        Clear();
        path = "/tokens/credentials/email_address_password";
        resource = "start";
        Post(new EmailAddressPasswordRequest { email_address = emailAddress, password = password }, userSession, onSuccess, onFailure);
    }

    /// <param name="userSession">The account's.</param>
    /// <param name="pinCode">From the mail.</param>
    /// <param name="onSuccess">The address is registered.</param>
    /// <param name="onFailure">The PIN is wrong; the player has been told.</param>
    public void PostEmailAddressPasswordComplete(string userSession, string pinCode, Action onSuccess, Action onFailure)
    {
        Clear();
        path = "/users/credentials/email_address_password";
        resource = "complete";
        Post(new PinCodeRequest { pin_code = pinCode }, userSession, onSuccess, onFailure);
    }

    /// <summary>Tells the player what is wrong with the input; false for a failure of another kind.</summary>
    internal static bool ShowWarningWindow(ErrorInfo errorInfo)
    {
        if (GetWarning(errorInfo) is not { } messageId)
        {
            return false;
        }

        LocalizeManager? texts = LocalizeManager.instance;
        MessageBox.Show(
            texts?.GetClientText(messageId) ?? string.Empty,
            texts?.GetClientText("SYSTEM_DIALOG_ATTENTION") ?? string.Empty,
            parameter: MessageBox.WARNING_PARAMETER);
        return true;
    }

    private static string? GetWarning(ErrorInfo errorInfo) => (errorInfo.status, errorInfo.code, errorInfo.subcode) switch
    {
        (NetworkError.STATUS_BAD_REQUEST, NetworkError.ZanuZanu.CODE_INVALID_PASSWORD, _) => "ERROR_400_INVALID_PASSWORD",
        (NetworkError.STATUS_BAD_REQUEST, NetworkError.ZanuZanu.CODE_INVALID_MAIL, _) => "ERROR_400_INVALID_MAIL",
        (NetworkError.STATUS_BAD_REQUEST, NetworkError.ZanuZanu.CODE_INVALID_PIN_CODE, _) => "ERROR_400_INVALID_PIN_CODE",
        (NetworkError.STATUS_CONFLICT, NetworkError.ZanuZanu.CODE_CONFLICT, NetworkError.ZanuZanu.SUBCODE_ALREADY_IN_USE) =>
            "ERROR_409_CONFLICT_ALREADY_IN_USE",
        (NetworkError.STATUS_CONFLICT, NetworkError.ZanuZanu.CODE_CONFLICT, NetworkError.ZanuZanu.SUBCODE_ALREADY_REGISTERED) =>
            "ERROR_409_CONFLICT_ALREADY_REGISTERED",
        _ => null,
    };

    private void Post<TRequest>(TRequest request, string userSession, Action onSuccess, Action onFailure)
        where TRequest : class => PostJson(request, Data<None>(_ => onSuccess()), Claim(onFailure, ShowWarningWindow), ToCookie(userSession));
}
