/*
 * Plays effects, monster motions and actions inside their viewer screens and turns what is seen
 * into contact sheets. The effect and monster tests step the game, take a picture with Capture,
 * add it to a ContactSheet and write that with Save. Only the effect test judges its pictures, by
 * counting pixels that differ from a picture taken before the first entry was turned to. The
 * action test takes no pictures and only waits for the player to reach its last frame.
 */
using System;
using System.Collections.Generic;
using System.IO;
using App.Development;
using App.Sequence.Viewer;
using App.Sequence.Viewer.ActionViewer;
using Engine;
using Engine.Native;
using Fwk.Graphics;
using Fwk.Scene;
using Xunit;

namespace Tests;

/// <summary>Plays what the viewers list, and leaves pages of small pictures under artifacts/: there one sees what looks poor. GALLERY=1 takes everything, not only samples.</summary>
public sealed class GalleryTests : ScreenLookTest
{
    /// <summary>Pixels that must change, or nobody sees the effect.</summary>
    private const int Seen = 30;

    /// <summary>A part that has no size of its own, and what flies before whoever walks.</summary>
    private static readonly string[] s_Hidden = ["Common/ChestBurst", "Weather/"];

    /// <summary>
    /// Only the presence of the variable counts, so GALLERY=0 also takes everything.
    /// </summary>
    private static readonly int s_Step = Environment.GetEnvironmentVariable("GALLERY") is null ? 10 : 1;

    protected override string? MoreContentFolder => Program.ContentFolder;

    private static EntryList List => UIRoot.instance!.FindRoot(UIRoot.Main)!.GetComponentInChildren<EntryList>()!;

    [Fact]
    public void EveryEffectIsSeen() => Open("EffectViewer", "Japanese", false, () =>
    {
        WaitForTouches();
        ContactSheet sheet = new(16);
        Picture empty = Capture();
        List<string> unseen = [];
        for (int i = 0; i < List.count; i += s_Step)
        {
            // The list is turned before the first look, so i only counts turns; the name is read
            // from the list afterwards.
            List.Turn(s_Step);
            Picture best = empty;
            int most = 0;
            // Four looks are the rule, fewer once 2000 pixels have changed. An effect still below
            // Seen gets up to twelve, so one that starts late is not called unseen.
            for (int look = 0; (look < 4 && most < 2000) || (look < 12 && most < Seen); look++)
            {
                PlayUnseen(() => Step(5));
                Picture picture = Capture();
                if (CountChanges(empty, picture) is int changes && changes > most)
                {
                    (best, most) = (picture, changes);
                }
            }

            string name = List.selected!.name;
            sheet.Add(name, best);
            if (most < Seen && !Array.Exists(s_Hidden, name.StartsWith))
            {
                unseen.Add(name);
            }
        }

        // Saved before the assertion, so that a failing run leaves its pictures too.
        Save(sheet, "gallery-effects");
        Assert.True(unseen.Count == 0, string.Join(", ", unseen));
    });

    [Fact]
    public void EveryMotionOfEveryMonsterIsPlayed() => Open("MonsterViewer", "Japanese", false, () =>
    {
        WaitForTouches();
        ContactSheet sheet = new(12);
        int monsters = EngineHost.Current.Content.List("Prefabs/Objects/Monsters").Length;
        for (int monster = 0; monster < monsters; monster += s_Step)
        {
            for (int motion = 0; motion < 12; motion++)
            {
                if (motion > 0)
                {
                    // Motions 0 to 2 are taken in one mode and 3 to 11 in the other; the tap after
                    // the loop switches back for the next model.
                    Host.Tap(motion == 3 ? "ModeButton" : "NextMotionButton");
                }

                PlayUnseen(() => Step(18));
                // The last nine characters are the model's number and the first seven are
                // "motion:", so the label reads like "200006001 Attack".
                sheet.Add($"{Read("TextModelName")[^9..]} {Read("TextMotionName")[7..]}", Capture());
            }

            Host.Tap("ModeButton");
            Host.Tap("NextModelButton");
        }

        Save(sheet, "gallery-monsters");
    });

    /// <summary>What fails is logged, which fails the test.</summary>
    [Fact]
    public void EveryActionPlaysToItsEnd() => Open("ActionViewer", "Japanese", false, () => PlayUnseen(() =>
    {
        ActionPlayer player = SequenceManager.instance!.GameObject.GetComponentInChildren<ActionPlayer>()!;
        ActionView view = UIRoot.instance!.FindRoot(UIRoot.Main)!.GetComponentInChildren<ActionView>(includeInactive: true)!;
        for (int i = 0; i < List.count; i++)
        {
            List.Turn(1);
            StepUntil(() => player.totalFrame > 0 && player.elapsedFrame < player.totalFrame);
            for (int action = 0; action < view.count; action++)
            {
                view.Play(action, false);
                // The action before ended with both frame counts equal, so without this step the
                // wait below could be over before the new action has begun.
                Host.Step(0.05f);
                StepUntil(() => player.elapsedFrame == player.totalFrame);
            }
        }
    }));

    /// <summary>Where nothing of the interface changes over the stage.</summary>
    private static int CountChanges(Picture before, Picture after)
    {
        int changes = 0;
        // Four bytes make a pixel and the fourth is not compared. At 540 by 960 the rows 432 to
        // 767 count, which is 181440 pixels. Both pictures must have the same size.
        for (int i = before.Width * (before.Height * 45 / 100) * 4; i < before.Width * (before.Height * 80 / 100) * 4; i += 4)
        {
            changes += before.Pixels.AsSpan(i, 3).SequenceEqual(after.Pixels.AsSpan(i, 3)) ? 0 : 1;
        }

        return changes;
    }

    private static void Save(ContactSheet sheet, string name) => File.WriteAllBytes(Path.Combine(ProjectFolder, "artifacts", name + ".png"), sheet.ToPng());

    private string Read(string name) => Host.FindShown(name).GetComponent<Text>()!.Content;

    private void WaitForTouches() => PlayUnseen(() => StepUntil(static () => Touching.CanTap("TitleBar/BackButton")));

    private Picture Capture()
    {
        Host.Drawing.Renew();
        Step();
        Picture picture = Window.Capture();
        Window.Present();
        return picture;
    }
}
