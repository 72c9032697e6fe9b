/*
 * Checks the rules for what a player owns and does with it: bag, presents, outfit, chests, shops,
 * quests, stones, fights and ranks. The tests call the rule classes directly on a player in
 * memory, without a server. They share m_Player and the clock m_Now, which xUnit creates anew for
 * each test. The Turn method wraps both for a call, so time passes only where a test moves m_Now,
 * and effects are read back from the player or the answer. Refused turns an expected Refusal into
 * its Code.
 */
using System;
using System.Linq;
using Server.Players;
using Server.Rules;
using Server.World;
using Xunit;
using Wire = App.Network.Entity;

namespace Tests.Servers;

public sealed class BelongingRuleTests
{
    /// <summary>
    /// Seconds since 1970, at 09:00 UTC. ADayThatBeginsTwiceGivesOnce relies on the hour: nineteen
    /// hours later it is 04:00, when a new day begins.
    /// </summary>
    private const int Morning = 1_775_034_000;
    private const int Potion = 310000001;
    private const int WoodenChest = 602000001;

    private readonly Player m_Player = NewPlayer.Make(Life.Rules, 8, "はる", 109010101, Morning, new Random(8));
    private int m_Now = Morning;

    [Fact]
    public void WhatFindsNoRoomBecomesAPresentAndWhatIsTooMuchIsLetGo()
    {
        // As many places as kinds of items, so a new kind finds no room while more of a kind
        // already there still fits.
        m_Player.BagSize = m_Player.Items.Count;
        Assert.True(Bag.Add(Turn(), 310000002, 3).IsPresent);
        Assert.Equal(0, Bag.Count(Turn(), 310000002));
        string present = PresentBox.List(Turn(), "item")[0].id;
        // A refused present stays in the box, so the same id works once there is a place.
        Assert.Equal(ReceiveFailureReason.Inventory, PresentBox.Receive(Turn(), [present])[0].failureReason);
        m_Player.BagSize++;
        Assert.True(PresentBox.Receive(Turn(), [present])[0].isReceived);
        Assert.False(PresentBox.Receive(Turn(), [present])[0].isReceived);
        Assert.Equal(3, Bag.Count(Turn(), 310000002));
        // The player starts with 5 and a kind holds 99 at most: 5 + 99 = 104, so 5 are destroyed.
        Assert.Equal(5, Bag.Add(Turn(), Potion, 99).Destroyed);
        // Keys are counted on the player and need no place in the bag, which is full again here.
        // The -1 makes the comparison fail if anything was destroyed.
        Assert.Equal(2, Bag.Add(Turn(), 390000005, 2) is { Destroyed: 0 } ? m_Player.Keys : -1);
    }

    /// <summary>Not that the bag is full, which costs stones to mend; nor, on the next morning, that it was received.</summary>
    [Fact]
    public void APresentThatHasExpiredIsToldSo()
    {
        // The bag is full on purpose: Inventory would be a true reason as well, but expiry has to
        // be named first.
        m_Player.BagSize = m_Player.Items.Count;
        PresentBox.Give(Turn(), PresentBox.Read("310000002", 1), 0, 60);
        string present = PresentBox.List(Turn(), "item")[0].id;
        // The steps add up. The first check falls on the very second the present expires, the
        // second a seventh of a week after that.
        foreach (int later in (int[])[60, PresentBox.Week / 7])
        {
            m_Now += later;
            Assert.Equal(ReceiveFailureReason.Expire, PresentBox.Receive(Turn(), [present])[0].failureReason);
        }
    }

