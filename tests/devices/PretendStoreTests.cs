/*
 * Plays purchases through the pretend store, from the question at the till to handing out the
 * goods. Enter puts a till in place that only keeps the answer callback, so a test decides when
 * and how a payment ends by calling m_Buyer. The store's events are written to m_Told as short
 * lines, and their order is what the tests compare. Look asks what is held and adds a line for it.
 */
using System;
using System.Collections.Generic;
using System.Globalization;
using System.IO;
using System.Linq;
using Engine;
using Xunit;

namespace Tests;

public sealed class PretendStoreTests : EngineTest
{
    private const string Pack = "walkstone_50";
    private readonly List<string> m_Told = [];
    private readonly List<StorePurchase> m_Bought = [];
    private readonly List<string> m_Records = [];
    /// <summary>
    /// Set when the till is asked about a purchase, so null after a purchase means that nobody was
    /// asked to pay.
    /// </summary>
    private Action<Payment>? m_Buyer;

    /// <summary>
    /// A pending purchase counts as bought but is not yet held. The failures without a reason end
    /// in a blank, since the message is empty.
    /// </summary>
    [Theory]
    [InlineData(PaymentOutcome.Paid, "bought Purchased", "held 1")]
    [InlineData(PaymentOutcome.PaidLater, "bought Pending", "held 0")]
    [InlineData(PaymentOutcome.Cancelled, "failed -1005 ", "held 0")]
    [InlineData(PaymentOutcome.Refused, "failed 6 no money", "held 0")]
    public void TheBuyerHearsHowItEnded(PaymentOutcome outcome, string told, string held)
    {
        Enter();
        Host.Devices.Store.PurchaseProduct(Pack);
        m_Buyer!(new Payment(outcome, outcome == PaymentOutcome.Refused ? "no money" : ""));
        Look();
        Assert.Equal(["ready", told, held], m_Told);
    }

    /// <summary>
    /// The late payment has become a held purchase after the restart. Buying the pack again then
    /// reports that purchase without asking the till, and only consuming it makes room for a new
    /// one.
    /// </summary>
    [Fact]
    public void WhatIsPaidWaitsThroughEveryEndUntilItIsHandedOut()
    {
        Enter();
        Host.Devices.Store.PurchaseProduct(Pack);

        // The game is gone before it hears of the payment.
        m_Buyer!(new Payment(PaymentOutcome.PaidLater));
        Restart();
        Enter();
        Look();
        m_Buyer = null;
        Host.Devices.Store.PurchaseProduct(Pack);
        Step();
        Assert.Null(m_Buyer);
        Host.Devices.Store.ConsumeProduct(Pack);
        Host.Devices.Store.ConsumeProduct(Pack);
        Look();
        Assert.Equal(["ready", "ready", "held 1", "bought Purchased", "handed out", "nothing to hand out", "held 0"], m_Told);
        Host.Devices.Store.PurchaseProduct(Pack);
        m_Buyer!(new Payment(PaymentOutcome.Paid));
        Step();
        // The new purchase has a token of its own. It alone produced a record to verify; the pack
        // that was already held did not.
        Assert.Equal(2, m_Bought.DistinctBy(purchase => purchase.Token).Count());
        Assert.Contains(m_Bought[^1].Token, Assert.Single(m_Records), StringComparison.Ordinal);
    }

    /// <summary>
    /// After Unbind the payment is kept but no event is raised. The listeners stay attached, so
    /// initializing again tells a second "ready".
    /// </summary>
    [Fact]
    public void WhoHasLeftHearsNothingAndFindsThePurchaseLater()
    {
        Enter();
        Host.Devices.Store.PurchaseProduct(Pack);
        Host.Devices.Store.Unbind();
        m_Buyer!(new Payment(PaymentOutcome.Paid));
        Step();
        Host.Devices.Store.Initialize("");
        Look();
        Assert.Equal(["ready", "ready", "held 1"], m_Told);
    }

    [Fact]
    public void WhatCannotBeKeptIsNotBought()
    {
        Enter();
        Host.Devices.Store.PurchaseProduct(Pack);

        // Nothing can be written where a folder stands.
        Directory.CreateDirectory(Path.Combine(DataFolder, "preferences.json", "in the way"));
        m_Buyer!(new Payment(PaymentOutcome.Paid));
        Look();
        // The failure has the code of a refused payment but no message, and the error that was
        // logged is the trace of the failed write.
        Assert.Equal(["ready", "failed 6 ", "held 0"], m_Told);
        Assert.Single(Errors);
    }

    /// <summary>
    /// Listeners come before Initialize, or "ready" would be missed. Call it once for each run of
    /// the game: a second call on the same store would write each line twice.
    /// </summary>
    private void Enter()
    {
        IStore store = Host.Devices.Store;
        Host.Devices.Till = (_, answer) => m_Buyer = answer;
        store.BillingSupported += () => m_Told.Add("ready");
        store.QuerySucceeded += (purchases, _) => m_Told.Add($"held {purchases.Length}");
        store.PurchaseFailed += (message, reason) => m_Told.Add(string.Create(CultureInfo.InvariantCulture, $"failed {reason} {message}"));
        store.ConsumeSucceeded += _ => m_Told.Add("handed out");
        store.ConsumeFailed += _ => m_Told.Add("nothing to hand out");
        store.PurchaseAwaitsVerification += (record, _) => m_Records.Add(record);
        store.PurchaseSucceeded += purchase =>
        {
            m_Told.Add($"bought {purchase.State}");
            m_Bought.Add(purchase);
        };
        store.Initialize("");
        Step();
    }

    /// <summary>
    /// Asks for an unknown product as well, which must not add to the number held.
    /// </summary>
    private void Look()
    {
        Host.Devices.Store.QueryInventory(["another", Pack]);
        Step();
    }
}
