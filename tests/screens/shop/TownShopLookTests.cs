/*
 * Draws the town's shops after they have grown, and the empty list of a player with nothing to
 * sell. For the long test, one function hands out goods, opens blocks on the server and has the
 * game read the player again, and the other walks from the menu into the shops and back. Enter,
 * Leave and Answer each wait until their screen is open or the dialogs are gone, so the next tap
 * can rely on where it is.
 */
using System.Linq;
using App.General;
using App.Sequence.MenuShop;
using App.Work;
using Engine;
using Server.World;
using Xunit;

namespace Tests;

/// <summary>Draws the shops in town: their menu, the goods as a list and as a grid, and all that they ask.</summary>
public sealed class TownShopLookTests : ScreenLookTest
{
    [Theory]
    [InlineData("Japanese")]
    [InlineData("English")]
    public void AShopThatHasGrown(string language) => Open(
        "MenuShop",
        language,
        false,
        () =>
        {
            Show("shop-menu");
            Host.Tap("HelpButton");
            Show("shop-menu-help");
            Answer("CloseButton");

            Enter("ToolShop");
            Host.Tap("00/More");
            Host.Tap("00/More");
            Host.Tap("01/More");
            Show("shop");
            Answer("DecideButton", "NoButton", "shop-confirm");
            Host.Tap("ResetButton");
            Host.Tap("Look");
            Show("shop-grid");
            Host.Tap("00/ListItem 01");
            // The window takes some frames to open, and the next tap needs it.
            StepUntil(() => GameObject.Find("ItemDetailWindow/NoButton") is not null || GameObject.Find("NoButton") is not null);
            Host.Tap("ItemDetailWindow/More");
            Show("shop-count", "ItemDetailWindow");
            Host.Tap("ItemDetailWindow/NoButton");
            // The window must be gone before Leave taps the button behind it.
            StepUntil(() => GameObject.Find("ItemDetailWindow") is null);
            Leave();

            Enter("WeaponShop");
            Show("shop-weapons");
            Leave();
            Host.Tap("SellButton");
            WaitFor("ItemShop");
            Show("shop-sell-grid");
            Host.Tap("Look");
            Host.Tap("00/Most");
            Show("shop-sell");
        },
        () =>
        {
            // A new player has nothing to sell, so without these the pictures of the selling list
            // would be empty.
            foreach (int item in (int[])[310000001, 310000002, 320000001, 330000004, 354000001, 380000001])
            {
                Give(item, 3);
            }

            OpenedBlocks.Open(OpenedBlocks.FindShops(PlaceKind.ItemShop, 9));
            // The blocks were opened on the server's side, and the game learns of it only by
            // asking for the player. The flag holds this function until that answer is there.
            bool isTold = false;
            GameWorkUpdater.GetPlayer(() => isTold = true, null);
            StepUntil(() => isTold);
            // Makes sure that the shop has really grown. Otherwise the pictures would show a shop
            // at another stage, with nothing to say why.
            Assert.Equal(180, GameWork.instance!.GetPlaceFunctionWork((int)PlaceShopID.ToolShop)!.exp);
        });

    /// <summary>All that a new player has is worn or in a pocket.</summary>
    [Theory]
    [InlineData("Japanese")]
    [InlineData("English")]
    public void NothingToSell(string language) => Open("ItemShop", language, false, () => Show("shop-empty"));

    private void Enter(string shop)
    {
        Host.Tap(shop);
        WaitFor("ItemShop");
    }

    private void Leave()
    {
        Host.Tap("BackButton");
        WaitFor("MenuShop");
    }

    private void WaitFor(string screen)
    {
        // An open screen may still be moving, so it is given its rest before anything is tapped or
        // drawn.
        StepUntil(() => Waiting.IsOpen(screen));
        Host.Rest();
    }

    private void Answer(string button, string answer, string picture)
    {
        // Draws what the button has opened before the shorter Answer taps it away, as nothing
        // would be left to draw afterwards.
        Host.Tap(button);
        Show(picture);
        Answer(answer);
    }

    private void Answer(string button)
    {
        Host.Tap(button);
        StepUntil(() => !DialogTest.OpenDialogs.Any());
    }
}
