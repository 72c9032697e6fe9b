/*
 * Brings a new player to the map, sends a table of read requests one by one, and then has the
 * server end its sessions. The next request is refused, the game falls back to the logo, and
 * entering again must give the same player a new session. EnterHome serves both entries, so it
 * relies on nothing but the logo being on its way.
 */
using System;
using System.Linq;
using App.Network;
using App.Network.Service.Block;
using App.Network.Service.Encount;
using App.Network.Service.Map;
using App.Network.Service.My;
using App.Work;
using App.ZanuAccount;
using Engine;
using Xunit;

namespace Tests;

/// <summary>A new player against the local server, from the logo to the map.</summary>
public sealed class PlayingTests : ServedGameTest
{
    /// <summary>
    /// Each entry sends its request only when invoked and turns the request's own kind of callback
    /// into a plain "done". The answer's content is dropped: what counts is that the game could
    /// read it and reported success. A failure is named by the index in this table.
    /// </summary>
    private static readonly Action<Action>[] s_Reads =
    [
        done => new MyPlayer().Get(_ => done(), null),
        done => new MyUsableSkins().GetPaging((_, _) => done(), 100, 0),
        done => new MyAbnormal().Get(_ => done()),
        done => new MyBadge().BadgeCountGet(MyBadge.Filter.All, _ => done()),
        done => new MyBattles().Resume(_ => done()),
        done => new MyRankBossBattles().Resume(_ => done()),
        done => new MyInventory().GetPaging(MyInventory.Filter.All, (_, _) => done(), 100, 0),
        done => new MyMagics().Get(_ => done()),
        done => new MyMonsterDexes().GetPaging((_, _, _) => done(), 20, 0),
        done => new MyPresentBoxes().GetPaging(MyPresentBoxes.Sort.New, (_, _) => done(), 30, 0),
        done => new MyItemDrips().GetPaging(MyItemDrips.Sort.Enabled, (_, _) => done(), 30, 0),
        done => new MyMonsterDripEnergies().GetPaging(MyMonsterDripEnergies.Sort.New, (_, _) => done(), 30, 0),
        done => new MyDailyQuests().Get(_ => done()),
        done => new MyChallengeQuests().GetPaging((_, _) => done(), 30, 0),
        done => new MyTreasureBoxSlot().Get(MyTreasureBoxSlot.NotifyType.EarliestCanOpen, _ => done()),
        done => new MyTreasureBoxSlots().GetPaging(MyTreasureBoxSlots.Filter.Unlocked, MyTreasureBoxSlots.Sort.SlotCreatedAsc, (_, _, _) => done(), 100, 0),
        done => new MyPlaceShop().Get(MyPlaceShop.Sort.Asc, 300100101, (_, _) => done(), 100, 0),
        done => new MyBillingItemsShop().Get(_ => done()),
        done => new MyWalkStonesShop().Get(20, _ => done()),
        done => new MyWalkStones().Get(_ => done()),
        done => new MyBlockBonuses().Get(_ => done()),
        done => new MyRegularBlockBonuses().Get(_ => done()),
        done => new States().Get([], _ => done()),
        done => new EncountsRankBossMonsters().Get(_ => done()),
        done => new GeomapBlock().Request(true, 15, 0, 0, _ => done()),
        done => new GeomapPlace().Request(true, 15, 0, 0, _ => done()),
        done => new RasterImage().Request(true, 15, 0, 0, _ => done()),
    ];

    [Fact]
    public void EverythingCanBeReadAndARefusedSessionIsRenewed()
    {
        StartGame();
        EnterHome();
        foreach (Action<Action> read in s_Reads)
        {
            // A fresh flag for each read, and no read starts before the last one is answered, so a
            // dialog belongs to the read that is named.
            bool isDone = false;
            read(() => isDone = true);
            StepUntil(() => isDone || NetworkWindow.instance!.showWindow);
            if (!isDone)
            {
                // Gives the dialog time to fill in before its texts are collected for the message.
                // An answer that arrives during these steps still counts as success.
                Step(60);
            }

            Assert.True(isDone, $"Read {Array.IndexOf(s_Reads, read)} ends in a dialog: {string.Join(", ", DialogTest.OpenDialogs.SelectMany(dialog => dialog.GetComponentsInChildren<Text>()).Select(text => text.Content))}");
        }

        // Both are noted before the sessions end, because entering again replaces them.
        string player = UserData.instance.playerId;
        string session = ZanuAccountManager.GetUserSession();
        Server.EndSessions();
        // Nothing waits for this answer; the request is there only to run into the ended session.
        new MyWalkStones().Get(null);
        StepUntil(() => Touching.CanTap("NetworkErrorWindow/CloseButton"));
        Host.Tap("NetworkErrorWindow/CloseButton");
        StepUntil(() => Screen == "Logo");
        EnterHome();
        Assert.Equal(player, UserData.instance.playerId);
        // The same player with another session shows that the account was kept and only the login
        // renewed.
        Assert.NotEqual(session, ZanuAccountManager.GetUserSession());
        Assert.Empty(Errors);
    }

    /// <summary>From the logo.</summary>
    private void EnterHome()
    {
        // The tap is sent once and not repeated, so it has to wait until the logo's button exists.
        StepUntil(() => GameObject.Find("ButtonInquiry") is not null);
        Host.Tap("Page");
        StepToFreeMap();
    }
}
