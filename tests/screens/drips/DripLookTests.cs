/*
 * Plays through both drip screens, for things and for monsters, in two languages, and takes
 * pictures on the way. Each test hands Open two callbacks: one walks the screen from the list to
 * the result, the other gives the player what the drips need. The walk goes by the names of
 * objects on the screen, and it waits for each window before it taps, since they come after
 * animations.
 */
using System.Linq;
using Engine;
using Xunit;
using Life = Tests.Servers.Life;

namespace Tests;

/// <summary>Draws the drip screens with their windows and productions; the pictures under artifacts/ are for people to look at.</summary>
public sealed class DripLookTests : ScreenLookTest
{
    /// <summary>It always comes along.</summary>
    private const int Lord = 200021001;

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
            // Holding the item for 0.6 seconds without moving opens its details, while a drag from
            // the list picks it up.
            Host.Press("ListItem 01");
            Host.PlayFor(0.6f);
            Host.Release();
            Show("drip-detail", "DetailWindow");
            StepUntil(() => GameObject.Find("CloseButton") is not null);
            Host.Tap("CloseButton");
            Host.PlayFor(1);
            Host.Press("ListItem 00");
            // The item is first pulled out of the list and held, so that its summary card can be
            // drawn before it goes to the machine.
            Host.Drag(0, 200);
            Host.PlayFor(0.5f);
            Show("drip-drag", "DripSummaryCard");
            Host.DragTo("DragTargetForDrip");
            Host.Release();
            // The skip button shows that the production is running. It is drawn after 1.5 seconds
            // and then cut short.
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
            // Six of each of the first eleven materials in the table.
            foreach (int material in Life.Rules.Tables.ItemDrips.Select(drip => drip.NameId).Take(11))
            {
                Give(material, 6);
            }
        });

    [Theory]
    [InlineData("Japanese")]
    [InlineData("English")]
    public void FriendsOutOfTheMachine(string language) => Open(
        "MonsterDrip",
        language,
        false,
        () =>
        {
            Show("drip-monster");
            Host.Press("ListItem 01");
            Host.PlayFor(0.6f);
            Host.Release();
            Show("drip-monster-detail", "DetailWindow");
            StepUntil(() => GameObject.Find("CloseButton") is not null);
            Host.Tap("CloseButton");
            Host.PlayFor(1);
            Host.Press("ListItem 00");
            Host.Drag(0, 200);
            Host.PlayFor(0.5f);
            Show("drip-monster-drag", "DripSummaryCard");
            Host.DragTo("DragTargetForDrip");
            Host.Release();
            StepUntil(() => GameObject.Find("TimelineSkipper") is not null);
            Host.PlayFor(0.5f);
            Host.Tap("TimelineSkipper");
            StepUntil(() => GameObject.Find("TakeButton") is not null);
            Show("drip-monster-result", "DripResultWindow");
            Host.Tap("TakeButton");
            // Either of two windows may follow the result, so the wait takes whichever comes.
            StepUntil(() => GameObject.Find("DripFriendMonsterWindow") is not null || GameObject.Find("FriendWindow") is not null);
            Host.PlayFor(0.4f);
            Draw($"drip-friend-{language}");
            Host.PlayFor(3);
            Show("drip-monster-after");
            // A second drip without enough energy has to end in a message instead of a production.
            Host.Press("ListItem 01");
            Host.Drag(0, 200);
            Host.DragTo("DragTargetForDrip");
            Host.Release();
            StepUntil(() => GameObject.Find("AutoCloseMessageBox") is not null);
            Show("drip-monster-shortage");
        },
        () =>
        {
            foreach (int monster in Life.Rules.Tables.MonsterDrips.Select(drip => drip.NameTextId))
            {
                // The remainder gives amounts from 0 to 19 that differ between monsters but are
                // the same in each run, while Lord gets 50.
                Gift.GiveDrops(monster, monster == Lord ? 50 : monster % 20, StepUntil);
            }
        });
}