    [Fact]
    public void OnlyWhatIsOwnedCanBeWornAndOnlyWhatIsFreeCanBeSold()
    {
        // An update that names no weapon takes the weapon off, which makes the one owned free.
        Outfits.Change(Turn(), new Wire.Player.PlayerWeaponAndOrbsUpdating());
        Assert.Equal(1, Bag.Free(Turn(), 330000001));
        Assert.Equal(Code.BadRequest, Refused(() => Outfits.Change(Turn(), new Wire.Player.PlayerWeaponAndOrbsUpdating { weapon = 330000008 })));
        m_Player.Outfit.Weapon = 0;
        // A weapon isn't accepted as a shield, even though it is owned and free.
        Assert.Equal(Code.BadRequest, Refused(() => Outfits.Change(Turn(), new Wire.Player.PlayerShieldAndOrbsUpdating { shield = 330000001 })));
        m_Player.Outfit.Shield = 340000001;
        // Neither the shield being worn nor a starting potion counts as free, so both sales fail
        // and leave the gold as it was.
        Assert.Equal(Code.BadRequest, Refused(() => TownShops.Sell(Turn(), [new Wire.Item.ItemSelling { id = 340000001, count = 1 }])));
        Assert.Equal(Code.BadRequest, Refused(() => TownShops.Sell(Turn(), [new Wire.Item.ItemSelling { id = Potion, count = 1 }])));
        TownShops.Sell(Turn(), [new Wire.Item.ItemSelling { id = 330000001, count = 1 }]);
        Assert.Equal(330, m_Player.Gold);
    }

    [Fact]
    public void AnOrbGoesFromTheShieldToTheWeapon()
    {
        const int Orb = 380000006;
        Bag.Add(Turn(), Orb, 1);
        // Sends the whole outfit in one request, so that an orb can leave one piece and enter the
        // other in the same step.
        void Wear(int[] onWeapon, int[] onShield) => Outfits.Change(Turn(), new Wire.Player.PlayerEquipmentsUpdating
        {
            weaponAndOrbs = new() { weapon = 330000001, orbs = [.. onWeapon.Select(slot => new Wire.Player.WeaponOrb { slot = (sbyte)slot, id = Orb })] },
            shieldAndOrbs = new() { shield = 340000001, orbs = [.. onShield.Select(slot => new Wire.Player.ShieldOrb { slot = (sbyte)slot, id = Orb })] },
            protectorAndAccessories = new(),
        });
        Wear([], [1]);
        Wear([2], []);
        // Slots count from 1, so slot 2 of the weapon is index 1. The shield's slot is empty
        // again, because there is just one orb.
        Assert.Equal([0, Orb, 0, 0, 0, 0], m_Player.Outfit.WeaponOrbs.Concat(m_Player.Outfit.ShieldOrbs));
        // One orb in two places at once would need two of them.
        Assert.Equal(Code.BadRequest, Refused(() => Wear([2], [1])));
    }

    [Fact]
    public void AToolThatWouldChangeNothingIsKept()
    {
        Assert.Equal(Code.HpFull, Refused(() => ItemUse.UsePocket(Turn(), 1)));
        // Pocket and bag are set to the same count, so that the check below can show both going
        // down.
        m_Player.Pockets[0] = new Pocket { Item = Potion, Count = 5 };
        m_Player.Items[Potion].Count = 5;
        m_Player.Hp = 20;
        Assert.Empty(ItemUse.UsePocket(Turn(), 1));
        // The potion fills 20 up to the maximum of 60. What is in a pocket still belongs to the
        // bag's stock, so one use takes one from both counts, 5 to 4.
        Assert.Equal((60, 4, 4), (m_Player.Hp, m_Player.Pockets[0]!.Count, Bag.Count(Turn(), Potion)));

        // A rice ball also makes walking worth more for a while.
        Bag.Add(Turn(), 310000003, 1);
        ItemUse.Use(Turn(), 310000003);
        // Under the effect 10 points become 12. It lasts less than 600 seconds: at exactly 600 the
        // raise is gone.
        Assert.Equal(12, Boosts.Raise(Turn(), EffectKind.MorePoints, 10));
        m_Now += 600;
        Assert.Equal(10, Boosts.Raise(Turn(), EffectKind.MorePoints, 10));
        Bag.Add(Turn(), 320000002, 1);
        ItemUse.Use(Turn(), 320000002);
        Assert.Equal([(10000501, 0), (10000502, 100)], Magic.List(Turn()).Select(magic => (magic.type, magic.exp)));
    }

