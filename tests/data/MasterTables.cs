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
        host.StepUntil(() => store.readyLocal);
        store.LoadMasterData();
        host.StepUntil(() => store.ready);
        Database.DebugSetting.useLocalMasterData = false;
        return store;
    }
}
