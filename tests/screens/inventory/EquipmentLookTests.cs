/*
 * Visits the equipment screen, from the overview of the slots through the choice of a weapon and
 * the sorting of orbs back to the overview, and draws each stop. The last argument of Open gives
 * the player his things; without it the choice is empty. The taps depend on one another, because
 * entries and list items are named by their position.
 */
using App.UI;
using Engine;
using Xunit;

namespace Tests;

/// <summary>Draws what the player wears and how that is changed; the pictures under artifacts/ are for people to look at.</summary>
public sealed class EquipmentLookTests : InventoryLookTest
{
    /// <summary>
    /// Two rows cover both languages and both times of day, though not each pairing.
    /// </summary>
    [Theory]
    [InlineData("Japanese", false)]
    [InlineData("English", true)]
    public void AllSlotsAndTheChoiceForOneGroup(string language, bool isNight) => Open(
        "EquipmentCustomization",
        language,
        isNight,
        () =>
        {
            Show("equipment-top");
            Tap("Layout Weapon 0");
            Show("equipment");
            Tap("ListItem 01");
            Show("equipment-preview");
            Tap("ChangeButton");
            Show("equipment-orbs");
            Tap("SortButton");
            Show("equipment-sort");
            // This entry does not sort by itself but opens the elements, where the next tap
            // chooses one.
            Tap("Entry8");
            Show("equipment-sort-elements");
            Tap("Entry6");
            Tap("CloseButton");
            Show("equipment-sorted");

            // From one element to another.
            Tap("SortButton");
            Tap("Entry8");
            // With an element already chosen, the way to the others must still be open, and the
            // entry must bear the game's own word for fire.
            Assert.Equal(Texts.Get("SYSTEM_SORT_ATTR_FIRE"), Host.FindShown("Entry6").GetComponentInChildren<Text>()!.Content);
            Tap("Entry6");
            Tap("CloseButton");
            // A long touch shows the details, from which the item is then put on.
            Touch(Host.FindShown("ListItem 01"), isLong: true);
            Show("equipment-detail");
            Tap("ActionButton");
            Tap("BackButton");
            Show("equipment-top-changed");
        },
        () =>
        {
            foreach (int id in (int[])[
                330000001, 330000002, 330000003, 330000004, 330000005, 330000006, 330000007, 330000008, 330000010, 340000001, 340000002, 340000004, 351000001, 351000005,
                354000002, 354000003, 354000004, 354000005, 355000001, 380000001, 380000002, 380000003, 380000004, 380000005, 380000006, 310000001, 330000009, 354000001])
            {
                // Between 1 and 3, fixed by the id, so the pictures stay the same from run to run.
                Give(id, (id % 3) + 1);
            }

            Dress(310000001, 330000009, 354000001);
        });

    [Fact]
    public void NothingToWear() => Open("EquipmentCustomization", "English", false, () =>
    {
        Tap("Layout Accessory 0");
        Show("equipment-empty");
    });
}
