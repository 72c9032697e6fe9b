/*
 * Shows the sheets of the kit one after another, in two languages and three window sizes, and
 * saves a picture of each. Show loads a sheet, chooses its words and lets it settle; FindFaults
 * then measures texts and touchable parts. The sheet named Style also has its colours and its
 * reactions to taps checked. Layout faults are gathered over the whole run and reported together
 * at the end, while a failed colour or tap check stops it at once.
 */
using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using System.Numerics;
using App.UI;
using Engine;
using Engine.Native;
using Fwk.Graphics.UI.Animation;
using Xunit;

namespace Tests;

/// <summary>Draws the words of the kit all together; the pictures under artifacts/ are for people to hold against the look.</summary>
public sealed class KitLookTests : WindowTest
{
    private static readonly string s_Sheets = Path.Combine(AppContext.BaseDirectory, "ui", "kit");

    /// <summary>
    /// Lies inside the test's data folder and is made on first use; asking again just returns the
    /// same path.
    /// </summary>
    protected override string ContentFolder => Directory.CreateDirectory(Path.Combine(DataFolder, "content")).FullName;

    [Theory]
    [InlineData(540, 960)]
    [InlineData(360, 640)]
    [InlineData(576, 1024)]
    public void TheWordsOfTheKit(int width, int height)
    {
        Resize(width, height);
        RealContent.LinkInto(ContentFolder);
        Page page = new(Host, DataFolder);
        // Makes the sheets loadable as "Sheets/name", the path that Show asks for.
        Directory.CreateSymbolicLink(Path.Combine(ContentFolder, "Sheets"), s_Sheets);
        List<string> faults = [];
        // Whatever file lies directly in this folder counts as a sheet, and its name without the
        // extension is used to load it.
        foreach (string sheet in Directory.GetFiles(s_Sheets))
        {
            string name = Path.GetFileNameWithoutExtension(sheet);
            foreach (string language in new[] { "Japanese", "English" })
            {
                GameObject shown = Show(name, language, page);
                Picture picture = Draw($"kit-{name}-{language}-{height}");
                faults.AddRange(FindFaults(shown).Select(fault => $"{language}: {fault}"));
                if (name == "Style")
                {
                    // The order matters: the colours need the button that Show left pressed, and
                    // it must be let go before the taps, which change what is shown.
                    CheckColors(picture);
                    Host.Release();
                    CheckTouches();
                }

                // Clears the page for the next sheet, so that its picture and lookups by name
                // don't meet this one.
                shown.Destroy();
            }
        }

        Assert.True(faults.Count == 0, string.Join(Environment.NewLine, faults));
        Assert.Empty(Errors);
    }

    /// <summary>Whoever brings a sheet writes its texts into it, in both languages.</summary>
    private static void Choose(GameObject template, string language)
    {
        foreach (Text text in template.GetComponentsInChildren<Text>(includeInactive: true))
        {
            string content = text.Content;
            if (text.GetComponent<Localize>() is { } localize)
            {
                // For a localized text the words stand in its authored id. The component is
                // switched off so that the words chosen here are the ones that stay.
                content = (string)AuthoredField.Find(typeof(Localize), "id")!.Info.GetValue(localize)!;
                localize.Enabled = false;
            }

            // "はい|Yes" gives the first part for Japanese and the last for English; a text without
            // '|' serves both.
            text.Content = language == "Japanese" ? content.Split('|')[0] : content.Split('|')[^1];
        }
    }

