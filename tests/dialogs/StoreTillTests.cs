/*
 * Tests the store's till against a fake server that offers a single product. Each way out, by
 * button or back key, must give the caller exactly one outcome, and a product the server doesn't
 * list must be refused without opening a window. The constructor points the network at the server,
 * and Dispose undoes that before the base class cleans up.
 */
using System;
using System.Collections.Generic;
using App.Network;
using App.UI;
using Engine;
using Fwk.Scene;
using Xunit;

namespace Tests;

public sealed class StoreTillTests : DialogTest, IDisposable
{
    private readonly FakeServer m_Server = new()
    {
        Respond = _ => Answer.Data("""{"values":[{"productId":"walkstone_50","nameText":"きんちゃく袋","walkStoneNum":"50","purchasePrice":650}]}"""),
    };

    public StoreTillTests()
    {
        NetworkConfig.Server = m_Server.Address;
        Host.Devices.HasMishaps = true;
    }

    void IDisposable.Dispose()
    {
        NetworkConfig.Server = "";
        m_Server.Dispose();
        // Calls the inherited method, not itself: an explicit interface member can't be reached by
        // its plain name.
        Dispose();
    }

    /// <summary>The shop behind the till holds the back key until it has its answer.</summary>
    [Theory]
    [InlineData("BuyButton", PaymentOutcome.Paid)]
    [InlineData("CancelButton", PaymentOutcome.Cancelled)]
    [InlineData("RefuseButton", PaymentOutcome.Refused)]
    [InlineData("LaterButton", PaymentOutcome.PaidLater)]
    [InlineData("Escape", PaymentOutcome.Cancelled)]
    public void EveryWayOutAnswersOnce(string way, PaymentOutcome outcome)
    {
        List<PaymentOutcome> outcomes = [];
        // The till must receive the back key even while its caller holds it.
        using (BackKey.Hold())
        {
            StoreTill.Show("walkstone_50", payment => outcomes.Add(payment.Outcome));
            StepUntil(() => GameObject.Find("BuyButton") is not null);
            Assert.Equal("650円", GameObject.Find("Price")!.GetComponent<Text>()!.Content);
            // The second pass presses the back key again to provoke a second answer. A button is
            // tapped only once, as it may be gone by then.
            for (int i = 0; i < 2; i++)
            {
                if (way == "Escape")
                {
                    Host.Hit(Key.Escape);
                }
                else if (i == 0)
                {
                    Host.Tap(way);
                }

                Step();
            }
        }

        WaitUntilClosed();
        // A list and not a single value, so that a repeated answer would show.
        Assert.Equal([outcome], outcomes);
        AssertBackKeyIsFree();
    }

    [Fact]
    public void WhatIsNotOnSaleOpensNoTill()
    {
        Payment payment = default;
        StoreTill.Show("walkstone_7", answer => payment = answer);
        StepUntil(() => payment.Outcome == PaymentOutcome.Refused);
        // The refusal must carry a message, since no window opens to explain it.
        Assert.NotEmpty(payment.Message);
        Assert.Empty(OpenDialogs);
    }
}
