using System;
using App.Data;
using Engine;

namespace Tests;

/// <summary>Gives a test the store with the demo's master tables.</summary>
internal static class MasterTables
{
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

    /// <summary>Gives files and other threads up to ten seconds.</summary>
    public static void StepUntil(EngineHost host, Func<bool> condition)
    {
        for (int i = 0; i < 10_000 && !condition(); i++)
        {
            host.Step();
            System.Threading.Thread.Sleep(1);
        }

        if (!condition())
        {
            throw new TimeoutException();
        }
    }
}
