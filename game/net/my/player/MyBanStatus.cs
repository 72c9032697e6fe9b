using System;

namespace App.Network.Service.My;

/// <summary>What the player is warned of.</summary>
public sealed class MyBanStatus() : MyRequest("/my/banStatus")
{
    /// <summary>The player has read the warning.</summary>
    public void WarningDelete(Action? onSuccess)
    {
        // The servers know this address with two slashes.
        Begin("/warning");
        DeleteJson(Nothing(onSuccess), null);
    }
}
