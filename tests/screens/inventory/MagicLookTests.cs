/*
 * Pictures the magic list in two languages, with the detail window of one learned and one
 * unlearned entry. The player first reads books through the server's own services, so the list has
 * something to show.
 */
using App.General;
using App.Network.Service.My;
using Xunit;

namespace Tests;

/// <summary>Draws the list of magic and what it tells of a type; the pictures under artifacts/ are for people to look at.</summary>
public sealed class MagicLookTests : InventoryLookTest
{
    private const int FireBook = 320000001;
    private const int ColdBook = 320000002;

    [Theory]
    [InlineData("Japanese")]
    [InlineData("English")]
    public void WhatIsLearnedAndWhatIsToCome(string language) => Open(
        "MagicCustomization",
        language,
        false,
        () =>
        {
            Show("magic");
            Touch(Host.FindShown("List/00/Title"), isLong: true);
            Show("magic-detail", "Detail");
            Tap("CloseButton");
            Touch(Host.FindShown("List/03/Title"), isLong: true);
            Show("magic-detail-unlearned", "Detail");
        },
        () =>
        {
            Read(FireBook, 21);
            Read(ColdBook, 3);
            // The books were used by direct requests, so the game has to fetch its magic anew.
            Ask(done => GameWorkUpdater.GetMagics(done));
        });

    private void Read(int book, int count)
    {
        Give(book, count);
        for (int i = 0; i < count; i++)
        {
            // One book per request, each answered before the next goes out.
            Ask(done => new MyInventory().UsePost(book, done, null));
        }
    }
}
