/*
 * Follows a player into a shop from another screen and checks where he comes out. One test sells a
 * treasure from the bag and returns to the map. The other asks for the market with an objective,
 * which decides the page that it opens on, leaves again and waits for the screen that it came
 * from. It does so twice in a row, so the way must still work after the first return.
 */
using System.Collections.Generic;
using App.Sequence.PurchaseShop;
using Engine;
using Fwk.Audio;
using Fwk.Scene;
using Xunit;

namespace Tests;

/// <summary>The ways from other screens into the shops, and back.</summary>
public sealed class ShopWayTests() : ShoppingTest("")
{
    private const int Treasure = 314000001;

    private static bool IsMenuHeard => KitAudioManager.instance!.IsPlaying("SE_MENU_OPEN", "Sound/Resident/Android/CueSheet_System");

    [Fact]
    public void ATreasureIsSoldStraightFromTheBag()
    {
        Gift.Give(Treasure, 3, StepUntil);
        int gold = Work.gold;
        GoShopping("ItemBox", "ItemBox");
        Touch("00/ListItem 00");
        Touch("ActionButton");
        WaitForScreen("ItemShop");
        Touch("ItemDetailWindow/More");
        Touch("ItemDetailWindow/DecideButton");
        Touch("YesButton");
        // The game's gold changes when the sale has gone through. Only then is the server asked,
        // which must have 2 left of the 3.
        StepUntil(() => Work.gold != gold);
        Assert.Equal(2, AskServer(Treasure).Count);
        AssertAgreement();
        Touch("BackButton");
        WaitForScreen("Home");
        Assert.Empty(Errors);
    }

    [Theory]
    [InlineData("TreasureBox", Objective.TreasureBoxSlot)]
    [InlineData("TreasureBox", Objective.WalkStone)]
    [InlineData("Quest", Objective.WalkStone)]
    [InlineData("PresentBox", Objective.WalkStone)]
    public void WhoLacksSomethingGetsItAndIsBack(string screen, Objective objective)
    {
        SequenceManager screens = SequenceManager.instance!;
        screens.RequestChange(screen, true);
        WaitForScreen(screen);
        for (int i = 0; i < 2; i++)
        {
            // Its first page is heard, not the market itself.
            StepUntil(() => !IsMenuHeard);
            screens.RequestChange("PurchaseShop", new Dictionary<string, object?> { ["objective"] = objective }, true);
            // Gathered over all the frames until the market is open, since a sound that had begun
            // and ended in between would be missed by one look at the end.
            bool isHeard = false;
            StepUntil(() =>
            {
                isHeard |= IsMenuHeard;
                return Waiting.IsOpen("PurchaseShop");
            });
            Assert.False(isHeard);
            Host.Rest();
            if (objective == Objective.WalkStone)
            {
                // The first time the player thinks better of it.
                Touch(i == 0 ? "Age/CloseButton" : "ButtonB");
            }

            // Closing the question about age already leads back, so in that round there is no page
            // left to escape from.
            if (objective != Objective.WalkStone || i > 0)
            {
                StepUntil(() => GameObject.Find("NormalItem") is not null);
                Step(30);
                Host.Hit(Key.Escape);
            }

            WaitForScreen(screen);
        }

        Host.Hit(Key.Escape);
        WaitForScreen("Home");
        Assert.Empty(Errors);
    }
}
