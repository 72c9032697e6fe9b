/*
 * Plays the item pocket and the magic selector with a simulated pointer and checks what they
 * report. MakePocket and MakeSelector build a filled menu, its handlers write short words into
 * Told, and most tests compare Told with the story they expect. Waits of 30 or 60 steps let the
 * menus open, close and settle before anything is checked. A drag shows as a proxy under the
 * foreground root and a half-faded slot, and AssertNothingIsDragged checks that both are undone.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using App.UI;
using App.Work;
using Engine;
using Fwk.Graphics;
using Xunit;

namespace Tests;

/// <summary>Drags items and magic out of the menus of a fight with the mouse, onto where the opponent stands.</summary>
public sealed class BattleMenuTests : BattleMenuTest
{
    /// <summary>
    /// Null until MakePocket has run, which puts it into Slot 2.
    /// </summary>
    private ItemWork? m_Potion;

    [Theory]
    [InlineData("Drop Area", true, "used", "×2")]
    [InlineData("Drop Area", false, "used", "×3")]
    [InlineData("Button/Lip", true, "", "×3")]
    public void AnItemIsUsedWhereItIsDropped(string target, bool isTaken, string expected, string left)
    {
        Pocket pocket = MakePocket();
        pocket.onUseItem = item =>
        {
            Told.Add("used");
            if (isTaken)
            {
                // Only a taken item is counted down here, from 3 to 2, so a refusal leaves ×3 to
                // be read below.
                item.SetPocket(item.pocketCount - 1);
            }

            return isTaken;
        };
        Host.Tap("Button");
        Step(30);
        Host.Press("Slot 2");
        Host.DragTo("Drop Area");
        DraggableItemIcon proxy = FindProxy<DraggableItemIcon>()!;
        // The proxy has to be where the pointer went, while the slot it came from stays visible at
        // half strength.
        Assert.Equal(Touching.GetPlace(Host.FindShown("Drop Area")), Touching.GetPlace(proxy.GameObject));
        Assert.Equal(0.5f, Host.FindShown("Slot 2").GetComponent<CanvasGroup>()!.Alpha);
        Host.DragTo(target);
        Host.Release();
        Step(60);
        AssertNothingIsDragged("Slot 2");
        // Released on the lip, the item must not reach the handler, so nothing is told and the
        // count stays at 3.
        Assert.Equal(expected, string.Join(' ', Told));
        Assert.Equal(left, Host.FindShown("Slot 2/Number").GetComponent<Text>()!.Content);
        Assert.Empty(Errors);
    }

    [Fact]
    public void AFingerSlidesFromTheButtonOntoAnItemAndOnWithIt()
    {
        MakePocket().onUseItem = item =>
        {
            Told.Add(item.name);
            return true;
        };
        Host.Press("Button");
        Step(30);
        Host.DragTo("Slot 2");
        // Slot 1 is empty, so passing over it must not change what is carried: the potion of Slot
        // 2 is still the one told, and once.
        Host.DragTo("Slot 1");
        Host.DragTo("Drop Area");
        Host.Release();
        Step(60);
        Assert.Equal([m_Potion!.name], Told);
        AssertNothingIsDragged("Slot 2");
    }

    [Theory]
    [InlineData("tap")]
    [InlineData("leave")]
    [InlineData("leave at once")]
    [InlineData("close")]
    [InlineData("resize")]
    [InlineData("destroy")]
    public void ADragThatIsCutShortUsesNothing(string how)
    {
        Pocket pocket = MakePocket();
        pocket.onUseItem = _ =>
        {
            Told.Add("used");
            return true;
        };
        Host.Tap("Button");
        Step(30);
        Host.Press("Slot 2");
        // A tap ends here and matches no case below. "leave at once" keeps the press without
        // moving, and the others drag before they are cut short.
        if (how == "tap")
        {
            Host.Release();
        }
        else if (how != "leave at once")
        {
            Host.DragTo("Drop Area");
        }

        switch (how)
        {
            case "leave" or "leave at once":
                Host.Input.CancelAll();
                break;
            case "close":
                pocket.Close(true);
                Step(30);
                Host.Input.CancelAll();
                break;
            case "resize":
                Host.Screen.Resize(new Vector2(700, 900));
                Step(2);
                Host.DragTo("Button/Lip");
                Host.Release();
                break;
            case "destroy":
                pocket.GameObject.Destroy();
                Step();
                Host.Release();
                break;
        }

        Step(60);
        Assert.Null(FindProxy<DraggableItemIcon>());
        Assert.Empty(Told);
        Assert.Empty(Errors);
        // After "close" the slot is out of sight and after "destroy" it is gone, so only the other
        // cases can be asked for its alpha.
        if (how is "tap" or "leave" or "leave at once" or "resize")
        {
            AssertNothingIsDragged("Slot 2");
        }
    }

    [Theory]
    [InlineData(60, 100, "begin charge end cast60")]
    [InlineData(100, 100, "begin charge full end cast100")]
    [InlineData(120, 100, "begin charge full end cast100")]
    [InlineData(0, 100, "begin charge end cast0")]
    public void MagicIsChargedWithWhatThereIs(int mp, int maxMp, string expected)
    {
        MagicSelector selector = MakeSelector();
        selector.SetMp(mp, maxMp);
        Host.Tap("Button");
        Step(30);
        Host.Press("Slot 1");
        Host.DragTo("Drop Area");
        Step(3);
        Host.Release();
        Step(60);
        // Both sides are sorted, so this checks which words are told and how often, not their
        // order. With 120 of 100 the cast is capped at 100 and "full" is told; with 60 of 100 it
        // casts 60 and never fills.
        Assert.Equal(expected.Split(' ').Order(), Told.Order());
        AssertNothingIsDragged("Slot 1");
    }

    [Fact]
    public void TheChargeEndsOutsideAndBeginsAnew()
    {
        MakeSelector().SetMp(60, 100);
        Host.Tap("Button");
        Step(30);

        // The player has none of it.
        Host.Press("Slot 2");
        Host.DragTo("Drop Area");
        Host.Release();
        Step(10);
        // MakeSelector hands over 10000501 alone, so a drag from Slot 2 must not even begin a
        // charge.
        Assert.Empty(Told);

        Host.Press("Slot 1");
        // Only the pressed slot may have the sprite of its ground replaced.
        Assert.Equal([true, false], new[] { "Slot 1", "Slot 2" }.Select(slot => Host.FindShown($"{slot}/Ground").GetComponent<Image>()!.OverrideSprite is not null));
        Host.DragTo("Drop Area");
        Step(2);
        Host.DragTo("Button/Lip");
        Host.DragTo("Drop Area");
        Host.DragTo("Button/Lip");
        Host.Release();
        // Each entry into the drop area begins a charge and each exit ends it, so two rounds give
        // six words. The release on the lip casts nothing.
        Assert.Equal(["begin", "charge", "end", "begin", "charge", "end"], Told);
    }

    [Fact]
    public void ClosedBeforeItIsOpenItClosesThen()
    {
        Pocket pocket = MakePocket();
        pocket.onSelectionStateChanged = isOpen => Told.Add(isOpen ? "open" : "closed");
        pocket.Open();
        pocket.Close(true);
        pocket.Close(false);
        Step(30);
        // The Close(false) that came last leaves the menu open, although Close(true) was asked for
        // just before it.
        Assert.Equal(["open"], Told);
        pocket.Close(false);
        Step(30);
        Assert.Equal(["open", "closed"], Told);
        pocket.Open();
        pocket.Close(true);
        Step(60);
        Assert.Equal(["open", "closed", "open", "closed"], Told);
        // The closed panel stays in the tree, so the search has to include inactive children to
        // reach it.
        Assert.False(Scene.GetComponentsInChildren<Transform>(true).First(child => child.Name == "Information").GameObject.IsActive);

        // Nothing is left over for the next time.
        pocket.Close(true);
        Host.Tap("Button");
        Step(60);
        Assert.Equal("open", Told[^1]);
    }

    [Fact]
    public void PlayedWithWhileItOpensItStillClosesInTheEnd()
    {
        Pocket pocket = MakePocket();
        // The test waits for nothing between the taps, so they fall into the opening. Whatever
        // state they leave, the Close(true) after them has to win.
        for (int i = 0; i < 3; i++)
        {
            Host.Tap("Button");
        }

        pocket.Close(true);
        Step(60);
        Assert.Null(GameObject.Find("Information"));
    }

    [Fact]
    public void SwitchedOffWithAnItemUnderWayItLetsGoAndStillTellsThatItHasClosed()
    {
        Pocket pocket = MakePocket();
        // The handler throws because a drag cut off by the switch must not use the item.
        pocket.onUseItem = _ => throw new InvalidOperationException("It was switched off.");
        pocket.onSelectionStateChanged = isOpen => Told.Add(isOpen ? "open" : "closed");
        Host.Press("Button");
        Step(30);
        Host.DragTo("Slot 2");
        Host.DragTo("Drop Area");
        pocket.interactable = false;
        Step();
        Host.Release();
        Step(60);
        AssertNothingIsDragged("Slot 2");
        // Closed while it is switched off, the pocket must have told "closed" exactly once by the
        // time it is on again.
        pocket.Close(true);
        Step(30);
        pocket.interactable = true;
        Step(30);
        Assert.Equal(["open", "closed"], Told);
        Host.Tap("Button");
        Step(30);
        Assert.Equal("open", Told[^1]);
    }

    [Fact]
    public void ANewMenuIsClosedAndSaysNothing()
    {
        // Made without Make, whose two steps would pass before the handler is set and would hide
        // an early report.
        GameObject made = GameObject.Instantiate(Host.Content.Load<GameObject>("Prefabs/UI/Battle/Pocket")!, Scene.Transform);
        made.GetComponent<Pocket>()!.onSelectionStateChanged = isOpen => Told.Add(isOpen ? "open" : "closed");
        Step();
        Assert.Null(GameObject.Find("Information"));
        Step(30);
        Assert.Empty(Told);
        Assert.Null(GameObject.Find("Information"));
    }

    /// <summary>
    /// Gives null when nothing is being dragged, which the tests rely on to see that a drag has
    /// ended.
    /// </summary>
    private static T? FindProxy<T>()
        where T : Component => UIRoot.instance!.FindRoot(UIRoot.Foreground)!.GetComponentsInChildren<T>().FirstOrDefault();

    /// <summary>
    /// The slot has to be on show, since its alpha is read through FindShown.
    /// </summary>
    private void AssertNothingIsDragged(string slot)
    {
        Assert.Null(FindProxy<DraggableObject>());
        Assert.Equal(1, Host.FindShown(slot).GetComponent<CanvasGroup>()!.Alpha);
    }

    private Pocket MakePocket()
    {
        // Four lie in the bag and three in the pocket; the ×3 of the tests is the pocket's number.
        m_Potion = ItemFactory.CreateItemWork(310000001, 4, 0, 3, false)!;
        Pocket pocket = Make<Pocket>("Pocket");
        // Slots are named from 1, so index 1 is Slot 2.
        pocket.Setup([null, m_Potion, null, null, null]);
        return pocket;
    }

    private MagicSelector MakeSelector()
    {
        MagicSelector selector = Make<MagicSelector>("MagicSelector");
        selector.Setup(new Dictionary<int, MagicWork> { [10000501] = new(10000501, 600, false) });
        // With 600 the magic is expected at rank 2. Another rank is told with its number, such as
        // "begin3", and so fails the comparison.
        selector.onBeginCharge = (rank, _) => Told.Add(rank == 2 ? "begin" : $"begin{rank}");
        selector.onCharge = _ => Told.Add("charge");
        selector.onEndCharge = () => Told.Add("end");
        selector.onFullCharge = () => Told.Add("full");
        // A cast with nothing to spend is refused, which is the case of 0 of 100.
        selector.onUseMagic = (_, mp) =>
        {
            Told.Add($"cast{mp}");
            return mp > 0;
        };
        return selector;
    }
}
