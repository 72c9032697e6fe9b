/*
 * Plays purchases through the market's screens and holds the game's own numbers against the
 * server's. Each test comes in by GoShopping, turns to a page by touch and buys with Buy, which
 * finds a row by product id and touches the answers in turn. AskServer reads what the server has,
 * Work what the game believes, and AssertAgreement compares them. Server.Trouble spoils or refuses
 * requests to a path, and PlayAnew starts the game again to show what is still true afterwards.
 */
using System;
using System.Linq;
using System.Numerics;
using App.Sequence.PurchaseShop;
using Engine;
using Fwk.Graphics;
using Server;
using Server.Rules;
using Xunit;

namespace Tests;

/// <summary>Buys in the wonder market, with the real servers and the pretend store behind the game.</summary>
public sealed class MarketTests() : ShoppingTest("")
{
    private const int SmallPack = 457000002;
    private const int PotionSet = 455000002;
    private const int KeySet = 455000003;
    private const int OneSlot = 452000001;

    [Fact]
    public void WalkStonesBecomeItemsAndRoomAndAllIsThereTheNextDay()
    {
        (_, _, long stones, int potions) = AskServer();
        GoShopping("PurchaseShop", "PurchaseShop");
        EnterStore();

        // Nobody pays, and still there are all the ways in which a payment ends.
        Host.Devices.HasMishaps = true;
        Buy(SmallPack, "CancelButton");
        Buy(SmallPack, "RefuseButton", "CloseButton");
        // Neither the cancelled payment nor the refused one may bring a stone.
        Assert.Equal(stones, AskServer().Stones);
        Buy(SmallPack, "BuyButton", "CloseButton");
        Buy(457000003, "BuyButton", "CloseButton");
        // The small pack brings 10 stones, as the later checks also expect, and 457000003 the
        // other 50.
        stones += 60;
        Assert.Equal(stones, Work.walkStone);
        Touch("BackButton");

        Touch("ItemGold");
        Buy(PotionSet, "Purchase/YesButton", "CloseButton");
        // The set costs 8 stones and holds 5 potions.
        Assert.Equal((stones - 8, potions + 5), (AskServer().Stones, AskServer().Count));
        Touch("BackButton");
        Touch("TreasureBoxSlot");
        Buy(OneSlot, "Purchase/YesButton", "CloseButton");
        Assert.Equal("0/5", Read("CountBox/Number"));
        Host.Hit(Key.Escape);
        Touch("View/Bag");
        Touch("StoneQuestion/YesButton");
        Touch("CloseButton");
        StepUntil(() => Read("MenuCount/Number").EndsWith("/50"));
        // Of the 60 stones gained, 33 are spent: 8 for the set, 15 for the slot and 10 for room in
        // the bag. That leaves 27 more than at the start.
        Assert.Equal(stones - 8 - 15 - 10, Work.walkStone);
        AssertAgreement();

        // What is confirmed later comes with the next day.
        EnterStore();
        Buy(SmallPack, "LaterButton", "CloseButton");
        (int Gold, int Points, long Stones, int Count) evening = AskServer();
        // The evening's numbers are taken after the purchase and before the restart. Had the 10
        // stones come at once, they would be in there already, and the sum expected below would be
        // 10 too high.
        PlayAnew();
        Assert.Equal(evening with { Stones = evening.Stones + 10 }, AskServer());
        Assert.Equal(50, Work.maxInventoryCount);
        AssertAgreement();
        Assert.Empty(Errors);
    }

    [Theory]
    [InlineData(Breakdown.LostAnswer)]
    [InlineData(Breakdown.NoAnswer)]
    public void ASetIsPaidOnceHoweverImpatientThePlayerIs(Breakdown breakdown)
    {
        // Enough to pay for the set more than once, so a second payment would show as 16 stones
        // gone and not be hidden by a refusal.
        GiveStones(100);
        (_, _, long stones, int potions) = AskServer();
        GoShopping("PurchaseShop", "PurchaseShop");
        Touch("ItemGold");
        StepUntil(() => Find(PotionSet) is not null);
        Step(30);
        // Places are noted while the buttons can be found, because the pokes later go to points on
        // the screen and must land there whatever lies on top by then.
        Vector2 buy = Touching.GetPlace(Find(PotionSet)!.GameObject.GetComponentInChildren<Button>()!.GameObject);
        Vector2 back = Touching.GetPlace(Host.FindShown("BackButton"));
        Buy(PotionSet);
        StepUntil(() => GameObject.Find("Purchase") is not null);
        Step(30);
        Vector2 yes = Touching.GetPlace(Host.FindShown("Purchase/YesButton"));
        // Set just before the tap, so that it meets the request of this purchase.
        Server.Trouble.Break("/billingItemsShop", breakdown);
        Host.Tap("Purchase/YesButton");
        // Five pokes, each followed by Escape, come while the purchase is still unsettled. None of
        // them may buy again or leave the shop.
        foreach (Vector2 place in (Vector2[])[yes, buy, back, yes, buy])
        {
            Poke(place);
            Host.Hit(Key.Escape);
        }

        // Closes a dialog whenever one asks for it, without counting on how many there are, until
        // the game's own stones change.
        StepUntil(() =>
        {
            if (StartPlayer.IsWanted("CloseButton"))
            {
                Host.Tap("CloseButton");
            }

            return Work.walkStone != stones;
        });
        // Had one of the touches on the back button or one Escape counted, another screen would be
        // open now.
        Assert.Equal("PurchaseShop", Screen);
        Assert.Equal((stones - 8, potions + 5), (AskServer().Stones, AskServer().Count));
        AssertAgreement();
        Assert.Empty(Errors);
    }