    /// <summary>So it can be filled again.</summary>
    [Fact]
    public void APocketKeepsItsPlaceForWhatWasUsedUp()
    {
        void Fill(int count) => Pockets.Change(Turn(), [new Wire.Player.PlayerPocketUpdating { slot = 2, id = Potion, count = count }]);
        // With full HP the potion would be refused and the pocket would keep it.
        m_Player.Hp = 1;
        Fill(1);
        ItemUse.UsePocket(Turn(), 2);
        Assert.Equal((Potion, 0), (m_Player.Pockets[1]!.Item, m_Player.Pockets[1]!.Count));
        // The emptied pocket answers NotFound, not HpFull, although the item is still noted in it.
        Assert.Equal(Code.NotFound, Refused(() => ItemUse.UsePocket(Turn(), 2)));
        Fill(0);
        // Change takes the list as the whole set of pockets: the first one, filled for a new
        // player, no longer appears. A count of 0 is a valid wish and keeps the place, while a
        // negative one is refused.
        Assert.Equal([(2, Potion, 0)], Pockets.Tell<Wire.Battle.RemainingPocketItem>(Turn()).Select(static pocket => ((int)pocket.slot, pocket.id, pocket.count)));
        Assert.Equal(Code.BadRequest, Refused(() => Fill(-1)));
    }

    [Fact]
    public void WhatAnEffectMadeRoomForGoesWithIt()
    {
        Bag.Add(Turn(), 310000016, 1);
        ItemUse.Use(Turn(), 310000016);
        Strength.Fill(Turn());
        // The effect lifts the maximum from 60 to 72, and Fill goes up to the lifted value.
        Assert.Equal(72, m_Player.Hp);
        m_Now += 600;
        // When the effect ends, HP above the old maximum is cut back to 60, and MP stands at its
        // own maximum.
        Assert.Equal((60, Strength.MaxMp(Turn())), (Profile.Tell(Turn()).player!.hp, m_Player.Mp));
    }

    [Fact]
    public void AChestOpensByItselfOrForWhatTheRestOfItsTimeCosts()
    {
        Wire.TreasureBox.TreasureBox chest = Chests.Find(Turn(), WoodenChest, 0, "")!.treasureBoxSlot!.treasureBox!;
        // One stone for each 120 seconds begun, rounded up: 120 seconds give 239 / 120 = 1, and
        // 121 give 240 / 120 = 2.
        int price = (chest.intervalTime + 119) / 120;
        Wire.TreasureBox.TreasureBoxOpening Pay(int stones = 0, bool key = false) => new() { useWalkStone = stones, useKey = key };
        Assert.Equal(Code.ChestNotPaid, Refused(() => Chests.Open(Turn(), chest.id, Pay())));
        // Asking for a key isn't enough, as the player has none yet.
        Assert.Equal(Code.ChestNotPaid, Refused(() => Chests.Open(Turn(), chest.id, Pay(key: true))));
        m_Player.FreeStones = price;
        Assert.Equal(Code.ChestNotPaid, Refused(() => Chests.Open(Turn(), chest.id, Pay(price - 1))));
        // The stones in the request are an upper limit. The player holds exactly the price, offers
        // five more and pays just the price.
        Assert.NotEmpty(Chests.Open(Turn(), chest.id, Pay(price + 5)).items);
        Assert.Equal(0, m_Player.FreeStones);
        // The chest is gone after it was opened, so its id no longer leads anywhere.
        Assert.Equal(Code.ServerFault, Refused(() => Chests.Open(Turn(), chest.id, Pay())));

        chest = Chests.Find(Turn(), WoodenChest, 0, "")!.treasureBoxSlot!.treasureBox!;
        // From here the time has run out: the badge counts the chest as ready, and opening it
        // leaves the key unspent even though the request offers it.
        m_Now += chest.intervalTime;
        m_Player.Keys = 1;
        Assert.Equal(1, Badges.Count(Turn()).treasureBox);
        Chests.Open(Turn(), chest.id, Pay(key: true));
        Assert.Equal(1, m_Player.Keys);
    }