    private static IEnumerable<string> FindFaults(GameObject shown)
    {
        foreach (Text text in shown.GetComponentsInChildren<Text>())
        {
            Rect room = text.RectTransform.Rect;
            // The widest line decides, and it may stand out by one unit before it counts as cut.
            float width = text.Lines.ToArray().Max(line => line.Width);

            // Half a line's height is the space between lines.
            if (text.PreferredSize.Y - (text.Size / 2) > room.Height || width > room.Width + 1)
            {
                yield return $"'{text.Content}' ({width} x {text.PreferredSize.Y}) is cut in {text.GameObject.Path} ({room.Width} x {room.Height})";
            }
        }

        foreach (Selectable selectable in shown.GetComponentsInChildren<Selectable>())
        {
            float height = ((RectTransform)selectable.Transform).Rect.Height;
            // Only the height in canvas units is measured, and exactly 96 is enough. Parts that
            // can't be used are let off.
            if (selectable.IsInteractable && height < 96)
            {
                yield return $"{selectable.GameObject.Path} is hard to touch: {height} high";
            }
        }
    }

    private void CheckTouches()
    {
        // Opening the record must leave the items without an open part, and the back button must
        // take the ground away.
        Host.Tap("Records/Closed");
        Assert.NotNull(Host.FindShown("Records/Open"));
        Assert.DoesNotContain(Host.FindShown("Items").GetComponentsInChildren<Transform>(), part => part.Name == "Open");
        Host.Tap("BackButton");
        Assert.Null(GameObject.Find("Ground"));
    }

    /// <summary>Places count in canvas units from the upper left.</summary>
    private static void CheckColors(Picture picture)
    {
        (int X, int Y, string Color, string What)[] points =
        [
            (540, 20, "#24324A", "title bar"),
            (64, 616, "#4FB58A", "face"),
            (140, 677, "#35916B", "lip"),
            (140, 722, "#F7F3E8", "where the face of a pressed button was"),
            (140, 833, "#4FB58A", "the pressed face on its lip"),
            (340, 724, "#DDE5E8", "button that can't be used"),
            (340, 833, "#F7F3E8", "which has no lip"),
            (540, 707, "#F4B740", "ring of the chosen"),
            (196, 872, "#FFFDF6", "open tab"),
            (428, 872, "#F7F3E8", "above a closed tab"),
            (428, 884, "#DDE5E8", "closed tab"),
            (200, 1336, "#4FB58A", "gauge"),
            (172, 1326, "#4FB58A", "its end, round as far as it is high"),
            (420, 1336, "#DDE5E8", "its rest"),
            (140, 1480, "#24324A", "band of a dialog"),
            (552, 1480, "#FCE6B6", "its folded corner"),
        ];
        // Turns canvas units into pixels, so one list of points serves the three window sizes.
        float scale = picture.Height / Canvas.ReferenceSize.Y;
        Assert.All(points, point =>
        {
            // Smoothed edges may differ by the last digit.
            Vector4 wanted = Page.Read(point.Color).ToVector();
            // Picture rows count from the bottom. At a scale of 0.5 and a height of 960 the point
            // (64, 616) is read at (32, 651).
            Vector4 found = picture[(int)(point.X * scale), picture.Height - 1 - (int)(point.Y * scale)].ToVector();
            Assert.True(Vector4.Distance(wanted, found) < 0.02f, $"{point.What}: {found} instead of {wanted}");
        });
    }

    private GameObject Show(string name, string language, Page page)
    {
        GameObject template = Host.Content.Load<GameObject>($"Sheets/{name}")!;
        GameObject shown = GameObject.Instantiate(template, page.Root.Transform);
        // The words are changed in the copy on the page, not in the loaded template, which the
        // other language loads again by the same name.
        Choose(shown, language);
        // Animations on inactive parts are begun too; the steps after this give them time before
        // anything is measured.
        shown.GetComponentsInChildren<TweenAnimation>(includeInactive: true).ForEach(tween => tween.Begin());
        Step(20);
        if (name == "Style")
        {
            // The press is held when this method returns; the caller lets it go.
            Host.Press("Pressed");
        }

        // A new size reaches the window's picture with the next one that is shown.
        Step(20);
        Window.Present();
        Host.Sprites.Finish();
        Step(2);
        return shown;
    }
}
