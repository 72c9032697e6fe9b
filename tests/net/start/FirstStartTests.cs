/*
 * Plays a new player's first start against a real local server, then two restarts. The test enters
 * without a player, makes one, collects the presents, and notes the player's state through
 * Describe. It then sends each request in s_Reads to see that the server answers it, restarts and
 * expects the same state. Last it ends the sessions on the server and checks that another start
 * recovers the same player. Each step waits for the one before, as the later ones depend on what
 * the server has stored.
 */
using System;
using System.Linq;
using App.General;
using App.Network.Service.Block;
using App.Network.Service.Encount;
using App.Network.Service.Map;
using App.Network.Service.My;
using App.Work;
using App.ZanuAccount;
using Server;
using Xunit;

namespace Tests;

public sealed class FirstStartTests : LocalGameTest
{
    private const int Skin = 109010101;

    /// <summary>
    /// Each entry starts one reading request and calls done from its success callback, so an entry
    /// whose request fails never reports completion.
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
    public void TheFirstStartMakesAPlayerAndTheNextHasItStill()
    {
        using LocalServer server = LocalServer.Start(new LocalServerOptions());
        Enter(server.Address);
        Assert.Equal("", UserData.instance.playerId);
        // Here done sits in the place of the failure callback, so the step completes only if the
        // server has no player yet.
        Ask(done => GameWorkUpdater.GetPlayer(null, done));
        // An empty name must be refused; again only the failure callback completes the step.
        Ask(done => GameWorkUpdater.CreatePlayer("", Skin, null, done));
        Ask(done => GameWorkUpdater.CreatePlayer("はる", Skin, _ => done(), null));
        // The ids come from the first page of presents, so receiving is nested in the callback,
        // and done follows the second answer.
        Ask(done => new MyPresentBoxes().GetPaging(
            MyPresentBoxes.Sort.New, (page, _) => new MyPresentBoxes().ReceivePost([.. page.Select(present => present.id)], _ => done()), 30, 0));
        Ask(done => GameWorkUpdater.GetPlayer(done, null));
        Ask(done => GameWorkUpdater.GetPlayerPackage(done, null));
        string player = Describe();
        // Only the end is fixed: name, gold and free walk stones. The ids before them are made
        // during the run.
        Assert.EndsWith("はる 300 20", player);

        for (int i = 0; i < s_Reads.Length; i++)
        {
            Ask(s_Reads[i]);
        }

        // The server keeps running, so the player has to come back from it. The comparison
        // includes the ids, which a newly made player wouldn't share.
        Restart();
        Enter(server.Address);
        Ask(done => GameWorkUpdater.GetPlayer(done, null));
        Ask(done => GameWorkUpdater.GetPlayerPackage(done, null));
        Assert.Equal(player, Describe());

        // A session that the server doesn't know any more is renewed by the next start.
        server.EndSessions();
        // Sent only to let the client find out that its session is gone; the wait ends when the
        // stored session has been emptied.
        new MyWalkStones().Get(null);
        StepUntil(() => ZanuAccountManager.GetUserSession().Length == 0);
        Restart();
        Enter(server.Address);
        Ask(done => GameWorkUpdater.GetPlayer(done, null));
        Ask(done => GameWorkUpdater.GetPlayerPackage(done, null));
        Assert.Equal(player, Describe());
        Assert.Empty(Errors);
    }

    /// <summary>
    /// Reads what the game holds in memory, so GetPlayer and GetPlayerPackage must have finished
    /// before; playerWork may not be null here.
    /// </summary>
    private static string Describe()
    {
        GameWork work = GameWork.instance!;
        return $"{UserData.instance.userId} {UserData.instance.playerId} {UserData.instance.uuid} {work.playerWork!.name} {work.gold} {work.freeWalkStone}";
    }
}