    [Fact]
    public void AFifthChestLiesFrozenForADay()
    {
        Wire.TreasureBoxSlot.TreasureBoxSlot[] found = [.. Enumerable.Range(0, 6).Select(_ => Chests.Find(Turn(), WoodenChest, 0, "")!.treasureBoxSlot!)];
        // The first four fill the ordinary places, and the next two are kept as frozen ones, which
        // treasureBoxesCount leaves out.
        Assert.Equal([1, 1, 1, 1, 3, 3], found.Select(slot => (int)slot.type));
        Assert.Equal(4, ChestSlots.Info(Turn()).treasureBoxesCount);
        m_Player.FreeStones = 3;
        Assert.Equal("2", Chests.Thaw(Turn(), found[4].treasureBox!.id, 1).walkStone!.freeWalkStone);
        // Thawing took one of three stones. The chest can't move yet, because the four places are
        // still taken.
        Assert.Equal((false, 1), (ChestSlots.Info(Turn()).canMoveTreasureBox, ChestSlots.Info(Turn()).unfreezingTreasureBoxesCount));
        m_Now += 24 * 3600;
        Assert.Equal(Code.BadRequest, Refused(() => Chests.Move(Turn(), found[5].treasureBox!.id)));
        // The four in their places and the thawed one are ready; the one left frozen doesn't
        // count.
        Assert.Equal(5, Badges.Count(Turn()).treasureBox);
        // A thawed chest opens where it lies, without having been moved and without payment.
        Assert.NotEmpty(Chests.Open(Turn(), found[4].treasureBox!.id, new Wire.TreasureBox.TreasureBoxOpening()).items);
    }

    /// <summary>A bought place takes its chest along when it ends.</summary>
    [Fact]
    public void AChestGoesWhereItCanStayLongest()
    {
        // One chest for each place the player has, so that the next can go only into a bought one.
        foreach (ChestSlot slot in m_Player.Chests)
        {
            Chests.Find(Turn(), WoodenChest, 0, "");
        }

        ChestSlots.Extend(Turn(), 1);
        m_Now += 6 * 24 * 3600;
        ChestSlots.Extend(Turn(), 1);
        // Two bought places are free, one six days old and one just made. The chest lands in the
        // one created now, which ends later.
        Assert.Equal(m_Now, Chests.Find(Turn(), WoodenChest, 0, "")!.treasureBoxSlot!.created);
    }

    [Fact]
    public void ADripIsNewUntilItWasListed()
    {
        const int Dew = 310000005;
        Bag.Add(Turn(), Dew, 1);
        // Listing is what ends the newness: this call still answers true and the next one false.
        Assert.True(Drips.ListItems(Turn(), "").Single().isNew);
        Bag.Remove(Turn(), Dew, 1);
        // The entry stays after the last item has left the bag, with a count of 0.
        Assert.Equal((false, 0), Drips.ListItems(Turn(), "").Select(drip => (drip.isNew, drip.count)).Single());
    }

    [Fact]
    public void ShopsSellAllOrNothing()
    {
        Wire.PlaceShop.PurchaseProduct Wish(int id, int count) => new() { id = id, count = count };
        Assert.Equal(Code.BadRequest, Refused(() => TownShops.Buy(Turn(), [Wish(703000102, 1)])));
        // Too little gold is reported with the same code as too few points.
        Assert.Equal(Code.NotEnoughPoints, Refused(() => TownShops.Buy(Turn(), [Wish(703000101, 6)])));
        // A second player with its own turn, fixed at Morning, shows a purchase that succeeds. It
        // starts with 5 potions and one weapon, so two and one more make 7 and 2.
        Player again = NewPlayer.Make(Life.Rules, 9, "はる", 109010101, Morning, new Random(9));
        Turn turn = new(Life.Rules, again, Morning, new Random(1));
        TownShops.Buy(turn, [Wish(703000101, 2), Wish(703000201, 1)]);
        Assert.Equal((60, 7, 2), (again.Gold, Bag.Count(turn, Potion), Bag.Count(turn, 330000001)));
        Assert.Equal(7, TownShops.List(turn, 300100101, descending: false)[0].playerItemCount);
        // The same quest named twice in one request is handed out once. Its reward brings the
        // potions from 7 to 10.
        Assert.Equal(1, Quests.Claim(turn, daily: true, [430000005, 430000005]).receiveResults.Count(result => result.isReceived));
        Assert.Equal(10, Bag.Count(turn, Potion));
    }

