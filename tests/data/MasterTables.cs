using System;
using System.Threading;
using App.Data;
using Engine;
using Fwk.Network;

namespace Tests;

/// <summary>Gives a test the store with the demo's master tables.</summary>
internal static class MasterTables
{
    private static readonly TimeSpan s_Patience = TimeSpan.FromMinutes(3);

    /// <summary>Makes the store and steps frames until every table is in.</summary>
    public static Database Load(EngineHost host, bool local = true)
    {
        Database.DebugSetting.useLocalMasterData = local;
        Database.Create();
        Database store = Database.instance!;
        StepUntil(host, () => store.readyLocal);
        store.LoadMasterData();
        StepUntil(host, () => store.ready);
        Database.DebugSetting.useLocalMasterData = false;
        return store;
    }

    /// <summary>Steps frames until something has happened, however busy the machine is.</summary>
    public static void StepUntil(EngineHost host, Func<bool> condition)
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
