/*
 * Buys packs of 50 walk stones, breaks the purchase off at different points and checks that the
 * server credits each pack once. Buy runs the whole purchase, while Pay stops when the store has
 * given its receipt. PlayAnew restarts the game, which has to finish what was left open.
 * CountStones asks the server, and CountPurchases the store, so both sides can be compared. The
 * counts within a test add up from the first one.
 */
using App.General;
using App.Network.Entity.WalkStoneShop;
using App.Network.Service.My;
using App.Purchase;
using App.Work;
using Engine;
using Xunit;

namespace Tests;

/// <summary>Buys walk stones at the pretend store, with the real servers behind the game.</summary>
public sealed class WalkStonePurchaseTests : ServedGameTest
{
    private const string Pack = "walkstone_50";
    private const int PackId = 457000003;
    /// <summary>
    /// Holds what the callbacks told last. An empty text means that no answer has come.
    /// </summary>
    private string m_Told = "";

    [Fact]
    public void WhatIsPaidArrivesOnceHoweverThePurchaseBreaksOff()
    {
        Play();
        long stones = CountStones();
        // The text is the reason, a space and the error, which is empty here.
        Assert.Equal("Cancel ", Buy("CancelButton"));
        Assert.Equal("50 bought", Buy("BuyButton"));

        // The game is killed when the store has the money and the server doesn't know yet; then before the store knows that it does.
        Pay();
        PlayAnew();
        // The count was taken before both purchases: 50 bought above and 50 restored after the
        // restart.
        Assert.Equal(stones + 100, CountStones());
        string token = Pay();
        bool isPosted = false;
        // Posts the receipt straight to the server, so the stones are credited while the store
        // still holds the purchase as unfinished.
        new MyWalkStonesShop().Post(new PurchaseProduct { id = PackId, age = 20, purchaseToken = token }, _ => isPosted = true, null);
        StepUntil(() => isPosted);
        PlayAnew();
        // Only 50 more: the restart meets the purchase again but must not credit it twice.
        Assert.Equal(stones + 150, CountStones());

        Host.Devices.HasMishaps = true;
        Assert.Equal("DefferdPurchase ", Buy("LaterButton"));
        // The count is checked after two restarts, by which time the deferred purchase must have
        // arrived, and just once.
        PlayAnew();
        PlayAnew();
        Assert.Equal(stones + 200, CountStones());
        Assert.Empty(Errors);
    }

    /// <summary>What developers need to try the restoring of purchases.</summary>
    [Fact]
    public void APurchaseCanBeLeftAtTheStoreAndForgottenThere()
    {
        Play();
        long stones = CountStones();
        PurchaseUtilities.DebugIncompletePurchaseWalkStone(Pack, PackId, _ => m_Told = "kept", null);
        Answer("BuyButton");
        StepUntil(() => m_Told == "kept");
        // The server has credited the pack, yet the store still lists the purchase.
        Assert.Equal((stones + 50, 1), (CountStones(), CountPurchases()));

        PurchaseUtilities.DebugForceFinishTransactions(() => m_Told = "forgotten");
        StepUntil(() => m_Told == "forgotten");
        Assert.Equal(0, CountPurchases());
        // The purchase must leave the foreground event switched on.
        Assert.True(AppManager.instance!.enableForegroundEvent);
    }

    private void Play()
    {
        StartGame();
        StepToFreeMap();
    }

    private void PlayAnew()
    {
        Restart();
        Play();
    }

    /// <summary>Only at the store. Gives its receipt.</summary>
    private string Pay()
    {
        string token = "";
        // The callback just keeps the receipt, so the server learns nothing of this purchase here.
        PurchaseManager.instance!.PurchaseProduct(Pack, (receiptToken, _) => token = receiptToken, null);
        Answer("BuyButton");
        StepUntil(() => token.Length > 0);
        return token;
    }

    /// <summary>Those that the store hasn't forgotten.</summary>
    private int CountPurchases()
    {
        // Null means no answer yet, which keeps it apart from an answer of 0.
        int? count = null;
        PurchaseManager.instance!.GetUnfinishedTransactions([Pack], purchases => count = purchases.Length);
        StepUntil(() => count is not null);
        return count!.Value;
    }

    /// <summary>As the server has them.</summary>
    private long CountStones()
    {
        bool isTold = false;
        // Reads the stones anew into GameWork, whose value could otherwise be from before the
        // purchase.
        GameWorkUpdater.GetWalkStone(() => isTold = true);
        StepUntil(() => isTold);
        return GameWork.instance!.walkStone;
    }

    private string Buy(string button)
    {
        // An old text would end the wait below at once.
        m_Told = "";
        PurchaseUtilities.PurchaseWalkStone("きんちゃく袋", 650, Pack, PackId, 20, stones => m_Told = $"{stones.paidWalkStone} bought", (reason, error) => m_Told = $"{reason} {error}");
        Answer(button);
        StepUntil(() => m_Told.Length > 0);
        Assert.True(AppManager.instance!.enableForegroundEvent);
        return m_Told;
    }

    private void Answer(string button)
    {
        // The store's window takes some frames to appear.
        StepUntil(() => GameObject.Find(button) is not null);
        Host.Tap(button);
    }
}
