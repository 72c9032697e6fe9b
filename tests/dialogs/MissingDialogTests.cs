/*
 * Starts the game on a content folder whose Prefabs holds only Sequence, then opens dialogs whose
 * templates are therefore missing. The game must keep running, a speed alert must confirm by
 * itself, and the back key must stay usable.
 */
using System.IO;
using App.UI;
using Engine;
using Fwk.Scene;
using Xunit;

namespace Tests;

/// <summary>Plays the game without the templates of its dialogs.</summary>
public sealed class MissingDialogTests : GameTest
{
    protected override string ContentFolder => Directory.CreateDirectory(Path.Combine(DataFolder, "content")).FullName;

    [Fact]
    public void TheGameGoesOnWithoutADialogsTemplate()
    {
        RealContent.LinkInto(ContentFolder);
        string prefabs = Path.Combine(ContentFolder, "Prefabs");
        // Removes only the link that stands for the whole Prefabs folder, not what it points to; a
        // real folder with a single link takes its place.
        File.Delete(prefabs);
        Directory.CreateDirectory(prefabs);
        File.CreateSymbolicLink(Path.Combine(prefabs, "Sequence"), Path.Combine(RealContent.Folder, "Prefabs", "Sequence"));
        StartGameWithoutScreen();

        int confirmed = 0;
        for (int i = 0; i < 2; i++)
        {
            MessageBox.Show("Look!", "News", () => Assert.Fail("pressed"));
            // True on the second pass as well, so an alert that couldn't be shown doesn't block
            // the next one.
            Assert.True(SpeedAlertWindow.Show(() => confirmed++));
            Step(5);
        }

        // No button was pressed: each alert ran its callback for want of a window, while the
        // message box's action must not run at all.
        Assert.Equal(2, confirmed);
        int presses = 0;
        BackKey.instance!.Push(new GameObject("Screen"), _ => presses++);
        Host.Hit(Key.Escape);
        Step();
        Assert.Equal(1, presses);
    }
}
