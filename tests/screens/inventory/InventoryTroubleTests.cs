using System;
using System.Linq;
using App.Work;
using Engine;
using Server;
using Xunit;

namespace Tests;

/// <summary>What must not cost the player anything: lost answers, keys pressed too early, changes that come together.</summary>
public sealed class InventoryTroubleTests : InventoryTest
{
    private const int RiceBall = 310000003;

    [Fact]
    public void APotionWhoseAnswerIsLostIsDrunkOnce()
    {
        Give(Boots, Potion, Potion);
        GoTo("EquipmentCustomization");
        Tap("Layout Accessory 0");
        DragItem(Boots, "Choice 1");
        Tap("BackButton");
        Leave();
        GoTo("ItemBox");
        int count = Count(Potion);
        Server.Trouble.Break("/use", Breakdown.LostAnswer);
        TapItem(Potion);
        Tap("UseItemButton");
        Tap("CloseButton");
        StepUntil(() =>
        {
            // Who is impatient gets nowhere before the answer is there.
            Host.Hit(Key.Escape);
            return Screen == "Home";
        });
        Assert.Equal(Player.maxHp, Player.currentHp);
        Assert.Equal(1, count - Count(Potion));
        AssertServerAgrees();
        Assert.Empty(Errors);
    }

    /// <summary>A rice ball heals and lightens the feet. Who is well eats it for his feet, and is warned only when they are light already.</summary>
    [Fact]
    public void OnlyWhatIsInForceAlreadyIsWarnedOf()
    {
        Give(RiceBall, RiceBall);
        GoTo("ItemBox");
        TapItem(RiceBall);
        Tap("UseItemButton");
        Tap("CloseButton");
        Assert.Equal(1, Count(RiceBall));
        TapItem(RiceBall);
        Tap("UseItemButton");
        Tap("NoButton");
        Assert.Equal(1, Count(RiceBall));
        Assert.Empty(Errors);
    }

    [Fact]
    public void PocketsFilledWhileAnEffectRunsOutStayFilled()
    {
        Give(Potion, Potion, Potion);
        GoTo("PocketRegistration");
        Tap("ResetButton");
        DragItem(Potion, "Layout 2");
        Work.SetUpdateRequestOfPlayer();
        using Relay relay = new();
        Host.Hit(Key.Escape);
        StepUntil(() => Screen == "Home" && !Work.GetUpdateRequest().player);
        Step(60);
        Assert.Single(relay.Requests, static asked => asked.Url.EndsWith("/pockets", StringComparison.Ordinal));
        Assert.Equal([Potion], Player.pocketWorkArray.OfType<ItemWork>().Select(static item => item.itemId));
        Assert.Equal(Potion, Player.pocketWorkArray[2]?.itemId);
        AssertServerAgrees();
        Assert.Empty(Errors);
    }

    /// <summary>The collar bears no other charm beside it when it is put on, but one that comes later.</summary>
    [Fact]
    public void ASwapThatIsRefusedHalfWayChangesNothing()
    {
        Give(Ring, Collar);
        GoTo("EquipmentCustomization");
        Tap("Layout Accessory 0");
        DragItem(Collar, "Choice 1");
        DragItem(Ring, "Choice 2");
        string before = DescribePlayer();
        HoldItem("Choice 1", "Choice 2");
        Host.Release();
        Step(60);
        Assert.Equal(before, DescribePlayer());
        Assert.Equal([(1, 0), (1, 0)], Player.accessoryWorkArray.OfType<ItemWork>().Select(static item => (item.equipmentCount, item.bagCount)));

        // What is still in the player's hand when the choice is sent goes back to its slot.
        HoldItem("Choice 2", "Choice 3");
        Host.Hit(Key.Escape);
        Host.Release();
        Step(60);
        Assert.Equal(before, DescribePlayer());
        Tap("Layout Accessory 0");

        // A tap, and the key at once: the choice is sent all the same.
        WaitUntilFree("ChangeButton");
        Host.Tap("ChangeButton");
        Host.Hit(Key.Escape);
        StepUntil(() =>
        {
            Host.Hit(Key.Escape);
            return Screen == "Home";
        });
        AssertServerAgrees();
        Assert.Empty(Errors);
    }

    private int Count(int item) => GetItems().Single(other => other.id == item).bagCount;
}
