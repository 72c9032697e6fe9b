using System.Numerics;
using App.General;
using App.Network.Service.My;
using Engine;
using Fwk.Audio;
using Server;
using Server.Rules;
using Server.World;
using Xunit;

namespace Tests;

/// <summary>Trades in the town's shops, with the real servers behind the game.</summary>
public sealed class TownShopTests() : ShoppingTest("new player,,gold,5000,,,\nnew player,,points,2000,,,")
{
    private const int PotionPrice = 60;
    private const int Pole = 330000002;

    [Fact]
    public void AnEveningOfTradesAgreesWithTheServerAndWithTheNextDay()
    {
        OpenedBlocks.Open(OpenedBlocks.FindShops(PlaceKind.PointsShop, 1));
        Ask(done => GameWorkUpdater.GetPlayer(done, null));
        (int gold, int points, _, int potions) = AskServer();

        GoShopping("Shop", "MenuShop");
        Touch("ToolShop");
        WaitForScreen("ItemShop");
        Touch("00/More");

        // A step is heard as such, with no click besides.
        Step();
        const string sheet = "Sound/Resident/Android/CueSheet_System";
        Assert.Equal((true, false), (KitAudioManager.instance!.IsPlaying("SE_GAUGE", sheet), KitAudioManager.instance.IsPlaying("SE_DECIDE", sheet)));
        Touch("00/More");
        Touch("DecideButton");
        Touch("YesButton");
        StepUntil(() => Work.gold != gold);
        Assert.Equal((gold - (2 * PotionPrice), points, 0, potions + 2), AskServer() with { Stones = 0 });

        // The grid asks for the number. As many as there is room for, as some are in a pocket.
        Touch("Look");
        Touch("00/ListItem 00");
        Touch("ItemDetailWindow/Most");
        Touch("ItemDetailWindow/DecideButton");
        Touch("YesButton");
        gold = Work.gold;
        StepUntil(() => Work.gold != gold);
        int bought = (gold - Work.gold) / PotionPrice;
        Assert.Equal(potions + 2 + bought, AskServer().Count);
        AssertAgreement();
        Host.Hit(Key.Escape);
        WaitForScreen("MenuShop");

        Touch("VMPShop");
        WaitForScreen("ItemShop");
        Touch("00/More");
        Touch("DecideButton");
        Touch("YesButton");
        StepUntil(() => Work.vmp != points);
        AssertAgreement();
        Touch("BackButton");
        WaitForScreen("MenuShop");

        // A single thing is sold where the player stays, a list on the way home.
        Touch("SellButton");
        WaitForScreen("ItemShop");
        gold = Work.gold;
        Touch("00/ListItem 00");
        Touch("ItemDetailWindow/More");
        Touch("ItemDetailWindow/DecideButton");
        Touch("YesButton");
        StepUntil(() => Work.gold != gold);
        AssertAgreement();
        Touch("Look");
        Touch("01/Most");
        Touch("DecideButton");
        Touch("YesButton");
        WaitForScreen("Home");
        AssertAgreement();

        // Shopping achieves a quest, and the menu shows it.
        int quests = 0;
        Ask(done => new MyBadge().BadgeCountGet(MyBadge.Filter.All, count =>
        {
            quests = count.eventQuest + count.challengeQuest + count.dailyQuest;
            done();
        }));
        Assert.Equal(quests, Work.badgeQuestCount);
        Host.Hit(Key.Escape);
        Step(60);
        Assert.Equal("Home", Screen);

        (int Gold, int Points, long Stones, int Count) evening = AskServer();
        PlayAnew();
        Assert.Equal(evening, AskServer());
        AssertAgreement();
        Assert.Empty(Errors);
    }

    /// <summary>Whatever the player touches until the answer is there belongs to nothing.</summary>
    [Theory]
    [InlineData(Breakdown.LostAnswer)]
    [InlineData(Breakdown.NoAnswer)]
    public void ADealIsMadeOnceHoweverImpatientThePlayerIs(Breakdown breakdown)
    {
        (int gold, _, _, int potions) = AskServer();
        GoShopping("Shop", "MenuShop");
        Touch("ToolShop");
        WaitForScreen("ItemShop");
        Vector2 more = Touching.GetPlace(Host.FindShown("00/More"));
        Vector2 decide = Touching.GetPlace(Host.FindShown("DecideButton"));
        Vector2 back = Touching.GetPlace(Host.FindShown("BackButton"));
        Touch("00/More");
        Touch("DecideButton");
        StepUntil(() => GameObject.Find("YesButton") is not null);
        Vector2 yes = Touching.GetPlace(Host.FindShown("YesButton"));
        Server.Trouble.Break("/placeShop", breakdown);
        Host.Tap("YesButton");
        foreach (Vector2 place in (Vector2[])[yes, more, decide, back, more])
        {
            Poke(place);
            Host.Hit(Key.Escape);
        }

        StepUntil(() =>
        {
            Host.Step(0.05f);
            if (StartPlayer.IsWanted("CloseButton"))
            {
                Host.Tap("CloseButton");
            }

            return Work.gold != gold;
        });
        Assert.Equal("ItemShop", Screen);
        Assert.Equal((gold - PotionPrice, potions + 1), (Work.gold, AskServer().Count));
        Assert.Equal("0", Read("00/ActiveItem/Stepper/Count"));
        AssertAgreement();
        Assert.Empty(Errors);
    }

    /// <summary>The bag is made larger on the way, for walk stones that the player has yet to get.</summary>
    [Fact]
    public void WhatFoundNoRoomIsBoughtOnceThereIsSome()
    {
        (int gold, _, _, int poles) = AskServer(Pole);
        GoShopping("Shop", "MenuShop");
        Touch("WeaponShop");
        WaitForScreen("ItemShop");
        BuyWithoutRoom();
        Touch("YesButton");
        WaitForScreen("PurchaseShop");
        Assert.Equal(gold, Work.gold);

        // Who would rather not say how old he is, is back in the shop at once.
        Touch("Age/CloseButton");
        WaitForScreen("ItemShop");
        GiveStones(20);
        Vector2 back = Touching.GetPlace(Host.FindShown("BackButton"));
        Server.Trouble.Break("/inventory/expand", Breakdown.LostAnswer);
        BuyWithoutRoom();
        for (int i = 0; i < 5; i++)
        {
            Poke(back);
            Host.Hit(Key.Escape);
        }

        // The connection is back. One step was too small; that is told when the first has been read.
        Server.Trouble.Refuse("/placeShop", Code.NoRoomInBag);
        Touch("CloseButton");
        StepUntil(() => GameObject.Find("CloseButton") is null);
        Touch("CloseButton");
        Touch("YesButton");
        Touch("StoneQuestion/YesButton");
        Touch("CloseButton");
        StepUntil(() => Work.gold != gold);
        Assert.Equal((poles + 1, 0), (AskServer(Pole).Count, Work.walkStone));
        Assert.Equal("5/60", Read("CountBox/Number"));
        AssertAgreement();
        Assert.Empty(Errors);
    }

    private void BuyWithoutRoom()
    {
        Server.Trouble.Refuse("/placeShop", Code.NoRoomInBag);
        Touch("01/More");
        Touch("DecideButton");
        Touch("YesButton");
        StepUntil(() => GameObject.Find("YesButton") is null);
        Touch("YesButton");
        Touch("StoneQuestion/YesButton");
    }
}
