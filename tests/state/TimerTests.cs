/*
 * Checks the alarms that GameWork sends when effects, abnormal states, treasure boxes and box
 * slots run out. State takes the server's answers, Host.Step advances the clock and updates the
 * game, and the listeners note the time and name of an alarm in m_Alarms. Times are seconds on the
 * server's clock, which starts at 1000 here. An end is the start plus the duration from the
 * answer, or for slots the creation time plus a lifetime.
 */
using System;
using System.Collections.Generic;
using App.Network.Entity.Player;
using App.Network.Entity.TreasureBoxSlot;
using App.Work;
using Xunit;
using Abnormal = App.Network.Entity.Abnormal.Abnormal;
using FieldEfficacy = App.Network.Entity.FieldEfficacy.FieldEfficacy;
using SlotType = App.Network.Entity.TreasureBoxSlot.Type;
using TreasureBox = App.Network.Entity.TreasureBox.TreasureBox;

namespace Tests;

public sealed class TimerTests : GameStateTest
{
    private readonly List<(int Time, string Name, int Left)> m_Alarms = [];

    public TimerTests()
    {
        // Gives State a player before the tests send effects and abnormal states that act on one.
        State.ReflectPlayer(new Player());
        GameWork.AddListenerOfAbnormalTimerFinish(OnAbnormal);
        GameWork.AddListenerOfEfficacyTimerFinish(OnAlarm);
        GameWork.AddListenerOfTreasureBoxTimerFinish(OnAlarm);
    }

    [Fact]
    public void EverythingEndsAtItsSecondOfTheServersClock()
    {
        // The ends are 900 + 130 = 1030 for the abnormal state, 990 + 100 = 1090 for the effect
        // and 1000 + 45 = 1045 for the box. The unknown box 404 would end at 1005 but rings
        // nothing.
        State.ReflectAbnormal(new Abnormal { id = 7, applied = 900, expire = 130 });
        State.ReflectFieldEfficacies([new FieldEfficacy { fieldEfficacyDataId = 5, applied = 990, expire = 100 }]);
        State.ReflectTreasureBox(new TreasureBox { treasureBoxId = 1, timerStarted = 1000, intervalTime = 45 });
        State.ReflectTreasureBox(new TreasureBox { treasureBoxId = 404, timerStarted = 1000, intervalTime = 5 });
        // The slot lives 604800 seconds, seven days, so this creation time puts its end at 1050.
        State.ReflectTreasureBoxSlot(new TreasureBoxSlot { type = SlotType.Expansion, created = 1050 - 604800 });

        Run(seconds: 120);

        Assert.Equal(
            [
                (1030, "毒", 0),
                (1030, "経験アップ", 60),
                (1045, "TreasureBox-Open", 0),
                (1050, "TreasureBoxSlot-Lost", 0),
                (1090, "経験アップ", 0),
            ],
            m_Alarms);
    }

    /// <summary>Every tap's answer tells of all effects anew, and of a time a little before the game's.</summary>
    [Fact]
    public void NothingIsToldTwiceWhenAnAnswerWasLongOnItsWay()
    {
        FieldEfficacy[] efficacies = [new FieldEfficacy { fieldEfficacyDataId = 5, applied = 1000, expire = 70 }];
        State.ReflectFieldEfficacies(efficacies);
        foreach (int seconds in new[] { 10, 60 })
        {
            Run(seconds);
            // Sets the clock just back into the previous second, 1009.95 after the first run, and
            // sends the same effect again. The step below then reaches 1010 a second time, and the
            // alarm already given there must not repeat. The second round does the same at 1070.
            Clock.SetUnixTimeMillisecond((Clock.GetUnixTime() * 1000L) - 50);
            State.ReflectFieldEfficacies(efficacies);
            Clock.SetUnixTimeMillisecond((Clock.GetUnixTime() + 1) * 1000L);
            Host.Step(0f);
        }

        Assert.Equal([(1010, "経験アップ", 60), (1070, "経験アップ", 0)], m_Alarms);
    }

    [Fact]
    public void TheClockStandsInAPauseAndJumpsWithTheNextAnswer()
    {
        State.ReflectFieldEfficacies(
        [
            new FieldEfficacy { fieldEfficacyDataId = 5, applied = 1000, expire = 50 },
            new FieldEfficacy { fieldEfficacyDataId = 3, applied = 1000, expire = 40 },
        ]);
        // The ends are 1050 and 1040. Without the pause the 500 seconds would pass both; with it
        // the clock reads only 1020 after the last run.
        Run(seconds: 10);
        Host.SetPaused(true);
        Run(seconds: 500);
        Host.SetPaused(false);
        Run(seconds: 10);
        Assert.Empty(m_Alarms);

        Clock.SetUnixTimeMillisecond(5_000_000);
        // A step of zero seconds is still a frame. Both effects are overdue after the jump, but
        // one alarm is given per frame, the earlier end first. The third step shows that nothing
        // follows.
        Host.Step(0f);
        Assert.Equal([(5000, "円が広がる", 0)], m_Alarms);
        Host.Step(0f);
        Host.Step(0f);
        Assert.Equal([(5000, "円が広がる", 0), (5000, "経験アップ", 0)], m_Alarms);
    }

    [Fact]
    public void ABoxThatIsReadyMeanwhileIsCountedWithTheNextMap()
    {
        GameWork.UpdateRequest marks = State.GetUpdateRequest();
        // Cleared before the box arrives, so the check at 1080 shows that a running box raises
        // neither mark. Reaching its end at 1090 raises both.
        marks.treasureBoxSlot = marks.badgeCount = false;
        State.ReflectTreasureBox(new TreasureBox { treasureBoxId = 1, timerStarted = 1000, intervalTime = 90 });
        Run(seconds: 80);
        Assert.False(marks.treasureBoxSlot || marks.badgeCount);
        Run(seconds: 20);
        Assert.True(marks.treasureBoxSlot && marks.badgeCount);
    }