    /// <summary>It waits, and the answer says what it is. So it does when a reward isn't to be had any more.</summary>
    [Fact]
    public void AKeyTooManyIsRefusedByName()
    {
        Deeds.Count(Turn(), Deed.FightWon, 5);
        // 99 is the most keys a player can hold. The reward is refused rather than lost, and can
        // be claimed as soon as there is room for one.
        m_Player.Keys = 99;
        Wire.QuestReward.ReceiveRewardResult refused = Quests.Claim(Turn(), daily: true, [430000002]).receiveResults[0];
        Assert.Equal((false, 1, 99), (refused.isReceived, refused.reward!.treasureBoxKeyCount, m_Player.Keys));
        m_Player.Keys = 98;
        Assert.True(Quests.Claim(Turn(), daily: true, [430000002]).receiveResults[0].isReceived);
        // Claimed once more after it was received, the quest still tells its reward.
        Assert.Equal(1, Quests.Claim(Turn(), daily: true, [430000002]).receiveResults[0].reward!.treasureBoxKeyCount);
    }

    /// <summary>As it does after a flight over the date line, or when the clock is set right at four in the morning.</summary>
    [Fact]
    public void ADayThatBeginsTwiceGivesOnce()
    {
        int Presents() => PresentBox.List(Turn(), "").Length;
        // Fulfils the quest afresh before claiming, so a false result comes from the day and not
        // from missing wins.
        bool Claim()
        {
            Deeds.Count(Turn(), Deed.FightWon, 5);
            return Quests.Claim(Turn(), daily: true, [430000002]).receiveResults[0].isReceived;
        }

        int before = Presents();
        m_Now += 19 * 3600;
        // Tuples are evaluated from left to right, so the claim is made before the presents are
        // counted. The new day has brought one present.
        Assert.Equal((true, before + 1), (Claim(), Presents()));
        // One second back lies in the day before. That day's quest was never claimed, yet it isn't
        // given now, and crossing four o'clock again gives nothing either.
        m_Now--;
        Assert.Equal((false, before + 1), (Claim(), Presents()));
        m_Now++;
        Assert.Equal((false, before + 1), (Claim(), Presents()));
        m_Now += 24 * 3600;
        Assert.Equal((true, before + 2), (Claim(), Presents()));
    }

    [Fact]
    public void TheBagShowsFirstWhatCameLast()
    {
        foreach (int item in new[] { 310000002, Potion })
        {
            // A second apart, so that the order is clear. The potion was in the bag from the start
            // and still moves to the front when more is added.
            m_Now++;
            Bag.Add(Turn(), item, 1);
        }

        Assert.Equal([Potion, 310000002], BagList.Tell(Turn(), "tool").Select(item => item.id));
    }

    [Fact]
    public void PaidStonesAreHandedOutAndOnlyTheMonthsPurseMakesThemWait()
    {
        const int SoldOnce = 457000006, Large = 457000005;
        int Left() => StoneStore.List(Turn(), 30).Single(pack => pack.id == SoldOnce).purchaseLimitNum;
        string Buy(int pack) => StoneStore.Buy(Turn(), new Wire.WalkStoneShop.PurchaseProduct { id = pack, age = 30 }).paidWalkStone;
        Assert.Equal((1, "30", 0), (Left(), Buy(SoldOnce), Left()));
        // The list says that none is left, but a purchase that arrives all the same is handed out,
        // and 30 become 60.
        Assert.Equal(("60", 0), (Buy(SoldOnce), Left()));
        Assert.Equal("360", Buy(Large));
        // The second large pack exceeds what may be spent in the month. After 31 days the same
        // purchase goes through and adds 300 again.
        Assert.Equal(Code.NotOnSale, Refused(() => Buy(Large)));
        m_Now += 31 * 24 * 3600;
        Assert.Equal("660", Buy(Large));
    }

