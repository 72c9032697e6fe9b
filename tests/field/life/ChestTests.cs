/*
 * Checks two ways in which chests come and go on the map. CriterionBoxManager holds a chest for a
 * block until its section is reached, and only then does TreasureBoxObjectManager have a box to
 * show. TreasureBoxEffectManager puts boxes down and lets them fly, and tells its listeners when
 * one arrives.
 */
using System.Linq;
using System.Numerics;
using App.Field.Effects;
using App.Field.Objects;
using App.Network.Entity.BlockState;
using Xunit;

namespace Tests;

/// <summary>Chests that wait on blocks, and those that the player gets.</summary>
public sealed class ChestTests : MapTest
{
    private static readonly CriterionBoxStateResult s_Chest = new() { id = 603000001 };

    public ChestTests()
    {
        MasterTables.Load(Host);
        Step(10);
    }

    private static TreasureBoxObjectManager Boxes => TreasureBoxObjectManager.instance!;

    [Fact]
    public void AChestShowsWithItsSectionAndOpensWithItsBlock()
    {
        CriterionBoxManager chests = CriterionBoxManager.instance!;
        Assert.True(chests.AddToCityBlock("a", "section", s_Town, s_Chest));
        // A block holds one chest; the second call is refused.
        Assert.False(chests.AddToCityBlock("a", "section", s_Town, s_Chest));
        Assert.Null(Boxes.Get("a"));

        // As in the answer to a tap: the block opens first, then its section is reached.
        chests.RemoveFromCityBlock("a");
        chests.AddSectionBlock("section");
        Assert.NotNull(Boxes.Get("a"));
        Step(100);
        Assert.NotNull(Boxes.Get("a"));
        // The opened box is still there after 100 frames and gone after 140.
        Step(40);
        Assert.Null(Boxes.Get("a"));

        Assert.True(chests.AddToCityBlock("b", "far", s_Town, s_Chest));
        chests.RemoveFromCityBlock("b");
        // Five frames lie between the opening and the section here, and none above: by now the
        // chest is forgotten, and no box comes.
        Step(5);
        chests.AddSectionBlock("far");
        Assert.Null(Boxes.Get("b"));
        Assert.Empty(Errors);
    }

    [Fact]
    public void ABoxAppearsFliesToThePlayerAndArrivesOnce()
    {
        Vector3 hands = CharacterObjectManager.instance!.activeUniqIdBlockDictionary.Values.Single().position + new Vector3(0, 12, 0);
        int arrivals = 0;
        // Only an arrival within 10 of the player's hands is counted, so the box without effect
        // does not add to it.
        bool OnArrive(Vector3 position) => Vector3.Distance(position, hands) < 10 && ++arrivals > 0;
        TreasureBoxEffectManager.AddListenerOfFinish(OnArrive);
        TreasureBoxEffectManager.instance!.Put("box", 600010001, hands with { X = 40 }, Vector3.Zero);
        TreasureBoxEffectManager.instance.PutNonEffective(7, Vector3.UnitX * 20, Vector3.Zero);
        StepUntil(() => Boxes.activeUniqIdBlockDictionary.Count == 2);
        Step(180);
        Assert.Empty(Boxes.activeUniqIdBlockDictionary);
        Assert.Equal(1, arrivals);
        // The listener is registered statically and would otherwise outlive this test.
        TreasureBoxEffectManager.RemoveListenerOfFinish(OnArrive);
        Assert.Empty(Errors);
    }
}
