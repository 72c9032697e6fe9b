/*
 * Plays the presentation of experience gained from magic books and checks its stops: the gauge,
 * the window for something learned and the end. Show puts a MagicWork with the final experience
 * into GameWork and starts the production with the gain, from which the starting point follows.
 * Read takes texts off the widgets, and Close does the checks shared by the runs that end with the
 * close button. The master tables and GameWork must be set up before, as the constructor does.
 */
using System.Linq;
using App.Data;
using App.UI;
using App.Work;
using Engine;
using Xunit;

namespace Tests;

/// <summary>What magic books have taught, level by level. A rank of fire begins at 500, 1500 and 3500, and cold is new to the player.</summary>
public sealed class MagicLevelUpTests : DialogTest
{
    private const int Fire = 10000501;
    private const int Cold = 10000502;

    public MagicLevelUpTests()
    {
        MasterTables.Load(Host);
        GameWork.instance!.InitializeWork();
    }

    [Fact]
    public void ANewRankIsPresentedOnTheWay()
    {
        // 550 is the total after the gain, so the gauge starts at 300, which is Lv4 of the first
        // rank, and passes 500 on its way.
        Show(Fire, 550, 250);
        Assert.Equal("Lv4", Read("GaugeWindow/Level"));
        WaitFor("LearnedWindow", 400);
        Assert.Null(GameObject.Find("GaugeWindow"));
        Assert.Equal("2", Read("LearnedWindow/Rank"));
        Step(40);
        Host.Tap("NextButton");
        WaitFor("CloseButton", 300);
        Assert.Equal(("Lv1", "2"), (Read("GaugeWindow/Level"), Read("GaugeWindow/Rank")));
        // 550 lies 50 beyond the start of the second rank, which fills half the gauge of its first
        // level.
        Assert.Equal(0.5f, GameObject.Find("Gauge")!.GetComponent<Slider>()!.Value, 3);
        Close();
    }

    [Fact]
    public void NewMagicIsPresentedFirstAndMasteredMagicLast()
    {
        int last = Database.instance!.playerMagicTypeDictionary![Cold].Values.Max(level => level.exp);
        // Gain and total are equal, so the magic starts from zero and runs to the highest
        // experience in its table. Being new, it is presented before any gauge is seen.
        Show(Cold, last, last);
        Assert.Null(GameObject.Find("GaugeWindow"));
        int presented = 0;
        // The limit of 10 ends the loop if the windows never stop coming; the count below then
        // fails.
        while (DialogTest.OpenDialogs.Any() && presented < 10)
        {
            WaitFor("NextButton", 600);
            Step(5);
            presented++;
            Host.Tap("NextButton");
            Step(60);
        }

        Assert.Equal(5, presented);
        Assert.Equal(["closed"], Told);
        AssertBackKeyIsFree();
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void ATouchOrTheBackKeyLeadsToTheEnd(bool isTouch)
    {
        Show(Fire, 550, 250);
        Step(40);
        if (isTouch)
        {
            Host.Tap("GaugeWindow/Name");
        }
        else
        {
            Host.Hit(Key.Escape);
        }

        // One frame after the touch or key the gauge has to show its final values. The 200 frames
        // after that make sure that no window for the new rank follows the skip.
        Step();
        Assert.Equal(("Lv1", "2"), (Read("GaugeWindow/Level"), Read("GaugeWindow/Rank")));
        Step(200);
        Assert.Null(GameObject.Find("LearnedWindow"));
        Close();
    }

    [Fact]
    public void WhatTeachesNothingIsOverAtOnce()
    {
        // No magic belongs to the id 1, so the production has to close by itself and still run its
        // callback.
        Make().Setup(1, 100, Tell("closed"));
        WaitUntilClosed();
        Assert.Equal(["closed"], Told);
    }

    private static MagicLevelUpProduction Make() =>
        MagicLevelUpProduction.InstaniatePrefab(EngineHost.Current.Content.Load<GameObject>("Prefabs/UI/MagicLevelUpProduction")!)!;

    /// <summary>
    /// exp is the total with the gain included. The book's id is derived from the type: 10000501
    /// gives 250000081 and 10000502 gives 250000082.
    /// </summary>
    private void Show(int typeId, int exp, int gain)
    {
        GameWork.instance!.magicWorkDictionary[typeId] = new MagicWork(typeId, exp, false);
        Make().Setup(250000081 + typeId - Fire, gain, Tell("closed"));
        Step(2);
    }

    private void Close()
    {
        Host.Tap("CloseButton");
        WaitUntilClosed();
        Assert.Equal(["closed"], Told);
        AssertBackKeyIsFree();
        Assert.Empty(Errors);
    }

    /// <summary>
    /// Spaces are taken out, so that the padding between "Lv" and the number doesn't matter.
    /// </summary>
    private string Read(string name) => Host.FindShown(name).GetComponentInChildren<Text>()!.Content.Replace(" ", "");
}
