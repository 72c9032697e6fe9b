using System;
using App.Network.Entity.WalkStone;
using App.Network.Entity.WalkStoneShop;

namespace App.Network.Service.My;

/// <summary>The shop that sells walk stones for money.</summary>
public sealed class MyWalkStonesShop() : MyRequest("/my/walkStonesShop")
{
    /// <param name="age">The buyer's, which limits what is sold.</param>
    /// <param name="onSuccess">Takes the packs.</param>
    public void Get(int age, Action<Product[]>? onSuccess)
    {
        Begin(query: $"age={age}");
        GetJson(Values(onSuccess), null);
    }

    /// <summary>Hands in the store's proof that a pack is paid for.</summary>
    /// <param name="purchaseProduct">The pack and the proof.</param>
    /// <param name="onSuccess">Takes the player's walk stones.</param>
    /// <param name="onFailure">Whatever went wrong; the purchase can be handed in again later, and no dialog tells of it.</param>
    public void Post(PurchaseProduct purchaseProduct, Action<WalkStone>? onSuccess, Action? onFailure)
    {
        Begin();
        PostJson(purchaseProduct, Data(onSuccess), Claim(onFailure, _ => true), nonRetry: true);
    }
}
