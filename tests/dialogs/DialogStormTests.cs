/*
 * Plays random input against random dialogs, with all choices drawn from one generator seeded by
 * the case, so a failing seed can be run again. Each round opens one to three dialogs through Open
 * and then makes forty moves through Play, without waiting for earlier dialogs to close. Open
 * keeps an Opened record for each dialog, and the dialog's callbacks raise the counts in it. After
 * the last round play goes on until the screen is empty, and then each record must hold exactly
 * one answer and one end.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using App.UI;
using Engine;
using Xunit;

namespace Tests;

/// <summary>Plays a player who taps faster than the windows move, on whatever shows, with the back key in between.</summary>
public sealed class DialogStormTests : DialogTest
{
    private const int Rounds = 60;

    /// <summary>
    /// Kept over all rounds and checked only at the end, so a callback that comes late or twice
    /// still counts.
    /// </summary>
    private readonly List<Opened> m_Opened = [];
    private Random m_Random = new(0);

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    [InlineData(4)]
    public void EachDialogAnswersOnceAndLeavesNothingBehind(int seed)
    {
        m_Random = new Random(seed);
        for (int round = 0; round < Rounds; round++)
        {
            // The upper bound of Next is exclusive, so this draws one, two or three.
            for (int i = m_Random.Next(1, 4); i > 0; i--)
            {
                Open();
            }

            for (int i = 0; i < 40; i++)
            {
                Play();
            }
        }

        // No more windows: whoever answers all that still come must see the screen again.
        for (int i = 0; i < 2000 && OpenDialogs.Any(); i++)
        {
            // The limit of 2000 moves keeps a dialog that won't close from hanging the test; the
            // check for open dialogs below fails instead.
            Play();
        }

        Assert.Empty(OpenDialogs);
        Assert.Empty(Errors);
        Assert.All(m_Opened, opened => Assert.True(opened is { Answers: 1, Ends: 1 }, $"{opened.Name}: {opened.Answers} answers, {opened.Ends} ends"));
        AssertBackKeyIsFree();
    }

    private void Open()
    {
        Opened opened = new();
        m_Opened.Add(opened);
        switch (m_Random.Next(11))
        {
            case 0:
                opened.Name = "message";
                MessageBox.Show("Look!", "News", opened.Answer, _ => opened.Ends++);
                break;
            case 1:
                opened.Name = "question";
                // Yes and no raise the same count, so a dialog that answers with both ends up with
                // two answers and fails.
                MessageBox.ShowYesNo("Really?", "Question", opened.Answer, opened.Answer, _ => opened.Ends++);
                break;
            case 2:
                opened.Name = "picture";
                IconMessageBox.Show("Run?", "Fight", opened.Answer, opened.Answer, _ => opened.Ends++);
                break;
            case 3:
                opened.Name = "notice";
                NoticeWindow.Show(null, "", opened.Answer, () => opened.Ends++);
                break;
            case 4:
                opened.Name = "help";
                HelpWindow.Show(HelpWindow.HelpType.Battle, opened.Answer, () => opened.Ends++);
                break;
            case 5:
                opened.Name = "network error";
                // Show gets no callback for the end here, so the end is counted beforehand to let
                // the final check of one and one hold for this kind too.
                opened.Ends = 1;
                NetworkErrorWindow.Show("1", NetworkErrorWindow.WindowType.Retry, opened.Answer);
                break;
            case 6:
                opened.Name = "ban";
                opened.Ends = 1;
                BanWindow.Show("No.", BanWindow.WindowType.Ban, opened.Answer);
                break;
            case 7:
                opened.Name = "maintenance";
                opened.Ends = 1;
                MaintenanceWindow.Show("Later.", opened.Answer);
                break;
            case 8:
                opened.Name = "status line";
                // A status line asks nothing and has no answer callback, so its answer is counted
                // at once and only its end is waited for.
                opened.Answer();
                AutoCloseMessageBox.Show("Copied", 0.2f, () => opened.Ends++);
                break;
            case 9:
                opened.Name = "input";
                opened.Ends = 1;
                // Entering and cancelling both count as the answer; what was entered is ignored.
                InputMessageBox.Show("", "Name", _ => opened.Answer(), opened.Answer);
                break;
            default:
                opened.Name = "speed alert";
                opened.Ends = 1;
                // Show returns false while another alert is up, and then this callback isn't kept.
                // The record must go, or it would fail the final check with no answers.
                if (!SpeedAlertWindow.Show(opened.Answer))
                {
                    m_Opened.Remove(opened);
                }

                break;
        }
    }

    /// <summary>A tap or two within a frame or over some, the back key, or a moment's rest.</summary>
    private void Play()
    {
        // Of the ten values, 0 to 5 tap, 6 and 7 press the back key, and 8 and 9 only rest.
        int what = m_Random.Next(10);
        if (what < 6)
        {
            Vector2 place = FindPlace();
            for (int taps = m_Random.Next(1, 4); taps > 0; taps--)
            {
                Host.Input.Press(0, place);
                // Draws zero or one frame, so press and release may fall within the same frame.
                Rest(0, 2);
                Host.Input.Release(0, place);
                Rest(0, 2);
            }
        }
        else if (what < 8)
        {
            Host.Input.KeyDown(Key.Escape);
            Host.Input.KeyUp(Key.Escape);
        }

        Rest(1, 4);
    }

    private void Rest(int least, int most)
    {
        for (int frames = m_Random.Next(least, most); frames > 0; frames--)
        {
            // About one frame in four lasts 0.1 seconds instead of a sixtieth, so that animations
            // also get uneven steps.
            Host.Step(m_Random.Next(4) == 0 ? 0.1f : 1 / 60f);
        }
    }

    /// <summary>The middle of any button that shows in a dialog, or anywhere.</summary>
    private Vector2 FindPlace()
    {
        Button[] buttons = [.. OpenDialogs.SelectMany(dialog => dialog.GetComponentsInChildren<Button>())];
        // With buttons in sight, four draws in five hit one of them and the fifth goes to a random
        // point of the screen. Without buttons it is a random point each time.
        return buttons.Length > 0 && m_Random.Next(5) > 0
            ? Touching.GetPlace(buttons[m_Random.Next(buttons.Length)].GameObject)
            : Host.Screen.Size * new Vector2(m_Random.NextSingle(), m_Random.NextSingle());
    }

    /// <summary>
    /// Counts instead of flags, because a second answer must show as 2 and not vanish in a value
    /// that is already true.
    /// </summary>
    private sealed class Opened
    {
        public string Name { get; set; } = "";

        public int Answers { get; private set; }

        public int Ends { get; set; }

        public void Answer() => Answers++;
    }
}
