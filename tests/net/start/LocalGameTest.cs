using System;
using App.General;
using App.Network;
using App.Network.Service.Login;
using App.Network.Service.Meta;
using App.Network.Service.Users;
using App.Work;
using App.ZanuAccount;

namespace Tests;

/// <summary>Base of tests in which the game plays against a local server, one request after the other as at a start.</summary>
public abstract class LocalGameTest : GameTest, IDisposable
{
    public new virtual void Dispose()
    {
        NetworkConfig.Server = "";
        base.Dispose();
    }

    void IDisposable.Dispose() => Dispose();

    /// <summary>From the account to the login.</summary>
    protected void Enter(string server)
    {
        NetworkConfig.Server = server;
        StartGameAt("Notice");
        AppManager.instance!.InitializeGame();
        if (ZanuAccountManager.GetUserSession().Length == 0)
        {
            ZanuAccountManager.CreateAccount();
            StepUntil(() => ZanuAccountManager.CreateAccountStatus() == ZanuAccountManager.Status.Success);
        }

        Ask(done => new Meta().Get(versions =>
        {
            UserData.instance.masterDataVersion = versions.masterDataVersion;
            done();
        }));
        MasterTables.Load(Host, local: false);
        Ask(done => new Users().Get(_ => done()));
        Ask(done => new Login().Post(_ => done()));
        GameWork.instance!.InitializeWork();
    }

    /// <summary>Sends a request and waits for its success; a dialog in its stead fails the test.</summary>
    protected void Ask(Action<Action> send)
    {
        bool isDone = false;
        send(() => isDone = true);
        StepUntil(() => isDone || NetworkWindow.instance!.showWindow);
        Xunit.Assert.True(isDone, "A dialog tells of an error.");
    }

    protected void StepUntil(Func<bool> condition) => MasterTables.StepUntil(Host, condition);
}
