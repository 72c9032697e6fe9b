/*
 * Checks the order that ItemSortFilter and the bag's ItemBoxSortFilter give to a list of ids from
 * the game's own tables. Both get Make to turn an id into a work, and items that a sort doesn't
 * rank must stay in their listed order.
 */
using System.Linq;
using App.Sequence.ItemBox;
using App.UI;
using App.Work;
using Engine;
using Xunit;

namespace Tests;

/// <summary>Orders a list of the game's own items.</summary>
public sealed class ItemOrderTests : EngineTest
{
    /// <summary>
    /// Stands in the middle of s_Listed, so a sort that fails to move it to the end is noticed.
    /// </summary>
    private const int NotLoadedYet = 0;

    private static readonly int[] s_Listed =
        [310000001, 330000001, 351000001, 330000008, NotLoadedYet, 380000006, 354000002, 351000003, 340000003, 354000003, 380000003];

    public ItemOrderTests()
    {
        MasterTables.Load(Host);
        new GameObject("Texts").AddComponent<LocalizeManager>();
    }

    [Theory]
    [InlineData(ItemSortFilter.Sort.AttackSlot, 330000008, 330000001, 340000003)]
    [InlineData(ItemSortFilter.Sort.DefenceSlot, 340000003, 351000003, 351000001, 354000003, 354000002)]
    [InlineData(ItemSortFilter.Sort.SlotDefence, 340000003, 351000003, 351000001, 354000003, 354000002)]
    [InlineData(ItemSortFilter.Sort.MaxHpUp, 380000006, 354000002)]
    [InlineData(ItemSortFilter.Sort.AttributeDefenceFire, 351000003)]
    [InlineData(ItemSortFilter.Sort.AbnormalSleep, 380000003)]
    public void TheBestAreFirstAndTheOthersStayAsTheyWere(ItemSortFilter.Sort sort, params int[] best)
    {
        // For MaxHpUp this gives 380000006 and 354000002, then 310000001, 330000001 and the others
        // as listed, and 0 at the end.
        int[] expected = [.. best, .. s_Listed.Except(best).Where(id => id != NotLoadedYet), NotLoadedYet];
        Assert.Equal(expected, ItemSortFilter.Order(s_Listed, Make, sort));
    }

    [Fact]
    public void TheBagPutsAKindFirst()
    {
        // Get leaves the list untouched, even with id 0 in its middle.
        Assert.Equal(s_Listed, ItemBoxSortFilter.Order(s_Listed, Make, ItemBoxSortFilter.Sort.Get));
        Assert.Equal([.. s_Listed.Where(id => id != NotLoadedYet).Order(), NotLoadedYet], ItemBoxSortFilter.Order(s_Listed, Make, ItemBoxSortFilter.Sort.ItemId));
        int[] accessories = [354000002, 354000003];
        // Unlike ItemId, this sort doesn't send id 0 to the end; it keeps its place among the
        // rest.
        Assert.Equal([.. accessories, .. s_Listed.Except(accessories)], ItemBoxSortFilter.Order(s_Listed, Make, ItemBoxSortFilter.Sort.Accessory));
    }

    private static ItemWork? Make(int id) => ItemFactory.CreateItemWork(id);
}
