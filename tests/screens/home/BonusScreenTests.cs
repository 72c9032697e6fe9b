using System;
using App.General;
using App.UI;
using App.Work;
using Engine;
using Xunit;

namespace Tests;

/// <summary>The two bonus screens over the map: one answer each, taken over into the game's state and told on the map.</summary>
public sealed class BonusScreenTests : ServedGameTest
{
    private static GameWork Work => GameWork.instance!;

    [Fact]
    public void WholeNeighborhoodsAndTheTownSayThankYou()
    {
        StartGame();
        StepToFreeMap();
        int count = OpenedBlocks.OpenNeighborhoods(30);
        Ask(done => GameWorkUpdater.GetPlayer(done, null));
        Ask(done => GameWorkUpdater.GetBlockBonuses(done));
        string name = Work.GetBlockBonusInformation().blockName;

        // One after the other: the map shows the next while there is one.
        for (int i = 0; i < count; i++)
        {
            GoOnUntil("GoldButton");
            Assert.Contains(i == 0 ? name : "", Host.FindShown("Message").GetComponent<Text>()!.Content, StringComparison.Ordinal);
            int gold = Work.gold;
            int experience = Work.playerWork!.lvExp;
            Host.Tap("GoldButton");
            Host.Tap("ExpButton");
            StepUntil(() => Work.gold != gold && Screen == "Home");
            Assert.Equal((600, 0), (Work.gold - gold, Work.playerWork.lvExp - experience));
            Assert.Contains("600", WaitForLine(), StringComparison.Ordinal);
        }

        // The button answers once all that was won has been celebrated.
        int points = Work.vmp;
        StepUntil(() =>
        {
            StartPlayer.Touch(Host);
            if (StartPlayer.IsWanted("ReceiveBlockBonus"))
            {
                Host.Tap("ReceiveBlockBonus");
            }

            return Screen == "ReceiveBlockBonus";
        });
        StepUntil(() => GameObject.Find("00") is not null);
        Step(30);
        Assert.Equal($"{Work.vmp - points}", Host.FindShown("00/Points").GetComponent<Text>()!.Content);
        Assert.InRange(Work.vmp - points, 40, 60);
        Host.Tap("OkButton");
        StepUntil(() => Screen == "Home");
        Assert.Empty(Errors);
    }

    private void Ask(Action<Action> ask)
    {
        bool isDone = false;
        ask(() => isDone = true);
        StepUntil(() => isDone);
    }

    /// <summary>Through whatever the map celebrates before.</summary>
    private void GoOnUntil(string button) => StepUntil(() =>
    {
        StartPlayer.Touch(Host);
        return StartPlayer.IsWanted(button);
    });

    private string WaitForLine()
    {
        StepUntil(() => AcquisitionLogManager.instance!.GameObject.GetComponentInChildren<NoticeLogItem>() is not null);
        return AcquisitionLogManager.instance!.GameObject.GetComponentInChildren<NoticeLogItem>()!.GameObject.GetComponentInChildren<Text>()!.Content;
    }
}
