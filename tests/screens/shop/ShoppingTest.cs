using System;
using System.Linq;
using System.Numerics;
using App.Network.Entity.Debug;
using App.Network.Service.Debug;
using App.Network.Service.My;
using App.Work;
using Engine;
using Server;
using Xunit;

namespace Tests;

/// <summary>Base of tests that buy and sell as a player does, and ask the server what has come of it.</summary>
public abstract class ShoppingTest(string numbers)
    : MenuScreenTest(new LocalServerOptions { IsForDevelopers = true, OwnNumbers = numbers })
{
    protected const int Potion = 310000001;

    protected static GameWork Work => GameWork.instance!;

    protected void PlayAnew()
    {
        Restart();
        Play();
    }

    /// <summary>By the menu of the map.</summary>
    protected void GoShopping(string button, string screen) => Enter(screen, "MenuClosed", "View/" + button);

    /// <summary>A finger that doesn't care what lies there.</summary>
    protected void Poke(Vector2 place)
    {
        Host.Input.Press(0, place);
        Step();
        Host.Input.Release(0, place);
        Step();
    }

    protected static string Read(string name) => GameObject.Find(name.Split('/')[0])!.GetComponentsInChildren<Text>().First(text => text.GameObject.Path.EndsWith(name, StringComparison.Ordinal)).Content;

    /// <summary>What the server knows of the player: gold, points, walk stones, and how many there are of an item.</summary>
    protected (int Gold, int Points, long Stones, int Count) AskServer(int item = Potion)
    {
        int count = 0;
        Ask(done => new MyInventory().GetPaging(
            MyInventory.Filter.All,
            (items, _) =>
            {
                count = items.Where(owned => owned.id == item).Sum(owned => owned.bagCount + owned.pocketCount + owned.equipmentCount);
                done();
            },
            100,
            0));
        (int gold, int points) = (0, 0);
        Ask(done => new MyPlayer().Get(
            answer =>
            {
                (gold, points) = (answer.player!.gold, answer.player.vmp);
                done();
            },
            null));
        long stones = 0;
        Ask(done => new MyWalkStones().Get(answer =>
        {
            stones = long.Parse(answer.freeWalkStone) + long.Parse(answer.paidWalkStone);
            done();
        }));
        return (gold, points, stones, count);
    }

    protected void GiveStones(int count) => Ask(done => new DebugAddFreeWalkStone().Post(new FreeWalkStone { freeWalkStoneCount = count }, stones =>
    {
        Work.ReflectWalkStone(stones);
        done();
    }));

    protected void Ask(Action<Action> ask)
    {
        bool isDone = false;
        ask(() => isDone = true);
        StepUntil(() => isDone);
    }

    protected void AssertAgreement()
    {
        (int gold, int points, long stones, _) = AskServer();
        Assert.Equal((gold, points, stones), (Work.gold, Work.vmp, Work.walkStone));
    }
}
