using System;
using System.Collections.Generic;
using System.Linq;
using App.General;
using App.Network.Entity.Item;
using App.Network.Service.My;
using App.Sequence.ItemBox;
using App.UI;
using App.Work;
using Engine;
using Fwk.Graphics;
using Fwk.Graphics.UI;
using Xunit;

namespace Tests;

/// <summary>Base of tests that look after the player's things by touch alone.</summary>
public abstract class InventoryTest : FightTest
{
    protected const int Potion = 310000001;
    protected const int Coin = 314000001;
    protected const int Book = 320000001;
    protected const int Sword = 330000009;
    protected const int Ring = 354000001;
    protected const int Boots = 354000002;
    protected const int Collar = 355000001;
    protected const int Orb = 380000001;
    protected const int Patch = 390000002;

    protected InventoryTest()
    {
        StartGame("English");
        StepToFreeMap();
        OpenAllMenus();
    }

    protected static GameWork Work => GameWork.instance!;

    protected static PlayerWork Player => Work.playerWork!;

    protected static void OpenAllMenus()
    {
        GameFunction.instance!.InitializePlayerLevel(9);
        GameFunction.instance.InitializePlayerRank(9);
    }

    protected void Give(params int[] items) => Array.ForEach(items, item => Gift.Give(item, 1, StepUntil));

    protected void Ask(Action<Action> ask)
    {
        bool isDone = false;
        ask(() => isDone = true);
        StepUntil(() => isDone);
    }

    /// <summary>Through the menus of the map, which may be open already.</summary>
    protected void GoTo(string screen)
    {
        string[] ways = [screen, "Player", "MenuClosed"];
        StepUntil(() =>
        {
            if (Screen == "Home" && Array.Find(ways, Touching.CanTap) is { } way)
            {
                Host.Tap(way);
                Step(30);
            }

            return Screen == screen;
        });
        WaitUntilFree("BackButton");
    }

    /// <summary>Closes the map's menu, which answers no touch while it still opens.</summary>
    protected void CloseMenu() => StepUntil(() =>
    {
        if (Touching.CanTap("MenuOpened"))
        {
            Host.Tap("MenuOpened");
            Step(30);
        }

        return GameObject.Find("MenuOpened") is null;
    });

    protected void Leave(string next = "Home")
    {
        Tap("BackButton");
        StepUntil(() => Screen == next && Fade.instance is { isPlaying: false });
    }

    /// <summary>As soon as nothing lies over it.</summary>
    protected void Tap(string name)
    {
        WaitUntilFree(name);
        Host.Tap(name);
        Step(30);
    }

    protected void WaitUntilFree(string name) => StepUntil(() => Touching.CanTap(name));

    protected void TapItem(int item)
    {
        Host.Input.Press(0, Touching.GetPlace(FindItem(item)));
        Step(2);
        Host.Release();
        Step(30);
    }

    /// <summary>Drags an item out of its list or slot onto something else.</summary>
    protected void DragItem(int item, string target)
    {
        Host.Input.Press(0, Touching.GetPlace(FindItem(item)));
        Step();
        Host.Drag(0, 80);
        Host.DragTo(target);
        Host.Release();
        Step(60);
    }

    /// <summary>Holds what is in a slot over something else, as soon as the slot lies free: it doesn't while a list loads.</summary>
    protected void HoldItem(string slot, string target)
    {
        WaitUntilFree(slot);
        Host.Press(slot);
        Host.DragTo(target);
        Host.DragTo(target);
    }

    /// <summary>As the server knows them.</summary>
    protected Item[] GetItems()
    {
        Item[] items = [];
        Ask(done => new MyInventory().GetPaging(
            MyInventory.Filter.All,
            (page, _) =>
            {
                items = page;
                done();
            },
            100,
            0));
        return items;
    }

    /// <summary>All that the player has and wears is the same on both sides.</summary>
    protected void AssertServerAgrees()
    {
        Item[] items = GetItems();
        string known = DescribePlayer();
        Ask(done => GameWorkUpdater.GetPlayer(done, null));
        Assert.Equal(DescribePlayer(), known);
        foreach (ItemWork worn in Worn.Concat(Player.pocketWorkArray).OfType<ItemWork>())
        {
            Item told = items.Single(item => item.id == worn.itemId);
            Assert.Equal((told.equipmentCount, told.pocketCount, told.bagCount), (worn.equipmentCount, worn.pocketCount, worn.bagCount));
        }
    }

    /// <summary>In a line, for comparisons.</summary>
    protected static string DescribePlayer() =>
        $"worn {string.Join(' ', Worn.Select(static item => item?.itemId ?? 0))}, pockets {string.Join(' ', Player.pocketWorkArray.Select(static item => $"{item?.itemId}x{item?.pocketCount}"))}, "
        + $"HP {Player.currentHp}/{Player.maxHp}, bag {Work.maxInventoryCount}";

    protected static IEnumerable<ItemWork?> Worn =>
        [Player.weaponWork, .. Player.weaponOrbWorkArray, Player.shieldWork, .. Player.shieldOrbWorkArray, Player.protectorWork, .. Player.accessoryWorkArray];

    /// <summary>As soon as its list has come, and nothing lies over it.</summary>
    private GameObject FindItem(int item)
    {
        GameObject? found = null;
        StepUntil(() =>
        {
            GameObject screen = UIRoot.instance!.FindRoot(UIRoot.Main)!;
            found = screen.GetComponentsInChildren<ItemIcon>().Find(icon => icon.itemWork?.itemId == item)?.GameObject
                ?? screen.GetComponentsInChildren<BagIcon>().Find(icon => icon.itemIconContent?.itemWork?.itemId == item)?.GameObject;
            return found?.GetComponentInParent<TouchReceiver>() is { } touches
                && HitTest.Find(Touching.GetPlace(found))?.GameObject.GetComponentInParent<TouchReceiver>() == touches;
        });
        return found!;
    }
}
