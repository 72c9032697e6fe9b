using System.Linq;
using Engine;
using Xunit;
using Life = Tests.Servers.Life;

namespace Tests;

/// <summary>Draws the drip screens with their windows and productions; the pictures under artifacts/ are for people to look at.</summary>
public sealed class DripLookTests : ScreenLookTest
{
    [Theory]
    [InlineData("Japanese")]
    [InlineData("English")]
    public void ThingsOutOfTheMachine(string language) => Open(
        "ItemDrip",
        language,
        false,
        () =>
        {
            Show("drip");
            Host.Press("ListItem 01");
            Host.PlayFor(0.6f);
            Host.Release();
            Show("drip-detail", "DetailWindow");
            StepUntil(() => GameObject.Find("CloseButton") is not null);
            Host.Tap("CloseButton");
            Host.PlayFor(1);
            Host.Press("ListItem 00");
            Host.Drag(0, 200);
            Host.PlayFor(0.5f);
            Show("drip-drag", "DripSummaryCard");
            Host.DragTo("DragTargetForDrip");
            Host.Release();
            StepUntil(() => GameObject.Find("TimelineSkipper") is not null);
            Host.PlayFor(1.5f);
            Draw($"drip-machine-{language}");
            Host.Tap("TimelineSkipper");
            StepUntil(() => GameObject.Find("TakeButton") is not null);
            Show("drip-result", "DripResultWindow");
            Host.Tap("TakeButton");
            Show("drip-after");
        },
        () =>
        {
            foreach (int material in Life.Rules.Tables.ItemDrips.Select(drip => drip.NameId).Take(11))
            {
                Give(material, 6);
            }
        });
}
