using System.Collections.Generic;
using App.Network;
using App.Network.Service.Block;
using App.Network.Service.My;
using Xunit;
using Failing = System.Action<System.Action<string>>;

namespace Tests;

/// <summary>The failures that a request's caller deals with itself; all others open a dialog and the caller hears nothing.</summary>
public sealed class ClaimedFailureTests : NetworkTest
{
    private const string Dialog = "dialog";

    /// <summary>
    /// Status and code count together: for "battle", 400 with 1002 and 404 with 1303 reach the
    /// caller, but swapped to 400 with 1303 or 404 with 1002 they open the dialog. Where tell is
    /// passed directly, the request supplies the text, such as "1012". Where a callback gets a
    /// reason or a flag, the text shows the mapping: "remote" turns 1007 into "stones False" and
    /// 1008 into "stones True".
    /// </summary>
    private static readonly (string Name, Failing Send, (int Status, int Code, string Told)[] Answers)[] s_Cases =
    [
        ("player", tell => new MyPlayer().Get(null, () => tell("missing")), [(404, 1300, "missing"), (500, 1300, Dialog), (404, 1302, Dialog)]),
        ("name", tell => new MyPlayer().Put(new(), null, () => tell("no")), [(404, 1300, "no"), (400, 1021, "no"), (500, 1021, "no"), (400, 1300, Dialog)]),
        ("making", tell => new MyPlayers().Post(new(), null, () => tell("no")), [(400, 1021, "no"), (404, 1300, Dialog)]),
        ("pocket", tell => new MyPlayerPockets().UsePost(1, null, tell), [(400, 1012, "1012"), (404, 1300, "1300"), (400, 1010, Dialog)]),
        ("battle", tell => new MyBattles().Post(new(), null, () => tell("gone")), [(400, 1002, "gone"), (404, 1303, "gone"), (400, 1303, Dialog), (404, 1002, Dialog)]),
        ("continue", tell => new MyRankBossBattles().Continue("a", new(), null, () => tell("poor")), [(400, 1008, "poor"), (409, 1008, Dialog)]),
        ("use", tell => new MyInventory().UsePost(5, null, tell), [(400, 1015, "1015"), (404, 1300, "1300"), (400, 1011, Dialog)]),
        ("sell", tell => new MyInventory().SellPost([], null, tell), [(400, 1009, "1009"), (400, 1000, Dialog)]),
        ("expand", tell => new MyInventory().ExpandPost(new(), null, () => tell("full")), [(400, 1010, "full"), (400, 1008, Dialog)]),
        ("drip", tell => new MyItemDrips().DripPost(1, null, () => tell("gone")), [(404, 1300, "gone"), (400, 1300, Dialog)]),
        ("new quests", tell => new MyDailyQuests().DropNewPost(null, () => tell("failed")), [(500, 1500, "failed"), (400, 1000, "failed")]),
        ("open", tell => new MyTreasureBoxes().OpenPost("a", new(), null, why => tell($"{why}")), [(500, 1500, "ExtinctionTreasureBox"), (400, 1003, "NotRequiredItem"), (400, 1500, Dialog)]),
        ("move", tell => new MyTreasureBoxes().Move("a", null, why => tell($"{why}")), [(400, 1000, "ExtinctionTreasureBox"), (500, 1000, Dialog)]),
        ("slot", tell => new MyTreasureBoxSlots().ExpandPost(new(), null, why => tell($"{why}")), [(409, 1015, "MaxTreasureBoxSlot"), (400, 1008, Dialog)]),
        ("shop", tell => new MyPlaceShop().Post([], null, tell), [(409, 1007, "1007"), (400, 1005, "1005"), (400, 1000, Dialog)]),
        ("premium", tell => new MyBillingItemsShop().Post(new(), null, why => tell($"{why}")), [(400, 1011, "OutOfSaleTerm"), (400, 1008, "NotEnoughWalkStone"), (403, 1011, Dialog)]),
        ("walk stones", tell => new MyWalkStonesShop().Post(new(), null, () => tell("failed")), [(500, 1500, "failed"), (400, 1000, "failed")]),
        ("speed", tell => new MySpeeds().Post(speed => tell(speed is null ? "nothing" : "speed")), [(500, 1500, "nothing")]),
        ("visit", tell => new StatesVisit().Put(new(), null, () => tell("far")), [(400, 1004, "far"), (409, 1004, Dialog)]),
        ("tap", tell => new StatesTap().Put(new(), null, () => tell("no")), [(400, 1004, "no"), (400, 1022, "no"), (400, 1007, Dialog)]),
        ("remote", tell => new StatesRemote().Put(new(), null, isStone => tell($"stones {isStone}")), [(400, 1007, "stones False"), (400, 1008, "stones True"), (400, 1004, Dialog)]),
        ("reset", tell => new StatesReset().Put(new(), null, isStone => tell($"stones {isStone}")), [(400, 1008, "stones True"), (500, 1008, Dialog)]),
    ];

    [Fact]
    public void OnlyTheNamedOnesReachTheCaller()
    {
        // Faults are gathered rather than asserted one by one, so a single run lists each wrong
        // pairing.
        List<string> faults = [];
        foreach ((string name, Failing send, (int Status, int Code, string Told)[] answers) in s_Cases)
        {
            foreach ((int status, int code, string expected) in answers)
            {
                Server.Respond = _ => Answer.Error(status, code);
                List<string> told = [];
                send(told.Add);
                // Either outcome ends the wait, since a claimed failure shows no window and an
                // unclaimed one never calls tell.
                StepUntil(() => told.Count > 0 || NetworkWindow.instance!.showWindow);
                // One more step lets a late second reaction show up, such as a dialog that follows
                // the caller's callback.
                Step();
                if (NetworkWindow.instance!.showWindow)
                {
                    told.Add(Dialog);
                    // A window still showing would end the next round's wait at once, before its
                    // answer had arrived.
                    NetworkWindow.Create();
                }

                // Joining exposes double reactions: a caller told "no" who also gets the dialog
                // yields "no, dialog", which matches no expected text.
                if (string.Join(", ", told) != expected)
                {
                    faults.Add($"{name} {status} {code}: {string.Join(", ", told)}, expected {expected}");
                }
            }
        }

        Assert.True(faults.Count == 0, string.Join("\n", faults));
    }

    /// <summary>The title's map may ask before there is a player.</summary>
    [Fact]
    public void WhoHasNoPlayerHasNoBlocks()
    {
        // Waiting.IsConnecting may still be false before the request goes out, so the wait also
        // needs proof that the server was asked.
        bool isAsked = false;
        Server.Respond = _ =>
        {
            isAsked = true;
            return Answer.Error(404, 1300);
        };
        new States().Get(["a"], null);
        StepUntil(() => isAsked && !Waiting.IsConnecting);
        // The same 404 with 1300 opens the dialog for other requests, such as "shop" when it isn't
        // among its claimed codes; here no window may show.
        Assert.False(NetworkWindow.instance!.showWindow);
    }
}
