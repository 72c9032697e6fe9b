/*
 * Drives a WebInstaller through its handles against the test server and checks status, waiting
 * count and files on disk. Each test sets how the server responds, calls Install, then steps
 * frames until the installer has got as far as the test needs. Retry, or another Install, then
 * brings what was stopped or failed. The tests read both the handle, which speaks for one call,
 * and the installer, which speaks for all of them.
 */
using System.IO;
using System.Linq;
using App.PackedFile;
using Fwk.Network;
using Xunit;

namespace Tests;

public sealed class WebInstallerTests : NetworkTest
{
    private readonly WebInstaller m_Installer;

    public WebInstallerTests()
    {
        // Where the other connectors are: late answers get time to come.
        m_Installer = ConnectionManager.instance!.GameObject.AddComponent<WebInstaller>();
        m_Installer.SetUp(2);
    }

    [Fact]
    public void WithNothingToInstallItStandsStill()
    {
        InstallHandle handle = Install();
        Step();
        Assert.Equal((false, WebInstaller.Status.Stop, 0f), (handle.isValid, handle.installStatus, handle.progress));
        Assert.Equal(WebInstaller.Status.Stop, m_Installer.status);
    }

    [Fact]
    public void BeforeItIsSetUpNothingWaitsForIt()
    {
        // A second component that never gets SetUp: its Install gives an invalid handle and queues
        // nothing.
        WebInstaller installer = m_Installer.GameObject.AddComponent<WebInstaller>();
        InstallHandle handle = installer.Install([new UriAndFilePath($"{Server.Address}/a", PathOf("a"))]);
        Assert.Equal((false, WebInstaller.Status.Stop, 0), (handle.isValid, installer.status, installer.waitingInstallCount));
    }

    [Fact]
    public void WhatWasStoppedComesAnewWhenItIsAskedForAgain()
    {
        // With no answer the requests stay open, so Stop meets downloads that are under way.
        Server.Respond = static _ => null;
        InstallHandle handle = Install("a", "b", "c");
        // SetUp(2) lets two run at once, so the third of the three names hasn't been asked for
        // yet.
        StepUntil(() => Server.Requests.Length == 2);
        handle.Stop();
        StepUntil(() => handle.installStatus != WebInstaller.Status.StopProcessing);
        // The two broken off count as waiting again, together with the one that never began: 2 + 1
        // = 3.
        Assert.Equal((WebInstaller.Status.Stop, 3), (handle.installStatus, handle.waitingInstallCount));

        Server.Respond = static _ => new Answer(200, "");
        handle.Retry();
        StepUntil(() => handle.installStatus == WebInstaller.Status.Complete);
        Assert.All(new[] { "a", "b", "c" }, name => Assert.True(File.Exists(PathOf(name))));
    }

    /// <param name="isRetry">All that failed is asked for again, in place of each by its name.</param>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void WhatFailedWaitsUntilItIsAskedForAgain(bool isRetry)
    {
        Server.Respond = static asked => new Answer(asked.Url[^1] is 'b' or 'c' ? 500 : 200, "");
        Install("a", "b", "c", "d", "a");
        // Five names, but the second "a" joins the first, which leaves 4.
        Assert.Equal(4, m_Installer.waitingInstallCount);
        StepUntil(() => m_Installer.status == WebInstaller.Status.ErrorStopped);
        Assert.Equal([true, false, false, true], new[] { "a", "b", "c", "d" }.Select(name => File.Exists(PathOf(name))));

        Server.Respond = static _ => new Answer(200, "");
        if (isRetry)
        {
            m_Installer.Retry();
        }
        else
        {
            Install("b", "c");
        }

        StepUntil(() => File.Exists(PathOf("b")) && File.Exists(PathOf("c")));
        Step(2);
        StepUntil(() => m_Installer.status is not (WebInstaller.Status.Busy or WebInstaller.Status.ErrorOccured));
        // Only what failed is asked for again, whichever way: 4 requests at first, then 2 for "b"
        // and "c", makes 6.
        Assert.Equal((WebInstaller.Status.Complete, 6), (m_Installer.status, Server.Requests.Length));
    }

    private InstallHandle Install(params string[] names) =>
        m_Installer.Install([.. names.Select(name => new UriAndFilePath($"{Server.Address}/{name}", PathOf(name)))]);

    private string PathOf(string name) => Path.Combine(DataFolder, "installed", name);
}
