using System;
using App.Network.Service.My;
using Engine;

namespace Tests;

/// <summary>Base of the pictures of the screens where the player looks after his things.</summary>
public abstract class InventoryLookTest : ScreenLookTest
{
    /// <summary>Touches something as soon as nothing lies over it, and waits for what comes of it.</summary>
    protected void Tap(string name) => PlayUnseen(() =>
    {
        StepUntil(() => Touching.CanTap(name));
        Host.Tap(name);
        Step(40);
    });

    protected void Touch(GameObject target, bool isLong = false) => PlayUnseen(() =>
    {
        Host.Input.Press(0, Touching.GetPlace(target));
        Step(isLong ? 60 : 1);
        Host.Release();
        Step(40);
    });

    /// <summary>Fills the first pocket, and puts on a sword and a charm.</summary>
    protected void Dress(int inPocket, int sword, int charm)
    {
        Ask(done => new MyPlayerPockets().Put([new() { slot = 1, id = inPocket, count = 3 }], done));
        Ask(done => new MyPlayerWeaponAndOrbs().Put(new() { weapon = sword }, done));
        Ask(done => new MyPlayerProtectorAndAccessories().Put(new() { accessories = [new() { slot = 1, id = charm }] }, done));
        Ask(done => App.General.GameWorkUpdater.GetPlayer(done, null));
    }

    protected void Ask(Action<Action> ask)
    {
        bool isDone = false;
        ask(() => isDone = true);
        StepUntil(() => isDone);
    }
}