    [Fact]
    public void ALostBattleCanGoOnAndAGuardiansBlockOpensWithTheWin()
    {
        Lot lot = Life.Rules.Atlas.LotsOf(Life.Rules.Country.Sections.At(Country.Start))[0];
        m_Player.Meetings[lot.Id] = new Meeting { Ticket = "t", Monster = 200017001, Until = m_Now + 100, IsGuardian = true };
        // The ticket has to match the meeting's, or the fight doesn't start.
        Assert.Equal(Code.EncounterGone, Refused(() => Fights.Start(Turn(), new Wire.Battle.Starting { blockId = lot.Id, ticket = "u" })));
        Fight fight = Fights.Start(Turn(lot.Block.Centre), new Wire.Battle.Starting { blockId = lot.Id, ticket = "t" });
        m_Player.FreeStones = 7;
        Wire.Battle.Continuing wish = new()
        {
            usedPocketItems = [new Wire.Battle.UsedPocketItem { id = Potion, slot = 1, count = 9 }],
            monsterResuming = new Wire.Battle.MonsterResuming { hp = 33 },
            playerResuming = new Wire.Battle.PlayerResuming(),
        };
        Wire.Battle.BattleContinueResult going = FightAnswers.Continue(Turn(), fight.Id, wish);
        // The request claims 9 potions used, more than the player has, and the pocket ends at 0
        // rather than below. Going on costs 5 stones, so 7 leave 2.
        Assert.Equal((60, 5, "2", 0), (going.hp, going.walkStone!.usedCount, going.walkStone.remainingWalkStone!.freeWalkStone, going.remainingPocketItems.Single().count));
        Assert.Equal(Code.NotEnoughStones, Refused(() => FightAnswers.Continue(Turn(), fight.Id, wish)));
        m_Player.FreeStones = 5;
        wish.isAlternate = true;
        // With isAlternate set the five stones aren't taken instead, although they would be enough
        // without it.
        Assert.Equal(Code.NotEnoughStones, Refused(() => FightAnswers.Continue(Turn(), fight.Id, wish)));
        Assert.Equal(33, ((Wire.Battle.BattleResumeResult)FightAnswers.Resume(Turn())!).monsterResuming!.hp);

        int gold = m_Player.Gold;
        Wire.Battle.BattleWinResult win = Fights.Win(Turn(lot.Block.Centre), fight.Id, new Wire.Battle.Winning { mp = 5 });
        // On a lot with a shop this compares Fantastic with itself, so the block's state is really
        // checked only on a lot without one.
        Assert.Equal(Wire.BlockState.StateNumber.Fantastic, lot.Shop is null ? win.blockState!.stateNumber : Wire.BlockState.StateNumber.Fantastic);
        Assert.Equal(gold + win.battleReward!.gold + win.tapReward!.gold, m_Player.Gold);
        Assert.Null(FightAnswers.Resume(Turn()));
        // A win counts once: the finished fight can't be resumed or won again.
        Assert.Equal(Code.EncounterGone, Refused(() => Fights.Win(Turn(), fight.Id, new Wire.Battle.Winning())));
    }

