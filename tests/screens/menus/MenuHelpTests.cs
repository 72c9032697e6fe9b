/*
 * Switches straight to four rooms in turn, opens and closes the help window of each, and expects
 * that no error was recorded.
 */
using Engine;
using Fwk.Scene;
using Xunit;

namespace Tests;

public sealed class MenuHelpTests : MenuScreenTest
{
    [Fact]
    public void EveryRoomHasItsHelp()
    {
        foreach (string screen in (string[])["PresentBox", "PlayerStatus", "BGMSelection", "MonsterDictionary"])
        {
            SequenceManager.instance!.RequestChange(screen, false);
            StepUntil(() => Waiting.IsOpen(screen));
            Touch("HelpButton");
            StepUntil(() => GameObject.Find("BrowserButton") is not null);
            Touch("HelpWindow/CloseButton");
            // The window must be gone before the next room is requested.
            StepUntil(() => GameObject.Find("HelpWindow") is null);
        }

        Assert.Empty(Errors);
    }
}