    /// <summary>An answer that sets the clock on may tell of the next box already.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void ABoxRingsAlsoWhenTheServerIsFasterToCallItReady(bool isAnotherLeft)
    {
        State.ReflectTreasureBox(new TreasureBox { treasureBoxId = 1, timerStarted = 1000, intervalTime = 45 });
        Run(seconds: 44);
        // The clock jumps from 1044 past the end at 1045, and the next answer replaces the box
        // before any frame has run. The old box must still ring, because its time was up when it
        // was replaced.
        Clock.SetUnixTimeMillisecond(1_045_100);
        State.ReflectTreasureBox(isAnotherLeft ? new TreasureBox { treasureBoxId = 1, timerStarted = 1000, intervalTime = 65 } : null);
        Run(seconds: 40);
        Assert.Equal(isAnotherLeft ? [1045, 1065] : [1045], m_Alarms.ConvertAll(static alarm => alarm.Time));
    }

    /// <summary>The player has opened it with a key, or brought it from the ice.</summary>
    [Fact]
    public void NothingRingsForABoxThatIsGone()
    {
        // Frozen slots last 86400 seconds, one day, so this one ends at 1055; the bought one ends
        // at 1060.
        TreasureBoxSlot frozen = new() { type = SlotType.Frozen, created = 1055 - 86400, treasureBox = new TreasureBox { treasureBoxId = 1 } };
        TreasureBoxSlot bought = new() { type = SlotType.Expansion, created = 1060 - 604800 };
        State.ReflectTreasureBox(new TreasureBox { treasureBoxId = 1, timerStarted = 1000, intervalTime = 45 });
        State.ReflectTreasureBoxSlot(frozen);
        // The box is taken away long before 1045 and the frozen slot is replaced by the bought
        // one, so both ends pass silently. The run stops at 1058, just before the bought slot
        // would ring.
        State.ReflectTreasureBox(null);
        State.ReflectTreasureBoxSlot(bought);
        Run(seconds: 58);
        Assert.Empty(m_Alarms);

        State.ReflectTreasureBoxSlot(null);
        Run(seconds: 10);
        Assert.Empty(m_Alarms);

        // This end, 1055, is already past, yet a slot arriving late is still announced in the next
        // frame.
        State.ReflectTreasureBoxSlot(frozen);
        Run(seconds: 1);
        Assert.Equal("TreasureBox-Lost", Assert.Single(m_Alarms).Name);
    }

    [Fact]
    public void WhoStopsListeningHearsNothing()
    {
        GameWork.RemoveListenerOfEfficacyTimerFinish(OnAlarm);
        State.ReflectFieldEfficacies([new FieldEfficacy { fieldEfficacyDataId = 5, applied = 1000, expire = 5 }]);
        Run(seconds: 10);
        // The alarm at 1005 found no listener. It is not kept for one who comes later.
        GameWork.AddListenerOfEfficacyTimerFinish(OnAlarm);
        Run(seconds: 10);
        Assert.Empty(m_Alarms);

        State.FinalizeWork();
        Run(seconds: 1);
        // The listener is added between FinalizeWork and InitializeWork and must survive the
        // latter. It rings once, although it had also been added before FinalizeWork.
        GameWork.AddListenerOfEfficacyTimerFinish(OnAlarm);
        State.InitializeWork();
        State.ReflectFieldEfficacies([new FieldEfficacy { fieldEfficacyDataId = 5, applied = 1000, expire = 30 }]);
        Run(seconds: 10);
        Assert.Equal([(1030, "経験アップ", 0)], m_Alarms);
    }

    [Fact]
    public void AListenerThatFailsOrLeavesDisturbsNobody()
    {
        // OnAlarm is taken out and added again so that Leave comes first. Only then do its removal
        // and its exception happen before OnAlarm's turn for the same alarm.
        GameWork.RemoveListenerOfEfficacyTimerFinish(OnAlarm);
        GameWork.AddListenerOfEfficacyTimerFinish(Leave);
        GameWork.AddListenerOfEfficacyTimerFinish(OnAlarm);
        State.ReflectFieldEfficacies([new FieldEfficacy { fieldEfficacyDataId = 5, applied = 1000, expire = 70 }]);
        Run(seconds: 80);

        Assert.Equal([(1010, "leaves", 60), (1010, "経験アップ", 60), (1070, "経験アップ", 0)], m_Alarms);

        void Leave(string name, int icon, int left)
        {
            // Noted before the throw, so the list proves that the call took place.
            m_Alarms.Add((Clock.GetUnixTime(), "leaves", left));
            GameWork.RemoveListenerOfEfficacyTimerFinish(Leave);
            throw new InvalidOperationException();
        }
    }

    /// <summary>
    /// Steps one second per frame. A single long step would skip the seconds the tests compare, and
    /// alarms given one per frame would arrive late.
    /// </summary>
    private void Run(int seconds)
    {
        for (int i = 0; i < seconds; i++)
        {
            Host.Step(1f);
        }
    }

    private void OnAbnormal(string name, int left) => m_Alarms.Add((Clock.GetUnixTime(), name, left));

    /// <summary>
    /// Serves effects and treasure boxes alike. It notes the clock at the moment of the call, not
    /// the planned end, so a late alarm shows up in the time.
    /// </summary>
    private void OnAlarm(string name, int type, int left) => m_Alarms.Add((Clock.GetUnixTime(), name, left));
}
