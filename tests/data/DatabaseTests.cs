using System.Collections;
using System.Collections.Generic;
using System.Linq;
using System.Reflection;
using App.Data;
using Xunit;

namespace Tests;

public sealed class DatabaseTests : EngineTest
{
    [Fact]
    public void ServerFilesAndLocalTablesGiveEqualRecords()
    {
        List<string> fromServer = Dump(MasterTables.Load(Host, local: false));
        Database.Destroy();
        Step();
        List<string> fromGame = Dump(MasterTables.Load(Host, local: true));

        Assert.True(fromServer.Count > 1500);
        Assert.Equal(fromServer, fromGame);
        Assert.Empty(Errors);
    }

    /// <summary>Every table's rows as text, in their order.</summary>
    private static List<string> Dump(Database store) =>
    [
        .. typeof(Database).GetFields(BindingFlags.NonPublic | BindingFlags.Instance)
            .Where(field => field.GetValue(store) is IDictionary)
            .SelectMany(field => ((IDictionary)field.GetValue(store)!).Values.Cast<object>().Select(row => $"{field.Name}: {row}")),
    ];
}
