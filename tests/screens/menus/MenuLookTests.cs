using System.Linq;
using App.Data;
using Engine;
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

    [Theory]
    [InlineData("Japanese")]
    [InlineData("English")]
    public void Presents(string language) => Open(
        "PresentBox",
        language,
        false,
        () =>
        {
            Show("presents");
            Host.Tap("SortButton");
            Show("presents-sort");
            Host.Tap("CloseButton");
            Host.PlayFor(1);
            Host.Tap("00/ReceiveButton");
            StepUntil(() => GameObject.Find("ReceiveSingleWindow") is not null);
            Show("presents-full", "ReceiveSingleWindow");
            Host.Tap("NoButton");
            Host.PlayFor(1);
            Host.Tap("ButtonAllReceive");
            StepUntil(() => GameObject.Find("ReceiveMultipleWindow") is not null);
            Show("presents-all", "ReceiveMultipleWindow");
        },
        () =>
        {
            // What doesn't fit in the bag is sent on.
            foreach (ItemData item in Database.instance!.itemDataDictionary!.Values.Take(48))
            {
                Give(item.id, 3);
            }
        });

    [Theory]
    [InlineData("Japanese")]
    [InlineData("English")]
    public void OnePresent(string language) => Open("PresentBox", language, false, () =>
    {
        Host.Tap("00/ReceiveButton");
        StepUntil(() => GameObject.Find("ReceiveSingleWindow") is not null);
        Show("presents-result", "ReceiveSingleWindow");
        Host.Tap("ReceiveSingleWindow/CloseButton");
        Host.PlayFor(1);
        Host.Tap("ButtonAllReceive");
        StepUntil(() => GameObject.Find("ReceiveSingleWindow") is not null);
        Show("presents-stones", "ReceiveSingleWindow");
        Host.Tap("ReceiveSingleWindow/CloseButton");
        Show("presents-empty");
    });
}
