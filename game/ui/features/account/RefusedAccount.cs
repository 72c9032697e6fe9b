using System;
using App.UI;

namespace App.General;

/// <summary>Asks what is to become of an account that can't be logged in to any more. It is given up only if the player says so.</summary>
internal static class RefusedAccount
{
    /// <param name="onTakenOver">The player has logged in to an account.</param>
    /// <param name="onStartAnew">The player gives the account up.</param>
    public static void Ask(Action onTakenOver, Action onStartAnew) => MessageBox.ShowYesNo(
        Texts.Get("ACCOUNT_REFUSED"),
        Texts.Get("SYSTEM_DIALOG_ATTENTION"),
        onStartAnew,
        () => TakingOverAccount.Execute(onTakenOver, () => Ask(onTakenOver, onStartAnew)),
        parameter: new MessageBox.Parameter(textIdYes: "ACCOUNT_REFUSED_BUTTON_NEW", textIdNo: "TITLE_BUTTON_TAKE_OVER"));
}
