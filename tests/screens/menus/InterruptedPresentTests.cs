/*
 * Gathers six days of presents, then receives them all while each attempt meets a broken
 * connection. What the player owned before, plus what the presents hold, must equal what he owns
 * at the end: less means one was lost, more means one came twice. All counts are asked of the
 * server through Ask, not read from the screen.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using App.General;
using App.Network.Service.My;
using App.Work;
using Fwk.Scene;
using Server;
using Tests.Servers;
using Xunit;

namespace Tests;

/// <summary>Receives presents while the connection breaks at every touch.</summary>
public sealed class InterruptedPresentTests : MenuScreenTest
{
    private static readonly Breakdown[] s_Breakdowns = [Breakdown.NoAnswer, Breakdown.LostAnswer, Breakdown.Crash, Breakdown.BrokenText];

    /// <summary>
    /// A clock that can be set lets the test move from day to day.
    /// </summary>
    public InterruptedPresentTests()
        : base(new LocalServerOptions { Clock = new SetClock() })
    {
    }

    [Fact]
    public void NoneIsLostAndNoneComesTwice()
    {
        for (int day = 1; day < 7; day++)
        {
            ServerClock.Now = ServerClock.Now.AddDays(1);
            // The count itself is not needed; the request lets the server see the new day.
            CountPresents();
        }

        Dictionary<string, long> expected = CountBelongings();
        foreach (App.Network.Entity.PresentBox.PresentBox present in Ask<App.Network.Entity.PresentBox.PresentBox[]>(done => new MyPresentBoxes().GetPaging(MyPresentBoxes.Sort.New, (page, _) => done(page), 99, 0)))
        {
            // A present counts as its item if it has one, else as keys if there are any, else as
            // stones.
            string what = present.item is { } item ? $"{item.id}" : present.treasureBoxKeyCount > 0 ? "keys" : "stones";
            expected[what] = expected.GetValueOrDefault(what) + (present.item?.count ?? present.treasureBoxKeyCount ?? present.freeWalkStoneCount ?? 0);
        }

        // A fixed seed breaks the same things in the same order on each run.
        Random luck = new(1);
        int broken = 0;
        while (CountPresents() > 0)
        {
            // A breakdown may have led back to Home, so the screen is opened again.
            if (Screen != "PresentBox")
            {
                SequenceManager.instance!.RequestChange("PresentBox", true);
                WaitForScreen("PresentBox");
            }

            Server.Trouble.Break("/receive", s_Breakdowns[luck.Next(s_Breakdowns.Length)]);
            // In the first twelve rounds two of three touches take a single present; after that
            // all are taken at once, so that the loop comes to an end.
            Touch(broken++ < 12 && luck.Next(3) > 0 ? "00/ReceiveButton" : "ButtonAllReceive");

            // Whatever the dialogs lead to.
            int idle = 0;
            StepUntil(() =>
            {
                // Any dialog touched, other screen or covered button starts the count anew; only
                // 41 quiet steps in a row end the wait.
                idle = StartPlayer.Touch(Host) || Screen is not ("PresentBox" or "Home") || !CanTouch("BackButton") ? 0 : idle + 1;
                return idle > 40 || Screen == "Home";
            });
        }

        Assert.Equal(expected.OrderBy(row => row.Key), CountBelongings().OrderBy(row => row.Key));
    }

    /// <summary>
    /// A page of one is enough, as the total comes with it.
    /// </summary>
    private int CountPresents() => Ask<int>(done => new MyPresentBoxes().GetPaging(MyPresentBoxes.Sort.New, (_, count) => done(count), 1, 0));

    private Dictionary<string, long> CountBelongings()
    {
        Dictionary<string, long> counts = Ask<App.Network.Entity.Item.Item[]>(done => new MyInventory().GetPaging(MyInventory.Filter.All, (page, _) => done(page), 99, 0))
            .ToDictionary(item => $"{item.id}", item => (long)item.bagCount + item.pocketCount + item.equipmentCount);
        counts["stones"] = Ask<long>(done => new MyWalkStones().Get(stones => done(long.Parse(stones.freeWalkStone))));
        // The keys are read only once the player has been fetched anew.
        counts["keys"] = Ask<int>(done => GameWorkUpdater.GetPlayer(() => done(GameWork.instance!.treasureBoxKey), null));
        return counts;
    }

    private T Ask<T>(Action<Action<T>> ask)
    {
        (bool isDone, T? answer) = (false, default);
        ask(value => (isDone, answer) = (true, value));
        StepUntil(() => isDone);
        return answer!;
    }
}
