/*
 * Checks the rules of the map: visiting, tapping, harvesting and opening blocks, rewards for whole
 * neighborhoods, points for walking, and monsters that are met. A test moves the player by setting
 * m_Place and lets time pass by setting m_Now; the next call of the Turn method carries both into
 * the rules. That makes even a bare Turn() a step, since beginning a turn takes note of place and
 * time. The lots come from the real map around Country.Start, picked by distance with Nearest and
 * Farther.
 */
using System;
using System.Linq;
using Server.Players;
using Server.Rules;
using Server.World;
using Xunit;
using Wire = App.Network.Entity;

namespace Tests.Servers;

public sealed class BlockRuleTests
{
    private const int Morning = 1_775_034_000;

    private readonly Player m_Player = NewPlayer.Make(Life.Rules, 7, "はる", 109010101, Morning, new Random(7));
    private Spot m_Place = Country.Start;
    private int m_Now = Morning;

    [Fact]
    public void AVisitLastsADayAndNeedsTheCircle()
    {
        Lot near = Nearest(1)[0], far = Farther(200);
        Assert.Equal(Wire.BlockState.StateNumber.Visited, Blocks.Visit(Turn(), near.Id).stateNumber);
        Assert.Equal(Code.TooFarAway, Refused(() => Blocks.Visit(Turn(), far.Id)));
        // The last second of the day still counts as visited, and one second later the block is
        // blank.
        m_Now += (24 * 3600) - 1;
        Assert.Equal(Wire.BlockState.StateNumber.Visited, State(near).stateNumber);
        m_Now++;
        Assert.Equal(Wire.BlockState.StateNumber.Blank, State(near).stateNumber);
    }

    [Fact]
    public void ATapAnswersForEveryBlockAndOpensWhatItMay()
    {
        Lot near = Nearest(1)[0], far = Farther(200);
        Wire.BlockState.StateChangingsResponse answer = Openings.Tap(Turn(), [near.Id, far.Id, near.Id, "forged"]);
        // One answer for each known block, in the order asked: the repeated id and the unknown one
        // are dropped without an error. The far block is answered too, but stays blank.
        Assert.Equal([near.Id, far.Id], answer.blocks.Select(block => block.blockId));
        Assert.Equal(Wire.BlockState.StateNumber.Blank, answer.blocks[1].stateNumber);
        Assert.True(Blocks.IsOpen(Turn(), near.Id));
        Assert.Equal(303, answer.playerUpdates!.gold);

        // Marked in the morning, it opens from further away in the evening.
        m_Place = far.Block.Centre;
        Blocks.Visit(Turn(), far.Id);
        m_Place = Country.Start;
        Openings.Tap(Turn(), [far.Id]);
        Assert.True(Blocks.IsOpen(Turn(), far.Id));

        long before = m_Player.RankPoints;
        string added = Openings.Tap(Turn(), Nearest(4).Select(lot => lot.Id)).addedRankExp;
        // One of the four is open already. The sum told has to match what the player really
        // gained.
        Assert.Equal($"{m_Player.RankPoints - before}", added);
    }

    [Fact]
    public void RipeGroundGivesOnceAndGrowsAnew()
    {
        // Shops and parks are passed over, so that the lot is one with ground to harvest.
        Lot lot = Nearest(12).First(lot => lot.Shop is null && lot.Block.Use != Use.Park);
        Openings.Tap(Turn(), [lot.Id]);
        (m_Player.Hp, m_Player.Mp) = (1, 1);
        // HP and MP were lowered to 1 so that a harvest which gives either of them has room to
        // show.
        int gold = m_Player.Gold;
        Wire.BlockState.StateChangingResult harvest = Openings.Tap(Turn(), [lot.Id]).blocks[0];
        Assert.True(harvest.tapReward!.gold + harvest.tapReward.hp + harvest.tapReward.mp > 0);
        Assert.Equal(m_Now, harvest.lastGatherTime);
        Assert.Equal(gold + harvest.tapReward.gold, m_Player.Gold);
        // The first tap opened the block and the second harvested it; a third at the same moment
        // finds nothing grown.
        Assert.Null(Openings.Tap(Turn(), [lot.Id]).blocks[0].tapReward);
        m_Now += Blocks.Ground(Turn(), lot).NextHarvestLimit;
        // The ground is ripe now, but 600 metres away a tap brings nothing. It doesn't use up the
        // harvest either, which is still there on the return.
        m_Place = lot.Block.Centre + new Spot(600, 0);
        Assert.Null(Openings.Tap(Turn(), [lot.Id]).blocks[0].tapReward);
        m_Place = Country.Start;
        Assert.NotNull(Openings.Tap(Turn(), [lot.Id]).blocks[0].tapReward);
    }

