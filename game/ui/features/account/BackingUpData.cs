using System;

namespace App.General;

/// <summary>Lets the player register a mail address, by which another device can take the account over. There is no account service yet.</summary>
public static class BackingUpData
{
    /// <param name="onSuccess">The address is registered.</param>
    /// <param name="onFailure">The player has cancelled.</param>
    public static void Execute(Action? onSuccess, Action? onFailure) => onFailure?.Invoke();

    /// <summary>Ends it, wherever it is.</summary>
    public static void Dispose()
    {
    }
}
