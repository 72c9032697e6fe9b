/*
 * Checks the wire format of the requests and the reading of their answers, without a real server.
 * Each Case in s_Cases holds the expected method, address and body, the data to answer with, and
 * the text its callback should produce; one test runs them in order and collects the differences.
 * A second test runs s_Walks, where a request fetches page after page by itself until the total is
 * covered. A third looks at the headers of the version query. The cases share UserData, so their
 * order matters, and the first test clears it at the end.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using App.Network.Entity.BlockState;
using App.Network.Service;
using App.Network.Service.Block;
using App.Network.Service.Debug;
using App.Network.Service.Encount;
using App.Network.Service.Login;
using App.Network.Service.Meta;
using App.Network.Service.My;
using App.Network.Service.Users;
using App.Work;
using Xunit;
using Fight = App.Network.Entity.Battle;

namespace Tests;

/// <summary>Every request of the game API, the blocks and the encounters: what it asks, and what of the answer it hands over.</summary>
public sealed class ResourceRequestTests : NetworkTest
{
    /// <summary>
    /// Order matters for the first cases. GET /users stores "u1", and the following one answers
    /// "{}" and still expects "u1", so an answer without a user must leave the stored id alone; the
    /// two logins do the same with "p1 x1". Further down, POST /my/players replaces these with "u2
    /// p2 x2". Some rows pin edge cases of addresses: the id "a/../b" must arrive as "a%2F..%2Fb"
    /// so that it stays one path segment, "b&amp;c" becomes "b%26c", and an empty list of block ids
    /// leaves out the query altogether.
    /// </summary>
    private static readonly Case[] s_Cases =
    [
        new("GET /meta", "", """{"masterDataVersion":7,"soundVersion":"s"}""", "7 s",
            tell => new Meta().Get(answer => tell($"{answer.masterDataVersion} {answer.soundVersion}"))),
        new("GET /users", "", """{"user":{"id":"u1"}}""", "u1",
            tell => new Users().Get(_ => tell(UserData.instance.userId))),
        new("GET /users", "", "{}", "u1",
            tell => new Users().Get(_ => tell(UserData.instance.userId))),
        new("POST /login", "", """{"player":{"id":"p1","uuid":"x1"}}""", "p1 x1",
            tell => new Login().Post(_ => tell($"{UserData.instance.playerId} {UserData.instance.uuid}"))),
        new("POST /login", "", "{}", "p1 x1",
            tell => new Login().Post(_ => tell($"{UserData.instance.playerId} {UserData.instance.uuid}"))),

        new("GET /my/player", "", """{"player":{"id":"p1"}}""", "p1",
            tell => new MyPlayer().Get(answer => tell(answer.player!.id), null)),
        new("PUT /my/player", """{"id":"p1","name":"Aoi","skinId":3,"sex":1}""", """{"player":{"name":"Aoi"}}""", "Aoi",
            tell => new MyPlayer().Put(new() { id = "p1", name = "Aoi", skinId = 3 }, answer => tell(answer.player!.name), null)),
        new("POST /my/players", """{"name":"Aoi","skinId":3,"sex":1}""", """{"user":{"id":"u2"},"player":{"id":"p2","uuid":"x2"}}""", "u2 p2 x2",
            tell => new MyPlayers().Post(new() { name = "Aoi", skinId = 3 }, _ => tell($"{UserData.instance.userId} {UserData.instance.playerId} {UserData.instance.uuid}"), null)),
        new("PUT /my/player/weaponAndOrbs", """{"weapon":5,"orbs":[]}""", null, "",
            tell => new MyPlayerWeaponAndOrbs().Put(new() { weapon = 5 }, () => tell(""))),
        new("PUT /my/player/shieldAndOrbs", """{"shield":null,"orbs":[]}""", null, "",
            tell => new MyPlayerShieldAndOrbs().Put(new(), () => tell(""))),
        new("PUT /my/player/protectorAndAccessories", """{"protector":null,"accessories":[{"slot":1,"id":6,"inventoryCount":0}]}""", null, "",
            tell => new MyPlayerProtectorAndAccessories().Put(new() { accessories = [new() { slot = 1, id = 6 }] }, () => tell(""))),
        new("PUT /my/player/equipments", """{"weaponAndOrbs":{"weapon":5,"orbs":[]},"shieldAndOrbs":null,"protectorAndAccessories":null}""", null, "",
            tell => new MyPlayerEquipments().Put(new() { weaponAndOrbs = new() { weapon = 5 } }, () => tell(""))),
        new("PUT /my/player/magics", """[{"slot":1,"type":10000501}]""", null, "",
            tell => new MyPlayerMagics().Put([new() { slot = 1, type = 10000501 }], () => tell(""))),
        new("PUT /my/player/pockets", """[{"slot":1,"id":5,"count":2,"inventoryCount":0}]""", null, "",
            tell => new MyPlayerPockets().Put([new() { slot = 1, id = 5, count = 2 }], () => tell(""))),
        new("POST /my/player/pockets/3/use", "", """{"efficacyErrorCodes":[1012]}""", "1012",
            tell => new MyPlayerPockets().UsePost(3, answer => tell($"{answer.efficacyErrorCodes[0]}"), null)),
        new("GET /my/usableSkins/?_limit=100&_offset=0", "", """{"values":[4,5],"totalCount":9}""", "5 9",
            tell => new MyUsableSkins().GetPaging((page, total) => tell($"{page[1]} {total}"), 100, 0)),
        new("GET /my/abnormal", "", "{}", "none",
            tell => new MyAbnormal().Get(answer => tell(answer.abnormal is null ? "none" : "some"))),
        new("GET /my/badge/badgeCount/?filters[]=daily_quest", "", """{"dailyQuest":3}""", "3",
            tell => new MyBadge().BadgeCountGet(MyBadge.Filter.DailyQuest, answer => tell($"{answer.dailyQuest}"))),
        new("GET /my/badge/badgeCount/?filters[]=challenge_quest&filters[]=event_quest&filters[]=daily_quest&filters[]=treasure_box&filters[]=present_box", "", """{"presentBox":2}""", "2",
            tell => new MyBadge().BadgeCountGet(MyBadge.Filter.All, answer => tell($"{answer.presentBox}"))),
        new("DELETE /my/banStatus//warning", "", null, "",
            tell => new MyBanStatus().WarningDelete(() => tell(""))),

        new("POST /my/battles", """{"blockId":"b","ticket":"t","inPlayerCircle":true}""", """{"id":"f1","monsterId":4}""", "f1 4",
            tell => new MyBattles().Post(new() { blockId = "b", ticket = "t", inPlayerCircle = true }, answer => tell($"{answer.id} {answer.monsterId}"), null)),
        new("POST /my/battles/f1/win", """{"lat":35.5,"lng":139.5,"abnormal":null,"mp":3,"usedPocketItems":[{"id":5,"count":1,"slot":2}]}""", """{"lvUp":true}""", "True",
            tell => new MyBattles().WinPost("f1", new() { mp = 3, lat = 35.5, lng = 139.5, usedPocketItems = [new() { id = 5, count = 1, slot = 2 }] }, answer => tell($"{answer.lvUp}"))),
        new("POST /my/battles/f1/lose", """{"mp":3,"usedPocketItems":[]}""", """{"playerUpdates":{"hp":9}}""", "9",
            tell => new MyBattles().LosePost("f1", new() { mp = 3 }, answer => tell($"{answer.playerUpdates!.hp}"))),
        new("POST /my/battles/f1/escapePlayer", """{"hp":8,"abnormal":null,"mp":3,"usedPocketItems":[]}""", """{"playerUpdates":{"hp":8}}""", "8",
            tell => new MyBattles().EscapePlayer("f1", new() { hp = 8, mp = 3 }, answer => tell($"{answer.playerUpdates!.hp}"))),
        new("POST /my/battles/f1/escapeMonster", """{"hp":8,"abnormal":null,"mp":3,"usedPocketItems":[]}""", """{"playerUpdates":{"hp":8}}""", "8",
            tell => new MyBattles().EscapeMonster("f1", new() { hp = 8, mp = 3 }, answer => tell($"{answer.playerUpdates!.hp}"))),
        new("POST /my/battles/f1/continue", """{"usedPocketItems":[],"monsterResuming":null,"playerResuming":null,"isAlternate":true}""", """{"hp":50}""", "50",
            tell => new MyBattles().Continue("f1", new() { isAlternate = true }, answer => tell($"{answer.hp}"), null)),
        new("GET /my/battles/resume", "", """{"hp":10}""", "10",
            tell => new MyBattles().Resume(battle => tell(Describe(battle)))),
        new("GET /my/battles/resume", "", null, "none",
            tell => new MyBattles().Resume(battle => tell(Describe(battle)))),
        new("GET /my/battles/resume", "", """{"hp":0,"monsterResuming":null}""", "none",
            tell => new MyBattles().Resume(battle => tell(Describe(battle)))),
        new("POST /my/rankBossBattles", """{"playerRankBossMonsterId":"r1"}""", """{"id":"f2"}""", "f2",
            tell => new MyRankBossBattles().Post(new() { playerRankBossMonsterId = "r1" }, answer => tell(answer.id), null)),
        new("POST /my/rankBossBattles/a%2F..%2Fb/escapePlayer", """{"hp":0,"abnormal":null,"mp":0,"usedPocketItems":[]}""", "{}", "",
            tell => new MyRankBossBattles().EscapePlayer("a/../b", new(), _ => tell(""))),

        new("GET /my/inventory/?_filter=battle_enable&_limit=100&_offset=200", "", """{"values":[{"id":5}],"totalCount":201}""", "5 201",
            tell => new MyInventory().GetPaging(MyInventory.Filter.BattleEnable, (page, total) => tell($"{page[0].id} {total}"), 100, 200)),
        new("POST /my/inventory/dropNew", "[]", null, "",
            tell => new MyInventory().DropNewPost([], () => tell(""))),
        new("POST /my/inventory/505/use", "", null, "",
            tell => new MyInventory().UsePost(505, () => tell(""), null)),
        new("POST /my/inventory/sell", """[{"id":5,"count":2}]""", null, "",
            tell => new MyInventory().SellPost([new() { id = 5, count = 2 }], () => tell(""), null)),
        new("POST /my/inventory/expand", """{"id":1,"isAlternate":false}""", """{"playerUpdates":{"maxInventoryCount":60}}""", "60",
            tell => new MyInventory().ExpandPost(new() { id = 1 }, answer => tell($"{answer.playerUpdates!.maxInventoryCount}"), null)),
        new("GET /my/magics", "", """{"values":[{"type":10000501,"exp":7}]}""", "7",
            tell => new MyMagics().Get(magics => tell($"{magics[0].exp}"))),
        new("POST /my/magics/dropNew", "", null, "",
            tell => new MyMagics().DropNewPost(() => tell(""))),
        new("GET /my/monsterDexes/?_limit=20&_offset=0", "", """{"values":[],"totalCount":0,"value":{"totalCountJoinTypes":4}}""", "4 0",
            tell => new MyMonsterDexes().GetPaging((_, info, total) => tell($"{info!.totalCountJoinTypes} {total}"), 20, 0)),
        new("GET /my/presentBoxes/?_sort=treasure_box_key&_limit=30&_offset=60", "", """{"values":[{"id":"a1"}],"totalCount":61}""", "a1",
            tell => new MyPresentBoxes().GetPaging(MyPresentBoxes.Sort.Treasure_box_key, (page, _) => tell(page[0].id), 30, 60)),
        new("POST /my/presentBoxes/dropNew", "", null, "",
            tell => new MyPresentBoxes().DropNewPost(() => tell(""))),
        new("POST /my/presentBoxes/receive", """["a1","b2"]""", """{"values":[{"isReceived":true}]}""", "True",
            tell => new MyPresentBoxes().ReceivePost(["a1", "b2"], results => tell($"{results[0].isReceived}"))),

        new("GET /my/itemDrips/?_sort=sort_number&_limit=30&_offset=0", "", """{"values":[{"id":2}],"totalCount":1}""", "2",
            tell => new MyItemDrips().GetPaging(MyItemDrips.Sort.SortNumber, (page, _) => tell($"{page[0].id}"), 30, 0)),
        new("POST /my/itemDrips/12/drip", "", """{"id":5}""", "5",
            tell => new MyItemDrips().DripPost(12, answer => tell($"{answer.id}"), null)),
        new("POST /my/monsterDripEnergies/12/drip", "", """{"remainingEnergy":5}""", "5",
            tell => new MyMonsterDripEnergies().DripPost(12, answer => tell($"{answer.remainingEnergy}"), null)),
        new("POST /my/monsterDripEnergies/dropNew", "", null, "",
            tell => new MyMonsterDripEnergies().DropNewPost(() => tell(""))),

        new("POST /my/achievedQuests", "", """{"dairyQuestIds":[3]}""", "3",
            tell => new MyAchievedQuests().Post(answer => tell($"{answer.dairyQuestIds[0]}"))),
        new("GET /my/dailyQuests", "", """{"values":[{"dailyQuestId":3}]}""", "3",
            tell => new MyDailyQuests().Get(quests => tell($"{quests[0].dailyQuestId}"))),
        new("POST /my/dailyQuests/receiveRewards", "[3,7]", """{"lvUp":true}""", "True",
            tell => new MyDailyQuests().ReceiveRewardsPost([3, 7], answer => tell($"{answer.lvUp}"))),
        new("POST /my/dailyQuests/dropNew", "", null, "",
            tell => new MyDailyQuests().DropNewPost(() => tell(""), null)),
        new("GET /my/challengeQuests/?_limit=20&_offset=40", "", """{"values":[],"totalCount":40}""", "40",
            tell => new MyChallengeQuests().GetPaging((_, total) => tell($"{total}"), 20, 40)),

        new("POST /my/treasureBoxes/x9/open", """{"useKey":true,"useWalkStone":0}""", """{"items":[{"id":5}]}""", "5",
            tell => new MyTreasureBoxes().OpenPost("x9", new() { useKey = true }, answer => tell($"{answer.items[0].id}"), null)),
        new("POST /my/treasureBoxes/x9/unfreeze", """{"useWalkStone":3}""", """{"walkStone":{"freeWalkStone":"7"}}""", "7",
            tell => new MyTreasureBoxes().UnfreezePost("x9", new() { useWalkStone = 3 }, answer => tell(answer.walkStone!.freeWalkStone))),
        new("POST /my/treasureBoxes/x9/move", "", """{"id":"s1"}""", "s1",
            tell => new MyTreasureBoxes().Move("x9", answer => tell(answer.id), null)),
        new("GET /my/treasureBoxSlot/?notifyType=earliest_can_open", "", """{"treasureBoxSlot":{"id":"s1"}}""", "s1",
            tell => new MyTreasureBoxSlot().Get(MyTreasureBoxSlot.NotifyType.EarliestCanOpen, answer => tell(answer.treasureBoxSlot!.id))),
        new("GET /my/treasureBoxSlots/?_filter=unlocked&_sort=slot_created_asc&_limit=100&_offset=0", "", """{"values":[{"id":"s1"}],"totalCount":1,"value":{"canMoveTreasureBox":true}}""", "s1 True 1",
            tell => new MyTreasureBoxSlots().GetPaging(MyTreasureBoxSlots.Filter.Unlocked, MyTreasureBoxSlots.Sort.SlotCreatedAsc, (page, info, total) => tell($"{page[0].id} {info!.canMoveTreasureBox} {total}"), 100, 0)),
        new("POST /my/treasureBoxSlots/expand", """{"id":1,"isAlternate":true}""", """{"alternateItem":{"remainingCount":2}}""", "2",
            tell => new MyTreasureBoxSlots().ExpandPost(new() { id = 1, isAlternate = true }, answer => tell($"{answer.alternateItem!.remainingCount}"), null)),

        new("GET /my/placeShop/?placeFunction=300100101&_sort=asc&_limit=100&_offset=0", "", """{"values":[{"id":5}],"totalCount":1}""", "5",
            tell => new MyPlaceShop().Get(MyPlaceShop.Sort.Asc, 300100101, (page, _) => tell($"{page[0].id}"), 100, 0)),
        new("POST /my/placeShop", """[{"id":5,"count":2}]""", null, "",
            tell => new MyPlaceShop().Post([new() { id = 5, count = 2 }], () => tell(""), null)),
        new("GET /my/billingItemsShop", "", """{"values":[{"id":5}]}""", "5",
            tell => new MyBillingItemsShop().Get(products => tell($"{products[0].id}"))),
        new("POST /my/billingItemsShop", """{"id":5}""", """{"freeWalkStone":"9"}""", "9",
            tell => new MyBillingItemsShop().Post(new() { id = 5 }, answer => tell(answer.freeWalkStone), null)),
        new("GET /my/walkStonesShop/?age=19", "", """{"values":[{"id":5}]}""", "5",
            tell => new MyWalkStonesShop().Get(19, products => tell($"{products[0].id}"))),
        new("POST /my/walkStonesShop", """{"id":5,"appleReceipt":null,"purchaseToken":"t","age":20}""", """{"paidWalkStone":"9"}""", "9",
            tell => new MyWalkStonesShop().Post(new() { id = 5, purchaseToken = "t", age = 20 }, answer => tell(answer.paidWalkStone), null)),
        new("GET /my/walkStones", "", """{"freeWalkStone":"9"}""", "9",
            tell => new MyWalkStones().Get(answer => tell(answer.freeWalkStone))),

        new("GET /my/blockBonuses", "", """{"blockBonus":{"blockId":"b"}}""", "b",
            tell => new MyBlockBonuses().Get(answer => tell(answer.blockBonus!.blockId))),
        new("POST /my/blockBonuses", """{"blockId":"b","bonusType":"vmp"}""", """{"lvUp":true}""", "True",
            tell => new MyBlockBonuses().Post(new() { blockId = "b", bonusType = "vmp" }, answer => tell($"{answer.lvUp}"))),
        new("GET /my/regularBlockBonuses", "", """{"existsRegularBonus":true}""", "True",
            tell => new MyRegularBlockBonuses().Get(answer => tell($"{answer.existsRegularBonus}"))),
        new("POST /my/regularBlockBonuses", "", """{"regularBonus":{"lvUp":true}}""", "True",
            tell => new MyRegularBlockBonuses().Post(answer => tell($"{answer.regularBonus!.lvUp}"))),
        new("PUT /my/blockPercents", """{"blockIds":["b1","b2"]}""", """{"blockPercents":[{"percent":40}]}""", "40",
            tell => new MyBlockPercents().Put(new() { blockIds = ["b1", "b2"] }, answer => tell($"{answer.blockPercents[0].percent}"))),
        new("POST /my/speeds", "", """{"vmp":12}""", "12",
            tell => new MySpeeds().Post(speed => tell($"{speed!.vmp}"))),
        new("POST /debug/addFreeWalkStone", """{"playerId":"p1","freeWalkStoneCount":5}""", """{"freeWalkStone":"9"}""", "9",
            tell => new DebugAddFreeWalkStone().Post(new() { playerId = "p1", freeWalkStoneCount = 5 }, answer => tell(answer.freeWalkStone))),

        new("GET /states/?blockIds[]=a&blockIds[]=b%26c", "", """{"values":[{"blockId":"a","stateNumber":"Vacant"}]}""", "Vacant",
            tell => new States().Get(["a", "b&c"], states => tell($"{states[0].stateNumber}"))) { Server = "/blocks" },
        new("GET /states", "", """{"values":[]}""", "0",
            tell => new States().Get([], states => tell($"{states.Length}"))) { Server = "/blocks" },
        new("PUT /states/visit", """{"blockId":"a"}""", """{"stateNumber":2}""", "Visited",
            tell => new StatesVisit().Put(new() { blockId = "a" }, answer => tell($"{answer.stateNumber}"), null)) { Server = "/blocks" },
        new("PUT /states/tap", """{"blockIds":["a"],"lat":35.5,"lng":139.5}""", """{"blocks":[{"blockId":"a"}]}""", "a",
            tell => new StatesTap().Put(new() { blockIds = ["a"], lat = 35.5, lng = 139.5 }, answer => tell(answer.blocks[0].blockId), null)) { Server = "/blocks" },
        new("PUT /states/remote", """{"lat":35.5,"lng":139.5,"consumptionType":"walk_stone","blockId":"a"}""", """{"blockBonus":{"blockId":"p"}}""", "p",
            tell => new StatesRemote().Put(new() { blockId = "a", lat = 35.5, lng = 139.5, consumptionType = ConsumptionType.walk_stone }, answer => tell(answer.blockBonus!.blockId), null)) { Server = "/blocks" },
        new("PUT /states/reset", """{"consumptionType":"vmp","blockId":"a"}""", """{"stateNumber":1}""", "Blank",
            tell => new StatesReset().Put(new() { blockId = "a" }, answer => tell($"{answer.stateNumber}"), null)) { Server = "/blocks" },
        new("PUT /encounts", """{"blockIds":["a"]}""", """{"values":[{"type":2,"obj":{"monsterId":4}}]}""", "Boss 4",
            tell => new Encounts().Put(new() { blockIds = ["a"] }, encounts => tell($"{encounts[0].type} {encounts[0].obj!.monsterId}"))) { Server = "/encounts" },
        new("GET /encounts/rankBossMonsters", "", """{"values":[{"id":"r1"}]}""", "r1",
            tell => new EncountsRankBossMonsters().Get(bosses => tell(bosses[0].id))) { Server = "/encounts" },
    ];

    /// <summary>Lists that can be had whole, page by page.</summary>
    private static readonly (string List, Func<Action<bool>, BaseRequest> Begin)[] s_Walks =
    [
        ("itemDrips/?_sort=enabled&", tell => Begin<MyItemDrips>(request => request.Get(MyItemDrips.Sort.Enabled, (_, isLast) => tell(isLast)))),
        ("monsterDripEnergies/?_sort=new&", tell => Begin<MyMonsterDripEnergies>(request => request.Get(MyMonsterDripEnergies.Sort.New, (_, isLast) => tell(isLast)))),
        ("inventory/?_filter=orb&", tell => Begin<MyInventory>(request => request.Get(MyInventory.Filter.Orb, (_, isLast) => tell(isLast)))),
        ("monsterDexes/?", tell => Begin<MyMonsterDexes>(request => request.Get((_, info, isLast) => tell(isLast && info is not null)))),
        ("presentBoxes/?_sort=walk_stone&", tell => Begin<MyPresentBoxes>(request => request.Get(MyPresentBoxes.Sort.Walk_stone, (_, isLast) => tell(isLast)))),
        ("challengeQuests/?", tell => Begin<MyChallengeQuests>(request => request.Get((_, isLast) => tell(isLast)))),
        ("treasureBoxSlots/?_filter=discovered&_sort=remain_desc&", tell => Begin<MyTreasureBoxSlots>(request =>
            request.Get(MyTreasureBoxSlots.Filter.Discovered, MyTreasureBoxSlots.Sort.RemainDesc, (_, info, isLast) => tell(isLast && info is not null)))),
    ];

    /// <summary>
    /// Runs the cases one after another on one server. For each it compares three things, the
    /// request line, the body and what the callback told, so one broken request can give up to
    /// three faults.
    /// </summary>
    [Fact]
    public void EachAsksItsServerAndHandsOverTheAnswer()
    {
        // Collected over the whole table and asserted once after the loop, so one wrong case
        // doesn't hide those behind it.
        List<string> faults = [];
        foreach (Case @case in s_Cases)
        {
            // A case without data gets an envelope with only its status and an empty "ev" list,
            // which differs from a case that answers "{}", where data are present but have no
            // fields. GET /my/battles/resume is tried with missing data, and must then hand over
            // no battle.
            Server.Respond = _ => @case.Answer is null ? new Answer(200, """{"meta":{"status":200},"ev":[]}""") : Answer.Data(@case.Answer);
            // Null means that the callback hasn't run. An empty string can't stand for that,
            // because many requests without a result tell "" on success.
            string? told = null;
            // Send creates the request and starts it; its callback runs during later steps and
            // formats the parts of the answer that the case cares about into one text.
            @case.Send(text => told = text);
            // The window is part of the condition so that a request that fails ends the wait too.
            // Told then stays null and is reported as a wrong result, instead of the test waiting
            // for a callback that doesn't come.
            StepUntil(() => told is not null || App.Network.NetworkWindow.instance!.showWindow);
            // The newest request belongs to this case as long as each case sends exactly one,
            // which the count after the loop confirms. Asks is split at its space, so an address
            // in the table must not contain one.
            Asked asked = Server.Requests[^1];
            (string method, string address) = (@case.Asks.Split(' ')[0], @case.Asks.Split(' ')[1]);
            // The table leaves out the server's prefix and the version. "GET /meta" with the
            // default prefix is compared as "GET /eapi/v1.0/meta", and "PUT /states/tap" with
            // "/blocks" as "PUT /blocks/v1.0/states/tap".
            Check("request", $"{method} {@case.Server}/v1.0{address}", $"{asked.Method} {asked.Url}");
            // The body is compared as text, not as parsed JSON, so the order of properties,
            // explicit nulls and default values count. An empty shield request must send
            // {"shield":null,"orbs":[]}, and a new player without a given sex must still send
            // "sex":1. Reordering the fields of an entity therefore breaks this check.
            Check("body", @case.Body, asked.Body);
            // The text also proves conversions: a state given as the name "Vacant" and one given
            // as the number 2 must both be read, the latter as "Visited", and an encounter of type
            // 2 as "Boss".
            Check("result", @case.Told, told);
            // A fresh window for each case, because one left open by a failure would end the next
            // wait before its answer came.
            App.Network.NetworkWindow.Create();

            // A local function, so that it can use the current case and the shared list of faults
            // without being handed them.
            void Check(string what, string expected, string? actual)
            {
                // The comparison uses the raw value, before null is replaced for display. A
                // callback that never ran is thus a fault even where the expected text is "none",
                // as in the cases for resuming a battle.
                if (expected != actual)
                {
                    // The method and address lead the message, because several faults can come
                    // from the same case and the joined list has no other headings.
                    faults.Add($"{@case.Asks}: {what} {actual ?? "none"}\n    expected {expected}");
                }
            }
        }

        // UserData is a shared instance that now holds the ids of the last player made. Clearing
        // it before the assertions means that a failing assertion can't leave "u2 p2 x2" behind
        // for other tests.
        UserData.instance.Clear();
        Assert.True(faults.Count == 0, string.Join("\n", faults));
        // Looking only at the newest request would miss one that was sent twice. The total catches
        // that, and it holds only if nothing but the cases has asked this server.
        Assert.Equal(s_Cases.Length, Server.Requests.Length);
    }

    /// <summary>
    /// Covers the overloads of Get that take no limit and offset and fetch the pages themselves.
    /// Their callback gets a flag for the last page instead of the total.
    /// </summary>
    [Fact]
    public void AWalkGoesThroughAllPages()
    {
        // With 30 entries a page, 61 is the smallest total that needs a third page: offsets 0 and
        // 30 cover 60 entries, and offset 60 holds the last one. The answer below captures this
        // variable, so a later change to it alters the answers.
        int total = 61;
        // The pages come without entries, so the walk has to go by the total and not by how many
        // values it received. The empty "value" object is there for the lists that hand over extra
        // information: their callbacks tell true only if that isn't null, so losing it would turn
        // the last flag into false.
        Server.Respond = _ => Answer.Data($$"""{"value":{},"values":[],"totalCount":{{total}}}""");
        foreach ((string list, Func<Action<bool>, BaseRequest> begin) in s_Walks)
        {
            List<bool> pages = [];
            // The server keeps the requests of earlier walks too, so their number marks where this
            // walk's own begin.
            int asked = Server.Requests.Length;
            BaseRequest request = begin(pages.Add);
            // Waits for the request object and not for a count of pages, so a walk that stops too
            // early or runs on shows up in the comparison. This relies on done staying false
            // between pages.
            StepUntil(() => request.done);
            // The flag must be true on the third page and on no other, and the pages must come in
            // order.
            Assert.Equal([false, false, true], pages);
            // The list names in s_Walks end in "?" or "&", so the limit and offset can be appended
            // directly: "monsterDexes/?" becomes "monsterDexes/?_limit=30&_offset=0". Cutting at
            // "/my/" drops the prefix and version, which the other test checks.
            Assert.Equal(
                [$"{list}_limit=30&_offset=0", $"{list}_limit=30&_offset=30", $"{list}_limit=30&_offset=60"],
                Server.Requests[asked..].Select(one => one.Url.Split("/my/")[1]));
        }

        // Takes effect without a new Respond, since the answer reads the variable each time it is
        // made.
        total = 0;
        List<bool> empty = [];
        BaseRequest last = s_Walks[0].Begin(empty.Add);
        StepUntil(() => last.done);
        // An empty list still gives one callback, flagged as the last page, so a caller waiting
        // for the end isn't left hanging.
        Assert.Equal([true], empty);
    }

    /// <summary>
    /// This query goes to a different address, without the "/v1.0" part of the game requests, and
    /// must carry no header that identifies the player or the session.
    /// </summary>
    [Fact]
    public void WhoAsksWhichVersionsThereAreTellsNothingOfHimself()
    {
        Server.Respond = _ => Answer.Data("""{"masterDataVersion":7}""");
        // Starts at a value other than the answered 7, so reaching 7 shows that the callback ran
        // with the parsed answer.
        int version = 0;
        new DebugAppResource().Get(answer => version = answer.masterDataVersion);
        StepUntil(() => version == 7);
        Assert.Equal("/manage/api/management/appResource/get", Server.Requests[0].Url);
        // Host is required by HTTP/1.1 and says nothing about the user. A header added for all
        // requests would appear here and fail the comparison.
        Assert.Equal(["Host"], Server.Requests[0].Headers.Keys);
    }

    /// <summary>
    /// Creates a request, starts it through the given action and returns it. The walks need the
    /// object afterwards to watch its done flag, which a request created inside the action wouldn't
    /// give them.
    /// </summary>
    private static T Begin<T>(Action<T> get)
        where T : new()
    {
        T request = new();
        get(request);
        return request;
    }

    /// <summary>
    /// Doesn't judge the battle itself: a result with hp 0 would read "0". The case that answers hp
    /// 0 without a monster expects "none", so the request has to turn such an answer into null
    /// before it calls back.
    /// </summary>
    private static string Describe(Fight.BattleResumeResult? battle) => battle is null ? "none" : $"{battle.Value.hp}";

    /// <param name="Asks">Method, then path and query after the version.</param>
    /// <param name="Body">What is sent.</param>
    /// <param name="Answer">The data in the answer's envelope, if there are any.</param>
    /// <param name="Told">What the caller hears.</param>
    /// <param name="Send">Begins, and tells what it hears.</param>
    private sealed record Case(string Asks, string Body, string? Answer, string Told, Action<Action<string>> Send)
    {
        /// <summary>
        /// The path prefix in front of the version. It is set after the constructor's arguments, so
        /// only the block and encounter cases need to name theirs.
        /// </summary>
        public string Server { get; init; } = "/eapi";
    }
}