    [Fact]
    public void FromAfarOnlyBesideAnOpenBlockAndForItsPrice()
    {
        Lot open = Nearest(1)[0], beside = Life.Rules.Atlas.Find(Life.Rules.Atlas.Beside(open).First())!;
        // With no open block next to it nothing is opened or charged, and the answer is a price of
        // 0 rather than a refusal.
        Assert.Equal(0, Openings.FromAfar(Turn(), beside.Id, Wire.BlockState.ConsumptionType.vmp).usedVmp);
        Openings.Tap(Turn(), [open.Id]);
        Assert.Equal(Code.NotEnoughStones, Refused(() => Openings.FromAfar(Turn(), beside.Id, Wire.BlockState.ConsumptionType.walk_stone)));
        Wire.BlockState.StateChangingWithBlockBonusResponse answer = Openings.FromAfar(Turn(), beside.Id, Wire.BlockState.ConsumptionType.vmp);
        // The player starts with 100 points and the opening costs 30. With 29 it is refused, one
        // point short.
        Assert.Equal((30, 70), (answer.usedVmp, m_Player.Points));
        Assert.True(Blocks.IsOpen(Turn(), beside.Id));
        m_Player.Points = 29;
        Assert.Equal(Code.NotEnoughPoints, Refused(() => Openings.FromAfar(Turn(), Life.Rules.Atlas.Beside(open).Last(), Wire.BlockState.ConsumptionType.vmp)));
    }

    [Fact]
    public void AWholeNeighborhoodIsRewardedOnceAlsoAfterItsBlocksWereClosed()
    {
        Lot[] section = Life.Rules.Atlas.LotsOf(Nearest(1)[0].Block.Section);
        string land = Ids.OfSection(section[0].Block.Section);
        // Opens the whole section from the centre of each lot, because taps work only within
        // reach.
        foreach (Lot lot in section)
        {
            m_Place = lot.Block.Centre;
            m_Now += 60;
            Openings.Tap(Turn(), [lot.Id]);
        }

        Assert.Equal(100, Lands.Percent(Turn(), land));
        Assert.Equal(land, BlockBonuses.Next(Turn())!.blockId);
        int gold = m_Player.Gold;
        Assert.Equal(600, BlockBonuses.Receive(Turn(), new Wire.BlockBonus.Receiving { blockId = land, bonusType = "gold" }).reward!.gold);
        // Receiving takes the bonus away, so a second request finds none and the gold grows by 600
        // just once.
        Assert.Equal(Code.NotFound, Refused(() => BlockBonuses.Receive(Turn(), new Wire.BlockBonus.Receiving { blockId = land, bonusType = "gold" })));
        Assert.Equal(gold + 600, m_Player.Gold);

        // Closed and opened again: no rank points, no shop experience, no second reward.
        m_Player.RankPoints = 2_700;
        Lot shop = section.First(lot => lot.Shop is not null);
        m_Place = shop.Block.Centre;
        Openings.Close(Turn(), shop.Id, Wire.BlockState.ConsumptionType.vmp);
        // Closing one block takes the neighborhood below 100 percent, so the tap that follows
        // completes it a second time.
        Assert.InRange(Lands.Percent(Turn(), land), 1, 99);
        Wire.BlockState.StateChangingsResponse again = Openings.Tap(Turn(), [shop.Id]);
        Assert.Equal((0, "0"), (again.blocks[0].addedPlaceFunctionExp, again.addedRankExp));
        Assert.Null(again.blockBonus);
    }

