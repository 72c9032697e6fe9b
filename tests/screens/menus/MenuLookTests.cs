/*
 * Opens a room by its name, in one language and by day or night, and draws its states in turn
 * while touching its way through them. The steps that draw are handed to Open as a callback. Where
 * a second callback follows, it prepares the account or the server and has to run before the
 * first. Between touches the tests wait for a window to appear or for the screen to rest, since a
 * picture or a tap that comes too early would meet the state before.
 */
using System.Linq;
using App.Data;
using Engine;
using Xunit;

namespace Tests;

/// <summary>Draws the rooms behind the main menu; the pictures under artifacts/ are for people to look at.</summary>
public sealed class MenuLookTests : ScreenLookTest
{
    [Theory]
    [InlineData("Japanese")]
    [InlineData("English")]
    public void Options(string language) => Open("OptionSetting", language, false, () =>
    {
        Show("options");
        Host.Tap("SupportButton");
        Show("options-support");
        Host.Tap("BackButton");
        Host.Rest();
        Host.Tap("DataButton");
        Show("options-data");
        Host.Tap("Credit");
        Show("options-credits");
    });

    [Theory]
    [InlineData("Japanese")]
    [InlineData("English")]
    public void Presents(string language) => Open(
        "PresentBox",
        language,
        false,
        () =>
        {
            Show("presents");
            Host.Tap("SortButton");
            Show("presents-sort");
            Host.Tap("CloseButton");
            Host.Rest();
            // With the bag filled beforehand, the first present brings a window that is left by
            // NoButton; in OnePresent, where nothing was given, the same touch ends at a
            // CloseButton.
            Host.Tap("00/ReceiveButton");
            StepUntil(() => GameObject.Find("ReceiveSingleWindow") is not null);
            Show("presents-full", "ReceiveSingleWindow");
            Host.Tap("NoButton");
            Host.Rest();
            Host.Tap("ButtonAllReceive");
            StepUntil(() => GameObject.Find("ReceiveMultipleWindow") is not null);
            Show("presents-all", "ReceiveMultipleWindow");
        },
        () =>
        {
            // What doesn't fit in the bag is sent on.
            foreach (ItemData item in Database.instance!.itemDataDictionary!.Values.Take(48))
            {
                Give(item.id, 3);
            }
        });

    [Theory]
    [InlineData("Japanese")]
    [InlineData("English")]
    public void OnePresent(string language) => Open("PresentBox", language, false, () =>
    {
        Host.Tap("00/ReceiveButton");
        StepUntil(() => GameObject.Find("ReceiveSingleWindow") is not null);
        Show("presents-result", "ReceiveSingleWindow");
        Host.Tap("ReceiveSingleWindow/CloseButton");
        Host.Rest();
        // Taking all brings the single window here, not ReceiveMultipleWindow as in Presents,
        // where the bag was filled. After it the list is drawn empty.
        Host.Tap("ButtonAllReceive");
        StepUntil(() => GameObject.Find("ReceiveSingleWindow") is not null);
        Show("presents-stones", "ReceiveSingleWindow");
        Host.Tap("ReceiveSingleWindow/CloseButton");
        Show("presents-empty");
    });

    [Theory]
    [InlineData("Japanese", false)]
    [InlineData("English", true)]
    public void Music(string language, bool isNight) => Open("BGMSelection", language, isNight, () =>
    {
        Show("music");
        Host.Tap("Boss");
        Show("music-boss");
    });

    [Theory]
    [InlineData("Japanese")]
    [InlineData("English")]
    public void EmptyMonsterBook(string language) => Open("MonsterDictionary", language, false, () => Show("dictionary-empty"));

    [Theory]
    [InlineData("Japanese", false)]
    [InlineData("English", true)]
    public void MonsterBook(string language, bool isNight)
    {
        // Declared out here because both callbacks share it: the last argument of Open creates the
        // server, the one before uses it, and it is disposed of once Open has returned.
        MonsterBookServer? book = null;
        Open(
            "MonsterDictionary",
            language,
            isNight,
            () =>
            {
                book!.Leave();
                Show("dictionary");
                // Index 3 is a monster that has joined: 3 % 3 is 0, so the server gives it a
                // joinCount of 3. Index 2 would get 0, and such an entry opens no detail window.
                Host.Tap("00/ListItem 03");
                // The model is hung on ModelRoot some time after the window opens; a picture taken
                // at once could show an empty stage.
                StepUntil(() => GameObject.Find("ModelRoot")!.Transform.ChildCount > 0);
                Show("dictionary-detail");
                Host.Tap("WindowArea");
                Host.Tap("ModelArea");
                // Long enough to catch the model in the middle of the movement that the touch set
                // off.
                Host.PlayFor(0.8f);
                Show("dictionary-moving");
            },
            () => book = new MonsterBookServer(60));
        book!.Dispose();
    }

    [Theory]
    [InlineData("Japanese", false)]
    [InlineData("English", true)]
    public void Status(string language, bool isNight) => Open("PlayerStatus", language, isNight, () =>
    {
        Host.PlayFor(2);
        Show("status");
        Host.Tap("InputFieldName");
        Show("status-name");
        // Leaves the name field, which the tap above opened, before the next button is touched.
        Host.Hit(Key.Escape);
        Host.Tap("PreviewButton/Button");
        Host.PlayFor(2);
        Host.Tap("View");
        Host.PlayFor(0.5f);
        Show("status-preview");
    });

    [Theory]
    [InlineData("Japanese", false)]
    [InlineData("English", true)]
    public void Looks(string language, bool isNight) => Open("SkinSelection", language, isNight, () =>
    {
        Host.PlayFor(2);
        Show("skins");
        Host.Tap("ListItem 01");
        Host.Tap("DecideButton");
        Host.PlayFor(0.5f);
        Show("skins-color");
    });
}
