using Xunit;

namespace Tests;

/// <summary>Draws the rooms behind the main menu; the pictures under artifacts/ are for people to look at.</summary>
public sealed class MenuLookTests : ScreenLookTest
{
    [Theory]
    [InlineData("Japanese")]
    [InlineData("English")]
    public void Options(string language) => Open("OptionSetting", language, false, () =>
    {
        Show("options");
        Host.Tap("SupportButton");
        Show("options-support");
        Host.Tap("BackButton");
        Host.PlayFor(1);
        Host.Tap("DataButton");
        Show("options-data");
        Host.Tap("Credit");
        Show("options-credits");
    });
}
