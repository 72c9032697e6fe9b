/*
 * Installs the sound archives from a fake server and checks what is fetched, replaced and bound.
 * The constructor starts the game without a screen, sets the server's address and the sound
 * version, and then initializes SoundManager. Install waits for a whole installation, and
 * TakeFetched tells which archives were asked for since its last call. An answer in m_Wrong
 * replaces the real archive for one request, so the next attempt succeeds.
 */
using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using App.Network;
using App.PackedFile;
using App.Sound;
using App.Work;
using Engine;
using Server.Downloads;
using Xunit;

namespace Tests;

/// <summary>The sound archives on their way to the disk.</summary>
public sealed class InstallTests : GameTest, IDisposable
{
    private readonly SoundArchives m_Archives;
    private readonly FakeServer m_Server = new();

    /// <summary>What the server sends in place of an archive, once.</summary>
    private readonly Dictionary<string, Answer> m_Wrong = [];

    /// <summary>
    /// How many of the server's requests TakeFetched has already given out.
    /// </summary>
    private int m_Taken;

    public InstallTests()
    {
        m_Archives = new SoundArchives(ContentFolder);
        m_Server.Respond = asked =>
        {
            string name = Path.GetFileName(asked.Url);
            // Remove also takes the wrong answer out, so asking again gets the real archive.
            return m_Wrong.Remove(name, out Answer? wrong) ? wrong : new Answer(200, m_Archives.Find(name)!);
        };
        StartGameWithoutScreen();
        NetworkConfig.Server = m_Server.Address;
        NetworkWindow.Create();
        UserData.instance.soundVersion = m_Archives.Version;
        SoundManager.instance.Initialize("KX.acf", ["CueSheet_System"]);
    }

    /// <summary>
    /// xUnit calls this one, as the class names IDisposable again. The inherited Dispose() comes
    /// last, after the sound manager is released and the server closed.
    /// </summary>
    void IDisposable.Dispose()
    {
        SoundManager.instance.Release();
        UserData.instance.soundVersion = string.Empty;
        m_Server.Dispose();
        Dispose();
    }

    [Fact]
    public void OnlyWhatIsMissingIsFetchedAndOldVersionsGo()
    {
        string old = FileSystemManager.GenerateInstallPath("19", "pack1.cpk");
        // One byte is enough: the old version has to go whatever its files hold.
        AtomicFile.Write(old, [1]);
        Install();
        Assert.Equal(["config.cpk", "pack1.cpk", "pack2.cpk", "pack3.cpk"], TakeFetched());
        Assert.False(File.Exists(old));
        Assert.NotNull(SoundManager.instance.LoadCueSheet("CueSheet_Field"));

        Install();
        // Everything is in place, so a second installation asks for nothing.
        Assert.Empty(TakeFetched());

        File.Delete(PathOf("pack3.cpk"));
        Install();
        Assert.Equal(["pack3.cpk"], TakeFetched());

        // Just the current version is there: 19 went with the first installation, and an empty
        // version counts as missing.
        Assert.Equal([true, false, false], new[] { m_Archives.Version, "19", "" }.Select(FileSystemManager.ExistVersion));
        SoundManager.instance.ClearCache(null);
        Assert.False(FileSystemManager.ExistVersion(m_Archives.Version));
    }

    [Theory]
    [InlineData("config.cpk")]
    [InlineData("pack2.cpk")]
    public void ADamagedOrWrongArchiveOnTheDiskIsFetchedAgain(string name)
    {
        Install();
        // Passes over the requests of the first installation, so that the loop sees its own.
        TakeFetched();
        byte[] good = File.ReadAllBytes(PathOf(name));
        byte[] flipped = [.. good];
        // One changed bit keeps the length, so comparing sizes would not notice it.
        flipped[good.Length / 2] ^= 1;
        // The other three are cut short by nine bytes, a good archive under the wrong name, and an
        // empty file.
        foreach (byte[] bad in new[] { flipped, good[..^9], m_Archives.Find("pack1.cpk")!, [] })
        {
            File.WriteAllBytes(PathOf(name), bad);
            Install();
            Assert.Equal([name], TakeFetched());
            Assert.Equal(good, File.ReadAllBytes(PathOf(name)));
        }
    }

    [Fact]
    public void WhatTheServerFailsToSendIsAskedForAgainWhenThePlayerSaysSo()
    {
        // The second has a status of success, so the content itself has to give it away.
        foreach (Answer wrong in new[] { new Answer(404, "gone"), new Answer(200, "<html>Please log in to this network</html>") })
        {
            m_Wrong["pack2.cpk"] = wrong;
            bool isDone = false;
            SoundManager.instance.Install(() => isDone = true);
            StepUntil(() => GameObject.Find("CloseButton") is not null);
            // Without a tap nothing may go on, and the wrong answer must not be left on the disk
            // as an archive.
            Step(60);
            Assert.False(isDone);
            Assert.False(File.Exists(PathOf("pack2.cpk")));

            Host.Tap("CloseButton");
            // Closing the window asks again, and this time the server sends the archive.
            StepUntil(() => isDone);
            Step(60);
            Assert.NotNull(SoundManager.instance.LoadCueSheet("CueSheet_Battle"));
            // Empties the disk, so that the next wrong answer is asked for as well.
            SoundManager.instance.ClearCache(null);
        }
    }

    [Fact]
    public void WhatIsBoundCanBeReadUntilItIsUnbound()
    {
        Install();
        Binder binder = new();
        // Binding pack1 twice is no error but counts once, which leaves two archives. There is no
        // pack9, so binding it gives an error.
        string?[] errors = [Bind("config.cpk"), Bind("pack1.cpk"), Bind("pack1.cpk"), Bind("pack9.cpk")];
        Assert.Equal([true, true, true, false], errors.Select(static error => error is null));
        Assert.Equal([true, true, false], new[] { "config.cpk", "pack1.cpk", "pack9.cpk" }.Select(name => binder.IsBinding(PathOf(name))));
        Assert.Equal(2, binder.archives.Count);
        Assert.NotNull(binder.LoadFile("Sound/NonResident/Android/config.txt"));

        binder.Unbind(PathOf("config.cpk"));
        // The same file could be read while config.cpk was bound.
        Assert.Null(binder.LoadFile("Sound/NonResident/Android/config.txt"));
        binder.UnbindAll();
        Assert.Empty(binder.archives);

        string? Bind(string name)
        {
            // Null means success, so the empty text stands for not told yet.
            string? error = "";
            FileSystemManager.instance!.StartRoutine(binder.Bind(PathOf(name), told => error = told));
            StepUntil(() => error != "");
            return error;
        }
    }

    private void Install()
    {
        bool isDone = false;
        SoundManager.instance.Install(() => isDone = true);
        StepUntil(() => isDone);
    }

    private string[] TakeFetched()
    {
        // In the order of the requests, which the tests compare as well.
        string[] names = [.. m_Server.Requests.Skip(m_Taken).Select(asked => Path.GetFileName(asked.Url))];
        m_Taken += names.Length;
        return names;
    }

    private string PathOf(string name) => FileSystemManager.GenerateInstallPath(m_Archives.Version, name);

}
