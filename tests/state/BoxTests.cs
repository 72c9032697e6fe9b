/*
 * Checks treasure boxes, their slots, and the monitor and schedule that report on them, with a
 * clock set by hand. Now sets the time in seconds on the TimeManager, and the boxes, monitor and
 * schedule are then asked what that time means for them. The class itself serves as the monitor's
 * IActive, answering from m_Extinct which slots have run out. Time stands still unless a test sets
 * it, so repeated calls of Update fall within the same second.
 */
using System.Collections.Generic;
using App.General;
using App.Work;
using Engine;
using MasterData;
using Xunit;
using ServerType = App.Network.Entity.TreasureBoxSlot.Type;
using SlotType = App.Work.TreasureBoxSlotWork.SlotType;

namespace Tests;

public sealed class BoxTests : EngineTest, TreasureBoxMonitor.IActive
{
    private readonly TimeManager m_Clock;
    private readonly HashSet<TreasureBoxSlotWork> m_Extinct = [];

    public BoxTests()
    {
        m_Clock = new GameObject("Clock").AddComponent<TimeManager>();
        Now = 100_000;
    }

    private int Now
    {
        // The clock takes milliseconds; 1000L makes the product a long, as an int would overflow
        // from 2,147,484 seconds on.
        set => m_Clock.SetUnixTimeMillisecond(value * 1000L);
    }

    public bool IsExtinctionTreausreBoxWork(TreasureBoxSlotWork work) => m_Extinct.Contains(work);

    /// <summary>
    /// An expansion slot lives 7 * 86400 = 604800 seconds, a frozen one a day. A frozen slot whose
    /// box has a start time counts as thawed and can open, and an unknown type such as 9 is treated
    /// as Initial. The boxes were due long before 100,000, so only the kind of slot can keep one
    /// shut.
    /// </summary>
    [Theory]
    [InlineData(ServerType.Initial, 0, SlotType.Initial, 0, true)]
    [InlineData(ServerType.Expansion, 0, SlotType.Expansion, 604800, true)]
    [InlineData(ServerType.Frozen, 0, SlotType.Frozen, 86400, false)]
    [InlineData(ServerType.Frozen, 5, SlotType.Thawed, 0, true)]
    [InlineData((ServerType)9, 5, SlotType.Initial, 0, true)]
    public void ASlotsKindSaysHowLongItLivesAndWhetherItsBoxOpens(ServerType type, int started, SlotType expected, int life, bool opens)
    {
        TreasureBoxSlotWork slot = new("s", type, 0, Box(started, 10));

        Assert.Equal((expected, life, opens), (slot.slotType, slot.intervalTime, slot.IsEnableOpenTreasureBox()));
        // A slot without a box has nothing to open, whatever its kind.
        slot.Setup(type, null);
        Assert.False(slot.IsEnableOpenTreasureBox());
    }

    [Fact]
    public void ABoxOpensAtItsVerySecond()
    {
        TreasureBoxWork box = Box(100_000, 60);
        // Start 100,000 plus 60 makes 100,060: shut one second before, open from that second on.
        Now = 100_059;
        Assert.False(box.enableOpen);
        Now = 100_060;
        Assert.True(box.enableOpen);
        // Added as ints, the two would wrap round to -2, a time long past, and the box would seem
        // open.
        Assert.False(Box(int.MaxValue, int.MaxValue).enableOpen);
    }

