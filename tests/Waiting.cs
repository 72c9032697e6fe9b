using System;
using System.Threading;
using Engine;
using Fwk.Network;

namespace Tests;

/// <summary>Steps frames until something has happened, however busy the machine is.</summary>
internal static class Waiting
{
    private static readonly TimeSpan s_Patience = TimeSpan.FromMinutes(3);

    public static void StepUntil(this EngineHost host, Func<bool> condition)
    {
        DateTime end = DateTime.UtcNow + s_Patience;
        while (!condition())
        {
            if (DateTime.UtcNow > end)
            {
                throw new TimeoutException();
            }

            host.Step();

            // Requests give up by the game's clock, which runs far ahead of a busy machine's.
            Thread.Sleep(IsAnswerLate() ? 5 : 1);
        }
    }

    private static bool IsAnswerLate() =>
        ConnectionManager.instance?.GameObject.GetComponentsInChildren<Connector>().Exists(static connector => connector.waitedTime > 3) == true;
}
