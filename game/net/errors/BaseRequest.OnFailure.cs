using System;
using App.UI;
using App.ZanuAccount;
using Engine;
using Fwk.Core;

namespace App.Network.Service;

/// <remarks>
/// Some codes always open their own dialog. Of the rest, whoever asked hears first and can claim the failure. What nobody claims
/// can be tried again where that does no harm, and otherwise leads to the title.
/// </remarks>
public abstract partial class BaseRequest
{
    private void OnFailure(ErrorInfo errorInfo, Action<ErrorInfo>? onFailure, Action onRetry)
    {
        void Report() => onFailure.Call(errorInfo);

        if (CheckServerRequiredError(errorInfo, Report, onRetry))
        {
            return;
        }

        Guard.Call(Report);
        if (!done && !CheckServerError(errorInfo, Report, onRetry))
        {
            CheckNetworkError(errorInfo, Report, onRetry);
        }
    }

    private static bool CheckServerRequiredError(ErrorInfo errorInfo, Action onFailure, Action onRetry)
    {
        switch (errorInfo.code)
        {
            case NetworkError.UPGRADE_REQUIRED_APP:
                return Enter(errorInfo, NetworkWindow.Type.AppVersion, "ERROR_" + errorInfo.code, onFailure);
            case NetworkError.UPGRADE_REQUIRED_MASTER_DATA:
            case NetworkError.UPGRADE_REQUIRED_SERVER_MASTER_DATA:
            case NetworkError.UPGRADE_REQUIRED_ASSET_BUNDLE_DATA:
            case NetworkError.UPGRADE_REQUIRED_SOUND_DATA:
                return Enter(errorInfo, NetworkWindow.Type.DataVersion, "ERROR_" + errorInfo.code, onFailure);
            case NetworkError.MAINTENANCE:
                return Enter(errorInfo, NetworkWindow.Type.Maintenance, null, onFailure);
            case NetworkError.ACCESS_DENY_BAN_PLAYER:
            case NetworkError.ACCESS_DENY_FROZEN_PLAYER:
                return Enter(errorInfo, NetworkWindow.Type.Ban, null, onFailure);
            case NetworkError.ACCESS_DENY_WARNING_PLAYER:
                return Enter(errorInfo, NetworkWindow.Type.Warning, null, onRetry);
            case NetworkError.UNAUTHORIZED_ZANU_ACCOUNT_USER_SESSION:
                // The next start gets a new session for the same account.
                ZanuAccountManager.DropSession();
                return Enter(errorInfo, NetworkWindow.Type.Error, "SYSTEM_DIALOG_DEFAULT_ERROR", onFailure);
            default:
                return false;
        }
    }

    /// <summary>The server has answered.</summary>
    private static bool CheckServerError(ErrorInfo errorInfo, Action onFailure, Action onRetry)
    {
        if (errorInfo.status >= (int)Error.Status)
        {
            return false;
        }

        return errorInfo is { method: METHOD_GET, nonRetry: false }
            ? Enter(errorInfo, NetworkWindow.Type.Retry, "ERROR_GET", onRetry)
            : Enter(errorInfo, NetworkWindow.Type.Error, "ERROR_POST_PUT_DELETE", onFailure);
    }

    /// <summary>No answer, or none that can be used.</summary>
    private static void CheckNetworkError(ErrorInfo errorInfo, Action onFailure, Action onRetry)
    {
        bool canRetry = errorInfo.status == (int)Error.Network || errorInfo.method == METHOD_GET;
        _ = canRetry && !errorInfo.nonRetry
            ? Enter(errorInfo, NetworkWindow.Type.Retry, "ERROR_GET_11003", onRetry)
            : Enter(errorInfo, NetworkWindow.Type.Error, "ERROR_POST_PUT_DELETE_11003", onFailure);
    }

    /// <param name="errorInfo">What happened.</param>
    /// <param name="type">Which dialog.</param>
    /// <param name="textId">What the dialog says; without one, what the server has said.</param>
    /// <param name="callback">Runs at its answer.</param>
    private static bool Enter(ErrorInfo errorInfo, NetworkWindow.Type type, string? textId, Action callback)
    {
        if (textId is not null && LocalizeManager.instance is { } texts)
        {
            errorInfo.message = texts.GetClientText(textId);
        }

        NetworkWindow.Entry(errorInfo, type, callback);
        return true;
    }
}
