/*
 * Runs the game's SoundManager against the host's sound system, with the real tables and archives.
 * The constructor loads the tables and puts the managers on one object; most tests then call
 * Start, which writes the archives, initializes and installs, before they play anything. Results
 * are read from the handles, from Host.Sound by playback id, and from the SoundSource components
 * below the KitAudioManager, which Source finds by name. SoundManager and UserData are singletons,
 * so what a test leaves in them must be undone in Dispose.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using App.Data;
using App.PackedFile;
using App.Sound;
using App.Work;
using Engine;
using Fwk.Audio;
using Server.Downloads;
using Xunit;

namespace Tests;

public sealed class SoundManagerTests : EngineTest, IDisposable
{
    private readonly SoundManager m_Sounds = SoundManager.instance;
    private readonly KitAudioManager m_Kit;

    public SoundManagerTests()
    {
        MasterTables.Load(Host);
        GameObject managers = new("Managers");
        managers.AddComponent<FileSystemManager>();
        m_Kit = managers.AddComponent<KitAudioManager>();
    }

    /// <summary>
    /// The class lists IDisposable again so that a call through the interface lands here and not in
    /// the base class. The singletons are reset first, then Dispose() ends the host.
    /// </summary>
    void IDisposable.Dispose()
    {
        m_Sounds.Release();
        UserData.instance.soundVersion = string.Empty;
        Dispose();
    }

    [Fact]
    public void EverySoundOfTheTablesPlaysOnItsSource()
    {
        Start();
        string[] ids = [.. Database.instance!.soundDictionary!.Keys, .. Database.instance.soundNonResidentIdDictionary!.Keys];
        // Without this, empty tables would let the loop pass with nothing played.
        Assert.NotEmpty(ids);
        foreach (string id in ids)
        {
            IKitAudioHandle handle = m_Sounds.Play(id)!;
            Assert.False(Host.Sound.IsOver(handle.playBack), id);
            // Holds in both directions: music must use the BGM source, and an effect must leave it
            // idle. The Stop at the end of each round clears the source for the next id.
            Assert.Equal(id.StartsWith("BGM", StringComparison.Ordinal), Source("BGM").IsPlaying);
            m_Sounds.Stop();
        }

        Assert.Empty(Errors);
    }

    [Fact]
    public void BeforeTheStartSoundsAreSilentAndAfterwardsOnlyUnknownOnesAreMissing()
    {
        Assert.IsType<NullHandle>(m_Sounds.Play("SE_DECIDE"));
        Assert.Equal(0, m_Sounds.GetVolume(Category.SE));

        // Initialize alone brings in the resident sheet, so SE_DECIDE plays, while BGM_FIELD_01
        // stays unknown until Install has run, as it has in Start.
        m_Sounds.Initialize("KX.acf", ["CueSheet_System"]);
        Assert.IsType<KitAudioHandle>(m_Sounds.Play("SE_DECIDE"));
        Assert.Null(m_Sounds.Play("SE_NOTHING"));
        Assert.Null(m_Sounds.Play("BGM_FIELD_01"));
    }

    [Fact]
    public void MusicThatPlaysGoesOnAndOtherMusicTakesItsPlace()
    {
        Start();
        List<string> stopped = [];
        m_Kit.onAudioStopped += handle => stopped.Add(handle.name);
        IKitAudioHandle field = m_Sounds.Play("BGM_FIELD_01", false)!;
        Step();
        // Asking for the music that is already playing returns the running handle and doesn't
        // restart it.
        Assert.Same(field, m_Sounds.Play("BGM_FIELD_01", false));

        m_Sounds.Play("BGM_BATTLE_01", false);
        IKitAudioHandle again = m_Sounds.Play("BGM_FIELD_01", false)!;
        Assert.NotSame(field, again);
        Step();
        // The BGM_FIELD_01 in this list is the first handle, field: again bears the same name but
        // is still playing, as the check after StopBGM shows. The order is that of the reports,
        // not that in which the music was played.
        Assert.Equal(["BGM_BATTLE_01", "BGM_FIELD_01"], stopped);

        // With 500 given, the music isn't over at once. Stop on the handle then ends it
        // immediately, and a later Resume must not bring it back.
        m_Sounds.StopBGM(500);
        Assert.False(Host.Sound.IsOver(again.playBack));
        again.Stop();
        again.Resume();
        Assert.True(Host.Sound.IsOver(again.playBack));
    }

    [Fact]
    public void SixteenSoundsHaveAPlaceAndTheNextTakesTheFirstOne()
    {
        Start();
        // The cue loops, so none of the sixteen can end by itself and free a source before the
        // next sound asks for one.
        IKitAudioHandle[] handles = [.. Enumerable.Range(0, 16).Select(i => m_Sounds.Play("SE_MAGIC_CHARGING_0_LP", new Vector3(i, 0, 0), true)!)];
        Transform monster = new GameObject("Monster").Transform;
        IKitAudioHandle last = m_Sounds.Play("SE_MAGIC_CHARGING_0_LP", monster, true)!;
        SoundSource[] sources = [.. m_Kit.GameObject.GetComponentsInChildren<SoundSource>(true).Where(source => source.GameObject.Name == "SE3D")];
        Assert.Equal(16, sources.Length);
        // Only the first handle is over: the seventeenth sound took its source, and the number of
        // sources stayed at sixteen.
        Assert.Equal([true, .. new bool[15]], Array.ConvertAll(handles, handle => Host.Sound.IsOver(handle.playBack)));

        // The step lets the source follow the monster before that is destroyed. Afterwards the
        // source must keep the last position, (0, 0, 9), and the cue must still run, even after
        // the manager's Stop.
        monster.Position = new Vector3(0, 0, 9);
        Step();
        monster.GameObject.Destroy();
        Step(2);
        m_Sounds.Stop();
        Assert.Equal(new Vector3(0, 0, 9), sources[0].Transform.Position);
        Assert.False(Host.Sound.IsOver(last.playBack));
    }

    [Fact]
    public void APreviewPlaysItsSoundWhereItsObjectIsUntilThatIsGone()
    {
        Start();
        SoundPreview preview = new GameObject("Preview").AddComponent<SoundPreview>();
        // Stopping before any Setup has to be harmless.
        preview.Stop();
        preview.Setup("SE_MAGIC_CHARGING_0_LP", true);
        preview.Play();
        preview.Transform.Position = new Vector3(3, 0, 0);
        preview.Play();
        Step();
        // Two calls of Play but a single SE3D source: the second didn't take another place, and it
        // sounds from where the object has moved to.
        SoundSource source = Assert.Single(m_Kit.GameObject.GetComponentsInChildren<SoundSource>(true), one => one.GameObject.Name == "SE3D");
        Assert.Equal((true, new Vector3(3, 0, 0)), (source.IsPlaying, source.Transform.Position));
        // With false the sound is no longer placed, so it moves to the shared SE source and the
        // SE3D one falls silent.
        preview.Setup("SE_MAGIC_CHARGING_0_LP", false);
        preview.Play();
        Assert.Equal((false, true), (source.IsPlaying, Source("SE").IsPlaying));

        preview.GameObject.Destroy();
        Step(2);
        Assert.False(Source("SE").IsPlaying);
    }

    /// <summary>Nobody else could end the others.</summary>
    [Theory]
    [InlineData("SE_APPEAR_MONS_3D", false, true)]
    [InlineData("SE_APPEAR_MONS_3D", true, false)]
    [InlineData("SE_MAGIC_CHARGING_0_LP", false, false)]
    public void WhatAPreviewPlaysGoesOnWithoutItsObjectIfItEndsByItself(string sound, bool isHeld, bool goesOn)
    {
        Start();
        SoundPreview preview = new GameObject("Preview").AddComponent<SoundPreview>();
        preview.Setup(sound, true);
        preview.Play();
        // A paused cue never reaches its end, so it has to go with its object just as the loop
        // does. Only the unpaused cue that ends by itself may outlive the preview.
        if (isHeld)
        {
            preview.Pause();
        }

        preview.GameObject.Destroy();
        Step();
        Assert.Equal(goesOn, Source("SE3D").IsPlaying);
    }

    [Fact]
    public void TheCuesOfACategoryEndTogether()
    {
        Start();
        const string sheet = "Sound/Resident/Android/CueSheet_System";
        // Played through the KitAudioManager by cue and sheet name, which gives a KitAudioHandle
        // whose categories can be read.
        KitAudioHandle tap = m_Kit.Play("SE_DECIDE", sheet);
        IKitAudioHandle music = m_Sounds.Play("BGM_FIELD_01")!;
        Assert.Equal((true, false), (m_Kit.HasCategory("SE_DECIDE", sheet, tap.categories[0]), m_Kit.HasCategory(music, tap.categories[0])));
        // A category that doesn't exist stops nothing, whereas Stop without a name, further down,
        // ends the music too.
        m_Kit.Stop("NOTHING");
        Assert.True(m_Kit.IsPlaying("SE_DECIDE", sheet));

        m_Kit.Stop("SE");
        Assert.Equal((true, false), (Host.Sound.IsOver(tap.playBack), Host.Sound.IsOver(music.playBack)));
        m_Kit.Stop();
        Assert.True(Host.Sound.IsOver(music.playBack));
    }

    [Fact]
    public void InTheBackgroundNothingSoundsAndWhatWasPausedStaysSo()
    {
        Start();
        // The music is paused before the host is, so that coming back has to tell the two pauses
        // apart: SE resumes, BGM stays paused.
        m_Sounds.PauseBGM(true);
        Host.SetPaused(true);
        Assert.True(Source("SE").IsPaused);
        Host.SetPaused(false);
        Assert.Equal((false, true), (Source("SE").IsPaused, Source("BGM").IsPaused));
    }

    /// <summary>With all archives on the disk.</summary>
    private void Start()
    {
        SoundArchives server = new(ContentFolder);
        // The install paths below are made from the same version, so the archives lie where that
        // version's files are looked for.
        UserData.instance.soundVersion = server.Version;
        foreach (string name in new[] { "config.cpk", "pack1.cpk", "pack2.cpk", "pack3.cpk" })
        {
            AtomicFile.Write(FileSystemManager.GenerateInstallPath(server.Version, name), server.Find(name)!);
        }

        m_Sounds.Initialize("KX.acf", ["CueSheet_System"]);
        bool isDone = false;
        m_Sounds.Install(() => isDone = true);
        // Install reports through its callback, so the host is stepped until that has come.
        StepUntil(() => isDone);
    }

    /// <summary>
    /// Takes the first match and throws if there is none. Of several SE3D sources only the first is
    /// seen.
    /// </summary>
    private SoundSource Source(string name) => m_Kit.GameObject.GetComponentsInChildren<SoundSource>(true).First(source => source.GameObject.Name == name);
}
