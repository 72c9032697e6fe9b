/*
 * Starts a local server, points the network configuration at it and runs the game in one language.
 * The test then opens five pages one after the other through Show, which waits for the page, draws
 * it, checks its texts and destroys the window. That order matters, since Show expects exactly one
 * open dialog.
 */
using App.General;
using App.Network;
using App.UI;
using Engine;
using Server;
using Xunit;

namespace Tests;

/// <summary>Draws the local server's pages in the game's own windows, and the login.</summary>
public sealed class WebLookTests : WindowTest
{
    [Theory]
    [InlineData("Japanese")]
    [InlineData("English")]
    public void Pages(string language)
    {
        using LocalServer server = LocalServer.Start(new LocalServerOptions());
        NetworkConfig.Server = server.Address;
        GameStart.Run(Host, language);

        // No screen opens windows of its own meanwhile.
        GameObject.Find("Bootstrap")!.Destroy();
        Show("news", language, () => NoticeWindow.Show(null, NetworkConfig.GetNewsEndpoint(), null, null));
        Show("terms", language, () => NoticeWindow.Show("SYSTEM_DIALOG_TOS", NetworkConfig.GetTermEndpoint(), null, null));
        Show("help", language, () => HelpWindow.Show(HelpWindow.HelpType.Quest, null, null));
        Show("help-all", language, () => NoticeWindow.Show("SYSTEM_DIALOG_HELP", NetworkConfig.GetHelpEndpoint(), null, null));
        Show("login", language, () => NoticeWindow.Show(null, NetworkConfig.GetZanuAccountEndpoint() + "/login?site=kx&next_url=kx_back&is_webview=1", null, null));
        Assert.Empty(Errors);
    }

    private void Show(string name, string language, System.Action show)
    {
        show();
        // The button's appearance marks the window as ready; pending sprites are then finished and
        // two more steps run, so that the picture isn't taken half loaded.
        StepUntil(() => GameObject.Find("BrowserButton") is not null);
        Host.Sprites.Finish();
        Step(2);
        Draw($"web-{name}-{language}");
        GameObject window = Assert.Single(DialogTest.OpenDialogs);
        Assert.Empty(Legibility.FindFaults(Host, [window]));
        // A window can be drawn and legible and still offer only a retry, so that label in the
        // current language fails the test.
        Assert.DoesNotContain(window.GetComponentsInChildren<Text>(), text => text.Content == LocalizeManager.instance!.GetClientText("SYSTEM_BUTTON_RETRY"));
        window.Destroy();
        Step(2);
    }
}
