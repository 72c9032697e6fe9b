/*
 * Sends the game's own request classes to a running server and checks each answer, all in one test
 * with one player. The game is started and brought to the map first, and then the requests run one
 * after another. Their order matters, because later checks read what earlier steps changed:
 * emptied pockets show up in the potion count, and the new skin and bag size show up in the game's
 * state at the end. Ask and Do make the callback requests blocking by stepping the game until the
 * callback has run.
 */
using System;
using System.Linq;
using App.General;
using App.Network.Entity.Encount;
using App.Network.Entity.Item;
using App.Network.Entity.Player;
using App.Network.Service.Block;
using App.Network.Service.Encount;
using App.Network.Service.My;
using App.Work;
using Xunit;
using Wire = App.Network.Entity;

namespace Tests.Servers;

/// <summary>The game's own requests against the server's own answers.</summary>
public sealed class ConversationTests : ServedGameTest
{
    /// <summary>
    /// The item the new player carries in a pocket; it is later counted, used and sold under the
    /// same id.
    /// </summary>
    private const int Potion = 310000001;

    [Fact]
    public void GameAndServerUnderstandEachOther()
    {
        // The requests below need a game that has come as far as the map, so the start is played
        // through first. Reaching the map sends requests of its own, which later steps have to
        // allow for.
        StartGame();
        WaitFor("ButtonInquiry");
        Host.Tap("Page");
        StepToMap();

        PlayerWithOtherParams known = Ask<PlayerWithOtherParams>(done => new MyPlayer().Get(done, null));
        // Read before anything is changed: one pocket, holding the potion.
        Assert.Equal([Potion], known.player!.pockets.Select(pocket => pocket.id));
        Assert.Equal(7, known.placeFunctions.Length);
        Assert.Equal("そら", Ask<PlayerWithOtherParams>(done => new MyPlayer().Put(new PlayerUpdating { id = known.player.id, name = "そら", skinId = 109020101 }, done, null)).player!.name);
        Assert.Equal(6, Ask<int[]>(done => new MyUsableSkins().GetPaging((skins, _) => done(skins), 100, 0)).Length);
        Assert.Null(Ask<Wire.Abnormal.PlayerAbnormal>(done => new MyAbnormal().Get(done)).abnormal);
        // Has to come before the presents are received below, since the count of two is that of
        // the untouched box.
        Assert.Equal(2, Ask<Wire.Badge.BadgeCountResult>(done => new MyBadge().BadgeCountGet(MyBadge.Filter.All, done)).presentBox);

        // Presents, the bag, pockets, clothes.
        string[] presents = [.. Ask<Wire.PresentBox.PresentBoxAndIsNew[]>(done => new MyPresentBoxes().GetPaging(MyPresentBoxes.Sort.Item, (page, _) => done(page), 30, 0)).Select(present => present.id)];
        Assert.All(Ask<Wire.PresentBox.ReceiveResult[]>(done => new MyPresentBoxes().ReceivePost(presents, done)), result => Assert.True(result.isReceived));
        // The amount travels as text, hence the comparison with a string.
        Assert.Equal("20", Ask<Wire.WalkStone.WalkStone>(done => new MyWalkStones().Get(done)).freeWalkStone);
        // An empty list clears the pocket that held the potion at the start. That is why the next
        // check finds none in a pocket and all five in the bag.
        Do(done => new MyPlayerPockets().Put([], done));
        Item potions = Ask<Item[]>(done => new MyInventory().GetPaging(MyInventory.Filter.BattleEnable, (page, _) => done(page), 100, 0)).First(item => item.id == Potion);
        Assert.Equal((5, 0), (potions.bagCount, potions.pocketCount));
        Assert.Equal("1012", Ask<string>(done => new MyInventory().UsePost(Potion, null, done)));
        // Sells as many as the bagCount checked above.
        Do(done => new MyInventory().SellPost([new ItemSelling { id = Potion, count = 5 }], done, null));
        Do(done => new MyInventory().DropNewPost([330000001], done));
        Do(done => new MyPlayerWeaponAndOrbs().Put(new PlayerWeaponAndOrbsUpdating { weapon = 330000001 }, done));
        // The enlarged bag of 50 is compared again at the end, then from the game's own state.
        Assert.Equal(50, Ask<Wire.InventoryExpansionProduct.ExpandInventoryResult>(done => new MyInventory().ExpandPost(new Wire.InventoryExpansionProduct.Product { id = 451000001 }, done, null)).playerUpdates!.maxInventoryCount);

        // Shops, quests, drips, chests.
        Do(done => new MyPlaceShop().Post([new Wire.PlaceShop.PurchaseProduct { id = 703000101, count = 1 }], done, null));
        // One piece was bought in the step before, so the count must be one. Single also fails if
        // the shop lists more than one product or none.
        Assert.Equal(1, Ask<Wire.PlaceShop.Product[]>(done => new MyPlaceShop().Get(MyPlaceShop.Sort.Asc, 300100101, (page, _) => done(page), 100, 0)).Single().playerItemCount);
        // The callback that ends the wait is the one that takes a failure reason, with null in the
        // other place, so the step passes only if the purchase is refused.
        Assert.Equal(MyBillingItemsShop.FailureReason.NotEnoughWalkStone, Ask<MyBillingItemsShop.FailureReason>(done => new MyBillingItemsShop().Post(new Wire.BillingItemShop.PurchaseProduct { id = 455000003 }, null, done)));
        Assert.Equal(6, Ask<Wire.WalkStoneShop.Product[]>(done => new MyWalkStonesShop().Get(20, done)).Length);

        // Home may have heard of the quest first; its reward is still there.
        Assert.All(Ask<Wire.AchievedQuest.AchievedQuestResult>(done => new MyAchievedQuests().Post(done)).dairyQuestIds, quest => Assert.Equal(430000005, quest));
        // Claiming works in either case, and Single makes sure that one claim gives one result.
        Assert.True(Ask<Wire.QuestReward.ReceiveRewardResponse>(done => new MyDailyQuests().ReceiveRewardsPost([430000005], done)).receiveResults.Single().isReceived);
        Assert.Equal(6, Ask<Wire.DailyQuest.PlayerDailyQuest[]>(done => new MyDailyQuests().Get(done)).Length);
        Assert.NotEmpty(Ask<Wire.ChallengeQuest.PlayerChallengeQuest[]>(done => new MyChallengeQuests().GetPaging((page, _) => done(page), 100, 0)));
        Assert.Null(Ask<Wire.TreasureBoxSlot.TreasureBoxSlotNotify>(done => new MyTreasureBoxSlot().Get(MyTreasureBoxSlot.NotifyType.EarliestLostSlot, done)).treasureBoxSlot);
        Assert.Equal(4, Ask<Wire.TreasureBoxSlot.TreasureBoxSlot[]>(done =>
            new MyTreasureBoxSlots().GetPaging(MyTreasureBoxSlots.Filter.Unlocked, MyTreasureBoxSlots.Sort.SlotCreatedAsc, (page, _, _) => done(page), 100, 0)).Length);

        // Blocks and who stands on them.
        Wire.BlockState.StateResponse state = Ask<Wire.BlockState.StateResponse[]>(done => new States().Get(["1606383107409"], done)).Single();
        Assert.Equal(("1606383107409", 30), (state.blockId, state.remoteRequired!.vmp));
        Assert.Equal(EncountsType.Blank, Ask<Encount[]>(done => new Encounts().Put(new EncountBlock { blockIds = ["1606383107409"] }, done)).Single().type);
        Assert.Empty(Ask<Wire.RankBossMonster.RankBossMonsterResult[]>(done => new EncountsRankBossMonsters().Get(done)));
        Assert.Equal(0, Ask<Wire.BlockPercent.BlockPercentsAndBlockBonus>(done => new MyBlockPercents().Put(new Wire.Block.BlockIds { blockIds = ["5"] }, done)).blockPercents.Single().percent);
        Assert.False(Ask<Wire.BlockBonus.NotReceivedRegularBlockBonus>(done => new MyRegularBlockBonuses().Get(done)).existsRegularBonus);
        // The battle handed to the callback is ignored; what counts is that the request comes back
        // at all.
        Do(done => new MyBattles().Resume(battle => done()));
        // The ticket is a made-up word. Only the last callback is given, with null before it, so
        // the step ends when that one is called.
        Do(done => new MyBattles().Post(new Wire.Battle.Starting { blockId = "1606383107409", ticket = "gone" }, null, done));

        // And the game takes all of it into its state.
        Do(done => GameWorkUpdater.GetPlayer(done, null));
        // Both values were set by requests further up, the skin by the player update and the 50 by
        // the bag expansion. They must reach GameWork through GetPlayer.
        Assert.Equal((109020101, 50), (GameWork.instance!.playerWork!.skinWork!.skinId, GameWork.instance.maxInventoryCount));
        // Checked last so that it covers all the steps before it.
        Assert.Empty(Errors);
    }

    /// <summary>
    /// Sends a request and steps the game until its callback has stored a value, which is then
    /// returned. The flag, not the value, tells that an answer came, because null, zero or false
    /// can be a proper answer.
    /// </summary>
    private T Ask<T>(Action<Action<T>> send)
    {
        (bool IsThere, T Value) answer = default;
        // The callback may run during this call or in a later step; the captured local serves both
        // cases.
        send(value => answer = (true, value));
        StepUntil(() => answer.IsThere);
        return answer.Value;
    }

    /// <summary>
    /// For requests whose callback carries no value: it is turned into an answer of true, so that
    /// Ask can wait for it.
    /// </summary>
    private void Do(Action<Action> send) => Ask<bool>(done => send(() => done(true)));
}
