using System.Linq;
using App.General;
using App.Sequence.Battle;
using Engine;
using Xunit;

namespace Tests;

/// <summary>What somebody does who comes home with a full bag.</summary>
public sealed class InventoryEveningTests : InventoryTest
{
    [Fact]
    public void AllIsPutToUseAndStillThereInTheMorning()
    {
        Give(Potion, Potion, Potion, Book, Sword, Orb, Boots, Patch, Coin);

        GoTo("EquipmentCustomization");
        Tap("Layout Weapon 0");
        DragItem(Sword, "Choice 0");
        Tap("ChangeButton");
        DragItem(Orb, "Choice 1");
        Tap("BackButton");
        Tap("Layout Accessory 0");
        DragItem(Boots, "Choice 1");
        Tap("BackButton");
        Leave();
        Assert.Equal([Sword, Orb, Boots], Worn.Where(static item => item?.itemId is Sword or Orb or Boots).Select(static item => item!.itemId));
        Assert.Equal(10, Player.maxHp - Player.currentHp);

        GoTo("ItemBox");
        int bag = Work.maxInventoryCount;
        foreach (int item in (int[])[Potion, Book, Patch])
        {
            TapItem(item);
            Tap("UseItemButton");
            Tap("CloseButton");
        }

        // What is worn leads to all that is worn, and back from there is the bag.
        TapItem(Sword);
        Tap("ActionButton");
        StepUntil(() => Screen == "EquipmentCustomization");

        // The map has asked how the player is, and hears it only now.
        Ask(done => GameWorkUpdater.GetPlayer(done, null));

        // Who is without his boots for a moment loses the health that they gave.
        Tap("Layout Accessory 0");
        HoldItem("Choice 1", "ItemPages");
        Host.Release();
        Step(60);
        Tap("BackButton");
        Tap("Layout Accessory 0");
        DragItem(Boots, "Choice 1");
        Tap("BackButton");
        Leave("ItemBox");
        Leave();
        AssertServerAgrees();
        Assert.Equal((10, 10, 100), (Player.maxHp - Player.currentHp, Work.maxInventoryCount - bag, Work.magicWorkDictionary[10000501].magicExp));

        // What is good for nothing else is sold, and back from there is the map.
        int gold = Work.gold;
        GoTo("ItemBox");
        TapItem(Coin);
        Tap("ActionButton");
        Tap("ItemDetailWindow/More");
        Tap("ItemDetailWindow/DecideButton");
        Tap("YesButton");
        StepUntil(() => Work.gold > gold);
        Leave();
        Assert.DoesNotContain(GetItems(), static item => item.id == Coin);

        GoTo("PocketRegistration");
        DragItem(Potion, "Layout 3");
        Leave();
        Assert.Equal(Potion, Player.pocketWorkArray[3]?.itemId);
        GoTo("MagicCustomization");
        Leave();
        Assert.False(Work.magicWorkDictionary[10000501].isNew);
        AssertServerAgrees();

        // And out once more, with all of it.
        CloseMenu();
        EnterFight(OpenBlocksUntilSomebodyIsThere());
        Assert.Equal(Sword, Model.playerWork.weaponWork?.itemId);
        FightUntil(static () => Stage.result != Result.None);
        Assert.Equal(Result.Win, Stage.result);
        WaitForMap();
        AssertServerAgrees();

        string evening = DescribePlayer();
        Restart();
        StartGame("English");
        StepToMap();
        Assert.Equal(evening, DescribePlayer());
        AssertServerAgrees();
        Assert.Empty(Errors);
    }
}
