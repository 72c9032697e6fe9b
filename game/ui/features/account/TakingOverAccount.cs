using System;

namespace App.General;

/// <summary>Lets the player log in to an account of another device, which then takes this one's place. There is no account service yet.</summary>
public static class TakingOverAccount
{
    /// <param name="onSuccess">The account was taken over; the game must start anew.</param>
    /// <param name="onFailure">The player has cancelled.</param>
    public static void Execute(Action? onSuccess, Action? onFailure) => onFailure?.Invoke();
}
