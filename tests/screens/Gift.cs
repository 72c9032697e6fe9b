using System;
using App.Network;
using App.Network.Entity.Debug;
using App.Network.Service;

namespace Tests;

/// <summary>Something out of nothing, from a server for developers.</summary>
internal sealed class Gift(string kind) : ResourceRequest(NetworkConfig.GetEapiEndpoint(), "/debug/" + kind)
{
    /// <summary>Plays on until the player has it.</summary>
    public static void Give(int id, int count, Action<Func<bool>> stepUntil) => Give("addItem", new ItemAdding { id = id, count = count }, stepUntil);

    /// <summary>The same with walk stones.</summary>
    public static void GiveStones(int count, Action<Func<bool>> stepUntil) => Give("addFreeWalkStone", new FreeWalkStone { freeWalkStoneCount = count }, stepUntil);

    private static void Give<T>(string kind, T gift, Action<Func<bool>> stepUntil)
        where T : class
    {
        bool isGiven = false;
        Gift request = new(kind);
        request.Begin();
        request.PostJson(gift, request.Nothing(() => isGiven = true), null);
        stepUntil(() => isGiven);
    }
}