    [Fact]
    public void ANeighborhoodIsRewardedAlsoWhenItsLastBlockWasOpenBefore()
    {
        Lot[] section = Life.Rules.Atlas.LotsOf(Nearest(1)[0].Block.Section);
        Lot shop = section.First(lot => lot.Shop is not null);
        // The shop comes first and is closed again at once. The others are opened after it, so the
        // section has had each lot open at some time but is still one short.
        foreach (Lot lot in section.Except([shop]).Prepend(shop))
        {
            m_Place = lot.Block.Centre;
            m_Now += 60;
            Openings.Tap(Turn(), [lot.Id]);
            if (lot == shop)
            {
                m_Player.RankPoints = 2_700;
                Openings.Close(Turn(), shop.Id, Wire.BlockState.ConsumptionType.vmp);
            }
        }

        // Having been open once isn't enough: the bonus waits until the lots are open together.
        Assert.Null(BlockBonuses.Next(Turn()));
        m_Place = shop.Block.Centre;
        // The shop brings no first opening now, yet it completes the section, and that alone has
        // to set off the bonus.
        Assert.Equal(Ids.OfSection(shop.Block.Section), Openings.Tap(Turn(), [shop.Id]).blockBonus?.blockId);
    }

    [Fact]
    public void AGuardedBlockStaysClosedFromAfarAsWell()
    {
        Lot open = Nearest(1)[0], guarded = Life.Rules.Atlas.Find(Life.Rules.Atlas.Beside(open).First())!;
        Openings.Tap(Turn(), [open.Id]);
        m_Player.Meetings[guarded.Id] = new Meeting { Ticket = "t", Monster = 200017001, Until = m_Now + 100, IsGuardian = true };
        Wire.BlockState.StateChangingWithBlockBonusResponse answer = Openings.FromAfar(Turn(), guarded.Id, Wire.BlockState.ConsumptionType.vmp);
        // The guardian is answered as an encounter with its ticket; no points are taken and the
        // block stays closed.
        Assert.Equal((0, "t", false), (answer.usedVmp, answer.encount?.ticket, Blocks.IsOpen(Turn(), guarded.Id)));
        // Until is the first second at which the meeting no longer holds, so the same request now
        // opens the block for 30 points.
        m_Now += 100;
        Assert.Equal(30, Openings.FromAfar(Turn(), guarded.Id, Wire.BlockState.ConsumptionType.vmp).usedVmp);
    }

    [Fact]
    public void OnlyWalkingEarnsPoints()
    {
        Walks.Report(Turn());
        Spot start = m_Place;
        for (int i = 1; i <= 30; i++)
        {
            m_Now += 10;
            m_Place = start + new Spot(i * 15, 0);
            // Called just for its effect: beginning the turn records this step of 15 metres in 10
            // seconds.
            Turn();
        }

        Wire.Speed.Speed walk = Walks.Report(Turn());
        // One point for 20 metres: 30 steps of 15 make 450, which is 22 points with 10 metres left
        // over.
        Assert.Equal((22, "450"), (walk.addedVmp, walk.totalMoveDistance));
        Assert.InRange(walk.averageSpeed, 1.4, 1.6);
        m_Now += 10;
        m_Place = start + new Spot(5_000, 0);
        // 4,550 metres in 10 seconds is no walking, and earns nothing.
        Assert.Equal(0, Walks.Report(Turn()).addedVmp);

        // The rest of the last division counts for the next point.
        m_Now += 10;
        m_Place += new Spot(10, 0);
        // The 10 metres left from before and these 10 make 20. The jump in between hasn't cleared
        // the remainder.
        Assert.Equal(1, Walks.Report(Turn()).addedVmp);
    }

    /// <summary>Such as one that another system on the same machine had set nine hours ahead.</summary>
    [Fact]
    public void WalkingEarnsPointsAlsoAfterAClockWasPutBack()
    {
        Turn();
        m_Now -= 9 * 3600;
        for (int i = 0; i < 4; i++)
        {
            m_Now += 10;
            m_Place += new Spot(15, 0);
            Turn();
        }

        // Of four steps of 15 metres three count. The first after the change only sets the new
        // starting point.
        Assert.Equal("45", Walks.Report(Turn()).totalMoveDistance);
    }

