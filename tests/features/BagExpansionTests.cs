/*
 * Drives the bag's expansion dialogs and the item window by taps, with the local server answering.
 * The constructor starts the game and steps to a free map, which both tests need. The callbacks
 * handed to the dialogs write to m_Told, and the helpers run frames until a button can be tapped
 * or an answer has come.
 */
using System;
using System.Collections.Generic;
using App.General;
using App.Network.Entity.Debug;
using App.Network.Service.Debug;
using App.Network.Service.My;
using App.UI;
using App.Work;
using Engine;
using Xunit;

namespace Tests;

/// <summary>Makes the bag larger and uses items, as the local server allows.</summary>
public sealed class BagExpansionTests : ServedGameTest
{
    private const int BagItem = 390000002;
    private readonly List<string> m_Told = [];

    public BagExpansionTests()
        : base(isForDevelopers: true)
    {
        StartGame();
        StepToFreeMap();
    }

    [Fact]
    public void TheBagGrowsByItsItemThenForWalkStonesUntilItIsAtItsLargest()
    {
        ItemBoxExpansionProduction production = GameObject.Instantiate(
            Host.Content.Load<GameObject>("Prefabs/UI/ItemBoxExpansionProduction")!,
            Fwk.Graphics.UIRoot.instance!.FindRoot(Fwk.Graphics.UIRoot.Foreground)!.Transform).GetComponent<ItemBoxExpansionProduction>()!;
        // Just one, so the first expansion uses it up and the later ones have to ask for walk
        // stones.
        Give(BagItem, 1);
        Ask(done => GameWorkUpdater.GetExpansionItemBoxItem(done));

        // Who keeps the item hears nothing.
        Open("ItemQuestion/NoButton");
        StepUntil(() => GameObject.Find("ItemQuestion") is null);
        Assert.Empty(m_Told);

        Expand("ItemQuestion/YesButton", "CloseButton");
        int size = int.Parse(m_Told[0]);
        Assert.Equal([$"{size}", "done"], m_Told);

        // None left, and too few walk stones.
        GameWork.instance!.ReflectWalkStone(new App.Network.Entity.WalkStone.WalkStone());
        // Agreeing without enough stones leads to another question; declining that one ends as
        // canceled.
        Expand("StoneQuestion/YesButton", "NoButton");
        Assert.Equal(nameof(ItemBoxExpansionProduction.FailureReason.Canceled), m_Told[^1]);

        Ask(done => new DebugAddFreeWalkStone().Post(new FreeWalkStone { freeWalkStoneCount = 500 }, stones =>
        {
            GameWork.instance.ReflectWalkStone(stones);
            done();
        }));
        // Each round must report exactly ten more than the last: from 100, two rounds lead to 120.
        while (size < 120)
        {
            Expand("StoneQuestion/YesButton", "CloseButton");
            size += 10;
            Assert.Equal([$"{size}", "done"], m_Told[^2..]);
        }

        long stones = GameWork.instance.walkStone;
        Expand("StoneQuestion/YesButton", "CloseButton");
        Assert.Equal(nameof(ItemBoxExpansionProduction.FailureReason.NoMoreExpansion), m_Told[^1]);
        // A refused expansion must not cost anything.
        Assert.Equal(stones, GameWork.instance.walkStone);
        Assert.Empty(Errors);

        void Expand(string button, string answer)
        {
            // Taken before opening, so that the end of an earlier expansion can't satisfy the wait
            // below.
            int heard = m_Told.Count;
            Open(button);
            Answer(answer);

            // A new size comes first, then how it ended.
            StepUntil(() => m_Told.Count > heard && !int.TryParse(m_Told[^1], out _));
        }

        void Open(string button)
        {
            // Three kinds of answer share one list: "done", the name of a failure, or the new size
            // in digits. Expand tells a size from an ending by whether it parses as a number.
            production.Open(() => m_Told.Add("done"), reason => m_Told.Add(reason.ToString()), count => m_Told.Add(count.ToString()));
            Tap(button);
        }
    }

    [Theory]
    [InlineData(310000001, "refused")]
    [InlineData(320000001, "used")]
    public void AnItemIsUsedByWhoAsks(int id, string expected)
    {
        Give(id, 1);
        ItemWork item = ItemFactory.CreateItemWork(id, 1, 0, 0, false)!;
        ItemWindow.ShowUseItem(item, "?", () => new MyInventory().UsePost(id, () => m_Told.Add("used"), _ => m_Told.Add("refused")), null, null);
        Answer("UseItemButton");
        StepUntil(() => m_Told.Count > 0);
        Assert.Equal([expected], m_Told);
        Assert.Empty(Errors);
    }

    /// <summary>
    /// Waits until the button is gone, then 30 frames more, before the next dialog is touched.
    /// </summary>
    private void Answer(string button)
    {
        Tap(button);
        StepUntil(() => GameObject.Find(button) is null);
        Step(30);
    }

    /// <summary>
    /// A button may exist before it can be touched, so the tap waits for that.
    /// </summary>
    private void Tap(string button)
    {
        StepUntil(() => Touching.CanTap(button));
        Host.Tap(button);
    }

    private void Give(int id, int count) => Gift.Give(id, count, StepUntil);

    /// <summary>
    /// Turns a request with a callback into a wait, running frames until the callback has come.
    /// </summary>
    private void Ask(Action<Action> ask)
    {
        bool isDone = false;
        ask(() => isDone = true);
        StepUntil(() => isDone);
    }
}
