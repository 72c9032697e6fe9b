using System.Linq;
using Fwk.Scene;
using Xunit;

namespace Tests;

/// <summary>Draws the menu of the town's shops, with all open and with hardly any.</summary>
public sealed class ShopMenuLookTests : ScreenLookTest
{
    [Theory]
    [InlineData("Japanese")]
    [InlineData("English")]
    public void TheMenu(string language) => Open("MenuShop", language, false, () =>
    {
        Show("shop-menu");
        Host.Tap("HelpButton");
        Show("shop-menu-help");
        Host.Tap("CloseButton");
        StepUntil(() => !DialogTest.OpenDialogs.Any());
        Host.Tap("BackButton");
        StepUntil(() => SequenceManager.instance!.sequenceName == "Home");
    });
}
