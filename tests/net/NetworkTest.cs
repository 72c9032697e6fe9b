using System;
using App.Network;
using App.ZanuAccount;
using Engine;
using Fwk.Network;

namespace Tests;

/// <summary>Base of tests that talk with a server over HTTP, without the rest of the game.</summary>
public abstract class NetworkTest : EngineTest, IDisposable
{
    protected NetworkTest()
    {
        NetworkConfig.Server = Server.Address;
        GameObject managers = new("Managers");
        managers.AddComponent<ConnectionManager>();
        managers.AddComponent<App.General.TimeManager>();
        managers.AddComponent<NetworkWindow>();
        NetworkWindow.Create();
    }

    private protected FakeServer Server { get; } = new();

    void IDisposable.Dispose()
    {
        ZanuAccountManager.Destroy();
        Server.Dispose();
        Dispose();
    }

}
