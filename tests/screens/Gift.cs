using System;
using App.Network.Service.Debug;

namespace Tests;

/// <summary>Gives the player items, by a server for developers.</summary>
internal static class Gift
{
    /// <summary>Plays on until the player has it.</summary>
    public static void Give(int id, int count, Action<Func<bool>> stepUntil)
    {
        bool isGiven = false;
        new DebugAddItem().Post(id, count, () => isGiven = true);
        stepUntil(() => isGiven);
    }
}
