/*
 * Pictures the pocket screen in two languages with a full bag, and once with nothing to put in.
 * Between pictures the pockets are filled by dragging, by the count window and by AutoFull, each
 * step building on the one before, so the order matters.
 */
using Xunit;

namespace Tests;

/// <summary>Draws the pockets as they are filled; the pictures under artifacts/ are for people to look at.</summary>
public sealed class PocketLookTests : InventoryLookTest
{
    private const int Potion = 310000001;

    [Theory]
    [InlineData("Japanese")]
    [InlineData("English")]
    public void ThePocketsOnTheBag(string language) => Open(
        "PocketRegistration",
        language,
        false,
        () =>
        {
            Show("pocket");
            Drag("ListItem 03", "Layout 2");
            Drag("ListItem 05", "Layout 4");
            Show("pocket-filled");
            // Stops in the middle of a drag, so that the picture shows the item still held; the
            // release comes only after it.
            PlayUnseen(() =>
            {
                Host.Press("ListItem 01");
                Host.Drag(0, 80);
                Host.DragTo("Layout 1");
                Step(5);
            });
            Show("pocket-drag");
            PlayUnseen(() =>
            {
                Host.Release();
                Step(60);
            });
            Touch(Host.FindShown("Layout 0"));
            Show("pocket-count");
            Tap("NoButton");
            Tap("AutoFull");
            Show("pocket-auto");
            Touch(Host.FindShown("Layout 0"));
            Show("pocket-count-auto");
            Tap("CloseButton");
        },
        () =>
        {
            foreach (int id in (int[])[310000002, 310000003, 310000005, 310000006, 310000007, 310000008, 310000009, 311000001, 311000002, 311000003, 311000004, 311000005, 330000009, 354000001, Potion])
            {
                // Gives between 4 and 15 of each, so that the counts differ: 310000002 leaves 6
                // and gives 10, 310000008 leaves 0 and gives 4.
                Give(id, (id % 12) + 4);
            }

            // Pockets and wears things that the loop has just given, so it comes after it.
            Dress(Potion, 330000009, 354000001);
        });

    [Fact]
    public void NothingToPutIn() => Open("PocketRegistration", "English", false, () => Show("pocket-empty"));

    private void Drag(string from, string to) => PlayUnseen(() =>
    {
        Host.Press(from);
        Host.Drag(0, 80);
        Host.DragTo(to);
        Host.Release();
        Step(60);
    });
}
