/*
 * Walks through the market once per language and has a picture drawn at each stop. Open gets the
 * walk as one function, and a second one that posts 58 free walk stones to the server and waits
 * until GameWork has them. The walk is a single chain: each tap needs the page or dialog that the
 * step before has left, and what is bought or given early decides what later pictures show. Buy
 * and Back are the two moves that it repeats.
 */
using System.Linq;
using App.Network.Entity.Debug;
using App.Network.Service.Debug;
using App.Sequence.PurchaseShop;
using App.Work;
using Engine;
using Fwk.Graphics;
using Xunit;

namespace Tests;

/// <summary>Draws the wonder market: its pages, and all that it asks and tells.</summary>
public sealed class MarketLookTests : ScreenLookTest
{
    [Theory]
    [InlineData("Japanese")]
    [InlineData("English")]
    public void AllPages(string language) => Open(
        "PurchaseShop",
        language,
        false,
        () =>
        {
            Show("premium");
            Host.Tap("TreasureBoxSlot");
            Show("premium-slots", "Page 1");
            Host.Tap("Page 1/ButtonBuy");
            Show("premium-slot", "Purchase");
            Host.Tap("Purchase/NoButton");
            Back();

            Host.Tap("ItemGold");
            Show("premium-items", "Page 1");
            Host.Tap("SpecialItem/ButtonBuy");
            Show("premium-set", "Set");
            Host.Tap("Set/NoButton");
            Back();

            Host.Tap("Bag");
            Show("premium-bag", "Expansion");
            Host.Tap("StoneQuestion/NoButton");
            Step(30);

            Host.Tap("WalkStone");
            Show("premium-age", "Age");
            Host.Tap("ButtonA");
            Show("premium-packs", "Page 1");
            Buy(457000006);
            Show("premium-till");
            Host.Tap("BuyButton");
            Show("premium-thanks");
            Host.Tap("CloseButton");
            // The next purchase looks for BuyButton and CloseButton by name alone, so the dialogs
            // of this one must be gone first.
            StepUntil(() => !DialogTest.OpenDialogs.Any());

            // The month's purse is too empty for another one of these.
            Buy(457000005);
            StepUntil(() => GameObject.Find("BuyButton") is not null);
            Host.Tap("BuyButton");
            StepUntil(() => GameObject.Find("CloseButton") is not null);
            Host.Tap("CloseButton");
            StepUntil(() => !DialogTest.OpenDialogs.Any());
            Show("premium-packs-left", "Page 1");
            // The row is found under the name that Buy gave it for the attempt above.
            Host.Tap("457000005/ButtonIgnorePurchase");
            Show("premium-limit");
            Host.Tap("CloseButton");
            StepUntil(() => !DialogTest.OpenDialogs.Any());
            Back();

            // No room for all of a set.
            Give(310000001, 93);
            Host.Tap("ItemGold");
            Show("premium-items-again", "Page 1");
            // Holds the row for 0.7 seconds instead of tapping its price, which opens the set for
            // a look and not for a purchase.
            Host.Press("SpecialItem");
            Host.PlayFor(0.7f);
            Host.Release();
            Show("premium-set-look", "Set");
            // A mere look doesn't tell what would be too much. The same window opened by ButtonBuy
            // does, as the check below shows.
            Assert.Null(GameObject.Find("OverCount"));
            Host.Tap("Set/CloseButton");
            Step(30);
            Host.Tap("SpecialItem/ButtonBuy");
            Show("premium-set-over", "Set");
            Assert.NotNull(GameObject.Find("OverCount"));
            Host.Tap("Set/CloseButton");
            Step(30);
            Buy(455000002);
            Show("premium-item-over", "Purchase");
            Host.Tap("Purchase/OkButton");
            Back();
            Host.Tap("LawButton");
            Show("premium-law");
        },
        () =>
        {
            // The answer comes by callback some frames later. Without the flag and the wait, this
            // function would return before GameWork has the stones.
            bool isTold = false;
            new DebugAddFreeWalkStone().Post(new FreeWalkStone { freeWalkStoneCount = 58 }, stones =>
            {
                GameWork.instance!.ReflectWalkStone(stones);
                isTold = true;
            });
            StepUntil(() => isTold);
        });

    private void Buy(int id)
    {
        // Single throws unless exactly one row has the product, so its page must be there already.
        // The row is then named after its id, because Host.Tap goes by names and the path must
        // lead to this row's button.
        ListProduct row = UIRoot.instance!.FindRoot(UIRoot.Main)!.GetComponentsInChildren<ListProduct>().Single(row => row.product.id == id);
        row.GameObject.Name = $"{id}";
        Host.Tap($"{id}/ButtonBuy");
    }

    private void Back()
    {
        // Frames pass on both sides of the tap, so a caller may close a dialog just before and tap
        // on the next page right after.
        Step(30);
        Host.Tap("BackButton");
        Step(30);
    }
}