    /// <summary>The game is gone after the payment, before the server or the player has heard of it.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(3)]
    public void WhatIsPaidArrivesOnceWhenTheGameIsGoneBeforeTheThanks(int frames)
    {
        long stones = AskServer().Stones;
        GoShopping("PurchaseShop", "PurchaseShop");
        EnterStore();
        Buy(SmallPack);
        Touch("BuyButton");
        // With 0 the game ends right after the touch, with 3 it has three more frames to get on
        // with the payment.
        Step(frames);
        PlayAnew();
        Assert.Equal(stones + 10, AskServer().Stones);
        // The first start brings the 10 stones. The second shows that the same payment isn't
        // counted again, which would make it 20.
        PlayAnew();
        Assert.Equal(stones + 10, AskServer().Stones);
        Assert.Empty(Errors);
    }

    [Fact]
    public void ARefusalSaysWhatThePlayerCanDo()
    {
        GoShopping("PurchaseShop", "PurchaseShop");
        Touch("ItemGold");

        // Too few stones: on to the store, and back to the page.
        Buy(PotionSet, "Purchase/YesButton", "YesButton");
        Touch("ButtonC");
        Buy(457000004, "BuyButton", "CloseButton");
        Host.Hit(Key.Escape);
        (Code Code, string Answer, string Next)[] refusals =
            [(Code.NoRoomInBag, "YesButton", "StoneQuestion/NoButton"), (Code.NoRoomForItem, "CloseButton", ""), (Code.NotOnSale, "CloseButton", ""), (Code.NotEnoughStones, "YesButton", "Age/CloseButton")];
        foreach ((Code code, string answer, string next) in refusals)
        {
            // Set anew in each round, right before the purchase that is to be refused.
            Server.Trouble.Refuse("/billingItemsShop", code);
            Buy(PotionSet, "Purchase/YesButton", answer);
            // An empty next means that the answer ends the matter on this page. The two others
            // lead on, to the question about the bag or to the age page, which must be closed
            // before the next round can touch the row.
            if (next.Length > 0)
            {
                Touch(next);
            }
        }

        // Four refusals in a row have cost nothing: the game still counts the 120 stones that it
        // had before them.
        Assert.Equal(120, Work.walkStone);
        AssertAgreement();

        // Keys hang with the others as soon as the player is back on the map.
        int keys = Work.treasureBoxKey;
        Buy(KeySet, "Purchase/YesButton", "CloseButton");
        Touch("BackButton");
        // Two steps lead back to the map. ItemGold shows that the first has arrived on the
        // market's front page, where the second touch belongs.
        StepUntil(() => GameObject.Find("ItemGold") is not null);
        Step(30);
        Touch("BackButton");
        WaitForScreen("Home");
        Assert.Equal(keys + 3, Work.treasureBoxKey);
        Assert.Empty(Errors);
    }

    /// <summary>
    /// Gives null while the row isn't there, so that StepUntil can ask again in each frame until
    /// its page has come.
    /// </summary>
    private static ListProduct? Find(int id) =>
        UIRoot.instance!.FindRoot(UIRoot.Main)!.GetComponentsInChildren<ListProduct>().FirstOrDefault(row => row.product.id == id);

    /// <summary>
    /// Needs the market's front page. ButtonC answers the question about age that comes before the
    /// packs.
    /// </summary>
    private void EnterStore()
    {
        Touch("View/WalkStone");
        Touch("ButtonC");
    }

    /// <summary>Touches its price, then each of the answers.</summary>
    private void Buy(int id, params string[] answers)
    {
        // The page may still be on its way, so this waits for the row and then names it after its
        // id, which gives Touch a path to it. With no answers given, it stops once the price is
        // touched, and the test deals with the window itself.
        StepUntil(() => Find(id) is not null);
        Find(id)!.GameObject.Name = $"{id}";
        Touch($"{id}/ButtonBuy");
        Array.ForEach(answers, Touch);
        Step(30);
    }
}
