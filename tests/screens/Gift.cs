using System;
using App.Network.Entity.Debug;
using App.Network.Service.Debug;

namespace Tests;

/// <summary>Gives the player things, by a server for developers.</summary>
internal static class Gift
{
    /// <summary>Plays on until the player has it.</summary>
    public static void Give(int id, int count, Action<Func<bool>> stepUntil)
    {
        bool isGiven = false;
        new DebugAddItem().Post(id, count, () => isGiven = true);
        stepUntil(() => isGiven);
    }

    /// <inheritdoc cref="Give"/>
    public static void GiveStones(int count, Action<Func<bool>> stepUntil)
    {
        bool isGiven = false;
        new DebugAddFreeWalkStone().Post(new FreeWalkStone { freeWalkStoneCount = count }, _ => isGiven = true);
        stepUntil(() => isGiven);
    }
}
