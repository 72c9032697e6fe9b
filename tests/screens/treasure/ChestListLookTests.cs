/*
 * Walks through the chest list once in each of two languages and takes pictures on the way, from
 * chests on ice to an empty ice tab. Open is given the walk, a preparation that gathers 30 chests,
 * and a server that runs by m_Clock; the walk moves that clock on to make chests ready or let them
 * melt. The steps build on one another: the chests opened midway free the places into which later
 * ones are dragged or thawed, so no step can be moved or dropped alone.
 */
using System;
using System.Linq;
using App.UI;
using Engine;
using Fwk.Scene;
using Tests.Servers;
using Xunit;

namespace Tests;

/// <summary>Chests in hand and on ice, and the windows about them.</summary>
public sealed class ChestListLookTests : ScreenLookTest
{
    /// <summary>
    /// The server gets this same object, so adding to Now in the walk moves the server's time.
    /// </summary>
    private readonly SetClock m_Clock = new();

    private static string Screen => SequenceManager.instance!.sequenceName;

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

            m_Clock.Now += TimeSpan.FromHours(3);
            // Going to the other tab and back loads the list anew, now with the three hours
            // passed.
            Change("TabLocked");
            Host.Tap("TabUnlocked");
            Show("boxes-5-ready");

            Host.Tap("GetAllButton");
            StepUntil(() => Screen == "TreasureBoxOpening");
            // Array.Find gives the first wanted name in the array's order, and null when none is
            // wanted; such a step just passes, until the list is back.
            PlayUnseen(() => StepUntil(() =>
            {
                // Through all of them.
                if (Array.Find((string[])["NextButton", "OkButton", "BackButton"], StartPlayer.IsWanted) is { } button)
                {
                    Host.Tap(button);
                }

                return Screen == "TreasureBox";
            }));
            Show("boxes-6-no-chest");
            Change("TabLocked");
            Host.Tap("ListItem 02");
            Show("boxes-7-thaw");
            Host.Tap("CloseButton");
            Host.PlayFor(0.5f);

            Host.Press("ListItem 02");
            Host.Drag(0, -300);
            Host.DragTo("ThawingPlace");
            // Drawn before the release, while the chest still hangs on the finger.
            Draw($"boxes-8-dragged-{language}");
            Host.Release();
            Host.Step(0.1f);
            Host.Step(0.1f);
            Draw($"boxes-9-vanishes-{language}");
            StepUntil(() => GameObject.Find("Flight") is not null);
            PlayUnseen(() => Host.PlayFor(0.6f));
            Draw($"boxes-10-flies-{language}");
            Host.PlayFor(1);
            Change("TabUnlocked");
            Host.Tap("ListItem 00");
            StepUntil(() => StartPlayer.IsWanted("CloseButton"));
            Host.Input.Press(0, Touching.GetPlace(DialogTest.OpenDialogs.Last().GetComponentsInChildren<TreasureBoxChoice>()[1].GameObject));
            Step();
            Host.Release();
            // The preparation gives chests but no stones, so the choice leads to a question
            // instead of an open chest.
            StepUntil(() => GameObject.Find("NoButton") is not null);
            Show("boxes-11-too-few-stones");
            Host.Tap("NoButton");
            Host.PlayFor(0.5f);
            Show("boxes-12-thaws");
            m_Clock.Now += TimeSpan.FromDays(1);
            Host.Tap("TabLocked");
            Show("boxes-13-nothing-on-ice");
        },
        () => Hoard.Gather(30),
        Hoard.MakeServer(m_Clock));

    /// <summary>The list comes from the server.</summary>
    private void Change(string tab)
    {
        Host.Tap(tab);
        PlayUnseen(Host.Rest);
    }
}
