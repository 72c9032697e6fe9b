using System.Linq;
using App.General;
using App.Network.Service.My;
using App.Sequence.PresentBox;
using App.UI;
using App.Work;
using Engine;
using Server;
using Tests.Servers;
using Xunit;

namespace Tests;

/// <summary>Presents against the real server: whatever becomes of one is told, none is lost, and none comes twice.</summary>
public sealed class PresentTests : MenuScreenTest
{
    /// <summary>The bag has room for one more kind than a new player has, and the ring for no key.</summary>
    private const string SmallBag = """
        new player,,bag,5,,
        limit,,chest keys,0,,
        """;

    private static readonly string[] s_Way = ["MenuClosed", "Toggle", "PresentBox"];

    public PresentTests()
        : base(new LocalServerOptions { Clock = new SetClock(), OwnNumbers = SmallBag })
    {
    }

    private static ListItemArrived[] Rows => [.. Fwk.Graphics.UIRoot.instance!.FindRoot("Root Main")!.GetComponentsInChildren<ListItemArrived>()];

    [Fact]
    public void WhatBecomesOfEachIsTold()
    {
        GiveDays(3);
        Enter("PresentBox", s_Way);
        LeaveByButtonAndKey("Home", "PresentBox");
        Enter("PresentBox", "PresentBox");
        Assert.Equal("5", Host.FindShown("TextPresentBoxCount").GetComponent<Text>()!.Content);

        // A full ring, a full bag and how it is made larger.
        Assert.Equal(Texts.Get("ERROR_PRESENT_STACK_OVER_KEY"), Receive(Texts.Get("SYSTEM_TREASURE_CHEST_KEY")));
        Touch("ReceiveSingleWindow/CloseButton");
        string first = NameOf(310000003);
        string second = NameOf(310000002);
        Assert.Equal(Texts.Get("PRESENT_GET_SINGLE"), Receive(first));
        Touch("ReceiveSingleWindow/CloseButton");
        Assert.Equal(Texts.Get("ERROR_PRESENT_BOX_OVER"), Receive(second));
        Touch("ReceiveSingleWindow/NoButton");
        Receive(second);
        Touch("ReceiveSingleWindow/YesButton");
        Touch("ItemBoxExpansionProduction/YesButton");
        Touch("MessageBox/YesButton");
        WaitForScreen("PurchaseShop");
        Host.Hit(Key.Escape);
        StepUntil(() => Waiting.IsOpen("PresentBox"));

        // Received elsewhere meanwhile.
        bool isReceived = false;
        new MyPresentBoxes().GetPaging(MyPresentBoxes.Sort.Walk_stone, (list, _) => new MyPresentBoxes().ReceivePost([list[0].id], _ => isReceived = true), 1, 0);
        StepUntil(() => isReceived);
        Assert.Equal(Texts.Get("ERROR_PRESENT_ALREADY_RECEIVED"), Receive(Texts.Get("SYSTEM_GEM")));
        Touch("ReceiveSingleWindow/CloseButton");

        // What came with it pays for a larger bag at once.
        Receive(second);
        Touch("ReceiveSingleWindow/NoButton");
        Assert.NotEqual(0, GameWork.instance!.walkStone);

        // All at once, of which one can be had, and then none.
        Touch("ButtonAllReceive");
        StepUntil(() => GameObject.Find("ReceiveMultipleWindow") is not null);
        Step(10);
        Assert.Single(Host.FindShown("ReceiveMultipleWindow").GetComponentsInChildren<PresentLabel>());
        Touch("ReceiveMultipleWindow/CloseButton");
        Touch("ButtonAllReceive");
        StepUntil(() => GameObject.Find("MessageBox") is not null);
        Assert.Equal(Texts.Get("ERROR_PRESENT_RECEIVE_NONE"), Host.FindShown("MessageBox/TextMessage").GetComponent<Text>()!.Content);
        Touch("MessageBox/CloseButton");
        Assert.Empty(Errors);
    }

    [Fact]
    public void OneThatHasJustExpiredStaysAway()
    {
        ServerClock.Now = ServerClock.Now.AddDays(7).AddMinutes(-5);
        Enter("PresentBox", s_Way);
        ServerClock.Now = ServerClock.Now.AddMinutes(10);
        Assert.Equal(Texts.Get("ERROR_PRESENT_EXPIRE"), Receive(NameOf(310000002)));
        Assert.Empty(Errors);
    }

    private static string NameOf(int item) => ItemFactory.CreateItemWork(item)!.name;

    /// <summary>Each new day brings a present, with its first request.</summary>
    private void GiveDays(int days)
    {
        for (int i = 0; i < days; i++)
        {
            ServerClock.Now = ServerClock.Now.AddDays(1);
            bool isAnswered = false;
            GameWorkUpdater.GetPlayer(() => isAnswered = true, null);
            StepUntil(() => isAnswered);
        }
    }

    /// <summary>Touches the button of the present with that name.</summary>
    /// <returns>What the window says.</returns>
    private string Receive(string name)
    {
        StepUntil(() => Rows.Any(row => Has(row, name)));
        Touch($"{Rows.First(row => Has(row, name)).Name}/ReceiveButton");
        StepUntil(() => GameObject.Find("ReceiveSingleWindow") is not null);
        return Host.FindShown("ReceiveSingleWindow/Description").GetComponent<Text>()!.Content;
    }

    private static bool Has(ListItemArrived row, string name) => row.GameObject.GetComponentsInChildren<Text>().Exists(text => text.Content == name);
}
