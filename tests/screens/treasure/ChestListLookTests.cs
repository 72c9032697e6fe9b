using System;
using Engine;
using Tests.Servers;
using Xunit;

namespace Tests;

/// <summary>Chests in hand and on ice, and the windows about them.</summary>
public sealed class ChestListLookTests : ScreenLookTest
{
    private readonly SetClock m_Clock = new();

    [Theory]
    [InlineData("Japanese")]
    [InlineData("English")]
    public void ChestsAreListedOpenedAndThawed(string language) => Open(
        "TreasureBox",
        language,
        false,
        () =>
        {
            Show("boxes-1-on-ice");
            Host.Tap("ListItem 00");
            Show("boxes-2-no-place");
            Host.Tap("CloseButton");
            StepUntil(() => GameObject.Find("CloseButton") is null);
            Host.PlayFor(0.5f);
            Host.Tap("TabUnlocked");
            Show("boxes-3-in-hand");
            Host.Tap("ListItem 01");
            Show("boxes-4-open-now");
            Host.Tap("CloseButton");
            StepUntil(() => GameObject.Find("CloseButton") is null);
            Host.PlayFor(0.5f);

            m_Clock.Now += TimeSpan.FromMinutes(45);
            Host.Tap("TabLocked");
            Host.PlayFor(0.5f);
            Host.Tap("TabUnlocked");
            Show("boxes-5-ready");
        },
        () => Hoard.Gather(30),
        Hoard.MakeServer(m_Clock));
}
