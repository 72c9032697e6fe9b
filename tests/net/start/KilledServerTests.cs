/*
 * Sells and buys against a server that a background task keeps killing, while counting what the
 * player ought to own. Trade picks one transaction from the counters and changes potions, stones
 * and sales only after the request has succeeded. Persist, and the loop for stone packs, hold on
 * until that success comes. At the end Read asks the server for its figures, which must equal the
 * counters, so a request applied twice or lost after its answer shows as a difference.
 */
using System;
using System.Globalization;
using System.Linq;
using System.Threading.Tasks;
using App.General;
using App.Network;
using App.Network.Service.Debug;
using App.Network.Service.My;
using App.ZanuAccount;
using Xunit;

namespace Tests;

/// <summary>The player trades without a pause while the server is killed again and again. KILLS says how often; a few times unless it is set.</summary>
public sealed class KilledServerTests : GameTest, IDisposable
{
    private const int Potion = 310000001;
    private const int PotionSet = 455000002;
    private const int PotionsInSet = 5;
    private const int StonesForSet = 8;
    private const int StonePack = 457000002;
    private const int StonesInPack = 10;

    /// <summary>The month's purse has no more.</summary>
    private const int MostPacks = 37;

    /// <summary>
    /// The server starts with this field, before the test body runs, so its address is known when
    /// the game is pointed at it.
    /// </summary>
    private readonly ServerProcess m_Server = new();
    private int m_Potions;
    private int m_Stones;
    private int m_Sold;
    /// <summary>
    /// Counts the packs begun, not those paid: it also numbers the proofs, so no two purchases
    /// share one.
    /// </summary>
    private int m_Packs;

    /// <summary>
    /// The class names IDisposable again so that a call through the interface lands here; the
    /// inherited Dispose alone would leave the server process running.
    /// </summary>
    void IDisposable.Dispose()
    {
        Dispose();
        m_Server.Dispose();
    }

    [Fact]
    public void WhatWasAnsweredHappensOnceWhateverBecomesOfTheServer()
    {
        int kills = int.Parse(Environment.GetEnvironmentVariable("KILLS") ?? "3", CultureInfo.InvariantCulture);
        NetworkConfig.Server = m_Server.Address;
        StartGameWithoutScreen();
        AppManager.instance!.InitializeGame();
        ZanuAccountManager.CreateAccount();
        StepUntil(() => ZanuAccountManager.CreateAccountStatus() == ZanuAccountManager.Status.Success);
        Persist(done => GameWorkUpdater.CreatePlayer("はる", 109010101, _ => done(), null));
        (int gold, m_Potions, m_Stones) = Read();
        int price = 0;

        Task killing = m_Server.KillAgainAndAgain(kills);
        // One sale is needed even when the killing ends early or KILLS is 0, as the price is
        // learned from it.
        while (!killing.IsCompleted || m_Sold == 0)
        {
            Trade();
            // The first sale gives the price: gold going from 1000 to 1050 means 50, and 20 sales
            // must then end at 2000. Later rounds with one sale skip the reading, since the price
            // is no longer 0.
            if (m_Sold == 1 && price == 0)
            {
                price = Read().Gold - gold;
            }
        }

        // An exception in the background task would otherwise go unnoticed; here a failed restart
        // fails the test with its message.
        Assert.True(killing.IsCompletedSuccessfully, killing.Exception?.Message);
        Assert.Equal(kills, m_Server.Kills);
        Assert.Equal((gold + (m_Sold * price), m_Potions, m_Stones), Read());
    }

    /// <summary>Sells a potion, buys new ones, or buys the walk stones for them; when the purse is empty he is given some.</summary>
    private void Trade()
    {
        // Potions go first, then stones, so the trade never runs dry. Four packs of 10 stones pay
        // for exactly five sets of 8, which are 25 potions.
        if (m_Potions > 0)
        {
            Persist(done => new MyInventory().SellPost([new() { id = Potion, count = 1 }], done, null));
            m_Potions--;
            m_Sold++;
        }
        else if (m_Stones >= StonesForSet)
        {
            Persist(done => new MyBillingItemsShop().Post(new() { id = PotionSet }, _ => done(), null));
            m_Stones -= StonesForSet;
            m_Potions += PotionsInSet;
        }
        else if (m_Packs == MostPacks)
        {
            Persist(done => new DebugAddFreeWalkStone().Post(new() { freeWalkStoneCount = StonesInPack }, _ => done()));
            m_Stones += StonesInPack;
        }
        else
        {
            // No dialog offers a purchase again: its proof is handed in until it is taken.
            string proof = $"proof {++m_Packs}";
            // A failure sets only isAnswered, so the loop sends the same proof again; success sets
            // both and ends it. The stones are added once, after the loop, however many attempts
            // it took.
            for (bool isDone = false; !isDone;)
            {
                bool isAnswered = false;
                new MyWalkStonesShop().Post(new() { id = StonePack, purchaseToken = proof, age = 30 }, _ => isDone = isAnswered = true, () => isAnswered = true);
                StepUntil(() => isAnswered);
            }

            m_Stones += StonesInPack;
        }
    }

    private (int Gold, int Potions, int Stones) Read()
    {
        (int gold, int potions, int stones) = (0, 0, 0);
        Persist(done => new MyPlayer().Get(answer =>
        {
            gold = answer.player!.gold;
            done();
        }, null));
        Persist(done => new MyInventory().GetPaging(MyInventory.Filter.Tool, (items, _) =>
        {
            // Adds up all entries of the potion; with none in the bag the sum is 0.
            potions = items.Where(item => item.id == Potion).Sum(item => item.bagCount);
            done();
        }, 100, 0));
        Persist(done => new MyWalkStones().Get(answer =>
        {
            stones = int.Parse(answer.freeWalkStone, CultureInfo.InvariantCulture) + int.Parse(answer.paidWalkStone, CultureInfo.InvariantCulture);
            done();
        }));
        return (gold, potions, stones);
    }

    /// <summary>Tries again as often as the dialog offers it, as a player does.</summary>
    private void Persist(Action<Action> send)
    {
        bool isDone = false;
        // Sent only once from here. Later attempts come from the game when its dialog is closed,
        // and they end in the same callback.
        send(() => isDone = true);
        while (!isDone)
        {
            // The dialog is left open while the server is down, so that a new attempt isn't spent
            // on a dead process.
            StepUntil(() => isDone || (m_Server.IsUp && Touching.CanTap("CloseButton")));
            if (!isDone)
            {
                Host.Tap("CloseButton");
            }
        }
    }
}
