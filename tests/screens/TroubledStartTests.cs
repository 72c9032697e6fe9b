/*
 * Breaks or refuses chosen requests on the local server and checks which way the game's dialogs
 * lead. Play starts the game, taps through to the title and returns what happened as words:
 * "retry" when an answered dialog didn't reset the game, "title" when loading fell back to the
 * logo, "store" when the browser was opened. The trouble has to be set before Play, since the
 * requests are made on the way. The last test instead lets a request fail between two later
 * screens and taps until the expected one is reached.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using App.Work;
using Engine;
using Fwk.Graphics;
using Fwk.Scene;
using Server;
using Server.Rules;
using Xunit;

namespace Tests;

/// <summary>Starts the game while the servers fail, and answers every dialog: it must always come to the title, with the same player.</summary>
public sealed class TroubledStartTests : ServedGameTest, IBrowser
{
    /// <summary>
    /// Searched in this order: if several are there, the first is tapped.
    /// </summary>
    private static readonly string[] s_Buttons = ["CloseButton", "ButtonReturn", "ButtonAction"];

    /// <summary>
    /// Filled by both Play and the browser's Open, so the entries stand in the order in which
    /// things happened.
    /// </summary>
    private readonly List<string> m_Seen = [];

    [Theory]
    [InlineData("/api/v2/users", Breakdown.Crash, "title")]
    [InlineData("/meta", Breakdown.Crash, "retry")]
    [InlineData("/meta", Breakdown.Silence, "retry")]
    [InlineData("/assets/android", Breakdown.Crash, "retry")]
    [InlineData("/assets/android", Breakdown.BrokenText, "retry")]
    [InlineData("prefabs/effects/510100501", Breakdown.BrokenText, "retry")]
    [InlineData("Skin.pbf", Breakdown.BrokenText, "retry")]
    [InlineData("config.cpk", Breakdown.Crash, "retry")]
    [InlineData("pack2.cpk", Breakdown.NoAnswer, "retry")]
    [InlineData("/v1.0/users", Breakdown.BrokenText, "retry")]
    [InlineData("/login", Breakdown.Crash, "title")]
    public void ABreakdownIsAnsweredOnce(string part, Breakdown breakdown, string answer)
    {
        Server.Trouble.Break(part, breakdown);
        Assert.Equal([answer], Play());
    }

    [Theory]
    [InlineData(Code.SessionInvalid, "title")]
    [InlineData(Code.OldGame, "store, title")]
    [InlineData(Code.OldMasterData, "title")]
    [InlineData(Code.OldBundles, "title")]
    [InlineData(Code.Maintenance, "title")]
    [InlineData(Code.Banned, "title")]
    [InlineData(Code.Warned, "retry")]
    public void ARefusalHasADialogOfItsOwn(Code code, string answers)
    {
        // An untroubled start must show no dialog. It also leads to the player whose id has to
        // outlast the refusal.
        Assert.Empty(Play());
        StepToMap();
        string player = UserData.instance.playerId;
        Restart();

        Server.Trouble.Refuse("/login", code, text: "Because.");
        // For OldGame, the tap opens the browser, which adds "store", and the fall from loading
        // back to the logo adds "title".
        Assert.Equal(answers.Split(", "), Play());
        Assert.Equal(player, UserData.instance.playerId);
    }

    /// <summary>These screens wait for the player, and what comes after the making of one waits beneath the closed cover.</summary>
    [Theory]
    [InlineData("Home", "Startup", Code.NotFound, "CloseButton", "Logo")]
    [InlineData("Home", "Home", Code.NotFound, "CloseButton", "Logo")]
    [InlineData("PlayerCreation", "Prologue", Code.NotFound, "CloseButton", "Logo")]
    [InlineData("PlayerCreation", "Prologue", Code.Maintenance, "ButtonReturn", "Logo")]
    [InlineData("PlayerCreation", "Prologue", Code.ServerFault, "CloseButton", "Home")]
    public void AFailureBetweenScreensCanBeAnswered(string from, string to, Code code, string button, string end)
    {
        Play();
        StepToMap();
        SequenceManager.instance!.RequestChange(from, false);
        StepUntil(() => Screen == from && Fade.instance is { isPlaying: false });

        Server.Trouble.Refuse("/my/player", code);
        // Asks for the player's data anew, so that the change of screen runs into the refusal.
        GameWork.instance!.SetUpdateRequestOfPlayer();
        SequenceManager.instance.RequestChange(to, false);
        StepUntil(() =>
        {
            // Being found isn't enough: the button must be interactable and uncovered, or the tap
            // would go elsewhere.
            if (StartPlayer.IsWanted(button))
            {
                Host.Tap(button);
            }

            return Screen == end;
        });
    }

    /// <summary>
    /// The test is its own browser: it opens nothing, notes the visit and never reports a failure.
    /// </summary>
    void IBrowser.Open(string url, Action? onFailure) => m_Seen.Add("store");

    /// <summary>What the dialogs led to, on the way from the logo to the title.</summary>
    private List<string> Play()
    {
        m_Seen.Clear();
        Host.Devices.Browser = this;
        StartGame();
        string last = "Logo";
        StepUntil(() =>
        {
            if (Screen == "Logo" && last == "Loading")
            {
                m_Seen.Add("title");
            }

            // Noted before the dialog is answered: if the logo comes back during the steps below,
            // the next round still finds "Loading" here and adds "title".
            last = Screen;
            if (s_Buttons.FirstOrDefault(button => GameObject.Find(button) is not null) is { } shown)
            {
                Step(15);
                Host.Tap(shown);
                // While the game resets, nothing is added here; the return to the logo is counted
                // above.
                if (!SequenceManager.instance!.isResetting)
                {
                    m_Seen.Add("retry");
                }

                Step(30);
            }
            else if (Screen == "Logo" && GameObject.Find("ButtonInquiry") is not null && Fade.instance is { isPlaying: false })
            {
                Host.Tap("Page");
            }

            return Screen == "Title";
        });
        // This is the field itself, not a copy: the next call of Play clears it.
        return m_Seen;
    }
}
