/*
 * Walks through the bag in two languages and draws a picture at each stop. Open gets the screen,
 * the language, the steps and, where the bag should be full, Prosper to prepare it. The steps form
 * one long visit: each starts from the window the one before has left, so a tap that is dropped or
 * moved changes the pictures after it. TapItem finds things by their id and not by their place.
 */
using System.Linq;
using App.Sequence.ItemBox;
using App.Work;
using Engine;
using Xunit;

namespace Tests;

/// <summary>Draws the bag with each of its windows; the pictures under artifacts/ are for people to look at.</summary>
public sealed class BagLookTests : InventoryLookTest
{
    /// <summary>
    /// These are the items the tests touch or wear. They stand here as the list shows them, since
    /// s_Belongings ends with the same ones backwards.
    /// </summary>
    private const int Potion = 310000001;
    private const int Lantern = 310000012;
    private const int Firecracker = 311000001;
    private const int Coin = 314000001;
    private const int Book = 320000001;
    private const int Sword = 330000009;
    private const int Charm = 354000001;

    /// <summary>The last ones are the first in the list.</summary>
    private static readonly int[] s_Belongings =
    [
        313000001, 313000002, 313000003, 314000002, 320000002, 320000003, 330000001, 330000003, 330000010, 340000001, 340000004, 351000001, 351000005, 354000002, 355000001,
        380000001, 380000004, 390000002, 390000003, 310000005, 310000006, 310000011, 310000016, 311000005, Charm, Sword, Book, Coin, Firecracker, Lantern, Potion,
    ];

    [Theory]
    [InlineData("Japanese")]
    [InlineData("English")]
    public void TheGridAndWhatBecomesOfATouch(string language) => Open(
        "ItemBox",
        language,
        false,
        () =>
        {
            Show("bag");
            TapItem(Potion);
            Show("bag-use");

            // The server knows better how the player is.
            Tap("UseItemButton");
            Show("bag-refused");
            Tap("CloseButton");
            TapItem(Lantern);
            Tap("UseItemButton");
            Show("bag-used");
            Tap("CloseButton");
            // The same item again, right after its first use: this time a warning comes up, which
            // is declined.
            TapItem(Lantern);
            Tap("UseItemButton");
            Show("bag-warning");
            Tap("NoButton");
            TapItem(Sword);
            Show("bag-equip");
            Tap("OkButton");
            TapItem(Coin);
            Show("bag-sell");
            Tap("OkButton");
            TapItem(Firecracker);
            Show("bag-detail");
            Tap("OkButton");
            TapItem(Book);
            Tap("UseItemButton");
            Show("bag-book");
        },
        Prosper);

    [Theory]
    [InlineData("Japanese")]
    [InlineData("English")]
    public void TheListAndItsOrders(string language) => Open(
        "ItemBox",
        language,
        false,
        () =>
        {
            Tap("Look");
            Show("bag-rows");
            // Zero scrolls to the end of the list.
            Host.FindShown("List").GetComponent<ScrollRect>()!.VerticalNormalizedPosition = 0;
            Show("bag-rows-end");
            Tap("SortButton");
            Show("bag-sort");
            Tap("CloseButton");
            Tap("TabEquipment");
            Tap("SortButton");
            Show("bag-sort-gear");
            Tap("Entry7");
            Tap("CloseButton");
            Show("bag-gear");
        },
        Prosper);

    /// <summary>
    /// Prosper is not handed over here, so the tab stays empty.
    /// </summary>
    [Theory]
    [InlineData("Japanese")]
    [InlineData("English")]
    public void WhoHasJustBegunHasNoMaterials(string language) => Open("ItemBox", language, false, () =>
    {
        Tap("TabMaterial");
        Show("bag-empty");
    });

    private void Prosper()
    {
        foreach (int id in s_Belongings)
        {
            // The number runs from 4 to 15 and hangs on the id alone, so that each run draws the
            // same: 310000001 leaves 5 when divided by 12 and gets 9.
            Give(id, (id % 12) + 4);
        }

        Dress(Potion, Sword, Charm);
        // Only the game's own state is told of the low health. The server does not know of it,
        // which is why it refuses the potion.
        GameWork.instance!.playerWork!.currentHp = 20;
    }

    /// <summary>
    /// An icon without an item is passed over, as its missing id equals none. First throws if no
    /// icon in the list bears the id.
    /// </summary>
    private void TapItem(int id) =>
        Touch(Host.FindShown("List").GetComponentsInChildren<BagIcon>().First(icon => icon.itemIconContent?.itemWork?.itemId == id).GameObject);
}