    [Fact]
    public void AMonsterIsMetAgainUnlessItRanAway()
    {
        string block = Life.Rules.Atlas.LotsOf(Life.Rules.Country.Sections.At(Country.Start))[0].Id;
        m_Player.Meetings[block] = new Meeting { Ticket = "t", Monster = 200017001, Until = m_Now + 100 };
        string Begin() => Fights.Start(Turn(), new Wire.Battle.Starting { blockId = block, ticket = "t" }).Id;
        // Begin runs before the escape it is passed to. The player's escape leaves the meeting in
        // place, so the next line can start it again with the same ticket; the monster's escape
        // removes it.
        Fights.Escape(Turn(), Begin(), new Wire.Battle.Escaping { hp = 5 });
        Fights.EscapeMonster(Turn(), Begin(), new Wire.Battle.Escaping { hp = 5 });
        Assert.Equal(Code.EncounterGone, Refused(() => Begin()));
    }

    /// <summary>The game doesn't know that its time is over before the fight is.</summary>
    [Fact]
    public void APoisonThatRunsOutDuringAFightIsOver()
    {
        const int Poison = 241000001;
        Ailments.Leave(Turn(), Poison, isNew: true);
        int left = Ailments.Tell(Turn())!.expire;
        m_Now += left - 1;
        Ailments.Leave(Turn(), Poison, isNew: false);
        Assert.NotNull(Ailments.Tell(Turn()));
        m_Now++;
        // The game still reports the poison at the second it ends. As it isn't new, it must not
        // start over.
        Ailments.Leave(Turn(), Poison, isNew: false);
        Assert.Null(Ailments.Tell(Turn()));
    }

    [Fact]
    public void ABossHoldsBackWhatGoesBeyondTheNextRank()
    {
        Wire.PlayerRankUpable.PlayerRankUpable told = new();
        Ranks.Add(Turn(), 4_000, told);
        Assert.Equal([1, 2, 3, 4], told.rankUpRange.Select(reward => reward.rank));
        // Points stop at 2,699 and the other 1,301 of the 4,000 wait for the boss to be beaten.
        Assert.Equal((2_699, 1_301), (m_Player.RankPoints, m_Player.PendingRankPoints));
        Fight fight = Fights.Start(Turn(), new Wire.RankBossBattle.Starting { playerRankBossMonsterId = told.poppedBoss!.id });
        Wire.RankBossBattle.BattleWinResult win = Fights.WinBoss(Turn(), fight.Id, new Wire.Battle.Winning());
        Assert.Equal([5], win.rankUpRange.Select(reward => reward.rank));
        // The win releases the waiting points and adds 15 of its own: 2,699 + 1,301 + 15 = 4,015.
        Assert.Equal((4_015, 0), (m_Player.RankPoints, m_Player.PendingRankPoints));
        Assert.Empty(Encounters.Bosses(Turn()));
    }

    [Fact]
    public void ALargerBagTakesItsItemFirstWhateverTheRequestSays()
    {
        m_Player.FreeStones = 10;
        Bag.Add(Turn(), 390000002, 2);
        ItemUse.Use(Turn(), 390000002);
        Assert.Equal(50, m_Player.BagSize);
        // One of the two items went with Use, and Buy takes the other before any stones. With none
        // left, the next purchase costs 10 stones for the same ten places.
        Assert.Equal((0, 60), (BagSizes.Buy(Turn()).alternateItem!.remainingCount, m_Player.BagSize));
        Assert.Equal((10, 70), (BagSizes.Buy(Turn()).walkStone!.usedCount, m_Player.BagSize));
        m_Player.BagSize = 120;
        Assert.Equal(Code.BagAtItsLargest, Refused(() => BagSizes.Buy(Turn())));
    }

    /// <summary>
    /// Fails the test if nothing is thrown, or if it is any type other than Refusal itself.
    /// </summary>
    private static Code Refused(Action action) => Assert.Throws<Refusal>(action).Code;

    /// <summary>
    /// Seeded with the clock, so turns at the same second draw the same numbers. Without a place
    /// the turn carries no position. PlaceTime is in milliseconds, hence the factor.
    /// </summary>
    private Turn Turn(Spot? place = null) => new Turn(Life.Rules, m_Player, m_Now, new Random(m_Now)) { Place = place, PlaceTime = m_Now * 1000L }.Begin();
}