    [Fact]
    public void ChestsAndGroundAreReadyInTheirTimeAlsoAfterAClockWasPutBack()
    {
        Lot[] lots = [.. Nearest(20).Where(static lot => lot.Shop is null).Take(2)];
        m_Place = lots[1].Block.Centre;
        // The second lot is visited but not opened, to see below that its mark ends as well.
        Blocks.Visit(Turn(), lots[1].Id);
        Lot lot = lots[0];
        m_Place = lot.Block.Centre;
        Openings.Tap(Turn(), [lot.Id]);
        Assert.NotNull(Openings.Tap(Turn(), [lot.Id]).blocks[0].tapReward);
        string found = Chests.Find(Turn(), Chests.Weakest(Turn()), 0, lot.Id)!.treasureBoxSlot!.id;
        Chest chest = m_Player.Chests.Find(slot => slot.Id == found)!.Chest!;

        m_Now -= 9 * 3600;
        // Without a correction the chest would need nine hours more. It is treated as begun at the
        // new time, so its full duration is left and no more.
        Assert.Equal(chest.Seconds, ChestSlots.Left(Turn(), chest));
        // The longer of the two times, so that chest and ground are both ready.
        m_Now += Math.Max(chest.Seconds, Blocks.Ground(Turn(), lot).NextHarvestLimit);
        Assert.Equal(0, ChestSlots.Left(Turn(), chest));
        Assert.True(Blocks.IsRipe(Turn(), lot));
        m_Now += 24 * 3600;
        Assert.False(Blocks.IsVisited(Turn(), lots[1].Id));
    }

    /// <summary>Whoever rests tells no new place, but the time goes on.</summary>
    [Fact]
    public void AClockThatWasPutBackIsNoticedAlsoWhileThePlayerRests()
    {
        Turn();
        m_Now += 3600;
        string found = Chests.Find(Rest(), Chests.Weakest(Rest()), 0, Nearest(1)[0].Id)!.treasureBoxSlot!.id;
        Chest chest = m_Player.Chests.Find(slot => slot.Id == found)!.Chest!;
        m_Now -= 1800;
        // The clock went back half an hour between two turns without a place, so the change has to
        // be noticed from the turn's time alone.
        Assert.Equal(chest.Seconds, ChestSlots.Left(Rest(), chest));

        Turn Rest() => new Turn(Life.Rules, m_Player, m_Now, new Random(m_Now)).Begin();
    }

    [Fact]
    public void WhoStandsOnABlockStaysForTheTimeAndKeepsTheTicket()
    {
        Lot[] lots = Nearest(60);
        // Opens many blocks, so that at least some have someone on them.
        foreach (Lot lot in lots)
        {
            m_Place = lot.Block.Centre;
            Openings.Tap(Turn(), [lot.Id]);
        }

        string[] ids = [.. lots.Select(lot => lot.Id)];
        Wire.Encount.Encount[] first = Encounters.List(Turn(), ids);
        Assert.Equal(ids, first.Select(encounter => encounter.blockId));
        // Makes sure there is something to compare; the checks below would pass on an empty list.
        Assert.Contains(first, encounter => encounter.obj is not null);
        // Neither more experience nor the different seed of the next second may replace someone
        // already met.
        m_Player.Experience = 5_000;
        m_Now++;
        Wire.Encount.Encount[] second = Encounters.List(Turn(), ids);
        Assert.All(first.Zip(second).Where(pair => pair.First.obj is not null), pair => Assert.Equal(pair.First.ticket, pair.Second.ticket));
        // After half an hour more the meetings have ended, and whoever is there has a new ticket.
        m_Now += 1_800;
        Assert.All(first.Zip(Encounters.List(Turn(), ids)).Where(pair => pair.First.obj is not null), pair => Assert.NotEqual(pair.First.ticket, pair.Second.ticket));
    }

    private static Code Refused(Action action) => Assert.Throws<Refusal>(action).Code;

    /// <summary>
    /// Unlike in the tests for belongings, the place is part of each turn made here, so a test that
    /// doesn't move the player reports the same spot again.
    /// </summary>
    private Turn Turn() => new Turn(Life.Rules, m_Player, m_Now, new Random(m_Now)) { Place = m_Place, PlaceTime = m_Now * 1000L }.Begin();

    private Wire.BlockState.StateResponse State(Lot lot) => Blocks.List(Turn(), [lot.Id]).Single();

    /// <summary>
    /// Collects the lots of the sections around the start and sorts them by distance. If fewer lie
    /// there, it gives fewer than asked without complaint.
    /// </summary>
    private static Lot[] Nearest(int count) =>
        [.. Life.Rules.Country.Sections.Near(new Box(Country.Start, Country.Start).Grown(400)).SelectMany(Life.Rules.Atlas.LotsOf).OrderBy(lot => lot.DistanceTo(Country.Start)).Take(count)];

    /// <summary>
    /// The nearest lot beyond the distance, sought among the closest 200; First throws if none of
    /// them is that far.
    /// </summary>
    private static Lot Farther(double metres) => Nearest(200).First(lot => lot.DistanceTo(Country.Start) > metres);
}
