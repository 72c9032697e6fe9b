using System;
using App.UI;

namespace App.Purchase;

/// <summary>Shows a failed purchase by its number. Numbers below those of the store show nothing.</summary>
public static class PurchaseErrorManager
{
    public static void OpenWindow(int errorCode, string msg, Action? onYes)
    {
        if (GetMessage(errorCode) is { } message)
        {
            MessageBox.Show(message, msg, onYes);
        }
    }

    public static void OpenWindow(int errorCode, string msg, Action? onYes, Action? onNo)
    {
        if (GetMessage(errorCode) is { } message)
        {
            MessageBox.ShowYesNo(message, msg, onYes, onNo);
        }
    }

    private static string? GetMessage(int errorCode) =>
        errorCode > (int)NetworkErrorCode.ErrorType.OTHER_BILLING ? $"{(NetworkErrorCode.ErrorType)errorCode}" : null;
}