    [Fact]
    public void ABoxTellsWhatTheMasterDataKnow()
    {
        // Box 1 leads to type 2, which holds the prefab, element and name ids. Box 3 names type
        // 404, which has no record.
        HandMadeTables.Load(
            Host,
            new TreasureBox { TreasureBoxRecord = { new treasureBoxRecord { Id = 1, TreasureBoxType = 2 }, new treasureBoxRecord { Id = 3, TreasureBoxType = 404 } } },
            new TreasureBoxType { TreasureBoxTypeRecord = { new treasureBoxTypeRecord { Id = 2, PrefabId = 20, ElementId = 21, NameTextId = 22 } } },
            new MonsterData { MonsterDataRecord = { new monsterDataRecord { Id = 5, PrefabId = 50, NameTextId = 51 } } });

        TreasureBoxWork box = new("b", 1, 0, 0, 5, "公園");
        // The icon's name is made of the monster's PrefabId, 50, filled up to nine digits, not of
        // its Id.
        Assert.Equal((2, 20, 21, 22), (box.treasureBoxTypeId, box.prefabId, box.assetId, box.typeTextId));
        Assert.Equal(("MonIcon_000000050", 51), (box.monsterIconName, box.monsterTextNameId));

        // When the type's record is missing, the type id is 0 too, not the 404 that the box's
        // record gives.
        TreasureBoxWork unknown = new("b", 3, 0, 0, 404, "");
        Assert.Equal((0, 0, null), (unknown.treasureBoxTypeId, unknown.prefabId, unknown.monsterIconName));
    }

    [Fact]
    public void TheMonitorTellsOfOneOpeningAndOneEndASecond()
    {
        List<string> calls = [];
        TreasureBoxMonitor monitor = new(this, 1, () => calls.Add("end"), () => calls.Add("open"));
        TreasureBoxSlotWork first = new("1", ServerType.Initial, 0, Box(1, 1));
        TreasureBoxSlotWork ended = new("2", ServerType.Expansion, 0, null);
        // The slot first is added twice but must be reported once. Slot 3 has no box, so it never
        // causes a call.
        foreach (TreasureBoxSlotWork slot in (TreasureBoxSlotWork[])[first, first, new("3", ServerType.Initial, 0, null), ended, new("4", ServerType.Initial, 0, Box(1, 1))])
        {
            monitor.Add(slot);
        }

        m_Extinct.Add(ended);
        monitor.Update();
        monitor.Update();
        // Two boxes are ready, but a second brings only one opening and one end, and the second
        // Update adds nothing. Slot 4 follows a second later, and after that nothing is left to
        // report.
        Assert.Equal(["open", "end"], calls);

        Now = 100_001;
        monitor.Update();
        Now = 100_002;
        monitor.Update();
        Assert.Equal(["open", "end", "open"], calls);
    }

    [Fact]
    public void TheScheduleAnnouncesWhatIsStillAheadAndTheEndInAnyCase()
    {
        List<(string, int, int, int)> alarms = [];
        TreasureBoxSchedule schedule = new((name, type, left) => alarms.Add((name, type, left, m_Clock.GetUnixTime())));
        // Box 6 never appears among the alarms, though the loop runs past its time: setting box 7
        // takes its place.
        schedule.SetTreasureBoxOpen(6, 200_000);
        schedule.SetTreasureBoxOpen(7, 102_000);
        schedule.SetTreasureBoxLost(8, 99_990);
        schedule.SetTreasureBoxSlotLost(2, 100_900);
        for (int time = 100_000; time < 205_000; time++)
        {
            Now = time;
            schedule.Update();
        }

        // Box 7 is due at 102,000, so it is announced with 1800 seconds left at 100,200, with 900
        // left at 101,100, and at its end. Box 8 was lost before the first Update and is reported
        // right then, with 0 left.
        Assert.Equal(
            [
                ("TreasureBox-Lost", 8, 0, 100_000),
                ("TreasureBox-Open", 7, 1800, 100_200),
                ("TreasureBoxSlot-Lost", 2, 0, 100_900),
                ("TreasureBox-Open", 7, 900, 101_100),
                ("TreasureBox-Open", 7, 0, 102_000),
            ],
            alarms);
    }

    /// <summary>
    /// An interval counts in seconds from started. The ids are 0, so these boxes need no tables.
    /// </summary>
    private static TreasureBoxWork Box(int started, int interval) => new("b", 0, started, interval, 0, string.Empty);
}
